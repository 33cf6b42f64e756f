import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import type { VensaPlace } from './place.model';

/** A card leads to the place. A row tells of it first. */
export type PlaceMode = 'card' | 'list';

/** A place of the ticket shop in a list. */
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

  protected readonly showVensaPlaceDetail = signal(false);

  protected onToggleVensaPlaceDetail(): void {
    this.showVensaPlaceDetail.update((isShown) => !isShown);
  }
}
