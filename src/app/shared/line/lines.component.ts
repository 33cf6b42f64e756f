/*
 * Wraps projected lines in a card and adds grey placeholders after them while more are expected.
 * The single input `waiting` drives both the number of placeholders and `aria-busy`.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** A card with a list of lines, and `waiting` placeholders while they load */
@Component({
  selector: 'app-lines',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'list', '[attr.aria-busy]': 'waiting() > 0' },
  template: `
    <ng-content />
    @for (place of places(); track $index) {
      <div class="place" aria-hidden="true">
        <div class="skeleton picture"></div>
        <div class="skeleton line"></div>
        <div class="skeleton line short"></div>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--space-6);
      padding: 0 clamp(var(--space-4), 3vw, var(--space-5));
      border-radius: var(--radius-lg);
      background: var(--color-surface);
      box-shadow: var(--shadow-sm);
    }

    .place {
      display: grid;
      grid-template-columns: 4.5rem minmax(0, 1fr);
      gap: var(--space-2) var(--space-4);
      align-content: center;
      padding-block: var(--space-4);
    }

    .picture {
      grid-row: 1 / 3;
      height: 4.5rem;
    }

    .line {
      align-self: end;
      height: 1.05rem;
    }

    .short {
      align-self: start;
      width: 40%;
    }
  `,
})
export class LinesComponent {
  /**
   * A count, not a flag. The parent has to set it back to 0 once the lines are there, or the
   * placeholders stay below them.
   */
  readonly waiting = input(0);

  /**
   * Three waiting gives an array of three undefined entries, which is why the template tracks by
   * `$index`. Zero gives an empty array and so no placeholders.
   */
  protected readonly places = computed(() => Array.from({ length: this.waiting() }));
}
