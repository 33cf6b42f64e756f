/*
 * Checks `findWords` by joining its parts back into one string with brackets around the found
 * ones, so a row shows both the matches and the untouched rest.
 */
import { findWords } from './found-words';

describe('findWords', () => {
  it.each([
    ['Parcs d’attractions', 'PARCS', '[Parcs] d’attractions'],
    ['Parcs d’attractions', "d'at", 'Parcs [d’at]tractions'],
    ['Bien-être', 'etre', 'Bien-[être]'],
    ['Carte de 5 séances', 'seance carte', '[Carte] de 5 [séance]s'],
    ['Carte de 5 séances', '"carte de"', '[Carte de] 5 séances'],
    ['Carte de 5 séances', '"de carte"', null],
    ['Carte de 5 séances', 'carte film', null],
    ['Ananas', 'ana', '[Anana]s'],
    ['Ananas', '  ', null],
    ['Ananas', '"', null],
    ['🎁 Été', 'été', '🎁 [Été]'],
  ])('in "%s", "%s" finds %s', (text, query, expected) => {
    const parts = findWords(text, query);
    const shown = parts?.map((part) => (part.isFound ? `[${part.text}]` : part.text)).join('');
    // Without a match `shown` is undefined, and `?? null` makes it the null of the table.
    expect(shown ?? null).toBe(expected);
  });
});
