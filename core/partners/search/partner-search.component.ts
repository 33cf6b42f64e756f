/*
 * Runs a search whenever the keywords or the suggestion in the address change, and again on
 * retry(). The constructor joins the address and the attempts into one stream, whose results and
 * state end up in the signals partners, isLoading and hasFailed. A newer search cancels the one
 * still running, so a late response cannot overwrite newer results.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  of,
  switchMap,
  tap,
  type Observable,
} from 'rxjs';
import { wholeNumber } from '../../addresses/whole-number';
import { SendTrack } from '../../events/tracking.actions';
import { TrackingTags } from '../../events/tracking.model';
import type { PartnerThumbnail } from '../partner.model';
import { SearchService } from '../search.service';
import type { Pagination } from '../tiles/pagination.model';

/** Results for the keywords or the suggestion in the address. */
@Component({
  selector: 'core-partner-search',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPartnerSearchComponent {
  private readonly searches = inject(SearchService);
  private readonly store = inject(Store);

  /** Null until the first response. Old results stay while a new search runs. */
  protected readonly partners = signal<readonly PartnerThumbnail[] | null>(null);
  protected readonly pagination: Pagination = { offset: 0, limit: 20 };
  protected readonly isLoading = signal(false);
  protected readonly hasFailed = signal(false);
  /** No keywords in the address, and no results of an earlier search */
  protected readonly hasNoSearch = computed(
    () => !this.partners() && !this.isLoading() && !this.hasFailed(),
  );

  /**
   * Starts with a value, because combineLatest waits for both sources: without it the first search
   * would not begin until retry().
   */
  private readonly attempt$ = new BehaviorSubject<void>(undefined);

  constructor() {
    const { paramMap, queryParamMap } = inject(ActivatedRoute);
    const search$ = combineLatest([paramMap, queryParamMap]).pipe(
      map(([params, query]) => {
        // A suggestion needs both parts in the address. With an id but no slug, the keywords
        // decide.
        const isSuggestion = params.has('id') && params.has('slug');
        return { suggestion: isSuggestion ? params.get('id') : null, words: query.get('keywords') };
      }),
      filter(({ suggestion, words }) => !!suggestion || !!words),
      distinctUntilChanged(
        (one, other) => one.suggestion === other.suggestion && one.words === other.words,
      ),
    );
    // The attempts join after distinctUntilChanged, so retry() can repeat an unchanged search. An
    // address without a search is filtered out earlier: going from "shoes" to no keywords and back
    // to "shoes" sends no second request.
    combineLatest([search$, this.attempt$])
      .pipe(
        tap(() => {
          this.isLoading.set(true);
          this.hasFailed.set(false);
        }),
        switchMap(([{ suggestion, words }]) =>
          (suggestion ? this.searchFromModel(suggestion) : this.search(words ?? '')).pipe(
            catchError(() => {
              // Caught inside switchMap, so that the outer stream survives and the next address or
              // retry() still works.
              this.hasFailed.set(true);
              // EMPTY emits nothing, so the subscriber below does not run: loading has to end
              // here, and the earlier results stay.
              this.isLoading.set(false);
              return EMPTY;
            }),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((partners) => {
        this.partners.set(partners);
        this.isLoading.set(false);
      });
  }

  protected retry(): void {
    this.attempt$.next();
  }

  private search(keywords: string): Observable<PartnerThumbnail[]> {
    // Tracks each search that gets an answer, including one with 0 results and a repeated one.
    // Failed searches and suggestions send no event.
    return this.searches.search(keywords).pipe(
      tap(({ length }) => {
        const value = { keywords, searchResults: length };
        this.store.dispatch(
          SendTrack({ tagId: TrackingTags.Srch_1, kValue: String(length), value }),
        );
      }),
    );
  }

  private searchFromModel(text: string): Observable<PartnerThumbnail[]> {
    const id = wholeNumber(text);
    // An id that is not a whole number gives an empty result without a request.
    return id === null ? of([]) : this.searches.searchFromModel(id);
  }
}
