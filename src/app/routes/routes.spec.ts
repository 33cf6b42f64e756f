/*
 * Flattens the route tree of each language into lines of text and compares them with the tables
 * below. describeRoutes walks down to every page or redirect, gathering the paths, guards and data
 * of the levels above it, and guardNames turns guards into the short names the tables use. The
 * French table is complete; the Dutch expectation is that table with some lines exchanged. Both
 * sides are sorted before they are compared, so a line may stand anywhere in a table, and the
 * order in which routes are declared plays no part.
 */
import type { Route, Routes } from '@angular/router';
import * as cartGuards from '@core/cart/cart.guard';
import * as paymentGuards from '@core/checkout/payment/left-payment.guard';
import * as editorGuards from '@core/editors/entity-information.guard';
import * as moduleGuards from '@core/screens/module.guards';
import * as metaGuards from '@core/screens/page-meta.guard';
import * as previewGuards from '@core/partners/preview.guard';
import * as registerGuards from '@core/registration/register.guard';
import * as sessionGuards from '@core/session/session.guards';
import { languageRoutes } from './language.routes';

/*
 * The addresses that mails, partners, the payment page and bookmarks rely on:
 * address | page | guards in the order they are asked | breadcrumb | other data that the page sees
 */
const FRENCH = `
  / | home | LoggedOut
  /accept-cgu | loginAcceptCgu | LoggedIn
  /account | accountHome | LoggedIn EntityInformation | account
  /account/attestation | accountAttestation | LoggedIn EntityInformation | account > accountAttestation
  /account/favorite-list | accountFavoriteList | LoggedIn EntityInformation | account > accountFavoriteList
  /account/optin-list | accountOptInList | LoggedIn EntityInformation | account > accountOptInList
  /account/orders | accountOrderList | LoggedIn EntityInformation Shops | account > accountOrders
  /account/orders/:orderType/:orderId | accountOrderDetail | LoggedIn EntityInformation Shops | account > accountOrders
  /account/password-unlock | accountPasswordUnlock | LoggedIn EntityInformation | account > accountPersonalInformation
  /account/personal-information | accountPersonalInformation | LoggedIn EntityInformation PersonalInformation CardActivation | account > accountPersonalInformation
  /account/point-historic | accountPointHistoric | LoggedIn EntityInformation PointReward | account > accountPointHistoric
  /account/preferences | accountPreferences | LoggedIn EntityInformation Preferences | account > accountPreferences
  /account/savings | accountSavings | LoggedIn EntityInformation TotalSavings | account > accountSavings
  /account/wish-list | accountWishList | LoggedIn EntityInformation MakeAWish | account > accountMakeAWish
  /ask-card | askCard |  | askCard
  /autologin/:token/:user | loading
  /autologin/confirmation | registerConfirmation | LoggedIn EntityInformation
  /autologin/first-connection-information | register |  |  | isAutologin=true
  /autologin/quiz-question | registerQuizQuestion | LoggedIn EntityInformation |  | isAutologin=true
  /cart | -> list | Shops EntityInformation | cart
  /cart/list | cartList | Shops EntityInformation LoggedIn Cart | cart
  /cart/status/:status | cartStatus | Shops EntityInformation | cart | shop=quvo staysAfterSession=true
  /charity-corner | own page
  /confirm-register/:token | confirmRegister
  /contact | contact
  /cookies | page |  |  | staticPageId=5
  /donation/:slug | donation | LoggedIn PointReward EntityInformation | csrRewardPoints
  /event-selections/:eventCode | category | LoggedIn EntityInformation | eventSelection
  /event-selections/:eventCode/selection/:partnersListId/:partnersListSlug | partnerList | LoggedIn EntityInformation | eventSelection > partnersList
  /event-selections/:eventCode/selection/:partnersListId/:partnersListSlug/partner-detail/:slug | partnerDetail | LoggedIn EntityInformation EntityInformation | eventSelection > partnersList > partnerDetail | state=partner
  /faq | page |  |  | staticPageId=8
  /forgot-password/:token | resetPassword | LoggedOut CardActivation
  /forgotten-password | forgottenPassword | LoggedOut CardActivation
  /home-connected | homeConnected | LoggedIn EntityInformation
  /learn-more | page |  |  | staticPageId=4
  /legal | page |  |  | staticPageId=1
  /login | login | LoggedOut
  /maintenance | maintenance
  /make-a-wish | makeAWish | LoggedIn MakeAWish EntityInformation | makeAWish
  /newsletter_redirect/:newsletterToken | loading
  /newsletter_redirect/:newsletterToken/:partnerSlug | loading
  /not-found | notFound
  /oauth/callback | loading
  /otp_redirect/:otpToken | loading
  /partner-catalog | partnerCatalog | LoggedIn | partnerCatalog
  /partner-catalog/category/:categoryId | partnerCatalog | LoggedIn | partnerCatalog > category | state=category
  /partner-catalog/category/:categoryId/partner-detail/:slug | partnerDetail | LoggedIn LoggedIn EntityInformation | partnerCatalog > category > partnerDetail | state=partner
  /partner-catalog/category/:categoryId/selection/:partnersListId | partnerCatalog | LoggedIn | partnerCatalog > category > partnersList | state=partner-list
  /partner-catalog/category/:categoryId/selection/:partnersListId/partner-detail/:slug | partnerDetail | LoggedIn LoggedIn EntityInformation | partnerCatalog > category > partnersList > partnerDetail | state=partner
  /partner-catalog/partner-detail/:slug | partnerDetail | LoggedIn LoggedIn EntityInformation | partnerCatalog > partnerDetail | state=partner
  /partner-detail/:slug | partnerDetail | LoggedIn EntityInformation | partnerDetail | state=partner
  /partner-preview/:token | partnerDetail | EntityInformation leaving:Preview | partnerDetail | state=partner
  /partner-search | partnerSearch | LoggedIn SearchEngine EntityInformation
  /partner-suggestion/:id/:slug | partnerSearch | LoggedIn EntityInformation |  | trackingStateName=searchModel
  /place-detail/:placeId | placeDetail | LoggedIn EntityInformation
  /place-list | placeList | LoggedIn EntityInformation | placeList
  /place-list/:catalog | placeList | LoggedIn EntityInformation | placeList
  /program | own page
  /quvo-cart | -> detail | LoggedIn ShopQuvo EntityInformation LeftPayment | cart | shop=quvo
  /quvo-cart/add-address/:type | cartAddress | LoggedIn ShopQuvo EntityInformation LeftPayment Cart | cart | shop=quvo
  /quvo-cart/confirm-payment/:type | cartConfirmOfflinePayment | LoggedIn ShopQuvo EntityInformation LeftPayment | cart | shop=quvo
  /quvo-cart/delivery | cartDelivery | LoggedIn ShopQuvo EntityInformation LeftPayment Cart | cart | shop=quvo
  /quvo-cart/detail | cartDetail | LoggedIn ShopQuvo EntityInformation LeftPayment Cart | cart | shop=quvo
  /quvo-cart/payment | cartPayment | LoggedIn ShopQuvo EntityInformation LeftPayment Cart EntityInformation | cart | shop=quvo state=payment
  /quvo-cart/personalization | cartPersonalization | LoggedIn ShopQuvo EntityInformation LeftPayment Cart | cart | shop=quvo
  /quvo-cart/summary | cartSummary | LoggedIn ShopQuvo EntityInformation LeftPayment Cart | cart | shop=quvo
  /quvo-shop | productList | LoggedIn ShopQuvo EntityInformation PageMeta | quvoShop
  /quvo-shop/family/:familySlug/:familyId | more of the shop | LoggedIn ShopQuvo EntityInformation PageMeta EntityInformation | quvoShop > family
  /quvo-shop/product/:productSlug/:productId | productDetail | LoggedIn ShopQuvo EntityInformation PageMeta EntityInformation | quvoShop > product | state=product
  /register/accept-cgu | registerAcceptCgu
  /register/check-card | registerCheckCard | LoggedOut
  /register/confirmation | registerConfirmation | LoggedIn CardActivation EntityInformation
  /register/information | register | LoggedOut Register CardActivation |  | isAutologin=false
  /register/quiz-question | registerQuizQuestion | LoggedIn CardActivation EntityInformation |  | isAutologin=false
  /register/to-confirm | registerToConfirm
  /simple-login/:simpleLoginToken | loading
  /simple-register/:simpleRegisterToken | register | LoggedOut |  | isSimpleRegister=true
  /smooth-register/:token | register | LoggedOut |  | isSmoothRegister=true
  /sso-direct | home |  |  | isDirectLoginSSO=true
  /standard-form-contract | page |  |  | staticPageId=3
  /store-locator | storeLocator | LoggedIn StoreLocator EntityInformation | storeLocator
  /store-locator/list/:storeLocator | partnerList | LoggedIn StoreLocator EntityInformation | partnerList | trackingStateName=storelocatorList
  /teaser/:teaserToken/:teaserTarget | loading
  /terms-and-conditions | page |  |  | staticPageId=2
  /unsubscribe | own page
  /who-we-are | page |  |  | staticPageId=4
`;

