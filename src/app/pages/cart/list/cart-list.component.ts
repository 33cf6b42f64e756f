/*
 * Gives the inherited cart list logic its template and styles, with blocks for the filled, empty
 * and failed cart.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { LinkDirective } from '@core/screens/links/link.directive';
import { DefaultCartListComponent } from '@core/cart/cart-list.component';
import { TextDirective } from '@core/editors/text.directive';
import { CartDetailListComponent } from '../../../shared/cart/cart-detail-list/cart-detail-list.component';
import { EmptyComponent } from '../../../shared/states/empty.component';
import { FailedComponent } from '../../../shared/states/failed.component';

/**
 * The template can use only the components and directives listed in `imports`, so a new tag in the
 * HTML file needs its class here too.
 */
@Component({
  selector: 'app-cart-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CartDetailListComponent,
    EmptyComponent,
    FailedComponent,
    LinkDirective,
    PageLinkDirective,
    TextDirective,
  ],
  templateUrl: './cart-list.component.html',
  styleUrl: './cart-list.component.scss',
})
export class CartListComponent extends DefaultCartListComponent {}
