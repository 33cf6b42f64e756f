/*
 * Checks the cent arithmetic at its edges: unreadable amounts, rounding, a reference of zero and
 * floating-point excess.
 */
import { lessPercent, percentBelow, pointsFor, toCents } from './money';

describe('money', () => {
  it.each([
    [19.99, 1999],
    ['4.35', 435],
    [0, 0],
    [null, null],
    [undefined, null],
    ['', null],
    ['free', null],
    [Infinity, null],
  ])('reads %o as %o cents', (euros, cents) => {
    expect(toCents(euros)).toBe(cents);
  });

  // The discount is rounded, not the rest: 12.5 per cent of 999 is 124.875, so 125 is taken off
  // and 874 remains.
  it.each([
    [5000, 10, 4500],
    [999, 12.5, 874],
    [2500, 0, 2500],
  ])('%i cents minus %d per cent: %i', (cents, percent, left) => {
    expect(lessPercent(cents, percent)).toBe(left);
  });

  it.each([
    [2000, 1800, 10],
    [300, 200, 33.33],
    [0, 200, 0],
  ])('from %i to %i cents: a discount of %d per cent', (reference, amount, percent) => {
    expect(percentBelow(reference, amount)).toBe(percent);
  });

  // 10,000 cents at 0.07 come out slightly above 7 in floating point; without the cut to six
  // decimals they would give 8 points. 333 at 0.3 is 0.999, which rounds up to 1.
  it.each([
    [110, 10, 11],
    [3000, 0.5, 15],
    [333, 0.3, 1],
    [10_000, 0.07, 7],
    [0, 10, 0],
  ])('%i cents at %d points per euro: %i points', (cents, ratio, points) => {
    expect(pointsFor(cents, ratio)).toBe(points);
  });
});
