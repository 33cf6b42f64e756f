/*
 * Keeps the known gift codes and attaches them to carts. A typed text is matched to a code of the
 * state, checked against those already in the cart, and stored as a usage with an id of its own,
 * by which it can be removed again. Carts hold the same code objects as the list, so a code that
 * is marked as used counts as spent in each cart that holds it. That is why carts need another
 * check after codes were applied.
 */
import { Slice, State } from '../state';
import { dayIn } from './days';
import { Refused } from './refused';

export interface GiftCode {
  readonly code: string;
  /** In cents. */
  readonly value: number;
  /** Can be combined with other codes. */
  readonly cumulative: boolean;
  /**
   * Last valid day, as a `Day` string; without it the code does not expire.
   */
  readonly until?: string;
  isUsed?: boolean;
}

export interface GiftCodeUsage {
  readonly id: number;
  /**
   * The object from the state's list, not a copy; the check for duplicates compares identity.
   */
  readonly giftCode: GiftCode;
}

/** A cart, as far as its codes are concerned. */
interface CartWithCodes {
  readonly id: number;
  giftCodes: GiftCodeUsage[];
}

export const giftCodes = new Slice((): GiftCode[] => [
  { code: 'MERCI10', value: 1000, cumulative: true },
  { code: 'BEDANKT5', value: 500, cumulative: true },
  // The total of the demo member's cart.
  { code: 'CADEAU80', value: 8000, cumulative: true },
  { code: 'GRAND200', value: 20000, cumulative: true },
  { code: 'SOLO25', value: 2500, cumulative: false },
  { code: 'DEJAVU', value: 1500, cumulative: true, isUsed: true },
  { code: 'HIER', value: 1500, cumulative: true, until: dayIn(-1) },
]);

/**
 * Day strings sort by date, so `<` is enough. A code that ends today is still valid.
 */
const isOver = ({ isUsed, until }: GiftCode) => isUsed || (until !== undefined && until < dayIn(0));

export function applyGiftCode(cart: CartWithCodes, text: string, state: State): void {
  const wanted = text.trim().toUpperCase();
  const giftCode = giftCodes.of(state).find(({ code }) => code === wanted);
  if (!giftCode) {
    throw new Refused('gift_code.error.unknown');
  }
  // Comes before `isOver`, which is also true for used codes and would report them as expired.
  if (giftCode.isUsed) {
    throw new Refused('gift_code.error.used');
  }
  if (isOver(giftCode)) {
    throw new Refused('gift_code.error.expired');
  }
  const others = cart.giftCodes.map((usage) => usage.giftCode);
  if (others.includes(giftCode)) {
    throw new Refused('gift_code.error.already_applied');
  }
  // A code that cannot be combined is accepted only in a cart without codes. SOLO25 after MERCI10
  // is refused, and so is MERCI10 after SOLO25.
  if (others.length && ![giftCode, ...others].every(({ cumulative }) => cumulative)) {
    throw new Refused('gift_code.error.not_cumulative');
  }
  // Counts up from ten times the cart's id: cart 4101 gives 41011, then 41012. Using the highest
  // id and not the number of codes avoids a duplicate after an earlier one is removed.
  const id = Math.max(cart.id * 10, ...cart.giftCodes.map((usage) => usage.id)) + 1;
  cart.giftCodes.push({ id, giftCode });
}

export function removeGiftCode(cart: CartWithCodes, id: number): void {
  if (!cart.giftCodes.some((usage) => usage.id === id)) {
    throw new Refused('gift_code.error.unknown');
  }
  cart.giftCodes = cart.giftCodes.filter((usage) => usage.id !== id);
}

/** Removes codes that were used or have expired in the meantime. Returns whether there were any. */
export function dropSpentCodes(cart: CartWithCodes): boolean {
  const good = cart.giftCodes.filter(({ giftCode }) => !isOver(giftCode));
  const dropped = good.length < cart.giftCodes.length;
  cart.giftCodes = good;
  return dropped;
}
