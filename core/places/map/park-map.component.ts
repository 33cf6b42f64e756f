/*
 * Draws a Leaflet map once the first render has produced its element, then only moves it. The map
 * takes its start view a single time, stays in a private field for later moves and is removed with
 * the component.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import type { Map as LeafletMap } from 'leaflet';
import type { Position } from '../../partners/detail/partner-position';
import { ENVIRONMENT } from '../../programme/environment';
import { drawMap } from './leaflet-map';
import { moveMap } from './map-moves';
import { injectMapWords } from './map-words';

export interface ParkView {
  center: Position;
  zoom: number;
}

/** The map beside the list of parks. */
@Component({
  selector: 'core-park-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultParkMapComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly environment = inject(ENVIRONMENT);
  private readonly words = injectMapWords();

  /** Initial view; later changes are ignored. */
  readonly view = input.required<ParkView>();

  protected readonly place = viewChild.required<ElementRef<HTMLElement>>('map');

  /**
   * Unset until the first render in a browser, hence the checks before use.
   */
  private map?: LeafletMap;

  constructor() {
    afterNextRender(() => this.draw());
    this.destroyRef.onDestroy(() => this.map?.remove());
  }

  /** Keeps the zoom. */
  protected changeMapCoordinates(position: Position): void {
    if (this.map) moveMap(this.map, position);
  }

  private draw(): void {
    const { center, zoom } = this.view();
    const element = this.place().nativeElement;
    // setView returns the map itself, so the field receives the map with its centre and zoom
    // already applied.
    this.map = drawMap(element, center, this.environment, this.words).setView(center, zoom);
  }
}
