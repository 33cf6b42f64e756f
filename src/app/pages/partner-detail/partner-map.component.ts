/*
 * Shows a city search above a map; picking a city hands its coordinates to the inherited
 * changeMapCoordinates, which ties the two together. With encapsulation off, the stylesheet
 * applies to the whole document, so its selectors need to be narrow.
 */
import { ChangeDetectionStrategy, Component, inject, ViewEncapsulation } from '@angular/core';
import { DefaultPartnerMapComponent } from '@core/places/map/partner-map.component';
import { StoreLocatorService } from '@core/places/store-locator.service';
import { CitySearchBarComponent } from '../../shared/city-search-bar/city-search-bar.component';

/** Imports the map library: use it in a `@defer` block. */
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
  // The map library draws the content.
  encapsulation: ViewEncapsulation.None,
})
export class PartnerMapComponent extends DefaultPartnerMapComponent {
  /**
   * Fixed to the `nl` entry whatever language is active. It is set after the base constructor has
   * run.
   */
  protected override readonly defaultCenter = inject(StoreLocatorService).defaultLatLngForLang.nl;
}
