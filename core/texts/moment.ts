import { isValid, parseISO } from 'date-fns';

/**
 * A date and time of the API, in the device's time zone: "2026-12-24 23:59:59", or a record with that text
 * as `date`. Null if it is neither.
 */
export function readMoment(value: unknown): Date | null {
  const text: unknown =
    typeof value === 'object' && value !== null && 'date' in value ? value.date : value;
  const moment = parseISO(typeof text === 'string' ? text : '');
  return isValid(moment) ? moment : null;
}

/** False for a missing date */
export function isOver(value: unknown): boolean {
  const moment = readMoment(value);
  return moment !== null && moment.getTime() < Date.now();
}
