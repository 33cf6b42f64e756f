import { HttpErrorResponse } from '@angular/common/http';
import {
  computed,
  DestroyRef,
  DOCUMENT,
  ErrorHandler,
  inject,
  Injector,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup, type AbstractControl } from '@angular/forms';
import { Router } from '@angular/router';
import { EmptyError, firstValueFrom, take, type Observable } from 'rxjs';
import {
  answerOf,
  type ApiAnswer,
  isVerdict,
  refusedFields,
  UNKNOWN_FAILURE,
} from '../api/api-answer';
import { FailureText } from '../api/failure-text';
import { AlertService } from '../screens/alerts/alert.service';
import { CaptchaAttempts } from './captcha/captcha-attempts.service';

/** For refusals that name fields, but no reason */
export const FIELDS_REFUSED = 'ZELBO.forms.check_fields';

export interface SendingOptions<Answer> {
  /** Requests a captcha token first. */
  captcha?: boolean;
  /** Called after success. If it returns a promise, the form stays busy until then. */
  done?: (answer: Answer) => unknown;
  /** Called after the error is shown; without a failure if there is no captcha token. */
  failed?: (failure?: unknown) => void;
  /** Key or text of the error, if not the default one for the answer */
  reason?: (answer: ApiAnswer | null) => string | undefined;
  /** Error if there is no captcha token; by default, none is shown. */
  noToken?: string;
  /** Allows the same values to be sent again after a refusal. */
  canRepeat?: boolean;
  /** Maps a refused field to its error code, which completes the key "ZELBO.forms.errors.". */
  fieldError?: (name: string) => string;
}

const TEXT_FIELD = 'textarea, input:not([type=checkbox], [type=radio])';

/** See `formSending`. */
export class FormSending {
  private readonly alerts = inject(AlertService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly document = inject(DOCUMENT);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly isSending = signal(false);
  private readonly isSent = signal(false);
  private readonly lastError = signal<string | null>(null);
  private focusAtSubmit: Element | null = null;

  /**
   * True from submit until the request and `done` have ended, and the page that `done` opens has loaded or
   * failed. The promise of a navigation ends too early: another one replaces it to add the language.
   */
  readonly busy = computed(
    () => this.isSending() || (this.isSent() && this.router.currentNavigation() !== null),
  );
  /** Key or text of the last error. Cleared at the next change. */
  readonly error = this.lastError.asReadonly();

  /** The member has gone on to another form since this one was sent: an error must not take the focus. */
  get isTypingElsewhere(): boolean {
    const { activeElement } = this.document;
    const isOther = activeElement?.closest('form') !== this.focusAtSubmit?.closest('form');
    return isOther && !!activeElement?.matches(TEXT_FIELD);
  }

  /**
   * No-op if the form is invalid or busy. `request` is called after the captcha, and reads the current
   * values.
   */
  async send<Answer>(
    form: AbstractControl,
    request: (captchaToken: string) => Observable<Answer>,
    options: SendingOptions<Answer> = {},
  ): Promise<void> {
    if (form.invalid || this.busy()) return;
    this.focusAtSubmit = this.document.activeElement;
    this.isSending.set(true);
    this.isSent.set(false);
    this.lastError.set(null);
    try {
      const token = options.captcha ? await this.getToken() : '';
      if (token === null) {
        if (this.destroyRef.destroyed) {
          // Leaving the page has cancelled the captcha.
          this.alerts.show(null);
          return;
        }
        if (options.noToken) this.say(options.noToken, form);
        options.failed?.();
        return;
      }
      // The request is not cancelled if the member leaves the page.
      const answer = await firstValueFrom(request(token));
      this.isSent.set(true);
      if (!this.destroyRef.destroyed) await options.done?.(answer);
    } catch (failure) {
      // A request that a sign-out ends has no value.
      if (failure instanceof EmptyError) return;
      if (!(failure instanceof HttpErrorResponse)) this.errorHandler.handleError(failure);
      if (this.destroyRef.destroyed) {
        this.alerts.show(failure);
        return;
      }
      this.show(form, failure, options);
      options.failed?.(failure);
    } finally {
      this.isSending.set(false);
    }
  }

  /** Clears the error, for forms that are hidden and shown again. */
  forget(): void {
    this.lastError.set(null);
  }

  private getToken(): Promise<string | null> {
    const captcha = this.injector.get(CaptchaAttempts);
    const attempt$ = captcha.attempt().pipe(takeUntilDestroyed(this.destroyRef));
    // A newer attempt of another form completes this one.
    return firstValueFrom(attempt$, { defaultValue: null });
  }

  private show<Answer>(
    form: AbstractControl,
    failure: unknown,
    { reason: reasonOf, canRepeat, fieldError = () => 'serverError' }: SendingOptions<Answer>,
  ): void {
    const answer = answerOf(failure);
    const texts = this.injector.get(FailureText);
    const reason = reasonOf ? reasonOf(answer) : texts.reason(answer);
    const fields = Object.entries(refusedFields(answer)).filter(([name]) => form.get(name));
    const hasFields = form instanceof FormGroup && Object.keys(form.controls).length > 0;
    const isAboutFields = !reasonOf && fields.length > 0;
    const error = reason ?? (isAboutFields ? FIELDS_REFUSED : UNKNOWN_FAILURE);
    if (hasFields && !canRepeat && isVerdict(failure) && (reason || isAboutFields)) {
      for (const [name, value] of fields) {
        form.get(name)?.markAsTouched();
        form.get(name)?.setErrors({ [fieldError(name)]: value || true });
      }
      form.setErrors({ serverError: error });
    }
    this.say(error, form);
  }

  private say(error: string, form: AbstractControl): void {
    this.lastError.set(error);
    form.valueChanges
      .pipe(take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.lastError.set(null));
  }
}

/**
 * Sends a form, for the class of its screen:
 *
 *     protected readonly sending = formSending();
 *     submit() {
 *       this.sending.send(this.form, (captchaToken) => this.contact.send(…), { captcha: true, done: … });
 *     }
 *
 * In the view, `<core-form-error [sending]="sending" />` stands above the fields, and the button is a
 * `<button [coreSubmit]="sending">`. A screen with two forms has one of these for each.
 */
export const formSending = (): FormSending => new FormSending();
