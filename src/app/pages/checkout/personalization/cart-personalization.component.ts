/*
 * Gives the inherited ticket personalization step its template and styles, with blocks for ticket
 * holders, terms and prices as well as for the waiting and failed states. The class body is empty,
 * so the step's data and actions come from `DefaultCartPersonalizationComponent`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultCartPersonalizationComponent } from '@core/checkout/cart-personalization.component';
import { TextDirective } from '@core/editors/text.directive';
import { CheckoutPageComponent } from '../../../shared/checkout/checkout-page/checkout-page.component';
import { TicketHolderComponent } from '../../../shared/checkout/ticket-holder/ticket-holder.component';
import { CartVensaTermsComponent } from '../../../shared/checkout/vensa-terms/cart-vensa-terms.component';
import { PriceComponent } from '../../../shared/price/price.component';
import { FailedComponent } from '../../../shared/states/failed.component';
import { WaitingFieldsComponent } from '../../../shared/states/waiting-fields.component';

/**
 * The selector is `app-personalization`, without the "cart" of the class name, so search for that
 * when looking for uses in templates or styles.
 */
@Component({
  selector: 'app-personalization',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CartVensaTermsComponent,
    CheckoutPageComponent,
    FailedComponent,
    PriceComponent,
    TextDirective,
    TicketHolderComponent,
    WaitingFieldsComponent,
  ],
  templateUrl: './cart-personalization.component.html',
  styleUrl: './cart-personalization.component.scss',
})
export class CartPersonalizationComponent extends DefaultCartPersonalizationComponent {}
