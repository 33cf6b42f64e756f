/** A family of the main shop. It holds sub-families, products, or both. */
export interface Family {
  id: number;
  name: string;
  /** Its name in URLs */
  slug: string;
  image?: string | null;
  /** Prices depend on the days of the visit. */
  dynamic_prices?: boolean;
  /** Whether the place is open; missing for products without a place */
  opened?: boolean | null;
  /** The family has no link after this moment. */
  expire_at?: string | null;
  url_information?: string | null;
  /** Picture of the access map */
  url_map?: string | null;
}

export interface FamilyWithProducts extends Family {
  products?: readonly FamilyProduct[] | null;
}

/** Fields that all product records share */
export interface ProductLink {
  id: number;
  slug: string;
  title: string;
  /** Links the product to its dated offers. */
  external_id?: string | number | null;
}

/** A product in search results. Amounts in euros, here and below. */
export interface FoundProduct extends ProductLink {
  image?: string | null;
  /** Member price; missing or 0 if the amount is variable */
  price_vat?: number | null;
  is_eticket?: boolean;
  is_restocking?: boolean | null;
  retailer_code?: string;
}

/** A product inside a family record. The API writes this one in camel case. */
export interface FamilyProduct extends ProductLink {
  priceVat: number;
  /** Public price */
  priceVatNormal: number;
  isEticket?: boolean;
  isRestocking?: boolean | null;
  retailerCode?: string;
}

/** One family, or all of them */
export interface FamiliesAnswer {
  family?: FamilyWithProducts | null;
  families?: readonly Family[];
  products?: readonly FamilyProduct[];
}

export const VALIDITY_TYPE_NO_VALIDITY = 1;
export const VALIDITY_TYPE_DURATION = 2;
export const VALIDITY_TYPE_DATE = 3;
/** For these types, the validity is shown as a month. */
export const VALIDITY_TYPE_NEED_DATE_FORMAT: readonly number[] = [
  VALIDITY_TYPE_DURATION,
  VALIDITY_TYPE_DATE,
];

/** The bounds of an amount that the member chooses, in whole euros */
export interface VariableAmount {
  has_variable_amount: boolean;
  min_amount: number;
  max_amount: number;
}

/** The same product with another amount */
export interface SimilarProduct {
  id: number;
  slug: string;
  price_vat_normal: number;
  is_stock_managed?: boolean;
  is_restocking?: boolean | null;
  config?: VariableAmount | null;
}

/** The seller, with its terms of sale (cgv) and after-sales documents (sav) by language */
export interface Retailer {
  code: string;
  cgvFr?: string | null;
  cgvNl?: string | null;
  cgvEn?: string | null;
  savFr?: string | null;
  savNl?: string | null;
  savEn?: string | null;
}

/** A product for its own page */
export interface Product extends ProductLink {
  image?: string | null;
  /** HTML, like `short_description` */
  description?: string | null;
  short_description?: string | null;
  price_vat?: number | null;
  /** Public price. It identifies the product's line in the cart. */
  price_vat_normal: number;
  discount_percentage?: number;
  is_eticket?: boolean;
  is_stock_managed?: boolean;
  is_restocking?: boolean | null;
  /** Units in stock, if counted */
  max_available?: number | null;
  /** Limits per order */
  min_qty?: number | null;
  max_qty?: number | null;
  validity_type: number;
  /** A day, or a month such as "08/2026" */
  validity?: string | null;
  config?: VariableAmount | null;
  retailer?: Retailer | null;
  similar_products?: readonly SimilarProduct[] | null;
}

/** Code of the ticket shop, which also sells tickets in the main shop */
export const VENSA_RETAILER = 'vensa';
