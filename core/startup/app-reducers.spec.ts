/*
 * Runs the real root reducers without a store and checks the state that they return. `after`
 * applies a list of actions to the initial state, and each row of `steps` names the slice to
 * compare with an expected value. The other tests cover sign-out, the object identity that decides
 * whether subscribers hear of a change, and selectors, which get the whole resulting state. The
 * fixtures are shared between rows, so a reducer that changed its input in place could disturb
 * later ones.
 */
import { combineReducers, INIT, type Action } from '@ngrx/store';
import { EditCartSuccess, GetCartFailure, GetCartSuccess } from '../cart/cart.actions';
import type { Cart } from '../cart/cart.model';
import {
  EditVensaCartSuccess,
  GetVensaCartFailure,
  GetVensaCartSuccess,
} from '../cart/vensa-cart.actions';
import type { VensaCartContent } from '../cart/vensa-cart.model';
import {
  InitializeCookiesFailure,
  InitializeCookiesSuccess,
  SaveCookiesSuccess,
} from '../consent/cookies.actions';
import type { CookiesAuthorization } from '../consent/cookies.model';
import { selectCookieAuthorizationByType, selectCookieByType } from '../consent/cookies.selectors';
import {
  InitializeTrackingSuccess,
  ResetTrackingSuccess,
  SendTrack,
} from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';
import {
  ChangeLangFailure,
  ChangeLangSuccess,
  GetLangsSuccess,
  SetLangFailure,
  SetLangSuccess,
} from '../languages/lang.actions';
import { LANG_LIST } from '../programme/language.model';
import { AutoLoginRegisterFailure, RegisterFailure } from '../registration/register.actions';
import { PROGRAM_ENVIRONMENT_MOCK } from '../samples/program.samples';
import {
  LoginCheckSuccess,
  LoginFailure,
  TeaserLogin,
  TeaserLoginSuccess,
} from '../session/login.actions';
import { LogoutSuccess, OAuthLogoutSuccess } from '../session/logout.actions';
import {
  selectAuthenticatedUser,
  selectLoggedIn,
  selectPreview,
  selectUserTeaser,
} from '../session/user.selectors';
import {
  AnswerSurveyQuestionSuccess,
  GetCurrentSurvey,
  GetCurrentSurveyFailure,
  GetCurrentSurveySuccess,
  NavigateSurveySuccess,
  NeverShowSurveyAgainSuccess,
} from '../surveys/survey.actions';
import type { Survey, SurveyQuestion } from '../surveys/survey.model';
import { appReducers } from './app-reducers';
import type { AppState } from './app-reducers';

const reduce = combineReducers(appReducers) as (
  state: AppState | undefined,
  action: Action,
) => AppState;
/**
 * An undefined state makes the reducers return their initial values, and the actions are then
 * applied in order. Each call starts anew, so nothing passes from one test to the next; without
 * actions, the result is the initial state itself.
 */
const after = (...actions: Action[]) => actions.reduce(reduce, reduce(undefined, { type: INIT }));

const [french, dutch] = LANG_LIST;
const { langs } = PROGRAM_ENVIRONMENT_MOCK;
/**
 * Just a fragment, like `vensaCart`: the rows check whether the reducer stores the object that it
 * was given, not what a cart contains.
 */
const cart = { total_quantity: 2 } as unknown as Cart;
const vensaCart = { cart_detail: [] } as unknown as VensaCartContent;
const video = { id: 1, type: 'youtube', state: false } as CookiesAuthorization;
/**
 * Same type as `video` but another id and the opposite state, so that the selector test can tell
 * which of the two was found.
 */
const secondVideo = { ...video, id: 2, state: true };
/**
 * The action spells its flag `were...`, while the slice expected below spells it `where...`. Both
 * spellings matter to the tests.
 */
const consent = {
  cookiesAuthorizations: [video, secondVideo],
  wereCookiesAuthorizationsSet: false,
};
const refusal = { message_code: 'error' };

const first: SurveyQuestion = { id: 1, type: 'radio', label: 'First' };
const next: SurveyQuestion = { id: 2, type: 'text', label: 'Next' };
const survey: Survey = {
  id: 5,
  type: 'classic',
  banner: 'wide.svg',
  banner_mobile: 'narrow.svg',
  questions_details: { countQuestionsAnswered: 0 },
  first_question: first,
};
/**
 * Its keys are not in alphabetical order and differ from the ids: the answer given with 2 must
 * mark the hint under `a`, whose id is 2, and leave `b` and `c` alone.
 */
