import type { WritableSignal } from '@angular/core';

/** What a link of the footer may run. Configuration names an entry of this list; it is never code. */
export type FooterAction = 'onOpenModalCookies' | 'openSurveyModal';

interface FooterLinkBase {
  /** Translation key */
  name: string;
}

export type FooterLink = FooterLinkBase &
  (
    | {
        type: 'route';
        /** Below the language, without slashes at its ends */
        route: string;
        /** Shown only when the programme has written the page `pageId`. */
        has_authorization?: boolean;
        pageId?: number;
      }
    | {
        type: 'href';
        /** May hold "{{locale}}" */
        href: string;
        /** Added to the address, by language */
        localizedUri?: Record<string, string>;
      }
    | { type: 'group'; subLinks: FooterLink[]; subLinksOpened: WritableSignal<boolean> }
    | { type: 'callback'; callback: FooterAction }
  );

export interface FooterLinkGroup {
  name: string;
  /** Style class of the group's column */
  panelClass: string;
  links: FooterLink[];
}

/** A part of the footer that the programme configures itself. */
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
