/*
 * Lays out the inherited `shown` families as tiles and hands the same loading flag to each item.
 * Tracking by `family.id` lets Angular keep an item when the list is reordered, so ids must be
 * unique within it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultFamilyThumbnailListComponent } from '@core/shop/family-thumbnail-list.component';
import { TilesComponent } from '../tile/tiles.component';
import { FamilyThumbnailItemComponent } from './family-thumbnail-item.component';

@Component({
  selector: 'app-family-thumbnail-list',
  imports: [FamilyThumbnailItemComponent, TilesComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-tiles>
      @for (family of shown(); track family.id) {
        <app-family-thumbnail-item [family]="family" [isLoading]="isLoading()" />
      }
    </app-tiles>
  `,
})
export class FamilyThumbnailListComponent extends DefaultFamilyThumbnailListComponent {}
