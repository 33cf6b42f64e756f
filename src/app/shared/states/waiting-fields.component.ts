/*
 * Draws a number of empty boxes while a form is awaited, hidden from screen readers.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** Skeleton of a form: `<app-waiting-fields [count]="6" />` */
@Component({
  selector: 'app-waiting-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
  template: `
    @for (place of places(); track $index) {
      <div class="skeleton"></div>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-5);
    }

    .skeleton {
      height: 3.25rem;
      border-radius: var(--radius-md);
    }
  `,
})
export class WaitingFieldsComponent {
  readonly count = input.required<number>();
  /**
   * The template can loop over a list but not a number: 6 becomes six undefined entries, 0 an
   * empty list.
   */
  protected readonly places = computed(() => Array.from({ length: this.count() }));
}
