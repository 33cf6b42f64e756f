import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { checkViewWith } from '../../forms/fields/control-changes';
import type { ApiAnswer } from '../../api/api-answer';
import {
  type CardRenewAnswer,
  type CardRenewRequest,
  CardRenewService,
} from './card-renew.service';
import type { CardRenewNotice } from '../user.model';

/** Asks a member whose card has expired, or soon will, for the number of the new one. */
@Component({
  selector: 'core-card-renew-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultCardRenewModalComponent {
  private readonly cardRenew = inject(CardRenewService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialog = inject<MatDialogRef<unknown>>(MatDialogRef);

  readonly data = inject<Pick<CardRenewNotice, 'renewtoken' | 'alert'>>(MAT_DIALOG_DATA);
  readonly isAccountExpired = !!this.data.renewtoken;

  readonly form = new FormGroup({
    number: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });
  readonly isFormSubmitting = signal(false);

  private readonly renewed = signal<CardRenewAnswer | undefined>(undefined);
  readonly renewSuccess = () => this.renewed() !== undefined;
  readonly apiResponseMessage = () => this.renewed()?.message;

  constructor() {
    checkViewWith(() => this.form);
  }

  updateCard(): void {
    if (this.form.invalid || this.isFormSubmitting()) return;
    this.isFormSubmitting.set(true);
    const { renewtoken } = this.data;
    const request: CardRenewRequest = this.form.getRawValue();
    this.cardRenew
      .updateCard(renewtoken ? { ...request, renewtoken } : request)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (answer) => {
          this.isFormSubmitting.set(false);
          this.renewed.set(answer);
        },
        error: (failure: unknown) => {
          this.isFormSubmitting.set(false);
          this.form.setErrors({ serverError: messageOf(failure) ?? 'app.error.ws_unknown' });
        },
      });
  }

  closeDialog(): void {
    this.dialog.close({ dismissed: true });
  }

  /** Hands the new session over to whoever opened the dialog. */
  dismissAndGo(): void {
    const { user, token: jwt } = this.renewed() ?? {};
    this.dialog.close({ dismissed: true, success: true, user, jwt });
  }
}

/** The API's own words. */
function messageOf(failure: unknown): string | undefined {
  const answer = failure instanceof HttpErrorResponse ? (failure.error as ApiAnswer | null) : null;
  return answer?.message || undefined;
}
