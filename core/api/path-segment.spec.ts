/*
 * Checks that separators, percent signs and dots stay inside one encoded segment, and that text
 * which would change the path throws.
 */
import { pathSegment } from './path-segment';

describe('pathSegment', () => {
  it.each([
    [12, '12'],
    ['a/b?c#d', 'a%2Fb%3Fc%23d'],
    ['../user', '..%2Fuser'],
    ['%2e%2e', '%252e%252e'],
    ['…', '%E2%80%A6'],
  ])('keeps %j inside its segment', (text, segment) => expect(pathSegment(text)).toBe(segment));

  it.each(['', '.', '..'])('refuses %j', (text) => expect(() => pathSegment(text)).toThrow());
});
