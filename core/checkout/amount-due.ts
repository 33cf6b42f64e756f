import { createSelector } from '@ngrx/store';
import type { Cart } from '../cart/cart.model';
import { selectCart } from '../cart/shop.selectors';
import { toCents } from '../programme/money';

/** What gift codes leave to pay, in cents: less than nothing where they are worth more than the cart. */
export function centsLeft({ total_global, giftCodeUsages }: Cart): number {
  const values = (giftCodeUsages ?? []).map(({ giftCode }) => toCents(giftCode?.value) ?? 0);
  // A cart that does not tell its total is not free.
  return values.reduce((left, value) => left - value, toCents(total_global) ?? NaN);
}

/** What the member pays for the main cart: the one place that says so. */
export const selectAmountDue = createSelector(selectCart, (cart) => {
  const left = cart ? centsLeft(cart) : NaN;
  return { cents: Math.max(left, 0), isFree: left <= 0, isOverflow: left < 0 };
});
