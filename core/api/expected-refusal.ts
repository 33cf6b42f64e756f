import { catchError, of, throwError, type Observable } from 'rxjs';
import { answerOf, isRefusal, type ApiAnswer } from './api-answer';

/** Emits `value` in place of a refusal that is a normal outcome, such as "no results". */
export const orIfRefused = <Value>(
  value: Value,
  isExpected: (answer: ApiAnswer) => boolean = isRefusal,
) =>
  catchError<Value, Observable<Value>>((failure: unknown) => {
    const answer = answerOf(failure);
    return answer && isExpected(answer) ? of(value) : throwError(() => failure);
  });
