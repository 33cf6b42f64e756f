/*
 * Renders one item component per cart line and passes the list's settings down to each. The lines,
 * their keys and the matching products come from the base class. When a line disappears, the host
 * element serves as the place for the focus, which its tabindex of -1 allows without adding a tab
 * stop.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { DefaultCartDetailListComponent } from '@core/cart/cart-detail-list.component';
import { focusAfterRemoval } from '@core/screens/focus-after-removal';
import { LinesComponent } from '../../line/lines.component';
import { CartDetailItemComponent } from '../cart-detail-item/cart-detail-item.component';

/** `<app-cart-detail-list [cart]="cart" type="quvo" [editable]="false" />` */
@Component({
  selector: 'app-cart-detail-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { tabindex: '-1' },
  imports: [CartDetailItemComponent, LinesComponent],
  template: `
    <app-lines>
      @for (line of lines(); track keyOf(line)) {
        <app-cart-detail-item
          [cartDetail]="line"
          [product]="getProductFromCartDetail(line)"
          [editable]="editable()"
          [priceVisible]="pricesVisible()"
          [type]="type()"
        />
      }
    </app-lines>
  `,
})
export class CartDetailListComponent extends DefaultCartDetailListComponent {
  /**
   * Both values are passed as functions, because inputs are not set yet while the constructor
   * runs.
   */
  constructor() {
    super();
    const { nativeElement: list } = inject<ElementRef<HTMLElement>>(ElementRef);
    focusAfterRemoval(
      () => this.lines().length,
      () => list,
    );
  }
}
