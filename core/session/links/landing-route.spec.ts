/*
 * Checks the route for a link's state and data, joined with slashes, and the query parameters,
 * which only the catalog has.
 */
import { getRouteFromPayload } from './landing-route';

describe('target of a sign-in link', () => {
  // Two of the four fields that `categories.selection` needs. Alone they lead to the member's
  // home, and with both slugs added the address is complete.
  const list = { 'categories.selection_selectionId': '11', 'categories.selection_categoryId': '2' };

  // A page starts with `//` where the link has no `lang`, because the first segment is then a bare
  // slash. `constructor` is a name that a plain object would inherit, and it must count as
  // unknown. A product with a family id but no family slug gets the shorter address.
  it.each<[state: string | null, data: Record<string, string>, page: string, query?: object]>([
    [null, {}, '//home-connected'],
    ['homeConnected', { lang: 'nl' }, '/nl/home-connected'],
    ['constructor', { lang: 'fr' }, '/fr/home-connected'],
    ['PARTNER', { lang: 'fr', partner_slug: 'sea-shop' }, '/fr/partner-detail/sea-shop'],
    ['partner', { lang: 'fr' }, '/fr/home-connected'],
    ['account.optinmanagement', { lang: 'fr' }, '/fr/account/optin-list'],
    ['categories.selection', { lang: 'fr', ...list }, '/fr/home-connected'],
    [
      'categories.selection',
      {
        lang: 'fr',
        ...list,
        'categories.selection_categorySlug': 'home',
        'categories.selection_partnersListSlug': 'garden',
      },
      '/fr/my-deals/categories/2/home/selection/11/garden',
    ],
    ['catalog', {}, '//partner-catalog', { filters: '', tags: '', page: '1' }],
    [
      'catalog',
      { lang: 'fr', 'catalog.categoryId': '12', 'catalog.page': '3' },
      '/fr/partner-catalog/category/12',
      { filters: '', tags: '', page: '3' },
    ],
    [
      'product',
      { 'product.productId': '7', 'product.productSlug': 'zoo', 'family.familyId': '3' },
      '//quvo-shop/product/zoo/7',
    ],
    [
      'product',
      {
        'product.productId': '7',
        'product.productSlug': 'zoo',
        'family.familyId': '3',
        'family.familySlug': 'parks',
      },
      '//quvo-shop/family/parks/3/product/zoo/7',
    ],
  ])('%s with %o is %s', (state, data, page, queryParams) => {
    // `rest` holds whatever is not the route, so unexpected query parameters fail the test.
    const { route, ...rest } = getRouteFromPayload({ state, data });
    expect(route.join('/')).toBe(page);
    expect(rest).toEqual(queryParams ? { queryParams } : {});
  });
});
