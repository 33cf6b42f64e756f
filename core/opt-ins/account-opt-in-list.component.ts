import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  linkedSignal,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { FormArray, FormControl, FormGroup } from '@angular/forms';
import { Store } from '@ngrx/store';
import { filter, map, NEVER, skip, switchMap, take } from 'rxjs';
import { AlertService } from '../screens/alerts/alert.service';
import { pageRecord } from '../screens/page-record';
import { AuthenticationService } from '../session/authentication.service';
import { duringSession } from '../session/during-session';
import { GetUserSuccess } from '../session/user.actions';
import { selectAuthenticatedUser } from '../session/user.selectors';
import { emailQuestion } from './email-question';
import { OptInService, type OptIn } from './opt-in.service';
import { savedNotice } from './saved-notice';

const SOURCE = 'OptinListView';

const newsletterForm = (optIn: number | boolean | null, email: FormControl<string | null>) =>
  new FormGroup({ optIn: new FormControl(optIn), email });

const optInsForm = (optIns: readonly OptIn[]) =>
  new FormGroup({
    optIns: new FormArray(
      optIns.map(
        ({ id, accepted, userWording }) =>
          new FormGroup({
            accepted: new FormControl(accepted ?? null),
            userWording: new FormControl(userWording, { nonNullable: true }),
            id: new FormControl(id, { nonNullable: true }),
          }),
      ),
    ),
  });

/**
 * The newsletter and the programme's other opt-ins. Each choice is saved at once. When no save is pending, the
 * page shows the stored values.
 */
@Component({
  selector: 'core-optin-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAccountOptInListComponent {
  private readonly alerts = inject(AlertService);
  private readonly authentication = inject(AuthenticationService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly service = inject(OptInService);
  private readonly store = inject(Store);
  private readonly member = this.store.selectSignal(selectAuthenticatedUser);
  private readonly question = emailQuestion();
  private readonly newsletterNotice = savedNotice();
  private readonly optInsNotice = savedNotice();
  private readonly isSaving$ = toObservable(this.service.isSaving);

  /** The stored newsletter consent: 1, 0, or null before the first answer */
  readonly optInValue = computed(() => (this.member() || null)?.optIn ?? null);
  readonly isEmailRequired = this.question.isEmailRequired;
  /** Undefined until the member record is loaded */
  readonly form = linkedSignal({
    source: () => ({
      email: this.question.form()?.controls.email,
      isSaving: this.service.isSaving(),
      optIn: this.optInValue(),
    }),
    computation: (
      { email, isSaving, optIn },
      before?: { value: ReturnType<typeof newsletterForm> | undefined },
    ) => {
      const form = before?.value;
      // A dirty form holds a yes that still needs an e-mail address.
      if (form && (isSaving || form.dirty)) return form;
      return email && newsletterForm(optIn, email);
    },
  });
  readonly optInSaved = computed(() => this.newsletterNotice.isShown() && !this.service.isSaving());

  protected readonly listing = pageRecord({
    address$: this.members().pipe(
      take(1),
      map(() => null),
    ),
    load: () =>
      this.isSaving$.pipe(
        // A list read during a save may be out of date.
        switchMap((isSaving) => (isSaving ? NEVER : this.service.listOptIns())),
        take(1),
      ),
  });
  private readonly optIns = linkedSignal(this.listing.record);
  /** Undefined until the list is loaded */
  readonly optInsForm = linkedSignal({
    source: () => ({ isSaving: this.service.isSaving(), optIns: this.optIns() }),
    computation: (
      { isSaving, optIns },
      before?: { value: ReturnType<typeof optInsForm> | undefined },
    ) => (isSaving && before?.value) || (optIns ? optInsForm(optIns) : undefined),
  });
  readonly optInsSaved = computed(() => this.optInsNotice.isShown() && !this.service.isSaving());

  constructor() {
    this.readMember();
    // Answers in the banner or the dialog change the member record, and the list with it.
    this.members()
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => this.listing.reload());
  }

  /** An opt-in without a text is not asked. */
  protected withWording(form: ReturnType<typeof optInsForm>) {
    return form.controls.optIns.controls.filter(({ value }) => value.userWording);
  }

  onFormSubmitted(formName: 'optIn' | 'optIns'): void {
    if (formName === 'optIn') this.updateUserOptIn();
    else this.updateDynamicOptIns();
  }

  private updateUserOptIn(): void {
    const form = this.form();
    const { email } = form?.controls ?? {};
    if (!form || !email) return;
    const optIn = form.value.optIn ? 1 : 0;
    // A no needs no e-mail address.
    if (optIn && email.invalid) return;
    form.markAsPristine();
    this.newsletterNotice.show(false);
    this.service.updateOptIn(optIn, optIn ? email.value : null).subscribe({
      next: () => this.newsletterNotice.show(true),
      error: (error: unknown) => {
        // Keeps a refused e-mail address, so that the member can correct it.
        if (optIn && email.value) form.markAsDirty();
        this.alerts.show(error);
        // The API may have saved it before the failure.
        this.readMember();
      },
    });
    this.service.track(SOURCE, optIn);
  }

  /** The consent may have changed on another device since the member record was loaded. */
  private readMember(): void {
    this.isSaving$
      .pipe(
        switchMap((isSaving) => (isSaving ? NEVER : this.authentication.getUser())),
        take(1),
        duringSession(this.store),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (member) => {
          if ((member.optIn ?? null) !== this.optInValue())
            this.store.dispatch(GetUserSuccess(member));
        },
        // The known value stays.
        error: () => undefined,
      });
  }

  private updateDynamicOptIns(): void {
    const form = this.optInsForm();
    if (!form) return;
    const changes = form.controls.optIns.controls
      .filter(({ dirty }) => dirty)
      .map((optIn) => optIn.getRawValue());
    this.optInsNotice.show(false);
    this.service.updateDynamicOptIns(changes).subscribe({
      next: (optIns) => {
        // The API has no third value: an unanswered opt-in is saved as refused.
        this.optIns.set(optIns.map((optIn) => ({ ...optIn, accepted: optIn.accepted === true })));
        this.optInsNotice.show(true);
      },
      error: (error: unknown) => {
        this.alerts.show(error);
        // The API may have saved it before the failure.
        this.listing.reload();
      },
    });
    for (const { accepted, id } of form.getRawValue().optIns) {
      this.service.track(SOURCE, accepted ? 1 : 0, id);
    }
  }

  private members() {
    return this.store.select(selectAuthenticatedUser).pipe(filter((member) => !!member));
  }
}
