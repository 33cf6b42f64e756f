import type { Planning } from './planning';

export type CoveringSide = 'left' | 'right';

/** Link of a margin beside the page. */
export interface CoveringLink {
  type?: 'page-access' | 'current-survey' | (string & {});
  /** For "page-access": a path of this site or a web address */
  url?: string | null;
  doesOpenInNewTab?: boolean;
}

/** A background picture of the site. */
export interface CoveringPart {
  isEnabled?: boolean;
  /** Members see it on all pages, not only on the homes. Ignored for visitors. */
  isDisplayedGlobally?: boolean;
  planning?: Planning | null;
  /** Relative to the public media folder */
  imageUrl?: string;
  links?: Partial<Record<CoveringSide, CoveringLink | null>>;
}

/** The programme's seasonal background, for members and for visitors. */
export interface Covering {
  loggedIn?: CoveringPart | null;
  loggedOut?: CoveringPart | null;
}
