import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { GuardsCheckStart, provideRouter, Router, type Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store, type Action } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, filter, firstValueFrom, NEVER } from 'rxjs';
import { InitializeCookies } from '../consent/cookies.actions';
import { TrackingService } from '../consent/tracking.service';
import { RewardPointsService } from '../points/reward-points.service';
import { MemoryStorage } from '../samples/memory-storage';
import {
  PROGRAM_DEFINITION_MOCK,
  PROGRAM_ENVIRONMENT_MOCK,
  PROGRAM_SETTING_MOCK,
} from '../samples/program.samples';
import {
  AutoLogin,
  LoginCheck,
  LoginCheckFailure,
  LoginCheckSuccess,
  NewsletterLogin,
  OAuthLogin,
  OtpRedirect,
  SimpleLogin,
  TeaserLogin,
} from '../session/login.actions';
import { LogoutFailure, LogoutSuccess } from '../session/logout.actions';
import { settle } from '../session/session.testing';
import { GetUserSuccess, UpdateLastLogin } from '../session/user.actions';
import { APP_REDUCERS } from './app-reducers';
import { ENVIRONMENT } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';
import { TemplateService } from '../screens/template.service';
import { SetupService } from './setup.service';
import { StorageService } from '../device/storage.service';

@Component({ template: '' })
class PageComponent {}

/**
 * Returns a new route object, so a guard or data can be spread onto it.
 */
const page = (path: string) => ({ path, component: PageComponent });
/**
 * Behind a NEVER guard, NavigationEnd does not come, so a sign-in expected there has to be started
 * by GuardsCheckStart. The last route also catches unknown addresses such as
 * /fr/orders/oauth/callback.
 */
const routes: Routes = [
  {
    path: 'fr',
    children: [
      page('otp_redirect/:otpToken'),
      page('autologin/:token/:user'),
      page('teaser/:teaserToken/:teaserTarget'),
      page('simple-login/:simpleLoginToken'),
      { path: 'newsletter_redirect/:newsletterToken', children: [page(''), page(':partnerSlug')] },
      page('oauth/callback'),
      page('smooth-register/:token'),
      // Its guard waits for the stored session, like those of member pages.
      { ...page('autologin/confirmation'), canActivate: [() => NEVER] },
      { ...page('account'), canActivate: [() => NEVER], data: { key: 'accountHome' } },
    ],
  },
  { ...page(''), pathMatch: 'full' },
  // Waits for the language.
  { ...page('**'), canActivate: [() => NEVER] },
];

function setUp() {
  const storage = new MemoryStorage();
  const tracking = {
    sourceCampaign$: new BehaviorSubject<string | null>(null),
    utmCampaign$: new BehaviorSubject(''),
  };
  // provideEffects without arguments registers no effects, but supplies the Actions stream that
  // SetupService injects.
  TestBed.configureTestingModule({
    providers: [
      provideRouter(routes),
      provideStore(APP_REDUCERS),
      provideEffects(),
      provideTranslateService(),
      { provide: ENVIRONMENT, useValue: PROGRAM_ENVIRONMENT_MOCK },
      { provide: StorageService, useValue: storage },
      { provide: TrackingService, useValue: tracking },
    ],
  });
  const store = TestBed.inject(Store);
  const dispatch = vi.spyOn(store, 'dispatch');
  // Filters by type because the steps also send other actions, such as GetLangs. The order of
  // dispatch is kept.
  const dispatched = (...types: string[]) =>
    dispatch.mock.calls
      .map(([action]) => action as unknown as Action)
      .filter(({ type }) => types.includes(type));
  const setup = TestBed.inject(SetupService);
  const router = TestBed.inject(Router);
  return { dispatched, router, setup, storage, store, tracking };
}

