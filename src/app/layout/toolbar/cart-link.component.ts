/*
 * Shows a cart icon with a count badge that leads to the cart list. The icon has no text of its
 * own, so the visually hidden label names the link for screen readers.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@core/screens/icon.component';

/** Link to the carts, hidden while they are empty. */
@Component({
  selector: 'app-cart-link',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, PageLinkDirective, TranslatePipe],
  template: `
    @if (quantity() > 0) {
      <a class="btn btn-icon" routerLink="/cart/list">
        <core-icon name="cart-shopping" />
        <span class="visually-hidden">{{ 'ZELBO.toolbar.cart' | translate }}</span>
        <span class="badge">{{ quantity() }}</span>
      </a>
    }
  `,
})
export class CartLinkComponent {
  /**
   * The parent must bind it: 3 shows a badge with 3, and 0 renders nothing.
   */
  readonly quantity = input.required<number>();
}
