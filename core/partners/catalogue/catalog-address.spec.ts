/*
 * Fixes how the state of the catalogue and its address translate into each other, and how access
 * codes are reduced for the API. The last table decides which navigations keep the scroll
 * position. The functions are called directly, without a test bed.
 */
import { convertToParamMap } from '@angular/router';
import { isAccessType, searchedCodes, withoutCode } from './access-types';
import { catalogAddress, readCatalogQuery, readTagFilters } from './catalog-address';
import { staysInCatalog } from './catalog-scroll';

describe('catalogue address', () => {
  // Duplicates go, and page 3 becomes index 2. Zero, negative, fractional and non-numeric pages
  // fall back to index 0. An empty source stays an empty text, while a missing one is null.
  it.each([
    [{}, [], 0, null],
    [{ filters: 'offline,offline-card,offline', page: '3' }, ['offline', 'offline-card'], 2, null],
    [{ filters: '', page: '0', source: '' }, [], 0, ''],
    [{ page: '-1' }, [], 0, null],
    [{ page: '2.5' }, [], 0, null],
    [{ page: 'two' }, [], 0, null],
  ])('%o is read', (query, filters, page, source) => {
    expect(readCatalogQuery(convertToParamMap(query))).toEqual({ filters, tags: [], page, source });
  });

  it('holds the filters, with the tags in the order of the programme', () => {
    const tag = (id: number) => ({ id, title: '', logo_url: '' });
    // Tag 99 is unknown to the programme and disappears. Tag 7 stays in the list unselected, so it
    // is not in the address below.
    const tags = readTagFilters([tag(3), tag(5), tag(7)], ['5', '99', '3']);
    const category = { id: 313, title: 'Travel' };
    const partnersList = { id: 31, title: 'Hotels' };
    const selection = { category, partnersList, filters: ['online', 'offline'], tags };
    expect(catalogAddress(selection, 1, null)).toEqual({
      path: ['/partner-catalog', 'category', 313, 'selection', 31],
      queryParams: { filters: 'online,offline', tags: '3,5', page: 2, source: '' },
    });
  });

  it('leaves out a parent code if one of its children is chosen', () => {
    // Codes that are no access types, such as else, pass through searchedCodes and withoutCode
    // unchanged.
    const codes = ['offline', 'offline-card', 'online', 'else'];
    expect(searchedCodes(codes)).toEqual(['card', 'online', 'else']);
    expect(searchedCodes(['offline'])).toEqual(['offline']);
    expect(withoutCode(codes, 'offline')).toEqual(['online', 'else']);
    expect(withoutCode(codes, 'offline-card')).toEqual(['offline', 'online', 'else']);
    expect(codes.map(isAccessType)).toEqual([true, true, true, false]);
  });

  // The second row differs from the first by its source, which begins at the top. The others
  // change the path, lie outside the catalogue or have no old address.
  it.each([
    ['/fr/partner-catalog?page=1', '/fr/partner-catalog?page=2&source=paginationNext', true],
    ['/fr/partner-catalog?page=2', '/fr/partner-catalog?page=1&source=toolbar', false],
    ['/fr/partner-catalog?page=1', '/fr/partner-catalog/category/3?page=1&source=', false],
    ['/fr/partner-search?keywords=a', '/fr/partner-search?keywords=b', false],
    [undefined, '/fr/partner-catalog', false],
  ])('%s to %s keeps the scroll position: %s', (from, to, expected) => {
    expect(staysInCatalog(from, to)).toBe(expected);
  });
});
