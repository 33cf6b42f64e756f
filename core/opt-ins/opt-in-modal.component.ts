/*
 * Turns each way out of the dialog into one answer for `OptInService`. Submitting and closing both
 * end in `close`, which closes the dialog first and then hands the answer over, so tracking,
 * saving and error alerts belong to the service and outlive this component.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { emailQuestion } from './email-question';
import { OptInService, type OptInModalResult } from './opt-in.service';

/** Newsletter question in a dialog, after signing in. */
@Component({
  selector: 'core-opt-in-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultOptInModalComponent {
  private readonly dialog = inject(MatDialogRef);
  private readonly optIns = inject(OptInService);
  private readonly router = inject(Router);
  private readonly question = emailQuestion();

  readonly isEmailRequired = this.question.isEmailRequired;
  readonly form = this.question.form;
  readonly isFormSubmitting = signal(false);

  onFormSubmitted(): void {
    const form = this.form();
    // A missing form stops here too, as `undefined` is not valid. The flag is not reset, so a
    // second submit does nothing.
    if (!form?.valid || this.isFormSubmitting()) return;
    this.isFormSubmitting.set(true);
    this.close({ accepted: true, email: form.value.email });
  }

  /** Opens the page with the single opt-ins. */
  onDeclineAndManagedClicked(): void {
    void this.router.navigateByUrl('/account/optin-list');
    this.onCloseClicked();
  }

  onCloseClicked(): void {
    // The service tracks this as null, not as a refusal, and saves nothing.
    this.close({ accepted: false });
  }

  private close(answer: OptInModalResult): void {
    this.dialog.close();
    this.optIns.afterOptInModalClosed(answer);
  }
}
