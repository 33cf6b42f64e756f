import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { Pagination } from '../../partners/tiles/pagination.model';

/** Page numbers for a list of places. The host changes the page. */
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
