import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';
import { DefaultMapPreviewComponent } from '@core/places/map/map-preview.component';

/** Brings the whole map library: fetch it when it comes into view. */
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
  // What stands on the map is drawn by its library.
  encapsulation: ViewEncapsulation.None,
})
export class MapPreviewComponent extends DefaultMapPreviewComponent {}
