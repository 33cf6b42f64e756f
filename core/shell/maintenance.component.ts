import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Stands in for every page while the programme is closed. */
@Component({
  selector: 'core-maintenance',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultMaintenanceComponent {}
