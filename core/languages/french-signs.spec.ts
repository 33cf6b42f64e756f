/*
 * Runs a nested catalogue through withJoinedSigns, so the descent into groups is checked too.
 */
import { withJoinedSigns } from './french-signs';

describe('French signs', () => {
  it('get non-breaking spaces, except in tags and placeholders', () => {
    // The "?" and ":" within the braces and the "!" within the title attribute keep their ordinary
    // spaces.
    expect(
      withJoinedSigns({
        title: 'Une question ?',
        cart: {
          total: 'Total : {{ amount ? amount : 0 }} €',
          card: '<a title="Ma carte !" href="/fr">« Ma carte »</a> : −20 %',
          plain: 'Bonjour, Lotte',
        },
      }),
    ).toEqual({
      title: 'Une question\u00a0?',
      cart: {
        total: 'Total\u00a0: {{ amount ? amount : 0 }}\u00a0€',
        card: '<a title="Ma carte !" href="/fr">«\u00a0Ma carte\u00a0»</a>\u00a0: −20\u00a0%',
        plain: 'Bonjour, Lotte',
      },
    });
  });
});
