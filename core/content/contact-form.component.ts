import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators, type ValidatorFn } from '@angular/forms';
import { catchError, of, take } from 'rxjs';
import { checkViewWith } from '../forms/fields/control-changes';
import { InputTypes } from '../forms/input-types';
import { ReCaptchaForms } from '../forms/captcha/re-captcha-forms';
import { Validate } from '../forms/validate';
import { ScrollService } from '../screens/scroll.service';
import { isAccepted, refuseUnless } from '../api/api-answer';
import { SettingsService } from '../programme/settings.service';
import { ContactService, type SuggestionProgramReason } from './contact.service';

/** A message to the programme's support, from anybody. */
@Component({
  selector: 'core-contact-form',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultContactFormComponent extends ReCaptchaForms {
  private readonly contact = inject(ContactService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly scroll = inject(ScrollService);
  private readonly isSending = signal(false);

  protected readonly types = InputTypes;
  protected readonly setting = toSignal(inject(SettingsService).getSetting().pipe(take(1)));

  readonly form = DefaultContactFormComponent.getForm();
  readonly suggestionProgramReasons = signal<readonly SuggestionProgramReason[]>([]);
  readonly isFormSubmitting = computed(() => this.triggerReCaptcha() || this.isSending());
  /** How the last attempt ended. */
  readonly feedback = signal<'success' | 'error' | undefined>(undefined);
  /** The message has arrived: there is nothing left to fill in. */
  readonly sent = computed(() => this.feedback() === 'success');

  constructor() {
    super();
    checkViewWith(() => this.form);
    this.contact
      .getSuggestionProgramReason()
      .pipe(
        catchError(() => of([])),
        takeUntilDestroyed(),
      )
      .subscribe((reasons) => {
        this.suggestionProgramReasons.set(reasons);
        this.removeSuggestionReasonIfNull();
      });
  }

  static getForm() {
    const text = (...checks: ValidatorFn[]) =>
      new FormControl('', { nonNullable: true, validators: checks });
    return new FormGroup({
      suggestion: new FormGroup<{
        suggestionProgramReason?: FormControl<string | null>;
        email: FormControl<string>;
        card: FormControl<string | null>;
      }>({
        suggestionProgramReason: new FormControl<string | null>(null, Validators.required),
        email: text(Validate.email, Validators.required),
        card: new FormControl<string | null>(null),
      }),
      message: text(Validators.required),
    });
  }

  /** Programmes without reasons ask for none. */
  protected removeSuggestionReasonIfNull(): void {
    if (this.suggestionProgramReasons().length) return;
    this.form.controls.suggestion.removeControl('suggestionProgramReason');
  }

  submit(): void {
    if (!this.form.valid) return;
    this.feedback.set(undefined);
    this.sendWithToken((token) => this.sendEmail(token));
  }

  override handleCloseReCaptcha(expiration: boolean): void {
    super.handleCloseReCaptcha(expiration);
    if (expiration) this.end('error');
  }

  protected sendEmail(token: string): void {
    this.isSending.set(true);
    // Whoever leaves the page now has sent the message all the same.
    this.contact
      .sendEmail({ ...this.form.getRawValue(), token })
      .pipe(refuseUnless(isAccepted))
      .subscribe({ next: () => this.end('success'), error: () => this.end('error') });
  }

  private end(feedback: 'success' | 'error'): void {
    this.isSending.set(false);
    this.feedback.set(feedback);
    if (!this.destroyRef.destroyed) this.scroll.scrollToTop({ behavior: 'smooth' });
  }
}
