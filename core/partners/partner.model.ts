/** A label of the programme for partners. */
export interface ProgramTag {
  id: number;
  /** Rich text, usually one paragraph */
  title: string;
  logo_url: string;
  /** HTML; may be empty */
  description?: string;
}

/** A day, written "YYYY-MM-DD HH:mm:ss" or as a record that holds such a text. */
export type ApiDate =
  string | { date: string; timezone: string; timezone_type: number } | null | undefined;

/** An offer inside a listed partner. */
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

/** A partner as lists, selections and searches hold it. Any member may be missing. */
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
  /** The first one stands on the tiles. */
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
  /** Of the partner's offer that ends first */
  remaining_days: number;
}

/** What a tile shows of a partner. */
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

/** Partners that the programme has picked out. */
export interface PartnersSelection {
  title?: string;
  subtitle?: string;
  pics?: unknown;
  partners: PartnerThumbnail[];
}

/** An offer on its partner's page. */
export interface OfferDetail extends Pick<
  OfferThumbnail,
  'id' | 'value' | 'has_fixed_value' | 'discount_type' | 'discount_measure' | 'should_show_end_date'
> {
  partner_id: number;
  /** As it is to be shown */
  end?: string | null;
  /** HTML, all three */
  description?: string;
  access_description?: string;
  conditions?: string;
  /** How members use it: "card_or_application", "url", "coupon", "shop_url" or a way unknown here */
  access_type?: string;
  access_url?: string;
  /** "quvo" (the main shop) or "vensa" (the ticket shop) */
  access_url_shop_code?: string | null;
  access_need_personal_access?: boolean;
  /** True, false and absent are three different answers, here and in the next one. */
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

/** A place of business: the partner's own, or one of its branches. */
export interface Outlet {
  id: number;
  address?: string;
  zipcode?: string;
  city?: string;
  geolocation?: Partial<Place> | null;
}

/** The page of a partner. */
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
  /** The branches of a partner that is all over the country */
  hub?: Outlet[] | null;
  default_vensa_catalog?: string | null;
  is_favorite?: boolean;
}

/** A member's own code for an offer, and the page on which it is used. */
export interface PromoCodeAccess {
  codePromo: string;
  url: string;
}
