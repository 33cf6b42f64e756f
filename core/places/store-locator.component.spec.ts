/*
 * Runs the store locator against a fake map, a fake device and searches that the tests answer by
 * hand. `open` builds the page, lets the saved view load, then reports the map as ready, which is
 * when the first search can start. From there a test emits positions through `device` and results
 * through `answer`, and reads the searched views from `places`. Searches and positions stay
 * pending until a test emits them, so the order of these calls decides what is being tested.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of, Subject, take } from 'rxjs';
import { GeolocationService, type GeolocationResult } from '../device/geolocation.service';
import type { Category } from '../partners/category.model';
import { CategoryService } from '../partners/category.service';
import type { Position } from '../partners/detail/partner-position';
import type { PartnerThumbnail } from '../partners/partner.model';
import { PartnerService } from '../partners/partner.service';
import { AlertService } from '../screens/alerts/alert.service';
import { TemplateService } from '../screens/template.service';
import { settle, startSession } from '../session/session.testing';
import { BrokerService } from './broker.service';
import { DefaultStoreLocatorComponent } from './store-locator.component';
import { StoreLocatorService, viewAround, type MapParams } from './store-locator.service';

@Component({
  selector: 'app-locator',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class LocatorComponent extends DefaultStoreLocatorComponent {
  /**
   * Bound copies let the tests call protected members. Field initialisers run after the base
   * constructor, so the signals used below already exist.
   */
  readonly ready = this.onMapReady.bind(this);
  readonly hold = this.onMapHeld.bind(this);
  readonly move = this.onMapMoved.bind(this);
  readonly refresh = this.reloadData.bind(this);
  readonly goTo = this.changeMapCoordinates.bind(this);
  readonly locateMe = this.getCurrentCoordinatesByGeolocation.bind(this);
  readonly choose = this.onCategoryFilterChanged.bind(this);
  readonly chosen = this.filtersCategories.asReadonly();
  readonly openPin = this.onSelectPartnerInPopup.bind(this);
  readonly listed = () => this.partnersLocalized().map(({ id }) => id);
  readonly officeCount = () => this.offices().length;
  readonly isLoading = this.partnersLoading.asReadonly();
  readonly isFailed = this.hasFailed.asReadonly();
}

const gent = { lat: 51.05, lng: 3.72 };
const namur = { lat: 50.47, lng: 4.87 };
const size = { width: 800, height: 600 };
const failure = { title: 'unknown', desc: 'unknown' };

/**
 * Ids start at 1 in each call, so two results share their ids. With a category, the partners
 * alternate between it and the next one: `partners(10, 1)` gives odd ids category 1 and even ids
 * category 2.
 */
const partners = (count: number, category?: number): PartnerThumbnail[] =>
  Array.from({ length: count }, (_, index) =>
    PartnerService.transformPartnerToPartnerThumbnail({
      id: index + 1,
      name: `P${index}`,
      slug: `p${index}`,
      category: category === undefined ? undefined : { id: category + (index % 2) },
    }),
  );

interface SentTag {
  tagId: string;
  value?: unknown;
}