describe('sign-in at page load', () => {
  const lang = 'fr';
  // The order of the expected values follows from the address: session_state wins over state, a
  // partner slug gives the state partner, and a code in the query counts only on a sign-in page.
  it.each<[address: string, expected: Action]>([
    ['/fr/account?code=C&state=S', LoginCheck()],
    ['/fr/autologin/confirmation?code=C&state=S', LoginCheck()],
    ['/fr/smooth-register/T', LoginCheck()],
    ['/?code=C&state=S', LoginCheck()],
    ['/fr/oauth/callback', LoginCheck()],
    // Not a sign-in link, despite its name
    ['/fr/orders/oauth/callback', LoginCheck()],
    ['/fr/oauth/callback?code=C&state=S', OAuthLogin({ code: 'C', state: 'S' })],
    ['/fr/otp_redirect/T', OtpRedirect({ jwt: 'T', state: null, data: { lang } })],
    [
      '/fr/autologin/T/U?s=abc&state=partner&lang=nl',
      AutoLogin({
        jwt: 'T',
        state: 'partner',
        data: { s: 'abc', state: 'partner', lang: 'nl', sourceCampaign: 'abc' },
      }),
    ],
    ['/fr/teaser/T/home', TeaserLogin({ token: 'T', target: 'home' })],
    [
      '/fr/simple-login/T?state=S',
      SimpleLogin({ simpleLoginToken: 'T', state: 'S', data: { state: 'S' } }),
    ],
    [
      '/fr/newsletter_redirect/T?state=a&session_state=b',
      NewsletterLogin({
        newsletterToken: 'T',
        state: 'b',
        data: { state: 'a', session_state: 'b', lang },
      }),
    ],
    [
      '/fr/newsletter_redirect/T/sea-shop',
      NewsletterLogin({
        newsletterToken: 'T',
        state: 'partner',
        data: { partner_slug: 'sea-shop', lang },
      }),
    ],
    ['/fr/newsletter_redirect/T/sea-shop?code=C', OAuthLogin({ code: 'C', state: 'partner' })],
  ])('%s', async (address, expected) => {
    const { setup, dispatched, router } = setUp();
    setup.dispatchInitialActions();
    // Not awaited, since the promise stays open on pages with a NEVER guard.
    router.navigateByUrl(address);
    const kinds = [
      ...[LoginCheck, OAuthLogin, OtpRedirect, AutoLogin],
      ...[TeaserLogin, SimpleLogin, NewsletterLogin],
    ].map(({ type }) => type);
    // Lists the single expected action, so a LoginCheck sent in addition to the link's own sign-in
    // would fail.
    await vi.waitFor(() => expect(dispatched(...kinds)).toEqual([expected]));
    // A second sign-in link in the same page load must not start another sign-in.
    await router.navigateByUrl('/fr/otp_redirect/later');
    expect(dispatched(...kinds)).toHaveLength(1);
  });
});

it('waits for the language of a sign-in link without one', async () => {
  const { setup, dispatched, router } = setUp();
  setup.dispatchInitialActions();
  // Subscribed before navigating, or the event could be missed.
  const guards = firstValueFrom(
    router.events.pipe(filter((event) => event instanceof GuardsCheckStart)),
  );
  router.navigateByUrl('/otp_redirect/T');
  // The first address must reach its guards before the second replaces it; otherwise the test
  // would not show that GuardsCheckStart skips an address without a language.
  await guards;
  await router.navigateByUrl('/fr/otp_redirect/T');
  expect(dispatched(LoginCheck.type, OtpRedirect.type)).toMatchObject([{ type: OtpRedirect.type }]);
});

describe('consent at start', () => {
  const member = { id: 7 };
  const signedIn = LoginCheckSuccess({ user: member, token: 'T' });
  const forMember = InitializeCookies({ requiredOnly: false, userId: 7 });
  // The service also passes userId as undefined here, which toEqual treats as absent.
  const forVisitor = InitializeCookies({ requiredOnly: true });

  // Steps are dispatched in order. The visitor case adds LogoutSuccess to show that consent starts
  // once, although the state changes again.
  it.each<[name: string, steps: Action[], expected: Action[]]>([
    ['waits for the session check', [], []],
    ['starts for a visitor', [LoginCheckFailure(), LogoutSuccess()], [forVisitor]],
    ['waits for the member record', [signedIn], []],
    ['starts for a member', [signedIn, GetUserSuccess(member)], [forMember]],
    ['starts without a member record', [signedIn, LogoutSuccess()], [forVisitor]],
    ['starts even if the sign-out fails', [signedIn, LogoutFailure()], [forVisitor]],
  ])('%s', (_, steps, expected) => {
    const { setup, store, dispatched } = setUp();
    setup.initializeCookies();
    steps.forEach((action) => store.dispatch(action));
    expect(dispatched(InitializeCookies.type)).toEqual(expected);
  });
});

