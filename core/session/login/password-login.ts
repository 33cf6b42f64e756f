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

/** How long the member's hands must rest before the address is put in order. */
const TYPING_PAUSE = 300;

/** Signing in with e-mail address and password, for every screen that offers it. */
@Directive()
export abstract class PasswordLogin {
  private readonly application = inject(ApplicationRef);
  protected readonly store = inject(Store);

  /** Undefined until the programme is known, null when it has no rules of its own. */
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
  /** The account still waits for its owner to follow the link of the confirmation mail. */
  readonly deactivateUser = signal(false);
  /** That mail has been sent once more. */
  readonly mailSent = signal(false);

  constructor() {
    toObservable(this.loginForm)
      .pipe(
        switchMap((form) => form?.valueChanges ?? EMPTY),
        debounceTime(TYPING_PAUSE),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.tidyEmail());
  }

  onLoginFormSubmitted(): void {
    const form = this.loginForm();
    if (!form?.valid) return;
    // Later, it would take away the answer's error with it.
    this.tidyEmail();
    this.mailSent.set(false);
    this.signIn.send(form, (recaptcha) => this.login({ ...form.getRawValue(), recaptcha }), {
      captcha: true,
      failed: (failure) => {
        const answer: ApiErrorBody | null = answerOf(failure) as ApiErrorBody | null;
        this.deactivateUser.set(
          answer?.message_code === 'user.error.account_awaiting_confirmation',
        );
        // The next attempt opens the dialog about the expired card again.
        if (answer?.['renew']) form.setErrors(null);
      },
    });
  }

  private login(request: LoginRequest): Observable<never> {
    // Forgets its error, and whoever was signed in.
    this.store.dispatch(LoginFailure(null));
    this.store.dispatch(Login(request));
    return this.store.select(selectUser).pipe(
      first(({ requestInProgress }) => !requestInProgress),
      withLatestFrom(this.store.select(selectLoginFormsErrors)),
      switchMap(([{ loggedIn }, error]) =>
        // A member who is in leaves this page.
        loggedIn ? NEVER : throwError(() => new HttpErrorResponse({ error, status: 400 })),
      ),
    );
  }

  private tidyEmail(): void {
    const field = this.loginForm()?.controls._username;
    const email = sentEmail(field?.value ?? '');
    // Writing takes the errors away that the API has found.
    if (!field || !email || email === field.value) return;
    field.setValue(email);
    // Writes the box at once: a letter typed before the next rendering would be lost.
    this.application.tick();
  }
}

/** The number of a card, with or without the blanks between its groups. */
export const cardNumberText = (rule?: ValidatorFn): FormControl<string> =>
  requiredText(rule && (({ value }) => rule(new FormControl(sentCardNumber(String(value ?? ''))))));

/** A field that must be filled in, and pass the programme's rule where there is one. */
export function requiredText(rule?: ValidatorFn): FormControl<string> {
  return new FormControl('', {
    nonNullable: true,
    validators: rule ? [Validators.required, rule] : Validators.required,
  });
}
