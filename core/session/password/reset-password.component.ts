import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { map } from 'rxjs';
import { formSending } from '../../forms/form-sending';
import { InputTypes } from '../../forms/input-types';
import {
  ProgramValidatorsService,
  WebSettingsValidationRulesNames,
} from '../../forms/program-validators.service';
import { Validate } from '../../forms/validate';
import { AuthenticationService } from '../authentication.service';

/** The page that the link of a mail opens, to choose a new password. */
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

  /** Absent until the programme has said which passwords it accepts. */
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

  /** False once the new password is in force. */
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
        // Without an answer, the link may be as good as before.
        if (failure instanceof HttpErrorResponse && !failure.status) return;
        // It works no more, and nobody should come back to it: there the member gets another.
        void this.router.navigate(['/forgotten-password'], { replaceUrl: true });
      },
    });
  }
}
