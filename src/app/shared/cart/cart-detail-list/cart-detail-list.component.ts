import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
} from '@angular/core';
import { DefaultCartDetailListComponent } from '@core/cart/cart-detail-list.component';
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
  constructor() {
    super();
    const { nativeElement: list } = inject<ElementRef<HTMLElement>>(ElementRef);
    let count = 0;
    afterRenderEffect(() => {
      const before = count;
      count = this.lines().length;
      // Removing a line also removes its focused button. Keyboard users continue from the list.
      const isNowhere = list.ownerDocument.activeElement === list.ownerDocument.body;
      if (count < before && isNowhere) list.focus({ preventScroll: true });
    });
  }
}
