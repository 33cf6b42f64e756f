import type { Routes } from '@angular/router';
import { EntityInformationGuard } from '@core/editors/entity-information.guard';
import { page } from '@core/screens/page-route';

/** The main shop. Families nest to any depth. */
export const shopRoutes = (): Routes => [
  page('productList', { path: '', pathMatch: 'full' }),
  {
    path: 'family/:familySlug/:familyId',
    canActivate: [EntityInformationGuard],
    data: { breadcrumb: 'family' },
    loadChildren: shopRoutes,
  },
  page('productDetail', {
    path: 'product/:productSlug/:productId',
    canActivate: [EntityInformationGuard],
    data: { breadcrumb: 'product', state: 'product' },
  }),
];
