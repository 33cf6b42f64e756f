/*
 * Collects tracking events, completes them with member, page, device, campaign and consent, and
 * posts them to the tracker. `track` only puts an event into a replaying stream; `startTracking`
 * obtains a session and then sends what has collected and what follows. The session id lives both
 * in memory and in storage, where each sent event extends its lifetime. The service also hands
 * values from one page to the next and reports partner lists that are visible once scrolling
 * pauses.
 */
import { DOCUMENT } from '@angular/common';
import { BreakpointObserver } from '@angular/cdk/layout';
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  concatMap,
  debounceTime,
  defer,
  filter,
  finalize,
  fromEvent,
  map,
  of,
  ReplaySubject,
  share,
  switchMap,
  take,
  throwError,
  timeout,
  type Observable,
  type Subscription,
} from 'rxjs';
import { reportedAddress } from '../addresses/reported-address';
import { asText, type Reader } from '../api/answer-readers';
import { ProgrammeApi } from '../api/programme-api';
import { AuthenticationService } from '../session/authentication.service';
import type { AuthenticatedUser } from '../session/user.model';
import { ResponsiveService } from '../device/responsive.service';
import { ENVIRONMENT } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';
import { StorageService } from '../device/storage.service';
import { CookieService } from './cookie.service';
import { decisionBy, type CookiesAuthorization } from './cookies.model';
import { TrackingTags, type EventTrack, type TrackerSessionId } from '../events/tracking.model';
import { VisibilityService } from './visibility.service';

export const SESSION_ID_STORAGE_KEY = 'trackingSessionId';
const TRACKER_VERSION = '2.0.0';
const SESSION_TIMEOUT = 10_000;
const SCROLL_PAUSE = 1000;

/**
 * Returns the id itself and not its text, so a numeric 42 stays a number in the events.
 */
const asSessionId: Reader<TrackerSessionId> = (id) =>
  asText(id) ? (id as TrackerSessionId) : undefined;

/** A list of partner tiles that reports the visible ones */
export interface TrackedList {
  sendTrack(): void;
}

/** The fields of a ticket shop cart that events contain */
interface TicketCart {
  cart?: Partial<
    Record<'cart_id' | 'cart_total' | 'cart_state' | 'cart_transaction_status', unknown>
  > | null;
  cart_detail: readonly Partial<
    Record<'article_id' | 'article_name' | 'quantity' | 'article_quvo_price', unknown>
  >[];
}

/** Data that one page passes to the next for its tracking event */
export type HandOver = Record<string, unknown>;
/**
 * Only these tags have a slot in `trackingValues`.
 */
type HandOverTag = TrackingTags.Nav_6 | TrackingTags.Shop_1;

/** Adds user, page and device to tracking events and sends them to the tracker. */
@Injectable({ providedIn: 'root' })
export class TrackingService {
  private readonly api = inject(ProgrammeApi);
  private readonly storage = inject(StorageService);
  private readonly settings = inject(SettingsService);
  private readonly cookies = inject(CookieService);
  private readonly authentication = inject(AuthenticationService);
  private readonly responsive = inject(ResponsiveService);
  private readonly breakpoints = inject(BreakpointObserver);
  private readonly router = inject(Router);
  private readonly document = inject(DOCUMENT);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly environment = inject(ENVIRONMENT);

  /** Lifetime of the session id after the last event, in milliseconds */
  readonly defaultExpiryOffset = 2 * 60 * 60 * 1000;

  readonly responsiveStateIosKeys: readonly string[] = ['iphone', 'ipad'];
  readonly responsiveStateAndroidKeys: readonly string[] = ['android mobile', 'android tablet'];

  /**
   * Set by `keepSession` and read when an event is completed. It is not cleared when the stored id
   * expires, so `refreshSession` relies on the storage instead.
   */
  sessionId?: TrackerSessionId;
  /**
   * The session request under way, if there is one.
   */
  private comingSession?: Observable<TrackerSessionId>;

