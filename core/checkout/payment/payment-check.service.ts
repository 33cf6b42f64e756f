import { inject, Injectable } from '@angular/core';
import { catchError, defer, first, map, of, repeat, timeout, type Observable } from 'rxjs';
import { CartService } from '../../cart/cart.service';
import type { CartStatus } from '../../cart/checkout.model';

/** Milliseconds between an answer and the next request */
const PAUSE = 2000;
const TRIES = 29;
/** Request timeout in milliseconds */
const PATIENCE = 10_000;

export type PaymentStatus = CartStatus['transaction_status'];

const STATUSES: readonly string[] = [
  'awaiting_payment',
  'payment_accepted',
  'payment_error',
  'payment_cancelled',
] satisfies PaymentStatus[];

const isStatus = (status: string | undefined): status is PaymentStatus =>
  status !== undefined && STATUSES.includes(status);

export const isRefused = (status: PaymentStatus | null): boolean =>
  status === 'payment_error' || status === 'payment_cancelled';

/** Status of a card payment. */
@Injectable({ providedIn: 'root' })
export class PaymentCheckService {
  private readonly carts = inject(CartService);

  /** Null if the request fails or times out. */
  ask(cartId: number, patience = PATIENCE): Observable<PaymentStatus | null> {
    return this.carts.getCartStatus(cartId).pipe(
      timeout(patience),
      map((status) => status?.transaction_status),
      map((status) => (isStatus(status) ? status : null)),
      catchError(() => of(null)),
    );
  }

  /** Polls the status for a minute. */
  watch(cartId: number): Observable<PaymentStatus | null> {
    return defer(() => this.ask(cartId)).pipe(repeat({ count: TRIES, delay: PAUSE }));
  }

  /** The outcome; null if there is none after a minute. */
  waitForDecision(cartId: number): Observable<PaymentStatus | null> {
    return this.watch(cartId).pipe(
      first((status) => status === 'payment_accepted' || isRefused(status), null),
    );
  }
}
