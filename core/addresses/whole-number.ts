/** Reads a whole number from a URL segment; null for other text. */
export const wholeNumber = (text: string | null | undefined): number | null =>
  text && /^\d+$/.test(text) ? Number(text) : null;
