import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { Store } from '@ngrx/store';
import { first, from, map, of, switchMap } from 'rxjs';
import { selectLoggedIn } from '../../session/user.selectors';
import { isRefused, PaymentCheckService } from './payment-check.service';
import { PaymentMemoryService } from './payment-memory.service';

/** Milliseconds to wait for the API before the checkout opens */
const PATIENCE = 2000;

/**
 * Shows the outcome to a member who paid but was never redirected back. Otherwise the checkout would only
 * say that the cart is empty.
 */
export const LeftPaymentGuard: CanActivateFn = () => {
  const check = inject(PaymentCheckService);
  const memory = inject(PaymentMemoryService);
  const router = inject(Router);
  return inject(Store)
    .select(selectLoggedIn)
    .pipe(
      first(Boolean),
      switchMap(() => from(memory.awaitedCart())),
      switchMap((cartId) => (cartId === null ? of(null) : check.ask(cartId, PATIENCE))),
      map((status) => {
        if (status === 'payment_accepted') return router.createUrlTree(['/cart/status/success']);
        if (isRefused(status)) void memory.settle();
        return true;
      }),
    );
};
