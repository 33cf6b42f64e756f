import { inject } from '@angular/core';
import { Router, type CanActivateFn, type UrlTree } from '@angular/router';
import { Store } from '@ngrx/store';
import { catchError, first, from, map, of, switchMap, timeout, type Observable } from 'rxjs';
import { AlertService } from '../../screens/alerts/alert.service';
import { selectLoggedIn } from '../../session/user.selectors';
import { OrderedCartService } from '../ordered-cart.service';
import { isRefused, PaymentCheckService } from './payment-check.service';
import { PaymentMemoryService } from './payment-memory.service';

/** Milliseconds to wait for the API before the checkout opens */
const PATIENCE = 2000;

/**
 * Shows the outcome to a member who paid but was never redirected back, or who reloaded the page while the
 * order was sent. Otherwise the checkout would only say that the cart is empty.
 */
export const LeftPaymentGuard: CanActivateFn = () => {
  const findPayment = injectPaymentSearch();
  const findOrder = injectOrderSearch();
  return inject(Store)
    .select(selectLoggedIn)
    .pipe(
      first(Boolean),
      switchMap(() => findPayment()),
      switchMap((page) => (page ? of(page) : findOrder())),
      map((page) => page ?? true),
    );
};

function injectPaymentSearch(): () => Observable<UrlTree | null> {
  const check = inject(PaymentCheckService);
  const memory = inject(PaymentMemoryService);
  const router = inject(Router);
  return () =>
    from(memory.awaitedCart()).pipe(
      switchMap((cartId) => (cartId === null ? of(null) : check.ask(cartId, PATIENCE))),
      map((status) => {
        if (status === 'payment_accepted') return router.createUrlTree(['/cart/status/success']);
        if (isRefused(status)) void memory.settle();
        return null;
      }),
    );
}

function injectOrderSearch(): () => Observable<UrlTree | null> {
  const alerts = inject(AlertService);
  const memory = inject(PaymentMemoryService);
  const ordered = inject(OrderedCartService);
  const router = inject(Router);
  const store = inject(Store);
  return () =>
    from(memory.orderedCart()).pipe(
      switchMap((id) => {
        if (id === null) return of(null);
        void memory.endOrder();
        return ordered.find({ id }, null).pipe(
          timeout(PATIENCE),
          map((refresh) => {
            store.dispatch(refresh);
            alerts.success('ZELBO.offline_payment.confirm.alert.success');
            return router.createUrlTree(['/account/orders']);
          }),
          catchError(() => of(null)),
        );
      }),
    );
}
