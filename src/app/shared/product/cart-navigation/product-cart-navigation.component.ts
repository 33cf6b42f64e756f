/*
 * Gives the cart navigation logic inherited from the base class its look: a template and
 * stylesheet of its own, with a dialog head, icons and texts. The class body is empty, so state
 * and handlers come from the base.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogTitle } from '@angular/material/dialog';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { DefaultProductCartNavigationComponent } from '@core/shop/product-cart-navigation.component';
import { DialogHeadComponent } from '../../dialog-head/dialog-head.component';

/**
 * Angular does not inherit a base component's template, imports or change detection, so they are
 * all set here.
 */
@Component({
  selector: 'app-product-cart-navigation',
  imports: [DialogHeadComponent, IconComponent, MatDialogTitle, TextDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './product-cart-navigation.component.html',
  styleUrl: './product-cart-navigation.component.scss',
})
export class ProductCartNavigationComponent extends DefaultProductCartNavigationComponent {}
