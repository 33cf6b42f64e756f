import type { CartEditMode } from './cart.model';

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

/** One line of the ticket shop's cart as the screens use it: the article, and how many. */
export type VensaCartLine = Partial<VensaCartArticle> & {
  article_id: string;
  /** May arrive as text. */
  quantity: number | string;
};

/** Who gets the tickets, and where. */
export interface VensaCartDelivery {
  id?: number;
  cart_id?: number;
  dm_code?: string;
  firstname: string;
  lastname: string;
  email: string;
  phone_code?: string;
  phone_number: string;
  address: string;
  address_complement?: string;
  zipcode: string;
  city: string;
  country: string;
}

/** One way in which the ticket shop delivers a cart. */
export interface VensaDeliveryMethod {
  dm_code: string;
  dm_price: number;
  [field: string]: unknown;
}

export interface VensaCart {
  cart_id: number;
  /** What the lines cost, without fees */
  cart_total?: number;
  cart_state?: unknown;
  cart_transaction_status?: string;
  management_fees?: number;
  /** Missing until one is chosen */
  cart_delivery_method?: VensaDeliveryMethod | null;
  cart_delivery?: VensaCartDelivery | null;
  cart_user?: VensaCartDelivery | null;
  cart_details?: { article: VensaCartArticle; cart_detail: VensaCartDetail }[];
  created_at?: string;
  updated_at?: string;
  vensa_num_command?: string | null;
  /** The API does not count: the application does, on every load. */
  total_quantity?: number | string;
}

/** The ticket shop's cart, as the programme API returns it. */
export interface VensaCartContent {
  cart?: VensaCart;
  cart_detail: VensaCartLine[];
  cart_user?: VensaCartDelivery | null;
}

export interface EditVensaCartPayload {
  article: { article_id: string };
  quantity: number;
  mode: CartEditMode;
  startDate?: string;
  endDate?: string;
}
