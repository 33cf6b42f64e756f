/*
 * Fixes the exact state that each listed action leaves behind. The rows start from `full`, where
 * all fields are set, so a field that should have been dropped shows up in the strict comparison.
 * Requests, successes, failures and other actions form one table that runs through
 * `appReducers.user`, which also covers the registration actions. A separate list holds actions
 * that must return the very same state object.
 */
import type { Action } from '@ngrx/store';
import * as register from '../registration/register.actions';
import * as login from './login.actions';
import * as logout from './logout.actions';
import * as member from './user.actions';
import type { UserState } from './user.model';
import { appReducers } from '../startup/app-reducers';

/** A state with all fields set */
const full: UserState = {
  loginChecked: true,
  loggedIn: true,
  requestInProgress: true,
  jwt: 'old',
  user: { id: 1 },
  preview: true,
};

/**
 * Has another id than the user in `full`, so a stale user cannot pass for the new one.
 */
const user = { id: 7, roles: ['ROLE_USER'] };
/**
 * Extra payload for actions that come from a link. None of it appears in the expected states.
 */
const link = { state: null, data: {} };
const refusal = { message_code: 'error' };
/**
 * The number and the serial come back in `provisional` as `card` and `serial`.
 */
const card = { card_number: '123', serial: 'gold' };
const request = {};

/** Prefills the registration form. The user's fields override those of the card. */
const provisional = {
  card: '123',
  draftViewer: 0,
  id: null,
  optInClient: null,
  optIn: 1,
  serial: 'gold',
  validity: null,
  firstname: 'An',
};

/**
 * The state is the whole one expected after the action, not only the fields that change.
 */
type Row = [action: Action, state: UserState];
/**
 * These three repeat the reducer's constants instead of importing them, so a flag changed there
 * fails the rows here.
 */
const unsettled = { loginChecked: false, loggedIn: false };
const signedOut = { loginChecked: true, loggedIn: false };
const signedIn = { loginChecked: true, loggedIn: true };

/**
 * A row without `jwt` or `user` expects that field to be gone. `AutoLoginRegister` is the only
 * request here that keeps the token 'old'; the others drop it, set it to null or, for `AutoLogin`,
 * replace it with that of the link.
 */
const requests: Row[] = [
  [login.LoginCheck(), unsettled],
  [login.AutoLogin({ jwt: 'link', ...link }), { ...unsettled, jwt: 'link' }],
  [
    login.OAuthLogin({ code: 'C', state: 'S' }),
    { ...signedOut, requestInProgress: true, jwt: null, user: false },
  ],
  [login.TeaserLogin({ token: 'T', target: 'home' }), { ...signedOut, jwt: null, user: null }],
  [login.OtpRedirect({ jwt: 'link', ...link }), { ...signedOut, jwt: null }],
  [
    login.NewsletterLogin({ newsletterToken: 'T', ...link }),
    { ...unsettled, requestInProgress: true },
  ],
  [
    login.Login({ _username: 'an', _password: 'secret', recaptcha: '' }),
    { ...unsettled, requestInProgress: true },
  ],
  [
    login.SimpleLogin({ simpleLoginToken: 'T', ...link }),
    { ...unsettled, requestInProgress: true },
  ],
  [register.OtpRedirectRegister(request), { ...unsettled, requestInProgress: true, jwt: null }],
  [register.AutoLoginRegister(request), { ...unsettled, requestInProgress: true, jwt: 'old' }],
  [register.SmoothRegister({ createToken: 'T' }), { ...unsettled, requestInProgress: true }],
  [register.Register(request), { ...signedOut, requestInProgress: true }],
  [
    register.CardLessRegister({ cardLessRegisterRequest: request, reCaptchaToken: 'human' }),
    { ...signedOut, requestInProgress: true },
  ],
  [
    register.SimpleRegister({ simpleRegisterToken: 'T' }),
    { ...signedOut, requestInProgress: true },
  ],
];

/**
 * Where a row has no `user`, the payload's user is not stored and the record comes later with
 * `GetUserSuccess`. `AutoLoginSuccess` keeps 'old' although it carries 'new', because `AutoLogin`
 * has already stored the token. `SmoothRegisterSuccess`, `SimpleRegisterSuccess` and
 * `CardLessRegisterSuccess(null)` leave the member signed out.
 */
