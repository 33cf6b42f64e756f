import type { Templates } from '../screens/template.service';

/** Stands in for a screen that is still to be built. */
const placeholder = () =>
  import('../screens/placeholder.component').then((screen) => screen.PlaceholderComponent);

/**
 * The platform's own screens by template key. A client lays its table over this one, so a key given
 * here always has a screen.
 */
export const templates = {
  // Pages
  accountAttestation: placeholder,
  accountFavoriteList: placeholder,
  accountHome: placeholder,
  accountInformationUpdateConfirmation: placeholder,
  accountOptInList: placeholder,
  accountPreferences: placeholder,
  accountOrderDetail: placeholder,
  accountOrderList: placeholder,
  accountPasswordUnlock: placeholder,
  accountPasswordUpdateConfirmation: placeholder,
  accountPersonalInformation: placeholder,
  accountPointHistoric: placeholder,
  accountWishList: placeholder,
  accountSavings: placeholder,
  askCard: placeholder,
  cartAddress: placeholder,
  cartConfirmOfflinePayment: placeholder,
  cartDelivery: placeholder,
  cartDetail: placeholder,
  cartList: placeholder,
  cartPayment: placeholder,
  cartPersonalization: placeholder,
  cartStatus: placeholder,
  cartSummary: placeholder,
  category: placeholder,
  forgottenPassword: () =>
    import('../session/password/forgotten-password.component').then(
      (screen) => screen.DefaultForgottenPasswordComponent,
    ),
  contact: () =>
    import('../content/contact-form.component').then(
      (screen) => screen.DefaultContactFormComponent,
    ),
  home: () => import('../content/home.component').then((screen) => screen.DefaultHomeComponent),
  homeConnected: () =>
    import('../content/home-connected.component').then(
      (screen) => screen.DefaultHomeConnectedComponent,
    ),
  loading: () =>
    import('../session/links/loading.component').then((m) => m.DefaultLoadingComponent),
  login: () => import('../session/login/login.component').then((m) => m.DefaultLoginComponent),
  makeAWish: placeholder,
  notFound: () =>
    import('../content/not-found.component').then((screen) => screen.DefaultNotFoundComponent),
  page: () => import('../content/page.component').then((screen) => screen.DefaultPageComponent),
  partnerCatalog: placeholder,
  partnerDetail: placeholder,
  donation: placeholder,
  partnerList: placeholder,
  partnerSearch: placeholder,
  placeDetail: placeholder,
  placeList: placeholder,
  productDetail: placeholder,
  productList: placeholder,
  register: placeholder,
  registerCheckCard: placeholder,
  registerConfirmation: placeholder,
  registerAcceptCgu: placeholder,
  loginAcceptCgu: () =>
    import('../session/terms/login-accept-cgu.component').then(
      (screen) => screen.DefaultLoginAcceptCguComponent,
    ),
  registerToConfirm: placeholder,
  confirmRegister: placeholder,
  registerQuizQuestion: placeholder,
  resetPassword: () =>
    import('../session/password/reset-password.component').then(
      (screen) => screen.DefaultResetPasswordComponent,
    ),
  storeLocator: placeholder,
  map: placeholder,
  unsubscribe: placeholder,

  // Dialogs, a snack bar, the editors' toolbar and the maintenance page
  partnerFilter: placeholder,
  partnerImageGallery: placeholder,
  placeAccessPlan: placeholder,
  productCartNavigation: placeholder,
  surveyQuestion: placeholder,
  surveyThanks: placeholder,
  surveyWelcome: placeholder,
  surveyAnswered: placeholder,
  teaserModal: () =>
    import('../session/teaser/teaser-modal.component').then(
      (screen) => screen.DefaultTeaserModalComponent,
    ),
  appUpdateModal: placeholder,
  cookieConfigModal: () =>
    import('../consent/cookie-config-modal.component').then(
      (screen) => screen.DefaultCookieConfigModalComponent,
    ),
  adminToolbar: () =>
    import('../editors/toolbar-admin.component').then((screen) => screen.ToolbarAdminComponent),
  videoModal: () =>
    import('../consent/video-modal.component').then((screen) => screen.DefaultVideoModalComponent),
  freeCartModal: placeholder,
  burnOfferRewardPointsModal: placeholder,
  sorryOfferRewardPointsModal: placeholder,
  burnCartRewardPointsModal: placeholder,
  sorryCartRewardPointsModal: placeholder,
  a2hsSnackBar: () =>
    import('../shell/home-screen/a2hs.component').then((screen) => screen.DefaultA2hsComponent),
  infoCourtierModal: () =>
    import('../header/info-courtier-modal.component').then(
      (screen) => screen.DefaultInfoCourtierModalComponent,
    ),
  maintenance: () =>
    import('../shell/maintenance.component').then((screen) => screen.DefaultMaintenanceComponent),
  eventModal: () =>
    import('../shell/start-dialogs/event.component').then((m) => m.DefaultEventComponent),
  optInModal: () =>
    import('../opt-ins/opt-in-modal.component').then((m) => m.DefaultOptInModalComponent),
  cardRenewModal: () =>
    import('../session/card-renewal/card-renew-modal.component').then(
      (m) => m.DefaultCardRenewModalComponent,
    ),
  findCardNumberModal: () =>
    import('../registration/find-card-number-modal.component').then(
      (m) => m.DefaultFindCardNumberModalComponent,
    ),
} satisfies Templates;

export type TemplateKey = keyof typeof templates;
