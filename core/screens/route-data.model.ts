/** What a route tells the page that it shows, and the guards, breadcrumb and tracking around it. */
export interface RouteData {
  /** Language of the tree that the route stands in. */
  locale?: string;
  /** Title and description of the page's head, as keys. */
  meta?: { override: boolean; title: string; description: string };
  /** Name of the crumb that this level adds to the trail. */
  breadcrumb?: string;
  /** Several crumbs for one level. */
  breadcrumbs?: string[];
  /** Kind of thing that the page shows, for the editor of its texts. */
  state?: 'partner' | 'partner-list' | 'category' | 'payment' | 'product';
  /** Which shop's cart the page works on. */
  shop?: string;
  /** The page stays when the session expires: it has something to say to visitors, too. */
  staysAfterSession?: boolean;
  staticPageId?: number;
  /** Reported as the page's name in place of its template key when tiles are seen. */
  trackingStateName?: string;

  // Ways to register
  isSmoothRegister?: boolean;
  isAutologin?: boolean;
  isOtpRedirect?: boolean;
  isSimpleRegister?: boolean;

  /** The public home goes on to single sign-on at once. */
  isDirectLoginSSO?: boolean;
}
