import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { AuthenticationService } from '../authentication.service';
import { PasswordLogin } from './password-login';

/** The sign-in form alone, for other screens. It can send the mail that confirms an address again. */
@Component({
  selector: 'core-form-login',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultFormLoginComponent extends PasswordLogin {
  private readonly authentication = inject(AuthenticationService);

  /** The programme's ways of signing in, for the view. */
  readonly loginType = input<Record<string, unknown> | null>();

  onResendMail(): void {
    const form = this.loginForm();
    if (!form) return;
    const { _username } = form.controls;
    const send = () => this.authentication.sendConfirmCardlessRegisterMail(_username.value);
    // Refused, the form itself cannot be sent. If this fails too, the offer stands.
    this.signIn.send(_username, send, {
      done: () => {
        this.deactivateUser.set(false);
        form.setErrors(null);
        this.mailSent.set(true);
      },
    });
  }

  /** Back from the offer to the plain form. */
  onResetCardless(): void {
    this.deactivateUser.set(false);
    this.mailSent.set(false);
  }
}
