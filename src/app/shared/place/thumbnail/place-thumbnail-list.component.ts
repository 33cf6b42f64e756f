/*
 * Shows one page of places as tiles, with the same pagination above and below. An empty list gives
 * a message, a missing one asks `app-tiles` for 8 waiting tiles, and otherwise `placesPagedList()`
 * is shown. The page buttons call methods of the base class, and the mouse events of the tiles are
 * emitted again for the parent.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultPlaceThumbnailListComponent } from '@core/places/ticket-shop/place-thumbnail-list.component';
import { PartnerPaginationComponent } from '../../partner/pagination/partner-pagination.component';
import { EmptyComponent } from '../../states/empty.component';
import { TilesComponent } from '../../tile/tiles.component';
import { PlaceThumbnailItemComponent } from './place-thumbnail-item.component';

/**
 * For a missing list `places()?.length` is undefined, not 0, so the empty message does not appear
 * before there is a result. The `pages` template is declared once and placed twice, which keeps
 * both paginations alike; it shows nothing without `paging()`.
 */
@Component({
  selector: 'app-place-thumbnail-list',
  imports: [
    EmptyComponent,
    NgTemplateOutlet,
    PartnerPaginationComponent,
    PlaceThumbnailItemComponent,
    TilesComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (places()?.length === 0) {
      <app-empty heading="ZELBO.place.place_list.empty" />
    } @else {
      <ng-container [ngTemplateOutlet]="pages" />
      <app-tiles [waiting]="places() ? 0 : 8">
        @for (place of placesPagedList(); track place.id) {
          <app-place-thumbnail-item
            [place]="place"
            [mode]="mode()"
            (mouseEnterVensaPlace)="mouseEnterVensaPlace.emit($event)"
            (mouseLeaveVensaPlace)="mouseLeaveVensaPlace.emit($event)"
          />
        }
      </app-tiles>
      <ng-container [ngTemplateOutlet]="pages" />
    }

    <ng-template #pages>
      @if (paging(); as paging) {
        <app-partner-pagination
          [pagination]="paging"
          (first)="firstVensaPlaces()"
          (previous)="previousVensaPlaces()"
          (page)="changePage($event)"
          (next)="nextVensaPlaces()"
          (last)="lastVensaPlaces()"
        />
      }
    </ng-template>
  `,
})
export class PlaceThumbnailListComponent extends DefaultPlaceThumbnailListComponent {}
