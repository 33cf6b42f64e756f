/*
 * Holds the state of one place in a list: the place itself, its display mode and whether its
 * details are unfolded.
 */
import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import type { VensaPlace } from './place.model';

/** A card links to the place; a list row first unfolds its description. */
export type PlaceMode = 'card' | 'list';

@Component({
  selector: 'core-place-thumbnail-item',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPlaceThumbnailItemComponent {
  readonly place = input.required<VensaPlace>();
  readonly mode = input<PlaceMode>('card');

  readonly mouseEnterVensaPlace = output<VensaPlace>();
  readonly mouseLeaveVensaPlace = output<VensaPlace>();

  /**
   * Belongs to the component, not to the place: it starts folded, and a new `place` input leaves
   * it unchanged.
   */
  protected readonly showVensaPlaceDetail = signal(false);

  protected onToggleVensaPlaceDetail(): void {
    this.showVensaPlaceDetail.update((isShown) => !isShown);
  }
}
