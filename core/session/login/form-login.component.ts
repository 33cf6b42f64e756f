import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { AuthenticationService } from '../authentication.service';
import { PasswordLogin } from './password-login';

/** Sign-in form for other screens. It can also resend the confirmation mail. */
@Component({
  selector: 'core-form-login',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultFormLoginComponent extends PasswordLogin {
  private readonly authentication = inject(AuthenticationService);

  /** Value of the programme's module `login_type` */
  readonly loginType = input<Record<string, unknown> | null>();

  onResendMail(): void {
    const form = this.loginForm();
    if (!form) return;
    const { _username } = form.controls;
    const send = () => this.authentication.sendConfirmCardlessRegisterMail(_username.value);
    // Sends the address only, because the refused form is invalid.
    this.signIn.send(_username, send, {
      done: () => {
        this.deactivateUser.set(false);
        form.setErrors(null);
        this.mailSent.set(true);
      },
    });
  }

  /** Returns from the "resend mail" message to the form. */
  onResetCardless(): void {
    this.deactivateUser.set(false);
    this.mailSent.set(false);
  }
}
