import type { ApiAnswer } from '../../api/api-answer';
import { UNKNOWN_FAILURE } from '../../api/api-answer';
import { DELIVERY_FEE_REFUSED } from '../delivery-ways';

export interface PaymentRefusal {
  /** What the member reads: a key, or the API's own words */
  text: string;
  params?: Record<string, unknown>;
  /** Where the matter can be put right */
  place?: string;
  /** What that page has to know, as state of the navigation */
  state?: object;
  /** Milliseconds to read it before that */
  pause?: number;
}

export const FEE_REFUSED = 'shop.error.inconsistent_delivery_fee';

const places: Readonly<Record<string, string>> = {
  'shop.error.invalid_total': '/quvo-cart',
  'shop.error.invalid_address': '/cart',
  [FEE_REFUSED]: '/quvo-cart/delivery',
  'vensa.cart.no_delivery_selected': '/quvo-cart/delivery',
  'shop.error.cart_already_paid': '/account/orders',
};

/** Why a cart cannot be paid, and what to do about it. */
export function refusalOf(answer: ApiAnswer | null): PaymentRefusal {
  const { message, message_code: code = '', content } = answer ?? {};
  if (code === 'shop.error.insufficient_stock') {
    const params = { product: content };
    return { text: `ZELBO.${message ?? code}`, params, place: '/quvo-cart/detail', pause: 5000 };
  }
  const text = code === 'shop.error.invalid_address' ? `ZELBO.${code}` : message;
  const state = code === FEE_REFUSED ? DELIVERY_FEE_REFUSED : undefined;
  return { text: text || UNKNOWN_FAILURE, place: places[code], state };
}
