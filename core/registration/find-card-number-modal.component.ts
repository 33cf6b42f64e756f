/*
 * Exposes the images that the opener of the dialog passed as its data, or undefined if the
 * programme has none.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA } from '@angular/material/dialog';
import type { ProgramImage } from '../programme/program-definition.model';

@Component({
  selector: 'core-find-card-number-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultFindCardNumberModalComponent {
  readonly images = inject<ProgramImage[] | undefined>(MAT_DIALOG_DATA);
}
