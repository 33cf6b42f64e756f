/*
 * Checks the geometry of a view against fixed bounds, then takes the service through one session:
 * sign-in, searches with good, empty and failing answers, and sign-out. The steps of the second
 * test share one service and its `partners$`, so each expectation depends on the answers before
 * it.
 */
import { TestBed } from '@angular/core/testing';
import { LoginCheckSuccess } from '../session/login.actions';
import { LogoutSuccess } from '../session/logout.actions';
import { memberToken, startSession } from '../session/session.testing';
import { isWithin, StoreLocatorService, viewAround } from './store-locator.service';

const grandPlace = { lat: 50.8467, lng: 4.3525 };

describe('viewAround', () => {
  it('computes the bounds from centre, zoom and size', () => {
    // Separates the bounds, which are compared with a tolerance, from the values that must be
    // exact.
    const { bounds, ...view } = viewAround(grandPlace, 15, { width: 800, height: 600 });
    expect(view).toEqual({ zoom: 15, center: grandPlace });
    // Values of the map library
    expect(bounds.southWest.lat).toBeCloseTo(50.83857, 4);
    // With 256-pixel tiles, the world is 256 × 2^15 pixels wide at zoom 15, so 800 pixels span
    // about 0.0343 degrees, half on each side of 4.3525.
    expect(bounds.southWest.lng).toBeCloseTo(4.33534, 4);
    expect(bounds.northEast.lat).toBeCloseTo(50.85483, 4);
    expect(bounds.northEast.lng).toBeCloseTo(4.36967, 4);
    expect(isWithin(bounds, grandPlace)).toBe(true);
    expect(isWithin(bounds, { ...grandPlace, lng: 4.38 })).toBe(false);
  });
});

describe('StoreLocatorService', () => {
  it('searches an area, and forgets the result at sign-out', () => {
    const { network, store } = startSession([]);
    const service = TestBed.inject(StoreLocatorService);
    const bounds = { southWest: { lat: 50.5, lng: 4 }, northEast: { lat: 51, lng: 5 } };
    // Subscribing sends the request, which then stays open until the caller flushes it.
    const search = (error?: () => void) => {
      service.getPartnersFromBounds({ zoom: 12, center: grandPlace, bounds }).subscribe({ error });
      return network.expectOne(({ url }) => url.endsWith('/partner/search'));
    };
    const signIn = (id: number) =>
      store.dispatch(LoginCheckSuccess({ user: { id }, token: memberToken({ id }) }));

    signIn(7);
    const first = search();
    // Latitude comes first in each pair, and the south-west corner precedes the north-east one.
    expect(Object.fromEntries(new URLSearchParams(String(first.request.body)))).toMatchObject({
      geoshape: '[[50.5,4],[51,5]]',
      location: '50.84670000,4.35250000',
      limit: '250',
    });
    first.flush({ code: 1, content: { partners: { results: [{ id: 1, name: 'A', slug: 'a' }] } } });
    expect(service.partners$.value).toMatchObject([{ id: 1 }]);
    // The API reports "no results" as a refusal.
    search().flush({ code: 2, message_code: 'search.error.not_found' });
    expect(service.partners$.value).toEqual([]);
    const failed = vi.fn();
    // Another refusal, a success without content and an empty body must reach the error handler,
    // not pass as an empty result.
    for (const answer of [{ code: 2, message_code: 'user.error.invalid' }, { code: 1 }, null]) {
      search(failed).flush(answer);
    }
    expect(failed).toHaveBeenCalledTimes(3);

    // Left unanswered, so that sign-out has a request to cancel.
    const late = search();
    store.dispatch(LogoutSuccess());
    expect([late.cancelled, service.partners$.value]).toEqual([true, null]);
  });
});
