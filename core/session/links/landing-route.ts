/*
 * Translates a link's state and data into arguments for the router. The state selects a list of
 * address patterns, which are filled from the data and tried in order, so longer patterns must
 * stand before the shorter ones they extend. An unknown state, or one without a complete address,
 * leads to the member's home. The language prefix is added in each case.
 */
import type { LinkTarget } from '../login.actions';

/** Arguments for `Router.createUrlTree` */
export interface LandingRoute {
  /**
   * Starts with the language, as in `/fr`, or with a bare slash if the link has none.
   */
  route: string[];
  queryParams?: Record<string, string>;
}

/**
 * Page by the link's `state`. Segments with ":" are filled from the link's data. The first path that
 * can be filled is used.
 */
const PAGES = new Map<string, readonly string[]>([
  ['confirmregister', ['register/quiz-question']],
  ['partner', ['partner-detail/:partner_slug']],
  ['selection', ['my-deals/selection/:selection_selectionId/:selection_partnersListSlug']],
  [
    'categories.detail',
    ['my-deals/categories/:categories.detail_id/:categories.detail_categorySlug'],
  ],
  [
    'categories.selection',
    [
      'my-deals/categories/:categories.selection_categoryId/:categories.selection_categorySlug' +
        '/selection/:categories.selection_selectionId/:categories.selection_partnersListSlug',
    ],
  ],
  [
    'catalog',
    [
      'partner-catalog/category/:catalog.categoryId/selection/:catalog.partnersListId',
      'partner-catalog/category/:catalog.categoryId',
      'partner-catalog/selection/:catalog.partnersListId',
      'partner-catalog',
    ],
  ],
  ['event', ['event-selections/:event_code']],
  [
    'event.selection',
    [
      'event-selections/:event.selection_code/selection' +
        '/:event.selection_partnerListId/:event.selection_partnerListSlug',
    ],
  ],
  ['account.list', ['account']],
  ['account.optinmanagement', ['account/optin-list']],
  ['account.add_recommandation', ['make-a-wish']],
  ['account.carts', ['cart/list']],
  ['account.favorites', ['account/favorite-list']],
  ['storelocator', ['store-locator']],
  ['program', ['program']],
  ['faq', ['faq']],
  ['account.savings', ['account/savings']],
  ['family', ['quvo-shop/family/:family.familySlug/:family.familyId']],
  [
    'product',
    [
      'quvo-shop/family/:family.familySlug/:family.familyId' +
        '/product/:product.productSlug/:product.productId',
      'quvo-shop/product/:product.productSlug/:product.productId',
    ],
  ],
]);

/** The link's target, or the member's home */
export function getRouteFromPayload({ state, data }: LinkTarget): LandingRoute {
  // The keys of `PAGES` are in lower case, so `PARTNER` finds `partner`.
  const name = state?.toLowerCase() ?? '';
  // With only `catalog.categoryId` set to 12, the first pattern lacks the list id and is rejected.
  // The second gives `partner-catalog/category/12`.
  const page = PAGES.get(name)
    ?.map((address) => fill(address, data))
    .find((segments) => segments.every(Boolean));
  // The catalog gets its query whichever of its patterns is used. `||` also replaces empty text,
  // so an empty page number becomes 1.
  return {
    route: [`/${data['lang'] ?? ''}`, ...(page ?? ['home-connected'])],
    ...(name === 'catalog' && {
      queryParams: {
        filters: data['catalog.filters'] || '',
        tags: data['catalog.tags'] || '',
        page: data['catalog.page'] || '1',
      },
    }),
  };
}

/**
 * The field name is the whole text after the colon, dots included. A missing field gives undefined
 * despite the declared type, and the caller rejects the address for it. Splitting comes before
 * filling, so a slash inside a value does not add a segment.
 */
const fill = (address: string, data: LinkTarget['data']): string[] =>
  address.split('/').map((segment) => (segment.startsWith(':') ? data[segment.slice(1)] : segment));
