/** The two shops. The value is also the prefix of a shop's cart addresses ("quvo-cart"). */
export enum CartType {
  Quvo = 'quvo',
  Vensa = 'vensa',
}

/** One line of the main cart, identified by its product and its unit value before discount. */
export interface CartDetail {
  id: number;
  quantity: number;
  value: number;
  price: number;
  product: { id: number; title: string; [field: string]: unknown };
}

/** The main shop's cart, as the programme API returns it. */
export interface Cart {
  id: number;
  total: number;
  total_global: number;
  /** May arrive as text. */
  total_quantity: number | string;
  cart_details: CartDetail[];
  [field: string]: unknown;
}

/** One line of the ticket shop's cart. */
export interface VensaCartLine {
  article_id: string;
  quantity: number;
  [field: string]: unknown;
}

/** The ticket shop's cart. `cart.total_quantity` is added by the application on every load. */
export interface VensaCartContent {
  cart?: { cart_id: number; total_quantity?: number | string; [field: string]: unknown };
  cart_detail: VensaCartLine[];
  [field: string]: unknown;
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

export interface EditVensaCartPayload {
  article: { article_id: string };
  quantity: number;
  mode: CartEditMode;
  startDate?: string;
  endDate?: string;
}
