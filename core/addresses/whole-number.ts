/** The number that a piece of an address is written as; null for any other text. */
export const wholeNumber = (text: string | null | undefined): number | null =>
  text && /^\d+$/.test(text) ? Number(text) : null;
