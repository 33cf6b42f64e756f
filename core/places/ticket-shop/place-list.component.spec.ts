/*
 * Runs `DefaultPlaceListComponent` behind a real router and a fake HTTP backend, to pin down which
 * catalogue it shows and requests for a given URL. `ListPage` exposes the protected members, since
 * the component's template is empty. Each test calls `open` first, because it sets `network` and
 * `harness`, then drives the list and answers the requests by hand.
 */
import { Location } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ChangeDetectionStrategy, Component, ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { DefaultPlaceListComponent } from './place-list.component';

@Component({
  selector: 'app-list-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class ListPage extends DefaultPlaceListComponent {
  readonly tap = (code: string | null) => this.setVensaTypeName(code);
  /**
   * Slices the full catalogue, not the places already filtered, so a later call can show more than
   * the one before.
   */
  readonly filterTo = (count: number) => this.onFilters((this.catalogue() ?? []).slice(0, count));
  readonly again = () => this.retry();
  /**
   * `catalogue` is the code, not the list of places. A null in `places` means that no list has
   * arrived, whereas 0 means an empty one.
   */
  readonly shown = () => ({
    catalogue: this.vensaTypeName(),
    places: this.places()?.length ?? null,
    map: this.parkView(),
  });
}

@Component({ selector: 'app-other', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class OtherPage {}

const AROUND = '?lat=50.5&lng=4.8&zoom=8';

describe('DefaultPlaceListComponent', () => {
  let harness: RouterTestingHarness;
  let network: HttpTestingController;

  async function open(address: string) {
    // The stub `ErrorHandler` receives the 503 that a test provokes, which the component reports
    // through it.
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([
          { path: 'place-list', component: ListPage, pathMatch: 'full' },
          { path: 'place-list/:catalog', component: ListPage },
          { path: '**', component: OtherPage },
        ]),
        { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      ],
    });
    network = TestBed.inject(HttpTestingController);
    harness = await RouterTestingHarness.create(address);
    return page();
  }
  const page = () => harness.routeDebugElement?.componentInstance as ListPage;
  /** Catalogues with a pending request */
  const pending = () =>
    network
      .match(({ url }) => url.includes('/vensa/articles/catalog/'))
      .filter(({ cancelled }) => !cancelled);
  // Keeps what follows the last slash of the URL, which is the code sent to the API and may differ
  // from the one shown.
  const codes = (requests: ReturnType<typeof pending>) =>
    requests.map(({ request }) => request.url.replace(/.*\//, ''));

  // With both a position and a code in the path, the position requests PARC first, then the code
  // replaces it and that request is cancelled. `PARCS` is sent as PARC but has no map, because the
  // map needs exactly PARC. A missing zoom or `lat=x` parses to NaN, so the whole position is
  // ignored.
  it.each([
    ['', null, [], false],
    ['/ski', 'SKI', ['SKI'], false],
    [AROUND, 'PARC', ['PARC'], true],
    [`/ski${AROUND}`, 'SKI', ['SKI'], false],
    [`/parcs${AROUND}`, 'PARCS', ['PARC'], false],
    ['?lat=50.5&lng=4.8', null, [], false],
    ['?lat=x&lng=4.8&zoom=8', null, [], false],
  ])('at "place-list%s" shows %s', async (address, catalogue, requests, hasMap) => {
    const list = await open(`/place-list${address}`);
    expect(list.shown()).toEqual({
      catalogue,
      places: null,
      map: hasMap ? { center: { lat: 50.5, lng: 4.8 }, zoom: 8 } : null,
    });
    expect(codes(pending())).toEqual(requests);
  });

  it('shows the last requested catalogue, even an empty one', async () => {
    const list = await open('/place-list');
    list.tap('SKI');
    // Matching takes a request out of the fake backend's queue, so the next `pending()` returns
    // only newer ones.
    const [ski] = pending();
    list.tap('CINE');
    expect(ski.cancelled).toBe(true);
    pending()[0].flush([{ id: 1 }, { id: 2 }, { id: 3 }]);
    expect(list.shown()).toMatchObject({ catalogue: 'CINE', places: 3 });

    list.filterTo(0);
    expect(list.shown().places).toBe(0);
    list.filterTo(2);
    expect(list.shown().places).toBe(2);

    // A different code empties the list at once, so the places of CINE never appear under PARC.
    list.tap('PARC');
    expect(list.shown().places).toBeNull();
    pending()[0].flush(null, { status: 503, statusText: 'Unavailable' });
    // The failure is caught inside the inner request, so the outer stream survives and can send
    // the same code again.
    list.again();
    pending()[0].flush([]);
    expect(list.shown()).toMatchObject({ catalogue: 'PARC', places: 0 });
  });

  it('keeps the URL when a catalogue is chosen, and restores the choice on "back"', async () => {
    const list = await open('/place-list');
    // The harness navigates without starting the router's listener, so `back()` would otherwise
    // not lead to a navigation.
    TestBed.inject(Router).setUpLocationChangeListener();
    list.tap('CINE');
    expect(TestBed.inject(Router).url).toBe('/place-list');
    await harness.navigateByUrl('/place-detail/1');
    TestBed.inject(Location).back();
    // Going back is asynchronous and creates a new component, so `page()` is read afresh on each
    // attempt and `list` would be the destroyed one.
    await vi.waitFor(() => expect(page().shown().catalogue).toBe('CINE'));
  });
});
