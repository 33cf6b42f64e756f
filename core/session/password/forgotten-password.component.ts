/*
 * Requests one of two mails, a password reset link or a sign-in link, through two separate
 * one-field forms. The email rule comes from the programme, so the controls exist only once it has
 * arrived. A submit looks up the control, display flag, sending state and request of its target,
 * and hands them to `send`. Each target keeps its own flag and sending state, while `isSubmitting`
 * is shared.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { finalize, map, take } from 'rxjs';
import { formSending } from '../../forms/form-sending';
import { InputTypes } from '../../forms/input-types';
import {
  ProgramValidatorsService,
  WebSettingsValidationRulesNames,
} from '../../forms/program-validators.service';
import { AuthenticationService } from '../authentication.service';

/** Type of the mail: a link to set a new password, or a sign-in link */
export type MailedLink = 'password_reset' | 'simple_login';

/** Two forms, each of which requests a mail */
@Component({
  selector: 'core-forgotten-password',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultForgottenPasswordComponent {
  private readonly authentication = inject(AuthenticationService);

  protected readonly types = InputTypes;

  /** Undefined until the programme's rules are loaded */
  readonly form = toSignal(
    inject(ProgramValidatorsService)
      .getValidatorByName(WebSettingsValidationRulesNames.EMAIL)
      .pipe(
        take(1),
        map((isEmail) => {
          // A factory, because each form needs its own control: a shared instance would copy text
          // and errors from one form to the other.
          const email = () =>
            new FormControl<string | null>(
              null,
              Validators.compose([Validators.required, isEmail]),
            );
          return new FormGroup({ emailPasswordReset: email(), emailSimpleLogin: email() });
        }),
      ),
  );

  readonly isPasswordResetFormDisplayed = signal(true);
  readonly isSimpleLoginFormDisplayed = signal(true);
  readonly passwordReset = formSending();
  readonly simpleLogin = formSending();
  /** True while one of the forms is being sent */
  readonly isSubmitting = signal(false);

  onFormSubmitted(target: MailedLink = 'password_reset'): void {
    const { control, isDisplayed, sending, ask } = this.partsOf(target);
    // A submit before the rules are loaded does nothing.
    if (!control) return;
    // `finalize` also runs on errors and on unsubscription, so a failed request does not leave
    // `isSubmitting` at true.
    const request = (token: string) => {
      this.isSubmitting.set(true);
      return ask(control.value ?? '', token).pipe(finalize(() => this.isSubmitting.set(false)));
    };
    sending.send(control, request, { captcha: true, done: () => isDisplayed.set(false) });
  }

  /**
   * Any target other than 'password_reset' gets the sign-in link, so a further type of mail needs
   * a branch here.
   */
  private partsOf(target: MailedLink) {
    const controls = this.form()?.controls;
    return target === 'password_reset'
      ? {
          control: controls?.emailPasswordReset,
          isDisplayed: this.isPasswordResetFormDisplayed,
          sending: this.passwordReset,
          // Wrapped in a function because `ask` is called on its own: the bare method would lose
          // its `this`.
          ask: (email: string, token: string) => this.authentication.getResetLink(email, token),
        }
      : {
          control: controls?.emailSimpleLogin,
          isDisplayed: this.isSimpleLoginFormDisplayed,
          sending: this.simpleLogin,
          ask: (email: string, token: string) =>
            this.authentication.sendSimpleLoginLink(email, token),
        };
  }
}
