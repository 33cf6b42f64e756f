/*
 * Applies and removes gift codes through the API, and works out what a cart still costs. Both
 * requests return only the API's answer, while `getCartTotal` relies on the codes in the cart it
 * is given.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { asAccepted } from '../api/answer-readers';
import type { ApiAnswer } from '../api/api-answer';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi, sendOnce } from '../api/programme-api';
import type { Cart, GiftCodeUsage } from '../cart/cart.model';
import { toEuros } from '../programme/money';
import { centsLeft } from './amount-due';

@Injectable({ providedIn: 'root' })
export class GiftCodeService {
  private readonly api = inject(ProgrammeApi);

  submitGiftCode(code: string, recaptcha: string): Observable<ApiAnswer> {
    const fields = { code: code.trim(), recaptcha };
    return this.api.post('/:apiKey/shop/gift-code/apply', fields, asAccepted, {
      context: sendOnce(),
    });
  }

  /**
   * Takes the id of the code's use in the cart, not the code's text.
   */
  removeGiftCode({ id }: GiftCodeUsage): Observable<ApiAnswer> {
    return this.api.get(`/:apiKey/shop/gift-code/${pathSegment(id)}/remove`, asAccepted);
  }

  /** Amount due in euros; negative if the codes exceed the cart's total. */
  getCartTotal(cart: Cart): number {
    // Subtracting in cents keeps 34.85 less 19.9 and 14.95 at exactly 0.
    return toEuros(centsLeft(cart));
  }
}
