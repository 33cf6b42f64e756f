import { safeLink } from '../../addresses/safe-link';
import { TrackingTags } from '../../events/tracking.model';
import type { OfferDetail } from '../partner.model';

/** How members get what an offer promises, and what the tracker calls their doing so. */
export type OfferAccess =
  /** Nothing to press: the offer's own text says it all. */
  | { way: 'none' }
  /** At the partner's, as a member: an attestation proves it. */
  | { way: 'card'; tag: TrackingTags }
  /** On the partner's site; with a code that all members share, if there is one, and then after it. */
  | { way: 'site'; tag: TrackingTags; kind: 'url' | 'coupon'; url?: string; code?: string }
  /** With a code of the member's own, that has to be asked for. */
  | { way: 'personal-code'; tag: TrackingTags }
  /** With a document, which may carry a code of the member's own. */
  | { way: 'document'; tag: TrackingTags; isPersonal: boolean }
  /** In one of the two shops: a page of this site. */
  | { way: 'shop'; tag: TrackingTags; shop: 'quvo' | 'vensa'; path: readonly string[] }
  /** In the ticket shop, on a site of its own. */
  | { way: 'shop-site'; tag: TrackingTags; shop: 'vensa'; url: string }
  /** In the ticket shop, once it has a place there. */
  | { way: 'unavailable' };

const NONE: OfferAccess = { way: 'none' };

export function offerAccess(offer: OfferDetail): OfferAccess {
  switch (offer.access_type) {
    case 'card_or_application':
      return { way: 'card', tag: TrackingTags.Nav_255 };
    case 'url':
      return siteAccess(
        offer,
        'url',
        offer.generic_code ? TrackingTags.Nav_28 : TrackingTags.Nav_25,
      );
    case 'coupon':
      return couponAccess(offer);
    case 'shop_url':
      if (offer.access_url_shop_code === 'quvo') return mainShopAccess(offer);
      if (offer.access_url_shop_code === 'vensa') return ticketShopAccess(offer);
      return NONE;
    default:
      return NONE;
  }
}

function siteAccess(offer: OfferDetail, kind: 'url' | 'coupon', tag: TrackingTags): OfferAccess {
  const url = safeLink(offer.access_url)?.href;
  const code = offer.generic_code || undefined;
  return url || code ? { way: 'site', tag, kind, url, code } : NONE;
}

/** The API leaves flags out: absent is neither yes nor no. */
function couponAccess(offer: OfferDetail): OfferAccess {
  const { access_need_personal_access_code: code, access_need_custom_coupon: document } = offer;
  if (code === true && document === false) {
    return { way: 'personal-code', tag: TrackingTags.Nav_24 };
  }
  if (document === true) {
    return code === undefined || code === null
      ? NONE
      : { way: 'document', tag: TrackingTags.Nav_244, isPersonal: code };
  }
  return offer.access_url === '' ? NONE : siteAccess(offer, 'coupon', TrackingTags.Nav_244);
}

function mainShopAccess({ quvo_shop_product, quvo_shop_family }: OfferDetail): OfferAccess {
  const page = (kind: string, { id, slug }: { id?: number; slug?: string }): OfferAccess => ({
    way: 'shop',
    tag: TrackingTags.Nav_26,
    shop: 'quvo',
    path: ['/quvo-shop', kind, String(slug), String(id)],
  });
  if (quvo_shop_product?.id && quvo_shop_product.slug) return page('product', quvo_shop_product);
  if (quvo_shop_family?.id && quvo_shop_family.slug) return page('family', quvo_shop_family);
  return NONE;
}

function ticketShopAccess(offer: OfferDetail): OfferAccess {
  const { access_url: url, vensa_place_id: place, vensa_shop_catalog: catalog } = offer;
  if (!place && !catalog) return { way: 'unavailable' };
  const tag = TrackingTags.Nav_27;
  const site = /tickets|localhost/.test(url ?? '') && safeLink(url)?.href;
  if (site) return { way: 'shop-site', tag, shop: 'vensa', url: site };
  const path = place
    ? ['/place-detail', String(place)]
    : ['/place-list', catalogueCode(catalog ?? '')];
  return { way: 'shop', tag, shop: 'vensa', path };
}

/** Offers write "parc", "parcs" or "PARC" for the one catalogue that the ticket shop calls "PARC". */
const catalogueCode = (catalog: string) => catalog.toUpperCase().replace(/^PARCS$/, 'PARC');