const hunt: Survey = {
  ...survey,
  type: 'hint',
  hints: {
    b: { id: 1, answered: true },
    a: { id: 2, answered: false },
    c: { id: 3, answered: false },
  },
};
const ask = (current: Survey) => GetCurrentSurveySuccess({ survey: current, immediate: false });
/**
 * The survey as it should be after a change of its count. Starting from 0, one answer gives
 * `asked(survey, 1)` and one `NavigateSurveySuccess` gives `asked(hunt, -1)`. It copies, so the
 * fixture keeps its 0.
 */
const asked = (current: Survey, countQuestionsAnswered: number) => ({
  ...current,
  questions_details: { countQuestionsAnswered },
});

/**
 * `toEqual` ignores undefined properties, so `{ vensaCart }` also matches a slice whose `cart` is
 * undefined. A cart that fails to load leaves the other one in place, and clearing the login error
 * keeps the register error. A failed survey load keeps only the banners. After an answer, the
 * classic survey moves on to `next`; the hunt stays at `first` and marks the hint instead, and
 * without a hint id it does not change at all.
 */
const steps: [slice: keyof AppState, actions: Action[], expected: unknown][] = [
  ['lang', [GetLangsSuccess(langs)], { langs, selectedLang: null, langChecked: false }],
  ['lang', [SetLangFailure()], { langs: LANG_LIST, selectedLang: null, langChecked: true }],
  [
    'lang',
    [SetLangSuccess(french), ChangeLangFailure()],
    { langs: LANG_LIST, selectedLang: french, langChecked: true },
  ],
  [
    'lang',
    [ChangeLangSuccess({ language: dutch, brothers: [] })],
    { langs: LANG_LIST, selectedLang: dutch, langChecked: true },
  ],

  ['shop', [GetCartSuccess(cart), GetVensaCartSuccess(vensaCart)], { cart, vensaCart }],
  ['shop', [GetCartSuccess(cart), GetVensaCartSuccess(vensaCart), GetCartFailure()], { vensaCart }],
  ['shop', [EditCartSuccess(cart), GetVensaCartFailure()], { cart }],
  ['shop', [EditVensaCartSuccess(vensaCart)], {}],

  ['tracking', [InitializeTrackingSuccess('1')], { sessionId: '1' }],
  ['tracking', [InitializeTrackingSuccess('1'), ResetTrackingSuccess('2')], { sessionId: '2' }],

  [
    'cookies',
    [InitializeCookiesSuccess(consent)],
    {
      cookiesInitialized: true,
      cookiesAuthorizations: [video, secondVideo],
      whereCookiesAuthorizationsSet: false,
    },
  ],
  [
    'cookies',
    [InitializeCookiesSuccess(consent), InitializeCookiesFailure()],
    { cookiesInitialized: true },
  ],
  [
    'cookies',
    [SaveCookiesSuccess([video])],
    {
      cookiesInitialized: false,
      cookiesAuthorizations: [video],
      whereCookiesAuthorizationsSet: true,
    },
  ],

  ['formsErrors', [RegisterFailure(refusal)], { register: refusal, login: null }],
  [
    'formsErrors',
    [AutoLoginRegisterFailure(refusal), LoginFailure(refusal), LoginFailure(null)],
    { register: refusal, login: null },
  ],

  [
    'survey',
    [ask(survey), GetCurrentSurvey()],
    { currentSurveyChecked: false, currentSurvey: survey, currentQuestion: first },
  ],
  [
    'survey',
    [ask(survey), GetCurrentSurveyFailure({ survey, immediate: false })],
    {
      currentSurveyChecked: true,
      currentSurvey: { banner: 'wide.svg', banner_mobile: 'narrow.svg' },
    },
  ],
  [
    'survey',
    [GetCurrentSurveyFailure({ survey: null, immediate: false })],
    { currentSurveyChecked: true, currentSurvey: {} },
  ],
  [
    'survey',
    [ask(survey), AnswerSurveyQuestionSuccess({ next_question: next })],
    { currentSurveyChecked: true, currentSurvey: asked(survey, 1), currentQuestion: next },
  ],
  [
    'survey',
    [ask(hunt), AnswerSurveyQuestionSuccess({ next_question: next }, 2)],
    {
      currentSurveyChecked: true,
      currentSurvey: {
        ...asked(hunt, 1),
        hints: { ...hunt.hints, a: { id: 2, answered: true } },
      },
      currentQuestion: first,
    },
  ],
  // The first and the last question have no hint.
  [
    'survey',
    [ask(hunt), AnswerSurveyQuestionSuccess({})],
    { currentSurveyChecked: true, currentSurvey: hunt, currentQuestion: first },
  ],
  [
    'survey',
    [ask(hunt), NavigateSurveySuccess({ question: next })],
    { currentSurveyChecked: true, currentSurvey: asked(hunt, -1), currentQuestion: next },
  ],
  ['survey', [ask(survey), NeverShowSurveyAgainSuccess()], { currentSurveyChecked: true }],
  // Late answers after a sign-out
  [
    'survey',
    [
      AnswerSurveyQuestionSuccess({ next_question: next }),
      NavigateSurveySuccess({ question: next }),
    ],
    { currentSurveyChecked: false },
  ],
];

