import type { Route } from '@angular/router';

/** An address that signs somebody in by itself. All that this takes is fetched with it. */
export const signInLink = (path: string): Route => ({
  path,
  loadChildren: () =>
    import('./sign-in-link.routes').then(({ signInLinkRoutes }) => signInLinkRoutes),
});
