/*
 * Wraps the partner filter for MatDialog: the data given on opening is handed to the filter's
 * inputs, and the filter's `closed` event closes the dialog.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import type { PartnerFilterDialogData } from '@core/partners/catalogue/partner-filter.component';
import { PartnerFilterComponent } from './partner-filter.component';

/** The filter as a dialog, for narrow screens. */
@Component({
  selector: 'app-partner-filter-dialog',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PartnerFilterComponent],
  template: `
    <app-partner-filter
      [isOpened]="true"
      [selectedCategory]="data.selectedCategory"
      [selectedPartnersList]="data.selectedPartnersList"
      [appliedFilters]="data.appliedFilters"
      [tagsFilters]="data.tagsFilters"
      (closed)="dialog.close()"
    />
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class PartnerFilterDialogComponent {
  /**
   * The type argument is not checked at run time; whoever opens the dialog must pass data of this
   * shape.
   */
  protected readonly data = inject<PartnerFilterDialogData>(MAT_DIALOG_DATA);
  /**
   * Closed without a value, so `afterClosed()` delivers undefined.
   */
  protected readonly dialog = inject<MatDialogRef<PartnerFilterDialogComponent>>(MatDialogRef);
}
