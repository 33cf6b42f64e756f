/** The main shop and the ticket shop. The value is also the prefix of the cart's URLs ("quvo-cart"). */
export enum CartType {
  Quvo = 'quvo',
  Vensa = 'vensa',
}

/** Quantities that one order may hold. Missing or null means no limit. */
export interface QuantityLimits {
  min_qty?: number | null;
  max_qty?: number | null;
  /** Units in stock */
  max_available?: number | null;
}

export interface CartProduct extends QuantityLimits {
  id: number;
  title: string;
  slug?: string;
  image?: string | null;
  priceVat?: number;
  priceVatNormal?: number;
  /** May be negative. */
  discountPercentage?: number;
  deliveryFree?: boolean;
  isEticket?: boolean;
  retailer?: { id: number; code: string; title: string };
  family?: { id: number; name: string; familyDetail?: { hasDynamicPrices?: boolean } | null };
}

/** One line of the main cart, identified by its product and its unit value before discount. */
export interface CartDetail {
  id: number;
  quantity: number;
  /** Unit value before discount */
  value: number;
  /** Unit price after discount */
  price: number;
  /** The days of a dated offer */
  start_date?: string | null;
  end_date?: string | null;
  product?: CartProduct;
  /** Sent in place of `product` */
  product_id?: number;
}

export interface Address {
  id?: number;
  /** The member's name for this address */
  title?: string;
  /** 1: male, 2: female */
  civility: number;
  firstname: string;
  lastname: string;
  address: string;
  addressComplement?: string;
  zipcode: string;
  city: string;
  country?: string;
  countryEntity?: { countryName: string };
  phone: string;
  email: string;
  /** Assigns the saved address to this cart. */
  cart_id?: number;
}

export interface GiftCodeUsage {
  id: number;
  giftCode: { code: string; value: number; cumulative: boolean };
}

/** The main shop's cart */
export interface Cart {
  id: number;
  total: number;
  /** Amount to pay, including fees */
  total_global: number;
  total_quantity: number;
  delivery_fee?: number;
  management_fee?: number;
  state?: number;
  transactionStatus?: string;
  createdAt?: { date: string };
  address?: Address | null;
  billingAddress?: Address | null;
  giftCodeUsages?: GiftCodeUsage[] | null;
  /** Price in reward points */
  totalRewardPoints?: number;
  /** One entry per product, even if it has several lines */
  products?: CartProduct[];
  cart_details: CartDetail[];
}

export type CartEditMode = 'add' | 'remove' | 'set';

export interface EditCartPayload {
  product: { id: number };
  quantity: number;
  mode: CartEditMode;
  /** Unit value before discount. It identifies the line together with the product. */
  value: number;
  start_date?: string;
  end_date?: string;
}
