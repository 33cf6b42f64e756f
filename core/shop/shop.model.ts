/** A family of products of the main shop. It holds families, products, or both. */
export interface Family {
  id: number;
  name: string;
  /** Its name in addresses */
  slug: string;
  image?: string | null;
  /** Sold as dated offers: the price depends on the days of the visit. */
  dynamic_prices?: boolean;
  /** Whether the place that its tickets are for receives visitors; absent where that means nothing. */
  opened?: boolean | null;
  /** From then on nobody can open it. */
  expire_at?: string | null;
  url_information?: string | null;
  /** Picture of the way there */
  url_map?: string | null;
}

/** The family of a product page comes with its products. */
export interface FamilyWithProducts extends Family {
  products?: readonly FamilyProduct[] | null;
}

/** What the records of a product have in common, whichever request they come with. */
export interface ProductLink {
  id: number;
  slug: string;
  title: string;
  /** Ties the product to its dated offers. */
  external_id?: string | number | null;
}

/** A product as a search finds it. Amounts in euros, here and below. */
export interface FoundProduct extends ProductLink {
  image?: string | null;
  /** What the member pays; absent or zero where the member chooses the amount. */
  price_vat?: number | null;
  is_eticket?: boolean;
  is_restocking?: boolean | null;
  retailer_code?: string;
}

/** A product as its family carries it: this one record of the API is in camel case. */
export interface FamilyProduct extends ProductLink {
  priceVat: number;
  /** Before the discount */
  priceVatNormal: number;
  isEticket?: boolean;
  isRestocking?: boolean | null;
  retailerCode?: string;
}

export const VALIDITY_TYPE_NO_VALIDITY = 1;
export const VALIDITY_TYPE_DURATION = 2;
export const VALIDITY_TYPE_DATE = 3;
/** They are valid until a month, however exact their date is. */
export const VALIDITY_TYPE_NEED_DATE_FORMAT: readonly number[] = [
  VALIDITY_TYPE_DURATION,
  VALIDITY_TYPE_DATE,
];

/** The member chooses the amount, in whole euros. */
export interface VariableAmount {
  has_variable_amount: boolean;
  min_amount: number;
  max_amount: number;
}

/** The same product at another amount. */
export interface SimilarProduct {
  id: number;
  slug: string;
  price_vat_normal: number;
  is_stock_managed?: boolean;
  is_restocking?: boolean | null;
  config?: VariableAmount | null;
}

/** Who sells and sends the product: its terms of sale and its service, by language. */
export interface Retailer {
  code: string;
  cgvFr?: string | null;
  cgvNl?: string | null;
  cgvEn?: string | null;
  savFr?: string | null;
  savNl?: string | null;
  savEn?: string | null;
}

/** A product with all that its page shows. */
export interface Product extends ProductLink {
  image?: string | null;
  /** Rich text, as is the other one. */
  description?: string | null;
  short_description?: string | null;
  price_vat?: number | null;
  /** Before the discount: tells the lines of a cart apart. */
  price_vat_normal: number;
  discount_percentage?: number;
  is_eticket?: boolean;
  is_stock_managed?: boolean;
  is_restocking?: boolean | null;
  /** How many are left, where somebody counts */
  max_available?: number | null;
  /** How many one order may hold */
  min_qty?: number | null;
  max_qty?: number | null;
  validity_type: number;
  /** A day, or a month once the service has read it ("08/2026") */
  validity?: string | null;
  config?: VariableAmount | null;
  retailer?: Retailer | null;
  similar_products?: readonly SimilarProduct[] | null;
}

/** The ticket shop sells some of its tickets in the main shop. */
export const VENSA_RETAILER = 'vensa';
