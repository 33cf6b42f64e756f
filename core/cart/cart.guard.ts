import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, map, merge, take } from 'rxjs';
import { GetCart, GetCartFailure } from './cart.actions';
import { selectCart } from './shop.selectors';

/** For members with something in the main cart. A cart that cannot be fetched counts as empty. */
export const CartGuard: CanActivateFn = () => {
  const router = inject(Router);
  const store = inject(Store);
  // On the first page the cart is on its way. Later, a missing one is one that could not be fetched.
  if (router.lastSuccessfulNavigation() && !store.selectSignal(selectCart)()) {
    store.dispatch(GetCart());
  }
  const cart$ = store.select(selectCart).pipe(filter((cart) => cart !== undefined));
  const failure$ = inject(Actions).pipe(
    ofType(GetCartFailure),
    map(() => undefined),
  );
  return merge(cart$, failure$).pipe(
    take(1),
    map((cart) => Number(cart?.total_quantity ?? 0) > 0 || router.createUrlTree(['/'])),
  );
};
