/*
 * Sends the number of a new card and hands the resulting session to whoever opened the dialog. A
 * successful answer is kept in `renewed`, from which the success flag, the message and the closing
 * result are derived. This class does not store the session; it leaves only through the result of
 * dismissAndGo.
 */
import type { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { isVerdict } from '../../api/api-answer';
import { sentCardNumber } from '../../api/form-fields';
import { formSending } from '../../forms/form-sending';
import {
  type CardRenewAnswer,
  type CardRenewRequest,
  CardRenewService,
} from './card-renew.service';
import type { CardRenewNotice } from '../user.model';

/** Dialog for the number of a new card, if the old one has expired or will expire soon */
@Component({
  selector: 'core-card-renew-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultCardRenewModalComponent {
  private readonly cardRenew = inject(CardRenewService);
  private readonly dialog = inject<MatDialogRef<unknown>>(MatDialogRef);

  readonly data = inject<Pick<CardRenewNotice, 'renewtoken' | 'alert'>>(MAT_DIALOG_DATA);
  readonly isAccountExpired = !!this.data.renewtoken;

  readonly form = new FormGroup({
    number: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });
  readonly sending = formSending();

  /** An answer was lost, or the token was refused: it works once, and not for long. */
  readonly mayBeRenewed = signal(false);
  /**
   * Undefined until a renewal succeeds; renewSuccess tests for that, not for a message. Both
   * functions read the signal when called, so templates stay reactive.
   */
  private readonly renewed = signal<CardRenewAnswer | undefined>(undefined);
  readonly renewSuccess = () => this.renewed() !== undefined;
  readonly apiResponseMessage = () => this.renewed()?.message;

  updateCard(): void {
    const { renewtoken } = this.data;
    const request: CardRenewRequest = { number: sentCardNumber(this.form.getRawValue().number) };
    // The request is sent from a callback, so an invalid form never reaches the service. Without a
    // token, the `renewtoken` key is left out altogether.
    this.sending.send(
      this.form,
      () => this.cardRenew.updateCard(renewtoken ? { ...request, renewtoken } : request),
      {
        done: (answer) => this.renewed.set(answer),
        failed: (failure) => {
          const isTokenRefused = (failure as HttpErrorResponse).status === 401;
          // Nothing here sets this back to false: after a lost answer, a later verdict leaves it
          // true.
          if (isTokenRefused || !isVerdict(failure)) this.mayBeRenewed.set(true);
        },
      },
    );
  }

  closeDialog(): void {
    this.dialog.close({ dismissed: true });
  }

  /** Closes the dialog with the new session. */
  dismissAndGo(): void {
    // Call this only after a renewal: before one, `user` and `jwt` are undefined while `success`
    // is still true.
    const { user, token: jwt } = this.renewed() ?? {};
    this.dialog.close({ dismissed: true, success: true, user, jwt });
  }
}