/** Only the lines that differ from the French ones */
const DUTCH_DIFFERENCES = `
  /account | accountHome | LoggedIn Shops EntityInformation | account
  /account/attestation | accountAttestation | LoggedIn Shops EntityInformation | account > accountAttestation
  /account/favorite-list | accountFavoriteList | LoggedIn Shops EntityInformation | account > accountFavoriteList
  /account/optin-list | accountOptInList | LoggedIn Shops EntityInformation | account > accountOptInList
  /account/orders | accountOrderList | LoggedIn Shops EntityInformation | account > accountOrders
  /account/orders/:orderType/:orderId | accountOrderDetail | LoggedIn Shops EntityInformation | account > accountOrders
  /account/password-unlock | accountPasswordUnlock | LoggedIn Shops EntityInformation PersonalInformation CardActivation | account > accountPersonalInformation
  /account/personal-information | accountPersonalInformation | LoggedIn Shops EntityInformation PersonalInformation CardActivation | account > accountPersonalInformation
  /account/point-historic | accountPointHistoric | LoggedIn Shops EntityInformation PointReward | account > accountPointHistoric
  /account/preferences | accountPreferences | LoggedIn Shops EntityInformation Preferences | account > accountPreferences
  /account/savings | accountSavings | LoggedIn Shops EntityInformation TotalSavings | account > accountSavings
  /account/wish-list | accountWishList | LoggedIn Shops EntityInformation MakeAWish | account > accountMakeAWish
  /partner-catalog/category/:categoryId | partnerCatalog | LoggedIn | partnerCatalog > category
  /partner-catalog/category/:categoryId/selection/:partnersListId | partnerCatalog | LoggedIn | partnerCatalog > category > partnersList
  /partner-search | partnerSearch | LoggedIn SearchEngine
  /partner-suggestion/:id/:slug | partnerSearch | LoggedIn SearchEngine
  /quvo-cart/payment | cartPayment | LoggedIn ShopQuvo EntityInformation LeftPayment Cart | cart | shop=quvo
`;

