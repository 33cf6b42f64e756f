import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { Pagination } from '../../partners/tiles/pagination.model';

/** The pages of a list of places, by their numbers. Whoever owns them turns them. */
@Component({
  selector: 'core-place-pagination',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPlacePaginationComponent {
  readonly pagination = input<Pagination | null>();

  readonly next = output();
  readonly previous = output();

  protected readonly pages = computed(() =>
    Array.from({ length: this.pagination()?.lastPage ?? 0 }, (_, index) => index + 1),
  );
}
