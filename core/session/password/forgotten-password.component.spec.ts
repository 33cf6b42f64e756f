import { TestBed } from '@angular/core/testing';
import { ReCaptchaService } from '../../forms/captcha/re-captcha.service';
import { DefaultForgottenPasswordComponent } from './forgotten-password.component';
import { LoginCheckFailure } from '../login.actions';
import { startSession } from '../session.testing';

const API = 'http://api.test/fr/sample-key/user';

describe('DefaultForgottenPasswordComponent', () => {
  function open() {
    const { network, store } = startSession([]);
    store.dispatch(LoginCheckFailure());
    const screen = TestBed.createComponent(DefaultForgottenPasswordComponent).componentInstance;
    screen.form()?.setValue({ emailPasswordReset: 'a@b.be', emailSimpleLogin: 'c@d.be' });
    return { network, screen, token$: TestBed.inject(ReCaptchaService).reCaptchaToken$ };
  }

  it('gives the token to the form that asked last, once', () => {
    const { network, screen, token$ } = open();
    screen.onFormSubmitted('password_reset');
    screen.onFormSubmitted('simple_login');
    expect(screen.pendingTarget()).toBe('simple_login');
    token$.next('token');
    token$.next('another');

    const request = network.expectOne(`${API}/simple-login/send-link`);
    expect(request.request.body).toBe('email=c%40d.be&recaptcha=token&apikey=sample-key');
    expect([screen.triggerReCaptcha(), screen.isSubmitting()]).toEqual([false, true]);
    request.flush({ code: 1 });
    expect([screen.isSubmitting(), screen.isSimpleLoginFormDisplayed()]).toEqual([false, false]);
    expect(screen.isPasswordResetFormDisplayed()).toBe(true);
    network.verify();
  });

  it.each([
    [{ message_code: 'recaptcha.error.invalid' }, 400, 'ZELBO.recaptcha.error.invalid'],
    [{ code: 2, message_code: 'user.error.missing' }, 200, 'ZELBO.user.error.missing'],
    [null, 500, 'app.error.ws_unknown'],
  ])('after the answer %o with status %d shows "%s"', (body, status, key) => {
    const { network, screen, token$ } = open();
    screen.onFormSubmitted();
    token$.next('token');
    network.expectOne(`${API}/get_password_link`).flush(body, { status, statusText: 'Answered' });
    expect([screen.passwordResetFormErrors(), screen.simpleLoginFormErrors()]).toEqual([key, null]);
    expect([screen.isSubmitting(), screen.isPasswordResetFormDisplayed()]).toEqual([false, true]);

    screen.onResetFormErrors('password_reset');
    expect(screen.passwordResetFormErrors()).toBeNull();
  });
});
