/*
 * Turns the two fees of a cart into cents and shows each beside its label. They differ when there
 * is nothing to pay: delivery is shown as a price of zero, while management is replaced by a text
 * saying it is offered.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Cart } from '@core/cart/cart.model';
import { TextDirective } from '@core/editors/text.directive';
import { toCents } from '@core/programme/money';
import { PriceComponent } from '../../price/price.component';

/** Delivery and management fee of a cart: `<app-cart-fees [cart]="cart" texts="ZELBO.cart.summary.fees" />`. */
@Component({
  selector: 'app-cart-fees',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PriceComponent, TextDirective],
  template: `
    <p>
      <span [coreText]="texts() + '.delivery.label'"></span>
      <app-price [cents]="delivery()" />
    </p>
    <p>
      <span [coreText]="texts() + '.management.label'"></span>
      @if (management()) {
        <app-price [cents]="management()" />
      } @else {
        <span coreText="ZELBO.cart.delivery.summary.fees.management.offered"></span>
      }
    </p>
  `,
  styles: `
    p {
      display: flex;
      gap: var(--space-3);
      align-items: baseline;
      justify-content: space-between;
      margin: 0 0 var(--space-2);
    }
  `,
})
export class CartFeesComponent {
  readonly cart = input.required<Cart>();
  /** Common start of the text keys for the fees' names */
  readonly texts = input.required<string>();

  /**
   * A missing fee becomes 0, so the price always gets a number.
   */
  protected readonly delivery = computed(() => toCents(this.cart().delivery_fee) ?? 0);
  /**
   * Left without a default, because the template treats 0 and a missing fee alike: both lead to
   * the text instead of a price.
   */
  protected readonly management = computed(() => toCents(this.cart().management_fee));
}
