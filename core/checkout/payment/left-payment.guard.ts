import { inject } from '@angular/core';
import { Router, type CanActivateFn, type UrlTree } from '@angular/router';
import { Store } from '@ngrx/store';
import { first, firstValueFrom, map, switchMap } from 'rxjs';
import { GetCartSuccess } from '../../cart/cart.actions';
import { AlertService } from '../../screens/alerts/alert.service';
import { selectLoggedIn } from '../../session/user.selectors';
import { CartOrderService } from '../cart-order.service';
import { isRefused, PaymentCheckService } from './payment-check.service';
import { PaymentMemoryService } from './payment-memory.service';
import { isOrdering, isPaying } from './payment-record';

/** Milliseconds to wait for each answer before the checkout opens */
const PATIENCE = 2000;

/**
 * Shows the outcome to a member who paid but was never redirected back, or who reloaded the page while the
 * order was sent. Otherwise the checkout would only say that the cart is empty.
 */
export const LeftPaymentGuard: CanActivateFn = () => {
  const findOutcome = injectOutcomeSearch();
  return inject(Store)
    .select(selectLoggedIn)
    .pipe(
      first(Boolean),
      switchMap(findOutcome),
      map((page) => page ?? true),
    );
};

function injectOutcomeSearch(): () => Promise<UrlTree | null> {
  const alerts = inject(AlertService);
  const check = inject(PaymentCheckService);
  const memory = inject(PaymentMemoryService);
  const orders = inject(CartOrderService);
  const router = inject(Router);
  const store = inject(Store);

  async function isPaid(cartId: number): Promise<boolean> {
    const status = await firstValueFrom(check.ask(cartId, PATIENCE));
    if (isRefused(status)) await memory.tell(cartId, 'decided');
    return status === 'payment_accepted';
  }

  return async () => {
    const payment = await memory.read();
    if (!payment) return null;
    const { cartId } = payment;
    const wasPaid = isPaying(payment) && (await isPaid(cartId));
    if (!wasPaid && !isOrdering(payment)) return null;
    const current = await orders.fetchCurrent(PATIENCE);
    const isNew = current !== undefined && current?.id !== cartId;
    if (isNew && current?.cart_details.length) {
      // The member wants to see this cart. What was ordered before is among the orders.
      await memory.tell(cartId, wasPaid ? 'decided' : 'ordered');
      return null;
    }
    if (wasPaid) return router.createUrlTree(['/cart/status/success']);
    if (!isNew) return null;
    await memory.tell(cartId, 'ordered');
    store.dispatch(GetCartSuccess(current));
    alerts.success('ZELBO.offline_payment.confirm.alert.success');
    return router.createUrlTree(['/account/orders']);
  };
}
