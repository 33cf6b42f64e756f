/*
 * Shows the savings block for the `my-savings` source, under a page title that is there for
 * assistive technology.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { SavingsComponent } from '../../../shared/savings/savings.component';

/**
 * The host needs `display: block` because custom elements are inline by default.
 */
@Component({
  selector: 'app-account-savings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SavingsComponent, TextDirective],
  template: `
    <h1 class="visually-hidden" coreText="ZELBO.account.savings"></h1>
    <app-savings source="my-savings" />
  `,
  host: { class: 'page' },
  styles: ':host { display: block; }',
})
export class AccountSavingsComponent {}
