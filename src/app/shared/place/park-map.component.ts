import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';
import { DefaultParkMapComponent } from '@core/places/map/park-map.component';
import { CitySearchBarComponent } from '../city-search-bar/city-search-bar.component';

/** Pulls in the map library: load it in a `@defer` block. */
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
  // The map library creates these elements.
  encapsulation: ViewEncapsulation.None,
})
export class ParkMapComponent extends DefaultParkMapComponent {}
