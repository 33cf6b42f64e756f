/*
 * Tests the tracking service with a fake HTTP backend, a storage in memory and subjects that
 * control consent, login and member. Most tests preset a session id or answer the session request,
 * then examine the JSON body that reaches the tracker. The others cover session renewal, values
 * handed from page to page, and the reporting of visible lists after scrolling.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component, ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { BehaviorSubject, firstValueFrom } from 'rxjs';
import { MemoryStorage } from '../samples/memory-storage';
import { PROGRAM_ENVIRONMENT_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { AuthenticationService } from '../session/authentication.service';
import type { AuthenticatedUser } from '../session/user.model';
import { ENVIRONMENT } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';
import { StorageService } from '../device/storage.service';
import { CookieService } from './cookie.service';
import type { CookiesAuthorization } from './cookies.model';
import { TrackingTags, type EventTrack } from '../events/tracking.model';
import { SESSION_ID_STORAGE_KEY, TrackingService } from './tracking.service';

/**
 * An empty page for the catch-all route, so that tests can navigate to any URL.
 */
@Component({ template: '' })
class Page {}

const SESSION_ADDRESS = 'http://tracker.test/tracker/session/testing';
const EVENT_ADDRESS = 'http://tracker.test/tracker';
/**
 * The id 7 is also the key of her decisions in the consent samples below.
 */
const ANNA = { id: 7, profil_name: 'client' } as AuthenticatedUser;

