import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { CartType } from './cart.model';

/** Where a page stands on the way from the cart to its payment. */
@Component({
  selector: 'core-cart-stepper',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCartStepperComponent {
  /** 0 cart, 4 holders of tickets, 1 delivery, 2 summary, 3 payment */
  readonly step = input<number>();
  readonly type = input<`${CartType}`>();
  /** Only then tickets have holders. */
  readonly hasDynamicPrice = input(false);
}
