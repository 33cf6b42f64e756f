/**
 * Matches tags and placeholders, which stay unchanged, or a space next to a French punctuation
 * mark.
 */
const SPACE_AT_SIGN = /<[^>]*>|\{\{.*?\}\}|(?<=\S) (?=[:;?!»%€])|(?<=«) /g;

/**
 * Replaces the spaces around French punctuation with non-breaking ones. Other languages have no
 * such spaces.
 */
export function joinFrenchSigns(text: string): string {
  return text.replace(SPACE_AT_SIGN, (found) => (found === ' ' ? '\u00a0' : found));
}

/** Applies it to the whole catalogue. */
export function withJoinedSigns<T>(texts: T): T {
  if (typeof texts === 'string') return joinFrenchSigns(texts) as T;
  if (typeof texts !== 'object' || texts === null) return texts;
  return Object.fromEntries(
    Object.entries(texts).map(([name, text]) => [name, withJoinedSigns(text as unknown)]),
  ) as T;
}