  readonly utmCampaign$ = new BehaviorSubject('');
  readonly sourceCampaign$ = new BehaviorSubject<string | null>(null);

  /** Replays the events that were raised before sending started. */
  readonly eventTracks$ = new ReplaySubject<EventTrack>();

  /** Data for the next page, by the tag of its event */
  readonly trackingValues: Record<HandOverTag, BehaviorSubject<HandOver | null>> = {
    [TrackingTags.Nav_6]: new BehaviorSubject<HandOver | null>(null),
    [TrackingTags.Shop_1]: new BehaviorSubject<HandOver | null>(null),
  };

  readonly registeredListsToTrack: { list: Element; component: TrackedList }[] = [];
  scrollSubscription?: Subscription;

  track(eventTrack: EventTrack): void {
    const { sourceCampaign } = eventTrack;
    // "-1" means no campaign and must not replace a known one. The campaign is set before the
    // event is emitted, because sending reads it from `sourceCampaign$` first.
    if (sourceCampaign && sourceCampaign !== '-1') this.sourceCampaign$.next(sourceCampaign);
    this.eventTracks$.next(eventTrack);
  }

  /** Called once per page load. */
  startTracking(): void {
    // Events are subscribed to only once an id is there, whether it was known or had to be
    // requested.
    const session$ = this.sessionId ? of(this.sessionId) : this.obtainSession();
    session$.pipe(switchMap(() => this.eventTracks$)).subscribe({
      next: (eventTrack) =>
        this.sendTrackToServer(eventTrack).subscribe({
          // Each event has its own subscription, so one failed request is reported without ending
          // the stream of later events.
          error: (error: unknown) => this.errorHandler.handleError(error),
        }),
      error: (error: unknown) => this.errorHandler.handleError(error),
    });
  }

  /** Page, time and consent are read when the event is sent. */
  sendTrackToServer(eventTrack: EventTrack): Observable<unknown> {
    // `combineLatest` waits until each source has emitted, and a login state of null is filtered
    // out, so nothing is sent before the login check. `refreshSession` sets the session id before
    // the event is completed. `take(1)` keeps later changes of consent or member from sending the
    // event again.
    return combineLatest([
      this.cookies.cookiesAuthorizations$,
      this.settings.getSetting(),
      this.authentication.authenticated$.pipe(filter((authenticated) => authenticated !== null)),
      this.authentication.user$,
      this.refreshSession(),
    ]).pipe(
      take(1),
      switchMap(([consents, { apiKey }, , member]) => {
        // The replacer visits nested strings too, so an address deep inside `value` also passes
        // through `reportedAddress`. The body is already a string, hence the explicit content type
        // below.
        const body = JSON.stringify(
          this.completeEvent(eventTrack, apiKey, member, consents ?? []),
          (_, value: unknown) => (typeof value === 'string' ? reportedAddress(value) : value),
        );
        return this.api.report(`${this.environment.trackerUrl}/tracker`, body, {
          'Content-Type': 'application/json',
        });
      }),
    );
  }

  /** Falls back to a random digit. */
  getSession(): Observable<TrackerSessionId> {
    // An error response or ten seconds of silence leads to a digit from "0" to "6", so callers get
    // an id instead of an error.
    const { trackerUrl, env } = this.environment;
    return this.api.get(`${trackerUrl}/tracker/session/${env}`, asSessionId).pipe(
      timeout(SESSION_TIMEOUT),
      catchError(() => of(String(Math.floor(Math.random() * 7)))),
    );
  }

  /**
   * Passes no lifetime to the storage, unlike `refreshSession`, and sends its own request instead
   * of sharing the one of `obtainSession`.
   */
  getSessionId(): Observable<TrackerSessionId> {
    return this.storedSession().pipe(
      switchMap((stored) => (stored ? of(stored) : this.getSession())),
      concatMap((id) => this.keepSession(id, undefined)),
    );
  }

