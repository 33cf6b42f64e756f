/*
 * Draws the popup of a partner on the map from inherited state, with a picture, an offer and page
 * links available to its template. Its one change to the base class is a null tracking value.
 */
import { SlicePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultPartnerPopupComponent } from '@core/places/partner-popup.component';
import { IconComponent } from '@core/screens/icon.component';
import { PartnerThumbnailOfferComponent } from '../../shared/partner/offer/partner-thumbnail-offer.component';
import { PictureComponent } from '../../shared/picture/picture.component';

/**
 * The map component creates its popups from this class, so a change to the template or styles
 * shows there.
 */
@Component({
  selector: 'app-partner-popup',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    PartnerThumbnailOfferComponent,
    PictureComponent,
    PageLinkDirective,
    SlicePipe,
    TranslatePipe,
  ],
  templateUrl: './partner-popup.component.html',
  styleUrl: './partner-popup.component.scss',
})
export class PartnerPopupComponent extends DefaultPartnerPopupComponent {
  /** This client does not report visits from the map. */
  protected override readonly trackingValue = null;
}
