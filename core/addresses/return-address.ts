import type { Router, UrlTree } from '@angular/router';
import { matchesUrlRules } from './url-rule';

/** The page that every return address passes, on its way to whoever signs in there. */
export const isSignInPage = (address: string): boolean => matchesUrlRules(address, ['/login']);

/**
 * Where a visitor wanted to go before signing in, as it was kept in an address (`r`) or on the
 * device. Anybody can write one into a link, so that only a path of this site counts; everything
 * else gives null.
 */
export function readReturnAddress(router: Router, address: unknown): UrlTree | null {
  // Browsers read "//host" and "/\host" as another site.
  if (typeof address !== 'string' || !/^\/(?![/\\])/.test(address)) return null;
  const target = router.parseUrl(address);
  // The sign-in page sends members on to their return address: to itself, without end.
  return isSignInPage(router.serializeUrl(target)) ? null : target;
}
