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

/** Body of a refused answer of the programme API. */
export interface ApiErrorBody {
  code?: number;
  message?: string;
  /** Completes the translation key "ZELBO." of the text to show. */
  message_code?: string;
  [field: string]: unknown;
}

/** Refusals may come with a success status. Some back ends write the code as text. */
export const isRefusal = (answer: unknown): boolean =>
  Number((answer as ApiAnswer | null)?.code) === 2;

/** Whether the API did what it was asked to. */
export const isAccepted = <Answer extends ApiAnswer | null>(answer: Answer): answer is Answer =>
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

/** Fails where a record or a list is due and the answer is empty. */
export const refuseEmpty = <Answer>(): OperatorFunction<Answer, NonNullable<Answer>> =>
  refuseUnless((answer): answer is NonNullable<Answer> => (answer ?? null) !== null);

/** What a member reads where the API gives no reason. */
export const UNKNOWN_FAILURE = 'app.error.ws_unknown';

/** The key of the text that tells a member why a request failed. */
export const failureKey = (failure: unknown): string =>
  reasonKey(answerOf(failure)) ?? UNKNOWN_FAILURE;

/** The same of a refused answer, if it gives a reason: one may even call itself a success. */
export function reasonKey(answer: ApiAnswer | null | undefined): string | undefined {
  const code = answer?.message_code;
  return code && code !== 'success' ? `ZELBO.${code}` : undefined;
}

/** What the API said to a failed or refused request: null where no answer came, or somebody else's. */
export function answerOf(failure: unknown): ApiAnswer | null {
  const body: unknown = failure instanceof HttpErrorResponse ? failure.error : null;
  return typeof body === 'object' && !(body instanceof Event) ? body : null;
}

/**
 * Whether a failure is about what was sent. A lost connection, a fault of the API or a captcha token that
 * has run out is not: the same may well be accepted at the next try.
 */
export const isVerdict = (failure: unknown): boolean =>
  failure instanceof HttpErrorResponse &&
  failure.status > 0 &&
  failure.status < 500 &&
  answerOf(failure)?.message_code !== 'recaptcha.error.invalid';

/** What a refusal says of single fields, by their names. Calls differ in where they say it. */
export function refusedFields(answer: ApiAnswer | null): Record<string, unknown> {
  const content = recordOf(answer?.content);
  return { ...content, ...recordOf(content['errors']), ...recordOf(answer?.errors) };
}

const recordOf = (value: unknown): Record<string, unknown> =>
  typeof value === 'object' && value !== null ? (value as Record<string, unknown>) : {};
