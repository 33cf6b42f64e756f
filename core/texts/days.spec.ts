/*
 * Runs `formatDays` in French and Dutch over single days, ranges and a null start.
 */
import { formatDays } from './days';

it.each([
  ['fr', '2026-08-12', undefined, '12 août 2026'],
  ['fr', '2026-08-12 23:30:00', '2026-08-14 00:00:00', '12–14 août 2026'],
  ['nl', '2026-08-31', '2026-09-02', '31 augustus – 2 september 2026'],
  ['nl', '2026-08-12', '2026-08-12', '12 augustus 2026'],
  ['fr', null, '2026-08-12', null],
])('in %s, from %s to %s: %s', (language, start, end, expected) => {
  // Intl may put special spaces around the dash, so whitespace becomes plain before comparing.
  expect(formatDays(language, start, end)?.replaceAll(/\s/g, ' ') ?? null).toBe(expected);
});
