/*
 * Small dialog with a message that closes in two ways: through the head's closed event or through
 * the button's mat-dialog-close. Its stylesheet belongs to the product cart navigation, so a
 * change made there also shows here.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogClose, MatDialogRef } from '@angular/material/dialog';
import { TextDirective } from '@core/editors/text.directive';
import { DialogHeadComponent } from '../../../shared/dialog-head/dialog-head.component';

/**
 * Reports the weekly spending limit. No page opens this dialog: the payment step shows the API's message.
 */
@Component({
  selector: 'app-cart-weekly-limit',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogHeadComponent, MatDialogClose, TextDirective],
  template: `
    <app-dialog-head (closed)="dialog.close()" />
    <div class="body">
      <p coreText="ZELBO.cart.weekly-limit.title"></p>
      <button
        type="button"
        class="btn btn-primary"
        mat-dialog-close
        coreText="ZELBO.cart.weekly-limit.cta.ok"
      ></button>
    </div>
  `,
  styleUrl: '../../../shared/product/cart-navigation/product-cart-navigation.component.scss',
})
export class CartWeeklyLimitComponent {
  /**
   * Provided only for components opened through MatDialog; placed as a plain tag, this one would
   * fail on creation.
   */
  protected readonly dialog = inject<MatDialogRef<unknown>>(MatDialogRef);
}
