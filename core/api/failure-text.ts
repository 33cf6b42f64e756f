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
  if (failure instanceof HttpErrorResponse || !isRecord(failure)) {
    return (failure as HttpErrorResponse | undefined)?.error;
  }
  return failure instanceof Error ? undefined : (failure['error'] ?? failure);
}

function exceptionMessage(error: unknown): unknown {
  const exceptions = isRecord(error) && error['exception'];
  return Array.isArray(exceptions) && isRecord(exceptions[0]) && exceptions[0]['message'];
}

/** Codes such as "cart.error.limit", HTML pages, and what web servers and PHP say in English */
const isTechnical = (text: string): boolean =>
  /^\s*<[!a-z]|^\S*\w[._:]\w\S*$|\bSQLSTATE\b|Exception\b|^undefined /i.test(text) ||
  /^(internal server error|bad (request|gateway)|(page )?not found|forbidden|unauthorized|access denied|service (temporarily )?unavailable|gateway time-?out|an error occurred)\.?$/i.test(
    text.trim(),
  );
