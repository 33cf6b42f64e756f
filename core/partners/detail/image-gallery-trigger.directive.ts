/*
 * Turns a click on its host element into a gallery dialog, reading the inputs only at that moment,
 * so the dialog gets the photos and the index that are current when the user clicks.
 */
import { Directive, inject, input } from '@angular/core';
import { TemplateService } from '../../screens/template.service';
import type { ImageGallery } from './partner-image-gallery.component';

/** Opens the photo gallery: `<button [coreImageGalleryTrigger]="2" [imageGalleryPhotos]="…">`. */
@Directive({ selector: '[coreImageGalleryTrigger]', host: { '(click)': 'open()' } })
export class ImageGalleryTriggerDirective {
  private readonly templates = inject(TemplateService);

  /** Index of the first photo */
  readonly startingIndex = input(0, { alias: 'coreImageGalleryTrigger' });
  readonly imageGalleryPhotos = input<readonly string[]>([]);
  readonly imageGalleryPartnerId = input(0);

  protected open(): void {
    const data: ImageGallery = {
      photos: this.imageGalleryPhotos(),
      startingIndex: this.startingIndex(),
      partnerId: this.imageGalleryPartnerId(),
    };
    // The initial value of `max-height` and `max-width` in CSS is `none`, so these two set no
    // limit.
    this.templates.openModal('partnerImageGallery', {
      data,
      panelClass: 'image_gallery_config_modal',
      maxHeight: 'initial',
      maxWidth: 'initial',
    });
  }
}
