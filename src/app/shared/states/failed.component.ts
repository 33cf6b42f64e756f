import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** In place of what could not be fetched. Its content, if any, says it in other words. */
@Component({
  selector: 'app-failed',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `
    <p role="alert">
      <ng-content>{{ 'ZELBO.failed.text' | translate }}</ng-content>
    </p>
    <button type="button" class="btn btn-outline" (click)="retry.emit()">
      {{ 'ZELBO.failed.retry' | translate }}
    </button>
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
  readonly retry = output();
}
