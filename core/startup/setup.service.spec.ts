import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, type Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store, type Action } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER } from 'rxjs';
import { InitializeCookies } from '../consent/cookies.actions';
import { PROGRAM_ENVIRONMENT_MOCK } from '../samples/program.samples';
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
import { GetUserSuccess } from '../session/user.actions';
import { APP_REDUCERS } from './app-reducers';
import { ENVIRONMENT } from './environment';
import { SetupService } from './setup.service';

@Component({ template: '' })
class PageComponent {}

const page = (path: string) => ({ path, component: PageComponent });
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
      // Like every page that waits for the stored session
      { ...page('autologin/confirmation'), canActivate: [() => NEVER] },
      { ...page('account'), canActivate: [() => NEVER] },
    ],
  },
];

function setUp(environment = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideRouter(routes),
      provideStore(APP_REDUCERS),
      provideEffects(),
      provideTranslateService(),
      { provide: ENVIRONMENT, useValue: { ...PROGRAM_ENVIRONMENT_MOCK, ...environment } },
    ],
  });
  const store = TestBed.inject(Store);
  const dispatch = vi.spyOn(store, 'dispatch');
  const dispatched = (...types: string[]) =>
    dispatch.mock.calls
      .map(([action]) => action as unknown as Action)
      .filter(({ type }) => types.includes(type));
  return { store, dispatched, setup: TestBed.inject(SetupService) };
}

describe('the one sign-in of a page load', () => {
  const lang = 'fr';
  it.each<[address: string, expected: Action]>([
    ['/fr/account?code=C&state=S', LoginCheck()],
    ['/fr/autologin/confirmation?code=C&state=S', LoginCheck()],
    ['/fr/smooth-register/T', LoginCheck()],
    ['/fr/oauth/callback', LoginCheck()],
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
    const { setup, dispatched } = setUp();
    const router = TestBed.inject(Router);
    setup.dispatchInitialActions();
    router.navigateByUrl(address);
    const kinds = [
      ...[LoginCheck, OAuthLogin, OtpRedirect, AutoLogin],
      ...[TeaserLogin, SimpleLogin, NewsletterLogin],
    ].map(({ type }) => type);
    await vi.waitFor(() => expect(dispatched(...kinds)).toEqual([expected]));
    await router.navigateByUrl('/fr/otp_redirect/later');
    expect(dispatched(...kinds)).toHaveLength(1);
  });
});

describe('consent at start', () => {
  const member = { id: 7 };
  const signedIn = LoginCheckSuccess({ user: member, token: 'T' });
  const forMember = InitializeCookies({ requiredOnly: false, userId: 7 });
  const forVisitor = InitializeCookies({ requiredOnly: true });

  it.each<[name: string, steps: Action[], expected: Action[]]>([
    ['waits for the session check', [], []],
    ['starts for a visitor', [LoginCheckFailure(), LogoutSuccess()], [forVisitor]],
    ['waits for the member record', [signedIn], []],
    ['starts for a member', [signedIn, GetUserSuccess(member)], [forMember]],
    ['starts when no record came', [signedIn, LogoutSuccess()], [forVisitor]],
    ['starts when nobody can be signed out', [signedIn, LogoutFailure()], [forVisitor]],
  ])('%s', (_, steps, expected) => {
    const { setup, store, dispatched } = setUp();
    setup.initializeCookies();
    steps.forEach((action) => store.dispatch(action));
    expect(dispatched(InitializeCookies.type)).toEqual(expected);
  });
});
