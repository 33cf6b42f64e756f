/*
 * Puts together the routes of one language from the builders beside it, spreading their arrays
 * into a single list that the router reads in order. The language is handed on only to the
 * partner, account and checkout builders; the other entries come out the same for each language.
 * Guards on a parent entry are asked before those of its children, so a rule for a whole section
 * belongs on the parent.
 */
import type { Routes } from '@angular/router';
import { EntityInformationGuard } from '@core/editors/entity-information.guard';
import { ShopQuvoModuleEnabledGuard, ShopsModulesEnabledGuard } from '@core/screens/module.guards';
import { PageMetaGuard } from '@core/screens/page-meta.guard';
import { page } from '@core/screens/page-route';
import { LoggedInGuard, LoggedOutGuard } from '@core/session/session.guards';
import { accountRoutes } from './account.routes';
import { ownPages } from './own-pages';
import { partnerRoutes } from './partner.routes';
import { placeRoutes } from './place.routes';
import { registrationRoutes } from './registration.routes';
import { shopRoutes } from './shop.routes';
import { signInRoutes } from './sign-in.routes';
import type { SiteLanguage } from './site-language';

/** All routes below a language. `routes.spec.ts` lists them. */
export const languageRoutes = (language: SiteLanguage): Routes => [
  page('home', { path: '', pathMatch: 'full', canActivate: [LoggedOutGuard] }),
  page('home', { path: 'sso-direct', data: { isDirectLoginSSO: true } }),
  page('notFound', { path: 'not-found' }),
  page('maintenance', { path: 'maintenance' }),
  page('homeConnected', {
    path: 'home-connected',
    canActivate: [LoggedInGuard, EntityInformationGuard],
  }),

  ...signInRoutes(),
  ...registrationRoutes(),
  ...partnerRoutes(language),
  ...placeRoutes(),
  {
    path: 'quvo-shop',
    canActivate: [LoggedInGuard, ShopQuvoModuleEnabledGuard, EntityInformationGuard, PageMetaGuard],
    data: { breadcrumb: 'quvoShop' },
    loadChildren: shopRoutes,
  },
  {
    path: 'cart',
    canActivate: [ShopsModulesEnabledGuard, EntityInformationGuard],
    data: { breadcrumb: 'cart' },
    // LoggedInGuard is left out at this level because it would also close cart/status/:status,
    // which opens without it; cart/list asks for it itself. The import runs while the router
    // matches the address, before canActivate is asked.
    loadChildren: () => import('./cart.routes').then(({ cartRoutes }) => cartRoutes()),
  },
  {
    path: 'quvo-cart',
    canActivate: [LoggedInGuard, ShopQuvoModuleEnabledGuard, EntityInformationGuard],
    data: { breadcrumb: 'cart', shop: 'quvo' },
    // Shares its module with the cart entry, so the two need one download. The language is passed
    // on because the guards of the payment page differ between French and Dutch.
    loadChildren: () =>
      import('./cart.routes').then(({ checkoutRoutes }) => checkoutRoutes(language)),
  },
  ...accountRoutes(language),

  // Static pages and contact
  page('page', { path: 'legal', data: { staticPageId: 1 } }),
  page('page', { path: 'terms-and-conditions', data: { staticPageId: 2 } }),
  page('page', { path: 'standard-form-contract', data: { staticPageId: 3 } }),
  page('page', { path: 'who-we-are', data: { staticPageId: 4 } }),
  page('page', { path: 'learn-more', data: { staticPageId: 4 } }),
  page('page', { path: 'cookies', data: { staticPageId: 5 } }),
  page('page', { path: 'faq', data: { staticPageId: 8 } }),
  { path: 'program', loadComponent: ownPages.program },
  { path: 'charity-corner', loadComponent: ownPages.charityCorner },
  page('contact', { path: 'contact' }),
  { path: 'unsubscribe', loadComponent: ownPages.unsubscribe },
];
