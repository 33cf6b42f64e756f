/*
 * Shows one voucher as a ticket with a link, whose target and query parameters come from the base
 * class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { DefaultProductVoucherItemComponent } from '@core/shop/product-voucher-item.component';
import { PriceComponent } from '../price/price.component';
import { TicketComponent } from './ticket.component';

/**
 * Equal prices hide the price altogether: 30 and 30 leave just the title, while a normal price of
 * 30 and a price of 24.5 show both.
 */
@Component({
  selector: 'app-product-voucher-item',
  imports: [PriceComponent, PageLinkDirective, TicketComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let one = product();
    <app-ticket>
      <a [routerLink]="link()" [queryParams]="queryParams()">{{ one.title.slice(0, 80) }}</a>
      @if (one.priceVatNormal !== one.priceVat) {
        <app-price [euros]="one.priceVat" [oldEuros]="one.priceVatNormal" />
      }
    </app-ticket>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ProductVoucherItemComponent extends DefaultProductVoucherItemComponent {}
