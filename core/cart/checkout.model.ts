import type { CartDetail } from './cart.model';
import type { VensaCartLine, VensaDeliveryMethod } from './vensa-cart.model';

/** How a retailer can send its part of a main cart. */
export interface DeliveryWay {
  retailer: { id: number; title: string; websettings?: string };
  products: { product_id: number; [field: string]: unknown }[];
  delivery: {
    code?: number;
    message?: string;
    message_code?: string;
    /** Ways by their code; none where delivery costs nothing. */
    content?: { delivery_ways: Record<string, DeliveryWayOffer> } | null;
  };
}

export interface DeliveryWayOffer {
  title: string;
  description: string;
  price: number;
}

/** The way that the member chose for a retailer's part of the cart. */
export interface SelectedDeliveryWay {
  retailer_id: number;
  price: number;
}

/** The ticket shop sends the whole cart in one way. */
export interface SelectedVensaDelivery {
  retailer_id: 0;
  dmCode: string;
}

export type SelectedDeliveryMethod = SelectedDeliveryWay | SelectedVensaDelivery;

/** The lines of a cart that one retailer sends together. */
export interface CartDetailRetailerGroup {
  retailer: { id: number; title: string; code?: string; fees?: unknown[] };
  /** None where there is nothing to choose */
  deliveryWays?: Record<string, DeliveryWayOffer> | VensaDeliveryMethod[];
  cartDetails: (CartDetail | VensaCartLine)[];
}

/** `noUrlReason` of a member who has reached the day's limit */
export const NO_URL_REASON_DAILY_LIMIT = 'd';

export interface PaymentLink {
  /** The page where cards are charged; empty where there is none. */
  url: string | null;
  /** By cheque or transfer */
  offlineAllow: boolean;
  noUrlReason?: string | null;
}

export interface CartStatus {
  id: number;
  state: number;
  transaction_status:
    'awaiting_payment' | 'payment_accepted' | 'payment_error' | 'payment_cancelled';
}

/** A line whose tickets are in somebody's name. */
export interface ProductPersonalization {
  /** The line's */
  id: number;
  product: {
    title: string;
    /** What each ticket has to say of its holder */
    product_detail: {
      firstname_required?: boolean;
      lastname_required?: boolean;
      birthdate_required?: boolean;
      session_start_required?: boolean;
      /** "RECHARGEMENT" for a ticket that is loaded onto a card */
      eb_type?: string;
    };
  };
  /** One a ticket */
  personalizations: TicketPersonalization[];
}

/** Whom a ticket is for, as far as the member has said. */
export interface TicketPersonalization {
  /** From the first save on */
  id?: number | null;
  firstname?: string | null;
  lastname?: string | null;
  /** Dates come with a time or without. */
  birthdate?: string | null;
  start_at?: string | null;
  insurance?: unknown;
  /** What it can be insured with; the first one counts. */
  insurances?: { article_id: string; article_name: string; article_quvo_price: number }[];
}
