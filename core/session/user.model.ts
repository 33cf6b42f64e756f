/** A card that must be renewed */
export interface CardRenewNotice {
  /** "must-renew" if the card has expired, "alerting-must-renew" if it will expire soon */
  step?: string;
  /** Authorizes the renewal of an expired card */
  renewtoken?: string;
  /** Programme text for the dialog */
  alert?: string;
}

export interface AuthenticatedUser {
  /** Null during a registration */
  id: number | null;
  email?: string;
  civility?: number | string;
  firstname?: string;
  lastname?: string;
  /** `date` starts with the day as 1986-05-14. */
  birthday?: { date?: string } | null;
  phone?: string | null;
  zipcode?: string | null;
  lang_code?: string;
  last_login?: string | null;
  roles?: string[];
  /** Level of the member's card */
  serial?: string | null;
  card?: string | null;
  optIn?: number | boolean | null;
  optInClient?: number | boolean | null;
  /** The broker's id (`poc`: point of contact) */
  pocInternalId?: string | number | null;
  draftViewer?: number;
  validity?: unknown;
  profil_name?: string;
  renew?: CardRenewNotice | boolean | null;
  /** Only `false` bars the member: neither 0 nor null does. */
  other_state?: unknown;
  external_state?: unknown;
}

/** In `user` and `jwt`, undefined, null and false have different meanings. */
export interface UserState {
  /** True after the sign-in check */
  loginChecked: boolean;
  loggedIn: boolean;
  jwt?: string | null;
  /** False after a failed password or single sign-on, null while a teaser link is checked */
  user?: AuthenticatedUser | null | false;
  requestInProgress?: boolean;
  /** Preview of a partner page: no tracking, no sign-out. */
  preview?: boolean;
}
