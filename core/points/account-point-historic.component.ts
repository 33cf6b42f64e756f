/*
 * Loads the history of points once as a whole, then pages through it and expands entries on the
 * client. The loaded entries pass through `collapse` into `items`, an editable copy that `show`
 * changes, and `pagedList` cuts the current page out of it. The total comes from the loaded record
 * itself, so it is unknown until the answer arrives.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, of } from 'rxjs';
import { pageRecord } from '../screens/page-record';
import type { CustomPagination, PageSelection } from '../screens/pagination/pagination.model';
import { RewardPointsService, type RewardPointsHistoryItem } from './reward-points.service';

const PAGE_SIZE = 10;

/** An entry with more than two reasons shows two of them until the member expands it. */
export interface CollapsibleHistoryItem extends RewardPointsHistoryItem {
  showMore?: boolean;
  /** Length of the collapsed title */
  sliceIndex?: number;
  /** Number of hidden reasons */
  sizeMore?: number;
}

/**
 * Cuts before the second separator. In "Assurance - Auto - Fidélité" the separators are at 9 and
 * 16, so the first 16 characters remain and one reason is hidden. With fewer than two separators
 * the entry gets no extra fields.
 */
function collapse(item: RewardPointsHistoryItem): CollapsibleHistoryItem {
  const separators = [...item.title.matchAll(/ - /g)].map(({ index }) => index);
  return separators.length < 2
    ? item
    : {
        ...item,
        showMore: false,
        sliceIndex: separators[1],
        sizeMore: separators.length - 1,
      };
}

/** The history of the member's points. */
@Component({
  selector: 'core-account-point-historic',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultAccountPointHistoricComponent {
  private readonly rewardPoints = inject(RewardPointsService);

  protected readonly points = toSignal(this.rewardPoints.points$, { requireSync: true });

  protected readonly history = pageRecord({
    address$: of(null),
    load: () => this.rewardPoints.getHistoric().pipe(map((items) => items.map(collapse))),
  });
  /**
   * Linked to the record, so a newly loaded history replaces the copy and collapses all entries
   * again.
   */
  private readonly items = linkedSignal(() => this.history.record() ?? []);
  private readonly start = signal(0);

  /**
   * Null while nothing is loaded, which differs from a total of 0 for an empty history.
   */
  protected readonly customPagination = computed<CustomPagination | null>(() => {
    const nbElementsTotal = this.history.record()?.length;
    return nbElementsTotal === undefined ? null : { nbElementsTotal, nbElementsPage: PAGE_SIZE };
  });
  protected readonly pagedList = computed(() =>
    this.items().slice(this.start(), this.start() + PAGE_SIZE),
  );

  /**
   * `offset` counts pages from 0, so page index 1 with 10 entries starts at entry 10.
   * `nbElementsPage` must equal `PAGE_SIZE`, the length that `pagedList` cuts.
   */
  protected onPageChanged({ offset, nbElementsPage }: PageSelection): void {
    this.start.set(offset * nbElementsPage);
  }

  /** Expands or collapses an entry of the current page. */
  protected show(index: number): void {
    // The index is relative to the page, while `items` holds the whole history. The list and the
    // entry are copied, because the signal notices a change only by a new reference.
    const position = this.start() + index;
    this.items.update((items) =>
      items.map((item, place) =>
        place === position ? { ...item, showMore: !item.showMore } : item,
      ),
    );
  }
}
