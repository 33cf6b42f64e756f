import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { LinkDirective } from '@core/addresses/link.directive';
import { DefaultCartListComponent } from '@core/cart/cart-list.component';
import { TextDirective } from '@core/editors/text.directive';
import { CartDetailListComponent } from '../../../shared/cart/cart-detail-list/cart-detail-list.component';
import { EmptyComponent } from '../../../shared/states/empty.component';
import { FailedComponent } from '../../../shared/states/failed.component';

@Component({
  selector: 'app-cart-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CartDetailListComponent,
    EmptyComponent,
    FailedComponent,
    LinkDirective,
    RouterLink,
    TextDirective,
  ],
  templateUrl: './cart-list.component.html',
  styleUrl: './cart-list.component.scss',
})
export class CartListComponent extends DefaultCartListComponent {}
