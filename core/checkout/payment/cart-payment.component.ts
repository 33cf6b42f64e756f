/*
 * Adds the amount due to what `CheckoutStep` provides.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { selectAmountDue } from '../amount-due';
import { CheckoutStep } from '../checkout-step';

/** The last step of the checkout. */
@Component({
  selector: 'core-cart-payment',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCartPaymentComponent extends CheckoutStep {
  /**
   * Follows the store, so the cart that the base constructor fetches again updates it.
   */
  protected readonly amountDue = this.store.selectSignal(selectAmountDue);
}