  /** Replaces the session, even if it is still valid. */
  resetSession(): Observable<TrackerSessionId> {
    // The stored id is removed before a new one is requested. `defer` delays the removal until
    // someone subscribes.
    return defer(() => this.storage.removeItem(SESSION_ID_STORAGE_KEY)).pipe(
      switchMap(() => this.obtainSession()),
    );
  }

  /** Extends the session, or requests a new one if it has expired. */
  refreshSession(expiryOffset = this.defaultExpiryOffset): Observable<TrackerSessionId> {
    // `expiryOffset` applies only to an id found in storage. A newly requested one gets the
    // default lifetime.
    return this.storedSession().pipe(
      switchMap((stored) =>
        stored ? this.keepSession(stored, expiryOffset) : this.obtainSession(),
      ),
    );
  }

  /** Emits the data once: the next call gets null. */
  getAndResetTrackingValue(tag: EventTrack['tagId']): Observable<HandOver | null> {
    // The check also narrows the type of `tag`, so that it can index `trackingValues`.
    if (tag !== TrackingTags.Nav_6 && tag !== TrackingTags.Shop_1) {
      return throwError(
        () =>
          new Error(
            "Le tracking demandé n'est pas disponible dans le tableau d'échange de valeurs...",
          ),
      );
    }
    // The slot is replaced, not emptied: the caller keeps the old subject with its value and sees
    // nothing written later. Writers must therefore look up `trackingValues[tag]` each time and
    // not hold on to a subject.
    const slot = this.trackingValues[tag];
    this.trackingValues[tag] = new BehaviorSubject<HandOver | null>(null);
    return slot.asObservable();
  }

  registerPartnersList(list: Element, component: TrackedList): void {
    this.registeredListsToTrack.push({ list, component });
  }

  unregisterPartnersList(list: Element): void {
    const index = this.registeredListsToTrack.findIndex((registered) => registered.list === list);
    // Without the check, an index of -1 would make `splice` remove the last registered list.
    if (index >= 0) this.registeredListsToTrack.splice(index, 1);
  }

  /** Uses one scroll listener for all registered lists. */
  startThumbnailItemScrollTracking(): void {
    // The pause restarts with each scroll event, so lists passed during a long scroll are not
    // reported, only those visible at its end.
    this.scrollSubscription ??= fromEvent(this.document, 'scroll', { passive: true })
      .pipe(debounceTime(SCROLL_PAUSE))
      .subscribe(() => this.sendTracksForVisibleLists());
  }

  stopThumbnailItemScrollTracking(): void {
    // A list must be unregistered before this call; while one remains, the shared listener stays.
    // Clearing the field lets a later start create a new listener.
    if (this.registeredListsToTrack.length) return;
    this.scrollSubscription?.unsubscribe();
    this.scrollSubscription = undefined;
  }

  sendTracksForVisibleLists(): void {
    this.registeredListsToTrack
      .filter(({ list }) => VisibilityService.isElementPartiallyInViewport(list))
      .forEach(({ component }) => component.sendTrack());
  }

  /**
   * With a null cart, its four fields are undefined and drop out of the JSON, while the products
   * are still listed.
   */
  getVensaCartTrack({ cart, cart_detail }: TicketCart) {
    return {
      id: cart?.cart_id,
      total: cart?.cart_total,
      state: cart?.cart_state,
      status: cart?.cart_transaction_status,
      products: cart_detail.map((line) => ({
        id: line.article_id,
        title: line.article_name,
        quantity: line.quantity,
        priceQuvo: line.article_quvo_price,
      })),
    };
  }

  /**
   * `defer` reads the storage at each subscription, so a stream built earlier still sees the
   * current id.
   */
  private storedSession(): Observable<TrackerSessionId | null> {
    return defer(() => this.storage.getItem<TrackerSessionId>(SESSION_ID_STORAGE_KEY));
  }

