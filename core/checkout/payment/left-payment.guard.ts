import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { Store } from '@ngrx/store';
import { first, from, map, of, switchMap } from 'rxjs';
import { selectLoggedIn } from '../../session/user.selectors';
import { isRefused, PaymentCheckService } from './payment-check.service';
import { PaymentMemoryService } from './payment-memory.service';

/** Milliseconds that the checkout waits for the API before it opens */
const PATIENCE = 2000;

/**
 * A member who paid but was never sent back learns here that the payment was accepted: the cart is empty
 * by then, and would not say why.
 */
export const LeftPaymentGuard: CanActivateFn = () => {
  const check = inject(PaymentCheckService);
  const memory = inject(PaymentMemoryService);
  const router = inject(Router);
  return inject(Store)
    .select(selectLoggedIn)
    .pipe(
      first(Boolean),
      switchMap(() => from(memory.leftCart())),
      switchMap((cartId) => (cartId === null ? of(null) : check.ask(cartId, PATIENCE))),
      map((status) => {
        if (status === 'payment_accepted') return router.createUrlTree(['/cart/status/success']);
        if (isRefused(status)) void memory.settle();
        return true;
      }),
    );
};
