import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The partners that the programme has picked out for this month. */
@Component({
  selector: 'core-home-connected-selection',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultSelectionComponent {
  protected readonly trackingValue = { source: 'month-selection' };
}