  /** Concurrent calls share one request. */
  private obtainSession(): Observable<TrackerSessionId> {
    // The stream is kept while its request runs, so three simultaneous refreshes cause one request
    // and get the same id. `finalize` stands before `share` and so runs once for all subscribers,
    // when the request ends or the last of them leaves. The next call then starts a new request.
    return (this.comingSession ??= this.getSession().pipe(
      concatMap((id) => this.keepSession(id, this.defaultExpiryOffset)),
      finalize(() => (this.comingSession = undefined)),
      share(),
    ));
  }

  private keepSession(id: TrackerSessionId, lifetime?: number): Observable<TrackerSessionId> {
    // The id is in memory at once, but the stream emits only after the storage has accepted it. If
    // writing fails, the stream fails too.
    this.sessionId = id;
    return defer(() => this.storage.setItem(SESSION_ID_STORAGE_KEY, id, lifetime)).pipe(
      map(() => id),
    );
  }

  /** Fields without a value are left out of the JSON. */
  private completeEvent(
    eventTrack: EventTrack,
    apiKey: string,
    member: AuthenticatedUser | null,
    consents: readonly CookiesAuthorization[],
  ) {
    // `||` treats an empty string or a zero like a missing value: a `kValue` of '' is sent as
    // "-1". The campaign in `sourceCampaign$` comes before the event's own, so "mail" is still
    // sent with an event that carries "-1".
    return {
      utmCampaign: this.utmCampaign$.value || null,
      userId: this.reportedMember(member, consents),
      tagId: eventTrack.tagId,
      apiKey,
      programId: '-1',
      kValue: eventTrack.kValue || '-1',
      value: eventTrack.value || '-1',
      device: this.device(),
      currentPage: this.router.url,
      sessionId: this.sessionId,
      trackerVersion: TRACKER_VERSION,
      sourceCampaign: this.sourceCampaign$.value || eventTrack.sourceCampaign || '-1',
      timestamp: String(Date.now()),
      profilName: member ? member.profil_name : '-1',
      cookiesAuthorizations: consents.map((category) => ({
        id: category.id,
        required: category.required,
        state: this.reportedState(category, member),
        type: category.type,
        dateAuthorization: category.dateAuthorization,
      })),
    };
  }

  /** Members are identified only with their consent. */
  private reportedMember(
    member: AuthenticatedUser | null,
    consents: readonly CookiesAuthorization[],
  ): string {
    // There are three results: "-1" without a member, "0" for a member who has not agreed, and the
    // id for one who has.
    if (!member) return '-1';
    // Consent to one of the two categories is enough. A category that is absent from the list
    // counts as not agreed.
    const agreed = ['quvo', 'personalization'].some((type) => {
      const category = consents.find((consent) => consent.type === type);
      return category && decisionBy(member.id, category);
    });
    return agreed && member.id ? String(member.id) : '0';
  }

  private reportedState(category: CookiesAuthorization, member: AuthenticatedUser | null) {
    // A plain boolean is reported as it is, whoever is logged in. Otherwise only this member's own
    // decision counts: `{ 7: false }` gives 0 for member 7, and `{ 8: true }` gives null.
    const decision =
      typeof category.state === 'boolean' ? category.state : decisionBy(member?.id, category);
    // Null keeps "not decided" apart from "refused", which is 0.
    return decision === undefined ? null : Number(decision);
  }

  private device() {
    // An unknown device becomes an empty string, which is in neither list, so `ios` and `android`
    // are both false.
    const standard = this.responsive.standardDevice() ?? '';
    return {
      pwa: this.breakpoints.isMatched('(display-mode: standalone)'),
      browser: this.responsive.browserName(),
      userAgent: this.responsive.getUserAgent(),
      mobile: this.responsive.getMobile(),
      tablet: this.responsive.getTablet(),
      desktop: this.responsive.getDesktop(),
      bot: this.responsive.isBot(),
      ios: this.responsiveStateIosKeys.includes(standard),
      android: this.responsiveStateAndroidKeys.includes(standard),
    };
  }
}
