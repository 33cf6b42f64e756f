import type { Router, UrlTree } from '@angular/router';
import { readReturnAddress } from '../addresses/return-address';
import { getRouteFromPayload } from './links/landing-route';
import type { LinkTarget } from './login.actions';

export interface LandingWishes {
  /** The page opened before the sign-in: `r` in the URL, or a stored URL */
  returnAddress?: unknown;
  /** The target of a sign-in link */
  link?: LinkTarget;
}

/** The page after a sign-in: the return address, else the link's target, else the member's home */
export function landingPage(router: Router, { returnAddress, link }: LandingWishes): UrlTree {
  const asked = readReturnAddress(router, returnAddress);
  if (asked) return asked;
  if (!link) return router.createUrlTree(['/home-connected']);
  const { route, queryParams } = getRouteFromPayload(link);
  return router.createUrlTree(route, { queryParams });
}
