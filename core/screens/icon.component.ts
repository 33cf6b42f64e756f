import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { IconName } from './icons';
// As a file with a hash in its name, the sprite is downloaded once for all icons.
import sprite from './icons.svg' with { loader: 'file' };

/** Decorative icon, hidden from screen readers. */
@Component({
  selector: 'core-icon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
  template: `<svg><use [attr.href]="sprite + '#' + name()" /></svg>`,
  styles: `
    :host {
      display: inline-flex;
      flex: none;
      width: 1.1em;
      height: 1.1em;
    }

    svg {
      width: 100%;
      height: 100%;
      fill: currentcolor;
    }
  `,
})
export class IconComponent {
  readonly name = input.required<IconName>();
  protected readonly sprite = sprite;
}
