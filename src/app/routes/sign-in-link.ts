import type { Route } from '@angular/router';

/** An address that signs a member in. Its effects are lazy-loaded with it. */
export const signInLink = (path: string): Route => ({
  path,
  loadChildren: () =>
    import('./sign-in-link.routes').then(({ signInLinkRoutes }) => signInLinkRoutes),
});
