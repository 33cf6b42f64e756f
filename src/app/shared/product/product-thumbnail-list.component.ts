/*
 * Lays out the inherited products() as thumbnail tiles and passes places() to the tile container
 * as its waiting value.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultProductThumbnailListComponent } from '@core/shop/product-thumbnail-list.component';
import { TilesComponent } from '../tile/tiles.component';
import { ProductThumbnailItemComponent } from './product-thumbnail-item.component';

/**
 * Tracking by product.id keeps a tile's elements when the list is reordered, so ids must be
 * unique.
 */
@Component({
  selector: 'app-product-thumbnail-list',
  imports: [ProductThumbnailItemComponent, TilesComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-tiles [waiting]="places()">
      @for (product of products(); track product.id) {
        <app-product-thumbnail-item [product]="product" />
      }
    </app-tiles>
  `,
})
export class ProductThumbnailListComponent extends DefaultProductThumbnailListComponent {}
