import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators, type ValidatorFn } from '@angular/forms';
import { catchError, of } from 'rxjs';
import { formSending } from '../forms/form-sending';
import { InputTypes } from '../forms/input-types';
import { Validate } from '../forms/validate';
import { ScrollService } from '../screens/scroll.service';
import { SettingsService } from '../programme/settings.service';
import { ContactService, type SuggestionProgramReason } from './contact.service';

/** A message to the programme's support, from anybody. */
@Component({
  selector: 'core-contact-form',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultContactFormComponent {
  private readonly contact = inject(ContactService);
  private readonly scroll = inject(ScrollService);

  protected readonly sending = formSending();
  protected readonly types = InputTypes;
  protected readonly setting = toSignal(inject(SettingsService).getSettingOnce());

  readonly form = DefaultContactFormComponent.getForm();
  readonly suggestionProgramReasons = signal<readonly SuggestionProgramReason[]>([]);
  /** How the last attempt ended. */
  readonly feedback = signal<'success' | 'error' | undefined>(undefined);
  /** The message has arrived: there is nothing left to fill in. */
  readonly sent = computed(() => this.feedback() === 'success');

  constructor() {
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
    this.feedback.set(undefined);
    this.sending.send(
      this.form,
      (token) => this.contact.sendEmail({ ...this.form.getRawValue(), token }),
      {
        captcha: true,
        done: () => this.end('success'),
        failed: () => this.end('error'),
        // No reason of the API can be mended in this form: it stays ready for another try.
        reason: () => undefined,
      },
    );
  }

  private end(feedback: 'success' | 'error'): void {
    this.feedback.set(feedback);
    this.scroll.scrollToTop({ behavior: 'smooth' });
  }
}
