import type { Router, UrlTree } from '@angular/router';
import { matchesUrlRules } from './url-rule';

/** Whether the address is the sign-in page, which receives return addresses. */
export const isSignInPage = (address: string): boolean => matchesUrlRules(address, ['/login']);

/**
 * Reads the return address of a sign-in, from the parameter `r` or from storage. Links can contain
 * any value: only paths of this site are accepted.
 */
export function readReturnAddress(router: Router, address: unknown): UrlTree | null {
  // Browsers read "//host" and "/\host" as another site.
  if (typeof address !== 'string' || !/^\/(?![/\\])/.test(address)) return null;
  const target = router.parseUrl(address);
  // The sign-in page would redirect to itself forever.
  return isSignInPage(router.serializeUrl(target)) ? null : target;
}
