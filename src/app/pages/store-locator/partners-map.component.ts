import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';
import { DefaultPartnersMapComponent } from '@core/places/map/partners-map.component';
import { PartnerPopupComponent } from './partner-popup.component';

/** Brings the whole map library: the page shows without it. */
@Component({
  selector: 'app-partners-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<div class="map" #map></div>`,
  styles: `
    @use 'map';

    app-partners-map {
      display: block;

      .map {
        z-index: 0;
        height: 100%;
        background: var(--color-sand-strong);
      }

      .partner_address_popup {
        font-size: var(--text-sm);
      }
    }
  `,
  // What stands on the map is drawn by its library.
  encapsulation: ViewEncapsulation.None,
})
export class PartnersMapComponent extends DefaultPartnersMapComponent {
  protected override readonly popup = PartnerPopupComponent;
}
