/*
 * Shows a confirmation with the site's name, read from the page's meta tag, and two ways to close
 * it. The cross goes through the dialog reference, the main button through Material's own
 * directive. That button is marked for the initial focus, which would otherwise go to the cross,
 * the first control in the dialog. The styles are borrowed from the product's cart navigation, so
 * edits there show here too.
 */
import { DOCUMENT } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogClose, MatDialogRef, MatDialogTitle } from '@angular/material/dialog';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { DialogHeadComponent } from '../../dialog-head/dialog-head.component';

/** Confirms the order of a cart that gift codes paid in full. */
@Component({
  selector: 'app-free-cart-dialog',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogHeadComponent, IconComponent, MatDialogClose, MatDialogTitle, TextDirective],
  template: `
    <app-dialog-head (closed)="dialog.close()">
      <strong>{{ appName }}</strong>
    </app-dialog-head>
    <div class="body">
      <core-icon class="sign" name="check" />
      <h2 mat-dialog-title coreText="ZELBO.cart.summary.free_cart_modale.title"></h2>
      <p coreText="ZELBO.cart.summary.free_cart_modale.content"></p>
      <button
        type="button"
        class="btn btn-primary"
        cdkFocusInitial
        mat-dialog-close
        coreText="ZELBO.cart.summary.free_cart_modale.action"
      ></button>
    </div>
  `,
  styleUrl: '../../product/cart-navigation/product-cart-navigation.component.scss',
})
export class FreeCartDialogComponent {
  /**
   * Used by the template for the cross, which closes the dialog without a result.
   */
  protected readonly dialog = inject<MatDialogRef<unknown>>(MatDialogRef);
  /** Set per build in `index.html` */
  protected readonly appName = inject(DOCUMENT)
    .querySelector('meta[property="og:site_name"]')
    ?.getAttribute('content');
}
