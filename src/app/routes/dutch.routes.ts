import type { Routes } from '@angular/router';
import { CartGuard } from '@core/cart/cart.guard';
import { EntityInformationGuard } from '@core/editors/entity-information.guard';
import {
  CardActivationModuleEnabledGuard,
  MakeAWishModuleEnabledGuard,
  PersonalInformationModuleEnabledGuard,
  SearchEngineModuleEnabledGuard,
  ShopQuvoModuleEnabledGuard,
  ShopsModulesEnabledGuard,
  StoreLocatorModuleEnabledGuard,
  TotalSavingsModuleEnabledGuard,
} from '@core/screens/module.guards';
import { PageMetaGuard } from '@core/screens/page-meta.guard';
import { page } from '@core/screens/page-route';
import { PreviewGuard } from '@core/partners/preview.guard';
import { RegisterGuard } from '@core/registration/register.guard';
import { LoggedInGuard, LoggedOutGuard } from '@core/session/session.guards';
import { ownPages } from './own-pages';
import { shopRoutes } from './shop.routes';
import { signInLink } from './sign-in-link';

/** Every address under "/nl". The French tree differs in places: see the test beside this file. */
export const dutchRoutes: Routes = [
  page('home', { path: '', pathMatch: 'full', canActivate: [LoggedOutGuard] }),
  page('home', { path: 'sso-direct', data: { isDirectLoginSSO: true } }),
  page('notFound', { path: 'not-found' }),
  page('maintenance', { path: 'maintenance' }),
  page('homeConnected', {
    path: 'home-connected',
    canActivate: [LoggedInGuard, EntityInformationGuard],
  }),

  // Signing in, with a password or through a link
  page('login', { path: 'login', canActivate: [LoggedOutGuard] }),
  page('forgottenPassword', {
    path: 'forgotten-password',
    canActivate: [LoggedOutGuard, CardActivationModuleEnabledGuard],
  }),
  page('resetPassword', {
    path: 'forgot-password/:token',
    canActivate: [LoggedOutGuard, CardActivationModuleEnabledGuard],
  }),
  page('loginAcceptCgu', { path: 'accept-cgu', canActivate: [LoggedInGuard] }),
  signInLink('oauth/callback'),
  signInLink('otp_redirect/:otpToken'),
  signInLink('simple-login/:simpleLoginToken'),
  signInLink('teaser/:teaserToken/:teaserTarget'),
  {
    path: 'newsletter_redirect/:newsletterToken',
    children: [signInLink(':partnerSlug'), signInLink('')],
  },
  page('register', { path: 'autologin/first-connection-information', data: { isAutologin: true } }),
  page('registerQuizQuestion', {
    path: 'autologin/quiz-question',
    canActivate: [LoggedInGuard, EntityInformationGuard],
    data: { isAutologin: true },
  }),
  page('registerConfirmation', {
    path: 'autologin/confirmation',
    canActivate: [LoggedInGuard, EntityInformationGuard],
  }),
  signInLink('autologin/:token/:user'),

  // Registration
  page('register', {
    path: 'smooth-register/:token',
    canActivate: [LoggedOutGuard],
    data: { isSmoothRegister: true },
  }),
  page('register', {
    path: 'register/information',
    canActivate: [LoggedOutGuard, RegisterGuard, CardActivationModuleEnabledGuard],
    data: { isAutologin: false },
  }),
  page('registerQuizQuestion', {
    path: 'register/quiz-question',
    canActivate: [LoggedInGuard, CardActivationModuleEnabledGuard, EntityInformationGuard],
    data: { isAutologin: false },
  }),
  page('registerConfirmation', {
    path: 'register/confirmation',
    canActivate: [LoggedInGuard, CardActivationModuleEnabledGuard, EntityInformationGuard],
  }),
  page('registerAcceptCgu', { path: 'register/accept-cgu' }),
  page('registerToConfirm', { path: 'register/to-confirm' }),
  page('askCard', { path: 'ask-card', data: { breadcrumb: 'askCard' } }),

  // Partners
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
          page('partnerDetail', {
            path: 'partner-detail/:slug',
            canActivate: [EntityInformationGuard],
            data: { breadcrumb: 'partnerDetail', state: 'partner' },
          }),
        ],
      },
    ],
  },
  page('partnerDetail', {
    path: 'partner-detail/:slug',
    canActivate: [LoggedInGuard, EntityInformationGuard],
    data: { breadcrumb: 'partnerDetail', state: 'partner' },
  }),
  page('partnerDetail', {
    path: 'partner-preview/:token',
    canActivate: [EntityInformationGuard],
    canDeactivate: [PreviewGuard],
    data: { breadcrumb: 'partnerDetail', state: 'partner' },
  }),
  page('partnerSearch', {
    path: 'partner-suggestion/:id/:slug',
    canActivate: [LoggedInGuard, SearchEngineModuleEnabledGuard],
  }),
  page('partnerSearch', {
    path: 'partner-search',
    canActivate: [LoggedInGuard, SearchEngineModuleEnabledGuard],
  }),
  {
    path: 'partner-catalog',
    canActivate: [LoggedInGuard],
    data: { breadcrumb: 'partnerCatalog' },
    children: [
      page('partnerCatalog', { path: '', pathMatch: 'full' }),
      page('partnerDetail', {
        path: 'partner-detail/:slug',
        canActivate: [LoggedInGuard, EntityInformationGuard],
        data: { breadcrumb: 'partnerDetail', state: 'partner' },
      }),
      {
        path: 'category/:categoryId',
        data: { breadcrumb: 'category' },
        children: [
          page('partnerCatalog', { path: '', pathMatch: 'full' }),
          page('partnerDetail', {
            path: 'partner-detail/:slug',
            canActivate: [LoggedInGuard, EntityInformationGuard],
            data: { breadcrumb: 'partnerDetail', state: 'partner' },
          }),
          {
            path: 'selection/:partnersListId',
            data: { breadcrumb: 'partnersList' },
            children: [
              page('partnerCatalog', { path: '', pathMatch: 'full' }),
              page('partnerDetail', {
                path: 'partner-detail/:slug',
                canActivate: [LoggedInGuard, EntityInformationGuard],
                data: { breadcrumb: 'partnerDetail', state: 'partner' },
              }),
            ],
          },
        ],
      },
    ],
  },

  // Places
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

  // The main shop and its cart
  {
    path: 'quvo-shop',
    canActivate: [LoggedInGuard, ShopQuvoModuleEnabledGuard, EntityInformationGuard, PageMetaGuard],
    data: { breadcrumb: 'quvoShop' },
    loadChildren: shopRoutes,
  },
  {
    path: 'cart',
    canActivate: [LoggedInGuard, ShopsModulesEnabledGuard, EntityInformationGuard],
    data: { breadcrumb: 'cart' },
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'list' },
      page('cartList', { path: 'list', canActivate: [CartGuard] }),
      page('cartStatus', { path: 'status/:status', data: { shop: 'quvo' } }),
    ],
  },
  {
    path: 'quvo-cart',
    canActivate: [LoggedInGuard, ShopQuvoModuleEnabledGuard, EntityInformationGuard],
    data: { breadcrumb: 'cart', shop: 'quvo' },
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'detail' },
      page('cartDetail', { path: 'detail', canActivate: [CartGuard] }),
      page('cartPersonalization', { path: 'personalization', canActivate: [CartGuard] }),
      page('cartAddress', { path: 'add-address/:type', canActivate: [CartGuard] }),
      page('cartDelivery', { path: 'delivery', canActivate: [CartGuard] }),
      page('cartSummary', { path: 'summary', canActivate: [CartGuard] }),
      page('cartPayment', { path: 'payment', canActivate: [CartGuard] }),
      page('cartConfirmOfflinePayment', { path: 'confirm-payment/:type' }),
    ],
  },

  // The member's account
  {
    path: 'account',
    canActivate: [LoggedInGuard, ShopsModulesEnabledGuard, EntityInformationGuard],
    data: { breadcrumb: 'account' },
    children: [
      page('accountHome', { path: '', pathMatch: 'full' }),
      page('accountPersonalInformation', {
        path: 'personal-information',
        canActivate: [PersonalInformationModuleEnabledGuard, CardActivationModuleEnabledGuard],
        data: { breadcrumb: 'accountPersonalInformation' },
      }),
      page('accountPasswordUnlock', {
        path: 'password-unlock',
        canActivate: [PersonalInformationModuleEnabledGuard, CardActivationModuleEnabledGuard],
        data: { breadcrumb: 'accountPersonalInformation' },
      }),
      page('accountWishList', {
        path: 'wish-list',
        canActivate: [MakeAWishModuleEnabledGuard],
        data: { breadcrumb: 'accountMakeAWish' },
      }),
      page('accountFavoriteList', {
        path: 'favorite-list',
        data: { breadcrumb: 'accountFavoriteList' },
      }),
      page('accountOptInList', { path: 'optin-list', data: { breadcrumb: 'accountOptInList' } }),
      page('accountAttestation', {
        path: 'attestation',
        data: { breadcrumb: 'accountAttestation' },
      }),
      {
        path: 'orders',
        data: { breadcrumb: 'accountOrders' },
        children: [
          page('accountOrderList', { path: '', pathMatch: 'full' }),
          page('accountOrderDetail', { path: ':orderType/:orderId' }),
        ],
      },
      page('accountSavings', {
        path: 'savings',
        canActivate: [TotalSavingsModuleEnabledGuard],
        data: { breadcrumb: 'accountSavings' },
      }),
    ],
  },
  page('makeAWish', {
    path: 'make-a-wish',
    canActivate: [LoggedInGuard, MakeAWishModuleEnabledGuard, EntityInformationGuard],
    data: { breadcrumb: 'makeAWish' },
  }),

  // Pages to read, and a way to write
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
