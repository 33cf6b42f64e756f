import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { answerOf, UNKNOWN_FAILURE, type ApiAnswer } from './api-answer';

/**
 * Says why a request failed, in words that a member can read. Both operations give a key that has a text
 * in the current language, or a text: alerts, form errors and the `translate` pipe take either.
 */
@Injectable({ providedIn: 'root' })
export class FailureText {
  private readonly translations = inject(TranslateService);

  /**
   * The text for the answer's `message_code`, else its `message`, else the general text. `messageFirst` is
   * for carts, whose messages name the product and the number that is left.
   */
  of(failure: unknown, options?: { messageFirst?: boolean }): string {
    return this.reason(answerOf(failure), options) ?? UNKNOWN_FAILURE;
  }

  /** The same for an answer; undefined where it gives no reason. */
  reason(answer: ApiAnswer | null | undefined, { messageFirst = false } = {}): string | undefined {
    const reasons = [
      this.knownKey(answer?.message_code),
      isSentence(answer?.message) ? answer?.message : undefined,
    ];
    return (messageFirst ? reasons.reverse() : reasons).find(Boolean);
  }

  /** A refused answer may still call itself a "success". */
  private knownKey(code: string | undefined): string | undefined {
    if (!code || code === 'success') return undefined;
    const key = `ZELBO.${code}`;
    const text: unknown = this.translations.instant(key);
    return typeof text === 'string' && text !== key ? key : undefined;
  }
}

/** False for a code such as "cart.error.limit", and for the HTML page of a web server. */
const isSentence = (message: unknown): boolean =>
  typeof message === 'string' && /\s/.test(message.trim()) && !/^\s*</.test(message);
