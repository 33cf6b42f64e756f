/*
 * Drives the catalogue component through a fake route, a fake router and searches that the tests
 * answer by hand. A navigation is recorded and fed back into the query parameters, so a click runs
 * the full circle from control to address to search. Fake timers step through the debounce and the
 * timeout. Most of the cases concern timing: clicks before data has loaded, late answers, quick
 * clicks and retries.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { BehaviorSubject, NEVER, type Observable, of, Subject, throwError } from 'rxjs';
import { startSession } from '../../session/session.testing';
import type { Category } from '../category.model';
import { CategoryService } from '../category.service';
import type { ProgramTag } from '../partner.model';
import { type CatalogSearchResponse, SearchService } from '../search.service';
import { TagService } from '../tag.service';
import { DefaultPartnerCatalogComponent } from './partner-catalog.component';

/** Makes the protected members testable. */
@Component({
  selector: 'app-catalog',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class CatalogComponent extends DefaultPartnerCatalogComponent {
  /**
   * shown is undefined without results and 0 for an answer with an empty list, so the tests can
   * tell the two apart.
   */
  readonly state = () => ({
    category: this.category()?.title,
    shown: this.partners()?.length,
    isLoading: this.isLoading(),
    hasFailed: this.hasFailed(),
    count: this.appliedFilterCount(),
  });
  readonly press = (name: 'nextPage' | 'previousPage' | 'lastPage' | 'resetFilters' | 'retry') =>
    this[name]();
  readonly drop = (code: string) => this.removeFilter(code);
}

const travel: Category = {
  id: 3,
  title: 'Travel',
  partners_list: [
    { id: 31, title: 'Hotels' },
    { id: 32, title: 'Bags' },
  ],
};
const tag: ProgramTag = { id: 5, title: 'Local', logo_url: '' };

describe('DefaultPartnerCatalogComponent', () => {
  // Both subjects outlive a single test. open overwrites them before it creates the component, so
  // no address is left over from the test before.
  const params = new BehaviorSubject(convertToParamMap({}));
  const query = new BehaviorSubject(convertToParamMap({}));
  // One entry for each call of catalogSearch. Its subject lets a test choose when the search is
  // answered, or that it fails.
  const searches: { answer: Subject<CatalogSearchResponse>; request: unknown }[] = [];
  let addresses: string[];
  let page: CatalogComponent;

  // Returns after the debounce, so the first search has been recorded unless the component is
  // still waiting for tags or categories.
  function open(address: Record<string, string>, tags$: Observable<ProgramTag[]> = of([tag])) {
    const { categoryId, partnersListId, ...queryParams } = address;
    // The key categoryId must be absent when there is no category: the component asks whether the
    // parameter exists, and a key with an undefined value would count.
    params.next(convertToParamMap({ ...(categoryId && { categoryId }), partnersListId }));
    query.next(convertToParamMap(queryParams));
    // The constructor of the component calls getProgramTags, so the mock has to be in place before
    // createComponent.
    vi.spyOn(TestBed.inject(TagService), 'getProgramTags').mockReturnValue(tags$);
    page = TestBed.createComponent(CatalogComponent).componentInstance;
    vi.advanceTimersByTime(200);
  }
  // Answers the latest search unless told otherwise. The limit of 10 makes 4 pages of a total of
  // 35.
  const answer = (total: number, search = searches.length - 1) =>
    searches[search].answer.next({ results: [], total, limit: 10, offset: 0 });

  beforeEach(() => {
    // Must come before anything is injected: the test bed accepts no overrides once it is
    // instantiated.
    TestBed.overrideProvider(ActivatedRoute, {
      useValue: { paramMap: params, queryParamMap: query },
    });
    const { store } = startSession([]);
    vi.spyOn(store, 'dispatch');
    vi.useFakeTimers();
    searches.length = 0;
    addresses = [];
    vi.spyOn(TestBed.inject(SearchService), 'catalogSearch').mockImplementation((request) => {
      const answer = new Subject<CatalogSearchResponse>();
      searches.push({ answer, request });
      return answer;
    });
    const router = TestBed.inject(Router);
    // Records path, page and source as one text, with an exclamation mark if the address is
    // replaced. Only the query parameters are fed back; the path parameters keep the values from
    // open.
    vi.spyOn(router, 'navigate').mockImplementation((path, extras) => {
      const { page: number, source } = extras?.queryParams ?? {};
      addresses.push(`${path.join('/')} ${number} ${source}${extras?.replaceUrl ? ' !' : ''}`);
      query.next(convertToParamMap(extras?.queryParams ?? {}));
      return Promise.resolve(true);
    });
    TestBed.inject(CategoryService).categories$.next([travel]);
  });
  afterEach(() => vi.useRealTimers());

  it('searches once after a series of address changes', () => {
    // The request below leaves out offline because its child is chosen, and tag 6 because the
    // programme does not have it.
    open({ categoryId: '3', partnersListId: '32', filters: 'offline,offline-card', tags: '5,6' });
    query.next(convertToParamMap({ page: '2' }));
    // One millisecond short of the debounce, so there is only the search from open.
    vi.advanceTimersByTime(199);
    expect(searches.map(({ request }) => request)).toEqual([
      { limit: 10, offset: 0, categoryId: 3, partnersListId: 32, filters: ['card'], tags: ['5'] },
    ]);
    vi.advanceTimersByTime(1);
    expect(searches[1].request).toMatchObject({ offset: 10, filters: [], tags: [] });

    // The first request has been cancelled.
    answer(99, 0);
    expect(page.state().shown).toBeUndefined();
    // The new query dropped the filters and tags, but the path still names category 3 and list 32:
    // the count is 2.
    answer(42);
    expect(page.state()).toMatchObject({ shown: 0, isLoading: false, count: 2 });
  });

  it('ignores the answer to an old address while the next search waits', () => {
    open({});
    query.next(convertToParamMap({ filters: 'online' }));
    // The old search was unsubscribed when the address changed, not when the next search starts,
    // so this answer goes nowhere.
    answer(99);
    expect(page.state()).toMatchObject({ shown: undefined, isLoading: true });
  });

  it('keeps the filters of the address on a click before anything has loaded', () => {
    // Neither categories nor tags are there, so the selection holds ids only. The click must still
    // write them all into the new address.
    TestBed.inject(CategoryService).categories$.next([]);
    open({ categoryId: '3', partnersListId: '32', filters: 'online,webshop', tags: '5' }, NEVER);
    page.drop('webshop');
    expect(addresses).toEqual(['/partner-catalog/category/3/selection/32 1 ']);
    expect([query.value.get('filters'), query.value.get('tags')]).toEqual(['online', '5']);
    expect(page.state().category).toBeUndefined();
  });

  it('stays between the first and the last page on quick clicks', () => {
    open({ page: '2' });
    // 35 results make 4 pages. The page is at index 1, so the first click reaches index 0 and the
    // second is held there.
    answer(35);
    page.press('previousPage');
    page.press('previousPage');
    expect(addresses).toEqual([
      '/partner-catalog 1 paginationPrevious',
      '/partner-catalog 1 paginationPrevious',
    ]);
    // Both clicks fall within one debounce and add a single search.
    vi.advanceTimersByTime(200);
    expect(searches).toHaveLength(2);
    answer(35);

    addresses.length = 0;
    // The last page has index 3, which the address shows as 4. The next page is held at the same
    // index.
    ['lastPage', 'nextPage'].forEach((name) => page.press(name as 'nextPage'));
    expect(addresses).toEqual([
      '/partner-catalog 4 paginationLast',
      '/partner-catalog 4 paginationNext',
    ]);
  });

  it('shows page 1 if the address has no page or a page that does not exist', () => {
    open({ page: '2' });
    answer(35);
    query.next(convertToParamMap({}));
    vi.advanceTimersByTime(200);
    expect(searches[1].request).toMatchObject({ offset: 0 });

    // Page 99 exceeds the 4 pages of the answer. The address is replaced by page 1 with the same
    // source, and loading goes on because that address searches again.
    query.next(convertToParamMap({ page: '99', source: 'mail' }));
    vi.advanceTimersByTime(200);
    answer(35);
    expect(addresses).toEqual(['/partner-catalog 1 mail !']);
    expect(page.state().isLoading).toBe(true);
  });

  it('searches without tags if they fail to load', () => {
    // The error becomes an empty list of tags, which lets the search start.
    open(
      { filters: 'online' },
      throwError(() => new Error('offline')),
    );
    expect(searches[0].request).toMatchObject({ filters: ['online'], tags: [] });
  });

  it('clears the results after a failed search and retries', () => {
    open({});
    answer(35);
    query.next(convertToParamMap({ filters: 'online' }));
    vi.advanceTimersByTime(200);
    // The results of the first search would show as 0; after the failure there are none.
    searches[1].answer.error(new Error('offline'));
    expect(page.state()).toMatchObject({ shown: undefined, hasFailed: true, isLoading: false });

    page.press('retry');
    vi.advanceTimersByTime(200);
    answer(3);
    expect(page.state()).toMatchObject({ shown: 0, hasFailed: false });
  });

  it('waits for the category of the address and requests the categories again on retry', () => {
    const categories = TestBed.inject(CategoryService);
    categories.categories$.next([]);
    // The debounce is over when open returns, but the search still waits for a category with a
    // name.
    open({ categoryId: '3' });
    expect(searches).toHaveLength(0);
    // This wait has its own limit of ten seconds and then fails like a search.
    vi.advanceTimersByTime(10_000);
    expect(page.state().hasFailed).toBe(true);

    const ask = vi.spyOn(categories, 'getProgramCategories').mockImplementation(() => undefined);
    // The list of categories is empty, so retry asks for it again besides repeating the search.
    page.press('retry');
    expect(ask).toHaveBeenCalledOnce();
    categories.categories$.next([travel]);
    vi.advanceTimersByTime(200);
    expect(page.state().category).toBe('Travel');
    expect(searches[0].request).toMatchObject({ categoryId: 3 });
  });

  it('navigates when a filter is removed', () => {
    open({ categoryId: '3', filters: 'offline,offline-card,online', tags: '5', page: '3' });
    answer(35);
    // The category, three access codes and one tag make 5.
    expect(page.state().count).toBe(5);
    // Takes offline-card along, which leaves online.
    page.drop('offline');
    expect(query.value.get('filters')).toBe('online');
    page.press('resetFilters');
    expect(addresses).toEqual([
      '/partner-catalog/category/3 3 ',
      '/partner-catalog 3 resetFiltersCta',
    ]);
    expect(query.value.get('tags')).toBe('');
  });
});
