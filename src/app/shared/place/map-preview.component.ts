import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';
import { DefaultMapPreviewComponent } from '@core/places/map/map-preview.component';

/** Pulls in the map library: load it in a `@defer` block. */
@Component({
  selector: 'app-map-preview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<div class="map" #map></div>`,
  styles: `
    @use 'map';

    app-map-preview {
      display: block;

      .map {
        z-index: 0;
        height: 100%;
        background: var(--color-sand-strong);
      }
    }
  `,
  // The map library creates these elements.
  encapsulation: ViewEncapsulation.None,
})
export class MapPreviewComponent extends DefaultMapPreviewComponent {}
