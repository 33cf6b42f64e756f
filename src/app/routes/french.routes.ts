/*
 * Builds one constant array that the Angular router reads from top to bottom, taking the first
 * entry that fits the address. Pages come from page(), which gets a key and a plain route, while
 * many addresses with a common beginning sit as children under an entry that names no component.
 * Children of such an entry take over its parameters and data, and a value set lower down replaces
 * the one above. So partner-catalog/category/12/selection/7 ends with categoryId 12,
 * partnersListId 7, breadcrumb partnersList and state partner-list. Empty paths use pathMatch
 * full, because an empty prefix would fit every address below the parent.
 */
import type { Routes } from '@angular/router';
import { page } from '@core/navigation/page-route';
import { shopRoutes } from './shop.routes';

/** Every address under "/fr". The Dutch tree differs in places: see the test beside this file. */
export const frenchRoutes: Routes = [
  page('home', { path: '', pathMatch: 'full' }),
  page('home', { path: 'sso-direct', data: { isDirectLoginSSO: true } }),
  page('notFound', { path: 'not-found' }),
  page('maintenance', { path: 'maintenance' }),
  page('homeConnected', {
    path: 'home-connected',
  }),

  // Signing in, with a password or through a link
  page('login', { path: 'login' }),
  page('forgottenPassword', {
    path: 'forgotten-password',
  }),
  page('resetPassword', {
    path: 'forgot-password/:token',
  }),
  page('loginAcceptCgu', { path: 'accept-cgu' }),
  page('loading', { path: 'oauth/callback' }),
  page('loading', { path: 'otp_redirect/:otpToken' }),
  page('loading', { path: 'simple-login/:simpleLoginToken' }),
  {
    path: 'newsletter_redirect/:newsletterToken',
    children: [
      page('loading', { path: '', pathMatch: 'full' }),
      page('loading', { path: ':partnerSlug' }),
    ],
  },
  {
    path: 'autologin',
    children: [
      page('register', { path: 'first-connection-information', data: { isAutologin: true } }),
      page('registerQuizQuestion', {
        path: 'quiz-question',
        data: { isAutologin: true },
      }),
      page('registerConfirmation', {
        path: 'confirmation',
      }),
      page('loading', { path: ':token/:user' }),
    ],
  },

  // Registration
  page('register', {
    path: 'smooth-register/:token',
    data: { isSmoothRegister: true },
  }),
  {
    path: 'register',
    children: [
      page('register', {
        path: 'information',
        data: { isAutologin: false },
      }),
      page('registerQuizQuestion', {
        path: 'quiz-question',
        data: { isAutologin: false },
      }),
      page('registerConfirmation', {
        path: 'confirmation',
      }),
      page('registerAcceptCgu', { path: 'accept-cgu' }),
      page('registerToConfirm', { path: 'to-confirm' }),
    ],
  },
  page('askCard', { path: 'ask-card', data: { breadcrumb: 'askCard' } }),

  // Partners
  {
    path: 'event-selections/:eventCode',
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
            data: { breadcrumb: 'partnerDetail', state: 'partner' },
          }),
        ],
      },
    ],
  },
  page('partnerDetail', {
    path: 'partner-detail/:slug',
    data: { breadcrumb: 'partnerDetail', state: 'partner' },
  }),
  page('partnerDetail', {
    path: 'partner-preview/:token',
    data: { breadcrumb: 'partnerDetail', state: 'partner' },
  }),
  page('partnerSearch', {
    path: 'partner-suggestion/:id/:slug',
    data: { trackingStateName: 'searchModel' },
  }),
  page('partnerSearch', {
    path: 'partner-search',
  }),
  {
    path: 'partner-catalog',
    data: { breadcrumb: 'partnerCatalog' },
    children: [
      page('partnerCatalog', { path: '', pathMatch: 'full' }),
      page('partnerDetail', {
        path: 'partner-detail/:slug',
        data: { breadcrumb: 'partnerDetail', state: 'partner' },
      }),
      {
        path: 'category/:categoryId',
        data: { breadcrumb: 'category', state: 'category' },
        children: [
          page('partnerCatalog', { path: '', pathMatch: 'full' }),
          page('partnerDetail', {
            path: 'partner-detail/:slug',
            data: { breadcrumb: 'partnerDetail', state: 'partner' },
          }),
          {
            path: 'selection/:partnersListId',
            data: { breadcrumb: 'partnersList', state: 'partner-list' },
            children: [
              page('partnerCatalog', { path: '', pathMatch: 'full' }),
              page('partnerDetail', {
                path: 'partner-detail/:slug',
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
    data: { breadcrumb: 'placeList' },
    children: [
      page('placeList', { path: '', pathMatch: 'full' }),
      page('placeList', { path: ':catalog' }),
    ],
  },
  page('placeDetail', {
    path: 'place-detail/:placeId',
  }),

  // The main shop and its cart
  {
    path: 'quvo-shop',
    data: { breadcrumb: 'quvoShop' },
    loadChildren: shopRoutes,
  },
  {
    path: 'cart',
    data: { breadcrumb: 'cart' },
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'list' },
      page('cartList', { path: 'list' }),
      // The payment page comes back here, signed in or not.
      page('cartStatus', { path: 'status/:status', data: { shop: 'quvo' } }),
    ],
  },
  {
    path: 'quvo-cart',
    data: { breadcrumb: 'cart', shop: 'quvo' },
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'detail' },
      page('cartDetail', { path: 'detail' }),
      page('cartPersonalization', { path: 'personalization' }),
      page('cartAddress', { path: 'add-address/:type' }),
      page('cartDelivery', { path: 'delivery' }),
      page('cartSummary', { path: 'summary' }),
      page('cartPayment', {
        path: 'payment',
        data: { state: 'payment' },
      }),
      page('cartConfirmOfflinePayment', { path: 'confirm-payment/:type' }),
    ],
  },

  // The member's account
  {
    path: 'account',
    data: { breadcrumb: 'account' },
    children: [
      page('accountHome', { path: '', pathMatch: 'full' }),
      page('accountPersonalInformation', {
        path: 'personal-information',
        data: { breadcrumb: 'accountPersonalInformation' },
      }),
      page('accountPasswordUnlock', {
        path: 'password-unlock',
        data: { breadcrumb: 'accountPersonalInformation' },
      }),
      page('accountWishList', {
        path: 'wish-list',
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
          page('accountOrderList', {
            path: '',
            pathMatch: 'full',
          }),
          page('accountOrderDetail', {
            path: ':orderType/:orderId',
          }),
        ],
      },
      page('accountSavings', {
        path: 'savings',
        data: { breadcrumb: 'accountSavings' },
      }),
    ],
  },
  page('makeAWish', {
    path: 'make-a-wish',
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
  {
    path: 'program',
    // This entry is written out instead of going through page(): it names its component directly
    // and passes no key. The router calls the function when the address is first opened, so
    // reading this array does not start the import. The promise has to give the component class
    // itself, hence the then() that takes the named export out of the loaded module. Matching is
    // by prefix here, the router's default, but leftover segments still count: program fits, while
    // program/2 does not, because the entry has no children to take the 2.
    loadComponent: () =>
      import('@core/navigation/placeholder.component').then(
        (screen) => screen.PlaceholderComponent,
      ),
  },
  {
    path: 'charity-corner',
    // Names the same module as the program entry. A module is evaluated once per page load, so a
    // visitor who has already opened program gets the same class here without a second download.
    // The two are still separate routes: with the router's default reuse strategy, going from
    // program to charity-corner destroys one instance and creates another, so nothing kept in the
    // component's fields survives the change. If the import fails, the promise rejects, then() is
    // skipped and the navigation ends in an error instead of showing a screen.
    loadComponent: () =>
      import('@core/navigation/placeholder.component').then(
        (screen) => screen.PlaceholderComponent,
      ),
  },
  page('contact', { path: 'contact' }),
  {
    path: 'unsubscribe',
    // No entry with a "**" path follows, so an address such as "nothing" runs through the whole
    // array without a match and the router goes on with the routes around it. Order matters for
    // additions: an entry whose first segment is a parameter, say ":slug", would also fit
    // unsubscribe, contact and faq, and may only stand below them. A new fixed first segment can
    // go anywhere at this level. Under autologin the order is free for another reason:
    // ":token/:user" needs two segments, while its fixed neighbours have one.
    loadComponent: () =>
      import('@core/navigation/placeholder.component').then(
        (screen) => screen.PlaceholderComponent,
      ),
  },
];
