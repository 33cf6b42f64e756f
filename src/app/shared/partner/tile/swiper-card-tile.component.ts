/*
 * Shows a partner in a row that scrolls sideways. `PartnerThumbnailItemComponent` picks it when
 * its `mode()` is `card-swiper` and passes it nothing: the tile reaches back to that component by
 * injection. The class holds only this reference, so what differs from the other tiles is in its
 * template and styles.
 */
import { SlicePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TrackingDirective } from '@core/consent/tracking.directive';
import { DefaultPartnerThumbnailItemComponent } from '@core/partners/tiles/partner-thumbnail-item.component';
import { IconComponent } from '@core/screens/icon.component';
import { IfLoggedInDirective } from '@core/session/sign-in-rules';
import { PictureComponent } from '../../picture/picture.component';
import { PartnerFavoriteToggleComponent } from '../favorite-toggle/partner-favorite-toggle.component';
import { PartnerThumbnailOfferComponent } from '../offer/partner-thumbnail-offer.component';

/** Tile for rows that scroll sideways: a card, on phones a wide strip. */
@Component({
  selector: 'app-swiper-card-tile',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    IfLoggedInDirective,
    PartnerFavoriteToggleComponent,
    PartnerThumbnailOfferComponent,
    PictureComponent,
    PageLinkDirective,
    SlicePipe,
    TrackingDirective,
  ],
  templateUrl: './swiper-card-tile.component.html',
  styleUrl: './swiper-card-tile.component.scss',
})
export class SwiperCardTileComponent {
  /**
   * The token must be provided above this tile, or creating it throws. It is protected because the
   * template needs access and other classes do not.
   */
  protected readonly tile = inject(DefaultPartnerThumbnailItemComponent);
}
