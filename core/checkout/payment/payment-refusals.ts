import { answerOf } from '../../api/api-answer';
import type { FailureText } from '../../api/failure-text';
import { DELIVERY_FEE_REFUSED } from '../delivery-ways';

export interface PaymentRefusal {
  /** A text key or the API's message */
  text: string;
  params?: Record<string, unknown>;
  /** Address of the page where the member can solve the problem */
  place?: string;
  /** Navigation state for that page */
  state?: object;
  /** Milliseconds to read the text before that page opens */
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

/** Why a cart cannot be paid, and which page solves it. */
export function refusalOf(failure: unknown, texts: FailureText): PaymentRefusal {
  const { message, message_code: code = '', content } = answerOf(failure) ?? {};
  if (code === 'shop.error.insufficient_stock') {
    // This message is a text key with a placeholder for the product.
    const text = texts.reason({ message_code: message }) ?? texts.of(failure);
    return { text, params: { product: content }, place: '/quvo-cart/detail', pause: 5000 };
  }
  return {
    text: texts.of(failure, { messageFirst: code !== 'shop.error.invalid_address' }),
    place: places[code],
    state: code === FEE_REFUSED ? DELIVERY_FEE_REFUSED : undefined,
  };
}
