import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Replaces every page while the programme is in maintenance. */
@Component({
  selector: 'core-maintenance',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultMaintenanceComponent {}
