/*
 * Draws a spinner while the inherited `displayed` holds. Without `isLocalized` it gets the
 * `overlay` class, and `full` adds `overlay-full` on top of that.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultLoaderComponent } from '@core/shell/loader.component';

@Component({
  selector: 'app-loader',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (displayed()) {
      <div [class.overlay]="!isLocalized()" [class.overlay-full]="full()">
        <div class="spinner"></div>
      </div>
    }
  `,
  styleUrl: './loader.component.scss',
})
export class LoaderComponent extends DefaultLoaderComponent {}
