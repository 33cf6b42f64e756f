/*
 * Lays out one order of the account from shared parts for its state, address, prices and
 * documents, using data and behaviour from the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultAccountOrderDetailComponent } from '@core/orders/order-detail.component';
import { AccountNavbarComponent } from '../../../shared/account/navbar/account-navbar.component';
import { OrderAddressComponent } from '../../../shared/order/order-address.component';
import { OrderStateComponent } from '../../../shared/order/order-state.component';
import { DocumentLinkComponent } from '../../../shared/document/document-link.component';
import { PriceComponent } from '../../../shared/price/price.component';
import { FailedComponent } from '../../../shared/states/failed.component';

/**
 * FailedComponent is listed so that the template can present a failure as well as an order. A part
 * that is used in the template but absent from this list is rejected by the Angular compiler as an
 * unknown element.
 */
@Component({
  selector: 'app-account-order-detail',
  imports: [
    AccountNavbarComponent,
    FailedComponent,
    OrderAddressComponent,
    OrderStateComponent,
    DocumentLinkComponent,
    PriceComponent,
    TextDirective,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './order-detail.component.html',
  styleUrl: './order-detail.component.scss',
})
export class AccountOrderDetailComponent extends DefaultAccountOrderDetailComponent {}
