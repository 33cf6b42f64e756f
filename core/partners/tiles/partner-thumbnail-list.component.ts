/*
 * Shows partners as tiles, either a limited number or page by page, and reports the tiles that
 * were seen. Partners given by the host and those loaded for the type meet in taken; entries adds
 * placeholders or cuts the list to maxItems, and partnersPagedList picks the tiles of the page. A
 * change of page goes through turn(), which either asks the host or sets currentPage and saves it
 * in the history entry. Between the first render and its destruction, the list is registered with
 * the tracking service.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { catchError, combineLatest, filter, map, of, switchMap, tap, type Observable } from 'rxjs';
import { injectHistoryEntry } from '../../addresses/history-entry';
import { TrackingService, type HandOver, type TrackedList } from '../../consent/tracking.service';
import { SendTrack } from '../../events/tracking.actions';
import { TrackingTags } from '../../events/tracking.model';
import type { CustomPagination, PageSelection } from '../../screens/pagination/pagination.model';
import type { RouteData } from '../../screens/route-data.model';
import { ScrollService } from '../../screens/scroll.service';
import type { PartnerThumbnail } from '../partner.model';
import { PartnerService } from '../partner.service';
import type { Pagination } from './pagination.model';
import type { TileLink, TileMode } from './partner-thumbnail-item.component';
import { SeenTiles } from './seen-tiles';

/** Types whose partners the list loads itself */
const SELF_FETCHING = ['month', 'teasing_unconnected', 'other', 'user_partner_last_seen'] as const;
type SelfFetching = (typeof SELF_FETCHING)[number];

const isSelfFetching = (type: string | undefined): type is SelfFetching =>
  SELF_FETCHING.some((known) => known === type);

type Partners = readonly PartnerThumbnail[];

/**
 * The order counts as well: the same partners sorted differently are a new list.
 */
const idsOf = (partners: Partners) => partners.map(({ id }) => id).join();

/**
 * Tiles of the given `partners`, or of those that the list loads for its `type`. With `pagination`, the
 * list shows one page at a time.
 */
