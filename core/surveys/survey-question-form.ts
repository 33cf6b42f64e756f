import { FormArray, FormControl, Validators, type ValidatorFn } from '@angular/forms';
import type { SurveyAnswer, SurveyQuestion } from './survey.model';

/** The id of a choice, or a text. */
export type SingleAnswer = FormControl<number | string | null>;
/** A box for each choice, in their order. */
export type MultipleAnswers = FormArray<FormControl<boolean>>;

const atLeastOne: ValidatorFn = ({ value }) =>
  (value as boolean[]).some(Boolean) ? null : { atleastonerequired: true };

export function multipleAnswers({ choices = [], mandatory }: SurveyQuestion): MultipleAnswers {
  return new FormArray(
    choices.map(({ selected }) => new FormControl(selected === true, { nonNullable: true })),
    mandatory ? atLeastOne : null,
  );
}

export function singleAnswer({ type, choices = [], mandatory }: SurveyQuestion): SingleAnswer {
  const isWritten = ['text', 'participate'].includes(type);
  const chosen = isWritten ? undefined : choices.filter(({ selected }) => selected === true).at(-1);
  return new FormControl(chosen?.id ?? null, mandatory ? Validators.required : null);
}

/** What the API is told of the boxes: those without a tick, too. */
export const boxAnswers = (
  { id, choices = [] }: SurveyQuestion,
  { value }: MultipleAnswers,
): SurveyAnswer[] =>
  choices.map((choice, index) => ({ question: id, answer: value[index] ? choice.id : '' }));
