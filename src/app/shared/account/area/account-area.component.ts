import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { AccountNavbarComponent } from '../navbar/account-navbar.component';

/**
 * Frame of an account page: the bar of account pages, the title and the content.
 *
 *     <app-account-area heading="ZELBO.account.favorites">…</app-account-area>
 */
@Component({
  selector: 'app-account-area',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountNavbarComponent, TextDirective],
  host: { class: 'page' },
  template: `
    <app-account-navbar #bar />
    <h1 [class.in-bar]="bar.current()?.text === heading()" [coreText]="heading()"></h1>
    <ng-content />
  `,
  styles: `
    @use 'widths';

    :host {
      display: block;
    }

    /* Where the bar marks the page by its name, eyes need no title. */
    @media (width >= widths.$desktop) {
      .in-bar {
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
}
