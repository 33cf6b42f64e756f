/*
 * Shows the delivery step of the checkout: address book, cart lines and fees around the inherited
 * logic. The one thing it changes is a hook that turns off the choice of delivery method.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultCartDeliveryComponent } from '@core/checkout/cart-delivery.component';
import { TextDirective } from '@core/editors/text.directive';
import { CartDetailListComponent } from '../../../shared/cart/cart-detail-list/cart-detail-list.component';
import { AddressBookComponent } from '../../../shared/checkout/address-book/address-book.component';
import { CartFeesComponent } from '../../../shared/checkout/cart-fees/cart-fees.component';
import { CheckoutPageComponent } from '../../../shared/checkout/checkout-page/checkout-page.component';
import { InfoComponent } from '../../../shared/info/info.component';
import { PriceComponent } from '../../../shared/price/price.component';

/**
 * The address book and the cart lines are shared components, so a change to them reaches other
 * pages as well.
 */
@Component({
  selector: 'app-cart-delivery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddressBookComponent,
    CartDetailListComponent,
    CartFeesComponent,
    CheckoutPageComponent,
    InfoComponent,
    PriceComponent,
    TextDirective,
  ],
  templateUrl: './cart-delivery.component.html',
  styleUrl: './cart-delivery.component.scss',
})
export class CartDeliveryComponent extends DefaultCartDeliveryComponent {
  /** This client has no choice of delivery way: the fee is part of the total. */
  protected override offersDeliveryMethods(): boolean {
    // A constant answer: it depends on neither the cart nor the address.
    return false;
  }
}
