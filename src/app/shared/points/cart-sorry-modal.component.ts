/*
 * Tells the user why points cannot be used for the cart, and can only be closed. The reason is
 * chosen by adding `type` to a translation key, so each value of `type` needs its own text.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogClose, MatDialogTitle } from '@angular/material/dialog';
import { DefaultRewardPointCartSorryModalComponent } from '@core/points/cart-sorry-modal.component';
import { TextDirective } from '@core/editors/text.directive';

/**
 * A balance of 0 is still shown, because `points()` gives an object, but an `affordable` of 0
 * hides its line. The heading can take the initial focus only because of its `tabindex`.
 */
@Component({
  selector: 'app-cart-sorry-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatDialogClose, MatDialogTitle, TextDirective],
  template: `
    <h2
      mat-dialog-title
      cdkFocusInitial
      tabindex="-1"
      coreText="ZELBO.reward-point.cart.sorry.title"
    ></h2>
    <p [coreText]="'ZELBO.reward-point.cart.sorry.' + type"></p>
    @if (points(); as balance) {
      <p coreText="ZELBO.reward-point.cart.sorry.balance" [params]="{ points: balance.value }"></p>
    }
    @if (affordable) {
      <p coreText="ZELBO.reward-point.cart.sorry.affordable" [params]="{ count: affordable }"></p>
    }
    <button type="button" class="btn btn-primary btn-block" mat-dialog-close>
      <span coreText="ZELBO.close"></span>
    </button>
  `,
  styleUrl: './points-modal.scss',
})
export class CartSorryModalComponent extends DefaultRewardPointCartSorryModalComponent {}
