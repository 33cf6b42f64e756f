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

export const unsettled: UserState = { loginChecked: false, loggedIn: false };
export const signedOut: UserState = { loginChecked: true, loggedIn: false };
export const signedIn: UserState = { loginChecked: true, loggedIn: true };

/** Keeps the token of the previous state, told apart from a token that was never set. */
export const keepJwt = (state: UserState): Pick<UserState, 'jwt'> =>
  state.jwt === undefined ? {} : { jwt: state.jwt };

/**
 * The session slice. Every transition but the member fetch replaces the whole slice, so that nothing
 * of an earlier sign-in can survive in a later one: a field that a row does not name is not set. What a
 * registration changes here stands with the registration.
 */
export const userReducers = createReducer(
  unsettled,

  // The start of a kind. Requests leave once `loginChecked` or `requestInProgress` is true: a kind
  // whose own request must pass sets one of them.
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

  // Successes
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

  // Failures
  on(LoginCheckFailure, (_, { preview }): UserState => ({ ...signedOut, preview })),
  on(
    AutoLoginFailure,
    OtpRedirectFailure,
    // With a good token the first-connection form follows, which is sent with it.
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
