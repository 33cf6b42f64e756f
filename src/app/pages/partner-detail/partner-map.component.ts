import { ChangeDetectionStrategy, Component, inject, ViewEncapsulation } from '@angular/core';
import { DefaultPartnerMapComponent } from '@core/places/map/partner-map.component';
import { StoreLocatorService } from '@core/places/store-locator.service';
import { CitySearchBarComponent } from '../../shared/city-search-bar/city-search-bar.component';

/** Brings the whole map library: fetch it when it comes into view. */
@Component({
  selector: 'app-partner-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CitySearchBarComponent],
  template: `
    <app-city-search-bar
      panelClass="search partnerloc_form"
      (coordinatesChanged)="changeMapCoordinates($event)"
    />
    <div class="map" #map></div>
  `,
  styleUrl: './partner-map.component.scss',
  // What stands on the map is drawn by its library.
  encapsulation: ViewEncapsulation.None,
})
export class PartnerMapComponent extends DefaultPartnerMapComponent {
  protected override readonly defaultCenter = inject(StoreLocatorService).defaultLatLngForLang.nl;
}
