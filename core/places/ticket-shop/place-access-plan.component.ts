/*
 * Gives a template the web address of an access plan, which the opener passes as dialog data and
 * which may be null, and closes the dialog without a result.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { webAddress } from '../../addresses/web-address';

/** Shows the access map of a place. */
@Component({
  selector: 'core-place-access-plan',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPlaceAccessPlanComponent {
  private readonly dialog = inject<MatDialogRef<unknown>>(MatDialogRef);

  readonly planUrl = webAddress(inject<string | null>(MAT_DIALOG_DATA) ?? '');

  onCloseClicked(): void {
    this.dialog.close();
  }
}
