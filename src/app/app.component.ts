/*
 * Root component of the site: it renders only the layout, and inherits its start-up behaviour from
 * the core.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CoreComponent } from '@core/startup/core.component';
import { LayoutComponent } from './layout/layout.component';

@Component({
  selector: 'app-root',
  imports: [LayoutComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<app-layout />',
})
export class AppComponent extends CoreComponent {}
