import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { BehaviorSubject, filter, type Observable } from 'rxjs';
import { isAccepted, refuseUnless, type ApiAnswer } from '../api/api-answer';
import { selectJwt } from '../session/user.selectors';
import type { CartHistoric } from './cart-historic.model';

type OrderAnswer = ApiAnswer & { order: CartHistoric };

const hasOrder = (answer: Partial<OrderAnswer> | null): answer is OrderAnswer => !!answer?.order;

/** Makes an order of the main cart where no card is charged. */
@Injectable({ providedIn: 'root' })
export class PaymentService {
  private readonly http = inject(HttpClient);

  /** The last order, for the page that confirms it. A reload forgets it. */
  readonly cartHistoricSubject$ = new BehaviorSubject<CartHistoric | null>(null);

  constructor() {
    // The next member on this page must never meet the order of the last one.
    inject(Store)
      .select(selectJwt)
      .pipe(filter((token) => !token))
      .subscribe(() => this.cartHistoricSubject$.next(null));
  }

  /** Orders now what the member pays later: `offlineType` is "transfer". */
  offlinePayment(cartId: number, offlineType: string): Observable<OrderAnswer> {
    return this.http
      .post<Partial<OrderAnswer> | null>('/ws/shop/offline-payment', { cartId, offlineType })
      .pipe(refuseUnless(hasOrder));
  }

  /** Orders the current cart, for which gift codes pay. */
  submitFreeCart(): Observable<ApiAnswer | null> {
    return this.http
      .post<ApiAnswer | null>('/shop/cart/confirm-zero-amount', {})
      .pipe(refuseUnless(isAccepted));
  }

  /** Without an order, the last one is told again. */
  cartHistoricEmit(order = this.cartHistoricSubject$.value): void {
    this.cartHistoricSubject$.next(order);
  }
}