describe('shared state', () => {
  it('starts with only the known languages', () => {
    // The router slice is missing here because it stays undefined until the router reports a
    // navigation, and `toEqual` ignores undefined keys.
    expect(after()).toEqual({
      lang: { langs: LANG_LIST, selectedLang: null, langChecked: false },
      user: { loginChecked: false, loggedIn: false },
      formsErrors: { register: null, login: null },
      shop: {},
      tracking: {},
      cookies: { cookiesInitialized: false },
      survey: { currentSurveyChecked: false },
    });
  });

  // The tuples become objects because the test title takes `$slice` and `$types` from named
  // properties.
  it.each(
    steps.map(([slice, actions, expected]) => ({
      slice,
      actions,
      expected,
      types: actions.map(({ type }) => type).join(', '),
    })),
  )('$slice after $types', ({ slice, actions, expected }) =>
    expect(after(...actions)[slice]).toEqual(expected),
  );

  it.each([LogoutSuccess(), OAuthLogoutSuccess()])(
    'keeps nothing of a member who signs out ($type)',
    (signOut) => {
      // The shop and the survey are filled first; otherwise the empty slices expected below would
      // prove nothing, as they equal the initial ones.
      const state = after(
        LoginCheckSuccess({ user: { id: 7 }, token: 'T' }),
        GetCartSuccess(cart),
        GetVensaCartSuccess(vensaCart),
        ask(survey),
        signOut,
      );
      expect(state.shop).toEqual({});
      expect(state.survey).toEqual({ currentSurveyChecked: false });
    },
  );

  it('emits after every tracking event', () => {
    const before = after();
    const event = SendTrack({ tagId: TrackingTags.Nav_12 });
    // The content stays equal but the object is new. NgRx selections skip a value that is
    // identical to the last one, so a reducer that returned its old state here would hide the
    // event from subscribers.
    expect(reduce(before, event)).not.toBe(before);
    expect(reduce(before, event)).toEqual(before);
    // Combined reducers return the same root object if no slice has changed, so the new object
    // above is due to the event and not to the mere run of the reducers.
    expect(reduce(before, { type: 'anything else' })).toBe(before);
  });
});

describe('selectors', () => {
  const teaser = { id: 7, roles: ['ROLE_USER', 'ROLE_TEASER'] };

  // The user has three distinct empty values: undefined before any login action, false after a
  // failed login, and null while a teaser login is under way. The last two rows differ only in the
  // roles, which shows that being a teaser depends on them and not on the action used to sign in.
  it.each<[actions: Action[], loggedIn: boolean, user: unknown, isTeaser: boolean]>([
    [[], false, undefined, false],
    [[LoginFailure(null)], false, false, false],
    [[TeaserLogin({ token: 'T', target: 'home' })], false, null, false],
    [[TeaserLoginSuccess({ user: teaser, jwt: 'T' })], true, teaser, true],
    [[TeaserLoginSuccess({ user: { id: 7 }, jwt: 'T' })], true, { id: 7 }, false],
  ])('of the member %#', (actions, loggedIn, user, isTeaser) => {
    const state = after(...actions);
    expect(selectLoggedIn(state)).toBe(loggedIn);
    expect(selectAuthenticatedUser(state)).toEqual(user);
    expect(selectUserTeaser(state)).toBe(isTeaser);
    expect(selectPreview(state)).toBe(false);
  });

  it('of consent, the first category of a type', () => {
    const state = after(InitializeCookiesSuccess(consent));
    // Both categories have the type `youtube`. The first wins, so the authorization is its false
    // and not the true of `secondVideo`.
    expect(selectCookieByType('youtube')(state)).toBe(video);
    expect(selectCookieAuthorizationByType('youtube')(state)).toBe(false);
    expect(selectCookieByType('other')(state)).toBeNull();
    // Null stands for consent that is not loaded yet, so callers must tell it apart from false,
    // the stored state of a category.
    expect(selectCookieAuthorizationByType('youtube')(after())).toBeNull();
  });
});
