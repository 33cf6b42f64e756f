import type { WritableSignal } from '@angular/core';

/** Names that the configuration may use; each stands for a fixed function. */
export type FooterAction = 'onOpenModalCookies' | 'openSurveyModal';

interface FooterLinkBase {
  name: string;
}

export type FooterLink = FooterLinkBase &
  (
    | {
        type: 'route';
        /** Path below the language, without slashes at its ends */
        route: string;
        /** Shown only if the programme has written page `pageId`. */
        has_authorization?: boolean;
        pageId?: number;
      }
    | {
        type: 'href';
        /** May contain "{{locale}}" */
        href: string;
        /** Suffix of the address, by language */
        localizedUri?: Record<string, string>;
      }
    | { type: 'group'; subLinks: FooterLink[]; subLinksOpened: WritableSignal<boolean> }
    | { type: 'callback'; callback: FooterAction }
  );

export interface FooterLinkGroup {
  name: string;
  /** CSS class of the column */
  panelClass: string;
  links: FooterLink[];
}

/** A footer entry from the programme's settings. */
export interface FooterElement {
  type: 'internal-link' | 'external-link' | 'text' | 'modal';
  pageUri?: string;
  pageChoice?: string;
  action?: string;
  callback?: string;
  isEnabledWhenLoggedIn?: boolean;
  isEnabledWhenLoggedOut?: boolean;
}

export interface FooterSettings {
  model?: 'inline' | 'columns';
  [field: string]: unknown;
}

export interface SocialNetworkLink {
  name: string;
  icon: string;
  link: string;
  [field: string]: unknown;
}
