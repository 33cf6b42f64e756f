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
  reasonKey,
  refusedFields,
  refuseUnless,
  UNKNOWN_FAILURE,
} from '../api/api-answer';
import { CaptchaAttempts } from './captcha/captcha-attempts.service';

export interface SendingOptions<Answer> {
  /** Gets a captcha token first. */
  captcha?: boolean;
  /** What follows an accepted answer. The form stays busy until a promise that it returns has ended. */
  done?: (answer: Answer) => unknown;
  /** After the form has said what went wrong; without a failure where the captcha gave no token. */
  failed?: (failure?: unknown) => void;
  /** The key or text that says why an answer refuses, where that is not its `message_code`. */
  reason?: (answer: ApiAnswer | null) => string | undefined;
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
        if (!this.destroyRef.destroyed) options.failed?.();
        return;
      }
      // What has left is not called back when the member leaves the page: only its outcome has no reader.
      const answer = await firstValueFrom(request(token).pipe(refuseUnless(isAccepted<Answer>)));
      if (!this.destroyRef.destroyed) await options.done?.(answer);
    } catch (failure) {
      if (this.destroyRef.destroyed) return;
      if (!(failure instanceof HttpErrorResponse)) this.errorHandler.handleError(failure);
      this.show(form, failure, options.reason ?? reasonKey);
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

  private show(
    form: AbstractControl,
    failure: unknown,
    reasonOf: (answer: ApiAnswer | null) => string | undefined,
  ): void {
    const answer = answerOf(failure);
    const reason = reasonOf(answer);
    const hasFields = form instanceof FormGroup && Object.keys(form.controls).length > 0;
    // Refused as it stands, a form has to be changed first. One that got no verdict can be sent again.
    if (reason && isVerdict(failure) && hasFields) {
      for (const [name, value] of Object.entries(refusedFields(answer))) {
        const field = form.get(name);
        field?.markAsTouched();
        field?.setErrors({ serverError: value || true });
      }
      form.setErrors({ serverError: reason });
    }
    this.lastError.set(reason ?? UNKNOWN_FAILURE);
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
