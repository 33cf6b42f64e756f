/*
 * Holds the cart and the balance for a dialog and reports consent to its opener by closing with `{
 * success: true }`.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import type { Cart } from '../cart/cart.model';
import { RewardPointsService } from './reward-points.service';

/** Asks for consent to pay with points. The payment takes them. */
@Component({
  selector: 'core-reward-point-cart-burn-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultRewardPointCartBurnModalComponent {
  private readonly dialog = inject<MatDialogRef<unknown, { success: true }>>(MatDialogRef);

  /**
   * The opener must pass `{ cart }` as data: a dialog's data is null by default, and reading
   * `cart` from that would throw.
   */
  protected readonly cart = inject<{ cart: Pick<Cart, 'totalRewardPoints'> }>(MAT_DIALOG_DATA).cart;
  protected readonly points = toSignal(inject(RewardPointsService).points$, { requireSync: true });

  protected onBurnConfirmation(): void {
    this.dialog.close({ success: true });
  }
}