const successes: Row[] = [
  [login.LoginCheckSuccess({ user, token: 'new' }), { ...signedIn, jwt: 'new', preview: false }],
  [
    login.LoginCheckSuccess({ user, token: 'new' }, true),
    { ...signedIn, jwt: 'new', preview: true },
  ],
  [login.AutoLoginSuccess({ jwt: 'new', ...link }), { ...signedIn, jwt: 'old' }],
  [
    login.OAuthLoginSuccess({ jwt: 'new', user }),
    { ...signedIn, requestInProgress: false, jwt: 'new', user },
  ],
  [login.TeaserLoginSuccess({ jwt: 'new', user }), { ...signedIn, jwt: 'new', user }],
  [login.OtpRedirectSuccess({ jwt: 'new', user, ...link }), { ...signedIn, jwt: 'new', user }],
  [
    login.NewsletterLoginSuccess({ jwt: 'new', user, ...link }),
    { ...signedIn, requestInProgress: false, jwt: 'new' },
  ],
  [
    login.LoginSuccess({ token: 'new', user }),
    { ...signedIn, requestInProgress: false, jwt: 'new' },
  ],
  [
    login.SimpleLoginSuccess({ jwt: 'new', ...link }),
    { ...signedIn, requestInProgress: false, jwt: 'new' },
  ],
  [
    register.OtpRedirectRegisterSuccess({ user }),
    { ...signedIn, requestInProgress: false, jwt: 'old', user },
  ],
  [
    register.AutoLoginRegisterSuccess({ user }),
    { ...signedIn, requestInProgress: false, jwt: 'old', user },
  ],
  [
    register.SmoothRegisterSuccess({
      card,
      userInfos: { optIn: 1, firstname: 'An' },
      createToken: 'T',
    }),
    { ...signedOut, requestInProgress: false, user: provisional },
  ],
  [
    register.SimpleRegisterSuccess({
      card_info: card,
      user_info: { optIn: 1, firstname: 'An' },
      create_token: 'T',
    }),
    { ...signedOut, requestInProgress: false, user: provisional },
  ],
  [register.RegisterSuccess('new'), { ...signedIn, requestInProgress: false, jwt: 'new' }],
  [register.CardLessRegisterSuccess(null), { ...signedOut, requestInProgress: false }],
  [login.AfterRenewLogin({ jwt: 'new', user }), { ...signedIn, jwt: 'new' }],
];

/**
 * For `AutoLoginFailure` and `OtpRedirectFailure`, the payload true drops the token and false
 * keeps it. `user: false` is expected only after a failed password or single sign-on; the other
 * rows expect no `user` field.
 */
const failures: Row[] = [
  [login.LoginCheckFailure(), { ...signedOut, preview: false }],
  [login.LoginCheckFailure(true), { ...signedOut, preview: true }],
  [login.AutoLoginFailure(true), signedOut],
  [login.AutoLoginFailure(false), { ...signedOut, jwt: 'old' }],
  [
    login.OAuthLoginFailure({ bool: true }),
    { ...signedOut, requestInProgress: false, jwt: null, user: false },
  ],
  [login.TeaserLoginFailure(), signedOut],
  [login.OtpRedirectFailure(true), signedOut],
  [login.OtpRedirectFailure(false), { ...signedOut, jwt: 'old' }],
  [
    login.NewsletterLoginFailure({ redirectError: null }),
    { ...signedOut, requestInProgress: false },
  ],
  [login.LoginFailure(refusal), { ...signedOut, requestInProgress: false, user: false }],
  [login.SimpleLoginFailure(), { ...signedOut, requestInProgress: false }],
  [register.OtpRedirectRegisterFailure(), { ...signedOut, requestInProgress: false, jwt: 'old' }],
  [
    register.AutoLoginRegisterFailure(refusal),
    { ...signedOut, requestInProgress: false, jwt: 'old' },
  ],
  [register.SmoothRegisterFailure(refusal), { ...signedOut, requestInProgress: false }],
  [register.RegisterFailure(refusal), { ...signedOut, requestInProgress: false }],
  [register.CardLessRegisterFailure(), { ...signedOut, requestInProgress: false }],
  [register.SimpleRegisterFailure(), { ...signedOut, requestInProgress: false }],
];

/**
 * `GetUserSuccess` changes one field and keeps the rest, such as the token 'old' and the preview.
 * Both sign-outs clear everything but the two flags.
 */
const others: Row[] = [
  [member.GetUserSuccess(user), { ...full, user }],
  [logout.LogoutSuccess(), signedOut],
  [logout.OAuthLogoutSuccess(), signedOut],
];

/**
 * `RegisterFailure` appears here with null and among the failures with a refusal: only the refusal
 * ends the request and signs the member out.
 */
const unchanged: Action[] = [
  member.GetUser(),
  logout.Logout(),
  logout.LogoutFailure(),
  logout.OAuthLogout(),
  logout.OAuthLogoutFailure(),
  login.OAuthloginNeedCgu(true),
  register.GetQuestions('register'),
  register.GetQuestionsSuccess({ questions: [], name: 'register' }),
  register.GetQuestionsFailure({ questions: [], name: 'register' }),
  register.RewardPointsRegisterSuccess(null),
  register.RegisterFailure(null),
  register.RewardPointsRegisterFailure(),
  member.UpdateLastLoginSuccess(),
];

describe('user reducer', () => {
  // `toStrictEqual` tells a missing field from an undefined one.
  it.each([...requests, ...successes, ...failures, ...others].map(([a, s]) => [a.type, a, s]))(
    '%s',
    (_, action, state) => expect(appReducers.user(full, action as Action)).toStrictEqual(state),
  );

  // `toBe` asks for the same object, not an equal copy: a copy would make the selectors on this
  // state compute again.
  it.each(unchanged)('$type changes nothing', (action) =>
    expect(appReducers.user(full, action)).toBe(full),
  );

  // The token in `full` is a text, so these two values need their own start state. A missing token
  // must stay a missing field, and null must stay null; `jwt: undefined` would fail the strict
  // comparison.
  it.each([undefined, null])('keeps a token that is %s', (jwt) => {
    const before: UserState = jwt === undefined ? signedOut : { ...signedOut, jwt };
    expect(appReducers.user(before, login.OtpRedirectFailure(false))).toStrictEqual(before);
  });
});
