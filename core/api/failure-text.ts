import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { UNKNOWN_FAILURE, type ApiAnswer } from './api-answer';

type Fields = Record<string, unknown>;

/**
 * Says why a request failed, in words that a member can read. All alerts, forms and dialogs get their words
 * here. Both operations give a key that has a text in the current language, or a text: alerts, form errors
 * and the `translate` pipe take either.
 */
@Injectable({ providedIn: 'root' })
export class FailureText {
  private readonly translations = inject(TranslateService);

  /**
   * The catalogue's text for the answer's `message_code`, else its `message`, else the general text.
   * `messageFirst` is for carts, whose messages name the product and the number that is left.
   */
  of(failure: unknown, options?: { messageFirst?: boolean }): string {
    return this.reason(bodyOf(failure), options) ?? UNKNOWN_FAILURE;
  }

  /** The same for the body of an answer; undefined if it gives no reason. */
  reason(answer: unknown, { messageFirst = false } = {}): string | undefined {
    if (!isRecord(answer)) return this.readable(answer);
    const { message_code: code, message } = answer as ApiAnswer;
    const reasons = [
      // A refused answer may still call itself a "success".
      code && code !== 'success' && this.known(`ZELBO.${code}`),
      this.readable(message),
    ];
    if (messageFirst) reasons.reverse();
    return (
      this.formErrors(answer['form_errors']) ||
      reasons.find(Boolean) ||
      this.readable(exceptionMessage(answer['error'])) ||
      undefined
    );
  }

  private known(key: string): string | undefined {
    const text: unknown = this.translations.instant(key);
    return typeof text === 'string' && text !== key ? key : undefined;
  }

  private readable(text: unknown): string | undefined {
    if (typeof text !== 'string' || !text.trim()) return undefined;
    return this.known(text) ?? (isTechnical(text) ? undefined : text);
  }

  /** `"email" : Adresse inconnue | "zip" : Code postal trop court` */
  private formErrors(errors: unknown): string {
    if (!isRecord(errors)) return '';
    return Object.entries(errors)
      .map(([field, value]) => [field, this.textsIn(value).join(',')])
      .filter(([, text]) => text)
      .map(([field, text]) => `"${field}" : ${text}`)
      .join(' | ');
  }

  private textsIn(value: unknown): string[] {
    if (isRecord(value)) return Object.values(value).flatMap((inner) => this.textsIn(inner));
    const text = this.readable(value);
    return text ? [String(this.translations.instant(text))] : [];
  }
}

const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

/** Messages of JavaScript and HTTP errors are technical, and may contain tokens. */
function bodyOf(failure: unknown): unknown {
  if (failure instanceof HttpErrorResponse) {
    // A bare text with a server error comes from a proxy: "upstream connect error…".
    return failure.status >= 500 && typeof failure.error === 'string' ? undefined : failure.error;
  }
  if (!isRecord(failure) || failure instanceof Error) return undefined;
  return failure['error'] ?? failure;
}

function exceptionMessage(error: unknown): unknown {
  const exceptions = isRecord(error) && error['exception'];
  return Array.isArray(exceptions) && isRecord(exceptions[0]) && exceptions[0]['message'];
}

/** The standard phrases of HTTP statuses, and what some servers say in their place */
const SERVER_PHRASES = `
  Bad Request, Unauthorized, Payment Required, Forbidden, Not Found, Method Not Allowed, Not Acceptable,
  Proxy Authentication Required, Request Timeout, Conflict, Gone, Length Required, Precondition Failed,
  Payload Too Large, Content Too Large, Request Entity Too Large, URI Too Long, Request-URI Too Long,
  Unsupported Media Type, Range Not Satisfiable, Expectation Failed, Misdirected Request,
  Unprocessable Entity, Unprocessable Content, Locked, Failed Dependency, Too Early, Upgrade Required,
  Precondition Required, Too Many Requests, Request Header Fields Too Large, Unavailable For Legal Reasons,
  Internal Server Error, Not Implemented, Bad Gateway, Service Unavailable, Gateway Timeout,
  HTTP Version Not Supported, Insufficient Storage, Loop Detected, Network Authentication Required,
  Access Denied, An Error Occurred, Gateway Time-out, Page Not Found, Service Temporarily Unavailable`
  .toLowerCase()
  .trim()
  .split(/,\s+/);

/** Messages that only developers understand */
const TECHNICAL = [
  // Codes such as "cart.error.limit"
  /^\S*\w[._:]\w\S*$/,
  // "HTTP 500", "error code: 502"
  /^(http|error|code|null|[\d\s:])+$/i,
  // HTML and JSON
  /^\s*(<[!a-z]|\{"|\[object )/i,
  // Classes such as "NotFoundHttpException" and "App\Cart". "Exception" alone is also a French word.
  /\w(Exception|Error)\b|\w\\\w/,
  // What PHP, its framework, the database and proxies say
  /\b(SQLSTATE|undefined|uncaught|upstream|cURL error|(JWT|CSRF|unexpected) token|exception occurred)\b/i,
  /\b(timed out|connection refused|route found|syntax error|status code|authentication is required)\b/i,
  /\b(member function|(get|read) property|array offset|string conversion|memory size|execution time)\b/i,
  /\b(constraint violation|duplicate entry|resulted in a `\d{3})\b/i,
];

const isTechnical = (text: string): boolean =>
  TECHNICAL.some((pattern) => pattern.test(text)) ||
  SERVER_PHRASES.includes(
    text
      .trim()
      .replace(/^\d{3} |\.$/g, '')
      .toLowerCase(),
  );
