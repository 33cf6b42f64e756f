import type { QuantityLimits } from './cart.model';

/** What keeps a member from buying a product in the number that was chosen. */
export interface QuantitySelectorError {
  /** "min" and "max" come from the selector, the others from a refused add to the cart. */
  type: 'min' | 'max' | 'cart_max' | 'other_error';
  /** The selector's: the number was typed or picked, and stays. Otherwise a button was pressed in vain. */
  isOverLimit?: boolean;
  limit: number;
  /** "cart_max": how many the cart holds already, and of what */
  cartQuantity?: number;
  productName?: string;
  /** "other_error": what the API said */
  message?: string;
}

const isLimit = (limit: number | null | undefined): limit is number =>
  limit !== null && limit !== undefined;

/** How many can be had at most; undefined where nobody counts. */
export function maxQuantity(product?: QuantityLimits | null): number | undefined {
  const limits = [product?.max_qty, product?.max_available].filter(isLimit);
  return limits.length ? Math.min(...limits) : undefined;
}

/** The limit that a number breaks, if any. A maximum of 0 is none. */
export function findBreach(
  quantity: number,
  product?: QuantityLimits | null,
): { type: 'min' | 'max'; limit: number } | null {
  const least = product?.min_qty || 0;
  if (quantity <= 0 || quantity < least) return { type: 'min', limit: least };
  const most = maxQuantity(product);
  return most && quantity > most ? { type: 'max', limit: most } : null;
}
