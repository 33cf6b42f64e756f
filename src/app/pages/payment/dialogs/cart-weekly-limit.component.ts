import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogClose, MatDialogRef } from '@angular/material/dialog';
import { TextDirective } from '@core/editors/text.directive';
import { DialogHeadComponent } from '../../../shared/dialog-head/dialog-head.component';

/**
 * Says that the member has spent as much as a week allows. The payment says so in its own place: this is
 * for whoever wants to say it earlier.
 */
@Component({
  selector: 'app-cart-weekly-limit',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogHeadComponent, MatDialogClose, TextDirective],
  template: `
    <app-dialog-head close="ZELBO.cart.weekly-limit.close" (closed)="dialog.close()" />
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
  protected readonly dialog = inject<MatDialogRef<unknown>>(MatDialogRef);
}
