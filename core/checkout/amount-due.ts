import { createSelector } from '@ngrx/store';
import type { Cart } from '../cart/cart.model';
import { selectCart } from '../cart/shop.selectors';
import { toCents } from '../programme/money';

/** Total minus gift codes in cents; negative if the codes exceed the total. */
export function centsLeft({ total_global, giftCodeUsages }: Cart): number {
  const values = (giftCodeUsages ?? []).map(({ giftCode }) => toCents(giftCode?.value) ?? 0);
  // Without a total, the cart is not free.
  return values.reduce((left, value) => left - value, toCents(total_global) ?? NaN);
}

/** What the member has to pay for the main cart. */
export const selectAmountDue = createSelector(selectCart, (cart) => {
  const left = cart ? centsLeft(cart) : NaN;
  return { cents: Math.max(left, 0), isFree: left <= 0, isOverflow: left < 0 };
});
