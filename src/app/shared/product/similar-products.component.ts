/*
 * Combines the inherited logic for similar products with a template and stylesheet of its own,
 * which can use prices, icons, page links and translated texts.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { DefaultSimilarProductsComponent } from '@core/shop/similar-products.component';
import { PriceComponent } from '../price/price.component';

/**
 * A component or directive new to the template must also be added to the imports here, as the base
 * class does not pass its own on.
 */
@Component({
  selector: 'app-similar-products',
  imports: [IconComponent, PriceComponent, PageLinkDirective, TextDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './similar-products.component.html',
  styleUrl: './similar-products.component.scss',
})
export class SimilarProductsComponent extends DefaultSimilarProductsComponent {}
