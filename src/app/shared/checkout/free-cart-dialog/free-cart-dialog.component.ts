import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogClose, MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { LogoComponent } from '../../logo/logo.component';

/** Says that a cart for which nothing was left to pay is ordered. */
@Component({
  selector: 'app-free-cart-dialog',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    LogoComponent,
    MatDialogClose,
    MatDialogTitle,
    TextDirective,
    TranslatePipe,
  ],
  template: `
    <div class="head">
      <app-logo />
      <button
        type="button"
        class="btn btn-icon"
        mat-dialog-close
        [aria-label]="'ZELBO.cart.summary.free_cart_modale.close' | translate"
      >
        <core-icon name="xmark" />
      </button>
    </div>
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
export class FreeCartDialogComponent {}
