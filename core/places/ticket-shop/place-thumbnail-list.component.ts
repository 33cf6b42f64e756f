/*
 * Shows a list of places one page at a time, cutting the pages on the client from the full list.
 * The `pagination` input supplies the page size and the opening offset; from then on `currentPage`
 * holds the position, and `paging` and `placesPagedList` follow from it. The page methods all go
 * through `turnTo`, which also tells the host.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import type { Pagination } from '../../partners/tiles/pagination.model';
import type { VensaPlace } from './place.model';
import type { PlaceMode } from './place-thumbnail-item.component';

/** Places of the ticket shop. With `pagination`, the list is divided into pages. */
@Component({
  selector: 'core-place-thumbnail-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPlaceThumbnailListComponent {
  /** Null while loading. The first list opens at the page in `pagination`, later lists at page 1. */
  readonly places = input.required<readonly VensaPlace[] | null>();
  readonly pagination = input<Pagination | null>();
  readonly mode = input<PlaceMode>('card');

  /** Page number, from 1 */
  readonly pageTurned = output<number>();
  readonly mouseEnterVensaPlace = output<VensaPlace>();
  readonly mouseLeaveVensaPlace = output<VensaPlace>();

  /**
   * A missing limit or a limit of 0 becomes Infinity, which puts all places on one page.
   */
  private readonly limit = computed(() => this.pagination()?.limit || Infinity);
  /**
   * Is 0 for an empty or null list, and also without a limit, since 15 / Infinity rounds up to 0.
   */
  private readonly lastPage = computed(() =>
    Math.ceil((this.places()?.length ?? 0) / this.limit()),
  );
  private readonly currentPage = linkedSignal<readonly VensaPlace[] | null, number>({
    source: this.places,
    // `before.source` is the previous list: while it is null or absent, the offset decides, so 10
    // with a limit of 10 opens page 2. The outer `max` keeps the page at 1 when `lastPage` is 0.
    computation: (_, before) => {
      const { offset = 0 } = this.pagination() ?? {};
      return before?.source ? 1 : Math.max(Math.min(offset / this.limit() + 1, this.lastPage()), 1);
    },
  });

  /** Null if there is only one page */
  protected readonly paging = computed<Pagination | null>(() => {
    const [limit, currentPage, lastPage] = [this.limit(), this.currentPage(), this.lastPage()];
    if (lastPage < 2) return null;
    return { offset: (currentPage - 1) * limit, limit, currentPage, lastPage };
  });
  /**
   * On page 2 of 15 places with a limit of 10, this is `slice(10, 20)`, the last five. Without
   * `paging` the end is undefined, so everything is shown.
   */
  protected readonly placesPagedList = computed(() => {
    const { offset = 0, limit } = this.paging() ?? {};
    return (this.places() ?? []).slice(offset, limit && offset + limit);
  });

  protected firstVensaPlaces(): void {
    this.turnTo(1);
  }

  protected previousVensaPlaces(): void {
    this.turnTo(this.currentPage() - 1);
  }

  protected nextVensaPlaces(): void {
    this.turnTo(this.currentPage() + 1);
  }

  protected lastVensaPlaces(): void {
    this.turnTo(this.lastPage());
  }

  /** Takes the index of the page, from 0. */
  protected changePage(index: number): void {
    this.turnTo(index + 1);
  }

  /**
   * Sets the number as given, so callers must stay between 1 and `lastPage`. The opening page and
   * the return to page 1 for a new list emit nothing.
   */
  private turnTo(page: number): void {
    this.currentPage.set(page);
    this.pageTurned.emit(page);
  }
}
