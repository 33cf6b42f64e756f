import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';
import { DefaultPartnersMapComponent } from '@core/places/map/partners-map.component';
import { PartnerPopupComponent } from './partner-popup.component';

/** Pulls in the map library: load it in a `@defer` block. */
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
  // The map library creates these elements.
  encapsulation: ViewEncapsulation.None,
})
export class PartnersMapComponent extends DefaultPartnersMapComponent {
  protected override readonly popup = PartnerPopupComponent;
}
