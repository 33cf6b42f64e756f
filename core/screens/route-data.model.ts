/** Data of a route, for its page, guards, breadcrumb and tracking. */
export interface RouteData {
  /** Language of the route tree */
  locale?: string;
  /** Translation keys of the page's title and description */
  meta?: { override: boolean; title: string; description: string };
  /** Name of the crumb that this route adds. */
  breadcrumb?: string;
  /** Several crumbs of one route */
  breadcrumbs?: string[];
  /** Type of the page's record, for the text editor */
  state?: 'partner' | 'partner-list' | 'category' | 'payment' | 'product';
  /** The shop whose cart the page uses. */
  shop?: string;
  /** The page also serves visitors: it stays open when the session expires. */
  staysAfterSession?: boolean;
  staticPageId?: number;
  /** Name of the page in tile events; default: the template key. */
  trackingStateName?: string;

  // Kinds of registration
  isSmoothRegister?: boolean;
  isAutologin?: boolean;
  isOtpRedirect?: boolean;
  isSimpleRegister?: boolean;

  /** Starts single sign-on as soon as the home opens. */
  isDirectLoginSSO?: boolean;
}
