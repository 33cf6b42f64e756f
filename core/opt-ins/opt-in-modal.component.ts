import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { MatDialogRef } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { combineLatest, filter, map, take } from 'rxjs';
import { ProgramValidatorsService } from '../forms/program-validators.service';
import { selectUser } from '../session/user.selectors';
import type { OptInModalResult } from './opt-in.service';

/** Asks a member whether the programme may write to them. Whoever opens it saves the answer. */
@Component({
  selector: 'core-opt-in-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultOptInModalComponent {
  private readonly dialog = inject<MatDialogRef<unknown, OptInModalResult>>(
    MatDialogRef<unknown, OptInModalResult>,
  );
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly validators = inject(ProgramValidatorsService);

  /** The member has no address yet: it takes one to say yes. */
  readonly isEmailRequired = signal(false);
  readonly isFormSubmitting = signal(false);
  /** Undefined until the member's record is known. */
  readonly form = signal<FormGroup<{ email: FormControl<string | null> }> | undefined>(undefined);

  constructor() {
    this.initializeForm();
  }

  private initializeForm(): void {
    const member$ = this.store.select(selectUser).pipe(
      filter(({ loginChecked, loggedIn }) => loginChecked && loggedIn),
      map(({ user }) => user || null),
      filter((member) => member !== null),
    );
    combineLatest([member$, this.validators.getValidators()])
      .pipe(take(1), takeUntilDestroyed())
      .subscribe(([{ email }, validators]) => {
        const rules = [validators?.['isEmail'], email ? null : Validators.required];
        this.isEmailRequired.set(!email);
        this.form.set(
          new FormGroup({
            email: new FormControl<string | null>(
              null,
              rules.filter((rule) => !!rule),
            ),
          }),
        );
      });
  }

  onFormSubmitted(): void {
    const form = this.form();
    if (!form?.valid) return;
    this.isFormSubmitting.set(true);
    this.dialog.close({ accepted: true, email: form.value.email });
  }

  /** Leads to where each consent can be chosen by itself. */
  onDeclineAndManagedClicked(): void {
    void this.router.navigateByUrl('/account/optin-list');
    this.onCloseClicked();
  }

  onCloseClicked(): void {
    this.dialog.close({ accepted: false });
  }
}
