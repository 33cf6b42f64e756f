import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Filters in a row: on a phone it runs off the side and can be pushed, on wide screens it wraps. */
@Component({
  selector: 'app-chips',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'group', '[attr.aria-label]': 'name()' },
  template: '<ng-content />',
  styles: `
    @use 'widths';

    :host {
      display: flex;
      gap: var(--space-2);
      // Room for the outline of the chip that has the keyboard, and up to the window's edge
      margin: 0 calc(-1 * var(--page-gutter)) var(--space-4);
      padding: var(--space-1) var(--page-gutter);
      overflow-x: auto;
      scrollbar-width: none;
    }

    @media (width >= widths.$tablet) {
      :host {
        flex-wrap: wrap;
      }
    }
  `,
})
export class ChipsComponent {
  /** What is filtered, for screen readers */
  readonly name = input.required<string>();
}
