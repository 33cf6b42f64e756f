/*
 * Turns the API's answers about partners, offers, categories and selections into the model's
 * types. Small field readers are combined into record readers, and those into readers for lists
 * and whole pages. The constants are built while the module loads, so a reader has to stand above
 * the ones that use it.
 */
import {
  asFlag,
  asId,
  asList,
  asNumber,
  asRecord,
  asText,
  type Reader,
} from '../api/answer-readers';
import { webAddress } from '../addresses/web-address';
import type { Category, EventSelection, PartnersList } from './category.model';
import type {
  Offer,
  OfferDetail,
  Outlet,
  Partner,
  PartnerDetail,
  PartnerThumbnail,
  ProgramTag,
} from './partner.model';
import type { ListedPartners } from './partner-thumbnail';

/** Empty if it is missing: views, slugs and links rely on titles and names. */
export const asTitle: Reader<string> = (value) => asText(value) ?? '';

/** Of a partner's site */
export const asWebAddress: Reader<string> = (value) =>
  typeof value === 'string' ? webAddress(value) : undefined;

export const asTag = asRecord<ProgramTag>({ id: asId, title: asTitle }, 'id');

/** "15.00" becomes 15: views show the value without formatting it. */
export const asValue: Reader<number | string> = (value) => asNumber(value) ?? asText(value);

/** Keeps empty entries: the gallery opens photos by their index. */
export const asPhotos = asList<string>((photo) => asText(photo) ?? '');

/**
 * Offers in lists name their flags in camel case, while those of the partner page use underscores.
 * Each kind therefore has its own reader.
 */
const asOffer = asRecord<Offer>({
  id: asId,
  value: asValue,
  hasFixedValue: asFlag,
  shouldShowEndDate: asFlag,
});

export const asPartner = asRecord<Partner>(
  {
    id: asId,
    name: asTitle,
    is_new: asFlag,
    is_flash: asFlag,
    is_favorite: asFlag,
    photos: asPhotos,
    category: asRecord<NonNullable<Partner['category']>>({ id: asId }),
    tags: asList(asTag),
    offers: asList(asOffer),
  },
  'id',
);

export const asPartnerThumbnail = asRecord<PartnerThumbnail>(
  { id: asId, name: asTitle, is_favorite: asFlag },
  'id',
);

const asOfferDetail = asRecord<OfferDetail>(
  {
    id: asId,
    partner_id: asId,
    value: asValue,
    access_url: asWebAddress,
    access_need_personal_access_code: asFlag,
    access_need_custom_coupon: asFlag,
    has_fixed_value: asFlag,
    should_show_end_date: asFlag,
    custom_coupon_id: asId,
    reward_points_access_needed: asFlag,
    reward_points_needed: asNumber,
    isForPreview: asFlag,
  },
  'id',
);

/**
 * Tolerates a sparse record: an id of "7" becomes 7, a null name becomes empty text, and missing
 * photos or branches become empty lists. Offers sent as an object, such as { 2: offer }, become an
 * array.
 */
export const asPartnerDetail = asRecord<PartnerDetail>(
  {
    id: asId,
    name: asTitle,
    website: asWebAddress,
    is_favorite: asFlag,
    photos: asPhotos,
    tags: asList(asTag),
    offers: asList(asOfferDetail),
    hub: asList(asRecord<Outlet>({ id: asId })),
  },
  'id',
);

/**
 * Names no reader for the list's partners; asListedPartners does that for lists that carry them.
 */
const asPartnersList = asRecord<PartnersList>({ id: asId, title: asTitle }, 'id');

/**
 * Reads full partners, which listWithTiles() then turns into thumbnails.
 */
export const asListedPartners = asRecord<ListedPartners>(
  { id: asId, title: asTitle, partners: asList(asPartner) },
  'id',
);

export const asCategory = asRecord<Category>(
  { id: asId, title: asTitle, partners_list: asList(asPartnersList) },
  'id',
);

/**
 * Each entry wraps its list in a partnersList field, so the wrapper is read first and the list
 * inside it second.
 */
export const asEventSelection = asRecord<EventSelection>({
  title: asTitle,
  eventPagePartnersLists: asList(
    asRecord<{ partnersList: PartnersList }>({ partnersList: asPartnersList }, 'partnersList'),
  ),
});
