/*
 * Maps screen names to functions that load the platform's components on demand, and lets a client
 * complete or replace that map. During application start, the two maps are merged into one, with
 * the client's entries spread last so that they win for a shared key, and the result is published
 * through the template service. The type of the client's map is derived from the platform's: names
 * that have no entry here are compulsory for the client, the rest optional.
 */
import { inject, provideAppInitializer } from '@angular/core';
import type { TemplateKey } from '../screens/template-key';
import { TemplateService, type ScreenLoader } from '../screens/template.service';

/** Screens of the platform. */
export const templates = {
  // The import sits inside a function, so the module is requested when the loader is called, not
  // when this map is built.
  a2hsSnackBar: () =>
    import('../shell/home-screen/a2hs.component').then((screen) => screen.DefaultA2hsComponent),
  adminToolbar: () =>
    import('../editors/toolbar-admin.component').then((screen) => screen.ToolbarAdminComponent),

  accountInformationUpdateConfirmation: () =>
    import('../account/update-confirmations.component').then(
      (screen) => screen.DefaultAccountInformationUpdateConfirmationComponent,
    ),
  // Same module as the entry above; a module is evaluated once, so the second loader just takes
  // another class from it.
  accountPasswordUpdateConfirmation: () =>
    import('../account/update-confirmations.component').then(
      (screen) => screen.DefaultAccountPasswordUpdateConfirmationComponent,
    ),
  partnerDetail: () =>
    import('../partners/detail/partner-detail.component').then(
      (screen) => screen.DefaultPartnerDetailComponent,
    ),
  placeDetail: () =>
    import('../places/ticket-shop/place-detail.component').then(
      (screen) => screen.DefaultPlaceDetailComponent,
    ),
  placeList: () =>
    import('../places/ticket-shop/place-list.component').then(
      (screen) => screen.DefaultPlaceListComponent,
    ),
  productDetail: () =>
    import('../shop/product-detail.component').then(
      (screen) => screen.DefaultProductDetailComponent,
    ),
  productList: () =>
    import('../shop/product-list.component').then((screen) => screen.DefaultProductListComponent),
  // Removing an entry such as this one makes its key compulsory for every client, since
  // `satisfies` keeps the exact keys of the map for `ClientScreens`.
  map: () =>
    import('../places/picture-map/map.component').then((screen) => screen.DefaultMapComponent),
  partnerImageGallery: () =>
    import('../partners/detail/partner-image-gallery.component').then(
      (screen) => screen.DefaultPartnerImageGalleryComponent,
    ),
  placeAccessPlan: () =>
    import('../places/ticket-shop/place-access-plan.component').then(
      (screen) => screen.DefaultPlaceAccessPlanComponent,
    ),
  productCartNavigation: () =>
    import('../shop/product-cart-navigation.component').then(
      (screen) => screen.DefaultProductCartNavigationComponent,
    ),
  burnOfferRewardPointsModal: () =>
    import('../partners/offers/points/reward-point-offer-burn-modal.component').then(
      (screen) => screen.DefaultRewardPointOfferBurnModalComponent,
    ),
  sorryOfferRewardPointsModal: () =>
    import('../partners/offers/points/reward-point-offer-sorry-modal.component').then(
      (screen) => screen.DefaultRewardPointOfferSorryModalComponent,
    ),
} satisfies Partial<Record<TemplateKey, ScreenLoader>>;

/** A client must provide the missing screens, and may replace the others. */
export type ClientScreens = Record<Exclude<TemplateKey, keyof typeof templates>, ScreenLoader> &
  Partial<Record<TemplateKey, ScreenLoader>>;

/** Registers the client's screens over the platform's before the first page. */
export const provideScreens = (screens: ClientScreens) =>
  provideAppInitializer(() =>
    inject(TemplateService).templates$.next({ ...templates, ...screens }),
  );
