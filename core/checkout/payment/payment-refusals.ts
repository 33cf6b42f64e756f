import { answerOf } from '../../api/api-answer';
import type { FailureText } from '../../api/failure-text';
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
export function refusalOf(failure: unknown, texts: FailureText): PaymentRefusal {
  const { message, message_code: code = '', content } = answerOf(failure) ?? {};
  if (code === 'shop.error.insufficient_stock') {
    // This message is the key of a text, which names the product.
    const text = texts.reason({ message_code: message }) ?? texts.of(failure);
    return { text, params: { product: content }, place: '/quvo-cart/detail', pause: 5000 };
  }
  return {
    text: texts.of(failure, { messageFirst: code !== 'shop.error.invalid_address' }),
    place: places[code],
    state: code === FEE_REFUSED ? DELIVERY_FEE_REFUSED : undefined,
  };
}
