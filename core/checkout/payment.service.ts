import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { BehaviorSubject, filter, type Observable } from 'rxjs';
import { asAccepted, asId, asList, asNumber, asRecord } from '../api/answer-readers';
import type { ApiAnswer } from '../api/api-answer';
import { ProgrammeApi, sendOnce } from '../api/programme-api';
import { selectJwt } from '../session/user.selectors';
import type { CartHistoric, UsedGiftCode } from './cart-historic.model';

interface OrderAnswer {
  order: CartHistoric;
}

const asOrderAnswer = asRecord<OrderAnswer>(
  {
    order: asRecord<CartHistoric>({
      id: asId,
      state: asNumber,
      offline_payment_type: asNumber,
      total_global: asNumber,
      gift_code_usages: asList(asRecord<UsedGiftCode>({ gift_code: asRecord() }, 'gift_code')),
    }),
  },
  'order',
);

/** Orders the main cart without a card payment. */
@Injectable({ providedIn: 'root' })
export class PaymentService {
  private readonly api = inject(ProgrammeApi);

  /** The last order, for its confirmation page. Kept in memory only. */
  readonly cartHistoricSubject$ = new BehaviorSubject<CartHistoric | null>(null);

  constructor() {
    // Another member may sign in without a reload.
    inject(Store)
      .select(selectJwt)
      .pipe(filter((token) => !token))
      .subscribe(() => this.cartHistoricSubject$.next(null));
  }

  /** `offlineType` is "transfer". */
  offlinePayment(cartId: number, offlineType: string): Observable<OrderAnswer> {
    const payment = { cartId, offlineType };
    return this.api.post('/ws/shop/offline-payment', payment, asOrderAnswer, {
      context: sendOnce(),
    });
  }

  /** Orders the member's current cart, which gift codes pay in full. */
  submitFreeCart(): Observable<ApiAnswer> {
    return this.api.post('/shop/cart/confirm-zero-amount', {}, asAccepted, {
      context: sendOnce(),
    });
  }

  /** Without an argument, emits the last order again. */
  cartHistoricEmit(order = this.cartHistoricSubject$.value): void {
    this.cartHistoricSubject$.next(order);
  }
}