/**
 * Keyed by the guard itself, so a route's guard is found by identity and not by its name. The
 * pattern cuts the common ending: LoggedInGuard becomes LoggedIn, ShopQuvoModuleEnabledGuard
 * becomes ShopQuvo and ShopsModulesEnabledGuard becomes Shops. Guards from a new module need that
 * module in this list, or the lookup gives undefined.
 */
const guardNames = new Map<unknown, string>(
  [
    cartGuards,
    paymentGuards,
    editorGuards,
    metaGuards,
    moduleGuards,
    previewGuards,
    registerGuards,
    sessionGuards,
  ]
    .flatMap((guards) => Object.entries(guards))
    .map(([name, guard]) => [guard, name.replace(/(Modules?Enabled)?Guard$/, '')]),
);

/** One line per page or redirect */
async function describeRoutes(routes: Routes, above: readonly Route[] = []): Promise<string[]> {
  const lines = routes.map(async (route) => {
    // A new array for each route, because the siblings are described at the same time and share
    // the one in "above". Pushing onto that one would mix their levels.
    const levels = [...above, route];
    // An empty path stays an empty string and adds no slash: the levels "cart" and "" give /cart,
    // while "cart" and "list" give /cart/list.
    const path = levels.map((level) => level.path && `/${level.path}`).join('');
    // The walk stops at the family branch of the shop, which is reported as one line instead of
    // being loaded and followed.
    const isFamily = route.path?.startsWith('family/');
    // Direct children win, then lazy ones are loaded as the router would do it. A page made by
    // registering() has a single lazy child with an empty path, so /register/information still
    // yields one line, with the key found on that child. Routes with neither kind of children give
    // undefined and are described below.
    const children =
      route.children ?? (isFamily ? null : ((await route.loadChildren?.()) as Routes | undefined));
    // A parent gets no line of its own; its path, guards and data reach the lines of its children
    // through "levels".
    if (children) return describeRoutes(children, levels);

    // Later levels overwrite earlier ones, and levels without data are skipped. For a partner
    // below a catalogue selection, state goes from category to partner-list to partner, and the
    // line shows state=partner. The key is taken out here so that it does not turn up again among
    // the other data.
    const { key, ...data } = Object.assign({}, ...levels.map((level) => level.data));
    // Without a key the line shows the target of a redirect, such as "-> list", then the family
    // branch, and otherwise a page that names its component directly.
    const page =
      key ??
      (route.redirectTo ? `-> ${route.redirectTo}` : isFamily ? 'more of the shop' : 'own page');
    // Runs from the outermost level inwards, the order in which the router asks canActivate
    // guards. Repeats are kept on purpose of the tables: a detail page in the catalogue reads
    // "LoggedIn LoggedIn EntityInformation". Guards for leaving get a prefix, as in
    // "leaving:Preview".
    const guards = levels.flatMap((level) => [
      ...(level.canActivate ?? []).map((guard) => guardNames.get(guard)),
      ...(level.canDeactivate ?? []).map((guard) => `leaving:${guardNames.get(guard)}`),
    ]);
    // Read from each level and not from the merged data, where only the innermost breadcrumb is
    // left. The levels account and orders give "account > accountOrders"; a level without a
    // breadcrumb adds nothing.
    const crumbs = levels.flatMap((level) => level.data?.['breadcrumb'] ?? []);
    // Names keep the order in which the levels first set them, so the payment page reads
    // "shop=quvo state=payment" and a table has to list them that way round.
    const rest = Object.entries(data).flatMap(([name, value]) =>
      name === 'breadcrumb' ? [] : `${name}=${value}`,
    );
    const line = [path || '/', page, guards.join(' '), crumbs.join(' > '), rest.join(' ')];
    // Cuts the empty columns at the end only. The contact page shrinks to "/contact | contact",
    // while ask-card keeps its empty guard column: "/ask-card | askCard |  | askCard".
    return line.join(' | ').replace(/[ |]+$/, '');
  });
  // Each route gives either one line or the array of its children's lines, so flattening by one
  // level is enough.
  return (await Promise.all(lines)).flat();
}

/**
 * The split also swallows the indentation and any blank lines, so tables can be indented and
 * grouped freely.
 */
const linesOf = (table: string) => table.trim().split(/\n\s*/);
/**
 * The text before the first separator identifies a line. The Dutch overlay relies on it, so an
 * address may appear only once in a table.
 */
const addressOf = (line: string) => line.split(' | ')[0];

describe('routes', () => {
  it('serve the French addresses', async () => {
    expect((await describeRoutes(languageRoutes('fr'))).sort()).toEqual(linesOf(FRENCH).sort());
  });

  it('serve the Dutch addresses', async () => {
    // Maps each address to its whole Dutch line. If an address were listed twice, the later line
    // would win.
    const differences = new Map(
      linesOf(DUTCH_DIFFERENCES).map((line) => [addressOf(line), line] as const),
    );
    // Starts from the French lines and exchanges those whose address has a Dutch one:
    // /partner-search, for example, loses EntityInformation. Since only French addresses are gone
    // through, a Dutch line whose address the French table lacks would never reach the
    // expectation.
    const dutch = linesOf(FRENCH).map((line) => differences.get(addressOf(line)) ?? line);
    expect((await describeRoutes(languageRoutes('nl'))).sort()).toEqual(dutch.sort());
  });
});
