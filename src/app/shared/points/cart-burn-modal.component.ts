/*
 * Asks for confirmation before points are used for a cart. It shows the points needed and, if the
 * balance is known, what would be left. Confirming calls `onBurnConfirmation()` of the base class;
 * the other button only closes the dialog.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogClose, MatDialogTitle } from '@angular/material/dialog';
import { DefaultRewardPointCartBurnModalComponent } from '@core/points/cart-burn-modal.component';
import { TextDirective } from '@core/editors/text.directive';

/**
 * With a balance of 500 and a total of 120, the text gets `points` 500 and `rest` 380. A cart
 * without a total counts as 0.
 */
@Component({
  selector: 'app-cart-burn-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatDialogClose, MatDialogTitle, TextDirective],
  template: `
    @let needed = cart.totalRewardPoints ?? 0;
    <h2
      mat-dialog-title
      cdkFocusInitial
      tabindex="-1"
      coreText="ZELBO.reward-point.cart.burn.title"
      [params]="{ points: needed }"
    ></h2>
    @if (points(); as balance) {
      <p
        coreText="ZELBO.reward-point.burn.balance"
        [params]="{ points: balance.value, rest: balance.value - needed }"
      ></p>
    }
    <button type="button" class="btn btn-accent btn-block" (click)="onBurnConfirmation()">
      <span coreText="ZELBO.reward-point.burn.confirm" [params]="{ points: needed }"></span>
    </button>
    <button type="button" class="btn btn-link btn-block" mat-dialog-close>
      <span coreText="ZELBO.reward-point.burn.cancel"></span>
    </button>
  `,
  styleUrl: './points-modal.scss',
})
export class CartBurnModalComponent extends DefaultRewardPointCartBurnModalComponent {}
