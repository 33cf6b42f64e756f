/*
 * Pins down the helpers for addresses and form bodies with tables of input and expected result,
 * including odd input such as repeated parameters.
 */
import { isAbsoluteUrl, parseUrl } from './address';
import { serialize } from '../api/form-encoding';
import { matchesUrlRules, type UrlRule } from './url-rule';

// Undefined is left out, whereas null and empty lists or records leave an empty piece between the
// `&`. Integer keys come first, as JavaScript orders them: `{ a: 0, 2: false }` starts with
// `2=false`.
describe('serialize', () => {
  it.each<[object, string]>([
    [{}, ''],
    [
      { a: 1, b: { c: 'x y' }, d: [true, 2], e: undefined },
      'a=1&b%5Bc%5D=x%20y&d%5B0%5D=true&d%5B1%5D=2',
    ],
    [{ a: null, b: 1 }, '&b=1'],
    [{ a: [], b: 1, c: {} }, '&b=1&'],
    [{ a: undefined, b: '' }, 'b='],
    [{ a: "é+&=/-_.!~*'()" }, "a=%C3%A9%2B%26%3D%2F-_.!~*'()"],
    [{ a: 0, 2: false }, '2=false&a=0'],
    [[{ x: 1 }, { x: 2 }], '0%5Bx%5D=1&1%5Bx%5D=2'],
    [{ a: { b: { 'c[d]': 1 } } }, 'a%5Bb%5D%5Bc%5Bd%5D%5D=1'],
  ])('writes %j as "%s"', (record, text) => expect(serialize(record)).toBe(text));
});

describe('matchesUrlRules', () => {
  // With `escape: false` the address is a pattern, so 12 matches and "abc" doesn't. A plain string
  // is taken literally.
  const category: UrlRule = { url: '/partner-catalog/category/[0-9]+', escape: false };
  it.each<[string, UrlRule, boolean]>([
    ['/store-locator', '/store-locator', true],
    ['/nl/store-locator?x=1', '/store-locator', true],
    ['/fr/store-locator/list', '/store-locator', false],
    ['/fr/register/accept-cgu/x', '/register/accept-cgu', false],
    ['/fr', '', true],
    ['/', '/', true],
    ['/fr/a', '/.', false],
    ['/fr/a', { url: '/.' }, true],
    ['/fr/a', { url: '/.', escape: true }, false],
    ['/nl/partner-catalog/category/12?page=2', category, true],
    ['/nl/partner-catalog/category/abc', category, false],
  ])('%s on %j: %s', (address, rule, matches) => {
    // The first rule never matches, which shows that one fitting rule in the list is enough.
    expect(matchesUrlRules(address, ['/elsewhere', rule])).toBe(matches);
  });
});

// The last of several equal names wins, and values stay encoded. `toEqual` doesn't tell `b:
// undefined` from a missing `b`.
describe('parseUrl', () => {
  it.each([
    ['/fr/home', '/fr/home', {}],
    ['/fr/x?a=1&b&c=d=e', '/fr/x', { a: '1', b: undefined, c: 'e' }],
    ['/fr/x?a=&a=%20?b=1', '/fr/x', { a: '%20' }],
  ])('reads %s', (address, url, params) => expect(parseUrl(address)).toEqual({ url, params }));
});

describe('isAbsoluteUrl', () => {
  it.each([
    ['HTTPS://x', true],
    ['//x', false],
    ['/fr/home', false],
  ])('%s: %s', (address, absolute) => expect(isAbsoluteUrl(address)).toBe(absolute));
});
