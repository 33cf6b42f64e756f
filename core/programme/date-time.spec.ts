/*
 * Checks that API date-times and ISO texts are read as the right moment, in local time unless an
 * offset is given.
 */
import { dateTimeText, readDateTime } from './date-time';

it.each([
  ['2026-08-12 09:30:00', new Date(2026, 7, 12, 9, 30).getTime()],
  ['2026-08-12', new Date(2026, 7, 12).getTime()],
  ['2026-08-12T09:30:00+0200', Date.UTC(2026, 7, 12, 7, 30)],
  ['2026-08-12T09:30:00.000Z', Date.UTC(2026, 7, 12, 9, 30)],
  ['12/08/2026', NaN],
  [null, NaN],
])('reads %s', (text, moment) => {
  expect(readDateTime(text)).toBe(moment);
  // NaN is falsy, so unreadable texts skip the round trip.
  if (moment) expect(readDateTime(dateTimeText(new Date(moment)))).toBe(moment);
});
