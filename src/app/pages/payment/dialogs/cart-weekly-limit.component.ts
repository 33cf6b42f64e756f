import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogClose } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { LogoComponent } from '../../../shared/logo/logo.component';

/**
 * Says that the member has spent as much as a week allows. The payment says so in its own place: this is
 * for whoever wants to say it earlier.
 */
@Component({
  selector: 'app-cart-weekly-limit',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LogoComponent, MatDialogClose, TextDirective, TranslatePipe],
  template: `
    <div class="head">
      <app-logo />
      <button
        type="button"
        class="btn btn-icon"
        mat-dialog-close
        [aria-label]="'ZELBO.cart.weekly-limit.close' | translate"
      >
        <core-icon name="xmark" />
      </button>
    </div>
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
export class CartWeeklyLimitComponent {}
