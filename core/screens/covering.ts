import { matchesUrlRules, type UrlRule } from '../addresses/url-rule';
import type { Covering, CoveringPart } from '../programme/covering.model';
import { isPlannedNow } from '../programme/planning';

const HOMES: readonly UrlRule[] = ['/home-connected', '/fr', '/'];
/** The map fills the window. */
const UNCOVERED: readonly UrlRule[] = ['/store-locator'];

/** Whether the covering is enabled and planned for today, on any page. */
export function isCoveringInForce(part: CoveringPart | null | undefined): part is CoveringPart {
  return !!part?.isEnabled && isPlannedNow(part.planning);
}

/** The covering of this page, if any. Undefined while the session check is running. */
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
