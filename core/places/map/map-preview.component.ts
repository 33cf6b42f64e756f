/*
 * Draws a saved centre and zoom into the view's element once that has been rendered, and removes
 * the map together with the component.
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
import { ENVIRONMENT } from '../../programme/environment';
import type { MapParams } from '../store-locator.service';
import { drawStyledMap } from './leaflet-map';

/** A saved view of the map, without interaction. */
@Component({
  selector: 'core-map-preview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultMapPreviewComponent {
  readonly view = input.required<MapParams>();

  protected readonly place = viewChild.required<ElementRef<HTMLElement>>('map');

  constructor() {
    const destroyRef = inject(DestroyRef);
    const environment = inject(ENVIRONMENT);
    afterNextRender(() => {
      // Read once: a later change of the input does not move the map.
      const { center, zoom } = this.view();
      const element = this.place().nativeElement;
      // The map is created at zoom 15; `setView` then applies the saved zoom.
      const map = drawStyledMap(element, center, environment).setView(center, zoom);
      // Keeps pointer and keyboard focus away from the map.
      element.inert = true;
      destroyRef.onDestroy(() => map.remove());
    });
  }
}
