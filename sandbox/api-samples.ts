/*
 * Holds requests that the sandbox's API answers with success, keyed by route: path parameters,
 * query, form body and sender. An entry is plain data, or a function that receives the sandbox's
 * state when the request needs something that exists only there, such as a freshly issued token or
 * a cart that is ready for payment. Such a function first changes the state, then returns the
 * request that fits it, so both must meet the same state. The ids and codes written out here
 * belong to the sandbox's demo data and have to change along with it.
 */
import { newCards } from './cards';
import { issueCode } from './identity';
import { issueLink, LinkKind } from './links';
import { Member, members } from './members';
import { State } from './state';
import { carts } from './world/carts';
import { couponOf } from './world/coupons';
import { dayIn } from './world/days';
import { shareFile } from './world/files';
import { applyGiftCode } from './world/gift-codes';
import { productById } from './world/products';

/** A request that the sandbox answers with success. */
export interface ApiSample {
  /** For the `:name` segments of the path. */
  readonly params?: Readonly<Record<string, string | number>>;
  /**
   * Without the question mark, as in `version=1.0.0&platform=ios`.
   */
  readonly query?: string;
  /** Form fields: `a=1&b[c]=2`. */
  readonly body?: string;
  /** The demo member when left out. */
  readonly email?: string;
}

/**
 * Runs anew for each request, after the state was reset, so twice for a route in the API
 * reference. It therefore prepares everything it needs itself and cannot build on what another
 * sample left behind.
 */
type Prepare = (state: State) => ApiSample;

/**
 * The first entry of the state's members, so the order of that list decides for whom the links and
 * coupons below are issued.
 */
const demoMember = (state: State): Member => members.of(state)[0];
/**
 * Serves whole as path parameters and by its `slug` in form bodies, so the property has to keep
 * the name of the `:slug` segment.
 */
const partner = { slug: 'grand-bazar-du-canal' };
/**
 * Passed whole as `params`: the property must be called `id` like the segment, or the path would
 * get the default value 1.
 */
const place = { id: '7d1f0c52-9a4e-4b1c-8f00-000000000201' };
/**
 * The same person registers through three routes: `save`, `save_cardless` and `autologin_save`.
 * They do not get in each other's way, since the state is reset before each request.
 */
const newcomer =
  'firstname=An&lastname=Claes&email=an@example.com&new_password=Welcome-2025&password=Welcome-2025';
/**
 * The body is read as a form, where a bare plus sign means a space; hence `%2B` in the phone
 * number. The request for a card puts each name in brackets: `firstname=An&lastname=Claes` becomes
 * `ask[firstname]=An&ask[lastname]=Claes`. That replacement takes whatever stands before an equals
 * sign for a name, so values must not contain one unencoded.
 */
const address = [
  'firstname=An&lastname=Claes&civility=1&address=Dorp 1&zipcode=9000&city=Gent&country=BE',
  'phone=%2B32470123456&email=an@example.com',
].join('&');
/**
 * Used for issuing the code as well as in both sign-on requests, so that the values agree. Its
 * `state` is a string that travels with the sign-on, not the sandbox's `State`.
 */
const signOn = { state: 's', nonce: 'n', redirectUri: 'http://localhost/fr/oauth/callback' };

/**
 * Works in two steps: the table names the kind of link and where its token goes, and the token is
 * issued only once the returned function gets a state. `link('password', 'key',
 * '&password=Welcome-2025')` gives the body `key=`, the token, then `&password=Welcome-2025`.
 */
const link =
  (kind: LinkKind, place: 'token' | 'key' | 'otp' | 'path', more = ''): Prepare =>
  (state) => {
    const token = issueLink(kind, demoMember(state).record.id, state);
    // For 'path' the token fills the segment `:token`, so the route must use that name, and `more`
    // is left out. Any other place is the name of the form field.
    return place === 'path' ? { params: { token } } : { body: `${place}=${token}${more}` };
  };

/** The demo member's cart with both addresses chosen, as the payment needs it. */
const readyCart = (state: State): number => {
  // Changes the member's first cart in place. Samples that also apply a gift code take `all[0]`
  // again and so reach this same cart.
  const [cart] = carts.of(state).all;
  // 5101 and 5104 are the addresses that the samples for selecting and deleting use too, the first
  // for delivery, the second for billing. `Object.assign` leaves other fields of `addresses` as
  // they are.
  Object.assign(cart.addresses, { delivery: 5101, billing: 5104 });
  return cart.id;
};

