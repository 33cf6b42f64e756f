import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import type { Cart } from '@core/cart/cart.model';
import { TextDirective } from '@core/editors/text.directive';
import { NavigationBackDirective } from '@core/native/navigation-back.directive';
import { IconComponent } from '@core/screens/icon.component';
import { CartStepperComponent } from '../../cart/cart-stepper/cart-stepper.component';
import { EmptyComponent } from '../../states/empty.component';
import { FailedComponent } from '../../states/failed.component';
import { SummaryLayoutComponent } from '../../summary-layout/summary-layout.component';

/**
 * Layout of a checkout step: stepper, back link, and the slots of `app-summary-layout`. An empty cart or a
 * failed request replaces the content with a message.
 *
 *     <app-checkout-page heading="…" [step]="2" [cart]="cart()" (retry)="refreshCart()">
 *       …
 *       <div summary>…</div>
 *       <ng-container total>…</ng-container>
 *       <button action>…</button>
 *     </app-checkout-page>
 */
@Component({
  selector: 'app-checkout-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CartStepperComponent,
    EmptyComponent,
    FailedComponent,
    IconComponent,
    NavigationBackDirective,
    PageLinkDirective,
    SummaryLayoutComponent,
    TextDirective,
  ],
  templateUrl: './checkout-page.component.html',
  styleUrl: './checkout-page.component.scss',
})
export class CheckoutPageComponent {
  readonly heading = input.required<string>();
  readonly step = input.required<number>();
  readonly hasDynamicPrice = input(false);
  readonly cart = input.required<Cart | null | undefined>();

  readonly retry = output();
}
