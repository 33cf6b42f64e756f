/*
 * Builds the partner pages from two small helpers, one for the detail page and one for the
 * catalogue pages, which the route tree repeats at several depths. The depth decides which
 * breadcrumbs and parameters a page receives, while the helpers keep its key and default data the
 * same. Guards add up from the outer entry to the inner one.
 */
import type { Route, Routes } from '@angular/router';
import { EntityInformationGuard } from '@core/editors/entity-information.guard';
import { PreviewGuard } from '@core/partners/preview.guard';
import { SearchEngineModuleEnabledGuard } from '@core/screens/module.guards';
import { page } from '@core/screens/page-route';
import { LoggedInGuard } from '@core/session/session.guards';
import type { SiteLanguage } from './site-language';

/**
 * The caller's route is spread last, so its path replaces the default, as partner-preview/:token
 * does. Data passed in would replace the default data whole, without merging.
 */
const partnerDetail = (route: Route): Route =>
  page('partnerDetail', {
    path: 'partner-detail/:slug',
    data: { breadcrumb: 'partnerDetail', state: 'partner' },
    ...route,
  });

/**
 * Used at three depths of the catalogue. The parent already asks LoggedInGuard, so a detail page
 * there asks it twice and then EntityInformationGuard.
 */
const catalogPages = (): Routes => [
  page('partnerCatalog', { path: '', pathMatch: 'full' }),
  partnerDetail({ canActivate: [LoggedInGuard, EntityInformationGuard] }),
];

/** Partners by event, category, list and search. Only French search pages feed the editors' toolbar. */
export const partnerRoutes = (language: SiteLanguage): Routes => {
  // Where this is false, spreading "isFrench && {...}" adds nothing, so the Dutch category and
  // selection entries have no state key at all.
  const isFrench = language === 'fr';
  return [
    {
      path: 'event-selections/:eventCode',
      canActivate: [LoggedInGuard, EntityInformationGuard],
      data: { breadcrumb: 'eventSelection' },
      children: [
        page('category', { path: '', pathMatch: 'full' }),
        {
          path: 'selection/:partnersListId/:partnersListSlug',
          data: { breadcrumb: 'partnersList' },
          children: [
            page('partnerList', { path: '', pathMatch: 'full' }),
            partnerDetail({ canActivate: [EntityInformationGuard] }),
          ],
        },
      ],
    },
    partnerDetail({ canActivate: [LoggedInGuard, EntityInformationGuard] }),
    partnerDetail({
      path: 'partner-preview/:token',
      canActivate: [EntityInformationGuard],
      canDeactivate: [PreviewGuard],
    }),
    isFrench
      ? page('partnerSearch', {
          path: 'partner-suggestion/:id/:slug',
          canActivate: [LoggedInGuard, EntityInformationGuard],
          data: { trackingStateName: 'searchModel' },
        })
      : page('partnerSearch', {
          path: 'partner-suggestion/:id/:slug',
          canActivate: [LoggedInGuard, SearchEngineModuleEnabledGuard],
        }),
    page('partnerSearch', {
      path: 'partner-search',
      canActivate: [
        LoggedInGuard,
        SearchEngineModuleEnabledGuard,
        ...(isFrench ? [EntityInformationGuard] : []),
      ],
    }),
    {
      path: 'partner-catalog',
      canActivate: [LoggedInGuard],
      data: { breadcrumb: 'partnerCatalog' },
      children: [
        ...catalogPages(),
        {
          path: 'category/:categoryId',
          data: { breadcrumb: 'category', ...(isFrench && { state: 'category' }) },
          children: [
            ...catalogPages(),
            {
              path: 'selection/:partnersListId',
              data: { breadcrumb: 'partnersList', ...(isFrench && { state: 'partner-list' }) },
              children: catalogPages(),
            },
          ],
        },
      ],
    },
  ];
};
