import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultProductThumbnailItemComponent } from '@core/shop/product-thumbnail-item.component';
import { BadgeComponent } from '../badge/badge.component';
import { PriceComponent } from '../price/price.component';
import { TileCtaComponent } from '../tile/tile-cta.component';
import { TileComponent } from '../tile/tile.component';
import { VariableAmountComponent } from './variable-amount.component';

@Component({
  selector: 'app-product-thumbnail-item',
  imports: [
    BadgeComponent,
    PriceComponent,
    RouterLink,
    TextDirective,
    TileComponent,
    TileCtaComponent,
    VariableAmountComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let one = product();
    <app-tile [picture]="one.image" [category]="one.id">
      <a [routerLink]="routerLinkParameters()">{{ one.title }}</a>
      @if (isOutOfStock()) {
        <app-badge tone="error" coreText="ZELBO.product.item.eticket_sold_out" />
      }
      @if (one.price_vat) {
        <app-price [euros]="one.price_vat" />
      } @else {
        <app-variable-amount />
      }
      <app-tile-cta text="ZELBO.product.item.cta" />
    </app-tile>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ProductThumbnailItemComponent extends DefaultProductThumbnailItemComponent {}
