/*
 * Tests the page's two forms, sign-in and card check, from submission to result. Both wait for a
 * captcha token, which the tests hand out themselves through `token$`, so they can change a form
 * between submission and sending. Sign-in results are played in as `LoginFailure` actions, while
 * card checks are answered through the network mock. Each test starts with a finished sign-in
 * check and a new subject.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Subject } from 'rxjs';
import { SendTrack } from '../../events/tracking.actions';
import { CaptchaAttempts } from '../../forms/captcha/captcha-attempts.service';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../../samples/program.samples';
import { SettingsService } from '../../programme/settings.service';
import { Login, LoginCheckFailure, LoginFailure } from '../login.actions';
import { DefaultLoginComponent } from './login.component';
import { settle, startSession, wordTexts } from '../session.testing';

const member = { _username: 'lotte@example.com', _password: 'Welcome-2024' };
/**
 * The form is filled with spaces between the groups; the request and the storage must have the
 * number without them.
 */
const CARD = '4820170000090010';
const UNKNOWN = 'app.error.ws_unknown';
/**
 * The patterns are strings that include the enclosing slashes. `lotte` fails `isEmail` because it
 * has no `@`.
 */
const validationRules = {
  isEmail: { regex: '/^\\S+@\\S+$/', description: 'Not an address' },
  isCard: { regex: '/^[0-9]{16}$/', description: '16 digits' },
};

