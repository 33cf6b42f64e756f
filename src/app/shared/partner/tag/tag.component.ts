/*
 * Renders a small chip with logo and title, passing the title through `removeFirstPTag` before it
 * is shown.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ProgramTag } from '@core/partners/partner.model';
import { RemoveFirstPTagPipe } from '@core/texts/text.pipes';

/** A tag of the programme, with its logo. */
@Component({
  selector: 'app-tag',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [RemoveFirstPTagPipe],
  template: `
    @let shown = tag();
    @if (shown?.title) {
      <span class="chip">
        <img [src]="shown?.logo_url" alt="" width="16" height="16" loading="lazy" />
        {{ shown?.title ?? '' | removeFirstPTag }}
      </span>
    }
  `,
  styles: `
    .chip {
      display: inline-flex;
      gap: var(--space-1);
      align-items: center;
      max-width: 100%;
      padding: 0.1875rem 0.5rem 0.1875rem 0.375rem;
      border: 1px solid var(--color-line);
      border-radius: var(--radius-full);
      background: var(--color-surface);
      color: var(--color-ink);
      font-size: 0.75rem;
      line-height: 1.3;
    }

    img {
      flex: none;
    }
  `,
})
export class TagComponent {
  /**
   * Optional: with undefined, null or a tag whose title is empty, nothing is drawn, so parents can
   * pass a missing tag. The logo has an empty `alt` because the title beside it already names the
   * tag.
   */
  readonly tag = input<ProgramTag | null>();
}
