import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { BehaviorSubject, filter, type Observable } from 'rxjs';
import { isAccepted, refuseUnless, type ApiAnswer } from '../../api/api-answer';
import { selectJwt } from '../../session/user.selectors';
import type { CartHistoric } from './cart-historic.model';

type OrderAnswer = ApiAnswer & { order: CartHistoric };

const hasOrder = (answer: Partial<OrderAnswer> | null): answer is OrderAnswer => !!answer?.order;

/** Makes an order of the main shop's cart where no card is charged. */
@Injectable({ providedIn: 'root' })
export class PaymentService {
  private readonly http = inject(HttpClient);

  /** The last order by cheque or transfer, for the page that says how to pay it; null without one. */
  readonly cartHistoricSubject$ = new BehaviorSubject<CartHistoric | null>(null);

  constructor() {
    // The next member on this page must never meet the order of the last one.
    inject(Store)
      .select(selectJwt)
      .pipe(filter((token) => !token))
      .subscribe(() => this.cartHistoricSubject$.next(null));
  }

  offlinePayment(cartId: number, offlineType: string): Observable<OrderAnswer> {
    return this.http
      .post<Partial<OrderAnswer> | null>('/ws/shop/offline-payment', { cartId, offlineType })
      .pipe(refuseUnless(hasOrder));
  }

  /** Orders the member's current cart, which gift codes pay in full. */
  submitFreeCart(): Observable<ApiAnswer | null> {
    return this.http
      .post<ApiAnswer | null>('/shop/cart/confirm-zero-amount', {})
      .pipe(refuseUnless(isAccepted));
  }

  cartHistoricEmit(order: CartHistoric): void {
    this.cartHistoricSubject$.next(order);
  }
}
