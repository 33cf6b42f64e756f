/*
 * Stays empty until a fetch has failed, then shows an alert and a retry button. The parent owns
 * the link's state and does the fetching; this component only asks for it.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { DocumentLink } from '@core/api/document-link';
import { TextDirective } from '@core/editors/text.directive';

/** Replaces the link to a document that could not be fetched, and offers another try. */
@Component({
  selector: 'app-document-failed',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TextDirective],
  template: `
    @if (document().state === 'failed' || document().isRetry) {
      <p role="alert" coreText="ZELBO.failed.document"></p>
      <button
        type="button"
        class="btn btn-outline"
        [attr.aria-busy]="document().state === 'waiting'"
        (click)="retry.emit()"
      >
        <span coreText="ZELBO.retry"></span>
        <span class="visually-hidden">{{ of() }}</span>
      </button>
    }
  `,
  styles: `
    p {
      margin: 0 0 var(--space-2);
      color: var(--color-error);
      font-size: var(--text-sm);
      line-height: 1.35;
    }

    .btn {
      min-height: 2.75rem;
      padding: 0.4rem 1.125rem;
      font-size: var(--text-sm);
    }
  `,
})
export class DocumentFailedComponent {
  /**
   * A first fetch that is still waiting shows nothing. During a retry isRetry keeps the message
   * and the button in place, so the button doesn't vanish under the user's focus.
   */
  readonly document = input.required<DocumentLink>();
  /** What the document belongs to, for screen readers */
  readonly of = input('');

  /**
   * Emitted on each click, also while the button is marked busy.
   */
  readonly retry = output();
}
