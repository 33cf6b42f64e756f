/*
 * Gives the inherited product list its selector, template and title styles, and makes the fixed
 * price and dynamic price lists available to that template. The class body is empty, so state and
 * behaviour come from the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultProductListComponent } from '@core/shop/product-list.component';
import { FailedComponent } from '../../../shared/states/failed.component';
import { TilesComponent } from '../../../shared/tile/tiles.component';
import { ProductListDynamicPriceComponent } from './product-list-dynamic-price.component';
import { ProductListFixedPriceComponent } from './product-list-fixed-price.component';

/**
 * OnPush: a plain field changed in the base class does not redraw the view by itself, whereas a
 * signal read by the template does.
 */
@Component({
  selector: 'app-product-list',
  imports: [
    FailedComponent,
    ProductListDynamicPriceComponent,
    ProductListFixedPriceComponent,
    TilesComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './product-list.component.html',
  styles: `
    .title {
      width: min(60%, 24rem);
      height: 2.5rem;
      margin-bottom: var(--space-5);
    }
  `,
})
export class ProductListComponent extends DefaultProductListComponent {}
