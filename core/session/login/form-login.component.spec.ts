/*
 * Checks the resending of the confirmation mail from a refused sign-in form. Each case sends one
 * request and compares the message, the offer to resend and the form's validity afterwards.
 */
import { TestBed } from '@angular/core/testing';
import { DefaultFormLoginComponent } from './form-login.component';
import { LoginCheckFailure } from '../login.actions';
import { settle, startSession, wordTexts } from '../session.testing';

// The second case is refused although its status is 200: the `message_code` decides, not the
// status alone.
it.each([
  ['sends the confirmation mail again', { message_code: 'success' }, 200, true, null],
  [
    'asks for the address that is missing',
    { message_code: 'user.error.missing_parameter' },
    200,
    false,
    'ZELBO.user.error.missing_parameter',
  ],
  ['keeps its offer when the request fails, and says so', null, 500, false, 'app.error.ws_unknown'],
])('%s', async (_, answer, status, isSent, error) => {
  const { network, store } = startSession([]);
  wordTexts('ZELBO.user.error.missing_parameter');
  // Requests wait for the result of the sign-in check, so without this there would be none to
  // expect below.
  store.dispatch(LoginCheckFailure());
  const fixture = TestBed.createComponent(DefaultFormLoginComponent);
  await fixture.whenStable();
  const form = fixture.componentInstance;
  form.loginForm()?.setValue({ _username: 'tom@example.com', _password: 'secret' });
  // Puts the form in the state after a refusal. The mail must go out although the form is invalid.
  form.loginForm()?.setErrors({ serverError: 'awaiting' });
  form.deactivateUser.set(true);

  form.onResendMail();
  network
    .expectOne(({ url }) => url.endsWith('/user/send_confirm_cardless_register_mail'))
    .flush(answer, { status, statusText: 'Answered' });
  await settle();
  expect(form.mailSent()).toBe(isSent);
  // The offer disappears only once the mail is sent, so a member can try again after a failure.
  expect(form.deactivateUser()).toBe(!isSent);
  expect(form.signIn.error()).toBe(error);
  expect(form.loginForm()?.valid).toBe(isSent);
});
