import { createAction } from '@ngrx/store';
import type { ApiAnswer, ApiErrorBody } from '../api/api-answer';
import type { AuthenticatedUser } from '../session/user.model';
import type { RegisterQuestion } from './questions/register-question.model';

/** The values of a registration form, and the card that was checked before it. */
export interface RegisterRequest {
  civility?: number | string | null;
  firstname?: string | null;
  lastname?: string | null;
  /** "YYYY-MM-DD" */
  birthday?: string | null;
  address?: string | null;
  zipcode?: string | null;
  city?: string | null;
  country?: string | null;
  email?: string | null;
  phone?: string | null;
  langCode?: string | null;
  password?: string | null;
  optIn?: number | boolean | null;
  optInClient?: number | boolean | null;
  /** Answers to the programme's own opt-ins, by their id: 1 for yes. */
  optIns?: Record<string, number | boolean | null>;
  cardNumber?: string | null;
  createToken?: string | null;
}

/** What single sign-on knows of a new member and of his point of contact, with the terms accepted. */
export interface RewardPointsRegisterRequest {
  otherId: string | number;
  pocInternalId: string | number;
  optIn: number | boolean;
  cguPoc: boolean;
  cguUser: boolean;
  newPoc: number;
  newUser: number;
  userExternalState: boolean;
  userOtherState: boolean;
  phone?: string | null;
  pocName?: string | null;
  creationDate?: string | null;
  nbEmployees?: string | number | null;
  naf?: string | null;
  siret?: string | null;
  zipcode?: string | null;
  poc_opt_ins?: { code: string; label?: string; was_accepted?: boolean | null }[];
}

/** A membership card, as the answers of the registration links name it. */
export interface RegisteredCard {
  card_number: string;
  serial: string;
}

export interface SmoothRegisterAnswer {
  card: RegisteredCard;
  userInfos: Partial<AuthenticatedUser>;
  createToken: string;
}

export interface SimpleRegisterAnswer {
  card_info: RegisteredCard;
  user_info: Partial<AuthenticatedUser>;
  create_token: string;
}

/** The first part of the addresses that follow a registration. */
export type RegistrationFlow = 'register' | 'autologin';

/** The API's word on somebody who is a member from now on. */
export interface FirstConnectionAnswer extends ApiAnswer {
  user: AuthenticatedUser;
  /** The token with which the member has come. */
  token?: string | null;
}

export const GetQuestions = createAction('[User] GetQuestions', (payload: RegistrationFlow) => ({
  payload,
}));
export const GetQuestionsSuccess = createAction(
  '[User] GetQuestions Success',
  (payload: { questions: readonly RegisterQuestion[]; name: RegistrationFlow }) => ({ payload }),
);
/** There is nothing to ask. */
export const GetQuestionsFailure = createAction(
  '[User] GetQuestions Failure',
  (payload: { questions: readonly RegisterQuestion[]; name: RegistrationFlow }) => ({ payload }),
);

export const Register = createAction('[User] Register', (payload: RegisterRequest) => ({
  payload,
}));
/** Carries the new member's token itself. */
export const RegisterSuccess = createAction('[User] Register Success', (payload: string) => ({
  payload,
}));
/**
 * Also the answer of a failed card-less or reward-points registration. Null only clears the form's
 * error: the session stays as it is.
 */
export const RegisterFailure = createAction(
  '[User] Register Failure',
  (payload: ApiErrorBody | null) => ({ payload }),
);

export const SmoothRegister = createAction(
  '[User] Smooth Register',
  (payload: { createToken: string }) => ({ payload }),
);
export const SmoothRegisterSuccess = createAction(
  '[User] Smooth Register Success',
  (payload: SmoothRegisterAnswer) => ({ payload }),
);
export const SmoothRegisterFailure = createAction(
  '[User] Smooth Register Failure',
  (payload: ApiErrorBody) => ({ payload }),
);

export const OtpRedirectRegister = createAction(
  '[User] Otp Redirect Register',
  (payload: RegisterRequest) => ({ payload }),
);
export const OtpRedirectRegisterSuccess = createAction(
  '[User] Otp Redirect Register Success',
  (payload: { user: AuthenticatedUser }) => ({ payload }),
);
export const OtpRedirectRegisterFailure = createAction('[User] Otp Redirect Register Failure');

export const AutoLoginRegister = createAction(
  '[User] Auto Login Register',
  (payload: RegisterRequest) => ({ payload }),
);
export const AutoLoginRegisterSuccess = createAction(
  '[User] Auto Login Register Success',
  (payload: FirstConnectionAnswer) => ({ payload }),
);
export const AutoLoginRegisterFailure = createAction(
  '[User] Auto Login Register Failure',
  (payload: ApiErrorBody | null) => ({ payload }),
);

export const CardLessRegister = createAction(
  '[User] Card Less Register',
  (payload: { cardLessRegisterRequest: RegisterRequest; reCaptchaToken: string }) => ({ payload }),
);
export const CardLessRegisterSuccess = createAction(
  '[User] Card Less Register Success',
  (payload: ApiAnswer | null) => ({ payload }),
);
export const CardLessRegisterFailure = createAction('[User] Card Less Register Failure');

export const SimpleRegister = createAction(
  '[User] Simple Register',
  (payload: { simpleRegisterToken: string }) => ({ payload }),
);
export const SimpleRegisterSuccess = createAction(
  '[User] Simple Register Success',
  (payload: SimpleRegisterAnswer) => ({ payload }),
);
export const SimpleRegisterFailure = createAction('[User] Simple Register Failure');

export const RewardPointsRegister = createAction(
  '[User] Reward Points Register',
  (payload: { rewardPointsRegisterRequest: RewardPointsRegisterRequest }) => ({ payload }),
);
export const RewardPointsRegisterSuccess = createAction(
  '[User] Reward Points Register Success',
  (payload: ApiAnswer | null) => ({ payload }),
);
export const RewardPointsRegisterFailure = createAction('[User] Reward Points Register Failure');

/** The new member has read the welcome and is home: now there is time for a survey. */
export const MemberWelcomed = createAction('[User] Member Welcomed');