describe('TrackingService', () => {
  const consents$ = new BehaviorSubject<CookiesAuthorization[] | null>(null);
  const authentication = {
    authenticated$: new BehaviorSubject<boolean | null>(null),
    user$: new BehaviorSubject<AuthenticatedUser | null>(null),
  };
  const handleError = vi.fn();
  let tracking: TrackingService;
  let device: MemoryStorage;
  let network: HttpTestingController;

  // The subjects and the mock outlive a single test, so they are reset here. Login starts as
  // `false`, meaning checked and logged out; with null, events would wait.
  beforeEach(() => {
    consents$.next(null);
    authentication.authenticated$.next(false);
    authentication.user$.next(null);
    handleError.mockReset();
    device = new MemoryStorage();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([{ path: '**', component: Page }]),
        { provide: ENVIRONMENT, useValue: PROGRAM_ENVIRONMENT_MOCK },
        { provide: StorageService, useValue: device },
        { provide: CookieService, useValue: { cookiesAuthorizations$: consents$ } },
        { provide: AuthenticationService, useValue: authentication },
        { provide: ErrorHandler, useValue: { handleError } },
      ],
    });
    // Events take their `apiKey` from this setting.
    TestBed.inject(SettingsService).setSetting(PROGRAM_SETTING_MOCK);
    tracking = TestBed.inject(TrackingService);
    network = TestBed.inject(HttpTestingController);
  });
  // Fake timers from one test must not reach the next. `verify` fails if a test has left a request
  // unclaimed.
  afterEach(() => {
    vi.useRealTimers();
    network.verify();
  });

  // Storage answers asynchronously, so the request is not there yet when the call returns. This
  // retries until exactly one request matches.
  const nextCall = (address: string) => vi.waitFor(() => network.expectOne(address));

  // Sends one event and returns the body as the tracker receives it. The preset id avoids a
  // session request, and the answer that is not JSON shows that the response need not be parsed.
  async function received(event: Partial<EventTrack> = {}): Promise<Record<string, unknown>> {
    device.items.set(SESSION_ID_STORAGE_KEY, 'visit');
    const answer = firstValueFrom(
      tracking.sendTrackToServer({ tagId: TrackingTags.Nav_7, ...event }),
    );
    const call = await nextCall(EVENT_ADDRESS);
    expect(call.request.headers.get('content-type')).toBe('application/json');
    call.flush('no JSON');
    await answer;
    return JSON.parse(call.request.body as string) as Record<string, unknown>;
  }

  it('adds the fields that the tracker expects', async () => {
    // Only `Date` is faked, so real timers keep running. The pattern for the timestamp leaves the
    // last two digits free, which allows up to 99 ms to pass on the clock.
    vi.useFakeTimers({ now: 1_700_000_000_000, toFake: ['Date'] });
    expect(await received()).toEqual({
      utmCampaign: null,
      userId: '-1',
      tagId: 'Nav_7',
      apiKey: 'sample-key',
      programId: '-1',
      kValue: '-1',
      value: '-1',
      device: expect.objectContaining({ pwa: false, ios: false, android: false }),
      currentPage: '/',
      sessionId: 'visit',
      trackerVersion: '2.0.0',
      sourceCampaign: '-1',
      timestamp: expect.stringMatching(/^17000000000\d\d$/),
      profilName: '-1',
      cookiesAuthorizations: [],
    });
  });

  const consent = (id: number, type: string, state: CookiesAuthorization['state']) =>
    ({ id, type, state, required: false }) as CookiesAuthorization;

  // Each row gives the consents, the expected user id and the expected states. Consent to either
  // of two categories reveals the id 7; otherwise the member is reported as "0". A plain `true` is
  // reported as state 1 but does not identify the member, and a decision by member 8 gives null
  // for member 7.
  it.each([
    ['agreed to one of the two', [consent(1, 'quvo', { 7: true })], '7', [1]],
    ['agreed to the other', [consent(1, 'personalization', { 7: true })], '7', [1]],
    ['refused', [consent(1, 'quvo', { 7: false })], '0', [0]],
    ['left it to another member', [consent(1, 'quvo', { 8: true })], '0', [null]],
    ['has a plain consent from before', [consent(1, 'quvo', true)], '0', [1]],
    ['agreed to something else', [consent(1, 'hotjar', { 7: true })], '0', [1]],
  ])('identifies a member who %s by their consent', async (_, consents, userId, states) => {
    authentication.user$.next(ANNA);
    consents$.next(consents);
    const event = await received();
    expect(event).toMatchObject({ userId, profilName: 'client' });
    expect(
      (event['cookiesAuthorizations'] as { state: unknown }[]).map(({ state }) => state),
    ).toEqual(states);
  });

  it('removes sign-in tokens from events', async () => {
    await TestBed.inject(Router).navigateByUrl('/fr/forgot-password/secret?token=secret');
    const event = await received({
      kValue: '/fr/autologin/secret',
      value: { page: '/fr?jwt=secret' },
    });
    // Searching the whole body covers the page, `kValue` and the nested `value` together.
    expect(JSON.stringify(event)).not.toContain('secret');
    expect(event['currentPage']).toContain('/fr/forgot-password/');
  });

  it('waits for the sign-in check, and reads page and campaign when it sends', async () => {
    authentication.authenticated$.next(null);
    const event = received();
    // Lets the pending storage promises finish, so that only the login check can still hold the
    // event back.
    await new Promise((resolve) => setTimeout(resolve));
    network.expectNone(EVENT_ADDRESS);
    // Page and campaign change while the event waits. The body must show the new values, not those
    // from the time of the call.
    await TestBed.inject(Router).navigateByUrl('/nl/shop?page=2');
    tracking.utmCampaign$.next('spring');
    authentication.authenticated$.next(false);
    expect(await event).toMatchObject({ currentPage: '/nl/shop?page=2', utmCampaign: 'spring' });
  });

  it('sends earlier events at the start, with their campaign', async () => {
    // Nothing is subscribed yet, so the event must be replayed once `startTracking` has a session.
    tracking.track({ tagId: TrackingTags.Nav_7, kValue: 'early', sourceCampaign: 'mail' });
    tracking.startTracking();
    (await nextCall(SESSION_ADDRESS)).flush(42);
    const early = await nextCall(EVENT_ADDRESS);
    expect(JSON.parse(early.request.body as string)).toMatchObject({
      kValue: 'early',
      sessionId: 42,
      sourceCampaign: 'mail',
    });
    // The failure is reported once, and the stream must survive it: the next event is still sent.
    early.flush('', { status: 500, statusText: 'down' });
    expect(handleError).toHaveBeenCalledOnce();

    // "-1" means no campaign, so it must not replace "mail" from the first event.
    tracking.track({ tagId: TrackingTags.Nav_7, sourceCampaign: '-1' });
    const late = await nextCall(EVENT_ADDRESS);
    expect(JSON.parse(late.request.body as string)).toMatchObject({ sourceCampaign: 'mail' });
  });

  it('extends the session with each event, and replaces an expired one', async () => {
    device.items.set(SESSION_ID_STORAGE_KEY, 'old');
    expect(await firstValueFrom(tracking.refreshSession())).toBe('old');
    // Two hours: 2 × 60 × 60 × 1000 = 7,200,000 ms.
    expect(device.lifetimes.get(SESSION_ID_STORAGE_KEY)).toBe(7_200_000);

    const reset = firstValueFrom(tracking.resetSession());
    const call = await nextCall(SESSION_ADDRESS);
    // The old id must be gone from storage before the new one arrives.
    expect(device.items.has(SESSION_ID_STORAGE_KEY)).toBe(false);
    call.flush('new');
    expect(await reset).toBe('new');
    expect([tracking.sessionId, device.items.get(SESSION_ID_STORAGE_KEY)]).toEqual(['new', 'new']);
  });

  it('requests one session for concurrent events', async () => {
    // The second round shows that a finished request is not reused. Clearing the storage forces
    // the service to ask for a session again.
    for (const id of ['first', 'second']) {
      device.items.clear();
      const sessions = [1, 2, 3].map(() => firstValueFrom(tracking.refreshSession()));
      (await nextCall(SESSION_ADDRESS)).flush(id);
      expect(await Promise.all(sessions)).toEqual([id, id, id]);
    }
  });

  it('uses a random digit if the tracker does not respond', async () => {
    const refused = firstValueFrom(tracking.getSession());
    network.expectOne(SESSION_ADDRESS).flush('', { status: 503, statusText: 'down' });
    expect(await refused).toMatch(/^[0-6]$/);

    // The timers must be faked before the call, because the ten-second limit starts on
    // subscription.
    vi.useFakeTimers();
    const silent = firstValueFrom(tracking.getSession());
    // Claims the request without answering it, so that `verify` does not fail afterwards.
    network.expectOne(SESSION_ADDRESS);
    vi.advanceTimersByTime(10_000);
    expect(await silent).toMatch(/^[0-6]$/);
  });

  it('returns a tracking value once', async () => {
    const read = () => firstValueFrom(tracking.getAndResetTrackingValue(TrackingTags.Nav_6));
    tracking.trackingValues[TrackingTags.Nav_6].next({ source: 'covering' });
    // The first read takes the value and leaves an empty slot for the second.
    expect([await read(), await read()]).toEqual([{ source: 'covering' }, null]);
    await expect(
      firstValueFrom(tracking.getAndResetTrackingValue(TrackingTags.Nav_7)),
    ).rejects.toThrow('Le tracking demandé');
  });

  it('tracks visible lists one second after scrolling', () => {
    vi.useFakeTimers();
    const list = (top: number) => {
      const element = document.createElement('div');
      // A fixed rectangle lets the test decide where the list lies in the window.
      element.getBoundingClientRect = () => new DOMRect(0, top, 100, 100);
      const component = { sendTrack: vi.fn() };
      tracking.registerPartnersList(element, component);
      // Called for both lists, but the second call finds the existing listener and adds none.
      tracking.startThumbnailItemScrollTracking();
      return { element, ...component };
    };
    // The first list reaches one pixel into the window; the second starts exactly at its lower
    // edge and so counts as invisible.
    const seen = list(window.innerHeight - 1);
    const below = list(window.innerHeight);

    // The second scroll, at 999 ms, restarts the pause. After another 999 ms nothing may have been
    // sent; the last millisecond completes the pause.
    document.dispatchEvent(new Event('scroll'));
    vi.advanceTimersByTime(999);
    document.dispatchEvent(new Event('scroll'));
    vi.advanceTimersByTime(999);
    expect(seen.sendTrack).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(seen.sendTrack).toHaveBeenCalledOnce();
    expect(below.sendTrack).not.toHaveBeenCalled();

    // Stopping after the first removal changes nothing, because one list is still registered. Only
    // the second stop ends the listener.
    for (const { element } of [below, seen]) {
      tracking.unregisterPartnersList(element);
      tracking.stopThumbnailItemScrollTracking();
    }
    expect(tracking.scrollSubscription).toBeUndefined();
  });
});
