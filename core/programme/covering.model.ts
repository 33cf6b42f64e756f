import type { Planning } from './planning';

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
