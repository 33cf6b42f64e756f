import { HttpErrorResponse } from '@angular/common/http';
import { map, type OperatorFunction } from 'rxjs';

/** The envelope of most answers of the programme API. A few calls answer bare, without it. */
export interface ApiAnswer<Content = unknown> {
  /** 2 marks a refusal, even where the status says success. */
  code?: number;
  message?: string;
  /** Completes the translation key "ZELBO." of the text to show. */
  message_code?: string;
  content?: Content;
  errors?: unknown;
}

/** Whether the API did what it was asked to. */
export const isAccepted = (answer: ApiAnswer | null): answer is ApiAnswer | null =>
  answer?.code !== 2;

/** Some refusals come with a success status: whatever does not hold what was asked for fails here. */
export function refuseUnless<Answer, Good extends Answer>(
  isGood: (answer: Answer) => answer is Good,
): OperatorFunction<Answer, Good> {
  return map((answer) => {
    if (isGood(answer)) return answer;
    throw new HttpErrorResponse({ status: 200, statusText: 'Refused', error: answer });
  });
}

/** The key of the text that tells a member why a request failed. */
export function failureKey(failure: unknown): string {
  return refusalKey(failure instanceof HttpErrorResponse ? failure.error : null);
}

/** The same of a refused answer. One that gives no reason, or calls itself a success, has no words. */
export function refusalKey(answer: ApiAnswer | null | undefined): string {
  const code = answer?.message_code;
  return code && code !== 'success' ? `ZELBO.${code}` : 'app.error.ws_unknown';
}
