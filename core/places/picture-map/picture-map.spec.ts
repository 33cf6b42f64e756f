/*
 * Tests the picture map with its real MapService on top of Angular's fake HTTP backend; tracking
 * and the screen type are replaced as well. start sets up the test module and returns helpers, of
 * which request both asserts that exactly one matching call is open and lets the test answer it.
 * The tests cover the cache, the scaling to pixels and the zone lock.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { addMinutes, format } from 'date-fns';
import { Subject } from 'rxjs';
import { TrackingService } from '../../consent/tracking.service';
import { ResponsiveService } from '../../device/responsive.service';
import { DefaultMapComponent } from './map.component';
import { MapService, type MobileZone } from './map.service';

const size = { width: 800, height: 600 };

/**
 * Gives the component the element it measures and opens its protected members to the tests.
 */
@Component({
  selector: 'app-map',
  template: '<div #interactiveMap></div>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class MapPage extends DefaultMapComponent {
  readonly openZone = (zone: MobileZone) => this.onZoneClick(zone);
  readonly openPoint = (id: number) => this.onPointClick({ id });
  readonly shown = () => ({
    picture: this.currentBackgroundImage(),
    zones: this.mobileZones().map((zone) => [zone.start_x, zone.start_y, zone.end_x, zone.end_y]),
    points: this.desktopPoints().map(({ x, y }) => [x, y]),
    open: this.desktopPoints().flatMap(({ displayed, id }) => (displayed ? id : [])),
    found: this.zonePlaces().map(({ id }) => id),
  });
}

const zone = (id: number): MobileZone => ({
  id,
  start_x: 0.1,
  end_x: 0.55,
  start_y: 0.05,
  end_y: 0.45,
  image_name: `zone-${id}.svg`,
});
/**
 * The family id is ten times the location id, so a mix-up of the two would show in the tracked
 * values.
 */
const location = (id: number, more = {}) => ({
  id,
  x: 0.25,
  y: 0.5,
  cartProductFamily: { id: id * 10, logo: '/vensa/a.jpg' },
  ...more,
});

describe('picture map', () => {
  const track = vi.fn();
  // A plain Subject does not replay: the page requests nothing until a test emits a screen type.
  const isMobile$ = new Subject<boolean>();

  function start() {
    track.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: TrackingService, useValue: { track } },
        { provide: ResponsiveService, useValue: { isMobileOrTabletPortrait: () => isMobile$ } },
      ],
    });
    const network = TestBed.inject(HttpTestingController);
    return {
      maps: TestBed.inject(MapService),
      network,
      request: (end: string) => network.expectOne(({ url }) => url.endsWith(end)),
    };
  }

  it('caches the places of a zone, unless there are none', () => {
    const { maps, network, request } = start();
    const found = vi.fn();
    maps.geCartProductFamilyLocations(zone(2)).subscribe(found);
    // An empty answer is stored but not reused, so the second call must ask again.
    request('-locations/2').flush([]);
    maps.geCartProductFamilyLocations(zone(2)).subscribe(found);
    // One minute ago, so the first place has expired; places without a date have not.
    const ended = format(addMinutes(new Date(), -1), 'yyyy-MM-dd HH:mm:ss');
    request('-locations/2').flush([
      location(1, { expire_at: ended }),
      location(2, { cartProductFamily: { id: 20, logo: '/logos/b.jpeg' } }),
      location(3, { cartProductFamily: { id: 30 } }),
    ]);
    maps.geCartProductFamilyLocations(zone(2)).subscribe(found);
    // No request is open after the third call, so its answer came from the cache.
    network.verify();
    // The first logo changes from /vensa/a.jpg to /vensa/map/a.png, while .jpeg does not match
    // .jpg and stays.
    expect(found.mock.calls[2]).toMatchObject([
      [
        { isExpired: true, cartProductFamily: { logo: '/vensa/map/a.png' } },
        { isExpired: false, cartProductFamily: { logo: '/logos/b.jpeg' } },
        { isExpired: false },
      ],
    ]);
    // The whole map has its own cache key and is still requested after zone 2 was cached.
    maps.geCartProductFamilyLocations().subscribe();
    request('-locations');
  });

  it('scales zones and points to the current size of the picture', async () => {
    const { request } = start();
    const fixture = TestBed.createComponent(MapPage);
    // The component subscribes after the first render; a screen type emitted earlier would be
    // lost.
    await fixture.whenStable();
    const box = (fixture.nativeElement as HTMLElement).firstElementChild;
    const measured = (width: number, height: number) =>
      Object.defineProperties(box, {
        offsetWidth: { value: width, configurable: true },
        offsetHeight: { value: height, configurable: true },
      });
    const page = fixture.componentInstance;

    measured(size.width, size.height);
    isMobile$.next(true);
    request('/zones').flush([zone(1)]);
    // 0.1 × 800 = 80, 0.05 × 600 = 30, 0.55 × 800 = 440 with a floating-point remainder, and 0.45
    // × 600 = 270.
    expect(page.shown().zones).toEqual([[80, 30, 440.00000000000006, 270]]);
    measured(400, 300);
    isMobile$.next(false);
    request('-locations').flush([location(1), location(2)]);
    expect(page.shown().points[0]).toEqual([100, 150]);

    page.openPoint(1);
    page.openPoint(1);
    page.openPoint(2);
    expect(page.shown().open).toEqual([2]);
    // Three clicks, two events: the second click on point 1 found it open.
    expect(track.mock.calls).toEqual([
      [{ tagId: 'Storeloc_2', kValue: 10, value: { place_id: 10 } }],
      [{ tagId: 'Storeloc_2', kValue: 20, value: { place_id: 20 } }],
    ]);
  });

  it('opens one zone at a time, also after a failure', async () => {
    const { request } = start();
    const fixture = TestBed.createComponent(MapPage);
    await fixture.whenStable();
    const page = fixture.componentInstance;
    page.openZone(zone(1));
    page.openZone(zone(2));
    expect(page.shown().picture).toBe('zone-1.svg');
    request('-locations/1').flush(null, { status: 503, statusText: 'Unavailable' });
    // The failed request has released the lock, so the same click now works.
    page.openZone(zone(2));
    request('-locations/2').flush([location(7)]);
    expect(page.shown()).toMatchObject({ picture: 'zone-2.svg', found: [7] });
  });
});
