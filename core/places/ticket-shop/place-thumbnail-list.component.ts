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

/** Places of the ticket shop. A `pagination` record divides them into pages, which the list turns itself. */
@Component({
  selector: 'core-place-thumbnail-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPlaceThumbnailListComponent {
  /** Null until they come */
  readonly places = input.required<readonly VensaPlace[] | null>();
  readonly pagination = input<Pagination | null>();
  readonly mode = input<PlaceMode>('card');

  readonly mouseEnterVensaPlace = output<VensaPlace>();
  readonly mouseLeaveVensaPlace = output<VensaPlace>();

  private readonly limit = computed(() => this.pagination()?.limit || Infinity);
  private readonly lastPage = computed(() =>
    Math.ceil((this.places()?.length ?? 0) / this.limit()),
  );
  /** Other places begin at the first page. */
  private readonly currentPage = linkedSignal({ source: this.places, computation: () => 1 });

  /** For the page numbers around the tiles; null where there is nothing to turn. */
  protected readonly paging = computed<Pagination | null>(() => {
    const [limit, currentPage, lastPage] = [this.limit(), this.currentPage(), this.lastPage()];
    if (lastPage < 2) return null;
    return { offset: (currentPage - 1) * limit, limit, currentPage, lastPage };
  });
  protected readonly placesPagedList = computed(() => {
    const { offset = 0, limit } = this.paging() ?? {};
    return (this.places() ?? []).slice(offset, limit && offset + limit);
  });

  protected firstVensaPlaces(): void {
    this.currentPage.set(1);
  }

  protected previousVensaPlaces(): void {
    this.currentPage.update((page) => page - 1);
  }

  protected nextVensaPlaces(): void {
    this.currentPage.update((page) => page + 1);
  }

  protected lastVensaPlaces(): void {
    this.currentPage.set(this.lastPage());
  }

  /** By its index, which counts from 0 */
  protected changePage(index: number): void {
    this.currentPage.set(index + 1);
  }
}
