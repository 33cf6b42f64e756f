/*
 * Shows the photos of a partner one at a time in a Material dialog. The inherited `photos`,
 * `photo` and `activeIndex` decide what is drawn, and the inherited previous and next handlers are
 * reached both by the buttons and by the arrow keys.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogClose, MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultPartnerImageGalleryComponent } from '@core/partners/detail/partner-image-gallery.component';
import { IconComponent } from '@core/screens/icon.component';

/**
 * Without photos the picture and its two buttons are left out, but the title and the close button
 * stay, so the dialog can still be named and closed. The key listeners are on the host and
 * therefore work wherever the focus is inside it.
 */
@Component({
  selector: 'app-partner-image-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, MatDialogClose, MatDialogTitle, TranslatePipe],
  template: `
    <h2 mat-dialog-title class="visually-hidden">
      {{ 'ZELBO.partner.partner_detail.image-gallery.title' | translate }}
    </h2>
    @if (photos.length) {
      <img [alt]="place()" [src]="photo()" />
      <p class="visually-hidden" role="status">{{ place() }}</p>
      <button
        type="button"
        class="btn btn-icon previous"
        [attr.aria-label]="'ZELBO.partner.partner_detail.image-gallery.cta.previous' | translate"
        (click)="onPreviousClicked()"
      >
        <core-icon name="chevron-left" />
      </button>
      <button
        type="button"
        class="btn btn-icon next"
        [attr.aria-label]="'ZELBO.partner.partner_detail.image-gallery.cta.next' | translate"
        (click)="onNextClicked()"
      >
        <core-icon name="chevron-right" />
      </button>
    }
    <button
      type="button"
      class="btn btn-icon close"
      mat-dialog-close
      [aria-label]="'ZELBO.partner.partner_detail.image-gallery.close' | translate"
    >
      <core-icon name="xmark" />
    </button>
  `,
  styleUrl: './partner-image-gallery.component.scss',
  host: { '(keydown.arrowleft)': 'onPreviousClicked()', '(keydown.arrowright)': 'onNextClicked()' },
})
export class PartnerImageGalleryComponent extends DefaultPartnerImageGalleryComponent {
  /**
   * `activeIndex` counts from 0, so index 0 of 5 photos reads "1 / 5". The same text serves as the
   * picture's alternative text and as the status message that tells screen readers of a change.
   */
  protected place(): string {
    return `${this.activeIndex() + 1} / ${this.photos.length}`;
  }
}
