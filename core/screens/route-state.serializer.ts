/*
 * Lets NgRx build its minimal state first, then rebuilds the route tree from the leaves up without
 * the `screen` entry in each route's data. The tree consists of new objects, because NgRx passes
 * on the router's own `data` object, from which the template host still reads the class.
 */
import type { RouterStateSnapshot } from '@angular/router';
import {
  MinimalRouterStateSerializer,
  type MinimalActivatedRouteSnapshot,
  type MinimalRouterStateSnapshot,
} from '@ngrx/router-store';

/** Router state for the store, without the component classes. */
export class RouteStateSerializer extends MinimalRouterStateSerializer {
  override serialize(state: RouterStateSnapshot): MinimalRouterStateSnapshot {
    const { root, url } = super.serialize(state);
    return { root: withoutScreen(root), url };
  }
}

function withoutScreen(route: MinimalActivatedRouteSnapshot): MinimalActivatedRouteSnapshot {
  const children = route.children.map(withoutScreen);
  const data = { ...route.data };
  delete data['screen'];
  // `firstChild` must point to the rebuilt child: the spread alone would carry over the old one,
  // with its class. A leaf gets `undefined`.
  return { ...route, data, children, firstChild: children[0] };
}
