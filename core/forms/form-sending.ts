import { HttpErrorResponse } from '@angular/common/http';
import { DestroyRef, ErrorHandler, inject, Injector, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup, type AbstractControl } from '@angular/forms';
import { firstValueFrom, take, type Observable } from 'rxjs';
import {
  answerOf,
  type ApiAnswer,
  isAccepted,
  isVerdict,
  refusedFields,
  refuseUnless,
  UNKNOWN_FAILURE,
} from '../api/api-answer';
import { FailureText } from '../api/failure-text';
import { CaptchaAttempts } from './captcha/captcha-attempts.service';

/** Shown above a form whose refusal names fields, but no reason. */
export const FIELDS_REFUSED = 'ZELBO.forms.check_fields';

export interface SendingOptions<Answer> {
  /** Gets a captcha token first. */
  captcha?: boolean;
  /** What follows an accepted answer. The form stays busy until a promise that it returns has ended. */
  done?: (answer: Answer) => unknown;
  /** After the form has said what went wrong; without a failure where the captcha gave no token. */
  failed?: (failure?: unknown) => void;
  /** The key or text that says why an answer refuses, if it is not the usual one. */
  reason?: (answer: ApiAnswer | null) => string | undefined;
  /** Shown where the captcha gave no token. Without it, the form just stays as it is. */
  noToken?: string;
  /** A refused form can be sent again without a change. */
  canRepeat?: boolean;
  /** The error code of a refused field, which completes the key "ZELBO.forms.errors.". */
  fieldError?: (name: string) => string;
}

/** One form's way out: see `formSending`. */
export class FormSending {
  private readonly destroyRef = inject(DestroyRef);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly injector = inject(Injector);
  private readonly isBusy = signal(false);
  private readonly lastError = signal<string | null>(null);

  /** From the press of the button until it is settled how the attempt has ended. */
  readonly busy = this.isBusy.asReadonly();
  /** Why the last attempt failed: a key of the catalogue, or a text as it stands. Gone with the next change. */
  readonly error = this.lastError.asReadonly();

  /** Does nothing while the form is invalid, or still busy. `request` reads what the form holds by then. */
  async send<Answer extends ApiAnswer | null>(
    form: AbstractControl,
    request: (captchaToken: string) => Observable<Answer>,
    options: SendingOptions<Answer> = {},
  ): Promise<void> {
    if (form.invalid || this.isBusy()) return;
    this.isBusy.set(true);
    this.lastError.set(null);
    try {
      const token = options.captcha ? await this.getToken() : '';
      if (token === null) {
        if (this.destroyRef.destroyed) return;
        if (options.noToken) this.say(options.noToken, form);
        options.failed?.();
        return;
      }
      // What has left is not called back when the member leaves the page: only its outcome has no reader.
      const answer = await firstValueFrom(request(token).pipe(refuseUnless(isAccepted<Answer>)));
      if (!this.destroyRef.destroyed) await options.done?.(answer);
    } catch (failure) {
      if (this.destroyRef.destroyed) return;
      if (!(failure instanceof HttpErrorResponse)) this.errorHandler.handleError(failure);
      this.show(form, failure, options);
      options.failed?.(failure);
    } finally {
      this.isBusy.set(false);
    }
  }

  /** For a form that something else takes the place of: what went wrong with it is over. */
  forget(): void {
    this.lastError.set(null);
  }

  private getToken(): Promise<string | null> {
    const captcha = this.injector.get(CaptchaAttempts);
    const attempt$ = captcha.attempt().pipe(takeUntilDestroyed(this.destroyRef));
    // Another form may have taken the captcha over.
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
