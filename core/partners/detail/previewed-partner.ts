/*
 * Turns a previewed partner into the `PartnerDetail` that the live page uses. The readers at the
 * top describe how the raw answer is converted, and `previewPage` then maps the result field by
 * field, handing the offers to `previewOffer`. The mapping reads no state and changes nothing in
 * its input. A new field has to be added in the interface and in the mapping, or it won't reach
 * the page.
 */
import { asFlag, asId, asList, asNumber, asRecord } from '../../api/answer-readers';
import { asPhotos, asTag, asTitle, asValue, asWebAddress } from '../partner-answers';
import type { OfferDetail, Outlet, PartnerDetail, ProgramTag } from '../partner.model';
import { readDay } from '../day';

/** Previews write the fields of an offer in camel case. */
interface PreviewedOffer {
  id: number;
  value: number | string;
  discountType: string;
  discountMeasure: string;
  hasFixedValue: boolean;
  shouldShowEndDate: boolean;
  end?: unknown;
  description?: string;
  /**
   * Written in snake case in the answer, like `vensa_shop_type` below, so these two keys must not
   * be renamed to match their neighbours.
   */
  generic_code?: string;
  isForPreview?: boolean;
  transparencyInfos?: string;
  accessDescription?: string;
  accessNeedCustomCoupon?: boolean;
  accessNeedPersonalAccess?: boolean;
  accessNeedPersonalAccessCode?: boolean;
  accessType?: string;
  accessUrl?: string;
  accessUrlShopCode?: string;
  rewardPointsAccessNeeded?: boolean;
  rewardPointsNeeded?: number;
  product?: OfferDetail['quvo_shop_product'];
  productFamily?: OfferDetail['quvo_shop_family'];
  vensaPlaceId?: string | number | null;
  vensa_shop_type?: string | null;
}

/** A partner whose page is not live yet */
export interface PreviewedPartner extends Pick<
  PartnerDetail,
  | 'id'
  | 'slug'
  | 'name'
  | 'logo'
  | 'pin'
  | 'website'
  | 'address'
  | 'zipcode'
  | 'city'
  | 'country'
  | 'phone'
  | 'photos'
  | 'description'
> {
  /**
   * Becomes `catch_phrase` on the page.
   */
  desc_plus?: string;
  location?: Outlet['geolocation'];
  /**
   * Its banner is preferred to the one of the category.
   */
  media_premium?: { base_url?: string | null; picture?: { banner?: string } } | null;
  category?: { picture?: { banner?: string } };
  tags?: ProgramTag[] | null;
  offers?: PreviewedOffer[];
}

/**
 * Has to stand above `asPreviewedPartner`, which uses this constant as soon as the module loads.
 */
const asPreviewedOffer = asRecord<PreviewedOffer>(
  {
    id: asId,
    value: asValue,
    accessUrl: asWebAddress,
    accessNeedPersonalAccessCode: asFlag,
    accessNeedCustomCoupon: asFlag,
    hasFixedValue: asFlag,
    shouldShowEndDate: asFlag,
    isForPreview: asFlag,
    rewardPointsAccessNeeded: asFlag,
    rewardPointsNeeded: asNumber,
  },
  'id',
);

export const asPreviewedPartner = asRecord<PreviewedPartner>(
  {
    id: asId,
    name: asTitle,
    website: asWebAddress,
    photos: asPhotos,
    tags: asList(asTag),
    offers: asList(asPreviewedOffer),
  },
  'id',
);

/**
 * The banner is the premium one if there is one, with `base_url` put in front: "media/" and
 * "a.jpg" give "media/a.jpg", and without a base just "a.jpg". Otherwise the category's banner is
 * used, which may be undefined. Missing tags and offers become empty lists. As `hub` is null, only
 * the coordinates can make such a partner count as located on its page.
 */
export function previewPage(partner: PreviewedPartner): PartnerDetail {
  const { id, slug, name, logo, pin, website, photos, description } = partner;
  const { address, zipcode, city, country, phone, media_premium: media } = partner;
  return {
    ...{ id, slug, name, logo, pin, website, photos, description },
    ...{ address, zipcode, city, country, phone },
    catch_phrase: partner.desc_plus,
    geolocation: partner.location,
    banner: media?.picture?.banner
      ? `${media.base_url ?? ''}${media.picture.banner}`
      : partner.category?.picture?.banner,
    tags: partner.tags ?? [],
    offers: (partner.offers ?? []).map((offer) => previewOffer(offer, id)),
    hub: null,
    default_vensa_catalog: null,
  };
}

/**
 * The partner id is passed in because a previewed offer carries none. Most fields only change
 * their spelling, but some change their name: `transparencyInfos` becomes `conditions`, `product`
 * becomes `quvo_shop_product` and `vensa_shop_type` becomes `vensa_shop_catalog`. The parts of the
 * end day are joined with slashes, and `end` is undefined if no day could be read.
 */
function previewOffer(offer: PreviewedOffer, partnerId: number): OfferDetail {
  return {
    id: offer.id,
    partner_id: partnerId,
    value: offer.value,
    has_fixed_value: offer.hasFixedValue,
    discount_type: offer.discountType,
    discount_measure: offer.discountMeasure,
    should_show_end_date: offer.shouldShowEndDate,
    end: readDay(offer.end)?.join('/'),
    description: offer.description,
    access_description: offer.accessDescription,
    conditions: offer.transparencyInfos,
    access_type: offer.accessType,
    access_url: offer.accessUrl,
    access_url_shop_code: offer.accessUrlShopCode,
    access_need_personal_access: offer.accessNeedPersonalAccess,
    access_need_personal_access_code: offer.accessNeedPersonalAccessCode,
    access_need_custom_coupon: offer.accessNeedCustomCoupon,
    custom_coupon_id: null,
    generic_code: offer.generic_code,
    quvo_shop_product: offer.product,
    quvo_shop_family: offer.productFamily,
    vensa_place_id: offer.vensaPlaceId,
    vensa_shop_catalog: offer.vensa_shop_type,
    reward_points_access_needed: offer.rewardPointsAccessNeeded,
    reward_points_needed: offer.rewardPointsNeeded,
    isForPreview: offer.isForPreview,
  };
}
