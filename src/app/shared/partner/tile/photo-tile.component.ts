/*
 * Shows a partner as one link around the photo, the logo and the offer, with the badges after the
 * link. It keeps no state: partner, link, mode and waiting flag are read from the injected tile
 * component, and a click is handed to its `goToPartner`. While `isWaiting()` is true, a skeleton
 * replaces the photo and the logo is left out. The offer band depends only on the partner having
 * an offer.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { DefaultPartnerThumbnailItemComponent } from '@core/partners/tiles/partner-thumbnail-item.component';
import { IfLoggedInDirective } from '@core/session/sign-in-rules';
import { PictureComponent } from '../../picture/picture.component';
import { PartnerThumbnailOfferComponent } from '../offer/partner-thumbnail-offer.component';
import { NewBadgesComponent } from './new-badges.component';

/** Tile with a large photo. */
@Component({
  selector: 'app-photo-tile',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IfLoggedInDirective,
    NewBadgesComponent,
    PartnerThumbnailOfferComponent,
    PictureComponent,
    PageLinkDirective,
  ],
  template: `
    @let partner = tile.partner();
    <div class="thumbnail-item-container" [attr.id]="partner?.id">
      <a class="link" [routerLink]="tile.link()" (click)="tile.goToPartner($event)">
        @if (tile.isWaiting()) {
          <div class="skeleton photo"></div>
        } @else {
          <app-picture
            class="photo"
            [src]="partner?.photo"
            [alt]="partner?.name ?? ''"
            [category]="partner?.category?.id"
          />
        }
        <div class="inset">
          @if (!tile.isWaiting() && partner?.logo; as logo) {
            <img loading="lazy" [src]="logo" [alt]="partner?.name ?? ''" />
          }
        </div>
        <div class="band">
          @if (partner?.offer; as offer) {
            <app-thumbnail-partner-offer [mode]="tile.mode()" [offerThumbnail]="offer" />
          }
        </div>
      </a>
      <app-new-badges *coreIfLoggedIn [partner]="partner" />
    </div>
  `,
  styleUrl: './photo-tile.component.scss',
})
export class PhotoTileComponent {
  /**
   * Signals read through this reference in the template also refresh the tile under `OnPush`,
   * though it has no inputs.
   */
  protected readonly tile = inject(DefaultPartnerThumbnailItemComponent);
}
