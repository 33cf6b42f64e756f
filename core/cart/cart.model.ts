/** The two shops. The value is also the prefix of a shop's cart addresses ("quvo-cart"). */
export enum CartType {
  Quvo = 'quvo',
  Vensa = 'vensa',
}

/** How many of a product one order takes. A limit that is missing, or null, is none. */
export interface QuantityLimits {
  min_qty?: number | null;
  max_qty?: number | null;
  /** How many are left. */
  max_available?: number | null;
}

/** A product as the main cart tells of it. */
export interface CartProduct extends QuantityLimits {
  id: number;
  title: string;
  slug?: string;
  image?: string | null;
  priceVat?: number;
  priceVatNormal?: number;
  /** May come with a minus. */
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
  /** What the member pays for one */
  price: number;
  /** The days of a dated offer */
  start_date?: string | null;
  end_date?: string | null;
  product?: CartProduct;
  /** In place of the product's record */
  product_id?: number;
}

/** An address of the member's address book. */
export interface Address {
  id?: number;
  /** The name that the member gave it */
  title?: string;
  /** 1 for a man, 2 for a woman */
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
  /** The cart in checkout, where the address is sent for one */
  cart_id?: number;
}

/** A gift code that pays for a part of the cart. */
export interface GiftCodeUsage {
  id: number;
  giftCode: { code: string; value: number; cumulative: boolean };
}

/** The main shop's cart, as the programme API returns it. */
export interface Cart {
  id: number;
  total: number;
  /** To be paid, fees included */
  total_global: number;
  /** May arrive as text. */
  total_quantity: number | string;
  delivery_fee?: number;
  management_fee?: number;
  state?: number;
  transactionStatus?: string;
  createdAt?: { date: string };
  address?: Address | null;
  billingAddress?: Address | null;
  giftCodeUsages?: GiftCodeUsage[] | null;
  /** What the cart costs where it is paid with reward points */
  totalRewardPoints?: number;
  /** One entry a product, whatever the number of its lines */
  products?: CartProduct[];
  cart_details: CartDetail[];
}

export type CartEditMode = 'add' | 'remove' | 'set';

export interface EditCartPayload {
  product: { id: number };
  quantity: number;
  mode: CartEditMode;
  /** Unit value before discount: with the product it tells which line is meant. */
  value: number;
  start_date?: string;
  end_date?: string;
}
