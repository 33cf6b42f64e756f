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
  type Popup,
} from 'leaflet';
import { MarkerClusterGroup } from 'leaflet.markercluster';
import type { Position } from '../../partners/detail/partner-position';
import type { Environment } from '../../programme/environment';
import type { MapWords } from './map-words';

// Only what shows a map imports this file: it brings the whole map library.

const DEFAULT_MAP = 'streets';
const DEFAULT_PIN = '/assets/img/map-pin.svg';
const MEMBER_PIN = '/assets/img/pin_geolocation_user-default.svg';

type MapProvider = Pick<Environment, 'mapProviderUrl' | 'mapProviderToken' | 'mapId'>;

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
  // The map cannot see by itself that its place has grown.
  const watcher = new ResizeObserver(() => drawn.invalidateSize());
  watcher.observe(element);
  drawn.on('unload', () => watcher.disconnect());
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

/**
 * Pins that stand too close to each other become one with their number. What is returned puts others in
 * their place.
 */
export function addPins(
  target: LeafletMap,
  pins: readonly Marker[],
  words: MapWords,
): (pins: readonly Marker[]) => void {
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
  return (others) => group.clearLayers().addLayers([...others]);
}

const PIN_HEIGHT = 65;
const CARD_WIDTH = 260;

const pinIcon = (picture?: string) =>
  icon({
    iconUrl: picture || DEFAULT_PIN,
    iconSize: [60, 69],
    iconAnchor: [25, PIN_HEIGHT],
    popupAnchor: [0, -PIN_HEIGHT],
  });

/** A pin whose popup tells an address. All the words are text, whoever wrote them. */
export function addressPin(position: Position, address: string, picture?: string): Marker {
  return marker(position, { alt: address, icon: pinIcon(picture) }).bindPopup(
    addressPopup(address),
  );
}

/** A pin of a map whose list says the same: the keyboard goes there, not through all the pins. */
export function listedPin(position: Position, name: string, picture?: string): Marker {
  return marker(position, { alt: name, icon: pinIcon(picture), keyboard: false });
}

/** Where the member is. It stands by itself, whatever pins there are around. */
export function memberPin(position: Position, name: string): Marker {
  const place = icon({ iconUrl: MEMBER_PIN, iconSize: [60, 60] });
  return marker(position, { alt: name, icon: place, interactive: false, keyboard: false });
}

export function addressPopup(address: string): Popup {
  const words = document.createElement('span');
  words.textContent = address;
  return popup({
    autoPan: false,
    className: 'partner_address_popup',
    closeButton: false,
    keepInView: true,
    offset: [0, 0],
  }).setContent(words);
}

/** Opens a card above a pin, in the middle of the map. The card before it closes. */
export function openCard(
  target: LeafletMap,
  position: Position,
  card: HTMLElement,
  close: string,
): void {
  const opened = popup({
    autoPan: false,
    maxWidth: CARD_WIDTH,
    minWidth: CARD_WIDTH,
    offset: [0, -PIN_HEIGHT],
  });
  opened.setLatLng(position).setContent(card).openOn(target);
  const element = opened.getElement();
  element?.querySelector('.leaflet-popup-close-button')?.setAttribute('aria-label', close);
  const up = PIN_HEIGHT + (element?.offsetHeight ?? 0) / 2;
  const zoom = target.getZoom();
  target.panTo(target.unproject(target.project(position, zoom).subtract([0, up]), zoom));
}
