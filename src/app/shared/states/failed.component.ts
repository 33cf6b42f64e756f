/*
 * Announces a failure as an alert and leaves the new attempt to the parent. The default text shows
 * only if the parent's tag has no content.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';

/** Replaces content that could not be fetched, and offers another try. The content replaces the text. */
@Component({
  selector: 'app-failed',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TextDirective],
  template: `
    <p role="alert">
      <ng-content><span coreText="ZELBO.failed.text"></span></ng-content>
    </p>
    <button
      type="button"
      class="btn btn-outline"
      (click)="retry.emit()"
      coreText="ZELBO.retry"
    ></button>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      max-width: 30rem;
      margin-inline: auto;
      padding: var(--space-6) var(--space-4);
      text-align: center;
      text-wrap: balance;
    }
  `,
})
export class FailedComponent {
  /**
   * Emits on each click and changes nothing here: the message stays until the parent removes it.
   */
  readonly retry = output();
}
