/*
 * Lists the vouchers in others() as tickets and tells each of them which product is current.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultProductVoucherListComponent } from '@core/shop/product-voucher-list.component';
import { TilesComponent } from '../tile/tiles.component';
import { ProductVoucherItemComponent } from './product-voucher-item.component';

/**
 * The current product reaches the items as previousProduct. An empty list leaves an empty tile
 * container, without a message.
 */
@Component({
  selector: 'app-product-voucher-list',
  imports: [ProductVoucherItemComponent, TilesComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-tiles>
      @for (product of others(); track product.id) {
        <app-product-voucher-item [product]="product" [previousProduct]="currentProduct()" />
      }
    </app-tiles>
  `,
})
export class ProductVoucherListComponent extends DefaultProductVoucherListComponent {}
