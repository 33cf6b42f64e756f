import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { AccountNavbarComponent } from '../navbar/account-navbar.component';

/**
 * Frame of an account page: the bar of account pages, the title and the content.
 *
 *     <app-account-area heading="ZELBO.account.favorites" [step]="3">…</app-account-area>
 */
@Component({
  selector: 'app-account-area',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountNavbarComponent, TextDirective],
  host: { class: 'page', '[class.marked]': 'step() !== undefined' },
  template: `
    <app-account-navbar [step]="step()" />
    <h1 [coreText]="heading()"></h1>
    <ng-content />
  `,
  styles: `
    @use 'widths';

    :host {
      display: block;
    }

    /* Where the bar marks the page, eyes need no title. */
    @media (width >= widths.$desktop) {
      :host(.marked) h1 {
        position: absolute;
        width: 1px;
        height: 1px;
        overflow: hidden;
        clip-path: inset(50%);
        white-space: nowrap;
      }
    }
  `,
})
export class AccountAreaComponent {
  readonly heading = input.required<string>();
  /** Number of the page's entry in the bar, if it has one */
  readonly step = input<number>();
}
