import { inject, type Type } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Store, type Action } from '@ngrx/store';
import { defer, delay, filter, first, map, merge, of, switchMap, type Observable } from 'rxjs';
import { ModulesService } from '../programme/modules.service';
import { AlertService } from '../screens/alerts/alert.service';
import type { RouteData } from '../screens/route-data.model';
import { selectLoggedIn } from '../session/user.selectors';
import { GetCart, GetCartFailure } from './cart.actions';
import { CartService } from './cart.service';
import { selectMainQuantity, selectTicketQuantity } from './shop.selectors';
import { GetVensaCart, GetVensaCartFailure } from './vensa-cart.actions';
import { VensaCartService } from './vensa-cart.service';

/**
 * Requires a filled main cart; on pages without a `shop`, a filled cart of either shop. Otherwise leads to
 * the home page, with an alert if a cart could not be fetched.
 */
export const CartGuard: CanActivateFn = (route) => {
  const alerts = inject(AlertService);
  const router = inject(Router);
  const { shop } = route.data as RouteData;
  const main$ = injectQuantity(selectMainQuantity, CartService, GetCart(), GetCartFailure.type);
  const tickets$ = shop ? of(0) : injectTicketQuantity();

  return inject(Store)
    .select(selectLoggedIn)
    .pipe(
      first(Boolean),
      // After a sign-in, the effects are about to fetch the carts: do not fetch them twice.
      delay(0),
      switchMap(() => main$),
      switchMap((main) => (main ? of([main]) : tickets$.pipe(map((tickets) => [main, tickets])))),
      map((quantities) => {
        if (quantities.some(Boolean)) return true;
        if (quantities.includes(null)) alerts.error('ZELBO.cart.error.unavailable');
        return router.createUrlTree(['/']);
      }),
    );
};

function injectTicketQuantity(): Observable<number | null> {
  const quantity$ = injectQuantity(
    selectTicketQuantity,
    VensaCartService,
    GetVensaCart(),
    GetVensaCartFailure.type,
  );
  return inject(ModulesService)
    .checkModulesEnabled(['shop_vensa'])
    .pipe(switchMap((isOpen) => (isOpen ? quantity$ : of(0))));
}

/** The number of items in a cart, fetched if needed. Null if the fetch fails. */
function injectQuantity(
  select: (state: object) => number | undefined,
  service: Type<{ isCartBeingFetched: boolean }>,
  fetch: Action,
  failure: string,
): Observable<number | null> {
  const actions$ = inject(Actions);
  const store = inject(Store);
  const requests = inject(service);
  const quantity = store.selectSignal(select);
  return defer(() => {
    const failure$ = actions$.pipe(
      ofType(failure),
      map(() => null),
    );
    const outcome$ = merge(
      store.select(select).pipe(filter((count) => count !== undefined)),
      failure$,
    ).pipe(first());
    if (quantity() === undefined && !requests.isCartBeingFetched) store.dispatch(fetch);
    return outcome$;
  });
}
