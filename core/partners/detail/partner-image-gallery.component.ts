import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA } from '@angular/material/dialog';
import { Store } from '@ngrx/store';
import { SendTrack } from '../../events/tracking.actions';
import { TrackingTags } from '../../events/tracking.model';

export interface ImageGallery {
  photos: readonly string[];
  /** The photo to begin with */
  startingIndex: number;
  partnerId: number;
}

/** The photos of a partner, one at a time and as large as the window. */
@Component({
  selector: 'core-partner-image-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultPartnerImageGalleryComponent {
  private readonly store = inject(Store);
  private readonly gallery = inject<ImageGallery>(MAT_DIALOG_DATA);

  protected readonly photos = this.gallery.photos;
  protected readonly activeIndex = signal(this.gallery.startingIndex);
  /** Empty where the partner left a gap between its photos. */
  protected readonly photo = computed(() => this.photos[this.activeIndex()] || '');

  protected onPreviousClicked(): void {
    this.turn(-1);
  }

  protected onNextClicked(): void {
    this.turn(1);
  }

  /** After the last photo comes the first. */
  private turn(step: 1 | -1): void {
    const { length } = this.photos;
    this.activeIndex.update((index) => (index + step + length) % length);
    const { partnerId } = this.gallery;
    this.store.dispatch(
      SendTrack({
        tagId: TrackingTags.Nav_33,
        kValue: partnerId,
        value: { Content_PartnerID: partnerId, url: this.photo() },
      }),
    );
  }
}
