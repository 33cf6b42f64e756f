import type { Map as LeafletMap, ZoomPanOptions } from 'leaflet';
import type { Position } from '../../partners/detail/partner-position';

interface Target {
  /** Without it, the map keeps the centre that it has when the move starts. */
  center?: Position;
  zoom: number;
  options?: ZoomPanOptions;
  /** The move starts at the end of the current one. */
  isWaiting: boolean;
}

interface Moves {
  isMoving: boolean;
  isResizing?: boolean;
  /** Where the page moves the map, until it is there or the member moves it elsewhere */
  target?: Target;
}

const moves = new WeakMap<LeafletMap, Moves>();

function movesOf(map: LeafletMap): Moves {
  const state = moves.get(map) ?? { isMoving: false };
  moves.set(map, state);
  return state;
}

/** Call it before other listeners are added to the map. */
export function followMoves(map: LeafletMap): void {
  const state = movesOf(map);
  map.on('movestart', () => (state.isMoving = true));
  map.on('moveend', () => {
    // A change of the map's size also sends this event, during a move too.
    if (isAnimated(map, /leaflet-(zoom|pan)-anim/)) return;
    const { target } = state;
    state.isMoving = false;
    state.target = undefined;
    if (target?.isWaiting) {
      moveMap(map, target.center ?? map.getCenter(), target.zoom, target.options);
    }
  });
  map.on('unload', () => {
    // Otherwise the library ends a zoom animation on the removed map, and throws.
    Object.assign(map, { _animatingZoom: false });
    queueMicrotask(() => map.off());
  });
}

/** Adapts the map to the size of its element. The library sends "moveend" for this too. */
export function resizeMap(map: LeafletMap): void {
  const state = movesOf(map);
  state.isResizing = true;
  map.invalidateSize();
  state.isResizing = false;
}

export const isResizing = (map: LeafletMap) => movesOf(map).isResizing === true;

/** Moves the map. The library ignores a new view during a zoom animation, so this waits for the end. */
export function moveMap(
  map: LeafletMap,
  center: Position,
  wantedZoom = viewOf(map).zoom,
  options?: ZoomPanOptions,
): void {
  const zoom = allowedZoom(map, wantedZoom);
  const isWaiting = isAnimated(map, /leaflet-zoom-anim/);
  if (!isWaiting) map.setView(center, zoom, options);
  const isThere = !isWaiting && map.getZoom() === zoom && distance(map, center) < 2;
  movesOf(map).target = isThere ? undefined : { center, zoom, options, isWaiting };
}

/** Zooms out around the centre. While the member moves the map, it waits for the end. */
export function zoomOut(map: LeafletMap, steps: number): void {
  const state = movesOf(map);
  const { center, zoom } = viewOf(map);
  if (state.isMoving && !state.target?.center) {
    state.target = { zoom: allowedZoom(map, zoom - steps), isWaiting: true };
  } else {
    moveMap(map, center, zoom - steps);
  }
}

/** The view at the end of the current move */
export function viewOf(map: LeafletMap): { center: Position; zoom: number } {
  const { target } = movesOf(map);
  return { center: target?.center ?? map.getCenter(), zoom: target?.zoom ?? map.getZoom() };
}

function allowedZoom(map: LeafletMap, zoom: number): number {
  const { zoomSnap = 1 } = map.options;
  const snapped = Math.round(zoom / zoomSnap) * zoomSnap;
  return Math.min(map.getMaxZoom(), Math.max(map.getMinZoom(), snapped));
}

const isAnimated = (map: LeafletMap, names: RegExp) =>
  names.test(map.getPane('mapPane')?.className ?? '');

/** In pixels */
const distance = (map: LeafletMap, position: Position) =>
  map.project(map.getCenter()).distanceTo(map.project(position));
