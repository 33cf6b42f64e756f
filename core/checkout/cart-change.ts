import type { Cart, CartDetail } from '../cart/cart.model';
import { centsLeft } from './amount-due';

/** Neither absent fields nor the order of the lines make a difference. */
const lineKey = ({ id, product, quantity, value, start_date, end_date }: CartDetail): string =>
  [id, product?.id, quantity, value, start_date, end_date].join('/');

const summaryOf = (cart: Cart): string =>
  [cart.id, centsLeft(cart), ...cart.cart_details.map(lineKey).sort()].join(' ');

/** False if one of the carts has no number. Fewer points are no change: some may have been taken already. */
const costsMorePoints = (checked: Cart, current: Cart): boolean =>
  (current.totalRewardPoints ?? 0) > (checked.totalRewardPoints ?? Infinity);

/**
 * The page that shows what has changed in the cart since the member checked it; null if nothing has. A
 * newly selected address is no change: the answer to the member's own selection may arrive late.
 */
export function pageOfChange(checked: Cart, current: Cart): string | null {
  const hasLostAddress = (['address', 'billingAddress'] as const).some(
    (kind) => checked[kind]?.id && checked[kind].id !== current[kind]?.id,
  );
  if (hasLostAddress) return '/quvo-cart/delivery';
  const isSame = summaryOf(checked) === summaryOf(current) && !costsMorePoints(checked, current);
  return isSame ? null : '/quvo-cart/summary';
}
