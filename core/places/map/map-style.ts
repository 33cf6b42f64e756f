import type { LatLng, Map as LeafletMap, ZoomAnimEvent } from 'leaflet';
import type { StyleSpecification } from 'maplibre-gl';
import { Map as StyledMap, setWorkerUrl } from 'maplibre-gl/dist/maplibre-gl-csp.js';

// Fetched by itself where a browser can draw maps: it brings the whole library for that.

/** How long the map takes to come closer, in milliseconds. `src/styles/_map.scss` moves the pins alike. */
const ZOOM_TIME = 250;
const eased = (time: number) => 1 - (1 - time) ** 3;

/** The two libraries count their steps from squares of different size. */
const cameraOf = ({ lat, lng }: LatLng, zoom: number) => ({
  center: { lat, lng },
  zoom: zoom - 1,
});

/**
 * Draws the map from the provider's style, below everything that the map holds, and follows its moves.
 * What goes wrong before the first sight of it takes it away again.
 */
export function drawStyle(
  target: LeafletMap,
  style: StyleSpecification,
  whenSeen: () => void,
): void {
  const element = document.createElement('div');
  element.className = 'map-style';
  target.getContainer().prepend(element);

  // By its address: the security policy refuses workers that are made out of a text.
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
    // At once: a frame later, the pins would seem to float.
    drawn.jumpTo(cameraOf(center, zoom)).redraw();
  };
  let frame = 0;
  const follow = () => {
    cancelAnimationFrame(frame);
    show(target.getCenter(), target.getZoom());
  };
  const comeCloser = (to: ZoomAnimEvent) => {
    const [before, after] = [target.project(center, 0), target.project(to.center, 0)];
    const [size, newSize] = [2 ** zoom, 2 ** to.zoom];
    const start = performance.now();
    // Every point of the map runs straight to its new place, as the pins do.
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
  const remove = () => {
    cancelAnimationFrame(frame);
    target.off({ move: follow, zoomanim: comeCloser, unload: remove });
    drawn.remove();
    element.remove();
  };
  target.on({ move: follow, zoomanim: comeCloser, unload: remove });
  drawn.on('error', remove);
  drawn.on('load', () => {
    drawn.off('error', remove);
    whenSeen();
  });
}
