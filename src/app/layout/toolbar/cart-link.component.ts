import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@core/screens/icon.component';

/** The way to the carts, while there is something in them. */
@Component({
  selector: 'app-cart-link',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, RouterLink, TranslatePipe],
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
  readonly quantity = input.required<number>();
}
