/** Amounts are whole cents in this world. They come in and go out as euros. */
export const euros = (cents: number): number => cents / 100;

/** The cents of an amount in euros that came in as text; `undefined` where it is none. */
export function cents(text: string | undefined): number | undefined {
  const amount = text?.trim() ? Number(text) : NaN;
  return Number.isFinite(amount) ? Math.round(amount * 100) : undefined;
}

/** What is left of an amount after a discount in per cent, to the cent. */
export const lessPercent = (amount: number, percent: number): number =>
  amount - Math.round((amount * percent) / 100);

/** The discount between two amounts, in per cent with at most two decimals. */
export const discount = (value: number, price: number): number =>
  value ? Math.round(((value - price) / value) * 10_000) / 100 : 0;
