import { asFlag, asList, asNumber, asRecord, asText, type Reader } from '../api/answer-readers';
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

// Each reader names the fields that code compares or computes with. The two flags of a coupon's access stay
// as they arrive: `offerAccess` tells true, false and absent apart.

export const asTag = asRecord<ProgramTag>({ id: asNumber }, 'id');

/** "15.00" becomes 15: views show the value without formatting it. */
export const asValue: Reader<number | string> = (value) => asNumber(value) ?? asText(value);

/** Keeps empty entries: the gallery opens photos by their index. */
export const asPhotos = asList<string>((photo) => asText(photo) ?? '');

const asOffer = asRecord<Offer>(
  { id: asNumber, value: asValue, hasFixedValue: asFlag, shouldShowEndDate: asFlag },
  'id',
);

export const asPartner = asRecord<Partner>(
  {
    id: asNumber,
    is_new: asFlag,
    is_flash: asFlag,
    is_favorite: asFlag,
    photos: asPhotos,
    category: asRecord<NonNullable<Partner['category']>>({ id: asNumber }),
    tags: asList(asTag),
    offers: asList(asOffer),
  },
  'id',
);

export const asPartnerThumbnail = asRecord<PartnerThumbnail>(
  { id: asNumber, is_favorite: asFlag },
  'id',
);

const asOfferDetail = asRecord<OfferDetail>(
  {
    id: asNumber,
    partner_id: asNumber,
    value: asValue,
    has_fixed_value: asFlag,
    should_show_end_date: asFlag,
    custom_coupon_id: asNumber,
    reward_points_access_needed: asFlag,
    reward_points_needed: asNumber,
    isForPreview: asFlag,
  },
  'id',
);

export const asPartnerDetail = asRecord<PartnerDetail>(
  {
    id: asNumber,
    is_favorite: asFlag,
    photos: asPhotos,
    tags: asList(asTag),
    offers: asList(asOfferDetail),
    hub: asList(asRecord<Outlet>({ id: asNumber })),
  },
  'id',
  'slug',
);

const asPartnersList = asRecord<PartnersList>({ id: asNumber }, 'id');

export const asListedPartners = asRecord<ListedPartners>(
  { id: asNumber, partners: asList(asPartner) },
  'id',
);

export const asCategory = asRecord<Category>(
  { id: asNumber, partners_list: asList(asPartnersList) },
  'id',
);

export const asEventSelection = asRecord<EventSelection>({
  eventPagePartnersLists: asList(
    asRecord<{ partnersList: PartnersList }>({ partnersList: asPartnersList }, 'partnersList'),
  ),
});
