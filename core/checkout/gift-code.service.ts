import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { isAccepted, refuseUnless, type ApiAnswer } from '../api/api-answer';
import { pathSegment } from '../api/path-segment';
import type { Cart, GiftCodeUsage } from '../cart/cart.model';
import { toEuros } from '../programme/money';
import { centsLeft } from './amount-due';

/** Gift codes pay for a part of the main cart, or for all of it. */
@Injectable({ providedIn: 'root' })
export class GiftCodeService {
  private readonly http = inject(HttpClient);

  submitGiftCode(code: string, recaptcha: string): Observable<ApiAnswer | null> {
    return this.http
      .post<ApiAnswer | null>('/:apiKey/shop/gift-code/apply', { code, recaptcha })
      .pipe(refuseUnless(isAccepted));
  }

  removeGiftCode({ id }: GiftCodeUsage): Observable<ApiAnswer | null> {
    return this.http
      .get<ApiAnswer | null>(`/:apiKey/shop/gift-code/${pathSegment(id)}/remove`)
      .pipe(refuseUnless(isAccepted));
  }

  /** What is left to pay, in euros: below 0 where the codes are worth more than the cart. */
  getCartTotal(cart: Cart): number {
    return toEuros(centsLeft(cart));
  }
}
