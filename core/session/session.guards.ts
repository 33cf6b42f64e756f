import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, map, take } from 'rxjs';
import { landingPage } from './landing-page';
import { selectUser } from './user.selectors';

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
 * For visitors. A member goes on to the address in `r`, or home. From that address, the browser's Back
 * leads home, too: to open it again would undo the step.
 */
export const LoggedOutGuard: CanActivateFn = ({ queryParams }) => {
  const router = inject(Router);
  return injectLoggedIn().pipe(
    map((loggedIn) => {
      if (!loggedIn) return true;
      const page = landingPage(router, { returnAddress: queryParams['r'] });
      return router.serializeUrl(page) === router.url ? landingPage(router, {}) : page;
    }),
  );
};
