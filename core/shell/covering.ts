import { matchesUrlRules, type UrlRule } from '../addresses/url-rule';
import { isPlannedNow, type Planning } from '../programme/planning';

export type CoveringSide = 'left' | 'right';

/** Where a click beside the page leads. */
export interface CoveringLink {
  type?: 'page-access' | 'current-survey' | (string & {});
  /** A path of this site or a web address, for "page-access" */
  url?: string | null;
  doesOpenInNewTab?: boolean;
}

/** A picture behind the page. */
export interface CoveringPart {
  isEnabled?: boolean;
  /** On every page, and not on the homes alone. Visitors have it on the homes only. */
  isDisplayedGlobally?: boolean;
  planning?: Planning | null;
  /** Below the public pictures of the programmes */
  imageUrl?: string;
  links?: Partial<Record<CoveringSide, CoveringLink | null>>;
}

/** How the programme dresses the site for a season: for members and for visitors. */
export interface Covering {
  loggedIn?: CoveringPart | null;
  loggedOut?: CoveringPart | null;
}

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
