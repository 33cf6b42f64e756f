/** What the API says of a membership card that has to be renewed. */
export interface CardRenewNotice {
  /** "must-renew" when the card has expired, "alerting-must-renew" when it soon will. */
  step?: string;
  /** Renews an expired card, with which nobody can sign in. */
  renewtoken?: string;
  /** A text of the programme's own for the dialog. */
  alert?: string;
}

/** The member record, as the programme API returns it and as sign-in answers carry it. */
export interface AuthenticatedUser {
  /** Null while a registration form is being filled from a link. */
  id: number | null;
  email?: string;
  civility?: number | string;
  firstname?: string;
  lastname?: string;
  /** Its `date` begins with the day: 1986-05-14. */
  birthday?: { date?: string } | null;
  phone?: string | null;
  zipcode?: string | null;
  lang_code?: string;
  last_login?: string | null;
  roles?: string[];
  /** Tier label of the member's card. */
  serial?: string | null;
  card?: string | null;
  optIn?: number | boolean | null;
  optInClient?: number | boolean | null;
  /** By what the programme knows the member's broker. */
  pocInternalId?: string | number | null;
  draftViewer?: number;
  validity?: unknown;
  profil_name?: string;
  renew?: CardRenewNotice | boolean | null;
  /** A false value in either bars the member from signing in through a link. */
  other_state?: boolean | null;
  external_state?: boolean | null;
}

/** Where the visitor stands in signing in. Not set, null and false are three different values. */
export interface UserState {
  /** True once it is settled whether somebody is signed in. */
  loginChecked: boolean;
  loggedIn: boolean;
  /** Sent as bearer token by every request. */
  jwt?: string | null;
  /** False marks a failed or pending single sign-on or a failed password, null a pending teaser link. */
  user?: AuthenticatedUser | null | false;
  requestInProgress?: boolean;
  /** The page shows a partner to somebody who prepares it: nothing is tracked, nobody signs out. */
  preview?: boolean;
}
