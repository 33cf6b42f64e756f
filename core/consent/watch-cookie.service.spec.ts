/*
 * Tests how consent, member and URL together switch external scripts and videos on and off. Each
 * test sets the URL if it needs a special one, calls `start` for a service with fake consent and
 * member streams, and then emits decisions through `choose`. Results are read from the real
 * document and from the globals on `window`, which outlive a test and are therefore cleaned up
 * after each one. The services for the single scripts are the real ones, apart from the tag
 * manager's data layer request.
 */
import { provideHttpClient } from '@angular/common/http';
import { Component, ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, of, Subject, throwError } from 'rxjs';
import { PROGRAM_ENVIRONMENT_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { AuthenticationService } from '../session/authentication.service';
import type { AuthenticatedUser } from '../session/user.model';
import { ENVIRONMENT, type Environment } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';
import { CookieService } from './cookie.service';
import type { CookiesAuthorization } from './cookies.model';
import { TagManagerService, type DataLayer } from './outside/tag-manager.service';
import { WatchCookieService } from './watch-cookie.service';

/**
 * Stands behind each route, so that tests can navigate to any path.
 */
@Component({ template: '' })
class Page {}

/**
 * Only the ids matter: consent is stored per member id, and a change of id counts as a change of
 * member.
 */
const ANNA = { id: 7 } as AuthenticatedUser;
const BERT = { id: 8 } as AuthenticatedUser;

/** Anna's decisions by type; Bert has made none. */
const list = (decisions: Record<string, boolean>) =>
  Object.entries(decisions).map(([type, accepted]) => ({
    type,
    required: false,
    state: { [ANNA.id as number]: accepted },
  })) as unknown as CookiesAuthorization[];

/**
 * Entries that are arrays, such as the debug command, fit this type too.
 */
type QueueEntry = Record<string, unknown>;
/**
 * Globals of the external scripts. All are optional, which lets `afterEach` delete them.
 */
const page = window as unknown as {
  _mtm?: QueueEntry[];
  fbq?: { queue: unknown[] };
  _fbq?: unknown;
  hj?: unknown;
  Pastease?: { load: (key: string) => void };
};

describe('WatchCookieService', () => {
  const fetchDataLayer = vi.fn();
  const handleError = vi.fn();
  // Stands in for CookieService: the flag is a plain property, so setting it triggers nothing
  // until the stream emits again.
  let cookies: {
    cookiesAuthorizations$: BehaviorSubject<CookiesAuthorization[] | null>;
    wereCookiesAuthorizationsSet: boolean;
  };
  let member$: BehaviorSubject<AuthenticatedUser | null>;

  beforeEach(() => {
    document.body.innerHTML = '';
    document.head.append(document.createElement('script'));
    // Answers synchronously by default, so a start is complete when the call returns. The reset
    // also drops one-time answers left by an earlier test.
    fetchDataLayer.mockReset().mockReturnValue(of({ value: { programme: 'club' } }));
    handleError.mockReset();
    cookies = {
      cookiesAuthorizations$: new BehaviorSubject<CookiesAuthorization[] | null>(null),
      wereCookiesAuthorizationsSet: true,
    };
    member$ = new BehaviorSubject<AuthenticatedUser | null>(ANNA);
  });

  // Timers, URL, elements and globals are shared by all tests here. A leftover script element or
  // global would look like a service that has already started.
  afterEach(() => {
    vi.useRealTimers();
    history.replaceState(null, '', '/');
    document.querySelectorAll('[id$="-quvo"]').forEach((element) => element.remove());
    for (const name of ['_mtm', 'fbq', '_fbq', 'hj', 'Pastease'] as const) delete page[name];
  });

  // Values passed in override the defaults, since they are spread last. The setting and the
  // translation are in place before the service is created, and the URL must be replaced before
  // this call if a test is to begin on another page.
  function start(environment: Partial<Environment> = {}): WatchCookieService {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', component: Page }]),
        provideTranslateService(),
        {
          provide: ENVIRONMENT,
          useValue: {
            ...PROGRAM_ENVIRONMENT_MOCK,
            tagManagerUrl: 'https://tags.test',
            tagManagerContainerId: 'Ab12Cd34',
            hotjarId: '12',
            hotjarUrl: 'https://recorder.test/c-:id.js',
            facebookPixelId: '34',
            facebookPixelUrl: 'https://pixel.test/events.js',
            mopinionApiKey: '56',
            mopinionUrl: 'https://feedback.test/loader.js',
            ...environment,
          },
        },
        { provide: AuthenticationService, useValue: { user$: member$ } },
        { provide: CookieService, useValue: cookies },
        provideHttpClient(),
        { provide: ErrorHandler, useValue: { handleError } },
      ],
    });
    // Replaced on the instance, before a test can start the tag manager, so no request for the
    // data layer leaves the test.
    TestBed.inject(TagManagerService).fetchDataLayer = fetchDataLayer;
    TestBed.inject(SettingsService).setSetting(PROGRAM_SETTING_MOCK);
    TestBed.inject(TranslateService).setTranslation('fr', {
      ZELBO: { cookies_disclaimer: { hide_video_text: 'Withheld' } },
    });
    TestBed.inject(TranslateService).use('fr');
    return TestBed.inject(WatchCookieService);
  }

  // Undefined means that no element has this id; an element without `src` would give null.
  const source = (id: string) => document.getElementById(id)?.getAttribute('src');
  // Types left out are missing from the list, which differs from a refusal: their switch is not
  // called at all.
  const choose = (decisions: Record<string, boolean>) =>
    cookies.cookiesAuthorizations$.next(list(decisions));

  describe('tag manager', () => {
    it('starts once with the data layer, and reports each page once', async () => {
      const watch = start();
      // Keeps the request pending, so the second call comes before the answer and the third after
      // it. Neither may send another request.
      const answer = new Subject<DataLayer>();
      fetchDataLayer.mockReturnValue(answer);
      watch.mtmEnable();
      watch.mtmEnable();
      answer.next({ value: { programme: 'club' } });
      watch.mtmEnable();
      expect(fetchDataLayer).toHaveBeenCalledOnce();
      expect(source('mtm-quvo')).toBe('https://tags.test/container_Ab12Cd34.js');
      // `beforeEach` has put a script into the head already, so this shows that the container is
      // placed ahead of it.
      expect(document.head.firstElementChild?.id).toBe('mtm-quvo');

      const router = TestBed.inject(Router);
      // The router ignores a navigation to the current URL unless told to reload. The repeated
      // address must still add one entry only, and the last one must have its token masked while
      // the 7 stays.
      for (const address of ['/fr/shop', '/fr/shop', '/fr/autologin/secret/7']) {
        await router.navigateByUrl(address, { onSameUrlNavigation: 'reload' });
      }
      expect(page._mtm).toEqual([
        { 'mtm.startTime': expect.any(Number), event: 'mtm.Start', programme: 'club' },
        ['enableDebugMode'],
        { event: 'urlAfterRedirects', url: '/fr/shop' },
        { event: 'urlAfterRedirects', url: '/fr/autologin/:token/7' },
      ]);
    });

    it.each(['/fr/forgot-password/secret', '/fr/oauth/callback?code=secret&state=1'])(
      'does not start on %s, which contains a token',
      async (address) => {
        // Must precede `start`, so that the token is in the URL when the service is asked to
        // begin.
        history.replaceState(null, '', address);
        start().mtmEnable();
        expect(source('mtm-quvo')).toBeUndefined();
        // Leaving the page is enough: the start requested earlier is made up for without a second
        // `mtmEnable`.
        await TestBed.inject(Router).navigateByUrl('/fr/login');
        expect(source('mtm-quvo')).toBeDefined();
      },
    );

    it('starts on a URL with campaign parameters', () => {
      // Parameter names alone do not hold back the start: `code` does so on the OAuth callback
      // above, but not here.
      history.replaceState(null, '', '/fr?code=SUMMER&token=12');
      start().mtmEnable();
      expect(source('mtm-quvo')).toBeDefined();
    });

    it('does not start after a failed request, but with the next one', () => {
      const watch = start();
      // Fails the first request only; the next one gets the default answer from `beforeEach`.
      fetchDataLayer.mockReturnValueOnce(throwError(() => new Error('down')));
      watch.mtmEnable();
      expect(handleError).toHaveBeenCalledOnce();
      expect(page._mtm).toBeUndefined();
      watch.mtmEnable();
      expect(source('mtm-quvo')).toBeDefined();
    });
  });

  it('applies no consent before a decision, then each change', () => {
    const watch = start();
    // While the flag is false, emitted lists are skipped, even one that accepts a service. Videos
    // stay untouched too.
    cookies.wereCookiesAuthorizationsSet = false;
    document.body.innerHTML = '<iframe src="https://www.youtube.com/embed/1"></iframe>';
    watch.watchForCookiesAuthorizations();
    choose({ facebook: true });
    expect(source('fb-quvo')).toBeUndefined();
    expect(document.querySelector('iframe')).not.toBeNull();

    cookies.wereCookiesAuthorizationsSet = true;
    // The same decision has to be emitted again, because the flag does not notify anyone.
    choose({ facebook: true });
    expect(source('fb-quvo')).toBe('https://pixel.test/events.js');
    expect(page.fbq?.queue).toEqual([
      ['init', '34'],
      ['track', 'PageView'],
    ]);
    // The list says nothing about youtube, and a host without a decision is blocked.
    expect(document.querySelector('iframe')).toBeNull();

    choose({ facebook: false });
    expect(document.querySelectorAll('#fb-quvo, #fb-no-script-quvo')).toHaveLength(0);
    // After a withdrawal, renewed consent on the same page adds no second script element.
    choose({ facebook: true });
    expect(source('fb-quvo')).toBeUndefined();
  });

  it('does not apply a member’s consent to the next one', () => {
    start().watchForCookiesAuthorizations();
    choose({ mopinion: true });
    expect(source('mopinion-quvo')).toBe('https://feedback.test/loader.js');
    // The list stays the same from here on; only the member changes. Without a member, or with
    // Bert, whose id has no entry in `state`, no consent is found and the widget's script goes.
    // Anna's return brings it back.
    member$.next(null);
    expect(source('mopinion-quvo')).toBeUndefined();
    member$.next(ANNA);
    expect(source('mopinion-quvo')).toBeDefined();
    member$.next(BERT);
    expect(source('mopinion-quvo')).toBeUndefined();
  });

  it('delays external scripts, but no videos, while the URL contains a token', async () => {
    history.replaceState(null, '', '/fr/autologin/secret/7');
    const watch = start();
    watch.watchForCookiesAuthorizations();
    // All three are accepted, yet only youtube takes effect, since video hosts are exempt from the
    // check of the address.
    choose({ facebook: true, mopinion: true, youtube: true });
    expect([source('fb-quvo'), source('mopinion-quvo')]).toEqual([undefined, undefined]);
    expect(watch.cookieInitStatus[0].state).toBe(true);

    history.replaceState(null, '', '/fr/shop');
    // No new decision is emitted: the navigation alone makes the service apply the last list
    // again.
    await TestBed.inject(Router).navigateByUrl('/fr/shop');
    expect(source('fb-quvo')).toBe('https://pixel.test/events.js');
    expect(source('mopinion-quvo')).toBe('https://feedback.test/loader.js');
  });

  // The recorder runs on the `home-connected` page, or elsewhere with the app name `tolvar`, and
  // not without an id. The expected address has `:id` replaced by 12.
  it.each([
    ['/nl/home-connected', {}, 'https://recorder.test/c-12.js?sv=6'],
    ['/nl/shop', {}, undefined],
    ['/nl/shop', { appName: 'tolvar' }, 'https://recorder.test/c-12.js?sv=6'],
    ['/home-connected', { hotjarId: '' }, undefined],
  ])('records %s with %o: %s', (address, environment, expected) => {
    history.replaceState(null, '', address);
    start(environment).watchForCookiesAuthorizations();
    choose({ hotjar: true });
    // A second emission must not add a second script. `google` has no switch in the service and is
    // passed over.
    choose({ hotjar: true, google: true });
    expect(source('hj-quvo')).toBe(expected);
    expect(document.querySelectorAll('#hj-quvo')).toHaveLength(expected ? 1 : 0);
    choose({ hotjar: false });
    expect(source('hj-quvo')).toBeUndefined();
  });

  it('blocks videos without consent, also later ones', async () => {
    const watch = start();
    watch.watchForCookiesAuthorizations();
    document.body.innerHTML = `
      <iframe src="https://www.youtube.com/embed/1"></iframe>
      <iframe src="https://player.vimeo.com/video/1" class="film" style="margin:4px"
        width="560" height="315"></iframe>`;
    // The frames were added before this first decision, so they are replaced while it is applied,
    // not by the observer.
    choose({ youtube: true, vimeo: false });
    const frames = () => [...document.querySelectorAll('iframe')].map(({ src }) => src);
    expect(frames()).toEqual(['https://www.youtube.com/embed/1']);
    // The placeholder takes over the frame's class, which makes it findable here. Its width of 560
    // gets the unit px, and the margin comes from the frame's own style.
    const block = document.querySelector<HTMLElement>('.film');
    expect(block?.textContent).toBe('Withheld');
    expect(block?.style).toMatchObject({ width: '560px', height: '315px', margin: '4px' });
    expect(watch.cookieInitStatus).toEqual([
      { name: 'youtube', state: true },
      { name: 'vimeo', state: false },
    ]);

    document.body.innerHTML = '<p><iframe src="https://player.vimeo.com/video/2"></iframe></p>';
    // No decision follows the new content. The mutation observer replaces the frame, and its
    // callback runs after the current code, hence the wait.
    await vi.waitFor(() => expect(frames()).toEqual([]));
  });

  it('retries to open the feedback widget', () => {
    // Has to come before the widget is enabled, or its retries would run on real timers.
    vi.useFakeTimers();
    const watch = start();
    watch.mopinionEnable();
    // Two seconds pass without the global; the retries must survive that and call `load` once it
    // exists.
    vi.advanceTimersByTime(2000);
    const load = vi.fn();
    page.Pastease = { load };
    vi.advanceTimersByTime(3000);
    expect(load.mock.calls).toEqual([['56'], ['56'], ['56']]);
    // Ten more minutes must not bring the total to 60 calls, so the retries have to end by
    // themselves.
    vi.advanceTimersByTime(600_000);
    expect(load.mock.calls.length).toBeLessThan(60);

    watch.mopinionDisable();
    watch.mopinionEnable();
    load.mockClear();
    // Once the survey's elements exist, at most one further call is allowed in ten seconds.
    // Disabling then has to remove both elements, which leaves the body empty.
    document.body.innerHTML = '<div id="surveyContent"></div><p class="mopinion-survey-content">';
    vi.advanceTimersByTime(10_000);
    expect(load.mock.calls.length).toBeLessThan(2);
    watch.mopinionDisable();
    expect(document.body.children).toHaveLength(0);
  });
});
