/*
 * Styles a native button as a chip, so clicks and keyboard use come from the browser. One
 * attribute, aria-pressed, both tells screen readers the state and selects the colours, which
 * keeps the two from drifting apart.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * One of several filters, pressed or not: `<button app-chip [isOn]="…">Cinéma</button>`. A row of them
 * stands in `app-chips`.
 */
@Component({
  selector: 'button[app-chip]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { type: 'button', '[attr.aria-pressed]': 'isOn()' },
  template: '<ng-content />',
  styles: `
    :host {
      flex: none;
      min-height: 2.75rem;
      padding: 0.375rem 1.125rem;
      border: 1.5px solid var(--color-line-strong);
      border-radius: var(--radius-full);
      background: var(--color-surface);
      color: var(--color-ink);
      font-size: var(--text-sm);
      font-weight: 600;
      white-space: nowrap;
    }

    :host(:hover) {
      border-color: var(--color-brand);
    }

    :host([aria-pressed='true']) {
      border-color: var(--color-brand);
      background: var(--color-brand);
      color: var(--color-on-brand);
    }
  `,
})
export class ChipComponent {
  /**
   * The chip never changes this itself; the parent has to update it on a click.
   */
  readonly isOn = input.required<boolean>();
}
