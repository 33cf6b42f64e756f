import type { TranslateService } from '@ngx-translate/core';

export type AlertClass = 'alert-success' | 'alert-primary' | 'alert-warning' | 'alert-danger';

export interface AlertMessage {
  text: string;
  /** Undefined if the failure says nothing about its kind. */
  panelClass?: AlertClass;
}

type Fields = Record<string, unknown>;

/**
 * Chooses text and colour of an alert. A plain translation key is information; anything else is an
 * error, described by its most specific readable text.
 */
export function describeFailure(
  failure: unknown,
  translate: (key: string) => string,
): AlertMessage {
  if (isReadable(failure)) return { text: translate(failure), panelClass: 'alert-primary' };
  const fallback = translate('app.error.ws_unknown');
  if (!isRecord(failure)) return { text: fallback };

  const key = [failure['error'], exceptionMessage(failure['error'])].find(isReadable);
  const words = key ? translate(key) : [...wordsOf(failure)].find(isReadable);
  return { text: words ?? fallback, panelClass: 'alert-danger' };
}

/** Candidate texts, most specific first. */
function* wordsOf(failure: Fields): Generator<unknown> {
  const body = failure['error'];
  if (isRecord(body)) {
    yield formErrors(body['form_errors']);
    yield body['message'];
  }
  // Messages of JavaScript and HTTP errors are technical, and may contain tokens.
  const isTechnical = failure instanceof Error || failure['name'] === 'HttpErrorResponse';
  if (!isTechnical) yield failure['message'];
}

function exceptionMessage(body: unknown): unknown {
  const exceptions = isRecord(body) && isRecord(body['error']) && body['error']['exception'];
  return Array.isArray(exceptions) && isRecord(exceptions[0]) && exceptions[0]['message'];
}

/** `"email" : Adresse inconnue | "zip" : Code postal trop court` */
function formErrors(errors: unknown): string {
  if (!isRecord(errors)) return '';
  return Object.entries(errors)
    .map(([field, value]) => [field, textsIn(value).join(',')])
    .filter(([, text]) => text)
    .map(([field, text]) => `"${field}" : ${text}`)
    .join(' | ');
}

function textsIn(value: unknown): string[] {
  if (isRecord(value)) return Object.values(value).flatMap(textsIn);
  return value === null || value === undefined || value === '' ? [] : [String(value)];
}

/** Rejects empty texts and HTML error pages. */
function isReadable(value: unknown): value is string {
  return typeof value === 'string' && value.trim() !== '' && !/^\s*<[!a-z]/i.test(value);
}

function isRecord(value: unknown): value is Fields {
  return typeof value === 'object' && value !== null;
}

/** A key of a group of texts has no text itself, and stays as it is. */
export function translateText(
  translations: TranslateService,
  key: string,
  interpolation?: Record<string, unknown>,
): string {
  const text: unknown = key && translations.instant(key, interpolation);
  return typeof text === 'string' ? text : key;
}
