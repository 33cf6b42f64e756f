/*
 * Offers the ways to pay as a reactive form, with the logic in DefaultPaymentChoicesComponent.
 * CartPaymentComponent places it without inputs or outputs, so the two share nothing through their
 * templates.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { DefaultPaymentChoicesComponent } from '@core/checkout/payment/payment-choices.component';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';
import { LoaderComponent } from '../../../shared/loader/loader.component';
import { FailedComponent } from '../../../shared/states/failed.component';

/**
 * ReactiveFormsModule is needed for form bindings in the template.
 */
@Component({
  selector: 'app-payment-choices',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FailedComponent,
    IconComponent,
    LoaderComponent,
    ReactiveFormsModule,
    PageLinkDirective,
    TakesFocusDirective,
    TextDirective,
  ],
  templateUrl: './payment-choices.component.html',
  styleUrl: './payment-choices.component.scss',
})
export class PaymentChoicesComponent extends DefaultPaymentChoicesComponent {
  /**
   * Icon names by way of paying: `card` gives `credit-card`. The const assertion keeps the exact
   * names as types.
   */
  protected readonly icons = { card: 'credit-card', transfer: 'right-left' } as const;
}
