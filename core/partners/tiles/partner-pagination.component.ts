/*
 * Works out which page buttons to offer from the pagination given by the host, and reports clicks
 * through outputs. It holds no page of its own: the buttons move once the host passes a new
 * pagination.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { focusTurnedList } from '../../screens/pagination/turned-list';
import type { Pagination } from './pagination.model';

/** Maximum number of page buttons */
const NUMBERS = 5;

/** Pagination bar beside its list. The host changes the page. */
@Component({
  selector: 'core-partner-pagination',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPartnerPaginationComponent {
  readonly pagination = input<Pagination | null>();

  readonly first = output();
  readonly previous = output();
  readonly next = output();
  readonly last = output();
  /** Index, starting at 0 */
  readonly page = output<number>();

  protected readonly currentPage = computed(() => this.pagination()?.currentPage ?? 0);
  protected readonly lastPage = computed(() => this.pagination()?.lastPage ?? 0);

  protected readonly pages = computed(() => {
    // Keeps the current page in the middle where possible. Of 10 pages, page 7 gives 5 to 9, page
    // 10 gives 6 to 10 and page 1 gives 1 to 5. With no pages the end is 0 and the list is empty.
    const start = Math.max(1, Math.min(this.currentPage() - 2, this.lastPage() - NUMBERS + 1));
    const end = Math.min(this.lastPage(), start + NUMBERS - 1);
    return Array.from({ length: Math.max(0, end - start + 1) }, (_, index) => start + index);
  });

  constructor() {
    focusTurnedList(this.currentPage);
  }
}
