/*
 * Sets a new password with the token from the route. The form holds the password, its repetition
 * and the token, and exists once the programme's password rule has arrived. Success hides the
 * form. A failure that counts as a verdict leads to the page that requests a new link, while any
 * other failure sets `isUnconfirmed`, which keeps the visitor here with a text of its own.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { map, tap } from 'rxjs';
import { isVerdict } from '../../api/api-answer';
import { formSending } from '../../forms/form-sending';
import { InputTypes } from '../../forms/input-types';
import {
  ProgramValidatorsService,
  WebSettingsValidationRulesNames,
} from '../../forms/program-validators.service';
import { Validate } from '../../forms/validate';
import { AuthenticationService } from '../authentication.service';

const UNCONFIRMED = 'ZELBO.password.reinit.unconfirmed';

/** Sets a new password. Opened by a link in a mail. */
@Component({
  selector: 'core-reset-password',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultResetPasswordComponent {
  private readonly authentication = inject(AuthenticationService);
  private readonly router = inject(Router);
  /**
   * Read once. Without a token in the route this is null, and the required rule then keeps the
   * form invalid.
   */
  private readonly token = inject(ActivatedRoute).snapshot.paramMap.get('token');

  protected readonly types = InputTypes;

  /** Undefined until the programme's rules are loaded */
  readonly form = toSignal(
    inject(ProgramValidatorsService)
      .getValidatorByName(WebSettingsValidationRulesNames.PASSWORD)
      .pipe(
        map((isPassword) => {
          const text = (value: string | null, ...rules: (typeof isPassword)[]) =>
            new FormControl(value, Validators.compose([Validators.required, ...rules]));
          // The comparison needs both fields, so it is a rule of the group and not of one control.
          return new FormGroup(
            {
              password: text(null, isPassword),
              confirm_password: text(null, isPassword),
              token: text(this.token),
            },
            Validate.matchingControls('password', 'confirm_password'),
          );
        }),
      ),
  );

  /** False after success */
  readonly isFormDisplayed = signal(true);
  protected readonly sending = formSending();
  /** An answer was lost: the new password may be valid already, which uses up the link. */
  protected readonly isUnconfirmed = signal(false);

  onFormSubmitted(): void {
    const form = this.form();
    if (!form) return;
    const reset = () => {
      // The repetition only serves the check in the form and is not sent.
      const { token, password } = form.getRawValue();
      return this.authentication
        .resetPassword({ token: token ?? '', password: password ?? '' })
        .pipe(
          tap({
            error: (failure) => {
              // Stays true for further attempts: after a lost answer, a second one may be refused
              // only because the first used up the link. That refusal must not lead the member
              // away either.
              if (!isVerdict(failure)) this.isUnconfirmed.set(true);
            },
          }),
        );
    };
    this.sending.send(form, reset, {
      done: () => this.isFormDisplayed.set(false),
      reason: () => (this.isUnconfirmed() ? UNCONFIRMED : undefined),
      failed: () => {
        if (this.isUnconfirmed()) return;
        // The link is no longer valid: request a new one.
        void this.router.navigate(['/forgotten-password'], { replaceUrl: true });
      },
    });
  }
}
