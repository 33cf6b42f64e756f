/*
 * Submits both forms of the forgotten-password screen in quick succession, before any captcha
 * token has arrived. Only the form submitted last may send a request, even if every captcha
 * callback then delivers a token.
 */
import { TestBed } from '@angular/core/testing';
import { ReCaptchaService } from '../../forms/captcha/re-captcha.service';
import { LoginCheckFailure } from '../login.actions';
import { settle, startSession } from '../session.testing';
import { DefaultForgottenPasswordComponent } from './forgotten-password.component';

it('passes the captcha token to the last submitted form, once', async () => {
  const { network, store } = startSession([]);
  store.dispatch(LoginCheckFailure());
  const captcha = TestBed.inject(ReCaptchaService);
  const callbacks: ((token: string) => void)[] = [];
  // Reports the script as loaded at once, so the test needs no network for it.
  vi.spyOn(captcha, 'addScript').mockImplementation((loaded) => loaded());
  vi.spyOn(captcha, 'renderRecaptcha').mockImplementation((_, { callback }) => {
    // Kept, so that the test decides when the tokens arrive.
    callbacks.push(callback);
  });
  const screen = TestBed.createComponent(DefaultForgottenPasswordComponent).componentInstance;
  screen.form()?.setValue({ emailPasswordReset: 'a@b.be', emailSimpleLogin: 'c@d.be' });

  screen.onFormSubmitted('password_reset');
  screen.onFormSubmitted('simple_login');
  await settle();
  // The second submission has taken over, and the first form is no longer busy.
  expect([screen.passwordReset.busy(), screen.simpleLogin.busy()]).toEqual([false, true]);
  for (const give of callbacks) give('token');
  await settle();

  const request = network.expectOne(({ url }) => url.endsWith('/user/simple-login/send-link'));
  expect(request.request.body).toBe('email=c%40d.be&recaptcha=token&apikey=sample-key');
  expect(screen.isSubmitting()).toBe(true);
  request.flush({ code: 1 });
  await settle();
  // Success hides only the form that was sent; the other one stays available.
  expect([screen.isSubmitting(), screen.isSimpleLoginFormDisplayed()]).toEqual([false, false]);
  expect(screen.isPasswordResetFormDisplayed()).toBe(true);
  network.verify();
});
