/*
 * Builds the routes for the account, donations and wishes, with guards that depend on the
 * language. Guards on the account route are checked before those of its children, so a child lists
 * just what it needs on top. Donations and wishes sit beside the account route, not below it, and
 * therefore repeat the sign-in and entity guards. Moving between two account pages keeps the
 * parent route active, so by default its guards are not run again.
 */
import type { Routes } from '@angular/router';
import { EntityInformationGuard } from '@core/editors/entity-information.guard';
import {
  CardActivationModuleEnabledGuard,
  MakeAWishModuleEnabledGuard,
  PersonalInformationModuleEnabledGuard,
  PointRewardModuleEnabledGuard,
  PreferencesModuleEnabledGuard,
  ShopsModulesEnabledGuard,
  TotalSavingsModuleEnabledGuard,
} from '@core/screens/module.guards';
import { page } from '@core/screens/page-route';
import { LoggedInGuard } from '@core/session/session.guards';
import type { SiteLanguage } from './site-language';

/**
 * Account pages. Without a shop, the whole Dutch account is closed, but only the orders of the
 * French one.
 */
export const accountRoutes = (language: SiteLanguage): Routes => {
  // Any value other than "fr" takes the Dutch rules, so a language added later would get them too.
  const isFrench = language === 'fr';
  // Personal information uses both guards in either language. The page to unlock a password uses
  // them for Dutch only; for French it relies on the guards of the account route.
  const personalGuards = [PersonalInformationModuleEnabledGuard, CardActivationModuleEnabledGuard];
  // Dutch needs none here, because its account route already carries the shop guard. For French
  // the guard goes on the list and the detail of orders, so the rest of the account stays open
  // without a shop.
  const orderGuards = isFrench ? [ShopsModulesEnabledGuard] : [];
  // Paths add up from parent to child: "account/orders/a/12" reaches the order detail with
  // orderType "a" and orderId "12", both as strings. The breadcrumb of a child names its own
  // level, and the page to unlock a password shares that of personal information.
  return [
    {
      path: 'account',
      canActivate: [
        LoggedInGuard,
        ...(isFrench ? [] : [ShopsModulesEnabledGuard]),
        EntityInformationGuard,
      ],
      data: { breadcrumb: 'account' },
      children: [
        page('accountHome', { path: '', pathMatch: 'full' }),
        page('accountPersonalInformation', {
          path: 'personal-information',
          canActivate: personalGuards,
          data: { breadcrumb: 'accountPersonalInformation' },
        }),
        page('accountPasswordUnlock', {
          path: 'password-unlock',
          canActivate: isFrench ? [] : personalGuards,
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
        page('accountPreferences', {
          path: 'preferences',
          canActivate: [PreferencesModuleEnabledGuard],
          data: { breadcrumb: 'accountPreferences' },
        }),
        page('accountAttestation', {
          path: 'attestation',
          data: { breadcrumb: 'accountAttestation' },
        }),
        {
          path: 'orders',
          data: { breadcrumb: 'accountOrders' },
          children: [
            page('accountOrderList', { path: '', pathMatch: 'full', canActivate: orderGuards }),
            page('accountOrderDetail', {
              path: ':orderType/:orderId',
              canActivate: orderGuards,
            }),
          ],
        },
        page('accountSavings', {
          path: 'savings',
          canActivate: [TotalSavingsModuleEnabledGuard],
          data: { breadcrumb: 'accountSavings' },
        }),
        page('accountPointHistoric', {
          path: 'point-historic',
          canActivate: [PointRewardModuleEnabledGuard],
          data: { breadcrumb: 'accountPointHistoric' },
        }),
      ],
    },
    page('donation', {
      path: 'donation/:slug',
      canActivate: [LoggedInGuard, PointRewardModuleEnabledGuard, EntityInformationGuard],
      data: { breadcrumb: 'csrRewardPoints' },
    }),
    page('makeAWish', {
      path: 'make-a-wish',
      canActivate: [LoggedInGuard, MakeAWishModuleEnabledGuard, EntityInformationGuard],
      data: { breadcrumb: 'makeAWish' },
    }),
  ];
};
