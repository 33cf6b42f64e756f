import {
  control,
  icon,
  map,
  marker,
  popup,
  tileLayer,
  TileLayer,
  type Layer,
  type Map as LeafletMap,
  type Marker,
} from 'leaflet';
import { MarkerClusterGroup } from 'leaflet.markercluster';
import type { Position } from '../../partners/detail/partner-position';
import type { Environment } from '../../programme/environment';

// Only what shows a map imports this file: it brings the whole map library.

const DEFAULT_MAP = 'streets';
const DEFAULT_PIN = '/assets/img/map-pin.svg';

type MapProvider = Pick<Environment, 'mapProviderUrl' | 'mapProviderToken' | 'mapId'>;

/** What the map itself says, to screen readers and under the pointer */
export interface MapWords {
  zoomIn: string;
  zoomOut: string;
  /** Of several pins in one */
  pins: (count: number) => string;
}

/** Draws a map into an element of the page, of the provider's squares. Without words, it has no buttons. */
export function drawMap(
  element: HTMLElement,
  center: Position,
  provider: MapProvider,
  words?: MapWords,
): LeafletMap {
  const drawn = map(element, {
    attributionControl: false,
    center,
    closePopupOnClick: false,
    minZoom: 6,
    maxZoom: 18,
    zoom: 15,
    zoomControl: false,
    zoomSnap: 0.5,
  });
  if (words) {
    control.zoom({ zoomInTitle: words.zoomIn, zoomOutTitle: words.zoomOut }).addTo(drawn);
  }
  const squares = addressOf(provider, '{z}/{x}/{y}.png');
  if (squares) tileLayer(squares).addTo(drawn);
  return drawn;
}

/**
 * The same, drawn by the browser itself from the provider's style: sharp at every step, and quick to
 * move. Where a browser cannot, or the style does not come, the squares stay.
 */
export function drawStyledMap(...[element, center, provider, words]: Parameters<typeof drawMap>) {
  const drawn = drawMap(element, center, provider, words);
  const style = addressOf(provider, 'style.json');
  if (style && document.createElement('canvas').getContext('webgl2')) {
    import('./map-style')
      .then(({ drawStyle }) => {
        // Whoever has left the page meanwhile needs none.
        if (!drawn.getPane('tilePane')) return;
        drawStyle(drawn, style, () =>
          drawn.eachLayer((layer) => layer instanceof TileLayer && layer.remove()),
        );
      })
      .catch(() => undefined);
  }
  return drawn;
}

/** Of what the provider has for this map, if there is a provider. */
function addressOf(
  { mapProviderUrl, mapProviderToken, mapId = DEFAULT_MAP }: MapProvider,
  path: string,
): string | null {
  const query = new URLSearchParams({ key: mapProviderToken });
  return mapProviderUrl && `${mapProviderUrl}/${encodeURIComponent(mapId)}/${path}?${query}`;
}

/** Pins that stand too close to each other become one with their number. */
export function addPins(target: LeafletMap, pins: readonly Marker[], words: MapWords): void {
  const group = new MarkerClusterGroup({
    animateAddingMarkers: true,
    clusterLabel: (cluster) => words.pins(cluster.getChildCount()),
    disableClusteringAtZoom: 19,
    showCoverageOnHover: false,
    spiderfyOnMaxZoom: true,
    zoomToBoundsOnClick: true,
  }).addLayers([...pins]);
  // Its types are written for the map library to come.
  target.addLayer(group as unknown as Layer);
}

/** A pin whose popup tells an address. All the words are text, whoever wrote them. */
export function addressPin(position: Position, address: string, picture?: string): Marker {
  const words = document.createElement('span');
  words.textContent = address;
  return marker(position, {
    alt: address,
    icon: icon({
      iconUrl: picture || DEFAULT_PIN,
      iconSize: [60, 69],
      iconAnchor: [25, 65],
      popupAnchor: [0, -65],
    }),
  }).bindPopup(
    popup({
      autoPan: false,
      className: 'partner_address_popup',
      closeButton: false,
      keepInView: true,
      offset: [0, 0],
    }).setContent(words),
  );
}
