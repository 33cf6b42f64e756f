import { HttpErrorResponse } from '@angular/common/http';
import { ApplicationRef, computed, Directive, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import {
  debounceTime,
  EMPTY,
  first,
  NEVER,
  type Observable,
  switchMap,
  throwError,
  withLatestFrom,
} from 'rxjs';
import { formSending } from '../../forms/form-sending';
import { InputTypes } from '../../forms/input-types';
import {
  ProgramValidatorsService,
  WebSettingsValidationRulesNames as Rules,
} from '../../forms/program-validators.service';
import { answerOf, type ApiErrorBody } from '../../api/api-answer';
import { sentCardNumber, sentEmail } from '../../api/form-fields';
import { Login, LoginFailure, type LoginRequest } from '../login.actions';
import { selectLoginFormsErrors } from '../login-error.reducer';
import { selectUser } from '../user.selectors';

export type LoginForm = FormGroup<{
  _username: FormControl<string>;
  _password: FormControl<string>;
}>;

/** Debounce time before the e-mail address is normalized */
const EMAIL_DEBOUNCE = 300;

/** Base class of the screens with a sign-in form */
@Directive()
export abstract class PasswordLogin {
  private readonly application = inject(ApplicationRef);
  protected readonly store = inject(Store);

  /** Undefined until the programme is loaded; null if it has no rules */
  protected readonly validators = toSignal(inject(ProgramValidatorsService).getValidators());

  readonly types = InputTypes;

  readonly loginForm = computed<LoginForm | undefined>(() => {
    const validators = this.validators();
    return validators === undefined
      ? undefined
      : new FormGroup({
          _username: requiredText(validators?.[Rules.EMAIL]),
          _password: requiredText(),
        });
  });

  readonly signIn = formSending();
  /** The e-mail address of the account is not confirmed yet. */
  readonly deactivateUser = signal(false);
  /** The confirmation mail has been sent again. */
  readonly mailSent = signal(false);

  constructor() {
    toObservable(this.loginForm)
      .pipe(
        switchMap((form) => form?.valueChanges ?? EMPTY),
        debounceTime(EMAIL_DEBOUNCE),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.normalizeEmail());
  }

  onLoginFormSubmitted(): void {
    const form = this.loginForm();
    if (!form?.valid) return;
    // A later normalization would clear the server's error.
    this.normalizeEmail();
    this.mailSent.set(false);
    this.signIn.send(form, (recaptcha) => this.login({ ...form.getRawValue(), recaptcha }), {
      captcha: true,
      failed: (failure) => {
        const answer: ApiErrorBody | null = answerOf(failure) as ApiErrorBody | null;
        const isUnconfirmed = answer?.message_code === 'user.error.account_awaiting_confirmation';
        this.deactivateUser.set(isUnconfirmed);
        // The same input can succeed once the address is confirmed. For an expired card, another attempt opens
        // the renewal dialog again.
        if (isUnconfirmed || answer?.['renew']) form.setErrors(null);
        // The renewal dialog shows the reason, which is over once the card is renewed.
        if (answer?.['renew']) this.signIn.forget();
      },
    });
  }

  private login(request: LoginRequest): Observable<never> {
    // Clears the last error and session.
    this.store.dispatch(LoginFailure(null));
    this.store.dispatch(Login(request));
    return this.store.select(selectUser).pipe(
      first(({ requestInProgress }) => !requestInProgress),
      withLatestFrom(this.store.select(selectLoginFormsErrors)),
      switchMap(([{ loggedIn }, error]) =>
        // After a sign-in, the page is left.
        loggedIn ? NEVER : throwError(() => new HttpErrorResponse({ error, status: 400 })),
      ),
    );
  }

  private normalizeEmail(): void {
    const field = this.loginForm()?.controls._username;
    const email = sentEmail(field?.value ?? '');
    // `setValue` clears the server's errors.
    if (!field || !email || email === field.value) return;
    field.setValue(email);
    // Renders at once: a letter typed before the next rendering would be lost.
    this.application.tick();
  }
}

/** A required card number. Blanks are ignored. */
export const cardNumberText = (rule?: ValidatorFn): FormControl<string> =>
  requiredText(rule && (({ value }) => rule(new FormControl(sentCardNumber(String(value ?? ''))))));

/** A required text field with an optional programme rule */
export function requiredText(rule?: ValidatorFn): FormControl<string> {
  return new FormControl('', {
    nonNullable: true,
    validators: rule ? [Validators.required, rule] : Validators.required,
  });
}
