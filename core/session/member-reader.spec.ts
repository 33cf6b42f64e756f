/*
 * Checks that consents given as numbers or as text are read as numbers, while unanswered values
 * stay unchanged.
 */
import { asMember } from './member-reader';

describe('asMember', () => {
  it.each([
    [1, 1],
    ['1', 1],
    ['0', 0],
    ['', ''],
    [null, null],
    [undefined, undefined],
  ])('reads the consent %o as %o', (written, consent) => {
    const member = asMember({ id: 7, optIn: written, optInClient: written });
    expect([member?.optIn, member?.optInClient]).toEqual([consent, consent]);
  });
});
