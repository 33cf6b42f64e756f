/*
 * Puts a template and styles on the inherited product logic, with a price and a quantity selector
 * among its building blocks. Nothing is overridden, so a change in behaviour belongs in the base
 * class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { DefaultProductItemComponent } from '@core/shop/product-item.component';
import { ProductQuantitySelectorComponent } from '../cart/quantity-selector/product-quantity-selector.component';
import { PriceComponent } from '../price/price.component';

/**
 * Under OnPush, a plain field changed in the base does not refresh this view; signals, inputs and
 * template events do.
 */
@Component({
  selector: 'app-product-item',
  imports: [
    IconComponent,
    PriceComponent,
    ProductQuantitySelectorComponent,
    TextDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './product-item.component.html',
  styleUrl: './product-item.component.scss',
})
export class ProductItemComponent extends DefaultProductItemComponent {}