const cardLink =
  (kind: LinkKind, more = '') =>
  (state: State) =>
    issueLink(kind, `${newCards.of(state)[0].number}${more}`, state);

/** Keyed by method and path of the route. Routes that answer without parameters need no entry. */
export const apiSamples: Readonly<Record<string, ApiSample | Prepare>> = {
  // Account
  'POST /api/:language/:key/recommandation/add': { body: 'name=Zo&desc=Glacier' },
  'POST /api/:language/:key/unsubscribes': { body: 'email=an@example.com' },
  'POST /api/:language/:key/user/attestation/get_as_b64': { body: 'encode=url' },
  'POST /api/:language/:key/user/set_lang': { body: 'langCode=nl' },
  'PATCH /api/:language/:key/users/last-login': { body: 'lastLogin=2026-01-01 10:00:00' },
  'POST /api/:language/:key/cgu/accept/:id': {
    params: { id: 'terms-0' },
    email: 'karim.benali@example.com',
  },
  'GET /api/:language/:key/entity-information/get-entity-information': {
    email: 'nora.willems@example.com',
  },
  'POST /api/:language/:key/entity-information/save-text': {
    body: 'key=contact.title&value=Hello',
    email: 'nora.willems@example.com',
  },
  'GET /api/:language/:key/app/updates': { query: 'version=1.0.0&platform=ios' },

  // Cards, registration and sign-in
  'POST /api/:language/:key/card/ask-card/ask': {
    body: `${address}&birthday=1980-01-01&reason=lost&ask_physical_card=1`.replace(
      /(^|&)([^=]+)=/g,
      '$1ask[$2]=',
    ),
  },
  'POST /api/:language/:key/user/check_card/:number': { params: { number: '4820170000090010' } },
  'POST /api/:language/:key/user/renew': { body: 'number=4820170000090010' },
  'POST /api/login': { body: '_username=lotte.peeters@example.com&_password=Welcome-2024' },
  'POST /api/:language/:key/user/get_password_link': { body: 'identifiant=an@example.com' },
  'POST /api/:language/:key/user/simple-login/send-link': { body: 'email=an@example.com' },
  'POST /api/:language/user/password_reset': link('password', 'key', '&password=Welcome-2025'),
  'POST /api/:language/:key/user/simple-login/check-token': link('magic-link', 'token'),
  'POST /api/:language/:key/user/gtfotp': link('one-time', 'otp'),
  'GET /api/:language/:key/user/check_newsletter_token/:token': link('newsletter', 'path'),
  'POST /api/:language/:key/user/save': (state) => {
    const [card] = newCards.of(state);
    // Gives the card in the state a known token, which the body repeats as `create_token`. The two
    // have to stay equal.
    card.createToken = 'shown';
    return { body: `${newcomer}&card=${card.number}&create_token=shown` };
  },
  'POST /api/:language/:key/user/save_cardless': { body: newcomer },
  'POST /api/:language/:key/user/autologin_save': { body: newcomer },
  'POST /api/:language/:key/user/save_reward_points': { body: 'num_client=CL-884201' },
  'POST /api/:language/:key/user/simple-register/send-link': { body: 'email=an@example.com' },
  'POST /api/:language/:key/user/simple-register/check-token': (state) => ({
    body: `token=${cardLink('magic-registration', ' an@example.com')(state)}`,
  }),
  'POST /api/:language/:key/user/send_confirm_cardless_register_mail': {
    body: 'email=an@example.com',
  },
  'POST /api/:language/:key/user/confirm_cardless_register': link('confirmation', 'token'),
  'POST /api/:language/user/retrieve-inscription-infos/:token': (state) => ({
    params: { token: cardLink('smooth-registration')(state) },
  }),
  'POST /api/:language/:key/program/questions/save': (state) => ({
    body: `user_id=${demoMember(state).record.id}&questions=[]`,
  }),
  'POST /api/sso/get_login_url': { body: new URLSearchParams(signOn).toString() },
  'POST /api/sso/auth': (state) => {
    // The code is issued for this email address together with the sign-on's values. The request
    // then sends the code and the same values, but no address: the code stands for the member.
    const code = issueCode({ email: 'lotte.peeters@example.com', ...signOn }, state);
    // `URLSearchParams` also encodes the colon and slashes of `redirectUri`, which a hand-written
    // body would have to do itself.
    return { body: new URLSearchParams({ ...signOn, code }).toString() };
  },
  'GET /api/:language/:key/teaser/:token': link('teaser', 'path'),
  'GET /api/:language/:key/teaser/category/check_preview_token/:token': link('teaser', 'path'),
  'GET /api/:language/:key/teaser/selection/check_preview_token/:token': link('teaser', 'path'),

  // The programme
  'POST /api/:language/:key/cookies/program/update': { body: 'lastUpdate=2026-01-01 10:00:00' },
  'POST /api/:language/:key/program/contact_support': {
    body: 'suggestion[email]=an@example.com&message=Hello',
  },
  'POST /api/:language/:key/csr-reward-points/:id/save': {
    params: { id: 41 },
    body: 'amount=100',
  },
  'GET /api/:language/:key/csr-reward-points/:slug': { params: { slug: 'cour-verte' } },

  'GET /api/:language/:key/files/:name': (state) => ({
    params: { name: encodeURIComponent(shareFile('sample', Buffer.from('%PDF-'), state)) },
  }),

  // Partners
  'GET /api/:language/:key/categories/:id': { params: { id: 311 } },
  'POST /api/:language/:key/categories/convert': { body: 'categoryProgramId=311&langCode=nl' },
  'GET /api/:language/:key/partners-lists/:id': { params: { id: 31 } },
  'GET /api/:language/:key/partners-list/event-selections/:code': { params: { code: 'hiver' } },
  'POST /api/:language/:key/user/favoris/add': { body: `partner_slug=${partner.slug}` },
  'POST /api/:language/:key/user/favoris/remove': { body: `partner_slug=${partner.slug}` },
  'GET /api/:language/:key/partner/v3/:slug': { params: partner },
  'GET /api/:language/:key/partner/v2/:slug': { params: partner },
  'POST /api/:language/:key/partner/check_preview_token': (state) => ({
    body: `token=${issueLink('partner-preview', partner.slug, state)}`,
  }),
  'GET /api/:language/:key/partner/offer-code-promo/:id': { params: { id: 56704 } },
  'GET /api/:language/:key/partner/offer-code-promo-preview/:id': { params: { id: 56704 } },
  'GET /api/:language/:key/partner/download-custom-coupon/:id': (state) => ({
    params: { id: couponOf(56705, demoMember(state).record.id, state) },
  }),
  'POST /api/:language/:key/reward-points/burn/:id': { params: { id: 56719 } },
  'POST /api/:language/:key/partner/search': { body: 'keywords=bazar' },
  'POST /api/:language/partner/search_from_search_model_keyword/:id': { params: { id: 31 } },

  // Main shop
  'DELETE /api/:language/:key/shop/delivery_addresses/:id': { params: { id: 5101 } },
  'DELETE /api/:language/:key/shop/billing_addresses/:id': { params: { id: 5104 } },
  'GET /api/:language/:key/shop/cart/:cart/delivery_addresses/:id/select': {
    params: { cart: 4101, id: 5101 },
  },
  'GET /api/:language/:key/shop/cart/:cart/billing_addresses/:id/select': {
    params: { cart: 4101, id: 5104 },
  },
  'POST /api/:language/shop/cart/products/:id': {
    params: { id: 9011 },
    body: 'quantity=1&value=50',
  },
  'POST /api/:language/shop/cart/delivery/way/list': (state) => ({
    body: `cart_id=${readyCart(state)}`,
  }),
  'GET /api/:language/:key/shop/product-personalizations': (state) => {
    // Called for its effect on the cart alone: this route's path names no line, so the returned id
    // is dropped.
    addTicket(state);
    return {};
  },
  'POST /api/:language/:key/shop/product-personalizations/:line': (state) => ({
    params: { line: addTicket(state) },
    body: [
      'cart_product_personalization[firstname]=An&cart_product_personalization[lastname]=Claes',
      `cart_product_personalization[birthdate]=${new Date().getFullYear() - 7}-05-12`,
    ].join('&'),
  }),
  'POST /api/:language/:key/shop/gift-code/apply': { body: 'code=MERCI10' },
  'GET /api/:language/:key/shop/gift-code/:id/remove': (state) => {
    // A code has to be in the cart before it can be removed, and its id is known only after it was
    // applied.
    applyGiftCode(carts.of(state).all[0], 'MERCI10', state);
    // The first gift code is the one just applied as long as the demo cart starts without any.
    return { params: { id: carts.of(state).all[0].giftCodes[0].id } };
  },
  'POST /api/:language/shop/cart/delivery/way/save': (state) => ({
    body: `cart_id=${readyCart(state)}&delivery_fee=[]`,
  }),
  'POST /api/:language/shop/cart/confirm-zero-amount': (state) => {
    const id = readyCart(state);
    // The route is for carts with nothing left to pay, hence a gift code besides the addresses.
    // Whether this one is enough depends on what the demo cart holds, so a change of its lines or
    // prices can call for another code.
    applyGiftCode(carts.of(state).all[0], 'CADEAU80', state);
    return { body: `cart_id=${id}` };
  },
  'GET /api/:language/shop/carts/:id/status': { params: { id: 4101 } },
  'POST /api/:language/shop/cart/pay': (state) => ({ body: `cart_id=${readyCart(state)}` }),
  'POST /api/:language/ws/shop/offline-payment': (state) => ({
    body: `cartId=${readyCart(state)}&offlineType=transfer`,
  }),
  'GET /api/:language/:key/shop/v2/products/:id': { params: { id: 9231 } },
  'GET /api/:language/:key/shop/family/:id': { params: { id: 323 } },
  'GET /api/:language/:key/shop/:family/offers': {
    params: { family: 323 },
    query: `start_date=${dayIn(8)}&end_date=${dayIn(9)}`,
  },
  'GET /api/:language/shop/orders-v2/:shop/:order': { params: { shop: 'quvo', order: 857 } },
  'POST /api/:language/shop/invoices/download/:order': { params: { order: 852 } },
  'GET /api/:language/:key/quvo/orders/:order/products/:ticket/download': {
    params: { order: 857, ticket: 9052 },
  },

  // Ticket shop
  'GET /api/:language/:key/vensa/carts/details/:mode/:article/:quantity': {
    params: { mode: 'add', article: 1001, quantity: 1 },
  },
  'GET /api/:language/:key/vensa/carts/details/:mode/:article/:quantity/:start/:end': {
    params: { mode: 'add', article: 2011, quantity: 1, start: dayIn(8), end: dayIn(9) },
  },
  'GET /api/:language/:key/vensa/carts/:order/products/:ticket/download': {
    params: { order: 839, ticket: 8390 },
  },
  'GET /api/:language/:key/vensa/places/:id': { params: place },
  'GET /api/:language/:key/vensa/places/:id/filters': { params: place },
  'GET /api/:language/:key/vensa/places/:id/offers': { params: place },
  'GET /api/:language/:key/vensa/articles/place/:id': { params: place },
  'POST /api/:language/:key/vensa/invoices/download/:order': { params: { order: 839 } },

  // Surveys
  ...Object.fromEntries(
    [
      ['answers', '&answers[0][question]=811&answers[0][answer]=8112'],
      ['navigation', '&questionId=812'],
      ['never_again', ''],
      ['displayed', ''],
      ['want_accept_optin', ''],
    ].map(([path, more]) => [
      `POST /api/:language/survey/${path}`,
      { body: `surveyId=81${more}`, email: 'hugo.mertens@example.com' },
    ]),
  ),
};

/** Adds a ticket with a named holder to the demo member's cart; returns the id of its line. */
function addTicket(state: State): number {
  const product = productById(9232);
  // Names the cause at once when the demo shop no longer has the product. Otherwise the samples
  // for personalizations would fail further on, with less to go by.
  if (!product) throw new Error('The shop sells no ticket for children.');
  const { value, price } = product;
  // Computed when the sample is prepared, so the ticket's period moves along with the calendar.
  // The sample for a family's offers asks for the same two days.
  const days = { start: dayIn(8), end: dayIn(9) };
  // Puts the line straight into the first cart, without the route that adds products, so all its
  // fields must be given here. `holders` starts empty: naming the holder is what the
  // personalization request does, and a quantity of 1 calls for one holder.
  carts.of(state).all[0].lines.push({
    ...{ id: 777, product, value, price, quantity: 1, holders: [] },
    ...days,
  });
  // The id is fixed, so a second call on the same state would leave two lines with the same id.
  // The reset before each request prevents that.
  return 777;
}
