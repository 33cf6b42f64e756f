/*
 * Reads the labels of the map controls through ngx-translate for the map components, and must run
 * in an injection context.
 */
import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** Labels of the map's own controls */
export interface MapWords {
  zoomIn: string;
  zoomOut: string;
  /** Label of a cluster */
  pins: (count: number) => string;
}

export function injectMapWords(): MapWords {
  const translate = inject(TranslateService);
  const translated = (key: string, params?: Record<string, unknown>) =>
    String(translate.instant(key, params));
  // The zoom labels are fixed now; pins translates again at each call.
  return {
    zoomIn: translated('ZELBO.map.zoom_in'),
    zoomOut: translated('ZELBO.map.zoom_out'),
    pins: (count) => translated('ZELBO.map.pins', { count }),
  };
}
