import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { DefaultOfflinePaymentConfirmationComponent } from '@core/checkout/payment/offline-payment-confirmation.component';
import { TextDirective } from '@core/editors/text.directive';
import { LogoComponent } from '../../../shared/logo/logo.component';
import { PriceComponent } from '../../../shared/price/price.component';

@Component({
  selector: 'app-offline-payment-confirmation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DatePipe, LogoComponent, PriceComponent, PageLinkDirective, TextDirective],
  templateUrl: './offline-payment-confirmation.component.html',
  styleUrl: './offline-payment-confirmation.component.scss',
})
export class OfflinePaymentConfirmationComponent extends DefaultOfflinePaymentConfirmationComponent {}
