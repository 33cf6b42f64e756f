import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, map, take } from 'rxjs';
import { selectUser } from './user.selectors';
import { readReturnAddress } from '../addresses/return-address';

/** One answer, as soon as it is settled whether somebody is signed in. */
const injectLoggedIn = () =>
  inject(Store)
    .select(selectUser)
    .pipe(
      filter(({ loginChecked }) => loginChecked),
      take(1),
      map(({ loggedIn }) => loggedIn),
    );

/** For members. Everybody else gets the public home, which keeps the wanted address in `r`. */
export const LoggedInGuard: CanActivateFn = (_, { url }) => {
  const router = inject(Router);
  const queryParams = url && url !== '/' ? { r: url } : {};
  return injectLoggedIn().pipe(
    map((loggedIn) => loggedIn || router.createUrlTree(['/'], { queryParams })),
  );
};

/**
 * For visitors. A member goes on to the address in `r`, or home. Home as well from that very page:
 * after a sign-in, "back" would do nothing there.
 */
export const LoggedOutGuard: CanActivateFn = ({ queryParams }) => {
  const router = inject(Router);
  return injectLoggedIn().pipe(
    map((loggedIn) => {
      if (!loggedIn) return true;
      const wanted = readReturnAddress(router, queryParams['r']);
      const isElsewhere = wanted && router.serializeUrl(wanted) !== router.url;
      return isElsewhere ? wanted : router.createUrlTree(['/home-connected']);
    }),
  );
};
