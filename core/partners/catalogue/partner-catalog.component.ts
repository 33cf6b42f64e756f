/*
 * Keeps the catalogue page in step with its address. Controls change the selection or page signals
 * and navigate; the route then emits the new address, which is read back into the same signals
 * and, after a debounce, searched. The path supplies category and list, the query parameters
 * supply filters, tags, page and source. A search ends in take or in fail, which settle the
 * results and the loading state, or it is dropped when a newer address arrives.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router, type ParamMap } from '@angular/router';
import { Store } from '@ngrx/store';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  EMPTY,
  first,
  of,
  startWith,
  switchMap,
  tap,
  timeout,
  timer,
  type Observable,
} from 'rxjs';
import { wholeNumber } from '../../addresses/whole-number';
import { SendTrack } from '../../events/tracking.actions';
import { ScrollService } from '../../screens/scroll.service';
import { isMonoSelectionCategory, type Category } from '../category.model';
import { CategoryService } from '../category.service';
import type { PartnerThumbnail, ProgramTag } from '../partner.model';
import { PartnersListService } from '../partners-list.service';
import { SearchService, type CatalogSearchResponse } from '../search.service';
import { TagService } from '../tag.service';
import type { Pagination } from '../tiles/pagination.model';
import { isAccessType, searchedCodes, stripParentCodes, withoutCode } from './access-types';
import {
  catalogAddress,
  readCatalogQuery,
  readTagFilters,
  selectedTagIds,
  type CatalogQuery,
  type CatalogSelection,
  type TagFilter,
} from './catalog-address';
import { beginsAtTop } from './catalog-scroll';

/** Debounce of address changes, in milliseconds */
const ADDRESS_DEBOUNCE = 200;
/** Short: the header requests the categories when the site starts. */
const CATEGORIES_TIMEOUT = 10_000;

const NO_FILTERS: CatalogSelection = { category: null, partnersList: null, filters: [], tags: [] };

/**
 * Partners and pagination come from one answer and are replaced together, so page numbers never
 * belong to another search than the tiles.
 */
interface Results {
  partners: readonly PartnerThumbnail[];
  pagination: Pagination;
}

