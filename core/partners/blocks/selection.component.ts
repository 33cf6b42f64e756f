/*
 * Holds a single constant: a tracking value whose source is the month selection.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The programme's selection of the month. */
@Component({
  selector: 'core-home-connected-selection',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultSelectionComponent {
  protected readonly trackingValue = { source: 'month-selection' };
}
