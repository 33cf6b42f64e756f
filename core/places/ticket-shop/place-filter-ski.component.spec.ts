/*
 * Tests the article search form together with the real article and place services, answering the
 * HTTP requests by hand. A subclass opens the protected handlers, and the place is a signal bound
 * to the input, so a test can change it while the form is open. The checks follow what a search
 * leaves behind: the offers found, the days to be sold, the loading state and the tracked event.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import {
  ChangeDetectionStrategy,
  Component,
  ErrorHandler,
  inputBinding,
  signal,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideStore, ScannedActionsSubject, type Action } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { SendTrack } from '../../events/tracking.actions';
import { DefaultPlaceFilterSkiComponent } from './place-filter-ski.component';
import type { VensaPlace } from './place.model';
import { VensaArticleService } from './vensa-article.service';
import { VensaPlaceService } from './vensa-place.service';

@Component({
  selector: 'app-filter',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class FilterComponent extends DefaultPlaceFilterSkiComponent {
  readonly addAge = () => this.onAddAge();
  readonly reset = () => this.onFormReset();
  readonly submit = () => this.onFormSubmit();
  readonly state = () => ({ isLoading: this.isLoading(), failure: this.failure() });
}

describe('article search of a place', () => {
  async function open(details: Partial<VensaPlace>) {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideStore({}),
        provideTranslateService(),
        { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      ],
    });
    const events: Action[] = [];
    // Receives the actions that have passed through the store, so tracking can be checked without
    // any reducer.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => events.push(action));
    const place = signal({ id: 'p', name: 'Place', ...details });
    const create = async () => {
      const fixture = TestBed.createComponent(FilterComponent, {
        bindings: [inputBinding('place', place)],
      });
      await fixture.whenStable();
      return fixture;
    };
    const fixture = await create();
    const network = TestBed.inject(HttpTestingController);
    return {
      days: TestBed.inject(VensaPlaceService).offerDateRange$,
      events: () => events.filter(({ type }) => type === SendTrack.type),
      filter: fixture.componentInstance,
      // Destroys the form but keeps the injector, so services provided in root remember the last
      // search. The old filter object still holds its form values for comparison.
      reopen: async () => {
        fixture.destroy();
        return (await create()).componentInstance;
      },
      // Undefined stands for no offers at all, which differs from 0 for a search without results.
      found: () => TestBed.inject(VensaArticleService).articles$.value?.length,
      show: async (change: Partial<VensaPlace>) => {
        place.update((old) => ({ ...old, ...change }));
        await fixture.whenStable();
      },
      request: (end: string) => network.expectOne(({ url }) => url.endsWith(end)),
    };
  }

  it('disables the fields without a choice, for each place anew', async () => {
    const { filter, request, show } = await open({ type: 'SKI' });
    const disabled = () => {
      const { days, domain } = filter.form.controls;
      return [days.disabled, domain?.disabled];
    };
    const several = { reloadDays: [{ id: 6 }, { id: 1 }], domains: [{ id: 1 }, { id: 2 }] };
    // One option is no choice, so the second case disables both fields just like the empty answer.
    // Only two options or more enable them.
    for (const [index, bounds, expected] of [
      [1, {}, [true, true]],
      [2, { reloadDays: [{ id: 1 }], domains: [{ id: 1 }] }, [true, true]],
      [3, several, [false, false]],
    ] as const) {
      await show({ id: `p${index}` });
      // Until the limits of the new place have arrived the fields are enabled, even if the
      // previous place had disabled them.
      expect(disabled()).toEqual([false, false]);
      request(`/vensa/places/p${index}/filters`).flush(bounds);
      expect(disabled()).toEqual(expected);
    }
  });

  it('sells the found offers until the form has other days, also if a search fails', async () => {
    const { days, events, filter, found, request } = await open({
      type: 'PARC',
      has_dynamic_prices: true,
    });
    // Months count from 0, so this is 14 July. With no end chosen, the same day is expected as
    // start and end.
    filter.form.patchValue({ start: new Date(2030, 6, 14) });
    filter.submit();
    // The days change only with the answer, never with the click.
    expect(days.value).toEqual({ startDate: null, endDate: null });
    request('/offers').flush([{ article_id: 'a' }]);
    const firstDays = { startDate: '2030-07-14', endDate: '2030-07-14' };
    expect([days.value, found()]).toEqual([firstDays, 1]);

    filter.submit();
    // A failed search leaves the earlier offers and their days on sale, and only the first search
    // is tracked.
    request('/offers').flush(null, { status: 503, statusText: 'Unavailable' });
    expect([days.value, found()]).toEqual([firstDays, 1]);
    expect(filter.state()).toEqual({ isLoading: false, failure: 'app.error.ws_unknown' });
    expect(events()).toHaveLength(1);

    // The calendar checks the day again when it gets its limits.
    filter.form.controls.start.updateValueAndValidity();
    expect(found()).toBe(1);
    filter.submit();
    const late = request('/offers');
    // Other days make the offers wrong: the running request is cancelled, and offers, days and
    // loading state are cleared together.
    filter.form.patchValue({ start: new Date(2030, 6, 20), end: new Date(2030, 6, 21) });
    expect(late.cancelled).toBe(true);
    expect([days.value.startDate, found(), filter.state().isLoading]).toEqual([
      null,
      undefined,
      false,
    ]);
  });

  it('repeats the last search when the page is shown again', async () => {
    const { events, filter, request, reopen } = await open({
      type: 'SKI',
      has_dynamic_prices: true,
    });
    // Adds the second age field first, because patchValue ignores values for fields that do not
    // exist.
    filter.addAge();
    filter.form.patchValue({ start: new Date(2030, 0, 5), ages: [40, 8], days: 6, domain: 2 });
    filter.submit();
    // This first search is never answered, and the reopened form still repeats it with the same
    // parameters.
    const { params } = request('/articles/place/p').request;
    const again = await reopen();
    expect(again.form.getRawValue()).toEqual(filter.form.getRawValue());
    const found = vi.fn();
    again.found.subscribe(found);
    const repeated = request('/articles/place/p');
    expect(repeated.request.params.toString()).toBe(params.toString());
    repeated.flush([{ article_id: 'a' }]);
    // Nobody has searched: the view stays at the top of the page.
    expect([found.mock.calls.length, events().length]).toEqual([0, 0]);
  });

  // No offer and an offer without days both leave the days empty. In the last case the time is cut
  // off, so "2030-07-14 00:00:00" gives "2030-07-14".
  it.each([
    [[], null],
    [[{ article_id: 'a' }], null],
    [[{ article_id: 'a', start_at: '2030-07-14 00:00:00', end_at: '2030-07-14' }], '2030-07-14'],
  ])('takes the days from the offers if none was chosen: %o', async (offers, day) => {
    const { days, filter, request } = await open({ type: 'PARC', has_dynamic_prices: true });
    filter.submit();
    request('/offers').flush(offers);
    expect(days.value).toEqual({ startDate: day, endDate: day });
  });

  it('searches with all criteria, and without any after a reset', async () => {
    const { days, events, filter, request } = await open({ type: 'SKI', has_dynamic_prices: true });
    filter.addAge();
    filter.form.patchValue({ start: new Date(2030, 0, 5), ages: [null, 8], days: 6, domain: 2 });
    filter.submit();
    // A ski area searches its article list even with prices by the day; the other tests with such
    // prices use the offers request.
    const search = request('/articles/place/p');
    expect(search.request.params.keys()).toEqual(['start', 'days', 'ages', 'domain']);
    search.flush([{ article_id: 'a' }, { article_id: 'b' }]);
    expect(events()).toMatchObject([
      { payload: { tagId: 'Vensa_2', kValue: 'p', value: { placeId: 'p', resultCount: 2 } } },
    ]);
    // The reset searches again by itself, without parameters, and leaves a single empty age field.
    filter.reset();
    expect(request('/articles/place/p').request.params.keys()).toEqual([]);
    expect(filter.form.getRawValue().ages).toEqual([null]);
    expect(days.value.startDate).toBeNull();
  });
});
