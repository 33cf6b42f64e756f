import { createReducer, on } from '@ngrx/store';
import {
  AutoLoginRegister,
  AutoLoginRegisterFailure,
  AutoLoginRegisterSuccess,
  CardLessRegister,
  CardLessRegisterFailure,
  CardLessRegisterSuccess,
  OtpRedirectRegister,
  OtpRedirectRegisterFailure,
  OtpRedirectRegisterSuccess,
  Register,
  RegisterFailure,
  RegisterSuccess,
  SimpleRegister,
  SimpleRegisterFailure,
  SimpleRegisterSuccess,
  SmoothRegister,
  SmoothRegisterFailure,
  SmoothRegisterSuccess,
  type RegisteredCard,
} from '../registration/register.actions';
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
import type { AuthenticatedUser, UserState } from './user.model';

const unsettled: UserState = { loginChecked: false, loggedIn: false };
const signedOut: UserState = { loginChecked: true, loggedIn: false };
const signedIn: UserState = { loginChecked: true, loggedIn: true };

/** Keeps the token of the previous state, told apart from a token that was never set. */
const keepJwt = (state: UserState): Pick<UserState, 'jwt'> =>
  state.jwt === undefined ? {} : { jwt: state.jwt };

/** The record from which the registration form fills itself; nobody is signed in by it. */
const provisionalUser = (
  card: RegisteredCard,
  member: Partial<AuthenticatedUser>,
): AuthenticatedUser => ({
  card: card.card_number,
  draftViewer: 0,
  id: null,
  optInClient: null,
  optIn: null,
  serial: card.serial,
  validity: null,
  ...member,
});

/**
 * The session slice. Every transition but the member fetch replaces the whole slice, so that nothing
 * of an earlier sign-in can survive in a later one: a field that a row does not name is not set.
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
  on(NewsletterLogin, Login, SimpleLogin, SmoothRegister, (): UserState => ({
    ...unsettled,
    requestInProgress: true,
  })),
  on(OtpRedirectRegister, (): UserState => ({ ...unsettled, requestInProgress: true, jwt: null })),
  on(AutoLoginRegister, (state): UserState => ({
    ...unsettled,
    requestInProgress: true,
    ...keepJwt(state),
  })),
  on(Register, CardLessRegister, SimpleRegister, (): UserState => ({
    ...signedOut,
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
  on(OtpRedirectRegisterSuccess, AutoLoginRegisterSuccess, (state, { payload }): UserState => ({
    ...signedIn,
    requestInProgress: false,
    ...keepJwt(state),
    user: payload.user,
  })),
  on(SmoothRegisterSuccess, (_, { payload }): UserState => ({
    ...signedOut,
    requestInProgress: false,
    user: provisionalUser(payload.card, payload.userInfos),
  })),
  on(SimpleRegisterSuccess, (_, { payload }): UserState => ({
    ...signedOut,
    requestInProgress: false,
    user: provisionalUser(payload.card_info, payload.user_info),
  })),
  on(RegisterSuccess, (_, { payload }): UserState => ({
    ...signedIn,
    requestInProgress: false,
    jwt: payload,
  })),
  on(AfterRenewLogin, (_, { payload }): UserState => ({ ...signedIn, jwt: payload.jwt })),

  // Failures, and the registration that ends without a session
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
  on(OtpRedirectRegisterFailure, AutoLoginRegisterFailure, (state): UserState => ({
    ...signedOut,
    requestInProgress: false,
    ...keepJwt(state),
  })),
  on(
    NewsletterLoginFailure,
    SimpleLoginFailure,
    SmoothRegisterFailure,
    RegisterFailure,
    CardLessRegisterSuccess,
    CardLessRegisterFailure,
    SimpleRegisterFailure,
    (): UserState => ({ ...signedOut, requestInProgress: false }),
  ),

  on(GetUserSuccess, (state, { payload }): UserState => ({ ...state, user: payload })),
  on(LogoutSuccess, OAuthLogoutSuccess, (): UserState => signedOut),
);
