/**
 * Formats a day or a range: "12–14 août 2026". Takes dates of the API ("2026-08-12", with or without a time);
 * null if `start` is no date.
 */
export function formatDays(language: string, start: unknown, end: unknown = start): string | null {
  const [first, last] = [readDay(start), readDay(end)];
  if (first === null) return null;
  const format = new Intl.DateTimeFormat(language, { dateStyle: 'long', timeZone: 'UTC' });
  return last !== null && last > first ? format.formatRange(first, last) : format.format(first);
}

/** UTC, so that no time zone moves the day. */
function readDay(text: unknown): number | null {
  const [, year, month, day] = /^(\d{4})-(\d{2})-(\d{2})/.exec(String(text)) ?? [];
  return day ? Date.UTC(Number(year), Number(month) - 1, Number(day)) : null;
}
