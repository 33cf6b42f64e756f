import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { IconName } from './icons';
// Its address holds a checksum of it, so that a browser asks for it once, not for every icon.
import sprite from './icons.svg' with { loader: 'file' };

/** A drawn sign beside a text, or in a button that has a name of its own: it is never read out. */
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
