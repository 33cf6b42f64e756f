import type { Cart } from '../cart/cart.model';

/** The order that a cart has become, as the API tells of it at that moment. */
export interface CartHistoric {
  id: number;
  /** What the member calls the order by */
  reference: string;
  cart?: Cart;
  state: number;
  /** 0 by cheque, 1 by transfer */
  offline_payment_type?: number | null;
  management_fee: number;
  delivery_fee: number;
  total_products: number;
  total_global: number;
  created_at: string;
  updated_at: string;
  gift_code_usages?: { gift_code: { code?: string; value: number } }[];
  [field: string]: unknown;
}
