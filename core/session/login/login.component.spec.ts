import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { SendTrack } from '../../events/tracking.actions';
import { ReCaptchaService } from '../../forms/captcha/re-captcha.service';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../../samples/program.samples';
import { SettingsService } from '../../programme/settings.service';
import { Login, LoginCheckFailure, LoginFailure } from '../login.actions';
import { DefaultLoginComponent } from './login.component';
import { settle, startSession } from '../session.testing';

const member = { _username: 'lotte@example.com', _password: 'Welcome-2024' };
const CARD = '4820170000090010';
const UNKNOWN = 'app.error.ws_unknown';
const validationRules = {
  isEmail: { regex: '/^\\S+@\\S+$/', description: 'Not an address' },
  isCard: { regex: '/^[0-9]{16}$/', description: '16 digits' },
};

describe('DefaultLoginComponent', () => {
  let session: ReturnType<typeof startSession>;
  let page: DefaultLoginComponent;

  const loginForm = () => page.loginForm() ?? expect.fail('no sign-in form');
  const cardForm = () => page.checkCardForm() ?? expect.fail('no card form');
  const giveToken = (token: string | null) =>
    TestBed.inject(ReCaptchaService).reCaptchaToken$.next(token);

  const signIn = (values = member) => {
    loginForm().setValue(values);
    page.onLoginFormSubmitted();
  };
  const checkCard = () => {
    cardForm().setValue({ cardNumber: CARD });
    page.onCheckCardFormSubmitted();
  };

  beforeEach(async () => {
    session = startSession([]);
    const { webSettings } = PROGRAM_DEFINITION_MOCK;
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: {
        ...PROGRAM_DEFINITION_MOCK,
        webSettings: { ...webSettings, validationRules },
      },
    });
    const fixture = TestBed.createComponent(DefaultLoginComponent);
    page = fixture.componentInstance;
    await fixture.whenStable();
    // Nobody has been signed in: requests may leave.
    session.store.dispatch(LoginCheckFailure());
    session.heard();
  });

  it('sends nothing from a form that is not complete', () => {
    signIn({ ...member, _username: 'lotte' });
    page.onCheckCardFormSubmitted();
    expect([page.triggerReCaptcha(), page.isLoginFormSubmitting()]).toEqual([false, false]);
  });

  it('signs in with what the form holds when the token comes', () => {
    signIn();
    loginForm().patchValue({ _password: 'corrected' });
    expect([page.triggerReCaptcha(), page.isLoginFormSubmitting()]).toEqual([true, true]);
    giveToken('human');
    expect(session.actions).toEqual([
      LoginFailure(null),
      Login({ ...member, _password: 'corrected', recaptcha: 'human' }),
    ]);
    expect(page.triggerReCaptcha()).toBe(false);
  });

  it.each([
    [{ message_code: 'user.error.invalid_credentials' }, 'ZELBO.user.error.invalid_credentials'],
    [{ message: 'Bad gateway' }, UNKNOWN],
    [null, UNKNOWN],
  ])('says why a sign-in failed: %j', (answer, serverError) => {
    signIn();
    giveToken('human');
    session.store.dispatch(LoginFailure(answer));
    expect(page.isLoginFormSubmitting()).toBe(false);
    expect(loginForm().errors).toEqual({ serverError });

    loginForm().patchValue({ _password: 'another' });
    expect(loginForm().valid).toBe(true);

    // The next attempt starts clean.
    giveToken(null);
    page.onLoginFormSubmitted();
    giveToken('again');
    expect(loginForm().errors).toBeNull();
    session.store.dispatch(
      LoginFailure({ message_code: 'user.error.account_awaiting_confirmation' }),
    );
    expect(page.deactivateUser()).toBe(true);
  });

  it('takes nothing for a refusal when the member presses again before the answer', () => {
    for (const recaptcha of ['first', 'second']) {
      signIn();
      giveToken(recaptcha);
      giveToken(null);
    }
    expect(loginForm().errors).toBeNull();
    expect(page.isLoginFormSubmitting()).toBe(true);
  });

  it('gives the form back when the captcha ends without a token', () => {
    signIn();
    page.handleCloseReCaptcha(true);
    expect([page.triggerReCaptcha(), page.isLoginFormSubmitting()]).toEqual([false, false]);
    giveToken('for another screen');
    expect(session.actions).toEqual([]);
  });

  it('puts an e-mail address in order once the member stops typing', () => {
    vi.useFakeTimers();
    loginForm().setValue({ ...member, _username: ' Lotte@Example.com ' });
    vi.advanceTimersByTime(299);
    expect(loginForm().value._username).toBe(' Lotte@Example.com ');
    vi.advanceTimersByTime(1);
    expect(loginForm().value._username).toBe(member._username);
    vi.useRealTimers();
  });

  it('serves the form that was sent last', () => {
    checkCard();
    signIn();
    giveToken('human');
    session.network.verify();
    expect(session.heard()).toEqual([LoginFailure.type, Login.type]);

    giveToken(null);
    signIn();
    checkCard();
    expect(page.isLoginFormSubmitting()).toBe(false);
    giveToken('human');
    session.network.expectOne(({ url }) => url.endsWith(`/user/check_card/${CARD}`));
    expect(session.heard()).toEqual([]);
  });

  const content = { card: {}, create_token: 'create' };
  it.each([
    ['accepted', 200, { message_code: 'success', content }, null, ''],
    [
      'refused with a success status',
      200,
      { message_code: 'card.error.expired', message: 'Expired', content: null },
      'ZELBO.card.error.expired',
      'Expired',
    ],
    [
      'refused',
      404,
      { message_code: 'card.error.unknown', message: 'Unknown' },
      'ZELBO.card.error.unknown',
      'Unknown',
    ],
    [
      'without a token to register',
      200,
      { message_code: 'success', content: { card: {} } },
      UNKNOWN,
    ],
    ['lost', 502, null, UNKNOWN],
  ])('checks a card: %s', async (_, status, answer, serverError, message = undefined) => {
    checkCard();
    giveToken('human');
    cardForm().setValue({ cardNumber: '0000000000000000' });
    const call = session.network.expectOne(({ url }) => url.endsWith(CARD));
    expect(String(call.request.body)).toContain('recaptcha=human');
    call.flush(answer, { status, statusText: 'Answered' });
    await settle();

    const isAccepted = serverError === null;
    expect(session.actions).toContainEqual(
      SendTrack({
        tagId: 'Regis_2',
        kValue: -1,
        value: { State_BoolSuccess: isAccepted, State_ApiReturnMessage: message },
      }),
    );
    expect(cardForm().errors).toEqual(isAccepted ? null : { serverError });
    expect([...session.storage.items]).toEqual(
      isAccepted
        ? [
            ['cardNumber', CARD],
            ['createToken', 'create'],
          ]
        : [],
    );
    expect(TestBed.inject(Router).url).toBe(isAccepted ? '/register/information' : '/');
    expect(page.isCheckCardFormSubmitting()).toBe(isAccepted);
  });
});