@Component({
  selector: 'core-partner-thumbnail-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPartnerThumbnailListComponent implements TrackedList {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly historyEntry = injectHistoryEntry<{ page: number }>();
  private readonly partnerService = inject(PartnerService);
  private readonly route = inject(ActivatedRoute);
  private readonly scroll = inject(ScrollService);
  private readonly store = inject(Store);
  private readonly tracking = inject(TrackingService);

  readonly partners = input<Partners | null>();
  /** One of `SELF_FETCHING`. Other values have no effect. */
  readonly type = input<string>();
  /** Maximum number of tiles without `pagination` */
  readonly maxItems = input(4);
  readonly pagination = input<Pagination | null>();
  readonly mode = input<TileMode>('card');
  /** Classes of each grid cell */
  readonly panelClass = input('col-12');
  readonly emptyMessage = input('ZELBO.partner.list_partners.empty');
  readonly isLoading = input(false);
  /** False on the favourites page, which keeps the page number in the address */
  readonly shouldInitFavorite = input(true);

  // Passed on to the tiles
  readonly linksOverride = input<TileLink | null>();
  readonly displayCta = input(true);
  readonly displayName = input(true);
  readonly displayShortDescription = input(true);
  readonly displayToggleFavorite = input(true);
  readonly trackingValue = input<HandOver | null>();

  // Only with `isServerSide`: the host loads the page.
  readonly first = output();
  readonly previous = output();
  readonly next = output();
  readonly last = output();
  /** Index, starting at 0 */
  readonly page = output<number>();

  /** The page changes: hosts that scroll the list themselves scroll it to the top. */
  readonly turned = output();
  /** Only for the type "user_partner_last_seen" */
  readonly partnersLoaded = output<number>();
  readonly mouseEnterPartner = output<PartnerThumbnail | null | undefined>();
  readonly mouseLeavePartner = output<PartnerThumbnail | null | undefined>();

  private readonly fetched = signal<Partners | null>(null);
  private readonly isFetching = signal(false);
  protected readonly hasFailed = signal(false);
  /**
   * Counts the retries. Its value has no meaning beyond being different each time.
   */
  private readonly attempt = signal(0);

  /** Null until the first partners arrive. A list with the same ids does not replace the old one. */
  private readonly taken = linkedSignal<Partners | null, Partners | null>({
    // Once the list has loaded partners itself, even an empty list, the given `partners` no longer
    // matter.
    source: () => this.fetched() ?? this.partners() ?? null,
    computation: (given, before) => {
      const held = before?.value ?? null;
      // Keeping the old array means that currentPage does not see a new source, so a reload with
      // equal ids leaves the member on the same page. A missing list also keeps the old tiles
      // instead of bringing back placeholders.
      return !given || (held && idsOf(held) === idsOf(given)) ? held : given;
    },
  });

  protected readonly isWaiting = computed(() => this.isLoading() || this.isFetching());

  /** Null is a placeholder. */
  protected readonly entries = computed<readonly (PartnerThumbnail | null)[]>(() => {
    const partners = this.taken();
    const pagination = this.pagination();
    const maxItems = this.maxItems();
    if (!partners) return new Array<null>(pagination?.limit ?? maxItems).fill(null);
    // In these cases the whole list is passed on. Pages are cut later, and lastPage needs the full
    // length.
    const showsAll = pagination || this.type() === 'month' || this.mode() === 'card-swiper';
    return showsAll ? partners : partners.slice(0, maxItems);
  });

  private readonly lastPage = computed(() => {
    const { limit = 0 } = this.pagination() ?? {};
    // 45 partners at 20 per page give 3 pages. Without pagination there are 0.
    return limit > 0 ? Math.ceil(this.entries().length / limit) : 0;
  });

  /** The first partners open at the page that the member has left. New ones, or a new `pagination`, start at 1. */
  private readonly currentPage = linkedSignal<Partners | null, number>({
    source: this.taken,
    computation: (_, before) => {
      // Read for its dependency alone: a new pagination object makes this run again, even if the
      // partners are the same.
      this.pagination();
      const lastPage = this.lastPage();
      // The earlier source is null while placeholders are shown, so the first partners skip this
      // line and restore the saved page.
      if (this.shouldInitFavorite() && before?.source) return 1;
      const page = this.shouldInitFavorite()
        ? (this.historyEntry.read().page ?? 1)
        : Number(this.route.snapshot.queryParamMap.get('page'));
      // Limits the page to the existing ones: 9 of 3 pages gives 3. A missing number in the
      // address becomes 0 and then 1, and a text that is no number gives 1 as well.
      return Number.isInteger(page) ? Math.max(1, Math.min(page, lastPage)) : 1;
    },
  });

  protected readonly paging = computed<Pagination | null>(() => {
    const given = this.pagination();
    // With a host that loads each page, its numbers are passed on untouched, since this list
    // cannot know the other pages.
    if (!given || given.isServerSide) return given ?? null;
    const currentPage = this.currentPage();
    // Page 3 at 20 per page starts at index 40.
    const offset = (currentPage - 1) * given.limit;
    return { ...given, offset, currentPage, lastPage: this.lastPage() };
  });

  /** Announced to screen readers. Null until the first change of page. */
  protected readonly announcedPage = linkedSignal<number | undefined, number | null>({
    source: () => this.paging()?.currentPage,
    computation: (page, previous) => (previous?.source && page ? page : null),
  });

  /** For the pagination bar that keeps the page in the address */
  protected readonly customPagination = computed<CustomPagination>(() => ({
    nbElementsTotal: this.entries().length,
    nbElementsPage: this.pagination()?.limit ?? 1,
  }));

  protected readonly partnersPagedList = computed(() => {
    const { offset = 0, limit = 0, isServerSide } = this.paging() ?? {};
    // From the server, the entries already are one page. Without pagination the limit falls back
    // to 0 and this list is empty: entries holds the tiles then.
    return isServerSide ? this.entries() : this.entries().slice(offset, offset + limit);
  });

  private readonly seen = new SeenTiles();

  constructor() {
    // Has to run in the constructor, because toObservable and takeUntilDestroyed need an injection
    // context.
    this.fetchOwnPartners();
    // Runs when the partners or the type change, not when the page turns.
    effect(() => {
      // This block is tracked on scroll only.
      if (this.taken()?.length && this.type() !== 'user_partner_last_seen') this.sendTrack();
    });
    // Waits for the first render, which happens in the browser only, so nothing is registered
    // during server rendering.
    afterNextRender(() => {
      this.tracking.registerPartnersList(this.element, this);
      this.tracking.startThumbnailItemScrollTracking();
    });
    inject(DestroyRef).onDestroy(() => {
      this.tracking.unregisterPartnersList(this.element);
      this.tracking.stopThumbnailItemScrollTracking();
    });
  }

  /** Tracks the tiles that have come into view. */
  sendTrack(): void {
    // Read untracked, so that a caller with a reactive context does not come to depend on the
    // partners through this method.
    if (!untracked(this.taken)?.length) return;
    // Postponed to the next frame, so that tiles which were just set can be rendered before they
    // are looked up in the element.
    requestAnimationFrame(() => {
      const { data, params } = this.route.snapshot;
      const { trackingStateName, key } = data as RouteData & { key: string };
      const currentPage = { params, stateName: trackingStateName ?? key };
      const isLastSeen = this.type() === 'user_partner_last_seen';
      // Exactly one of the two display flags is 1 for each tile, the other is 0.
      const value = this.seen.look(this.element).map(({ id, isWhole }) => ({
        currentPage,
        ...currentPage,
        elementType: 'partner',
        fullyDisplayed: Number(isWhole),
        identifiant: id,
        partiallyDisplayed: Number(!isWhole),
        ...(isLastSeen && { lastOffersSeen: 1 }),
      }));
      if (value.length) this.store.dispatch(SendTrack({ tagId: TrackingTags.Nav_print, value }));
    });
  }

  protected firstPartners(): void {
    this.turn(() => this.first.emit(), 1);
  }

  protected previousPartners(): void {
    this.turn(() => this.previous.emit(), this.currentPage() - 1);
  }

  protected nextPartners(): void {
    this.turn(() => this.next.emit(), this.currentPage() + 1);
  }

  protected lastPartners(): void {
    this.turn(() => this.last.emit(), this.lastPage());
  }

  /**
   * The bar counts from 0 and currentPage from 1: index 2 opens page 3.
   */
  protected changePage(index: number): void {
    this.turn(() => this.page.emit(index), index + 1);
  }

  protected onPageChanged({ offset }: PageSelection): void {
    // The offset is used as a page index, not as the index of a tile: 2 gives page 3. Unlike
    // turn(), this neither scrolls nor saves the page in the history entry.
    this.currentPage.set(offset + 1);
  }

  protected retry(): void {
    this.attempt.update((attempt) => attempt + 1);
  }

  /**
   * Takes both ways of changing the page and uses one of them: `ask` for a host that loads pages,
   * `page` for a list that has all partners. Scrolling and `turned` come first in both cases.
   */
  private turn(ask: () => void, page: number): void {
    this.scroll.scrollToTop({ top: 0, behavior: 'smooth' });
    this.turned.emit();
    if (this.pagination()?.isServerSide) {
      ask();
    } else {
      this.currentPage.set(page);
      // Saved so that currentPage can start here when the member comes back to this history entry.
      this.historyEntry.save({ page });
    }
  }

  private fetchOwnPartners(): void {
    // Other types are filtered out, so nothing is requested until a self-fetching type is set. A
    // retry repeats the latest such type.
    combineLatest([
      toObservable(this.type).pipe(filter(isSelfFetching)),
      toObservable(this.attempt),
    ])
      .pipe(
        tap(() => {
          this.isFetching.set(true);
          this.hasFailed.set(false);
        }),
        switchMap(([type]) =>
          this.getPartners(type).pipe(
            catchError(() => {
              // The failure becomes an empty list, so the subscriber still runs: it ends the
              // loading state and, for the last seen partners, reports 0. Caught in here, it also
              // leaves the outer stream alive for retry().
              this.hasFailed.set(true);
              return of([]);
            }),
            map((partners) => ({ type, partners })),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(({ type, partners }) => {
        this.fetched.set(partners);
        this.isFetching.set(false);
        if (type === 'user_partner_last_seen') this.partnersLoaded.emit(partners.length);
      });
  }

  /**
   * maxItems is read when the request is made. A later change of it does not load again.
   */
  private getPartners(type: SelfFetching): Observable<Partners> {
    return type === 'user_partner_last_seen'
      ? this.partnerService.getUserPartnersLastSeen(this.maxItems())
      : this.partnerService
          .getSelections(type, this.maxItems())
          .pipe(map(({ partners }) => partners));
  }
}
