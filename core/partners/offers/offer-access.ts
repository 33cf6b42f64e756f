import { safeLink } from '../../addresses/safe-link';
import { TrackingTags } from '../../events/tracking.model';
import type { OfferDetail } from '../partner.model';

/** How members use an offer, with the tracker's tag for it. */
export type OfferAccess =
  /** No control: the text of the offer explains it. */
  | { way: 'none' }
  /** In the partner's shop, with the membership card or attestation. */
  | { way: 'card'; tag: TrackingTags }
  /** On the partner's site. A `code` shared by all members is shown first. */
  | { way: 'site'; tag: TrackingTags; kind: 'url' | 'coupon'; url?: string; code?: string }
  /** With a personal code, requested from the API. */
  | { way: 'personal-code'; tag: TrackingTags }
  /** With a PDF coupon. `isPersonal`: it holds a personal code. */
  | { way: 'document'; tag: TrackingTags; isPersonal: boolean }
  /** On a shop page of this site. */
  | { way: 'shop'; tag: TrackingTags; shop: 'quvo' | 'vensa'; path: readonly string[] }
  /** On the external site of the ticket shop. */
  | { way: 'shop-site'; tag: TrackingTags; shop: 'vensa'; url: string }
  /** Not yet in the ticket shop. */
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

/** The API may leave out the flags: an absent flag is neither true nor false. */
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

/** Offers name the catalogue "PARC" also "parc" or "parcs". */
const catalogueCode = (catalog: string) => catalog.toUpperCase().replace(/^PARCS$/, 'PARC');
