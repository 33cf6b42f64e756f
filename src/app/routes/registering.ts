import type { Route } from '@angular/router';
import type { RouteData } from '@core/screens/route-data.model';
import type { PageKey } from '@core/screens/template-key';

/** A registration page. Its effects are lazy-loaded with it. */
export const registering = (key: PageKey, route: Route & { data?: RouteData }): Route => ({
  ...route,
  loadChildren: () =>
    import('./registering.routes').then(({ registeringRoutes }) => registeringRoutes(key)),
});
