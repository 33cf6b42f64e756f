/*
 * Checks the consent and tracking effects against a real NgRx store, with their services replaced
 * by mocks. Each test dispatches actions, lets the mocks answer, fail or stay silent, and then
 * reads the resulting state, the loader or the recorded calls. Much of it concerns streams that
 * must outlive an error, and the order in which consent, session and events arrive. The mocks are
 * shared within each group, so they are reset before each test, and time is faked where delays
 * matter.
 */
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { NEVER, of, Subject, throwError, type Observable } from 'rxjs';
import { PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { LoginCheckSuccess } from '../session/login.actions';
import { GetUserSuccess, MemberArrived } from '../session/user.actions';
import { userReducers } from '../session/user.reducer';
import { LoaderService } from '../screens/loader.service';
import { SettingsService } from '../programme/settings.service';
import { SourceCampaignService } from './source-campaign.service';
import { CookieService } from './cookie.service';
import {
  InitializeCookies,
  InitializeCookiesFailure,
  InitializeCookiesSuccess,
  SaveCookies,
  ToggleCookie,
} from './cookies.actions';
import { CookiesEffect } from './cookies.effect';
import type { CookiesAuthorization } from './cookies.model';
import { cookiesReducer } from './cookies.reducer';
import { InitializeTracking, ResetTracking, SendTrack } from '../events/tracking.actions';
import { TrackingEffect } from './tracking.effect';
import { TrackingTags } from '../events/tracking.model';
import { trackingReducer } from './tracking.reducer';
import { TrackingService } from './tracking.service';
import { WatchCookieService } from './watch-cookie.service';

describe('CookiesEffect', () => {
  const list = (type: string) => [{ type }] as CookiesAuthorization[];
  const cookies = {
    wereCookiesAuthorizationsSet: true,
    initializeCookiesAuthorizations: vi.fn<(visitor: boolean) => Observable<unknown>>(),
    saveCookiesAuthorizations: vi.fn<() => Observable<unknown>>(),
    toggleCookie: vi.fn(),
  };
  const watch = { mtmEnable: vi.fn(), watchForCookiesAuthorizations: vi.fn() };
  let store: Store;

  const covered = () => TestBed.inject(LoaderService).loadingState$.value.full;
  // The store is injected without a state type, hence the cast. The signal is read at once, so
  // each call gives the state of that moment.
  const slice = () => store.selectSignal((state) => (state as { cookies: unknown }).cookies)();

  beforeEach(() => {
    // The mocks live as long as the group, so answers queued with mockReturnValueOnce but not used
    // would otherwise leak into the next test.
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideStore({ cookies: cookiesReducer }),
        provideEffects(CookiesEffect),
        { provide: CookieService, useValue: cookies },
        { provide: WatchCookieService, useValue: watch },
      ],
    });
    store = TestBed.inject(Store);
    // The loader has to be covered at the start: otherwise the tests that expect it to be hidden
    // would pass without the effect doing anything.
    TestBed.inject(LoaderService).addVoter('cookies', true);
    TestBed.inject(SettingsService).setSetting(PROGRAM_SETTING_MOCK);
  });

  it('waits for the record of a member whose sign-in answered no id', () => {
    // An answer that never comes keeps the initialization pending, so the test sees the call
    // alone.
    cookies.initializeCookiesAuthorizations.mockReturnValue(NEVER);
    store.dispatch(MemberArrived({ way: 'password', userId: null }));
    expect(cookies.initializeCookiesAuthorizations).not.toHaveBeenCalled();
    store.dispatch(GetUserSuccess({ id: 7 }));
    // The first argument false says that this is no visitor. The id 7 comes from the user's
    // record, as the sign-in brought null.
    expect(cookies.initializeCookiesAuthorizations).toHaveBeenCalledExactlyOnceWith(false, 7);
  });

  it('hides the loader after a failure, and handles the next initialization', () => {
    cookies.initializeCookiesAuthorizations.mockReturnValueOnce(throwError(() => new Error()));
    store.dispatch(InitializeCookies({ requiredOnly: true }));
    expect(covered()).toBe(false);
    // The state counts as initialized even after a failure, but holds no list. Views can thus tell
    // a failed start from one that is still running.
    expect(slice()).toEqual({ cookiesInitialized: true });
    expect(watch.watchForCookiesAuthorizations).not.toHaveBeenCalled();
    // After a failure, mtmEnable still runs, while watching for authorizations does not start.
    expect(watch.mtmEnable).toHaveBeenCalledOnce();

    // A second initialization succeeds only if the error was caught inside the inner stream. Had
    // it reached the outer one, the effect would have ended there.
    cookies.initializeCookiesAuthorizations.mockReturnValueOnce(of(list('a')));
    store.dispatch(InitializeCookies({ requiredOnly: false, userId: 7 }));
    expect(slice()).toMatchObject({ cookiesAuthorizations: list('a') });
    expect(watch.watchForCookiesAuthorizations).toHaveBeenCalledOnce();
  });

  it('hides the loader after a timeout', () => {
    vi.useFakeTimers();
    // Restores real timers even if an expectation fails halfway.
    onTestFinished(() => void vi.useRealTimers());
    cookies.initializeCookiesAuthorizations.mockReturnValueOnce(NEVER);
    store.dispatch(InitializeCookies({ requiredOnly: true }));
    // After 9 seconds the loader still covers the page, and after 9 + 1 = 10 seconds it must be
    // gone. The fake timers have to be in place before the dispatch that starts the timeout.
    vi.advanceTimersByTime(9000);
    expect(covered()).toBe(true);
    vi.advanceTimersByTime(1000);
    expect(covered()).toBe(false);
  });

  it("hides the loader once if a sign-in cancels the visitor's initialization", () => {
    // Subjects let the test choose when each answer arrives, here the visitor's after the member's
    // request has begun.
    const visitor = new Subject<unknown>();
    const member = new Subject<unknown>();
    cookies.initializeCookiesAuthorizations.mockReturnValueOnce(visitor);
    cookies.initializeCookiesAuthorizations.mockReturnValueOnce(member);
    store.dispatch(InitializeCookies({ requiredOnly: true }));
    store.dispatch(InitializeCookies({ requiredOnly: false, userId: 7 }));
    // This answer belongs to the cancelled initialization: it must neither uncover the page nor
    // reach the state. Only the member's answer does both.
    visitor.next(list('visitor'));
    expect(covered()).toBe(true);
    member.next(list('member'));
    expect(covered()).toBe(false);
    expect(slice()).toMatchObject({ cookiesAuthorizations: list('member') });
  });

  it('handles further actions after a failure', () => {
    // The first save fails and the second succeeds, which shows that the effect still listens
    // after an error.
    cookies.saveCookiesAuthorizations.mockReturnValueOnce(throwError(() => new Error()));
    cookies.saveCookiesAuthorizations.mockReturnValueOnce(of(list('saved')));
    store.dispatch(SaveCookies({ userId: 7 }));
    expect(slice()).toEqual({ cookiesInitialized: false });
    store.dispatch(SaveCookies({ userId: 7 }));
    expect(slice()).toMatchObject({ whereCookiesAuthorizationsSet: true });

    // Thrown synchronously, not through an observable, so a catchError on a returned stream would
    // not see it.
    cookies.toggleCookie.mockImplementation(() => {
      throw new Error('A required cookie cannot be toggled.');
    });
    // NgRx resubscribes a failed effect ten times by default and then gives up. Twelve clicks
    // therefore all reach the service only if the effect handles the error itself.
    for (let click = 0; click < 12; click++) store.dispatch(ToggleCookie({ cookieId: 1 }));
    expect(cookies.toggleCookie).toHaveBeenCalledTimes(12);
  });
});

