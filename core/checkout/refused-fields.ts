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
export const isFieldList = (answer: object | null): answer is Record<string, unknown> =>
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

/** Invalid fields that the member can change. */
const faultsIn = (form: FormGroup, answer: ApiAnswer | null): [AbstractControl, unknown][] =>
  Object.entries(isFieldList(answer) ? answer : {}).flatMap(([name, fault]) => {
    const field = form.get(name);
    return field?.enabled ? [[field, fault] as [AbstractControl, unknown]] : [];
  });

/**
 * Options for `formSending`: shows each error at its field, as `errorCode`. Errors of fields that the
 * member cannot change are shown above the form, which can be sent again.
 */
export const refusedByField = (
  form: FormGroup,
  errorCode: string,
  texts: FailureText,
): Pick<SendingOptions<ApiAnswer | null>, 'failed' | 'reason'> => ({
  reason: (answer) => {
    if (faultsIn(form, answer).length) return FIELDS_REFUSED;
    const [fault] = Object.values(isFieldList(answer) ? answer : {});
    return fault === undefined ? texts.reason(answer) : String(fault);
  },
  failed: (failure) => {
    const answer = answerOf(failure);
    const faults = faultsIn(form, answer);
    for (const [field, fault] of faults) {
      field.markAsTouched();
      field.setErrors({ [errorCode]: fault || true });
    }
    if (!faults.length && isFieldList(answer)) form.updateValueAndValidity({ emitEvent: false });
  },
});