it('reports only the first sign-in of a page load', async () => {
  const { dispatched, setup, store } = setUp();
  setup.dispatchAfterLoggedIn();
  store.dispatch(LoginCheckFailure());
  expect(dispatched(UpdateLastLogin.type)).toEqual([]);
  // Signs in, out and in again: only the first of the two sign-ins may be reported.
  for (const token of ['first', 'second']) {
    store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token }));
    store.dispatch(LogoutSuccess());
  }
  expect(dispatched(UpdateLastLogin.type)).toHaveLength(1);
  // The first sign-in also starts dynamic imports; waiting keeps them from finishing after the
  // test.
  await vi.dynamicImportSettled();
});

it('updates the reward points with each page, if the module is enabled', async () => {
  const { setup, store, router } = setUp();
  // The service is a singleton, so the lazy import in SetupService gets this same instance, whose
  // method now does nothing.
  const read = vi
    .spyOn(TestBed.inject(RewardPointsService), 'initPointsFetching')
    .mockReturnValue();
  const modules = { point_reward: { is_enabled: true, value: null } };
  TestBed.inject(SettingsService).setSetting({
    ...PROGRAM_SETTING_MOCK,
    definition: { ...PROGRAM_DEFINITION_MOCK, modules },
  });
  setup.initRewardPointsProgram();
  store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
  // Signed in, but no page has finished yet, and the step also waits for the first NavigationEnd.
  expect(read).not.toHaveBeenCalled();
  await router.navigateByUrl('/fr/oauth/callback');
  await router.navigateByUrl('/fr/smooth-register/T');
  // Two pages have finished, yet fetching is started once. waitFor is needed because the service
  // arrives through an import.
  await vi.waitFor(() => expect(read).toHaveBeenCalledOnce());
});

describe('query of a link', () => {
  // redirect comes before reply, and reply before r. An empty redirect falls through to r, and
  // addresses on another host are not stored.
  it.each([
    ['?r=/fr/a&redirect=/fr/b?x=1', '/fr/b?x=1'],
    ['?r=/fr/a&redirect=', '/fr/a'],
    ['?r=https://elsewhere.test', undefined],
    ['?reply=//elsewhere.test', undefined],
  ])('%s', async (query, kept) => {
    const { setup, router, storage } = setUp();
    setup.watchQuery();
    await router.navigateByUrl(`/fr/oauth/callback${query}`);
    // Storage answers asynchronously, so the entry may not be there when the navigation ends.
    await settle();
    expect(storage.items.get('redirectAfterLogin')).toBe(kept);
    // Ten minutes in milliseconds, or undefined if nothing was stored.
    expect(storage.lifetimes.get('redirectAfterLogin')).toBe(kept && 600_000);
  });

  it('keeps the campaign for a day', async () => {
    const { setup, router, storage, tracking } = setUp();
    storage.items.set('sourceCampaign', 'old');
    setup.watchQuery();
    await router.navigateByUrl('/fr/oauth/callback?s=new&utm_campaign=spring');
    // A page without campaign parameters must leave the values of the first link in place.
    await router.navigateByUrl('/fr/oauth/callback');
    await settle();
    expect(tracking.sourceCampaign$.value).toBe('new');
    expect(tracking.utmCampaign$.value).toBe('spring');
    // 24 × 60 × 60 × 1000 milliseconds.
    expect(storage.lifetimes.get('sourceCampaign')).toBe(86_400_000);
  });
});

it('loads the screen while guards are pending', async () => {
  const { setup, router } = setUp();
  // Rejects on purpose: the early load has to swallow the failure, or it would surface as an
  // unhandled rejection.
  const load = vi.fn(() => Promise.reject(new Error('offline')));
  // The name matches data.key of the account route, by which the service finds the screen.
  TestBed.inject(TemplateService).templates$.next({ accountHome: load });
  setup.fetchScreensEarly();
  // Its guard never answers, so the loader can only be called while the navigation is pending.
  router.navigateByUrl('/fr/account');
  await vi.waitFor(() => expect(load).toHaveBeenCalledOnce());
});
