import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { catchError, defer, firstValueFrom, of, switchMap, timeout, type Observable } from 'rxjs';
import { isVerdict } from '../api/api-answer';
import { wasCarriedOut } from '../api/lost-answer';
import { GetCartSuccess } from '../cart/cart.actions';
import type { Cart } from '../cart/cart.model';
import { CartService } from '../cart/cart.service';
import { duringSession } from '../session/during-session';
import { PaymentMemoryService } from './payment/payment-memory.service';
import { isSent } from './payment/payment-record';

/** Milliseconds to wait for the cart before a payment */
const CART_PATIENCE = 2000;

/** The answer was lost, and the cart does not show the order, at least not yet. */
export class OrderUnknown extends Error {}

/** Orders the main cart without a card payment: by transfer, or paid with gift codes. */
@Injectable({ providedIn: 'root' })
export class CartOrderService {
  private readonly carts = inject(CartService);
  private readonly memory = inject(PaymentMemoryService);
  private readonly store = inject(Store);

  /**
   * Emits the answer, or null if it was lost or another tab has ordered the cart. Fails if the cart is not
   * ordered, and with `OrderUnknown` if that cannot be found out.
   */
  place<Answer>(cart: Cart, order$: Observable<Answer>): Observable<Answer | null> {
    const send$ = defer(() => this.memory.tell(cart.id, 'sent')).pipe(
      switchMap(() => order$),
      catchError((failure: unknown) => this.lookAfter(failure, cart)),
    );
    return defer(() => this.wasOrdered(cart)).pipe(
      switchMap((wasOrdered) => (wasOrdered ? of(null) : send$)),
      duringSession(this.store),
    );
  }

  /**
   * Whether an earlier order went through, maybe in another window. Ask before each payment. Fails with
   * `OrderUnknown` if that cannot be found out.
   */
  async wasOrdered({ id }: Cart): Promise<boolean> {
    const payment = await this.memory.read();
    if (payment?.cartId !== id || !isSent(payment)) return false;
    const wasOrdered = await wasCarriedOut(payment.since, async () => {
      const current = await this.fetchCurrent();
      if (current === undefined) throw new OrderUnknown();
      return current?.id !== id;
    });
    if (!wasOrdered) await this.memory.tell(id, 'refused');
    return wasOrdered;
  }

  /**
   * Updates the stored cart before a payment: another device may have changed it. A slow or failing answer does not
   * keep the member from paying. Returns false if there is nothing to pay any more; the stored cart then stays.
   */
  async refresh(): Promise<boolean> {
    const current = await this.fetchCurrent(CART_PATIENCE);
    if (current === undefined) return true;
    if (!current?.cart_details.length) return false;
    this.store.dispatch(GetCartSuccess(current));
    return true;
  }

  /** The member's cart, which is a new one after an order; undefined if it cannot be fetched. */
  fetchCurrent(patience = 10_000): Promise<Cart | null | undefined> {
    const current$ = this.carts.fetchCart().pipe(
      timeout(patience),
      duringSession(this.store),
      catchError(() => of(undefined)),
    );
    return firstValueFrom(current$, { defaultValue: undefined });
  }

  private async lookAfter(failure: unknown, { id }: Cart): Promise<null> {
    await this.memory.tell(id, 'lost');
    const current = await this.fetchCurrent();
    if (current !== undefined && current?.id !== id) return null;
    // The API may still be working on the order: `wasOrdered` looks again before the next payment.
    if (!isVerdict(failure)) throw new OrderUnknown();
    await this.memory.tell(id, 'refused');
    if (current) this.store.dispatch(GetCartSuccess(current));
    throw failure;
  }
}