describe('TrackingEffect', () => {
  const event = (kValue: string) => ({ tagId: TrackingTags.Nav_12, kValue });
  const tracking = {
    refreshSession: vi.fn<() => Observable<string>>(),
    resetSession: vi.fn<() => Observable<string>>(),
    startTracking: vi.fn(),
    track: vi.fn(),
  };
  const campaigns = { removeSourceCampaign: vi.fn() };
  let store: Store;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.resetAllMocks();
    // Has to follow the reset, which removes the answers of the mocks. Tests that need a failing
    // session override it later.
    tracking.refreshSession.mockReturnValue(of('session'));
    TestBed.configureTestingModule({
      providers: [
        provideStore({ cookies: cookiesReducer, tracking: trackingReducer, user: userReducers }),
        provideEffects(TrackingEffect),
        { provide: TrackingService, useValue: tracking },
        { provide: SourceCampaignService, useValue: campaigns },
      ],
    });
    store = TestBed.inject(Store);
  });
  afterEach(() => vi.useRealTimers());

  // Lists the kValue of each tracked event in the order of the calls, so one comparison checks
  // both content and order.
  const sent = () => tracking.track.mock.calls.map(([{ kValue }]) => kValue);

  it('queues events until there is a session, then sends them in order', () => {
    // A failed initialization also settles the consent question. What holds the events back here
    // is the missing session alone.
    store.dispatch(InitializeCookiesFailure());
    store.dispatch(SendTrack(event('first')));
    vi.advanceTimersByTime(1000);
    store.dispatch(SendTrack(event('second')));
    vi.advanceTimersByTime(1000);
    expect(sent()).toEqual([]);

    store.dispatch(InitializeTracking());
    expect(tracking.startTracking).toHaveBeenCalledOnce();
    store.dispatch(SendTrack(event('third')));
    // Sending waits for 100 ms: nothing leaves after 99, and the next millisecond releases all
    // three events, oldest first.
    vi.advanceTimersByTime(99);
    expect(sent()).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(sent()).toEqual(['first', 'second', 'third']);

    // Forgets the call made for the first batch, so that the count below covers the second batch
    // alone.
    tracking.refreshSession.mockClear();
    store.dispatch(SendTrack(event('fourth')));
    // The fifth event comes 50 ms after the fourth, and both are out at 100 ms. The delay thus
    // runs from the first event of a batch; if each event restarted it, they would leave at 150
    // ms. One batch renews the session once.
    vi.advanceTimersByTime(50);
    store.dispatch(SendTrack(event('fifth')));
    vi.advanceTimersByTime(50);
    expect(sent()).toHaveLength(5);
    expect(tracking.refreshSession).toHaveBeenCalledOnce();
  });

  it('renews the session with any change of the store', () => {
    store.dispatch(InitializeCookiesFailure());
    store.dispatch(InitializeTracking());
    // Lets the start of tracking settle before the calls are cleared, so that the count shows what
    // the later actions cause.
    vi.advanceTimersByTime(100);
    tracking.refreshSession.mockClear();
    store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'token' }));
    store.dispatch({ type: 'changes nothing' });
    vi.advanceTimersByTime(100);
    // Both actions fall into one window of 100 ms and give one renewal. With no event queued,
    // nothing is tracked.
    expect(tracking.refreshSession).toHaveBeenCalledOnce();
    expect(sent()).toEqual([]);
  });

  it.each([
    InitializeCookiesFailure(),
    InitializeCookiesSuccess({ cookiesAuthorizations: [], wereCookiesAuthorizationsSet: true }),
  ])('queues events until the consent is known: $type', (known) => {
    // Here the session comes first and the consent last, the reverse of the queue test above.
    // Either outcome of the initialization releases the event.
    store.dispatch(InitializeTracking());
    store.dispatch(SendTrack(event('first')));
    vi.advanceTimersByTime(1000);
    expect(sent()).toEqual([]);
    store.dispatch(known);
    vi.advanceTimersByTime(100);
    expect(sent()).toEqual(['first']);
  });

  it('sends nothing from a partner preview', () => {
    store.dispatch(InitializeCookiesFailure());
    store.dispatch(InitializeTracking());
    // The second argument, true, marks this sign-in as a preview. Consent and session are both
    // present, so it is the one thing that can hold the event back.
    store.dispatch(LoginCheckSuccess({ token: 'token' } as never, true));
    store.dispatch(SendTrack(event('preview')));
    vi.advanceTimersByTime(1000);
    expect(sent()).toEqual([]);
  });

  it('sends nothing without a session', () => {
    store.dispatch(InitializeCookiesFailure());
    tracking.refreshSession.mockReturnValue(throwError(() => new Error('no storage')));
    store.dispatch(InitializeTracking());
    // Repeated on purpose: after the failure, a second start must not ask for a session again, as
    // the single call below shows.
    store.dispatch(InitializeTracking());
    store.dispatch(SendTrack(event('lost')));
    vi.advanceTimersByTime(1000);
    expect(tracking.refreshSession).toHaveBeenCalledOnce();
    expect(tracking.startTracking).not.toHaveBeenCalled();
    expect(sent()).toEqual([]);
  });

  it('starts a new session without campaign for the next member', () => {
    // The first reset fails and the second succeeds. The campaign is removed only with a new
    // session, so a failed reset leaves it in place.
    tracking.resetSession.mockReturnValueOnce(throwError(() => new Error('no storage')));
    tracking.resetSession.mockReturnValueOnce(of('another'));
    store.dispatch(ResetTracking());
    expect(campaigns.removeSourceCampaign).not.toHaveBeenCalled();
    store.dispatch(ResetTracking());
    expect(campaigns.removeSourceCampaign).toHaveBeenCalledOnce();
    const session = store.selectSignal((state) => (state as { tracking: unknown }).tracking);
    expect(session()).toEqual({ sessionId: 'another' });
  });
});
