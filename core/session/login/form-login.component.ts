import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type ApiAnswer, failureKey, isAccepted, refuseUnless } from '../../api/api-answer';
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
    this.authentication
      .sendConfirmCardlessRegisterMail(form.getRawValue()._username)
      .pipe(refuseUnless(isSent), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => {
          this.deactivateUser.set(false);
          form.setErrors(null);
          this.mailSent.set(true);
        },
        // The offer stands, and the member can take it up again.
        error: (failure: unknown) => form.setErrors({ serverError: failureKey(failure) }),
      });
  }

  /** Back from the offer to the plain form. */
  onResetCardless(): void {
    this.deactivateUser.set(false);
    this.mailSent.set(false);
  }
}

/** Without an address, the API refuses in words alone. */
const isSent = (answer: ApiAnswer | null): answer is ApiAnswer | null =>
  isAccepted(answer) && answer?.message_code !== 'user.error.missing_parameter';
