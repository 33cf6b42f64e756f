import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultPartnerThumbnailItemComponent } from '@core/partners/tiles/partner-thumbnail-item.component';
import { CardTileComponent } from './card-tile.component';
import { ListTileComponent } from './list-tile.component';
import { PhotoTileComponent } from './photo-tile.component';
import { SwiperCardTileComponent } from './swiper-card-tile.component';

/** Renders one of four tiles, by its `mode`. They read their inputs from this component. */
@Component({
  selector: 'app-partner-thumbnail-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardTileComponent, ListTileComponent, PhotoTileComponent, SwiperCardTileComponent],
  template: `
    @switch (mode()) {
      @case ('list') {
        <app-list-tile />
      }
      @case ('pic') {
        <app-photo-tile />
      }
      @case ('card-swiper') {
        <app-swiper-card-tile />
      }
      @default {
        <app-card-tile />
      }
    }
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
  providers: [
    {
      provide: DefaultPartnerThumbnailItemComponent,
      useExisting: PartnerThumbnailItemComponent,
    },
  ],
})
export class PartnerThumbnailItemComponent extends DefaultPartnerThumbnailItemComponent {}
