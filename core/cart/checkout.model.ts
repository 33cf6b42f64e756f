import type { CartDetail } from './cart.model';
import type { VensaCartLine, VensaDeliveryMethod } from './vensa-cart.model';

/** The delivery options of one retailer for its part of the main cart */
export interface DeliveryWay {
  retailer: { id: number; title: string; websettings?: string };
  products: { product_id: number; [field: string]: unknown }[];
  delivery: {
    code?: number;
    message?: string;
    message_code?: string;
    /** Options by code; empty if delivery is free */
    content?: { delivery_ways: Record<string, DeliveryWayOffer> } | null;
  };
}

export interface DeliveryWayOffer {
  title: string;
  description: string;
  price: number;
}

export interface SelectedDeliveryWay {
  retailer_id: number;
  price: number;
}

/** The ticket shop delivers the whole cart together. */
export interface SelectedVensaDelivery {
  retailer_id: 0;
  dmCode: string;
}

export type SelectedDeliveryMethod = SelectedDeliveryWay | SelectedVensaDelivery;

export interface CartDetailRetailerGroup {
  retailer: { id: number; title: string; code?: string; fees?: unknown[] };
  /** Missing if there is nothing to choose */
  deliveryWays?: Record<string, DeliveryWayOffer> | VensaDeliveryMethod[];
  cartDetails: (CartDetail | VensaCartLine)[];
}

/** `noUrlReason` when the member has reached the daily limit */
export const NO_URL_REASON_DAILY_LIMIT = 'd';

export interface PaymentLink {
  /** The card payment page; empty if card payment is not offered */
  url: string | null;
  /** Allows payment by cheque or transfer. */
  offlineAllow: boolean;
  noUrlReason?: string | null;
}

export interface CartStatus {
  id: number;
  state: number;
  transaction_status:
    'awaiting_payment' | 'payment_accepted' | 'payment_error' | 'payment_cancelled';
}

/** A line whose tickets need the names of their holders */
export interface ProductPersonalization {
  /** The line's id */
  id: number;
  product: {
    title?: string | null;
    /** The fields required for each holder */
    product_detail: {
      firstname_required?: boolean;
      lastname_required?: boolean;
      birthdate_required?: boolean;
      session_start_required?: boolean;
      /** "RECHARGEMENT": loaded onto an existing card */
      eb_type?: string;
    };
  };
  /** One entry per ticket */
  personalizations: TicketPersonalization[];
}

/** The holder of a ticket, as entered so far */
export interface TicketPersonalization {
  /** Missing until the first save */
  id?: number | null;
  firstname?: string | null;
  lastname?: string | null;
  /** Dates may include a time. */
  birthdate?: string | null;
  start_at?: string | null;
  insurance?: unknown;
  /** Available insurances; the first one is offered. */
  insurances?: { article_id: string; article_name: string; article_quvo_price: number }[];
}
