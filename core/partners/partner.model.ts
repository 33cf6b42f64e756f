/** A label that the programme gives to partners, such as "Made in Belgium" */
export interface ProgramTag {
  id: number;
  /** Rich text, usually one paragraph */
  title: string;
  logo_url: string;
  /** HTML; may be empty */
  description?: string;
}

/** "YYYY-MM-DD HH:mm:ss", or a record with that text */
export type ApiDate =
  string | { date: string; timezone: string; timezone_type: number } | null | undefined;

/** An offer of a `Partner` */
export interface Offer {
  id: number;
  value: number | string;
  hasFixedValue: boolean;
  discountType: string;
  discountMeasure: string;
  end?: ApiDate;
  shouldShowEndDate: boolean;
  remainingDays: number | string;
  rewardPointsProgram?: unknown;
}

interface Place {
  lat: number | string;
  lon: number | string;
}

/** A partner in lists and search results. The API may leave out any field. */
export interface Partner {
  id: number;
  name: string;
  slug: string;
  logo?: string;
  /** HTML */
  short_description?: string;
  is_new?: boolean;
  is_flash?: boolean;
  is_favorite?: boolean;
  pin?: string;
  photos?: string[];
  address?: string;
  zipcode?: string;
  city?: string;
  phone?: string;
  category?: { id: number; cssClass?: string };
  location?: Place;
  tags?: ProgramTag[];
  /** Tiles show the first one. */
  offers?: Offer[];
}

export interface OfferThumbnail {
  id: number;
  value: number | string;
  has_fixed_value: boolean;
  /** "gift" or "discount" */
  discount_type: string;
  /** "percent", or an amount in euros */
  discount_measure: string;
  should_show_end_date: boolean;
  reward_points_program: unknown;
  /** "DD-MM-YYYY" */
  end: string | null;
  /** Until the first of the partner's offers ends */
  remaining_days: number;
}

/** Made from a `Partner` for the tiles */
export interface PartnerThumbnail {
  id: number;
  name: string;
  slug: string;
  logo?: string;
  /** HTML */
  catch_phrase?: string;
  is_new?: boolean;
  is_flash?: boolean;
  is_favorite?: boolean;
  pin?: string;
  photo: string | null;
  address: string | null;
  zipcode: string | null;
  city: string | null;
  phone: string | null;
  category: { id: number; cssClass?: string } | null;
  location: Place | null;
  tags: ProgramTag[] | null;
  offer: OfferThumbnail | null;
}

export interface PartnersSelection {
  title?: string;
  subtitle?: string;
  pics?: unknown;
  partners: PartnerThumbnail[];
}

/** An offer of a `PartnerDetail` */
export interface OfferDetail extends Pick<
  OfferThumbnail,
  'id' | 'value' | 'has_fixed_value' | 'discount_type' | 'discount_measure' | 'should_show_end_date'
> {
  partner_id: number;
  /** Display text */
  end?: string | null;
  /** HTML, all three */
  description?: string;
  access_description?: string;
  conditions?: string;
  /** "card_or_application", "url", "coupon", "shop_url" or an unknown type */
  access_type?: string;
  access_url?: string;
  /** "quvo" (the main shop) or "vensa" (the ticket shop) */
  access_url_shop_code?: string | null;
  access_need_personal_access?: boolean;
  /** True, false and absent differ, here and in the next field: see `offerAccess()`. */
  access_need_personal_access_code?: boolean;
  access_need_custom_coupon?: boolean;
  custom_coupon_id?: number | null;
  /** Shared by all members; may hold markup */
  generic_code?: string;
  quvo_shop_product?: ShopPage | null;
  quvo_shop_family?: ShopPage | null;
  vensa_place_id?: string | number | null;
  vensa_shop_catalog?: string | null;
  reward_points_access_needed?: boolean;
  reward_points_needed?: number;
  isForPreview?: boolean;
}

interface ShopPage {
  id?: number;
  slug?: string;
}

/** An address of a partner: its own, or that of a branch */
export interface Outlet {
  id: number;
  address?: string;
  zipcode?: string;
  city?: string;
  geolocation?: Partial<Place> | null;
}

/** The record of the partner page */
export interface PartnerDetail extends Outlet {
  slug: string;
  name: string;
  logo?: string;
  banner?: string;
  pin?: string;
  /** HTML, both */
  catch_phrase?: string;
  description?: string;
  country?: string;
  phone?: string;
  website?: string;
  photos?: string[];
  tags?: ProgramTag[];
  offers?: OfferDetail[];
  /** Branches of a national partner */
  hub?: Outlet[] | null;
  default_vensa_catalog?: string | null;
  is_favorite?: boolean;
}

/** A personal code, and the page where the member uses it */
export interface PromoCodeAccess {
  codePromo: string;
  url: string;
}
