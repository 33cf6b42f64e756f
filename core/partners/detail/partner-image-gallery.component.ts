/*
 * Shows the photos passed in as dialog data, starting at the given index. Both buttons go through
 * `turn`, which moves the index around the ends of the list and reports the photo now shown.
 * `photo` is derived from the index, so nothing else has to be updated.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA } from '@angular/material/dialog';
import { Store } from '@ngrx/store';
import { SendTrack } from '../../events/tracking.actions';
import { TrackingTags } from '../../events/tracking.model';

export interface ImageGallery {
  photos: readonly string[];
  startingIndex: number;
  partnerId: number;
}

/** Dialog with one large photo at a time. */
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
  /** Empty if the list of photos has a gap */
  protected readonly photo = computed(() => this.photos[this.activeIndex()] || '');

  protected onPreviousClicked(): void {
    this.turn(-1);
  }

  protected onNextClicked(): void {
    this.turn(1);
  }

  private turn(step: 1 | -1): void {
    const { length } = this.photos;
    // Adding `length` keeps the remainder from going negative: with 5 photos, going back from 0
    // gives (0 - 1 + 5) % 5 = 4, and going on from 4 gives 0.
    this.activeIndex.update((index) => (index + step + length) % length);
    const { partnerId } = this.gallery;
    // Must follow the update, because `photo()` has to give the new photo's address.
    this.store.dispatch(
      SendTrack({
        tagId: TrackingTags.Nav_33,
        kValue: partnerId,
        value: { Content_PartnerID: partnerId, url: this.photo() },
      }),
    );
  }
}
