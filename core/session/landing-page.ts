import type { Router, UrlTree } from '@angular/router';
import { readReturnAddress } from '../addresses/return-address';
import { getRouteFromPayload } from './links/landing-route';
import type { LinkTarget } from './login.actions';

export interface LandingWishes {
  /** The page asked for before the sign-in: from `r` in the address, or kept on the device. */
  returnAddress?: unknown;
  /** The page that a sign-in link names. */
  link?: LinkTarget;
}

/** Where a member lands after signing in: the page asked for, else the link's page, else the home. */
export function landingPage(router: Router, { returnAddress, link }: LandingWishes): UrlTree {
  const asked = readReturnAddress(router, returnAddress);
  if (asked) return asked;
  if (!link) return router.createUrlTree(['/home-connected']);
  const { route, queryParams } = getRouteFromPayload(link);
  return router.createUrlTree(route, { queryParams });
}
