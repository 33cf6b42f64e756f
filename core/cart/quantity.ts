import type { QuantityLimits } from './cart.model';

/** Why the chosen quantity cannot be bought */
export interface QuantitySelectorError {
  /** "min" and "max": reported by the selector; the others: refused by the API */
  type: 'min' | 'max' | 'cart_max' | 'other_error';
  /** True if the invalid number was typed or picked and is still selected */
  isOverLimit?: boolean;
  limit: number;
  /** "cart_max": the product and its quantity in the cart */
  cartQuantity?: number;
  productName?: string;
  /** "other_error": the API's message */
  message?: string;
}

const isLimit = (limit: number | null | undefined): limit is number =>
  limit !== null && limit !== undefined;

/** Undefined if there is no maximum */
export function maxQuantity(product?: QuantityLimits | null): number | undefined {
  const limits = [product?.max_qty, product?.max_available].filter(isLimit);
  return limits.length ? Math.min(...limits) : undefined;
}

/** The limit that a quantity breaks, if any. A maximum of 0 means no limit. */
export function findBreach(
  quantity: number,
  product?: QuantityLimits | null,
): { type: 'min' | 'max'; limit: number } | null {
  const minimum = product?.min_qty || 0;
  if (quantity <= 0 || quantity < minimum) return { type: 'min', limit: minimum };
  const maximum = maxQuantity(product);
  return maximum && quantity > maximum ? { type: 'max', limit: maximum } : null;
}
