import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { map } from 'rxjs';
import { isVerdict } from '../../api/api-answer';
import { formSending } from '../../forms/form-sending';
import { InputTypes } from '../../forms/input-types';
import {
  ProgramValidatorsService,
  WebSettingsValidationRulesNames,
} from '../../forms/program-validators.service';
import { Validate } from '../../forms/validate';
import { AuthenticationService } from '../authentication.service';

/** Sets a new password. Opened by a link in a mail. */
@Component({
  selector: 'core-reset-password',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultResetPasswordComponent {
  private readonly authentication = inject(AuthenticationService);
  private readonly router = inject(Router);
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

  onFormSubmitted(): void {
    const form = this.form();
    if (!form) return;
    const reset = () => {
      const { token, password } = form.getRawValue();
      return this.authentication.resetPassword({ token: token ?? '', password: password ?? '' });
    };
    this.sending.send(form, reset, {
      done: () => this.isFormDisplayed.set(false),
      failed: (failure) => {
        // After a lost connection or an error of the API, the link may still be valid.
        if (!isVerdict(failure)) return;
        // The link is no longer valid: request a new one.
        void this.router.navigate(['/forgotten-password'], { replaceUrl: true });
      },
    });
  }
}
