/*
 * Tests the search form for dated offers through a small subclass, with HTTP requests answered by
 * Angular's testing controller. `open` creates the form for one family and returns handles to the
 * form, to its requests and to the results in DynamicPriceService. A test submits the form, takes
 * the request that results, and answers it or checks that it was cancelled. What the service then
 * holds shows whether results were kept, replaced or dropped.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ChangeDetectionStrategy, Component, ErrorHandler, inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideStore, ScannedActionsSubject, type Action } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { SendTrack } from '../events/tracking.actions';
import { DynamicPriceService } from './dynamic-price.service';
import { DefaultFamilyFilterDynamicPriceComponent } from './family-filter-dynamic-price.component';

@Component({
  selector: 'app-filter',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class FilterComponent extends DefaultFamilyFilterDynamicPriceComponent {
  /**
   * The form's handlers are protected, so this subclass passes them on under names that a test can
   * call.
   */
  readonly submit = () => this.onFormSubmit();
  readonly addAge = () => this.onAddAge();
  readonly removeAge = (index: number) => this.onRemoveAge(index);
  readonly shown = () => ({
    isLoading: this.isLoading(),
    failure: this.failure(),
    days: [this.minDate(), this.maxDate()],
    durations: this.availableDurations().map(({ id }) => id),
  });
}

/**
 * Puts a day into the shape in which the filter answer carries dates, with a time behind the day.
 */
const at = (date: string) => ({ date: `${date} 00:00:00.000000` });
const offer = (id: string) => ({ product_detail: { external_id: id, offers: { prix_ttc: 1 } } });

describe('search for dated offers', () => {
  async function open() {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideStore({}),
        provideTranslateService(),
        { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      ],
    });
    // Collects the actions that have passed the store, so a test can look for tracking events
    // after the fact.
    const events: Action[] = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => events.push(action));
    // `dynamic_prices` has to be true here, because the form ignores a submit for other families.
    const family = { id: 5, name: 'Park', slug: 'park', dynamic_prices: true };
    const fixture = TestBed.createComponent(FilterComponent, {
      bindings: [inputBinding('family', () => family)],
    });
    await fixture.whenStable();
    const network = TestBed.inject(HttpTestingController);
    return {
      events,
      filter: fixture.componentInstance,
      fixture,
      // Taking a request removes it from the open ones, so the same path can be asked for again
      // after the next submit. Only the end of the address is compared.
      request: (path: string) => network.expectOne(({ url }) => url.endsWith(path)),
      // A value of null and an empty map both read as an empty list.
      offers: () => [...(TestBed.inject(DynamicPriceService).offers$.value?.keys() ?? [])],
    };
  }

  it('limits dates to the season, from today on', async () => {
    // Replaces just Date: the timers stay real, so waiting for the fixture still works. Month 5 is
    // June.
    vi.useFakeTimers({ now: new Date(2030, 5, 10, 9), toFake: ['Date'] });
    const { filter, request } = await open();
    request('/vensa/places/5/filters').flush({
      openRanges: [
        { start: at('2030-05-01'), end: at('2030-08-31') },
        { start: at('2030-10-01'), end: at('2030-11-05') },
      ],
      reloadDays: [{ id: 6 }, { id: 1 }],
    });
    // The season began on 1 May, before the faked today, so the first day is now, 10 June at 9:00.
    // The last day is the end of the last period, 5 November. The durations 6 and 1 come out
    // sorted.
    expect(filter.shown()).toMatchObject({
      days: [new Date(2030, 5, 10, 9), new Date(2030, 10, 5)],
      durations: [1, 6],
    });
    vi.useRealTimers();
  });

  it('sends the entered ages, and tracks the number of results', async () => {
    const { events, filter, offers, request } = await open();
    filter.removeAge(0);
    filter.addAge();
    filter.addAge();
    filter.form.patchValue({ start: new Date(2030, 6, 14), ages: [8, null, 12] });
    filter.submit();
    const search = request('/shop/5/offers');
    // The empty age is left out: [8, null, 12] is sent as [8,12]. No last day was entered, so
    // there is no `end` parameter.
    expect(search.request.params.toString()).toBe('start=2030-07-14&ages=%5B8,12%5D');
    search.flush([offer('A')]);
    expect(offers()).toEqual(['A']);
    const [event] = events.filter(({ type }) => type === SendTrack.type);
    expect(event).toMatchObject({
      payload: { tagId: 'Shop_6', kValue: 5, value: { resultCount: 1 } },
    });
  });

  it('leads to the results, unless the user has moved on to another field', async () => {
    const { filter, request } = await open();
    const found = vi.fn();
    filter.found.subscribe(found);
    filter.submit();
    request('/offers').flush([offer('A')]);
    expect(found).toHaveBeenCalledOnce();
    // This time the focus moves to another field between the submit and the answer, so the count
    // of `found` stays at one.
    filter.submit();
    const other = document.body.appendChild(document.createElement('input'));
    other.focus();
    request('/offers').flush([offer('A')]);
    expect(found).toHaveBeenCalledOnce();
    other.remove();
  });

  it('drops results for other days than those in the form', async () => {
    const { filter, fixture, offers, request } = await open();
    filter.submit();
    request('/offers').flush([offer('A')]);
    filter.submit();
    const earlier = request('/offers');
    // The results of the first search are gone as soon as the second one starts, before its
    // answer.
    expect(offers()).toEqual([]);
    filter.submit();
    expect(earlier.cancelled).toBe(true);
    // This refusal arrives with a success status, so the form has to recognise it by its body and
    // show its message.
    request('/offers').flush({ code: 2, message: 'Le parc est complet.' });
    expect(filter.shown()).toMatchObject({ isLoading: false, failure: 'Le parc est complet.' });
    expect(offers()).toEqual([]);

    // Destroying the form while a search runs must cancel the request.
    filter.submit();
    const late = request('/offers');
    fixture.destroy();
    expect(late.cancelled).toBe(true);
  });
});
