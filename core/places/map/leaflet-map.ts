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
import type { StyleSpecification } from 'maplibre-gl';
import type { Position } from '../../partners/detail/partner-position';
import type { Environment } from '../../programme/environment';
import { followMoves, moveMap, resizeMap } from './map-moves';
import type { MapWords } from './map-words';

// Import this file only from components that show a map: it pulls in the map library.

/** The provider's style id, unless the deployment sets `mapId` */
const DEFAULT_MAP = '5b8f0c1e-3d47-4a92-9e6b-71c2d8f4a036';
const DEFAULT_PIN = '/assets/img/map-pin.svg';
const MEMBER_PIN = '/assets/img/pin_geolocation_user-default.svg';

type MapProvider = Pick<Environment, 'mapProviderUrl' | 'mapProviderToken' | 'mapId'>;

/** A map of the provider's raster tiles. Without `words` it has no zoom buttons. */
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
    // It watches the window only, not the size of its element.
    trackResize: false,
    zoom: 15,
    zoomControl: false,
    zoomSnap: 0.5,
  });
  followMoves(drawn);
  if (words) {
    control.zoom({ zoomInTitle: words.zoomIn, zoomOutTitle: words.zoomOut }).addTo(drawn);
  }
  const squares = addressOf(provider, '{z}/{x}/{y}.png');
  if (squares) {
    const tiles = tileLayer(squares).addTo(drawn);
    // The library never requests a failed tile again.
    const retry = () => tiles.redraw();
    tiles.on('tileerror', () => window.addEventListener('online', retry, { once: true }));
    drawn.on('unload', () => window.removeEventListener('online', retry));
  }
  const watcher = new ResizeObserver(() => resizeMap(drawn));
  watcher.observe(element);
  drawn.on('unload', () => watcher.disconnect());
  return drawn;
}

/**
 * The same with vector tiles, which are sharp at every zoom and move fast. Without a graphics card, or if
 * the style cannot be loaded, the raster tiles stay.
 */
export function drawStyledMap(...[element, center, provider, words]: Parameters<typeof drawMap>) {
  const drawn = drawMap(element, center, provider, words);
  const address = addressOf(provider, 'style.json');
  if (address) void addStyle(drawn, address).catch(() => undefined);
  return drawn;
}

async function addStyle(drawn: LeafletMap, address: string): Promise<void> {
  const [answer, library] = await Promise.all([
    fetch(address),
    hasGraphicsCard() ? import('./map-style') : null,
  ]);
  const style = (await answer.json()) as StyleSpecification;
  // The map may have been removed meanwhile.
  if (!drawn.getPane('tilePane')) return;
  // Visible until the tiles are loaded
  const ground = style.layers.find((layer) => layer.type === 'background')?.paint;
  drawn.getContainer().style.background = String(ground?.['background-color'] ?? '');
  library?.drawStyle(drawn, style, () =>
    drawn.eachLayer((layer) => layer instanceof TileLayer && layer.remove()),
  );
}

/** Software rendering is too slow for a moving map. */
function hasGraphicsCard(): boolean {
  const canvas = document
    .createElement('canvas')
    .getContext('webgl2', { failIfMajorPerformanceCaveat: true });
  if (!canvas) return false;
  // Some browsers do not report their software rendering as a performance caveat.
  const names = canvas.getExtension('WEBGL_debug_renderer_info');
  const painter = canvas.getParameter(names?.UNMASKED_RENDERER_WEBGL ?? canvas.RENDERER) as string;
  return !/swiftshader|llvmpipe|software|basic render/i.test(painter);
}

/** Address of a file of the map's style; empty without a provider. */
function addressOf(
  { mapProviderUrl, mapProviderToken, mapId = DEFAULT_MAP }: MapProvider,
  path: string,
): string | null {
  const query = new URLSearchParams({ key: mapProviderToken });
  return mapProviderUrl && `${mapProviderUrl}/${encodeURIComponent(mapId)}/${path}?${query}`;
}

/** From this number of pins on, clusters are larger and not animated. */
const MANY_PINS = 500;

/** Adds the pins in clusters. Returns a function that removes them. */
export function addPins(target: LeafletMap, pins: readonly Marker[], words: MapWords): () => void {
  const isCrowd = pins.length >= MANY_PINS;
  const group = new MarkerClusterGroup({
    animate: !isCrowd,
    animateAddingMarkers: true,
    clusterLabel: (cluster) => words.pins(cluster.getChildCount()),
    disableClusteringAtZoom: 19,
    maxClusterRadius: isCrowd ? 120 : 80,
    showCoverageOnHover: false,
    spiderfyOnMaxZoom: true,
    zoomToBoundsOnClick: true,
  });
  // Each pin in the page costs time in every frame: keep only those in or near the view.
  if (isCrowd) group._getExpandedVisibleBounds = () => target.getBounds().pad(0.25);
  group.addLayers([...pins]);
  // The plugin's types are for the next major version of the map library.
  const layer = group as unknown as Layer;
  target.addLayer(layer);
  return () => layer.remove();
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

/** A pin with a popup for its address, which is never markup. */
export function addressPin(position: Position, address: string, picture?: string): Marker {
  return marker(position, { alt: address, icon: pinIcon(picture) }).bindPopup(
    addressPopup(address),
  );
}

/** A pin whose partner is also in a list: the keyboard uses the list. */
export function listedPin(position: Position, name: string, picture?: string): Marker {
  return marker(position, { alt: name, icon: pinIcon(picture), keyboard: false });
}

/** The device's position, below all other pins and never in a cluster. */
export function memberPin(position: Position, name: string): Marker {
  const place = icon({ iconUrl: MEMBER_PIN, iconSize: [60, 60] });
  return marker(position, {
    alt: name,
    icon: place,
    interactive: false,
    keyboard: false,
    zIndexOffset: -1000,
  });
}

export function addressPopup(address: string): Popup {
  const words = document.createElement('span');
  words.textContent = address;
  return popup({
    autoPan: false,
    className: 'partner_address_popup typo16',
    closeButton: false,
    keepInView: true,
    offset: [0, 0],
  }).setContent(words);
}

/** Opens a card above a pin, in the middle of the map, and closes the previous one. */
export function openCard(
  target: LeafletMap,
  position: Position,
  card: HTMLElement,
  close: string,
): Popup {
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
  moveMap(target, target.unproject(target.project(position, zoom).subtract([0, up]), zoom));
  return opened;
}
