import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SavingsComponent } from '../../../shared/savings/savings.component';

@Component({
  selector: 'app-account-savings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SavingsComponent],
  template: '<app-savings source="my-savings" />',
  host: { class: 'page' },
  styles: ':host { display: block; }',
})
export class AccountSavingsComponent {}
