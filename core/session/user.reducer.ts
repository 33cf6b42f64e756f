/*
 * Computes the next session state from sign-in, sign-out and user-record actions. Most handlers
 * spread one of three base states and add `jwt`, `user`, `requestInProgress` or `preview`, so a
 * field that a handler does not name disappears. A sign-in starts from `unsettled` or `signedOut`
 * and ends in `signedIn` or `signedOut`. Several successes store only the token; the user record
 * follows with `GetUserSuccess`. The previous state counts only for that action and where
 * `keepJwt` carries the token over.
 */
import { createReducer, on } from '@ngrx/store';
import {
  AfterRenewLogin,
  AutoLogin,
  AutoLoginFailure,
  AutoLoginSuccess,
  Login,
  LoginCheck,
  LoginCheckFailure,
  LoginCheckSuccess,
  LoginFailure,
  LoginSuccess,
  NewsletterLogin,
  NewsletterLoginFailure,
  NewsletterLoginSuccess,
  OAuthLogin,
  OAuthLoginFailure,
  OAuthLoginSuccess,
  OtpRedirect,
  OtpRedirectFailure,
  OtpRedirectSuccess,
  SimpleLogin,
  SimpleLoginFailure,
  SimpleLoginSuccess,
  TeaserLogin,
  TeaserLoginFailure,
  TeaserLoginSuccess,
} from './login.actions';
import { LogoutSuccess, OAuthLogoutSuccess } from './logout.actions';
import { GetUserSuccess } from './user.actions';
import type { UserState } from './user.model';

/**
 * Also the initial state. `LoginCheck` returns this very object, so it must not be modified, and a
 * check on a fresh store causes no change.
 */
export const unsettled: UserState = { loginChecked: false, loggedIn: false };
/**
 * The check is over and there is no member. Sign-outs return it as it is, which removes the token,
 * the user and the preview flag together.
 */
export const signedOut: UserState = { loginChecked: true, loggedIn: false };
/**
 * Sets both flags, as `selectLoggedIn` needs them. It contains no token: the handlers add that of
 * the payload, or for `AutoLoginSuccess` the one already in the state.
 */
export const signedIn: UserState = { loginChecked: true, loggedIn: true };

/** Leaves `jwt` out if it was not set. */
export const keepJwt = (state: UserState): Pick<UserState, 'jwt'> =>
  state.jwt === undefined ? {} : { jwt: state.jwt };

/**
 * The session state. All actions but `GetUserSuccess` replace the whole state, so that no data of an
 * earlier session remain. The registration has its own reducer.
 */
export const userReducers = createReducer(
  unsettled,

  // Start of a sign-in. Requests are delayed until `loginChecked` or `requestInProgress` is true.
  on(LoginCheck, (): UserState => unsettled),
  on(AutoLogin, (_, { payload }): UserState => ({ ...unsettled, jwt: payload.jwt })),
  on(OAuthLogin, (): UserState => ({
    ...signedOut,
    requestInProgress: true,
    jwt: null,
    user: false,
  })),
  on(TeaserLogin, (): UserState => ({ ...signedOut, jwt: null, user: null })),
  on(OtpRedirect, (): UserState => ({ ...signedOut, jwt: null })),
  on(NewsletterLogin, Login, SimpleLogin, (): UserState => ({
    ...unsettled,
    requestInProgress: true,
  })),

  on(LoginCheckSuccess, (_, { payload, preview }): UserState => ({
    ...signedIn,
    jwt: payload.token,
    preview,
  })),
  on(AutoLoginSuccess, (state): UserState => ({ ...signedIn, ...keepJwt(state) })),
  on(OAuthLoginSuccess, (_, { payload }): UserState => ({
    ...signedIn,
    requestInProgress: false,
    jwt: payload.jwt,
    user: payload.user,
  })),
  on(TeaserLoginSuccess, OtpRedirectSuccess, (_, { payload }): UserState => ({
    ...signedIn,
    jwt: payload.jwt,
    user: payload.user,
  })),
  on(NewsletterLoginSuccess, SimpleLoginSuccess, (_, { payload }): UserState => ({
    ...signedIn,
    requestInProgress: false,
    jwt: payload.jwt,
  })),
  on(LoginSuccess, (_, { payload }): UserState => ({
    ...signedIn,
    requestInProgress: false,
    jwt: payload.token,
  })),
  on(AfterRenewLogin, (_, { payload }): UserState => ({ ...signedIn, jwt: payload.jwt })),

  on(LoginCheckFailure, (_, { preview }): UserState => ({ ...signedOut, preview })),
  on(
    AutoLoginFailure,
    OtpRedirectFailure,
    // A valid token is kept for the first-connection form.
    (state, { payload }): UserState => (payload ? signedOut : { ...signedOut, ...keepJwt(state) }),
  ),
  on(OAuthLoginFailure, (): UserState => ({
    ...signedOut,
    requestInProgress: false,
    jwt: null,
    user: false,
  })),
  on(TeaserLoginFailure, (): UserState => signedOut),
  on(LoginFailure, (): UserState => ({ ...signedOut, requestInProgress: false, user: false })),
  on(NewsletterLoginFailure, SimpleLoginFailure, (): UserState => ({
    ...signedOut,
    requestInProgress: false,
  })),

  on(GetUserSuccess, (state, { payload }): UserState => ({ ...state, user: payload })),
  on(LogoutSuccess, OAuthLogoutSuccess, (): UserState => signedOut),
);
