/**
 * "2024-03-05 10:00:00", or a record with that text, gives "05", "03", "2024". Dates are not converted
 * between time zones.
 */
export function readDay(date: unknown): [day: string, month: string, year: string] | null {
  const text = typeof date === 'string' ? date : textOf(date);
  const [, year, month, day] = /^\s*(\d{4})-(\d{2})-(\d{2})(?!\d)/.exec(text) ?? [];
  return day ? [day, month, year] : null;
}

function textOf(date: unknown): string {
  const { date: text, timezone, timezone_type } = (date ?? {}) as Record<string, unknown>;
  return typeof text === 'string' && timezone && timezone_type ? text : '';
}
