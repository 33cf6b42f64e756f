import { HttpErrorResponse } from '@angular/common/http';
import type { AbstractControl, FormGroup } from '@angular/forms';
import { map, type MonoTypeOperatorFunction } from 'rxjs';
import type { Reader } from '../api/answer-readers';
import { answerOf, type ApiAnswer } from '../api/api-answer';
import type { FailureText } from '../api/failure-text';
import { FIELDS_REFUSED, type SendingOptions } from '../forms/form-sending';

const ENVELOPE = ['code', 'message', 'message_code'];

/**
 * The checkout's API may refuse a form with a bare record of field errors, even with a success status.
 */
const isFieldList = (answer: object | null): answer is Record<string, unknown> =>
  answer !== null && !ENVELOPE.some((name) => name in answer);

/** The answer to an accepted form may be empty. */
export const asFormAnswer: Reader<ApiAnswer | null> = (value) =>
  typeof value === 'object' ? value : undefined;

/** Some refusals have a success status: a list of invalid fields, or an error code. */
export const refuseFaults = (): MonoTypeOperatorFunction<ApiAnswer | null> =>
  map((answer) => {
    if (isFieldList(answer) || answer?.message_code?.includes('.error.')) {
      throw new HttpErrorResponse({ status: 200, statusText: 'Refused', error: answer });
    }
    return answer;
  });

/**
 * Options for `formSending`: shows each error at its field, as `errorCode`, which the member then has to
 * change. Other errors are shown above the form, which can be sent again unchanged. `isShown` tells which
 * fields the view has; by default, all.
 */
export function refusedByField(
  form: FormGroup,
  errorCode: string,
  texts: FailureText,
  isShown: (name: string) => boolean = () => true,
): Pick<SendingOptions<ApiAnswer | null>, 'canRepeat' | 'failed' | 'reason'> {
  const faultsIn = (answer: ApiAnswer | null): [AbstractControl, unknown][] =>
    Object.entries(isFieldList(answer) ? answer : {}).flatMap(([name, fault]) => {
      const field = form.get(name);
      return field?.enabled && isShown(name) ? [[field, fault] as [AbstractControl, unknown]] : [];
    });
  return {
    canRepeat: true,
    reason: (answer) => {
      if (faultsIn(answer).length) return FIELDS_REFUSED;
      // The API writes one text or a list of them.
      const [fault] = Object.values(isFieldList(answer) ? answer : {}).flat();
      return typeof fault === 'string' && fault ? fault : texts.reason(answer);
    },
    failed: (failure) => {
      for (const [field, fault] of faultsIn(answerOf(failure))) {
        field.markAsTouched();
        field.setErrors({ [errorCode]: fault || true });
      }
    },
  };
}
