import type { Cart, CartDetail } from '../cart/cart.model';
import { centsLeft } from './amount-due';

/** Neither absent fields nor the order of the lines make a difference. */
const lineKey = ({ id, product, quantity, value, start_date, end_date }: CartDetail): string =>
  [id, product?.id, quantity, value, start_date, end_date].join('/');

const summaryOf = (cart: Cart): string =>
  [cart.id, centsLeft(cart), ...cart.cart_details.map(lineKey).sort()].join(' ');

/**
 * The page that shows what has changed in the cart since the member checked it; null if nothing has. An address that
 * was added is no change: the member's own choice may arrive late.
 */
export function pageOfChange(checked: Cart, current: Cart): string | null {
  const hasLostAddress = (['address', 'billingAddress'] as const).some(
    (kind) => checked[kind]?.id && checked[kind].id !== current[kind]?.id,
  );
  if (hasLostAddress) return '/quvo-cart/delivery';
  return summaryOf(checked) === summaryOf(current) ? null : '/quvo-cart/summary';
}
