/*
 * Cuts a list of families down to the number of tiles wanted.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Family } from './shop.model';

/** Families as tiles, up to `limit` */
@Component({
  selector: 'core-family-thumbnail-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultFamilyThumbnailListComponent {
  readonly families = input.required<readonly Family[] | null | undefined>();
  readonly isLoading = input(false);
  /** -1 shows all. */
  readonly limit = input(-1);

  /**
   * Missing families count as an empty list. A limit of 0 shows none, and a limit above the length
   * shows the whole list.
   */
  protected readonly shown = computed(() => {
    const families = this.families() ?? [];
    return this.limit() < 0 ? families : families.slice(0, this.limit());
  });
}
