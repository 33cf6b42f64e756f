/*
 * Shows how a payment ended, or that it is still being checked, with the status logic in
 * DefaultCartStatusComponent. Two lookup tables turn a status into an icon and a heading.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { DefaultCartStatusComponent } from '@core/checkout/status/cart-status.component';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { IfLoggedInDirective } from '@core/session/sign-in-rules';

/**
 * A new status needs an entry in both tables.
 */
@Component({
  selector: 'app-cart-status',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, IfLoggedInDirective, PageLinkDirective, TextDirective],
  templateUrl: './cart-status.component.html',
  styleUrl: './cart-status.component.scss',
})
export class CartStatusComponent extends DefaultCartStatusComponent {
  /**
   * Checking and unknown share the clock, so only the heading tells them apart.
   */
  protected readonly icons = {
    success: 'check',
    error: 'xmark',
    checking: 'clock',
    unknown: 'clock',
  } as const;
  /**
   * Same four keys as icons; the values are text keys.
   */
  protected readonly titles = {
    success: 'ZELBO.cart.status.success',
    error: 'ZELBO.cart.status.error',
    checking: 'ZELBO.cart.payment.end.checking',
    unknown: 'ZELBO.cart.payment.end.unknown',
  } as const;
}
