import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { DefaultProductCartNavigationComponent } from '@core/shop/product-cart-navigation.component';
import { LogoComponent } from '../../logo/logo.component';

@Component({
  selector: 'app-product-cart-navigation',
  imports: [IconComponent, LogoComponent, MatDialogTitle, TextDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './product-cart-navigation.component.html',
  styleUrl: './product-cart-navigation.component.scss',
})
export class ProductCartNavigationComponent extends DefaultProductCartNavigationComponent {}
