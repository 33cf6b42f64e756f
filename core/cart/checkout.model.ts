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
  product: { title: string; [field: string]: unknown };
  personalizations: Record<string, unknown>[];
}
