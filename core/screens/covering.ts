import { matchesUrlRules, type UrlRule } from '../addresses/url-rule';
import type { Covering, CoveringPart } from '../programme/covering.model';
import { isPlannedNow } from '../programme/planning';

const HOMES: readonly UrlRule[] = ['/home-connected', '/fr', '/'];
/** The map fills the window. */
const UNCOVERED: readonly UrlRule[] = ['/store-locator'];

/** Whether its season is now, wherever it shows. */
export function isCoveringInForce(part: CoveringPart | null | undefined): part is CoveringPart {
  return !!part?.isEnabled && isPlannedNow(part.planning);
}

/** The picture for this page at this moment, or nothing. Whoever is still unknown gets none. */
export function coveringOf(
  covering: Covering | null | undefined,
  signedIn: boolean | undefined,
  url: string,
): CoveringPart | undefined {
  if (!covering || signedIn === undefined) return undefined;
  const part = signedIn ? covering.loggedIn : covering.loggedOut;
  if (!isCoveringInForce(part)) return undefined;
  const isEverywhere = signedIn && part.isDisplayedGlobally;
  const isHere = isEverywhere ? !matchesUrlRules(url, UNCOVERED) : matchesUrlRules(url, HOMES);
  return isHere ? part : undefined;
}
