import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';

/**
 * The call to action of a tile, on wide screens: `<app-tile-cta text="ZELBO.…" />`. It is only text, because
 * the tile's link covers the whole tile.
 */
@Component({
  selector: 'app-tile-cta',
  imports: [IconComponent, TextDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
  template: `<span [coreText]="text()"></span><core-icon name="arrow-right" />`,
  styles: `
    @use 'widths';

    :host {
      display: none;
      gap: var(--space-1);
      align-items: center;
      margin-inline-start: auto;
      color: var(--color-brand);
      font-weight: 650;
    }

    @media (width >= widths.$laptop) {
      :host {
        display: inline-flex;
      }
    }
  `,
})
export class TileCtaComponent {
  readonly text = input.required<string>();
}
