import { SlicePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TrackingDirective } from '@core/consent/tracking.directive';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultPartnerThumbnailItemComponent } from '@core/partners/tiles/partner-thumbnail-item.component';
import { IconComponent } from '@core/screens/icon.component';
import { IfLoggedInDirective } from '@core/session/sign-in-rules';
import { PictureComponent } from '../../picture/picture.component';
import { PartnerFavoriteToggleComponent } from '../favorite-toggle/partner-favorite-toggle.component';
import { PartnerThumbnailOfferComponent } from '../offer/partner-thumbnail-offer.component';
import { NewBadgesComponent } from './new-badges.component';

/** The face that grids of partners show. On wide screens it has a catch phrase, whole under the pointer. */
@Component({
  selector: 'app-card-tile',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    IfLoggedInDirective,
    TextDirective,
    NewBadgesComponent,
    PartnerFavoriteToggleComponent,
    PartnerThumbnailOfferComponent,
    PictureComponent,
    PageLinkDirective,
    SlicePipe,
    TrackingDirective,
  ],
  templateUrl: './card-tile.component.html',
  styleUrl: './card-tile.component.scss',
})
export class CardTileComponent {
  protected readonly tile = inject(DefaultPartnerThumbnailItemComponent);
}
