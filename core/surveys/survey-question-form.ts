import { FormArray, FormControl, Validators, type ValidatorFn } from '@angular/forms';
import type { SurveyAnswer, SurveyQuestion } from './survey.model';

/** Id of a choice, or a text */
export type SingleAnswer = FormControl<number | string | null>;
/** One checkbox per choice */
export type MultipleAnswers = FormArray<FormControl<boolean>>;

const atLeastOne: ValidatorFn = ({ value }) =>
  (value as boolean[]).some(Boolean) ? null : { atleastonerequired: true };

export function multipleAnswers({ choices = [], mandatory }: SurveyQuestion): MultipleAnswers {
  return new FormArray(
    choices.map(({ selected }) => new FormControl(selected === true, { nonNullable: true })),
    mandatory ? atLeastOne : null,
  );
}

/** `written` is the earlier answer to a question with a text. */
export function singleAnswer(
  { type, choices = [], mandatory }: SurveyQuestion,
  written?: string | null,
): SingleAnswer {
  const isWritten = ['text', 'participate'].includes(type);
  const chosen = choices.filter(({ selected }) => selected === true).at(-1);
  const answer = isWritten ? written : chosen?.id;
  return new FormControl(answer ?? null, mandatory ? Validators.required : null);
}

/** One answer per box; empty for a box that is not ticked. */
export const boxAnswers = (
  { id, choices = [] }: SurveyQuestion,
  { value }: MultipleAnswers,
): SurveyAnswer[] =>
  choices.map((choice, index) => ({ question: id, answer: value[index] ? choice.id : '' }));
