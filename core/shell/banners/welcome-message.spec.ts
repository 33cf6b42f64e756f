/*
 * Tests the choice of a variant and the insertion of names through direct function calls. The
 * choice depends on the current date, so its table runs on a fixed clock; the texts need none.
 */
import { addressedTo, chooseWelcomeMessage, type WelcomeMessage } from './welcome-message';

describe('welcome message', () => {
  const planning = { from: '2026-03-01T00:00', to: '2026-03-20T00:00' };
  const unforced: WelcomeMessage = {
    firstLogin: { isEnabled: true },
    lastLoginLessThan: { isEnabled: true, lastLoginDays: 7 },
    lastLoginMoreThan: { isEnabled: true, lastLoginDays: 7 },
  };
  const all = { ...unforced, forced: { isEnabled: true, planning } };
  // With `firstLogin` off, a missing or unreadable date becomes NaN, which fits neither of the two
  // remaining variants.
  const off = { ...unforced, firstLogin: { isEnabled: false } };

  it.each([
    ['forced', all, null],
    ['firstLogin', unforced, null],
    ['firstLogin', unforced, ''],
    ['nothing', off, null],
    ['nothing', off, 'yesterday'],
    ['lastLoginLessThan', unforced, '04/03/2026'],
    ['lastLoginLessThan', unforced, '04-03-2026 23:10'],
    ['lastLoginMoreThan', unforced, '03/03/2026'],
    ['lastLoginMoreThan', unforced, '28/12/2025'],
    ['nothing', { forced: { isEnabled: true, planning: { from: planning.from } } }, null],
  ] as const)('%s', (kind, messages: WelcomeMessage, lastLogin) => {
    // Seven days before this moment is 3 March at 15:00. Midnight on 4 March is later, so
    // `lastLoginLessThan` applies; midnight on 3 March is earlier, so `lastLoginMoreThan` does.
    vi.useFakeTimers({ now: new Date(2026, 2, 10, 15) });
    // `toBe` compares by identity: the variant itself must come back, not a copy.
    const expected = kind === 'nothing' ? undefined : messages[kind];
    expect(chooseWelcomeMessage(messages, lastLogin)).toBe(expected);
    vi.useRealTimers();
  });

  // The absent last name leaves nothing behind, while single braces and unknown placeholders stay.
  it('escapes names, and keeps other braces', () => {
    expect(
      addressedTo(
        { firstname: '<img src=x onerror="a()">&' },
        '{{userFirstname}}{{ userLastname }} {userFirstname} {{other}}',
      ),
    ).toBe('&#60;img src=x onerror=&#34;a()&#34;&#62;&#38; {userFirstname} {{other}}');
  });

  it.each([
    [
      '<p>Bienvenue au Club, {{ userFirstname }} ! <a>Suite</a></p>',
      '<p>Bienvenue au Club\u00a0! <a>Suite</a></p>',
    ],
    ['Welkom, {{userFirstname}} {{userLastname}}!', 'Welkom!'],
    ['<p>{{ userFirstname }}, vous nous avez manqué.</p>', '<p>Vous nous avez manqué.</p>'],
  ])('removes the comma around a missing name: %s', (message, read) =>
    expect(addressedTo({ firstname: null }, message)).toBe(read),
  );
});
