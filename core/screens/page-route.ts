import { inject } from '@angular/core';
import type { ResolveFn, Route } from '@angular/router';
import type { RouteData } from './route-data.model';
import { TemplateHostComponent } from './template-host.component';
import { TemplateService, type Screen } from './template.service';
import type { PageKey } from './template-key';

/** Loads the screen while the previous page is still visible. */
const fetchScreen: ResolveFn<Screen | null> = (route) =>
  inject(TemplateService).fetchScreen(route.data['key']);

/** A route that shows the screen of a template key. */
export function page(key: PageKey, route: Route & { data?: RouteData }): Route {
  return {
    ...route,
    component: TemplateHostComponent,
    data: { ...route.data, key },
    resolve: { screen: fetchScreen },
  };
}
