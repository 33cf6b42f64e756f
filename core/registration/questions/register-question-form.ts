/*
 * Builds the form for the register questions and translates its values into the entries that the
 * API takes. isAnswerable() selects the questions that get a control. questionForm() and
 * answerEntries() need the same questions, because values are looked up by question id.
 */
import { asId } from '../../api/answer-readers';
import { FormControl, FormGroup, type ValidatorFn } from '@angular/forms';
import type {
  RegisterAnswerEntry,
  RegisterQuestion,
  RegisterQuestionAnswer,
} from './register-question.model';

/** Types that the API accepts */
const KINDS = ['radio', 'checkbox', 'text'];

export type AnswerableQuestion = RegisterQuestion & { answer: readonly RegisterQuestionAnswer[] };

/** By question id: a group of checkboxes, or one value */
export type QuestionForm = FormGroup<
  Record<
    string,
    FormControl<string | number | null> | FormGroup<Record<string, FormControl<boolean>>>
  >
>;

/** Questions whose answers cannot be saved are shown without inputs. */
export const isAnswerable = (question: RegisterQuestion): question is AnswerableQuestion =>
  question.answer !== '0' && KINDS.includes(question.answer[0]?.type);

/**
 * A radio question 2 and a checkbox question 3 with the answers 31 and 32 start as { 2: null, 3: {
 * 31: false, 32: false } }.
 */
export function questionForm(questions: readonly AnswerableQuestion[]): QuestionForm {
  const controls = questions.map(({ id, answer }) => {
    const boxes = () =>
      answer.map((one) => [one.id, new FormControl(false, { nonNullable: true })] as const);
    return [
      id,
      answer[0].type === 'checkbox'
        ? new FormGroup(Object.fromEntries(boxes()))
        : new FormControl<string | number | null>(null),
    ] as const;
  });
  // minAnswers is a constant defined below, so this function must not be called while the module
  // is still loading.
  return new FormGroup(Object.fromEntries(controls), minAnswers);
}

/** Requires at least one answer. */
const minAnswers: ValidatorFn = ({ value }) =>
  Object.values(value as QuestionForm['value']).some((answer) =>
    answer && typeof answer === 'object'
      ? Object.values(answer).includes(true)
      : (answer ?? '') !== '',
  )
    ? null
    : { minanswers: true };

export function answerEntries(
  questions: readonly AnswerableQuestion[],
  form: QuestionForm,
): RegisterAnswerEntry[] {
  // Includes disabled controls, which `form.value` would leave out.
  const values = form.getRawValue();
  return questions.map(({ id, answer }): RegisterAnswerEntry => {
    const value = values[id];
    // Only checkbox questions have an object as value: { 31: false, 32: true } is sent as answers:
    // [32].
    if (value && typeof value === 'object') {
      return {
        question_id: id,
        answers: answer.filter((one) => value[one.id]).map((one) => one.id),
      };
    }
    // For a radio question the value is the id of the chosen answer. A text goes along with the id
    // of its only expected answer, the first one. Both send null if nothing was entered.
    return answer[0].type === 'radio'
      ? { question_id: id, answers: asId<number>(value) ?? null }
      : {
          question_id: id,
          answer_id: answer[0].id,
          answers: value === null ? null : String(value),
        };
  });
}
