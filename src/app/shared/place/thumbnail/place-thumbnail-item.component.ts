/*
 * Shows one place as a tile. `PlaceThumbnailListComponent` creates one for each place on the page,
 * gives it the place and the mode, and passes its mouse events on. Data and behaviour come from
 * the base class.
 */
import { SlicePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultPlaceThumbnailItemComponent } from '@core/places/ticket-shop/place-thumbnail-item.component';
import { IconComponent } from '@core/screens/icon.component';
import { BadgeComponent } from '../../badge/badge.component';
import { PictureComponent } from '../../picture/picture.component';
import { TileCtaComponent } from '../../tile/tile-cta.component';
import { TileComponent } from '../../tile/tile.component';

/**
 * Angular inherits inputs and outputs from the base class, but not `imports` or the template. What
 * the template uses must therefore be listed here.
 */
@Component({
  selector: 'app-place-thumbnail-item',
  imports: [
    BadgeComponent,
    IconComponent,
    PictureComponent,
    PageLinkDirective,
    SlicePipe,
    TextDirective,
    TileComponent,
    TileCtaComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './place-thumbnail-item.component.html',
  styleUrl: './place-thumbnail-item.component.scss',
})
export class PlaceThumbnailItemComponent extends DefaultPlaceThumbnailItemComponent {}
