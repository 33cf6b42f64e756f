import { HttpErrorResponse } from '@angular/common/http';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { of, switchMap, tap } from 'rxjs';
import { answerOf, refusedFields } from '../api/api-answer';
import { DateService } from '../forms/date.service';
import { formSending } from '../forms/form-sending';
import { InputTypes } from '../forms/input-types';
import { ProgramValidatorsService } from '../forms/program-validators.service';
import { AlertService, READING_TIME } from '../screens/alerts/alert.service';
import { ScrollService } from '../screens/scroll.service';
import { AuthenticationService } from '../session/authentication.service';
import { GetUser } from '../session/user.actions';
import type { AuthenticatedUser } from '../session/user.model';
import { selectAuthenticatedUser } from '../session/user.selectors';
import { informationForm, passwordForm, type InformationForm } from './personal-information-forms';
import {
  PersonalInformationService,
  type PersonalInformationUpdate,
  type UnlockedMember,
} from './personal-information.service';
import { UnlockedMemberService } from './unlocked-member.service';

type PasswordForm = ReturnType<typeof passwordForm>;

/** The member's personal data, locked until the member enters the password, and a form for a new password. */
@Component({
  selector: 'core-account-personal-information',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAccountPersonalInformationComponent {
  private readonly alerts = inject(AlertService);
  private readonly authentication = inject(AuthenticationService);
  private readonly information = inject(PersonalInformationService);
  private readonly router = inject(Router);
  private readonly scroll = inject(ScrollService);
  private readonly store = inject(Store);
  private readonly unlocked = inject(UnlockedMemberService);

  protected readonly types = InputTypes;
  protected readonly birthdayAvailableYears = DateService.getAvailableYears();
  protected readonly informationSending = formSending();
  protected readonly passwordSending = formSending();

  private readonly user = this.store.selectSignal(selectAuthenticatedUser);
  private readonly member = computed(() => this.user() || null);
  private readonly memberId = computed(() => this.member()?.id ?? null);
  /** Undefined until the programme's rules are loaded */
  private readonly rules = toSignal(inject(ProgramValidatorsService).getValidators());

  /** Undefined until storage is read, null while the form is locked */
  private readonly updateUser = signal<UnlockedMember | null | undefined>(undefined);

  /** A new member record does not overwrite a form that the member is editing. */
  readonly informationForm = linkedSignal({
    source: () => ({ member: this.member(), rules: this.rules(), unlocked: this.updateUser() }),
    computation: (
      { member, rules, unlocked },
      before?: {
        source: { unlocked: UnlockedMember | null | undefined };
        value: InformationForm | undefined;
      },
    ): InformationForm | undefined => {
      if (!member || rules === undefined || unlocked === undefined) return undefined;
      if (unlocked && before?.value?.dirty && before.source.unlocked === unlocked) {
        return before.value;
      }
      const form = informationForm(unlocked ?? member, rules);
      if (unlocked) {
        // The record may lack a field that is required now.
        form.markAllAsTouched();
      } else form.disable();
      return form;
    },
  });

  readonly passwordForm = linkedSignal({
    source: () => ({ member: this.memberId(), rules: this.rules() }),
    computation: ({ member, rules }, before?: { value: PasswordForm | undefined }) => {
      if (member === null || rules === undefined) return undefined;
      return before?.value?.dirty ? before.value : passwordForm(rules);
    },
  });

  constructor() {
    toObservable(this.memberId)
      .pipe(
        switchMap((id) => (id === null ? of(undefined) : this.unlocked.read(id))),
        takeUntilDestroyed(),
      )
      .subscribe((unlocked) => this.updateUser.set(unlocked));
  }

  onInformationFormSubmitted(): void {
    const form = this.informationForm();
    const unlocked = this.updateUser();
    if (!unlocked) {
      this.askForPassword();
    } else if (form) {
      let isSent = false;
      const save = () =>
        // Consents change on other pages and devices: those of the unlocked record may be old.
        this.authentication.getUser().pipe(
          switchMap((current) => {
            isSent = true;
            return this.information.updateInformation(
              this.getPersonalInformationUpdateValue(unlocked, current, form),
            );
          }),
          // Also if the member has left the page
          tap({
            // The token is valid once: a page that opens from now on must not use it again.
            subscribe: () => void this.unlocked.forget(),
            next: () => this.store.dispatch(GetUser()),
          }),
        );
      void this.informationSending.send(form, save, {
        done: () => {
          this.alerts.success('ZELBO.personal-information.sections.information.alerts.success');
          this.scrollToTop();
          const saved = form.getRawValue();
          this.updateUser.set(null);
          // Until the new record has arrived
          this.informationForm()?.patchValue({ ...saved, currentPassword: '' });
        },
        failed: (failure) => {
          this.showInformationFailure(form, failure, isSent);
          const stillUnlocked = this.updateUser();
          if (stillUnlocked) void this.unlocked.keep(stillUnlocked).catch(() => undefined);
        },
        // The alert says it: the form can be sent again unchanged.
        reason: () => undefined,
      });
    }
  }

  onPasswordFormSubmitted(): void {
    const form = this.passwordForm();
    if (!form) return;
    const change = () => {
      const { currentPassword, newPassword, newPasswordConfirmation } = form.getRawValue();
      return this.information.updatePasswordChange({
        current_password: currentPassword,
        new_password: newPassword,
        confirm_password: newPasswordConfirmation,
      });
    };
    void this.passwordSending.send(form, change, {
      done: () => {
        this.alerts.success('ZELBO.personal-information.sections.password.alerts.success');
        this.scrollToTop();
        this.store.dispatch(GetUser());
        this.passwordForm.set(passwordForm(this.rules() ?? null));
      },
      failed: (failure) => {
        if (isRefusal(failure))
          form.controls.currentPassword.setErrors({ incorrectPassword: true });
        else this.alerts.error('ZELBO.password.reinit.unconfirmed', { duration: READING_TIME });
      },
      reason: () => undefined,
    });
  }

  private getPersonalInformationUpdateValue(
    unlocked: UnlockedMember,
    current: AuthenticatedUser,
    form: InformationForm,
  ): PersonalInformationUpdate {
    const { optIn, optInClient } = { ...unlocked, ...current };
    const { currentPassword, ...values } = form.getRawValue();
    return {
      ...values,
      zipcode: unlocked.zipcode,
      update_token: unlocked.update_token,
      current_password: currentPassword,
      optin_quvo: optIn,
      optin_partner: optInClient,
    };
  }

  private showInformationFailure(form: InformationForm, failure: unknown, isSent: boolean): void {
    const refused = Object.entries(refusedFields(answerOf(failure))).filter(([name]) =>
      form.get(name),
    );
    for (const [name, value] of refused) form.get(name)?.setErrors({ serverError: value || true });
    const isTaken = failure instanceof HttpErrorResponse && failure.status === 409;
    if (isTaken) form.controls.email.setErrors({ serverError: true, taken: true });
    if (isSent && !isTaken && !refused.length) {
      // The change may have been saved, which uses up the token: another attempt would be refused.
      this.alerts.error('ZELBO.personal-information.unconfirmed', { duration: READING_TIME });
      this.updateUser.set(null);
      this.askForPassword();
      return;
    }
    this.alerts.error(
      isTaken
        ? 'ZELBO.user.error.email.already_exist'
        : 'ZELBO.personal-information.sections.information.alerts.error',
    );
    // A refused field gets the focus, and stays in view.
    if (!form.invalid) this.scrollToTop();
  }

  /** "Back" then leads from the unlocked data to the page before them. */
  private askForPassword(): void {
    void this.router.navigate(['/account/password-unlock'], { replaceUrl: true });
  }

  private scrollToTop(): void {
    this.scroll.scrollToTop({ top: 0, behavior: 'smooth' });
  }
}

/** False for a lost connection and for a fault of the API. */
const isRefusal = (failure: unknown): boolean =>
  failure instanceof HttpErrorResponse && failure.status > 0 && failure.status < 500;