describe('DefaultLoginComponent', () => {
  let session: ReturnType<typeof startSession>;
  let page: DefaultLoginComponent;

  const loginForm = () => page.loginForm() ?? expect.fail('no sign-in form');
  const cardForm = () => page.checkCardForm() ?? expect.fail('no card form');
  let token$: Subject<string>;
  // A `Subject` does not replay, so a token given before the form is submitted would be lost.
  const giveToken = async (token: string) => {
    token$.next(token);
    await settle();
  };

  const signIn = (values = member) => {
    loginForm().setValue(values);
    page.onLoginFormSubmitted();
  };
  const checkCard = () => {
    cardForm().setValue({ cardNumber: '4820 1700 0009 0010' });
    page.onCheckCardFormSubmitted();
  };

  beforeEach(async () => {
    session = startSession([]);
    wordTexts(
      'ZELBO.user.error.invalid_credentials',
      'ZELBO.card.error.expired',
      'ZELBO.card.error.unknown',
    );
    const { webSettings } = PROGRAM_DEFINITION_MOCK;
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: {
        ...PROGRAM_DEFINITION_MOCK,
        webSettings: { ...webSettings, validationRules },
      },
    });
    token$ = new Subject();
    // Replaces the captcha for both forms: nothing is sent until a test calls `giveToken`.
    vi.spyOn(TestBed.inject(CaptchaAttempts), 'attempt').mockReturnValue(token$);
    const fixture = TestBed.createComponent(DefaultLoginComponent);
    page = fixture.componentInstance;
    await fixture.whenStable();
    // Requests wait for the sign-in check.
    session.store.dispatch(LoginCheckFailure());
    // The captcha test compares the whole list of actions, so the `LoginCheckFailure` above must
    // not be part of it.
    session.heard();
  });

  // In both cases the member can solve the problem elsewhere without changing the values, so the
  // form must stay valid. Wrong credentials, in contrast, leave it invalid until something is
  // edited.
  it.each([
    // The dialog shows the reason.
    ['the renewal dialog is closed', 'card.error.expired', { renew: { step: 'must-renew' } }, null],
    [
      'the address is confirmed',
      'user.error.account_awaiting_confirmation',
      {},
      'ZELBO.user.error.account_awaiting_confirmation',
    ],
  ])('can be sent again once %s', async (_, message_code, answer, error) => {
    wordTexts(`ZELBO.${message_code}`);
    signIn();
    await giveToken('human');
    session.store.dispatch(LoginFailure({ message_code, ...answer }));
    await settle();
    expect([page.signIn.error(), loginForm().valid]).toEqual([error, true]);
  });

  it('does not send incomplete forms', () => {
    signIn({ ...member, _username: 'lotte' });
    page.onCheckCardFormSubmitted();
    // An unobserved `token$` shows that not even a captcha token was requested.
    expect([page.signIn.busy(), page.cardCheck.busy(), token$.observed]).toEqual(
      Array(3).fill(false),
    );
  });

  // The password changes after the submission but before the token arrives, and `Login` must have
  // the later value.
  it('signs in with the values at the time of the captcha token', async () => {
    signIn();
    loginForm().patchValue({ _password: 'corrected' });
    await giveToken('human');
    // `LoginFailure(null)` comes first and clears the error of an earlier attempt.
    expect(session.actions).toEqual([
      LoginFailure(null),
      Login({ ...member, _password: 'corrected', recaptcha: 'human' }),
    ]);
    // Still busy, because neither a success nor a failure has arrived.
    expect(page.signIn.busy()).toBe(true);
  });

  // The text for a known `message_code` is shown, or else the answer's own `message`; without
  // either, the general error appears.
  it.each([
    [{ message_code: 'user.error.invalid_credentials' }, 'ZELBO.user.error.invalid_credentials'],
    [{ message: 'Too many attempts' }, 'Too many attempts'],
    [null, UNKNOWN],
  ])('shows why a sign-in failed: %j', async (answer, error) => {
    signIn();
    await giveToken('human');
    session.store.dispatch(LoginFailure(answer));
    await settle();
    expect([page.signIn.busy(), page.signIn.error()]).toEqual([false, error]);
    // After unexplained errors, the same values can be sent again.
    expect(loginForm().valid).toBe(error === UNKNOWN);

    // Editing a value makes Angular validate again, which removes the error set by the refusal.
    // Without the edit, the form would still be invalid in the first two cases and could not be
    // submitted.
    loginForm().patchValue({ _password: 'another' });
    page.onLoginFormSubmitted();
    await giveToken('again');
    // The new attempt has removed the old message before its own result is known.
    expect(page.signIn.error()).toBeNull();
    session.store.dispatch(
      LoginFailure({ message_code: 'user.error.account_awaiting_confirmation' }),
    );
    await settle();
    // This code means that the account exists but is not confirmed, so the page switches to its
    // offer for such members.
    expect(page.deactivateUser()).toBe(true);
  });

  it('normalizes the e-mail address after a pause', () => {
    // Must come before the value is set, so that the pause is measured with the fake clock.
    vi.useFakeTimers();
    loginForm().setValue({ ...member, _username: ' Lotte@Example.com ' });
    vi.advanceTimersByTime(299);
    // After 299 ms the outer spaces are gone but the capitals remain; the step to 300 ms makes the
    // address lower case.
    expect(loginForm().value._username).toBe('Lotte@Example.com');
    vi.advanceTimersByTime(1);
    expect(loginForm().value._username).toBe(member._username);
    // Fake timers would otherwise stay on for the tests that follow.
    vi.useRealTimers();
  });

  const content = { card: {}, create_token: 'create' };
  // A card is accepted only with the code `success` and a `create_token`; status 200 alone is not
  // enough. Rows without a fifth value expect no message for the tracker, as the answer has none.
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
  ])('checks a card: %s', async (_, status, answer, error, message = undefined) => {
    checkCard();
    await giveToken('human');
    // The form changes while the request is on its way. The request, and later the stored number,
    // must still be the card that was submitted.
    cardForm().setValue({ cardNumber: '0000000000000000' });
    const call = session.network.expectOne(({ url }) => url.endsWith(CARD));
    expect(String(call.request.body)).toContain('recaptcha=human');
    call.flush(answer, { status, statusText: 'Answered' });
    await settle();

    const isAccepted = error === null;
    // The card number itself is not tracked here: `kValue` is -1 for accepted and refused cards
    // alike.
    expect(session.actions).toContainEqual(
      SendTrack({
        tagId: 'Regis_2',
        kValue: -1,
        value: { State_BoolSuccess: isAccepted, State_ApiReturnMessage: message },
      }),
    );
    expect([page.cardCheck.busy(), page.cardCheck.error()]).toEqual([false, error]);
    // Compares the whole storage: an accepted card leaves exactly the number and its token for the
    // registration, and a refused one leaves nothing behind.
    expect([...session.storage.items]).toEqual(
      isAccepted
        ? [
            ['cardNumber', CARD],
            ['createToken', 'create'],
          ]
        : [],
    );
    // Only an accepted card leads on to the registration form; after a refusal the visitor stays
    // where the error is shown.
    expect(TestBed.inject(Router).url).toBe(isAccepted ? '/register/information' : '/');
  });
});
