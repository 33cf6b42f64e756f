import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { Store } from '@ngrx/store';
import { first, from, map, of, switchMap } from 'rxjs';
import { selectLoggedIn } from '../../session/user.selectors';
import { PaymentCheckService } from './payment-check.service';
import { PaymentMemoryService } from './payment-memory.service';

/**
 * Whoever comes back to the checkout on another way than the payment page's own learns first that the
 * payment went through: the cart is empty by then, and would say nothing.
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
      switchMap((cartId) => (cartId === null ? of(null) : check.ask(cartId))),
      map((verdict) => {
        if (verdict === 'payment_accepted') return router.createUrlTree(['/cart/status/success']);
        if (verdict) void memory.settle();
        return true;
      }),
    );
};
