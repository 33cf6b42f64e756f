import type { LatLng, Map as LeafletMap, ZoomAnimEvent } from 'leaflet';
import type { StyleSpecification } from 'maplibre-gl';
import { Map as StyledMap, setWorkerUrl } from 'maplibre-gl/dist/maplibre-gl-csp.js';

// Loaded on demand: this file pulls in the library for vector maps.

/** Duration of a zoom in milliseconds; the same as in `src/styles/_map.scss`, which moves the pins */
const ZOOM_TIME = 250;
const eased = (time: number) => 1 - (1 - time) ** 3;

/** Zoom 0 is one tile of 256 px in one library and of 512 px in the other. */
const cameraOf = ({ lat, lng }: LatLng, zoom: number) => ({
  center: { lat, lng },
  zoom: zoom - 1,
});

/**
 * Adds a vector map below the layers of `target`, and keeps both in the same place. It is removed if
 * anything fails before it has loaded; afterwards `loaded` is called.
 */
export function drawStyle(target: LeafletMap, style: StyleSpecification, loaded: () => void): void {
  const element = document.createElement('div');
  element.className = 'map-style';
  target.getContainer().prepend(element);

  // The content security policy refuses workers from blobs.
  setWorkerUrl(new URL('maplibre-gl-csp-worker.js', document.baseURI).href);
  let center = target.getCenter();
  let zoom = target.getZoom();
  const drawn = new StyledMap({
    ...cameraOf(center, zoom),
    attributionControl: false,
    container: element,
    interactive: false,
    style,
  });

  const show = (newCenter: LatLng, newZoom: number) => {
    center = newCenter;
    zoom = newZoom;
    // Redraw in this frame: one frame later, the pins would seem to float.
    drawn.jumpTo(cameraOf(center, zoom)).redraw();
  };
  let frame = 0;
  const follow = () => {
    cancelAnimationFrame(frame);
    show(target.getCenter(), target.getZoom());
  };
  const animateZoom = (to: ZoomAnimEvent) => {
    const [before, after] = [target.project(center, 0), target.project(to.center, 0)];
    const [size, newSize] = [2 ** zoom, 2 ** to.zoom];
    const start = performance.now();
    // Each point moves in a straight line, as the pins do.
    const step = () => {
      const time = Math.min(1, (performance.now() - start) / ZOOM_TIME);
      const [old, young] = [size * (1 - eased(time)), newSize * eased(time)];
      const place = before
        .multiplyBy(old)
        .add(after.multiplyBy(young))
        .divideBy(old + young);
      show(target.unproject(place, 0), Math.log2(old + young));
      if (time < 1) frame = requestAnimationFrame(step);
    };
    cancelAnimationFrame(frame);
    frame = requestAnimationFrame(step);
  };
  // The library never requests a failed tile again.
  const retry = () => Object.keys(style.sources).forEach((id) => drawn.refreshTiles(id));
  const remove = () => {
    window.removeEventListener('online', retry);
    cancelAnimationFrame(frame);
    target.off({ move: follow, zoomanim: animateZoom, unload: remove });
    drawn.remove();
    element.remove();
  };
  target.on({ move: follow, zoomanim: animateZoom, unload: remove });
  drawn.on('error', remove);
  drawn.on('load', () => {
    drawn.off('error', remove);
    drawn.on('error', () => window.addEventListener('online', retry, { once: true }));
    loaded();
  });
}
