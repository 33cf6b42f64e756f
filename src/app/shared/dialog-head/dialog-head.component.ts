/*
 * Lays out a logo, the projected content and a labelled cross in one row. It knows nothing of the
 * dialog around it: a click on the cross only emits an event.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@core/screens/icon.component';
import { LogoComponent } from '../logo/logo.component';

/** Head of a dialog: the programme's logo, the content and a cross */
@Component({
  selector: 'app-dialog-head',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LogoComponent, TranslatePipe],
  template: `
    <app-logo />
    <ng-content />
    <button
      type="button"
      class="btn btn-icon"
      [attr.aria-label]="'ZELBO.close' | translate"
      (click)="closed.emit()"
    >
      <core-icon name="xmark" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      padding: var(--space-3) var(--space-3) var(--space-3) var(--space-5);
      border-bottom: 1px solid var(--color-line);
    }
  `,
})
export class DialogHeadComponent {
  /**
   * The parent has to close the dialog in response; without a listener the cross does nothing.
   */
  readonly closed = output();
}
