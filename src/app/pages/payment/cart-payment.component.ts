/*
 * Lays out the payment step of the checkout, as step 3 of the shared checkout page. Cart, price
 * flag and amount due come from DefaultCartPaymentComponent, and a retry from the page goes back
 * to its refreshCart.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultCartPaymentComponent } from '@core/checkout/payment/cart-payment.component';
import { TextDirective } from '@core/editors/text.directive';
import { CheckoutPageComponent } from '../../shared/checkout/checkout-page/checkout-page.component';
import { PriceComponent } from '../../shared/price/price.component';
import { PaymentChoicesComponent } from './choices/payment-choices.component';

/**
 * The `total` container adds no element of its own; the attribute marks it for projection. The
 * polite live region lets screen readers announce a new amount.
 */
@Component({
  selector: 'app-cart-payment',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CheckoutPageComponent, PaymentChoicesComponent, PriceComponent, TextDirective],
  template: `
    <app-checkout-page
      heading="ZELBO.cart.payment.title"
      [step]="3"
      [hasDynamicPrice]="hasDynamicPrice()"
      [cart]="cart()"
      (retry)="refreshCart()"
    >
      <app-payment-choices />
      <ng-container total>
        <span coreText="ZELBO.cart.payment.total"></span>
        <app-price aria-live="polite" [cents]="amountDue().cents" />
      </ng-container>
    </app-checkout-page>
  `,
})
export class CartPaymentComponent extends DefaultCartPaymentComponent {}
