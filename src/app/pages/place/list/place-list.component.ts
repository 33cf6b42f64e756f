/*
 * Lists the places of the ticket shop along with its catalogues, on top of
 * DefaultPlaceListComponent. The heading follows the current type name, which is matched against
 * the shared CATALOGUES list, and falls back to a general text when nothing fits.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultPlaceListComponent } from '@core/places/ticket-shop/place-list.component';
import { IconComponent } from '@core/screens/icon.component';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';
import { IfModulesEnabledDirective } from '@core/screens/view-rules/module-rules';
import { ParkMapComponent } from '../../../shared/place/park-map.component';
import { PlaceFilterComponent } from '../../../shared/place/filter/place-filter.component';
import { PlaceThumbnailListComponent } from '../../../shared/place/thumbnail/place-thumbnail-list.component';
import { FailedComponent } from '../../../shared/states/failed.component';
import { TileCtaComponent } from '../../../shared/tile/tile-cta.component';
import { TileComponent } from '../../../shared/tile/tile.component';
import { TilesComponent } from '../../../shared/tile/tiles.component';
import { CATALOGUES } from '../catalogues';

/**
 * The heading's match is by prefix: with a code `AB`, the type name `AB-1` would find that
 * catalogue. The first hit in display order wins, so a code that begins with another code would
 * have to stand before it. A missing type name matches nothing and gives the general key.
 */
@Component({
  selector: 'app-place-list',
  imports: [
    FailedComponent,
    IconComponent,
    IfModulesEnabledDirective,
    ParkMapComponent,
    PlaceFilterComponent,
    PlaceThumbnailListComponent,
    PageLinkDirective,
    TakesFocusDirective,
    TextDirective,
    TileComponent,
    TileCtaComponent,
    TilesComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './place-list.component.html',
  styleUrl: './place-list.component.scss',
})
export class PlaceListComponent extends DefaultPlaceListComponent {
  /**
   * Makes the module constant visible to the template. It is the same array that
   * PlaceDetailComponent searches, so it must not be sorted or changed in place.
   */
  protected readonly catalogues = CATALOGUES;

  /** Text key of the catalogue's name, with a general one for unknown codes */
  protected readonly title = computed(
    () =>
      CATALOGUES.find(({ code }) => this.vensaTypeName()?.startsWith(code))?.name ??
      'ZELBO.VENSA.terms.vensa',
  );
}
