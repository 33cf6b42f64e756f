import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';

/** Shown in place of a price if the member chooses the amount */
@Component({
  selector: 'app-variable-amount',
  imports: [IconComponent, TextDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <core-icon name="sliders" />
    <span coreText="ZELBO.product.item.variable_amount"></span>
  `,
  styles: `
    :host {
      display: inline-flex;
      gap: var(--space-2);
      align-items: center;
      font-weight: 650;
    }
  `,
})
export class VariableAmountComponent {}
