import type { Router, UrlTree } from '@angular/router';

/**
 * Where a visitor wanted to go before signing in, as it was kept in an address (`r`) or on the
 * device. Anybody can write one into a link, so that only a path of this site counts; everything
 * else gives null.
 */
export function readReturnAddress(router: Router, address: unknown): UrlTree | null {
  // Browsers read "//host" and "/\host" as another site.
  const isPathOfSite = typeof address === 'string' && /^\/(?![/\\])/.test(address);
  return isPathOfSite ? router.parseUrl(address) : null;
}
