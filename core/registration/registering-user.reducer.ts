import { createReducer, on } from '@ngrx/store';
import type { AuthenticatedUser, UserState } from '../session/user.model';
import { keepJwt, signedIn, signedOut, unsettled } from '../session/user.reducer';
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
} from './register.actions';

/** Prefills the registration form. The user is not signed in. */
const provisionalUser = (
  card: RegisteredCard,
  member: Partial<AuthenticatedUser>,
): AuthenticatedUser => ({
  draftViewer: 0,
  id: null,
  optInClient: null,
  optIn: null,
  serial: card.serial,
  validity: null,
  ...member,
  // Last: the member data of a link may have a `card` of their own.
  card: card.card_number,
});

/** Part of the session reducer: changes during a registration */
export const registeringUserReducer = createReducer(
  unsettled,

  on(SmoothRegister, (): UserState => ({ ...unsettled, requestInProgress: true })),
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

  on(OtpRedirectRegisterFailure, AutoLoginRegisterFailure, (state): UserState => ({
    ...signedOut,
    requestInProgress: false,
    ...keepJwt(state),
  })),
  // The form needs the link's token for the next attempt.
  on(RegisterFailure, (state, { payload }): UserState =>
    payload ? { ...signedOut, requestInProgress: false } : state,
  ),
  on(
    SmoothRegisterFailure,
    CardLessRegisterSuccess,
    CardLessRegisterFailure,
    SimpleRegisterFailure,
    (): UserState => ({ ...signedOut, requestInProgress: false }),
  ),
);
