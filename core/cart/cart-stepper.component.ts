import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { CartType } from './cart.model';

/** The steps of the checkout, with the current one */
@Component({
  selector: 'core-cart-stepper',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCartStepperComponent {
  /** 0 cart, 4 ticket holders, 1 delivery, 2 summary, 3 payment */
  readonly step = input<number>();
  readonly type = input<`${CartType}`>();
  /** Shows the step for ticket holders. */
  readonly hasDynamicPrice = input(false);
}
