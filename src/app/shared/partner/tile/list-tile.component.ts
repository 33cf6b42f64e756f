/*
 * Shows a partner as a list row whose detail part opens and closes. It has no inputs: the
 * partner's data comes from the injected `DefaultPartnerThumbnailItemComponent`, while the open
 * state is kept here.
 */
import { SlicePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultPartnerThumbnailItemComponent } from '@core/partners/tiles/partner-thumbnail-item.component';
import { IconComponent } from '@core/screens/icon.component';
import { PictureComponent } from '../../picture/picture.component';
import { PartnerThumbnailOfferComponent } from '../offer/partner-thumbnail-offer.component';

/** Tile beside a map: a row that unfolds to show the address. */
@Component({
  selector: 'app-list-tile',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    TextDirective,
    PartnerThumbnailOfferComponent,
    PictureComponent,
    PageLinkDirective,
    SlicePipe,
  ],
  templateUrl: './list-tile.component.html',
  styleUrl: './list-tile.component.scss',
})
export class ListTileComponent {
  /**
   * Inside `PartnerThumbnailItemComponent` this is that component, which provides itself under
   * this token. Without a provider above it, creating the tile throws.
   */
  protected readonly tile = inject(DefaultPartnerThumbnailItemComponent);
  /**
   * Belongs to one tile, so unfolding a row leaves the others as they are. A new tile starts
   * folded.
   */
  protected readonly showPartnerDetail = signal(false);

  protected onTogglePartnerDetail(): void {
    this.showPartnerDetail.update((isShown) => !isShown);
  }
}