/** The partners that match the filters in the address. Controls only navigate; each new address searches. */
@Component({
  selector: 'core-partner-catalog',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPartnerCatalogComponent {
  private readonly categories = inject(CategoryService);
  private readonly partnersLists = inject(PartnersListService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly scroll = inject(ScrollService);
  private readonly searches = inject(SearchService);
  private readonly store = inject(Store);

  /** Partners per page */
  protected readonly limit: number = 10;

  /**
   * showCategory writes category and list, readQuery writes filters and tags, and each leaves the
   * other half alone. narrow writes a click's change before the router reacts, so a second quick
   * click builds on the first.
   */
  private readonly selection = signal(NO_FILTERS);
  /** For the filter: until the categories have loaded, its category and list have an id only. */
  protected readonly selectedCategory = computed(() => this.selection().category);
  protected readonly selectedPartnersList = computed(() => this.selection().partnersList);
  /**
   * Null while only the id is known, so that no empty title reaches the breadcrumb.
   */
  protected readonly category = computed(() => (this.isNamed() ? this.selectedCategory() : null));
  protected readonly partnersList = computed(() =>
    this.isNamed() ? this.selectedPartnersList() : null,
  );
  protected readonly filters = computed(() => this.selection().filters);
  protected readonly tagsFilters = computed(() => this.selection().tags);
  protected readonly selectedTags = computed(() =>
    this.tagsFilters().filter(({ selected }) => selected),
  );
  /** Starts at 0 */
  private readonly page = signal(0);
  /**
   * Comes from the address or from a control and goes into the next address and to the tracker.
   * take clears it, so that a later filter change does not repeat it.
   */
  private searchSource: string | null = null;

  protected readonly isLoading = signal(true);
  protected readonly hasFailed = signal(false);
  /** Old results stay while a search runs. */
  private readonly results = signal<Results | null>(null);
  protected readonly partners = computed(() => this.results()?.partners);
  protected readonly pagination = computed(() => this.results()?.pagination);

  /**
   * Access codes count one by one, parents as well as children: a category, offline, offline-card,
   * online and one tag make 5.
   */
  protected readonly appliedFilterCount = computed(() => {
    const category = this.category();
    return (
      Number(!!category && !isMonoSelectionCategory(category)) +
      Number(!!this.partnersList()) +
      this.filters().length +
      this.selectedTags().length
    );
  });
  protected readonly isResetCtaDisplayed = computed(() => this.appliedFilterCount() >= 3);

  private readonly postSearchScrollTarget =
    viewChild<ElementRef<HTMLElement>>('postSearchScrollTarget');
  /**
   * A BehaviorSubject, because combineLatest waits for a first value from every source. retry
   * emits again to repeat the search for an unchanged address.
   */
  private readonly attempt$ = new BehaviorSubject<void>(undefined);

  /**
   * Templates can only reach members of the class, so the imported functions are repeated as
   * fields.
   */
  protected readonly isAccessType = isAccessType;
  protected readonly stripParentCodes = stripParentCodes;
  protected readonly isMonoSelectionCategory = isMonoSelectionCategory;

  /** False while the address names a category and the categories are still loading */
  protected readonly isNamed = signal(false);

  constructor() {
    // The title does not wait for the search.
    combineLatest([this.route.paramMap, this.categories.categories$])
      .pipe(takeUntilDestroyed())
      .subscribe(([params, categories]) => this.showCategory(params, categories));

    // The leading null lets the address be read at once, with tags known by id only. A failure
    // becomes an empty list and not null, since null holds the search back.
    const tags$ = inject(TagService)
      .getProgramTags()
      .pipe(
        catchError(() => of<ProgramTag[]>([])),
        startWith(null),
      );
    // switchMap drops the running search at each new address, even while the tags are null. Errors
    // are caught on the inner stream; caught further out, they would end this one, and neither
    // retry nor a new address would search again.
    combineLatest([this.route.paramMap, this.route.queryParamMap, tags$, this.attempt$])
      .pipe(
        // Only the search waits: the next click changes the filters that the address holds now.
        tap(([, query, tags]) => {
          this.readQuery(readCatalogQuery(query), tags);
          // Set before the debounce, so that the page counts as loading during the wait too.
          this.isLoading.set(true);
          this.hasFailed.set(false);
        }),
        switchMap(([params, , tags]) =>
          tags ? this.searchSoon(params).pipe(catchError(() => this.fail())) : EMPTY,
        ),
        takeUntilDestroyed(),
      )
      .subscribe((answer) => this.take(answer));
  }

  protected firstPage(): void {
    this.turnTo(0, 'paginationFirst');
  }

  protected previousPage(): void {
    this.turnTo(this.page() - 1, 'paginationPrevious');
  }

  protected nextPage(): void {
    this.turnTo(this.page() + 1, 'paginationNext');
  }

  protected lastPage(): void {
    // The number of pages is known to turnTo, which cuts Infinity down to the last index.
    this.turnTo(Infinity, 'paginationLast');
  }

  protected changePage(index: number): void {
    this.turnTo(index, 'paginationSelect');
  }

  protected resetFilters(): void {
    // narrow does not touch the source, so it has to be set before the call to get into the
    // address.
    this.searchSource = 'resetFiltersCta';
    // The tags stay in the list, unselected. An empty list would leave the filter without tags
    // until the new address has been read.
    const tags = this.tagsFilters().map((tag) => ({ ...tag, selected: false }));
    this.narrow({ ...NO_FILTERS, tags });
  }

  protected removeCategory(): void {
    // A list belongs to its category and goes with it.
    this.narrow({ category: null, partnersList: null });
  }

  protected removePartnersList(): void {
    this.narrow({ partnersList: null });
  }

  protected removeFilter(code: string): void {
    this.narrow({ filters: withoutCode(this.filters(), code) });
  }

  protected removeTagFilter({ id }: TagFilter): void {
    const tags = this.tagsFilters().map((tag) =>
      tag.id === id ? { ...tag, selected: false } : tag,
    );
    this.narrow({ tags });
  }

  protected retry(): void {
    // If the wait for the categories has timed out, a new search alone could only wait again.
    // Categories that are already there are not requested twice.
    if (!this.categories.categories$.value.length) this.categories.getProgramCategories();
    this.attempt$.next();
  }

  private turnTo(page: number, source: string): void {
    // Without results there are 0 pages: the upper bound is then -1, and the outer maximum brings
    // it back to 0. With 4 pages, index 4 becomes 3.
    const lastPage = this.pagination()?.lastPage ?? 0;
    // Set without waiting for the router, so that quick clicks count from the page just chosen.
    this.page.set(Math.max(0, Math.min(page, lastPage - 1)));
    this.searchSource = source;
    this.navigate();
  }

  private narrow(change: Partial<CatalogSelection>): void {
    this.selection.update((selection) => ({ ...selection, ...change }));
    this.navigate();
  }

  private navigate(replaceUrl = false): void {
    const { path, queryParams } = catalogAddress(this.selection(), this.page(), this.searchSource);
    void this.router.navigate(path, { queryParams, replaceUrl });
  }

  private searchSoon(params: ParamMap): Observable<CatalogSearchResponse> {
    // The request is built after both waits, from the values that the signals hold at that moment.
    return timer(ADDRESS_DEBOUNCE).pipe(
      switchMap(() => this.whenNamed(params)),
      switchMap(() => this.search()),
    );
  }

  /**
   * If the categories arrive during this wait, showCategory runs first, because the constructor
   * subscribed to categories$ earlier. In the opposite order, search would read a category that is
   * still null and ask for all partners. The timeout raises an error, which ends in fail.
   */
  private whenNamed(params: ParamMap): Observable<unknown> {
    return params.has('categoryId')
      ? this.categories.categories$.pipe(
          first((categories) => categories.length > 0),
          timeout(CATEGORIES_TIMEOUT),
        )
      : of(null);
  }

  /** Ignores unknown ids: the page then shows all partners. */
  private showCategory(params: ParamMap, categories: readonly Category[]): void {
    const categoryId = wholeNumber(params.get('categoryId'));
    const listId = wholeNumber(params.get('partnersListId'));
    // An address without a category needs no names, so its search does not depend on the
    // categories.
    const isNamed = !params.has('categoryId') || categories.length > 0;
    const known = categories.find(({ id }) => id === categoryId) ?? null;
    const list = known?.partners_list?.find(({ id }) => id === listId) ?? null;
    // Before the categories are there, the bare id is kept, so that a click writes it into the new
    // address.
    const category = isNamed ? known : unnamed(categoryId);
    const partnersList = isNamed ? list : unnamed(listId);
    // isNamed and the selection must both be set before the breadcrumb is fed, since category()
    // and partnersList() are computed from them.
    this.isNamed.set(isNamed);
    this.selection.update((selection) => ({ ...selection, category, partnersList }));
    // For the breadcrumb
    this.categories.category$.next(this.category());
    this.partnersLists.partnersList$.next(this.partnersList());
  }

  private readQuery(
    { filters, tags, page, source }: CatalogQuery,
    programTags: readonly ProgramTag[] | null,
  ): void {
    this.selection.update((selection) => ({
      ...selection,
      filters,
      tags: readTagFilters(programTags, tags),
    }));
    this.page.set(page);
    this.searchSource = source;
  }

  private search(): Observable<CatalogSearchResponse> {
    // The index 2, page 3 in the address, gives offset 20. Without a known category or list, the
    // id is undefined.
    return this.searches.catalogSearch({
      limit: this.limit,
      offset: this.page() * this.limit,
      categoryId: this.category()?.id,
      partnersListId: this.partnersList()?.id,
      filters: searchedCodes(this.filters()),
      tags: selectedTagIds(this.tagsFilters()),
    });
  }

  private take({ results, total, limit, offset }: CatalogSearchResponse): void {
    // A total of 35 with a limit of 10 gives 4 pages. A total of 0 gives none and is taken as an
    // empty result: going back to page 1 would find the same again.
    const lastPage = Math.ceil(total / limit);
    const currentPage = this.page() + 1;
    if (lastPage > 0 && currentPage > lastPage) {
      this.page.set(0);
      // "Back" must skip the address with the page that does not exist.
      this.navigate(true);
      // isLoading stays true, because the replaced address starts another search.
      return;
    }
    this.results.set({
      partners: results,
      pagination: { offset, limit, total, lastPage, currentPage, isServerSide: true },
    });
    this.isLoading.set(false);
    this.scrollToResults();
    this.track(total);
    // Cleared last: scrolling and tracking both still read it.
    this.searchSource = null;
  }

  private fail(): Observable<never> {
    // The results of the last search do not belong to the new title.
    this.results.set(null);
    this.hasFailed.set(true);
    this.isLoading.set(false);
    // Completes without a value, so take does not run after a failure.
    return EMPTY;
  }

  private scrollToResults(): void {
    // Undefined as long as no element with this name is rendered; there is nothing to scroll to
    // then.
    const target = this.postSearchScrollTarget()?.nativeElement;
    if (!target || beginsAtTop(this.searchSource)) return;
    // "nearest": no scrolling while the breadcrumb is in view. Below the tall banner of a category, that
    // would leave the results out of view.
    const block = this.category() ? 'start' : 'nearest';
    this.scroll.scrollIntoView(target, { behavior: 'smooth', block });
  }

  private track(total: number): void {
    const category = this.category();
    const partnersList = this.partnersList();
    // Describes the search with the same reduced codes and tag ids as the request. The page is the
    // index, so the first page is tracked as 0.
    const value = {
      searchResults: total,
      categoryId: category?.id,
      categoryTitle: category?.title,
      partnersListId: partnersList?.id,
      partnersListTitle: partnersList?.title,
      filters: searchedCodes(this.filters()),
      tags: selectedTagIds(this.tagsFilters()),
      page: this.page(),
      searchSource: this.searchSource ?? undefined,
    };
    this.store.dispatch(SendTrack({ tagId: 'Search_Catalog', kValue: total, value }));
  }
}

/**
 * Null stays null, so an address without an id does not turn into a category or list.
 */
const unnamed = (id: number | null) => (id === null ? null : { id, title: '' });
