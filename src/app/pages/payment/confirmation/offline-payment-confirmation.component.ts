/*
 * Presents the confirmation of an offline payment, with data and behaviour inherited from
 * DefaultOfflinePaymentConfirmationComponent.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { DefaultOfflinePaymentConfirmationComponent } from '@core/checkout/payment/offline-payment-confirmation.component';
import { TextDirective } from '@core/editors/text.directive';
import { DayPipe } from '@core/forms/day.pipe';
import { LogoComponent } from '../../../shared/logo/logo.component';
import { PriceComponent } from '../../../shared/price/price.component';

/**
 * The empty class also takes over the base's inputs and lifecycle hooks, but not its template or
 * imports, so pipes such as DayPipe have to be listed here.
 */
@Component({
  selector: 'app-offline-payment-confirmation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DayPipe, LogoComponent, PriceComponent, PageLinkDirective, TextDirective],
  templateUrl: './offline-payment-confirmation.component.html',
  styleUrl: './offline-payment-confirmation.component.scss',
})
export class OfflinePaymentConfirmationComponent extends DefaultOfflinePaymentConfirmationComponent {}
