import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { catchError, EMPTY, map, type Observable, throwError } from 'rxjs';
import { isVerdict } from '../../api/api-answer';
import { sentCardNumber } from '../../api/form-fields';
import { formSending } from '../../forms/form-sending';
import { AuthenticationService } from '../authentication.service';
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
  private readonly authentication = inject(AuthenticationService);
  private readonly cardRenew = inject(CardRenewService);
  private readonly dialog = inject<MatDialogRef<unknown>>(MatDialogRef);
  private readonly router = inject(Router);

  readonly data = inject<Pick<CardRenewNotice, 'renewtoken' | 'alert'>>(MAT_DIALOG_DATA);
  readonly isAccountExpired = !!this.data.renewtoken;

  readonly form = new FormGroup({
    number: new FormControl(this.cardRenew.typedNumber, {
      nonNullable: true,
      validators: Validators.required,
    }),
  });
  readonly sending = formSending();

  /** The answer of an attempt was lost: the card may be renewed. */
  private isUnanswered = false;
  private readonly renewed = signal<CardRenewAnswer | undefined>(undefined);
  readonly renewSuccess = () => this.renewed() !== undefined;
  readonly apiResponseMessage = () => this.renewed()?.message;

  updateCard(): void {
    const { renewtoken } = this.data;
    const request: CardRenewRequest = { number: sentCardNumber(this.form.getRawValue().number) };
    this.sending.send(
      this.form,
      () =>
        this.cardRenew
          .updateCard(renewtoken ? { ...request, renewtoken } : request)
          .pipe(catchError((failure: unknown) => this.findRenewal(request, failure))),
      { done: (answer) => this.renewed.set(answer) },
    );
  }

  closeDialog(): void {
    this.dialog.close({ dismissed: true });
  }

  /** Closes the dialog with the new session. */
  dismissAndGo(): void {
    const { user, token: jwt } = this.renewed() ?? {};
    this.dialog.close({ dismissed: true, success: true, user, jwt });
  }

  /** After a lost answer, the API refuses the same card or token, because the card is renewed. */
  private findRenewal({ number }: CardRenewRequest, failure: unknown): Observable<CardRenewAnswer> {
    const mayBeRenewed = this.isUnanswered;
    this.isUnanswered ||= !isVerdict(failure);
    if (!isVerdict(failure)) return throwError(() => failure);
    if (this.isAccountExpired) {
      const isTokenRefused = (failure as HttpErrorResponse).status === 401;
      return isTokenRefused || mayBeRenewed ? this.signInAgain(number) : throwError(() => failure);
    }
    if (!mayBeRenewed) return throwError(() => failure);
    return this.authentication.getUser().pipe(
      map((user) => {
        if (sentCardNumber(String(user.card)) !== number) throw failure;
        return { user, token: this.authentication.getJwtToken() ?? undefined };
      }),
    );
  }

  /** The dialog can do no more: its token works once, and not for long. */
  private signInAgain(number: string): Observable<never> {
    this.cardRenew.typedNumber = number;
    this.dialog.afterClosed().subscribe(() => {
      if (this.cardRenew.signInAgain$.observed) this.cardRenew.signInAgain$.next();
      else void this.router.navigateByUrl('/login');
    });
    this.closeDialog();
    return EMPTY;
  }
}
