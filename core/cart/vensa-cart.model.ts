import type { CartEditMode } from './cart.model';

export interface VensaCartArticle {
  article_id: string;
  article_code: string;
  article_name: string;
  /** HTML */
  article_desc: string;
  article_detail: string;
  article_discount_value: number;
  /** In percent. Some records have `article_discount_p` instead. */
  article_discount_rate: number;
  article_discount_p?: number;
  /** An insurance ("ASSURANCE") needs no delivery. */
  article_eb_type?:
    'EBILLET_VENSA' | 'EBILLET_CINEMA' | 'SKIPASS' | 'RECHARGEMENT' | 'ASSURANCE' | null;
  /** E-ticket */
  article_is_eb: boolean;
  article_is_os: boolean;
  /** Unit price for members */
  article_quvo_price: number;
  /** Public unit price */
  article_retail_price: number;
  article_state: boolean;
  article_type: 'CINE' | 'PARC' | 'SKI';

  // Details required for the ticket holder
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

export interface VensaCartDetail {
  cart_detail_id: number;
  article_id: string;
  cart_detail_name: string;
  cart_detail_detail: string;
  quantity: number;
  /** Unit price after discount */
  price: number;
  /** Unit price before discount */
  value: number;
  retail_price: number;
}

/** A line of the ticket shop's cart: an article with its quantity */
export type VensaCartLine = Partial<VensaCartArticle> & {
  article_id: string;
  quantity: number;
};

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

export interface VensaDeliveryMethod {
  dm_code: string;
  dm_price: number;
  [field: string]: unknown;
}

export interface VensaCart {
  /** 0 before the first ticket */
  cart_id: number;
  /** Total without fees */
  cart_total?: number;
  cart_state?: unknown;
  cart_transaction_status?: string;
  management_fees?: number;
  /** Missing until the member chooses one */
  cart_delivery_method?: VensaDeliveryMethod | null;
  cart_delivery?: VensaCartDelivery | null;
  cart_user?: VensaCartDelivery | null;
  cart_details?: { article: VensaCartArticle; cart_detail: VensaCartDetail }[];
  created_at?: string;
  updated_at?: string;
  vensa_num_command?: string | null;
  /** Added by the application after each fetch */
  total_quantity?: number;
}

/** The answer to a request for the ticket shop's cart */
export interface VensaCartContent {
  cart: VensaCart;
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
