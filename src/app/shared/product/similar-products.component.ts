import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { DefaultSimilarProductsComponent } from '@core/shop/similar-products.component';
import { PriceComponent } from '../price/price.component';

@Component({
  selector: 'app-similar-products',
  imports: [IconComponent, PriceComponent, RouterLink, TextDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './similar-products.component.html',
  styleUrl: './similar-products.component.scss',
})
export class SimilarProductsComponent extends DefaultSimilarProductsComponent {}
