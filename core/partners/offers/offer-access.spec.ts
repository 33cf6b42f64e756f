/*
 * Runs `offerAccess` over a table of partial offers, one test for each row. The rows go through
 * the access types in turn: card, link, coupon, then the two shops. Within a type they fix which
 * field wins when several are set, and which gaps lead to `none`. Helpers build the coupon and
 * shop offers, so that a row shows just the fields that matter to it.
 */
import type { OfferDetail } from '../partner.model';
import { offerAccess } from './offer-access';

type Case = [title: string, offer: Partial<OfferDetail>, access: Record<string, unknown>];

const url = 'https://shop.example/odalie';
/**
 * An omitted argument stays undefined, which `couponAccess` keeps apart from false. `flags(true,
 * false)` leads to a personal code, but `flags(true)` fails the test `document === false` and
 * falls through to the link.
 */
const flags = (code?: boolean, coupon?: boolean): Partial<OfferDetail> => ({
  access_type: 'coupon',
  access_need_personal_access_code: code,
  access_need_custom_coupon: coupon,
});
/**
 * Sets the shop code that picks the branch: `quvo` and `vensa` have one each, and another code
 * gives `none` even with a place id.
 */
const inShop = (shop: string, more: Partial<OfferDetail>): Partial<OfferDetail> => ({
  access_type: 'shop_url',
  access_url_shop_code: shop,
  ...more,
});
/**
 * The ids are numbers, but the expected paths hold text: 9011 becomes '9011', placed after the
 * slug.
 */
const product = { id: 9011, slug: 'two-seats' };
const family = { id: 340, slug: 'vouchers' };

describe('offerAccess', () => {
  // For `vensa`, the order of checks matters. Without a place and a catalogue the offer is
  // unavailable, even if it has a ticket address. With the catalogue `ski`, that address wins over
  // the list page. Without an address, `parcs` becomes `PARCS` and then `PARC`.
  it.each<Case>([
    ['a card', { access_type: 'card_or_application' }, { way: 'card', tag: 'Nav_255' }],
    ['a link', { access_type: 'url', access_url: url }, { way: 'site', tag: 'Nav_25', url }],
    [
      'a link with a shared code',
      { access_type: 'url', access_url: url, generic_code: 'SUMMER' },
      { way: 'site', tag: 'Nav_28', kind: 'url', url, code: 'SUMMER' },
    ],
    [
      'a shared code alone',
      { access_type: 'url', access_url: '', generic_code: 'SUMMER' },
      { way: 'site', url: undefined, code: 'SUMMER' },
    ],
    ['a link to nowhere', { access_type: 'url', access_url: '' }, { way: 'none' }],
    ['a script', { access_type: 'url', access_url: 'javascript:alert(1)' }, { way: 'none' }],

    ['a personal code', flags(true, false), { way: 'personal-code', tag: 'Nav_24' }],
    ['a coupon', flags(false, true), { way: 'document', tag: 'Nav_244', isPersonal: false }],
    ['a personal coupon', flags(true, true), { way: 'document', tag: 'Nav_244', isPersonal: true }],
    ['a coupon of no known kind', flags(undefined, true), { way: 'none' }],
    ...[flags(false, false), flags(), flags(true)].map((coupon): Case => [
      `a coupon online ${JSON.stringify(coupon)}`,
      { ...coupon, access_url: url },
      { way: 'site', tag: 'Nav_244', kind: 'coupon', url },
    ]),
    ['a coupon for the till', { ...flags(), access_url: '' }, { way: 'none' }],

    [
      'a product before its family',
      inShop('quvo', { quvo_shop_product: product, quvo_shop_family: family }),
      { way: 'shop', tag: 'Nav_26', path: ['/quvo-shop', 'product', 'two-seats', '9011'] },
    ],
    [
      'a family',
      inShop('quvo', { quvo_shop_product: null, quvo_shop_family: family }),
      { way: 'shop', tag: 'Nav_26', path: ['/quvo-shop', 'family', 'vouchers', '340'] },
    ],
    [
      'a product without address',
      inShop('quvo', { quvo_shop_product: { id: 1 } }),
      { way: 'none' },
    ],
    [
      'a place',
      inShop('vensa', { vensa_place_id: '12', vensa_shop_catalog: 'parc' }),
      { way: 'shop', tag: 'Nav_27', path: ['/place-detail', '12'] },
    ],
    ...['parc', 'parcs', 'PARC'].map((vensa_shop_catalog): Case => [
      `the catalogue "${vensa_shop_catalog}"`,
      inShop('vensa', { vensa_shop_catalog }),
      { way: 'shop', path: ['/place-list', 'PARC'] },
    ]),
    [
      'a ticket site',
      inShop('vensa', { vensa_shop_catalog: 'ski', access_url: 'https://tickets.example/ski' }),
      { way: 'shop-site', tag: 'Nav_27', url: 'https://tickets.example/ski' },
    ],
    [
      'tickets that are not on sale yet',
      inShop('vensa', { access_url: 'https://tickets.example/ski' }),
      { way: 'unavailable' },
    ],
    ['another shop', inShop('else', { vensa_place_id: '12' }), { way: 'none' }],
    ['another way', { access_type: 'url_sso', access_url: url }, { way: 'none' }],
    ['no way at all', {}, { way: 'none' }],
  ])('leads to %s', (_, offer, access) => {
    // `toMatchObject` ignores properties that a row leaves out, such as `shop`. One that is listed
    // as undefined is still compared, as `url` is for the shared code alone.
    expect(offerAccess(offer as OfferDetail)).toMatchObject(access);
  });
});
