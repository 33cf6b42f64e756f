import { HttpErrorResponse } from '@angular/common/http';

/** Envelope of most responses of the programme API. A few calls answer without it. */
export interface ApiAnswer<Content = unknown> {
  /** 2 is a refusal, also with a success status. */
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
  /** Set by `storedFailure`: the same request may succeed later. */
  isTemporary?: boolean;
  [field: string]: unknown;
}

/** Refusals may come with a success status. Some back ends write the code as text. */
export const isRefusal = (answer: unknown): boolean =>
  Number((answer as ApiAnswer | null)?.code) === 2;

/** Text for a failure without a reason. */
export const UNKNOWN_FAILURE = 'app.error.ws_unknown';

/** The API's response to a failed request; null if there was none, or if another server sent it. */
export function answerOf(failure: unknown): ApiAnswer | null {
  const body: unknown = failure instanceof HttpErrorResponse ? failure.error : null;
  return typeof body === 'object' && !(body instanceof Event) ? body : null;
}

/** Timeout, and too many requests */
const TEMPORARY_STATUSES = [408, 429];

/**
 * True if the API rejected the values that were sent. After a lost connection, a server error or an expired
 * captcha token, the same request may succeed.
 */
export function isVerdict(failure: unknown): boolean {
  const answer: ApiErrorBody | null = answerOf(failure) as ApiErrorBody | null;
  const { status } = failure as HttpErrorResponse;
  return (
    answer !== null &&
    !answer.isTemporary &&
    status < 500 &&
    !TEMPORARY_STATUSES.includes(status) &&
    answer.message_code !== 'recaptcha.error.invalid'
  );
}

/**
 * A failure as plain data, for actions and the store: the API's response without its status. It is never
 * null, which means "no error" there.
 */
export const storedFailure = (failure: unknown): ApiErrorBody => ({
  ...answerOf(failure),
  ...(!isVerdict(failure) && { isTemporary: true }),
});

/** Errors of single fields, by field name. Their place in the response differs by call. */
export function refusedFields(answer: ApiAnswer | null): Record<string, unknown> {
  const content = recordOf(answer?.content);
  return { ...content, ...recordOf(content['errors']), ...recordOf(answer?.errors) };
}

const recordOf = (value: unknown): Record<string, unknown> =>
  typeof value === 'object' && value !== null ? (value as Record<string, unknown>) : {};
