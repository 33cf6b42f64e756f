/*
 * Declares the data and the NgRx actions of the ways to register: by form, by link, after an
 * autologin and through single sign-on. Most flows are a trio of request, success and failure. A
 * request action carries what is to be sent, a success action what the API answered.
 * `RegisterFailure` and `AutoLoginRegisterFailure` are the two whose payload
 * `registerErrorReducer` keeps for the form.
 */
import { createAction } from '@ngrx/store';
import type { ApiAnswer, ApiErrorBody } from '../api/api-answer';
import type { AuthenticatedUser } from '../session/user.model';
import type { RegisterQuestion } from './questions/register-question.model';
import type { RegisterFormValues } from './register-form';

/** The registration form's values, with the checked card, and fields that other clients ask for */
export interface RegisterRequest extends Partial<RegisterFormValues> {
  /**
   * The form has no control for this field or the three after it, so they are unset unless a
   * caller adds them.
   */
  address?: string | null;
  city?: string | null;
  country?: string | null;
  langCode?: string | null;
  /**
   * Comes from the checked card, not from the form; `registrationFields` doesn't send it or
   * `createToken`.
   */
  cardNumber?: string | null;
  createToken?: string | null;
}

/**
 * Data from single sign-on about the member and the broker (`poc`: point of contact), with the accepted
 * terms
 */
export interface RewardPointsRegisterRequest {
  /**
   * May be a number or a text; it is sent as text in either case.
   */
  otherId: string | number;
  pocInternalId: string | number;
  /**
   * Sent as '1' for true or a number other than 0, otherwise as '0'.
   */
  optIn: number | boolean;
  cguPoc: boolean;
  cguUser: boolean;
  /**
   * Sent as the number itself, not reduced to '1' or '0' like the consents. The same holds for
   * `newUser`.
   */
  newPoc: number;
  newUser: number;
  userExternalState: boolean;
  userOtherState: boolean;
  /**
   * From here to `zipcode`, a null or missing value is sent as the text "null".
   */
  phone?: string | null;
  pocName?: string | null;
  creationDate?: string | null;
  nbEmployees?: string | number | null;
  naf?: string | null;
  siret?: string | null;
  zipcode?: string | null;
  /**
   * The code becomes part of the request field's name, so 'mail' gives `poc_opt_in_mail`. A null
   * or missing answer counts as refused.
   */
  poc_opt_ins?: { code: string; label?: string; was_accepted?: boolean | null }[];
}

export interface RegisteredCard {
  card_number: string;
  serial: string;
}

/**
 * Holds the same three parts as `SimpleRegisterAnswer`, but under other names, so the two answers
 * are not interchangeable.
 */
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

/** First segment of the URLs after the registration */
export type RegistrationFlow = 'register' | 'autologin';

/**
 * Both fields are optional, so a reader has to allow for an answer without a user.
 */
export interface FirstConnectionAnswer extends ApiAnswer {
  user?: AuthenticatedUser;
  /** The token of the autologin link */
  token?: string | null;
}

/**
 * The payload says which flow asks, and comes back as `name` with the result.
 */
export const GetQuestions = createAction('[User] GetQuestions', (payload: RegistrationFlow) => ({
  payload,
}));
export const GetQuestionsSuccess = createAction(
  '[User] GetQuestions Success',
  (payload: { questions: readonly RegisterQuestion[]; name: RegistrationFlow }) => ({ payload }),
);
/** No questions: not an error. */
export const GetQuestionsFailure = createAction(
  '[User] GetQuestions Failure',
  (payload: { questions: readonly RegisterQuestion[]; name: RegistrationFlow }) => ({ payload }),
);

/**
 * Carries the form's values with the card. Registrations without a card and after an autologin
 * link have actions of their own.
 */
export const Register = createAction('[User] Register', (payload: RegisterRequest) => ({
  payload,
}));
/** The payload is the new member's token. */
export const RegisterSuccess = createAction('[User] Register Success', (payload: string) => ({
  payload,
}));
/**
 * Also for registrations without a card and through single sign-on. Null only clears the form's error.
 */
export const RegisterFailure = createAction(
  '[User] Register Failure',
  (payload: ApiErrorBody | null) => ({ payload }),
);

/**
 * Starts from the token in the link alone; the card and the member's data arrive with the success
 * action.
 */
export const SmoothRegister = createAction(
  '[User] Smooth Register',
  (payload: { createToken: string }) => ({ payload }),
);
export const SmoothRegisterSuccess = createAction(
  '[User] Smooth Register Success',
  (payload: SmoothRegisterAnswer) => ({ payload }),
);
/**
 * Unlike `RegisterFailure`, this one requires an error body and doesn't reach
 * `registerErrorReducer`.
 */
export const SmoothRegisterFailure = createAction(
  '[User] Smooth Register Failure',
  (payload: ApiErrorBody) => ({ payload }),
);

export const OtpRedirectRegister = createAction(
  '[User] Otp Redirect Register',
  (payload: RegisterRequest) => ({ payload }),
);
/**
 * Brings the whole user, not just a token as `RegisterSuccess` does.
 */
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
/**
 * Kept by the same reducer as `RegisterFailure`, so null clears the form's error here too.
 */
export const AutoLoginRegisterFailure = createAction(
  '[User] Auto Login Register Failure',
  (payload: ApiErrorBody | null) => ({ payload }),
);

/**
 * The captcha token travels beside the member's data, because it isn't one of the form's values.
 */
export const CardLessRegister = createAction(
  '[User] Card Less Register',
  (payload: { cardLessRegisterRequest: RegisterRequest; reCaptchaToken: string }) => ({ payload }),
);
export const CardLessRegisterSuccess = createAction(
  '[User] Card Less Register Success',
  (payload: ApiAnswer | null) => ({ payload }),
);
/**
 * Has no payload: the error for the form goes through `RegisterFailure`.
 */
export const CardLessRegisterFailure = createAction('[User] Card Less Register Failure');

/**
 * Takes the token under another name than `SmoothRegister`, and its answer has the snake case
 * shape.
 */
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
/**
 * The payload may be null, so a reader can't count on an answer body.
 */
export const RewardPointsRegisterSuccess = createAction(
  '[User] Reward Points Register Success',
  (payload: ApiAnswer | null) => ({ payload }),
);
export const RewardPointsRegisterFailure = createAction('[User] Reward Points Register Failure');

/** The new member has left the welcome page: a survey can be shown. */
export const MemberWelcomed = createAction('[User] Member Welcomed');
