import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';
import { DefaultParkMapComponent } from '@core/places/map/park-map.component';
import { CitySearchBarComponent } from '../city-search-bar/city-search-bar.component';

/** Brings the whole map library: fetch it when it comes into view. */
@Component({
  selector: 'app-park-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CitySearchBarComponent],
  template: `
    <app-city-search-bar fieldId="address" (coordinatesChanged)="changeMapCoordinates($event)" />
    <div class="map" #map></div>
  `,
  styles: `
    @use 'map';

    app-park-map {
      display: block;

      .map {
        z-index: 0;
        height: 176px;
        margin-block: var(--space-3);
        border-radius: var(--radius-md);
        background: var(--color-sand-strong);
      }
    }
  `,
  // What stands on the map is drawn by its library.
  encapsulation: ViewEncapsulation.None,
})
export class ParkMapComponent extends DefaultParkMapComponent {}
