import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DefaultLayoutComponent } from '../shell/layout.component';
import { SetupService } from './setup.service';

/** The root screen: the layout and nothing else. A client puts its own layout in a root of its own. */
@Component({
  selector: 'core-root',
  imports: [DefaultLayoutComponent],
  template: '<core-layout />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoreComponent {
  constructor() {
    // The router navigates for the first time once the root exists, and the set-up must see it.
    inject(SetupService).setupApplication();
  }
}
