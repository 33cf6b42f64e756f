/*
 * Works out how many placeholders stand in for a list that has not arrived.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ResponsiveService } from '../device/responsive.service';
import type { FoundProduct } from './shop.model';

/** Products as tiles, with placeholders while they load */
@Component({
  selector: 'core-product-thumbnail-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProductThumbnailListComponent {
  private readonly responsive = inject(ResponsiveService);

  readonly products = input<readonly FoundProduct[] | null>();

  /**
   * An empty list is truthy and gives 0, so a search without results does not look like loading.
   */
  protected readonly places = computed(() =>
    this.products() ? 0 : this.responsive.size() === 'xl' ? 4 : 3,
  );
}
