import type { Routes } from '@angular/router';
import { CartGuard } from '@core/cart/cart.guard';
import { LeftPaymentGuard } from '@core/checkout/payment/left-payment.guard';
import { EntityInformationGuard } from '@core/editors/entity-information.guard';
import { page } from '@core/screens/page-route';
import { LoggedInGuard } from '@core/session/session.guards';
import type { SiteLanguage } from './site-language';

/** The carts of both shops, and the result of a payment. */
export const cartRoutes = (): Routes => [
  { path: '', pathMatch: 'full', redirectTo: 'list' },
  page('cartList', { path: 'list', canActivate: [LoggedInGuard, CartGuard] }),
  // No sign-in guard: phones return from the payment page in another browser, without a session.
  page('cartStatus', { path: 'status/:status', data: { shop: 'quvo', staysAfterSession: true } }),
];

/** Checkout of the main shop */
export const checkoutRoutes = (language: SiteLanguage): Routes => [
  {
    path: '',
    canActivate: [LeftPaymentGuard],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'detail' },
      page('cartDetail', { path: 'detail', canActivate: [CartGuard] }),
      page('cartPersonalization', { path: 'personalization', canActivate: [CartGuard] }),
      page('cartAddress', { path: 'add-address/:type', canActivate: [CartGuard] }),
      page('cartDelivery', { path: 'delivery', canActivate: [CartGuard] }),
      page('cartSummary', { path: 'summary', canActivate: [CartGuard] }),
      language === 'fr'
        ? page('cartPayment', {
            path: 'payment',
            canActivate: [CartGuard, EntityInformationGuard],
            data: { state: 'payment' },
          })
        : page('cartPayment', { path: 'payment', canActivate: [CartGuard] }),
      page('cartConfirmOfflinePayment', { path: 'confirm-payment/:type' }),
    ],
  },
];
