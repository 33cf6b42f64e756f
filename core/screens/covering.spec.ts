/*
 * Checks which covering a page gets, depending on its address, the session, the settings and the
 * date. The image's name tells whether the part for members or the one for visitors was chosen,
 * and `undefined` means no covering. A fake clock keeps the results independent of the day on
 * which the tests run.
 */
import type { Covering } from '../programme/covering.model';
import { coveringOf } from './covering';

describe('coveringOf', () => {
  const from = '2026-12-01T00:00:00.000Z';
  const to = '2027-01-15T00:00:00.000Z';
  const covering: Covering = {
    loggedIn: { isEnabled: true, planning: { from, to }, imageUrl: 'members.svg' },
    loggedOut: { isEnabled: true, planning: { from, to }, imageUrl: 'visitors.svg' },
  };
  // Visitors get the flag too, to prove that it has no effect for them.
  const everywhere: Covering = {
    loggedIn: { ...covering.loggedIn, isDisplayedGlobally: true },
    loggedOut: { ...covering.loggedOut, isDisplayedGlobally: true },
  };
  const shown = (settings: Covering | undefined, signedIn: boolean | undefined, url: string) =>
    coveringOf(settings, signedIn, url)?.imageUrl;

  // Lies between `from` and `to`, so the planning hides nothing unless a test moves the clock.
  beforeEach(() => vi.useFakeTimers({ now: Date.parse('2026-12-24T18:00:00Z') }));
  afterEach(() => vi.useRealTimers());

  // After the address come the image for members, the one for members if displayed globally, and
  // the one for visitors. '/fr' counts as a home page but '/nl' does not. Of the two addresses
  // with a store locator, only the shorter stays uncovered when the covering is global.
  it.each([
    ['/fr/home-connected?x=1', 'members.svg', 'members.svg', 'visitors.svg'],
    ['/fr', 'members.svg', 'members.svg', 'visitors.svg'],
    ['/nl', undefined, 'members.svg', undefined],
    ['/fr/cart', undefined, 'members.svg', undefined],
    ['/nl/store-locator', undefined, undefined, undefined],
    ['/fr/store-locator/list/storeLocator', undefined, 'members.svg', undefined],
  ])('%s', (url, member, memberEverywhere, visitor) => {
    expect(shown(covering, true, url)).toBe(member);
    expect(shown(everywhere, true, url)).toBe(memberEverywhere);
    expect([covering, everywhere].map((each) => shown(each, false, url))).toEqual([
      visitor,
      visitor,
    ]);
    // While the session is unknown, not even a global covering shows.
    expect(shown(everywhere, undefined, url)).toBeUndefined();
  });

  it('shows only if enabled, and between both dates', () => {
    // Both limits are exclusive: nothing shows exactly at `from` or `to`, but one millisecond
    // after `from` it does.
    for (const now of [from, to]) {
      vi.setSystemTime(now);
      expect(shown(covering, true, '/fr')).toBeUndefined();
    }
    vi.setSystemTime(Date.parse(from) + 1);
    expect(shown(covering, true, '/fr')).toBe('members.svg');
    expect(shown({ loggedIn: { ...covering.loggedIn, isEnabled: false } }, true, '/fr')).toBe(
      undefined,
    );
    // Enabled without a planning is not enough.
    expect(shown({ loggedIn: { isEnabled: true } }, true, '/fr')).toBeUndefined();
    expect(shown(undefined, true, '/fr')).toBeUndefined();
  });
});
