import type { Routes } from '@angular/router';
import { EntityInformationGuard } from '@core/editors/entity-information.guard';
import { StoreLocatorModuleEnabledGuard } from '@core/screens/module.guards';
import { page } from '@core/screens/page-route';
import { LoggedInGuard } from '@core/session/session.guards';

/** Store locator, and places of the ticket shop. */
export const placeRoutes = (): Routes => [
  {
    path: 'store-locator',
    canActivate: [LoggedInGuard, StoreLocatorModuleEnabledGuard, EntityInformationGuard],
    children: [
      page('storeLocator', {
        path: '',
        pathMatch: 'full',
        data: { breadcrumb: 'storeLocator' },
      }),
      page('partnerList', {
        path: 'list/:storeLocator',
        data: { breadcrumb: 'partnerList', trackingStateName: 'storelocatorList' },
      }),
    ],
  },
  {
    path: 'place-list',
    canActivate: [LoggedInGuard, EntityInformationGuard],
    data: { breadcrumb: 'placeList' },
    children: [
      page('placeList', { path: '', pathMatch: 'full' }),
      page('placeList', { path: ':catalog' }),
    ],
  },
  page('placeDetail', {
    path: 'place-detail/:placeId',
    canActivate: [LoggedInGuard, EntityInformationGuard],
  }),
];
