/** Tags and values to fill in stay as they are; outside them, the space before or after a French sign. */
const SPACE_AT_SIGN = /<[^>]*>|\{\{.*?\}\}|(?<=\S) (?=[:;?!»%€])|(?<=«) /g;

/**
 * French writes a space around some signs, at which no line may break; who writes the texts types a plain
 * one. Other languages write these signs without a space, and stay as they are.
 */
export function joinFrenchSigns(text: string): string {
  return text.replace(SPACE_AT_SIGN, (found) => (found === ' ' ? '\u00a0' : found));
}

/** The whole catalogue, level by level. */
export function withJoinedSigns<T>(texts: T): T {
  if (typeof texts === 'string') return joinFrenchSigns(texts) as T;
  if (typeof texts !== 'object' || texts === null) return texts;
  return Object.fromEntries(
    Object.entries(texts).map(([name, text]) => [name, withJoinedSigns(text as unknown)]),
  ) as T;
}
