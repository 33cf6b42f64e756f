/*
 * Turns a native button into a checkbox row that only displays its inputs. It keeps no state and
 * has no output: the parent listens for the button's own click and passes new values back in. The
 * ARIA attributes set on the host also drive the styles, so changing them changes the look.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconComponent } from '@core/screens/icon.component';

/**
 * A checkbox of the filter: `<button app-filter-row [isOn]="…">Voyages</button>`. `isOpen`: whether its
 * children are shown; null if it has none.
 */
@Component({
  selector: 'button[app-filter-row]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  host: {
    type: 'button',
    role: 'checkbox',
    '[attr.aria-checked]': 'isOn()',
    '[attr.aria-expanded]': 'isOpen()',
  },
  template: `
    <span class="box"><core-icon name="check" /></span>
    <span class="text"><ng-content /></span>
    @if (isOpen() !== null) {
      <core-icon [name]="isOpen() ? 'chevron-up' : 'chevron-right'" />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      width: 100%;
      min-height: 2.75rem;
      padding: var(--space-1) 0;
      border: 0;
      background: none;
      color: var(--color-ink);
      font-size: var(--text-sm);
      line-height: 1.3;
      text-align: start;
    }

    .box {
      display: grid;
      flex: none;
      width: 1.25rem;
      height: 1.25rem;
      place-items: center;
      border: 1.5px solid var(--color-line-strong);
      border-radius: 0.375rem;
      background: var(--color-surface);
      font-size: 0.75rem;
    }

    :host([aria-checked='false']) .box core-icon {
      visibility: hidden;
    }

    .text {
      flex: 1;
      overflow-wrap: anywhere;
    }

    :host(:hover) .box {
      border-color: var(--color-brand);
    }

    :host([aria-checked='true']) {
      color: var(--color-brand);
      font-weight: 650;

      .box {
        border-color: var(--color-brand);
        background: var(--color-brand);
        color: var(--color-on-brand);
      }
    }
  `,
})
export class FilterRowComponent {
  /**
   * Written to `aria-checked` as "true" or "false". The check icon stays in the layout when off
   * and is merely invisible, so the box keeps its content.
   */
  readonly isOn = input.required<boolean>();
  /**
   * False and null differ: false shows a closed chevron and `aria-expanded="false"`, while null
   * removes both the chevron and the attribute.
   */
  readonly isOpen = input<boolean | null>(null);
}
