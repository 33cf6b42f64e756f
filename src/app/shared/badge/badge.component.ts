import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * What sets a tile apart, once a tile: what it saves, the card it takes, its last day, or that it can
 * (`success`) or cannot (`error`) be had now.
 */
@Component({
  selector: 'app-badge',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class]': 'tone()' },
  template: '<ng-content />',
  styles: `
    :host {
      display: inline-block;
      max-width: 100%;
      padding: 0.25em 0.75em;
      overflow: hidden;
      border-radius: var(--radius-full);
      font-size: var(--text-xs);
      font-weight: 700;
      line-height: 1.4;
      text-overflow: ellipsis;
      vertical-align: middle;
      white-space: nowrap;
    }

    :host(.saving) {
      background: var(--color-accent);
      color: var(--color-ink);
    }

    :host(.card) {
      background: var(--color-brand);
      color: var(--color-on-brand);
    }

    :host(.deadline) {
      background: var(--color-sun-soft);
      color: var(--color-ink);
    }

    :host(.success) {
      background: var(--color-success-soft);
      color: var(--color-success);
    }

    :host(.error) {
      background: var(--color-error-soft);
      color: var(--color-error);
    }
  `,
})
export class BadgeComponent {
  readonly tone = input.required<'saving' | 'card' | 'deadline' | 'success' | 'error'>();
}
