import { inject, Injectable } from '@angular/core';
import { catchError, defer, first, map, of, repeat, timeout, type Observable } from 'rxjs';
import { CartService } from '../../cart/cart.service';
import type { CartStatus } from '../../cart/checkout.model';

/** Milliseconds between an answer and the next question */
const PAUSE = 2000;
const TRIES = 29;
/** How long one question may take */
const PATIENCE = 10_000;

export type PaymentVerdict = Exclude<CartStatus['transaction_status'], 'awaiting_payment'>;

const verdicts: readonly string[] = [
  'payment_accepted',
  'payment_error',
  'payment_cancelled',
] satisfies PaymentVerdict[];

const isVerdict = (status: string | undefined): status is PaymentVerdict =>
  status !== undefined && verdicts.includes(status);

/** Asks what has become of a card payment. */
@Injectable({ providedIn: 'root' })
export class PaymentCheckService {
  private readonly carts = inject(CartService);

  /** Null while the bank has not decided, and where nobody answers. */
  ask(cartId: number): Observable<PaymentVerdict | null> {
    return this.carts.getCartStatus(cartId).pipe(
      timeout(PATIENCE),
      map((status) => status?.transaction_status),
      map((status) => (isVerdict(status) ? status : null)),
      catchError(() => of(null)),
    );
  }

  /** Asks until the bank has decided; null where it has not after a minute. */
  watch(cartId: number): Observable<PaymentVerdict | null> {
    return defer(() => this.ask(cartId)).pipe(
      repeat({ count: TRIES, delay: PAUSE }),
      first((verdict) => verdict !== null, null),
    );
  }
}
