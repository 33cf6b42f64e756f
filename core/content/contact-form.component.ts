/*
 * Collects a message for support and sends it together with a captcha token. The constructor hands
 * the form to the draft service and requests the list of reasons; if that list is empty or fails
 * to load, the reason field is removed from the form. `submit` gives the form, the request and the
 * texts for failure to the sending helper. After a success, `sent` turns true and the page scrolls
 * to the top.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators, type ValidatorFn } from '@angular/forms';
import { catchError, of } from 'rxjs';
import { DraftService } from '../device/draft.service';
import { formSending } from '../forms/form-sending';
import { InputTypes } from '../forms/input-types';
import { Validate } from '../forms/validate';
import { ScrollService } from '../screens/scroll.service';
import { SettingsService } from '../programme/settings.service';
import { ContactService, type SuggestionProgramReason } from './contact.service';

const NOT_SENT = 'ZELBO.contact.error';
const DRAFT = 'contact';

/** A message from a visitor or a member to the programme's support. */
@Component({
  selector: 'core-contact-form',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultContactFormComponent {
  private readonly contact = inject(ContactService);
  private readonly drafts = inject(DraftService);
  private readonly scroll = inject(ScrollService);

  protected readonly sending = formSending();
  protected readonly types = InputTypes;
  protected readonly setting = toSignal(inject(SettingsService).getSettingOnce());

  readonly form = DefaultContactFormComponent.getForm();
  readonly suggestionProgramReasons = signal<readonly SuggestionProgramReason[]>([]);
  readonly sent = signal(false);

  constructor() {
    this.drafts.follow(DRAFT, this.form);
    // A failed request counts as an empty list. Without that, the required reason would stay in
    // the form with no choice to satisfy it, and the form could never become valid.
    this.contact
      .getSuggestionProgramReason()
      .pipe(
        catchError(() => of([])),
        takeUntilDestroyed(),
      )
      .subscribe((reasons) => {
        this.suggestionProgramReasons.set(reasons);
        // Must follow the `set` above, because the method reads the signal to decide whether the
        // field stays.
        this.removeSuggestionReasonIfNull();
      });
  }

  static getForm() {
    // With `nonNullable`, a reset brings the field back to '' rather than null, so its type stays
    // `string`.
    const text = (...checks: ValidatorFn[]) =>
      new FormControl('', { nonNullable: true, validators: checks });
    return new FormGroup({
      suggestion: new FormGroup<{
        /**
         * Optional in the type, because `removeControl` accepts just the controls that may be
         * absent.
         */
        suggestionProgramReason?: FormControl<string | null>;
        email: FormControl<string>;
        card: FormControl<string | null>;
      }>({
        suggestionProgramReason: new FormControl<string | null>(null, Validators.required),
        email: text(Validate.email, Validators.required),
        /** For clients whose view asks for the card number */
        card: new FormControl<string | null>(null),
      }),
      message: text(Validators.required),
    });
  }

  protected removeSuggestionReasonIfNull(): void {
    if (this.suggestionProgramReasons().length) return;
    this.form.controls.suggestion.removeControl('suggestionProgramReason');
  }

  submit(): void {
    // The request is built in a callback, so the values are read when the helper calls it with its
    // token. `getRawValue` also includes disabled controls, which `value` would leave out.
    this.sending.send(
      this.form,
      (recaptcha) =>
        this.contact.sendEmail(this.form.getRawValue(), recaptcha).pipe(this.drafts.sending(DRAFT)),
      {
        captcha: true,
        canRepeat: true,
        reason: () => NOT_SENT,
        noToken: NOT_SENT,
        done: () => {
          this.sent.set(true);
          this.scroll.scrollToTop({ behavior: 'smooth' });
        },
      },
    );
  }
}
