/*
 * Gives the inherited cart line logic this app's template, styles and child components. The inputs
 * and the handling of quantities come from the base class; the only addition here is a percent
 * formatter for the template.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultCartDetailItemComponent } from '@core/cart/cart-detail-item.component';
import { CartPropertyAccessorPipe } from '@core/cart/cart-property-accessor.pipe';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { formatPercent } from '@core/texts/async-currency.pipe';
import { BadgeComponent } from '../../badge/badge.component';
import { LineComponent } from '../../line/line.component';
import { PriceComponent } from '../../price/price.component';
import { ProductQuantitySelectorComponent } from '../quantity-selector/product-quantity-selector.component';

@Component({
  selector: 'app-cart-detail-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BadgeComponent,
    CartPropertyAccessorPipe,
    IconComponent,
    LineComponent,
    PriceComponent,
    ProductQuantitySelectorComponent,
    TextDirective,
    TranslatePipe,
  ],
  templateUrl: './cart-detail-item.component.html',
  styleUrl: './cart-detail-item.component.scss',
})
export class CartDetailItemComponent extends DefaultCartDetailItemComponent {
  /**
   * Takes unknown because template values may be text: "20" is turned into the number 20 first,
   * and text that is no number becomes NaN. French formatting applies while no language is set.
   */
  protected readonly writePercent = (value: unknown): string =>
    formatPercent(Number(value), this.language() ?? 'fr');
}
