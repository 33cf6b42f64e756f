import {
  control,
  icon,
  map,
  marker,
  popup,
  tileLayer,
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

/** Draws a map into an element of the page. Without words, it has no buttons. */
export function drawMap(
  element: HTMLElement,
  center: Position,
  provider: MapProvider,
  words?: MapWords,
): LeafletMap {
  const { mapProviderUrl, mapProviderToken, mapId = DEFAULT_MAP } = provider;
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
  if (mapProviderUrl) {
    const key = encodeURIComponent(mapProviderToken);
    tileLayer(`${mapProviderUrl}/${encodeURIComponent(mapId)}/{z}/{x}/{y}.png?key=${key}`).addTo(
      drawn,
    );
  }
  return drawn;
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
