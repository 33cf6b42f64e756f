/*
 * Sorts configured addresses into external links, paths of this site and rejected values, with one
 * table for each outcome.
 */
import { safeLink } from './safe-link';

describe('safeLink', () => {
  it.each([
    ['https://shop.example/sale?x=1#top', 'https://shop.example/sale?x=1#top'],
    [' HTTP://Shop.example ', 'http://shop.example/'],
  ])('accepts the external link %s', (address, href) =>
    expect(safeLink(address)).toEqual({ href, outside: true }),
  );

  // In `/..//shop.example`, resolving the dots leaves `//shop.example`, which must shrink to one
  // slash.
  it.each([
    ['/fr/contact?from=https://shop.example', '/fr/contact?from=https://shop.example'],
    ['partner-catalog', '/partner-catalog'],
    ['/..//shop.example', '/shop.example'],
  ])('keeps %s on this site', (address, href) =>
    expect(safeLink(address)).toEqual({ href, outside: false }),
  );

  // URL parsing drops tabs and line breaks, so `/\t/shop.example` names another host.
  it.each([
    '',
    null,
    undefined,
    'javascript:alert(1)',
    'java\nscript:alert(1)',
    'data:text/html,x',
    'mailto:a@b.example',
    '//shop.example',
    '/\\shop.example',
    '/\t/shop.example',
    'https://',
  ])('rejects %j', (address) => expect(safeLink(address)).toBeNull());
});
