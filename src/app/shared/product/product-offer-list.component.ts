/*
 * Lists offers as tickets, with a line about visit days above them if visitDays() is not 0 or
 * empty. As long as offers() has no value nothing is drawn, while an empty array brings up the
 * empty message.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultProductOfferListComponent } from '@core/shop/product-offer-list.component';
import { EmptyComponent } from '../states/empty.component';
import { TilesComponent } from '../tile/tiles.component';
import { ProductOfferItemComponent } from './product-offer-item.component';

/**
 * The live region is the host, which exists before any offer does, so screen readers can announce
 * what appears in it later. Tracking needs a productExternalId that is unique in the list.
 */
@Component({
  selector: 'app-product-offer-list',
  imports: [EmptyComponent, ProductOfferItemComponent, TextDirective, TilesComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-live': 'polite' },
  template: `
    @if (offers(); as offers) {
      @if (offers.length) {
        @if (visitDays(); as days) {
          <p coreText="ZELBO.product.detail.visit" [params]="{ days }"></p>
        }
        <app-tiles>
          @for (offer of offers; track offer.productExternalId) {
            <app-product-offer-item [offer]="offer" [products]="products()" />
          }
        </app-tiles>
      } @else {
        <app-empty heading="ZELBO.product.dynamic_price.no_offers_found" />
      }
    }
  `,
})
export class ProductOfferListComponent extends DefaultProductOfferListComponent {}