describe('DefaultStoreLocatorComponent', () => {
  async function open(
    saved?: Partial<MapParams>,
    stored: Record<string, unknown> = {},
    beforeMap?: (page: LocatorComponent) => void,
  ) {
    // Each search has its own subject, so a test can still answer an old search after a newer one
    // has begun.
    const searches: { view: MapParams; answer: Subject<readonly PartnerThumbnail[]> }[] = [];
    const position$ = new Subject<GeolocationResult>();
    // The subject replays nothing: one `device()` answers the requests that are waiting at that
    // moment, and a later request needs another `device()`.
    const getCurrentCoordinates = vi.fn<GeolocationService['getCurrentCoordinates']>(() =>
      position$.pipe(take(1)),
    );
    const openModal = vi.fn();
    const show = vi.fn();
    const retry = vi.fn();
    const categories = [{ id: 1 }, { id: 2 }] as Category[];
    // The overrides must precede the first injection, because TestBed refuses them once its
    // injector exists.
    TestBed.overrideProvider(GeolocationService, {
      useValue: { getCurrentCoordinates },
    });
    TestBed.overrideProvider(CategoryService, { useValue: { categories$: of(categories) } });
    TestBed.overrideProvider(AlertService, { useValue: { show } });
    TestBed.overrideProvider(TemplateService, { useValue: { openModal } });
    TestBed.overrideProvider(BrokerService, {
      useValue: {
        broker: signal({ geolocation: { lat: gent.lat, lon: gent.lng }, shouldShowPocOnMap: true }),
        retry,
      },
    });
    const { storage, actions } = startSession([], {
      ...stored,
      ...(saved && { storeLocatorMapParams: saved }),
    });
    // `push` returns the new length, so the index minus one is the entry just added. This replaces
    // the whole method, so no request is sent.
    vi.spyOn(TestBed.inject(StoreLocatorService), 'getPartnersFromBounds').mockImplementation(
      (view) => searches[searches.push({ view, answer: new Subject() }) - 1].answer.pipe(take(1)),
    );
    const page = TestBed.createComponent(LocatorComponent).componentInstance;
    // The constructor fills `savedView` and `start` after a promise, and `onMapReady` reads both.
    await settle();
    let view = viewAround(saved?.center ?? { lat: 48.853, lng: 2.35 }, saved?.zoom ?? 15, size);
    // Moves at once and returns the new view, so `view()` already gives the end of the move, as
    // `PartnersMap` demands.
    const look = (center: Position, zoom: number) => (view = viewAround(center, zoom, size));
    // The saved view has loaded but there is no map yet, so a destination chosen here is kept in
    // `wanted`.
    beforeMap?.(page);
    page.ready({
      view: () => view,
      moveTo: look,
      // Uses the centre of the current view, so a drag made during a search is respected.
      zoomOut: (steps) => look(view.center, view.zoom - steps),
    });
    return {
      ...{ categories, openModal, page, retry, searches, show, storage },
      // The position that the page passed as its fallback in the latest request.
      askedWith: () => getCurrentCoordinates.mock.lastCall?.[0],
      /** Also lets the pause before the next, wider search pass. */
      answer: (found: readonly PartnerThumbnail[]) => {
        // The fake clock must run before the answer, since the answer creates the timer for the
        // pause. Real timers return afterwards because `settle` follows in some tests.
        vi.useFakeTimers();
        searches.at(-1)?.answer.next(found);
        vi.advanceTimersByTime(1000).useRealTimers();
      },
      /** The member drags the map, without a search. */
      drag: (center: Position) => page.move(look(center, view.zoom)),
      device: (result: Partial<GeolocationResult> = {}, { lat, lng } = gent) =>
        position$.next({ coordinates: { latitude: lat, longitude: lng }, ...result }),
      places: () => searches.map(({ view: { center, zoom } }) => [center.lat, zoom]),
      sent: (tag: string) =>
        actions
          .flatMap((action) => ('payload' in action ? [action.payload as SentTag] : []))
          .filter(({ tagId }) => tagId === tag),
    };
  }

  it('starts at the device position and zooms out until there are enough partners', async () => {
    const { page, answer, device, places, retry, searches, sent } = await open();
    // Without a saved view, the first search waits for a position or for a move by the member.
    expect(places()).toEqual([]);
    device();
    // Three of ten partners is under half, and zoom 15 is above 14: 1 + 0.5 + 0.5 = 2 steps, to
    // 13. None gives 1 + 1 = 2 steps, to 11. Five is exactly half, so 1 step, to 10.
    for (const count of [3, 0, 5]) answer(partners(count));
    expect(places()).toEqual([
      [gent.lat, 15],
      [gent.lat, 13],
      [gent.lat, 11],
      [gent.lat, 10],
    ]);
    // Results that are too small are not shown. Offices depend on the same `found` signal, so they
    // are missing too.
    expect([page.isLoading(), page.listed(), page.officeCount()]).toEqual([true, [], 0]);
    answer(partners(12));
    expect([page.isLoading(), page.listed().length, page.officeCount()]).toEqual([false, 12, 1]);
    // Each search asks for the position again.
    expect(sent('Srch_2')).toHaveLength(0);
    // Four requests are waiting, one for each search, and this single position completes them
    // together.
    device();
    expect(sent('Srch_2')).toHaveLength(4);
    // If the broker's request has failed, the search sends it again.
    expect(retry).toHaveBeenCalledTimes(1);

    // Each search may zoom out four times.
    page.refresh();
    // Ignored, because the first refresh is still loading: four searches plus one makes five.
    page.refresh();
    expect(searches).toHaveLength(5);
    page.goTo(namur);
    // Nine partners is one too few but over half, so each step is 1. The fifth answer is accepted
    // although it is short, as the four zoom-outs are used up and zoom 6 is the lowest.
    for (let step = 0; step < 5; step++) answer(partners(9));
    expect(places().slice(5)).toEqual([10, 9, 8, 7, 6].map((zoom) => [namur.lat, zoom]));
    expect([page.isLoading(), page.listed().length]).toEqual([false, 9]);
  });

  it('starts at the saved view without waiting for the device position', async () => {
    const { answer, askedWith, places, openModal, sent, storage, device } = await open({
      center: namur,
      zoom: 12,
    });
    expect(places()).toEqual([[namur.lat, 12]]);
    // Answers the request for the member's pin. The request for the event is made after the
    // search, so it needs a second `device()` below.
    device({ error: failure });
    answer(partners(12));
    // Without a position, the event holds the start of the map.
    device({ error: failure }, namur);
    expect(askedWith()).toEqual(namur);
    expect(sent('Srch_2')).toMatchObject([
      { value: { latitude: namur.lat, longitude: namur.lng, searchResults: 12 } },
    ]);
    // The dialog waits for storage and the cookie choice, which are asynchronous.
    await settle();
    expect(openModal).toHaveBeenCalledExactlyOnceWith('blockedGeolocationModal', { data: failure });
    expect(storage.items.get('storeLocatorBlockedGeolocationWarning')).toBe(true);
  });

  it('keeps the view on the way back, however few partners it has', async () => {
    // Wider than the fake map, so the saved bounds differ from those of `view()` at the same
    // centre and zoom.
    const wide = viewAround(namur, 14, { width: 1200, height: 600 });
    const { page, answer, places, searches } = await open(wide, {}, () =>
      TestBed.inject(Location).replaceState('/store-locator', '', { hadMap: true }),
    );
    answer(partners(1));
    expect([places(), page.listed()]).toEqual([[[namur.lat, 14]], [1]]);
    // The list has covered a part of the map since the search.
    expect(searches[0].view.bounds).toEqual(wide.bounds);
    // A refresh takes the map's own view without `isKept`, so one partner is too few again and a
    // zoom-out adds the third search.
    page.refresh();
    answer(partners(1));
    expect(places()).toHaveLength(3);
  });

  it('explains a missing position once in a dialog, then in alerts on request', async () => {
    const { page, device, openModal, places, show } = await open(
      { center: namur, zoom: 12 },
      { storeLocatorBlockedGeolocationWarning: true },
    );
    // Nobody asked for this position and the dialog was shown before, so the page stays silent.
    device({ error: failure });
    await settle();
    expect([openModal.mock.calls.length, show.mock.calls.length]).toEqual([0, 0]);
    // Without a position, the map returns to its start.
    page.locateMe();
    device({ error: failure }, namur);
    await settle();
    expect(openModal).not.toHaveBeenCalled();
    expect(show).toHaveBeenCalledExactlyOnceWith(failure.desc);
    expect(places()).toEqual([
      [namur.lat, 12],
      [namur.lat, 15],
    ]);
  });

  it('keeps the view of a member who moves the map before the position arrives', async () => {
    const { page, device, places } = await open();
    // Must come before the move: the page listens for moves only once the map is held, and an
    // earlier one would be lost. The position then arrives too late to win the race.
    page.hold();
    page.move(viewAround(namur, 11, size));
    device();
    expect(places()).toEqual([[namur.lat, 11]]);
  });

  it('zooms out where the member has moved the map meanwhile', async () => {
    const { answer, drag, places } = await open({ center: gent, zoom: 12 });
    drag(namur);
    answer(partners(0));
    expect(places()).toEqual([
      [gent.lat, 12],
      [namur.lat, 10],
    ]);
  });

  // An address keeps the saved zoom of 14, which is above 8, while the device's position uses the
  // default of 15. The single entry shows that the saved view is not searched first.
  it.each([
    ['an address', (page: LocatorComponent) => page.goTo(namur), [namur.lat, 14]],
    ['the device', (page: LocatorComponent) => page.locateMe(), [gent.lat, 15]],
  ])('starts at %s that was chosen before the map had loaded', async (_, choose, start) => {
    const { device, places } = await open({ center: { lat: 50, lng: 4 }, zoom: 14 }, {}, choose);
    device();
    expect(places()).toEqual([start]);
  });

  it('ignores the answer of a replaced search', async () => {
    const { page, searches } = await open({ center: gent, zoom: 12 });
    page.goTo(namur);
    // If this were accepted, three partners would cause a zoom-out and a third search.
    searches[0].answer.next(partners(3));
    searches[1].answer.next(partners(11));
    searches[0].answer.next(partners(20));
    expect([searches.length, page.listed().length]).toEqual([2, 11]);
  });

  it('reports a failed search, keeps the last result and can search again', async () => {
    const { page, answer, searches, show } = await open({ center: gent, zoom: 12 });
    // Ten is exactly the minimum, so there is no zoom-out.
    answer(partners(10));
    page.refresh();
    searches[1].answer.error(new Error('offline'));
    expect([show.mock.calls.length, page.isLoading(), page.listed().length]).toEqual([
      1,
      false,
      10,
    ]);
    expect(page.isFailed()).toBe(true);
    // The error is caught inside the single move, so the outer stream survives and accepts this
    // one.
    page.refresh();
    expect([searches.length, page.isFailed()]).toEqual([3, false]);
  });

  it('filters the last result without a new search', async () => {
    const { page, answer, categories } = await open({ center: gent, zoom: 12 });
    // The eleventh partner has no category, so it drops out as soon as a filter applies.
    answer([...partners(10, 1), { ...partners(1)[0], id: 11 }]);
    page.choose([categories[1]]);
    expect([page.listed(), page.officeCount()]).toEqual([[2, 4, 6, 8, 10], 1]);
    // On the way back, the choice is still there.
    const { componentInstance: reopened } = TestBed.createComponent(LocatorComponent);
    // The history entry holds the hidden id 1, and the second page derives the choice from it.
    expect(reopened.chosen()).toEqual([categories[1]]);
    page.openPin(partners(6, 1)[5]);
    // Opening a pin reorders the list until the next result or filter change, which restores the
    // order of the search.
    expect(page.listed()).toEqual([6, 2, 4, 8, 10]);
    page.refresh();
    answer(partners(12, 1));
    expect(page.listed()).toEqual([2, 4, 6, 8, 10, 12]);
    page.choose(categories);
    expect(page.listed()).toHaveLength(12);
  });
});
