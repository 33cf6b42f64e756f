/*
 * Draws a partner tile as a card without inputs of its own. It obtains the surrounding tile
 * component by injection and its template reads everything from there, so the card shares that
 * component's state instead of copying it.
 */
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

/** Tile for grids. On wide screens it has a catch phrase, which hovering shows in full. */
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
  /**
   * Works only where an enclosing component is provided under this token; otherwise creation
   * fails. Angular matches the token and not the inheritance, so a subclass must provide itself as
   * DefaultPartnerThumbnailItemComponent to be found here.
   */
  protected readonly tile = inject(DefaultPartnerThumbnailItemComponent);
}
