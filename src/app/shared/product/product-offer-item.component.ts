/*
 * Shows one offer as a ticket whose button hands the offer to the inherited redirectToProduct().
 * The button stays disabled until product() has a value.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultProductOfferItemComponent } from '@core/shop/product-offer-item.component';
import { PriceComponent } from '../price/price.component';
import { TicketComponent } from './ticket.component';

/**
 * The offer's own title wins over the product's, and either is cut to 80 characters. An offer at
 * 24.5 with a public price of 30 shows both prices.
 */
@Component({
  selector: 'app-product-offer-item',
  imports: [PriceComponent, TicketComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let one = offer();
    <app-ticket>
      <button type="button" [disabled]="!product()" (click)="redirectToProduct(one)">
        {{ (one.title || product()?.title || '').slice(0, 80) }}
      </button>
      <app-price [euros]="one.price_ttc" [oldEuros]="one.price_public" />
    </app-ticket>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ProductOfferItemComponent extends DefaultProductOfferItemComponent {}
