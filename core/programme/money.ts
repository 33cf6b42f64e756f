/**
 * Amounts of money. The API writes them in euros; whatever adds, compares or multiplies them does it in
 * whole cents, which never give 19.999999. `app-price` writes them.
 */

/** An amount in euros as whole cents; null where it is none. */
export function toCents(euros: unknown): number | null {
  const amount = typeof euros === 'string' && euros.trim() ? Number(euros) : euros;
  return typeof amount === 'number' && Number.isFinite(amount) ? Math.round(amount * 100) : null;
}

/** As the API wants it. */
export const toEuros = (cents: number): number => cents / 100;

/** What is left of an amount in cents after a discount in per cent. */
export const lessPercent = (cents: number, percent: number): number =>
  cents - Math.round((cents * percent) / 100);

/** How far an amount lies below another one: in per cent, with at most two decimals. */
export const percentBelow = (reference: number, amount: number): number =>
  reference ? Math.round(((reference - amount) * 10_000) / reference) / 100 : 0;

/** The reward points that an amount in cents is worth: a point that has begun counts as a whole one. */
export function pointsFor(cents: number, pointsPerEuro: number): number {
  // A product of fractions may lie a hair above the whole number that it is.
  return Math.ceil(Number(((cents * pointsPerEuro) / 100).toFixed(6)));
}
