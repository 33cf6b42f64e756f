import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DefaultLayoutComponent } from '../shell/layout.component';
import { SetupService } from './setup.service';

/** Root component of the platform: the layout alone. A client has its own. */
@Component({
  selector: 'core-root',
  imports: [DefaultLayoutComponent],
  template: '<core-layout />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoreComponent {
  constructor() {
    // Before the router's first navigation, which the set-up observes.
    inject(SetupService).setupApplication();
  }
}
