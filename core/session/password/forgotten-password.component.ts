import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { map, take } from 'rxjs';
import { InputTypes } from '../../forms/input-types';
import {
  ProgramValidatorsService,
  WebSettingsValidationRulesNames,
} from '../../forms/program-validators.service';
import { ReCaptchaForms } from '../../forms/captcha/re-captcha-forms';
import { failureKey, isAccepted, refuseUnless } from '../../api/api-answer';
import { AuthenticationService } from '../authentication.service';

/** What the mail is to bring: a link to a new password, or one that signs the member in. */
export type MailedLink = 'password_reset' | 'simple_login';

/** For members who cannot sign in with a password: two forms, each of which asks for a mail. */
@Component({
  selector: 'core-forgotten-password',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultForgottenPasswordComponent extends ReCaptchaForms {
  private readonly authentication = inject(AuthenticationService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly latestTarget = signal<MailedLink>('password_reset');

  protected readonly types = InputTypes;

  /** Absent until the programme has said which addresses it accepts. */
  readonly form = toSignal(
    inject(ProgramValidatorsService)
      .getValidatorByName(WebSettingsValidationRulesNames.EMAIL)
      .pipe(
        take(1),
        map((isEmail) => {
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
  /** Translation keys */
  readonly passwordResetFormErrors = signal<string | null>(null);
  readonly simpleLoginFormErrors = signal<string | null>(null);
  /** One request at a time, whichever form it comes from. */
  readonly isSubmitting = signal(false);
  /** The form that waits for its captcha or for its answer. */
  readonly pendingTarget = computed(() =>
    this.triggerReCaptcha() || this.isSubmitting() ? this.latestTarget() : null,
  );

  onFormSubmitted(target: MailedLink = 'password_reset'): void {
    const { control, isDisplayed, error, send } = this.partsOf(target);
    if (!control?.valid) return;
    this.latestTarget.set(target);
    this.sendWithToken((token) => {
      this.isSubmitting.set(true);
      send(control.value ?? '', token)
        .pipe(refuseUnless(isAccepted), takeUntilDestroyed(this.destroyRef))
        .subscribe({
          next: () => {
            this.isSubmitting.set(false);
            error.set(null);
            isDisplayed.set(false);
          },
          error: (failure: unknown) => {
            this.isSubmitting.set(false);
            error.set(failureKey(failure));
          },
        });
    });
  }

  onResetFormErrors(target: MailedLink): void {
    this.partsOf(target).error.set(null);
  }

  private partsOf(target: MailedLink) {
    const controls = this.form()?.controls;
    return target === 'password_reset'
      ? {
          control: controls?.emailPasswordReset,
          isDisplayed: this.isPasswordResetFormDisplayed,
          error: this.passwordResetFormErrors,
          send: (email: string, token: string) => this.authentication.getResetLink(email, token),
        }
      : {
          control: controls?.emailSimpleLogin,
          isDisplayed: this.isSimpleLoginFormDisplayed,
          error: this.simpleLoginFormErrors,
          send: (email: string, token: string) =>
            this.authentication.sendSimpleLoginLink(email, token),
        };
  }
}
