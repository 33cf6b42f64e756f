import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { BehaviorSubject, filter, type Observable } from 'rxjs';
import { asAccepted, asList, asNumber, asRecord } from '../api/answer-readers';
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
      id: asNumber,
      state: asNumber,
      offline_payment_type: asNumber,
      gift_code_usages: asList(asRecord<UsedGiftCode>({ gift_code: asRecord() }, 'gift_code')),
    }),
  },
  'order',
);

/** Makes an order of the main cart where no card is charged. */
@Injectable({ providedIn: 'root' })
export class PaymentService {
  private readonly api = inject(ProgrammeApi);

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
    const payment = { cartId, offlineType };
    return this.api.post('/ws/shop/offline-payment', payment, asOrderAnswer, {
      context: sendOnce(),
    });
  }

  /** Orders the current cart, for which gift codes pay. */
  submitFreeCart(): Observable<ApiAnswer> {
    return this.api.post('/shop/cart/confirm-zero-amount', {}, asAccepted, {
      context: sendOnce(),
    });
  }

  /** Without an order, the last one is told again. */
  cartHistoricEmit(order = this.cartHistoricSubject$.value): void {
    this.cartHistoricSubject$.next(order);
  }
}
