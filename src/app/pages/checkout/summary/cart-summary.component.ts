/*
 * Shows the checkout summary with the inherited logic and adds care for keyboard focus around gift
 * codes. When a used code is taken off the list, the button that had focus can vanish with it, so
 * a count of the codes and a place for the focus are handed to `focusAfterRemoval`.
 */
import { DOCUMENT } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { CartPropertyAccessorPipe } from '@core/cart/cart-property-accessor.pipe';
import { DefaultCartSummaryComponent } from '@core/checkout/cart-summary.component';
import { KeyValueEditorDirective } from '@core/editors/key-value-editor.directive';
import { TextDirective } from '@core/editors/text.directive';
import { FormErrorComponent } from '@core/forms/form-error.component';
import { InputErrorPipe } from '@core/forms/input-error.pipe';
import { OInputComponent } from '@core/forms/o-input.component';
import { focusAfterRemoval } from '@core/screens/focus-after-removal';
import { IconComponent } from '@core/screens/icon.component';
import { IfModulesEnabledDirective } from '@core/screens/view-rules/module-rules';
import { FormatNumberPipe } from '@core/texts/text.pipes';
import { CartDetailListComponent } from '../../../shared/cart/cart-detail-list/cart-detail-list.component';
import { CartFeesComponent } from '../../../shared/checkout/cart-fees/cart-fees.component';
import { CheckoutPageComponent } from '../../../shared/checkout/checkout-page/checkout-page.component';
import { CheckboxFieldComponent } from '../../../shared/forms/checkbox/checkbox-field.component';
import { InfoComponent } from '../../../shared/info/info.component';
import { PriceComponent } from '../../../shared/price/price.component';

@Component({
  selector: 'app-cart-summary',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CartDetailListComponent,
    CartFeesComponent,
    CartPropertyAccessorPipe,
    CheckboxFieldComponent,
    CheckoutPageComponent,
    FormatNumberPipe,
    FormErrorComponent,
    IconComponent,
    IfModulesEnabledDirective,
    InfoComponent,
    InputErrorPipe,
    KeyValueEditorDirective,
    OInputComponent,
    PriceComponent,
    ReactiveFormsModule,
    PageLinkDirective,
    TextDirective,
    TranslatePipe,
  ],
  templateUrl: './cart-summary.component.html',
  styleUrl: './cart-summary.component.scss',
})
export class CartSummaryComponent extends DefaultCartSummaryComponent {
  /**
   * `super()` has to come first, as `this` cannot be used before it.
   */
  constructor() {
    super();
    // `inject` works only while the component is being built, so the document is fetched here and
    // kept for the later callback. The local name hides the browser's global on purpose of the
    // lines below.
    const document = inject(DOCUMENT);
    // Both arguments are functions because their answers change: the count varies with the codes,
    // and the view does not exist yet in the constructor. The id must match the one in the
    // template; if no such element is there, the body is used instead.
    focusAfterRemoval(
      () => this.giftCodeUsages().length,
      () => document.getElementById('gift_code') ?? document.body,
    );
  }
}
