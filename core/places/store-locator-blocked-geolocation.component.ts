/*
 * Gives the dialog its geolocation error, taken from the data that its opener passes in, and a way
 * to close it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import type { GeolocationResult } from '../device/geolocation.service';

/** Explains that the device gives no position. */
@Component({
  selector: 'core-store-locator-blocked-geolocation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultStoreLocatorBlockedGeolocationComponent {
  private readonly dialog = inject<MatDialogRef<unknown>>(MatDialogRef);

  protected readonly matDialogData = inject<GeolocationResult['error']>(MAT_DIALOG_DATA);

  protected close(): void {
    // Closing without an argument makes `afterClosed()` emit undefined.
    this.dialog.close();
  }
}
