/*
 * Checks `PhonePipe` with a regexp that has no global flag, from ordinary and overlong numbers
 * down to a lone digit and an empty string.
 */
import { PhonePipe } from './phone.pipe';

describe('PhonePipe', () => {
  it.each([
    ['02/123.45.67', '(02)12 34 56 7'],
    ['0612345678', '(06)12 34 56 78 '],
    ['06 12 34 56 78', '(06)12 34 56 78 '],
    ['+32498765432', '(32)49 87 65 43 2'],
    ['1234567890123456', '(12)34 56 78 90 123456'],
    ['5', '(5 '],
    ['-', ' '],
    ['', null],
  ])('writes "%s" as "%s"', (value, text) => {
    expect(new PhonePipe().transform(value, /[^\d\s]/)).toBe(text);
  });
});
