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
import { injectMapWords } from './map-words';

export interface ParkView {
  center: Position;
  zoom: number;
}

/** The surroundings in which the member looks for a park. */
@Component({
  selector: 'core-park-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultParkMapComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly environment = inject(ENVIRONMENT);
  private readonly words = injectMapWords();

  /** Where the map begins. From then on, it is where the member moves it. */
  readonly view = input.required<ParkView>();

  /** The view's element for the map */
  protected readonly place = viewChild.required<ElementRef<HTMLElement>>('map');

  private map?: LeafletMap;

  constructor() {
    afterNextRender(() => this.draw());
    this.destroyRef.onDestroy(() => this.map?.remove());
  }

  /** As near as before */
  protected changeMapCoordinates(position: Position): void {
    this.map?.setView(position, this.map.getZoom());
  }

  private draw(): void {
    const { center, zoom } = this.view();
    const element = this.place().nativeElement;
    this.map = drawMap(element, center, this.environment, this.words).setView(center, zoom);
  }
}
