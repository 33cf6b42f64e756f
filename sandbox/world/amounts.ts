/** Amounts in `world` are whole cents. Requests and answers use euros. */
export const euros = (cents: number): number => cents / 100;

/** Converts euros to cents; `undefined` for anything but an amount. */
export function cents(text: string | undefined): number | undefined {
  const amount = text?.trim() ? Number(text) : NaN;
  return Number.isFinite(amount) ? Math.round(amount * 100) : undefined;
}

/** Subtracts a discount in per cent. */
export const lessPercent = (amount: number, percent: number): number =>
  amount - Math.round((amount * percent) / 100);

/** The discount from `value` to `price` in per cent, with at most two decimals. */
export const discount = (value: number, price: number): number =>
  value ? Math.round(((value - price) / value) * 10_000) / 100 : 0;
