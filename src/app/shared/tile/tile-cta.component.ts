import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';

/**
 * Where there is room, says in a word what a press on the tile does: `<app-tile-cta text="ZELBO.…" />`.
 * The tile's own link is what is pressed.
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
