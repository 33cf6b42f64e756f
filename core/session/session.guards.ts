import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, map, take } from 'rxjs';
import { landingPage } from './landing-page';
import { selectUser } from './user.selectors';

/** Emits once, after the sign-in check. */
const injectLoggedIn = () =>
  inject(Store)
    .select(selectUser)
    .pipe(
      filter(({ loginChecked }) => loginChecked),
      take(1),
      map(({ loggedIn }) => loggedIn),
    );

/** For members. Visitors get their home, with the requested URL in `r`. */
export const LoggedInGuard: CanActivateFn = (_, { url }) => {
  const router = inject(Router);
  const queryParams = url && url !== '/' ? { r: url } : {};
  return injectLoggedIn().pipe(
    map((loggedIn) => loggedIn || router.createUrlTree(['/'], { queryParams })),
  );
};

/**
 * For visitors. Members are redirected to `r`, or to their home. If `r` is the current page, they came
 * by the browser's Back, and go home.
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
