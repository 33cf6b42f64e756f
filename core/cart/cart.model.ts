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

/** What a line of the ticket shop's cart holds. */
export interface VensaCartArticle {
  article_id: string;
  article_code: string;
  article_name: string;
  /** Rich text. */
  article_desc: string;
  article_detail: string;
  article_discount_value: number;
  /** In percent. Where it is missing, `article_discount_p` may hold it. */
  article_discount_rate: number;
  article_discount_p?: number;
  /** Kind of ticket; an insurance line ("ASSURANCE") needs no delivery. */
  article_eb_type: 'EBILLET_VENSA' | 'EBILLET_CINEMA' | 'SKIPASS' | 'RECHARGEMENT' | 'ASSURANCE';
  /** Delivered as an e-ticket. */
  article_is_eb: boolean;
  article_is_os: boolean;
  /** What the member pays for one. */
  article_quvo_price: number;
  /** What everybody else pays for one. */
  article_retail_price: number;
  article_state: boolean;
  article_type: 'CINE' | 'PARC' | 'SKI';

  // What the ticket has to say about its owner
  firstname_required: boolean;
  lastname_required: boolean;
  birthdate_required: boolean;
  session_start_required: boolean;
  insurance_required: boolean;

  start_at: string;
  end_at: string;
  is_available_date: boolean;
  nb_days: number;
  age_min: number;
  age_max: number;
  prices: unknown[];
  vat: number;
}

/** Quantity and prices of a line of the ticket shop's cart. */
export interface VensaCartDetail {
  cart_detail_id: number;
  article_id: string;
  cart_detail_name: string;
  cart_detail_detail: string;
  quantity: number;
  /** Paid for one. */
  price: number;
  /** Worth of one: the line saves the difference. */
  value: number;
  retail_price: number;
}

/** One line of the ticket shop's cart. */
export interface VensaCartLine {
  article_id: string;
  quantity: number;
  [field: string]: unknown;
}

/** The ticket shop's cart. `cart.total_quantity` is added by the application on every load. */
export interface VensaCartContent {
  cart?: {
    cart_id: number;
    cart_details?: { article: VensaCartArticle; cart_detail: VensaCartDetail }[];
    total_quantity?: number | string;
    [field: string]: unknown;
  };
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
