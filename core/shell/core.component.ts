import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultLayoutComponent } from './layout.component';

/** The root screen: the layout and nothing else. A client puts its own layout in a root of its own. */
@Component({
  selector: 'core-root',
  imports: [DefaultLayoutComponent],
  template: '<core-layout />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoreComponent {}
