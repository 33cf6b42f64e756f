/*
 * Lists the offers of a partner. The class body is empty: state and behaviour come from
 * DefaultPartnerOfferListComponent, while this component supplies the template, the styles and the
 * child components the template may use. A member the template needs therefore has to exist, at
 * least as protected, on the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultPartnerOfferListComponent } from '@core/partners/offers/partner-offer-list.component';
import { IconComponent } from '@core/screens/icon.component';
import { PartnerThumbnailOfferComponent } from '../partner/offer/partner-thumbnail-offer.component';
import { PartnerOfferAccessComponent } from './partner-offer-access.component';

@Component({
  selector: 'app-partner-offer-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    PartnerOfferAccessComponent,
    PartnerThumbnailOfferComponent,
    TextDirective,
  ],
  templateUrl: './partner-offer-list.component.html',
  styleUrl: './partner-offer-list.component.scss',
})
export class PartnerOfferListComponent extends DefaultPartnerOfferListComponent {}
