/*
 * Maps the name of each screen to a function that loads its component. Nothing is fetched when
 * this map is created: `import()` runs when a function is called, and the promise it returns
 * resolves to the component class. Pages and dialogs are treated alike. The `ClientScreens` type
 * ties the map to the code that uses it, so a key has to be changed in both places. A normal
 * import of one of these components at the top would pull it into the initial bundle and undo the
 * lazy loading.
 */
import type { ClientScreens } from '@core/startup/templates';

/** Lazy-loaded screens of this client */
export const screens: ClientScreens = {
  // The pattern for all entries: `import()` resolves to the whole module, and `then` picks the one
  // class out of it. Paths are written out in full, because the bundler must know them at build
  // time to split the code. A second call gets the module that is already loaded.
  accountAttestation: () =>
    import('./pages/account/attestation/account-attestation.component').then(
      (screen) => screen.AccountAttestationComponent,
    ),
  accountFavoriteList: () =>
    import('./pages/account/favorite-list/account-favorite-list.component').then(
      (screen) => screen.AccountFavoriteListComponent,
    ),
  accountHome: () =>
    import('./pages/account/home/account-home.component').then(
      (screen) => screen.AccountHomeComponent,
    ),
  accountOptInList: () =>
    import('./pages/account/opt-in-list/account-opt-in-list.component').then(
      (screen) => screen.AccountOptInListComponent,
    ),
  accountPreferences: () =>
    import('./pages/account/preferences/account-preferences.component').then(
      (screen) => screen.AccountPreferencesComponent,
    ),
  accountWishList: () =>
    import('./pages/account/wish-list/account-wish-list.component').then(
      (screen) => screen.AccountWishListComponent,
    ),
  accountPointHistoric: () =>
    import('./pages/account/point-historic/account-point-historic.component').then(
      (screen) => screen.AccountPointHistoricComponent,
    ),
  // Lies directly under `pages`, not among the account pages around it.
  donation: () =>
    import('./pages/donation/donation.component').then((screen) => screen.DonationComponent),
  accountSavings: () =>
    import('./pages/account/savings/account-savings.component').then(
      (screen) => screen.AccountSavingsComponent,
    ),
  accountPasswordUnlock: () =>
    import('./pages/account/password-unlock/account-password-unlock.component').then(
      (screen) => screen.AccountPasswordUnlockComponent,
    ),
  accountPersonalInformation: () =>
    import('./pages/account/personal-information/account-personal-information.component').then(
      (screen) => screen.AccountPersonalInformationComponent,
    ),
  makeAWish: () =>
    import('./pages/make-a-wish/make-a-wish.component').then((screen) => screen.MakeAWishComponent),
  unsubscribe: () =>
    import('./pages/unsubscribe/unsubscribe.component').then(
      (screen) => screen.UnsubscribeComponent,
    ),
  // The dialogs about points come in pairs, one for carts and one for offers. This is the cart's;
  // its file and class put `cart` first, while those for offers put it last.
  burnCartRewardPointsModal: () =>
    import('./shared/points/cart-burn-modal.component').then(
      (screen) => screen.CartBurnModalComponent,
    ),
  // The key begins with `cart`, but the class does not, and it lies with the payment pages.
  cartConfirmOfflinePayment: () =>
    import('./pages/payment/confirmation/offline-payment-confirmation.component').then(
      (screen) => screen.OfflinePaymentConfirmationComponent,
    ),
  cartPayment: () =>
    import('./pages/payment/cart-payment.component').then((screen) => screen.CartPaymentComponent),
  cartStatus: () =>
    import('./pages/payment/status/cart-status.component').then(
      (screen) => screen.CartStatusComponent,
    ),
  // The counterpart for offers is `sorryOfferRewardPointsModal`, with a class of its own.
  sorryCartRewardPointsModal: () =>
    import('./shared/points/cart-sorry-modal.component').then(
      (screen) => screen.CartSorryModalComponent,
    ),
  // The order pages have a folder of their own beside the account pages, although key and class
  // keep the account prefix.
  accountOrderDetail: () =>
    import('./pages/orders/detail/order-detail.component').then(
      (screen) => screen.AccountOrderDetailComponent,
    ),
  accountOrderList: () =>
    import('./pages/orders/list/order-list.component').then(
      (screen) => screen.AccountOrderListComponent,
    ),
  storeLocator: () =>
    import('./pages/store-locator/store-locator.component').then(
      (screen) => screen.StoreLocatorComponent,
    ),
  // A dialog that is kept with the store locator page, not under `shared` like many others.
  blockedGeolocationModal: () =>
    import('./pages/store-locator/blocked-geolocation.component').then(
      (screen) => screen.StoreLocatorBlockedGeolocationComponent,
    ),
  // The whole login page. The teaser dialog does not load it, but brings in the login form on its
  // own.
  login: () => import('./pages/login/login.component').then((screen) => screen.LoginComponent),
  cardRenewModal: () =>
    import('./shared/card-renew-modal/card-renew-modal.component').then(
      (screen) => screen.CardRenewModalComponent,
    ),
  findCardNumberModal: () =>
    import('./shared/find-card-number/find-card-number-modal.component').then(
      (screen) => screen.FindCardNumberModalComponent,
    ),
  contact: () =>
    import('./pages/contact/contact-form.component').then((screen) => screen.ContactFormComponent),
  cookieConfigModal: () =>
    import('./layout/cookie-config/cookie-config-modal.component').then(
      (screen) => screen.CookieConfigModalComponent,
    ),
  // This screen is lazy as well, so its own code has to arrive before it can be shown.
  loading: () =>
    import('./pages/loading/loading.component').then((screen) => screen.LoadingComponent),
  page: () => import('./pages/page/page.component').then((screen) => screen.PageComponent),
  forgottenPassword: () =>
    import('./pages/forgotten-password/forgotten-password.component').then(
      (screen) => screen.ForgottenPasswordComponent,
    ),
  // Not to be confused with `registerAcceptCgu`: login and registration each have their own class
  // for this step.
  loginAcceptCgu: () =>
    import('./pages/login-accept-cgu/login-accept-cgu.component').then(
      (screen) => screen.LoginAcceptCguComponent,
    ),
  // Brings the login form and the logo with it, since the component imports both directly.
  teaserModal: () =>
    import('./shared/teaser-modal/teaser-modal.component').then(
      (screen) => screen.TeaserModalComponent,
    ),
  infoCourtierModal: () =>
    import('./layout/toolbar/info-courtier-modal/info-courtier-modal.component').then(
      (screen) => screen.InfoCourtierModalComponent,
    ),
  // Neither file nor class says `modal`; only the key does.
  eventModal: () =>
    import('./shared/event/event.component').then((screen) => screen.EventComponent),
  optInModal: () =>
    import('./layout/opt-in/opt-in-modal.component').then((screen) => screen.OptInModalComponent),
  // Closes with `showFirstQuestion`, which tells whether the question dialog should come next.
  surveyWelcome: () =>
    import('./shared/survey/survey-welcome.component').then(
      (screen) => screen.SurveyWelcomeComponent,
    ),
  // One dialog serves the whole series of questions. It closes with `showThanksText`, which is
  // true only after the last answer is saved.
  surveyQuestion: () =>
    import('./shared/survey/survey-question.component').then(
      (screen) => screen.SurveyQuestionComponent,
    ),
  // Reads the survey from the inherited class, and stays empty without one.
  surveyThanks: () =>
    import('./shared/survey/survey-thanks.component').then(
      (screen) => screen.SurveyThanksComponent,
    ),
  // The last of the survey dialogs. The hint component has no entry, because it is used as an
  // element and not loaded by name.
  surveyAnswered: () =>
    import('./shared/survey/survey-answered.component').then(
      (screen) => screen.SurveyAnsweredComponent,
    ),
  placeAccessPlan: () =>
    import('./shared/place/place-access-plan.component').then(
      (screen) => screen.PlaceAccessPlanComponent,
    ),
  cartDetail: () =>
    import('./pages/cart/detail/cart-detail.component').then(
      (screen) => screen.CartDetailComponent,
    ),
  cartList: () =>
    import('./pages/cart/list/cart-list.component').then((screen) => screen.CartListComponent),
  // This step and the three after it lie under `checkout`, although their keys and classes begin
  // with `cart`.
  cartPersonalization: () =>
    import('./pages/checkout/personalization/cart-personalization.component').then(
      (screen) => screen.CartPersonalizationComponent,
    ),
  cartDelivery: () =>
    import('./pages/checkout/delivery/cart-delivery.component').then(
      (screen) => screen.CartDeliveryComponent,
    ),
  cartAddress: () =>
    import('./pages/checkout/address/cart-address.component').then(
      (screen) => screen.CartAddressComponent,
    ),
  cartSummary: () =>
    import('./pages/checkout/summary/cart-summary.component').then(
      (screen) => screen.CartSummaryComponent,
    ),
  // File and class say `dialog` where the key says `modal`.
  freeCartModal: () =>
    import('./shared/checkout/free-cart-dialog/free-cart-dialog.component').then(
      (screen) => screen.FreeCartDialogComponent,
    ),
  productCartNavigation: () =>
    import('./shared/product/cart-navigation/product-cart-navigation.component').then(
      (screen) => screen.ProductCartNavigationComponent,
    ),
  // Lies in the partner folder, beside the catalogue and the list.
  category: () =>
    import('./pages/partner/category/category.component').then(
      (screen) => screen.CategoryComponent,
    ),
  partnerCatalog: () =>
    import('./pages/partner/catalog/partner-catalog.component').then(
      (screen) => screen.PartnerCatalogComponent,
    ),
  // Loads a dialog, although its key does not end in `Modal`.
  partnerFilter: () =>
    import('./shared/partner/filter/partner-filter-dialog.component').then(
      (screen) => screen.PartnerFilterDialogComponent,
    ),
  partnerList: () =>
    import('./pages/partner/list/partner-list.component').then(
      (screen) => screen.PartnerListComponent,
    ),
  partnerSearch: () =>
    import('./pages/partner/search/partner-search.component').then(
      (screen) => screen.PartnerSearchComponent,
    ),
  placeDetail: () =>
    import('./pages/place/detail/place-detail.component').then(
      (screen) => screen.PlaceDetailComponent,
    ),
  placeList: () =>
    import('./pages/place/list/place-list.component').then((screen) => screen.PlaceListComponent),
  productDetail: () =>
    import('./pages/product/detail/product-detail.component').then(
      (screen) => screen.ProductDetailComponent,
    ),
  productList: () =>
    import('./pages/product/list/product-list.component').then(
      (screen) => screen.ProductListComponent,
    ),
  register: () =>
    import('./pages/register/register.component').then((screen) => screen.RegisterComponent),
  registerCheckCard: () =>
    import('./pages/register/register-check-card.component').then(
      (screen) => screen.RegisterCheckCardComponent,
    ),
  // Three names here are easily swapped: `registerConfirmation`, `registerToConfirm` and
  // `confirmRegister` lead to three different classes.
  registerConfirmation: () =>
    import('./pages/register/register-confirmation.component').then(
      (screen) => screen.RegisterConfirmationComponent,
    ),
  registerAcceptCgu: () =>
    import('./pages/register/register-accept-cgu.component').then(
      (screen) => screen.RegisterAcceptCguComponent,
    ),
  registerToConfirm: () =>
    import('./pages/register/register-to-confirm.component').then(
      (screen) => screen.RegisterToConfirmComponent,
    ),
  // The word order differs from the keys above, and so does that of its file and class.
  confirmRegister: () =>
    import('./pages/register/confirm-register.component').then(
      (screen) => screen.ConfirmRegisterComponent,
    ),
  // The file is just called `question.component`; its class belongs to registration and has
  // nothing to do with the survey question.
  registerQuizQuestion: () =>
    import('./pages/register/question.component').then(
      (screen) => screen.RegisterQuestionComponent,
    ),
  appUpdateModal: () =>
    import('./shared/app-update/app-update.component').then((screen) => screen.AppUpdateComponent),
  askCard: () =>
    import('./pages/ask-card/ask-card.component').then((screen) => screen.AskCardComponent),
  resetPassword: () =>
    import('./pages/reset-password/reset-password.component').then(
      (screen) => screen.ResetPasswordComponent,
    ),
  maintenance: () =>
    import('./pages/maintenance/maintenance.component').then(
      (screen) => screen.MaintenanceComponent,
    ),
  home: () => import('./pages/home/home.component').then((screen) => screen.HomeComponent),
  // A separate screen from `home`, with its own folder and class.
  homeConnected: () =>
    import('./pages/home-connected/home-connected.component').then(
      (screen) => screen.HomeConnectedComponent,
    ),
  notFound: () =>
    import('./pages/not-found/not-found.component').then((screen) => screen.NotFoundComponent),
  // Loads the thin subclass that adds only the template and styles.
  videoModal: () =>
    import('./shared/video-modal/video-modal.component').then(
      (screen) => screen.VideoModalComponent,
    ),
  // Has its own folder beside `pages/partner`, which holds the catalogue, list, search and
  // category.
  partnerDetail: () =>
    import('./pages/partner-detail/partner-detail.component').then(
      (screen) => screen.PartnerDetailComponent,
    ),
  partnerImageGallery: () =>
    import('./shared/partner-image-gallery/partner-image-gallery.component').then(
      (screen) => screen.PartnerImageGalleryComponent,
    ),
  // The offer's counterpart to `burnCartRewardPointsModal`. Both lie in `shared/points`, so check
  // the file name when changing either.
  burnOfferRewardPointsModal: () =>
    import('./shared/points/burn-offer-modal.component').then(
      (screen) => screen.BurnOfferModalComponent,
    ),
  sorryOfferRewardPointsModal: () =>
    import('./shared/points/sorry-offer-modal.component').then(
      (screen) => screen.SorryOfferModalComponent,
    ),
};
