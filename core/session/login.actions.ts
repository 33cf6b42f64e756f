/*
 * Defines the messages by which the sign-in screens, links and effects talk to each other. Each
 * way to sign in has a request action and, for its result, success and failure actions; effects
 * listen for the request and dispatch the result. The link sign-ins pass `state` and `data` along
 * unchanged from request to success, so that the target page is still known once the member's
 * token has arrived.
 */
import { createAction } from '@ngrx/store';
import type { ApiErrorBody } from '../api/api-answer';
import type { AuthenticatedUser, CardRenewNotice } from './user.model';

/**
 * The first two keys equal the control names of the sign-in form, so its value can be spread into
 * the request and only the captcha token is added.
 */
export interface LoginRequest {
  _username: string;
  _password: string;
  recaptcha: string;
}

/**
 * Only `token` is certain to be there; readers must allow for the absence of everything else.
 */
export interface LoginResponse {
  code?: number;
  message?: string;
  message_code?: string;
  token: string;
  refresh_token?: string;
  user?: AuthenticatedUser;
  /**
   * May be a notice or a bare flag, so check for an object before reading details such as `step`.
   */
  renew?: CardRenewNotice | boolean | null;
}

/** The page to open after the sign-in, with its data */
export interface LinkTarget {
  /**
   * `partner` if the link's route has a partner slug, otherwise taken from the query; null if the
   * query has none. Simple sign-in links use the query's `state` only.
   */
  state: string | null;
  /**
   * Starts as a copy of the query parameters. Links other than simple ones also get `lang` and,
   * with a partner, `partner_slug`. The key `s` holds the campaign for tracking.
   */
  data: Record<string, string>;
}

export interface LoginRedirectPayload extends LinkTarget {
  /** The link's token before the sign-in, the member's token after it */
  jwt: string;
  /**
   * Set after a one-time link if the answer had a user. The mailed links leave it out of their
   * success.
   */
  user?: AuthenticatedUser;
  /** Continues a sign-in that is already tracked. */
  isTracked?: boolean;
}

export interface TeaserData {
  token: string;
  target: string;
}

/** Error code for the visitors' home */
export type RedirectError = 'not-authorized' | 'invalid-other-state' | 'invalid-external-state';

export const TeaserLogin = createAction('[User] TeaserLogin', (payload: TeaserData) => ({
  payload,
}));
export const TeaserLoginSuccess = createAction(
  '[User] TeaserLogin Success',
  (payload: { user: AuthenticatedUser; jwt: string }) => ({ payload }),
);
export const TeaserLoginFailure = createAction('[User] TeaserLogin Failure');

/**
 * Here `state` cannot be null: a link with a `code` but no state does not become this action.
 */
export const OAuthLogin = createAction(
  '[User] OAuthLogin',
  (payload: { code: string; state: string }) => ({ payload }),
);
export const OAuthLoginSuccess = createAction(
  '[User] OAuthLogin Success',
  (payload: { jwt: string; user?: AuthenticatedUser; state?: string | null }) => ({ payload }),
);
export const OAuthLoginFailure = createAction(
  '[User] OAuthLogin Failure',
  (payload: { bool: true; redirectError?: RedirectError }) => ({ payload }),
);
export const OAuthloginNeedCgu = createAction('[User] OAuthLogin Need CGU', (payload: true) => ({
  payload,
}));

export const Login = createAction('[User] Login', (payload: LoginRequest) => ({ payload }));
export const LoginSuccess = createAction('[User] Login Success', (payload: LoginResponse) => ({
  payload,
}));
/** Null clears the form's error. A failure without details is `{}`. */
export const LoginFailure = createAction(
  '[User] Login Failure',
  (payload: ApiErrorBody | null) => ({ payload }),
);

export const LoginCheck = createAction('[User] Login Check');
/**
 * The user may be null, since a live token is enough for a success. The preview flag lies beside
 * the payload, not in it.
 */
export const LoginCheckSuccess = createAction(
  '[User] Login Check Success',
  (payload: { user: AuthenticatedUser | null; token: string }, preview = false) => ({
    payload,
    preview,
  }),
);
export const LoginCheckFailure = createAction('[User] Login Check Failure', (preview = false) => ({
  preview,
}));

/**
 * Comes from a link with both token and user, or from a one-time link whose member must still give
 * details. The latter sets `isTracked`, as its tracking has already been sent.
 */
export const AutoLogin = createAction('[User] Auto Login', (payload: LoginRedirectPayload) => ({
  payload,
}));
export const AutoLoginSuccess = createAction(
  '[User] Auto Login Success',
  (payload: LoginRedirectPayload) => ({ payload }),
);
/** True if the link is not valid; false if the member must first complete the account */
export const AutoLoginFailure = createAction('[User] Auto Login Failure', (payload: boolean) => ({
  payload,
}));

// "Opt" is the original spelling of the action types.
export const OtpRedirect = createAction('[User] Opt Redirect', (payload: LoginRedirectPayload) => ({
  payload,
}));
export const OtpRedirectSuccess = createAction(
  '[User] Opt Redirect Success',
  (payload: LoginRedirectPayload) => ({ payload }),
);
/** True if the link is not valid; false if the member must first complete the account */
export const OtpRedirectFailure = createAction(
  '[User] Opt Redirect Failure',
  (payload: boolean) => ({ payload }),
);

export const NewsletterLogin = createAction(
  '[User] Newsletter Login',
  (payload: LinkTarget & { newsletterToken: string }) => ({ payload }),
);
export const NewsletterLoginSuccess = createAction(
  '[User] Newsletter Login Success',
  (payload: LoginRedirectPayload) => ({ payload }),
);
/**
 * Null means that no particular reason is known, for example after a failed request; the member
 * then sees the expired-link alert. A code goes to the public home instead.
 */
export const NewsletterLoginFailure = createAction(
  '[User] Newsletter Login Failure',
  (payload: { redirectError: RedirectError | null }) => ({ payload }),
);

export const AfterRenewLogin = createAction(
  '[User] After Renew Login',
  (payload: { jwt: string; user: Partial<AuthenticatedUser> }) => ({ payload }),
);

export const SimpleLogin = createAction(
  '[User] Simple Login',
  (payload: LinkTarget & { simpleLoginToken: string }) => ({ payload }),
);
export const SimpleLoginSuccess = createAction(
  '[User] Simple Login Success',
  (payload: LoginRedirectPayload) => ({ payload }),
);
/**
 * Has no payload, because all failures of this link end with the same alert and the plain public
 * home.
 */
export const SimpleLoginFailure = createAction('[User] Simple Login Failure');
