/**
 * Money. The API sends euros; calculate with whole cents, to avoid floating-point errors. The
 * component `app-price` formats amounts.
 */

/** Converts euros to cents; null if it is no amount. */
export function toCents(euros: unknown): number | null {
  const amount = typeof euros === 'string' && euros.trim() ? Number(euros) : euros;
  return typeof amount === 'number' && Number.isFinite(amount) ? Math.round(amount * 100) : null;
}

/** For the API */
export const toEuros = (cents: number): number => cents / 100;

/** An amount in cents after a discount in per cent. */
export const lessPercent = (cents: number, percent: number): number =>
  cents - Math.round((cents * percent) / 100);

/** The discount from one amount to another, in per cent with at most two decimals. */
export const percentBelow = (reference: number, amount: number): number =>
  reference ? Math.round(((reference - amount) * 10_000) / reference) / 100 : 0;

/** Reward points for an amount in cents, rounded up. */
export function pointsFor(cents: number, pointsPerEuro: number): number {
  // Floating-point errors must not round up to the next point.
  return Math.ceil(Number(((cents * pointsPerEuro) / 100).toFixed(6)));
}
