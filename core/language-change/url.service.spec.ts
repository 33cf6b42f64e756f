/*
 * Checks which addresses UrlService emits when a French page is changed to Dutch. The router and
 * the session reducer are real, and only the HTTP backend is replaced, so a case is set up by
 * opening a page, pushing a template key, signing in and answering the category conversion. The
 * listen helper subscribes and hands back arrays that keep filling, so a test can change the
 * session later and compare the whole sequence of addresses. The last test builds its own
 * UrlService, because it needs a different page protocol.
 */
import { DOCUMENT } from '@angular/common';
import { Component, Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { provideRouter, Router, type Routes } from '@angular/router';
import { provideStore, Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { NativeShellService } from '../native/native-shell.service';
import { PROGRAM_ENVIRONMENT_MOCK } from '../samples/program.samples';
import { LoginCheckSuccess } from '../session/login.actions';
import { LogoutSuccess } from '../session/logout.actions';
import { GetUserSuccess } from '../session/user.actions';
import { userReducers } from '../session/user.reducer';
import { ENVIRONMENT } from '../programme/environment';
import type { BrotherProgramme } from '../programme/brother-programme.model';
import { LANG_LIST } from '../programme/language.model';
import { TemplateService } from '../screens/template.service';
import { UrlService } from './url.service';

@Component({ template: '' })
class PageComponent {}

const partner: Routes = [{ path: 'partner-detail/:slug', component: PageComponent }];
/**
 * The category id sits on a parent route and the list id or partner slug on a child, so the
 * service finds them together only if it merges the parameters of the whole active branch. The
 * wildcards accept the other pages, which have no parameters.
 */
const routes: Routes = [
  {
    path: 'fr',
    children: [
      {
        path: 'partner-catalog/category/:categoryId',
        children: [
          {
            path: 'selection/:partnersListId',
            children: [...partner, { path: '', component: PageComponent }],
          },
          ...partner,
          { path: '', component: PageComponent },
        ],
      },
      {
        path: 'my-deals/categories/:categoryId/:categorySlug',
        children: [
          { path: 'selection/:partnersListId/:partnersListSlug', component: PageComponent },
          { path: '', component: PageComponent },
        ],
      },
      { path: '**', component: PageComponent },
    ],
  },
  { path: '**', component: PageComponent },
];

const dutch = (base_url: string): BrotherProgramme => ({ lang: { lang_code: 'nl' }, base_url });
/**
 * Order matters: the service takes the first entry that has the target language and an absolute
 * address. The French entry fails on language and the next two Dutch ones on address, so the last
 * one wins, and its trailing slash must not end up doubled before "/nl".
 */
const SIBLING = [
  { lang: { lang_code: 'fr' }, base_url: 'https://fr.test' },
  dutch(''),
  dutch('javascript:alert(1)'),
  dutch('https://nl.test/'),
];
const HERE = location.origin;
const SIGN_IN = 'https://nl.test/nl/autologin/member-token/12';

describe('language-change address', () => {
  let store: Store;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter(routes),
        provideStore({ user: userReducers }),
        { provide: ENVIRONMENT, useValue: PROGRAM_ENVIRONMENT_MOCK },
      ],
    });
    store = TestBed.inject(Store);
  });

  // Both actions are needed: the first brings the token, the second the member's record, and the
  // service holds back its address until it has the two.
  const signIn = () => {
    store.dispatch(LoginCheckSuccess({ user: { id: 12 }, token: 'member-token' }));
    store.dispatch(GetUserSuccess({ id: 12 }));
  };

  // Opens the page and sets the key before subscribing, because the service reads the route
  // parameters and the path at the moment it emits. The returned arrays are live: later session
  // changes or HTTP answers add to them.
  async function listen(page: string, key: string, brothers?: BrotherProgramme[] | null) {
    await TestBed.inject(Router).navigateByUrl(page);
    TestBed.inject(TemplateService).currentTemplateKey$.next(key);
    const addresses: string[] = [];
    const errors: unknown[] = [];
    TestBed.inject(UrlService)
      .getLanguageChangeRedirectionUrl(LANG_LIST[1], brothers)
      .subscribe({ next: (address) => addresses.push(address), error: (e) => errors.push(e) });
    return { addresses, errors };
  }

  // Without a category id no request is made, so the address arrives synchronously.
  // "/fr/contact?x=/a&y=1" loses its first segment and keeps the query as the router writes it,
  // with the slash as %2F, whereas "/fr?x=1" has no page after the language and drops its query. A
  // member gets the sign-in link only if the site differs from this origin. On the phone the site
  // is an empty prefix, which differs too, so the link is relative. "partnerCatalog" and
  // "category" without an id take this same path.
  it.each<[string, string, string, { brothers?: BrotherProgramme[]; member?: true; phone?: true }]>(
    [
      ['/fr/contact?x=/a&y=1', 'contact', `${HERE}/nl/contact?x=%2Fa&y=1`, {}],
      ['/fr?x=1', 'home', `${HERE}/nl`, {}],
      ['/', 'languageSelection', `${HERE}/nl`, {}],
      ['/fr/contact', 'contact', `${HERE}/nl/contact`, { member: true, brothers: [dutch('')] }],
      ['/fr/contact', 'contact', 'https://nl.test/nl/contact', { brothers: SIBLING }],
      ['/fr/contact', 'contact', SIGN_IN, { brothers: SIBLING, member: true }],
      ['/fr/contact', 'contact', '/nl/contact', { brothers: SIBLING, phone: true }],
      ['/fr/contact', 'contact', '/nl/autologin/member-token/12', { member: true, phone: true }],
      ['/fr/partner-catalog', 'partnerCatalog', `${HERE}/nl/partner-catalog`, {}],
      ['/fr/event-selections/E', 'category', SIGN_IN, { brothers: SIBLING, member: true }],
    ],
  )('converts %s (%s) to %s', async (page, key, address, { brothers, member, phone }) => {
    if (member) signIn();
    if (phone) TestBed.inject(NativeShellService).platform$.next('ios');
    expect((await listen(page, key, brothers)).addresses).toEqual([address]);
  });

  const catalogue = '/fr/partner-catalog/category/3';
  const deals = '/fr/my-deals/categories/3/sport';
  // The last two columns are the visitor's path and the member's query for the same page. Category
  // 3 becomes 30 in both, while list ids and slugs are carried over. The slug "a%26b" reaches the
  // service decoded as "a&b" and must be encoded again, or its "&" would split the query. The
  // order of the query parameters counts, since addresses are compared as text.
  it.each<[string, string, string, string]>([
    [
      `${catalogue}/selection/7/partner-detail/a%26b`,
      'partnerDetail',
      '/partner-catalog/category/30/selection/7/partner-detail/a%26b',
      '?state=partner&partner_slug=a%26b',
    ],
    [
      `${catalogue}/partner-detail/shop`,
      'partnerDetail',
      '/partner-catalog/category/30/partner-detail/shop',
      '?state=partner&partner_slug=shop',
    ],
    [
      `${catalogue}/selection/9`,
      'partnerCatalog',
      '/partner-catalog/category/30/selection/9',
      '?state=catalog&catalog.categoryId=30&catalog.partnersListId=9',
    ],
    [
      catalogue,
      'partnerCatalog',
      '/partner-catalog/category/30',
      '?state=catalog&catalog.categoryId=30',
    ],
    [
      deals,
      'category',
      '/my-deals/categories/30/bien--tre-loisirs',
      '?state=categories.detail&categories.detail_categorySlug=bien--tre-loisirs&categories.detail_id=30',
    ],
    [
      `${deals}/selection/9/sea`,
      'partnerList',
      '/my-deals/categories/30/bien--tre-loisirs/selection/9/sea',
      '?state=categories.selection&categories.selection_categorySlug=bien--tre-loisirs' +
        '&categories.selection_partnersListSlug=sea&categories.selection_selectionId=9' +
        '&categories.selection_categoryId=30',
    ],
  ])('converts the category of %s (%s)', async (page, key, path, state) => {
    const { addresses } = await listen(page, key, SIBLING);
    // Expects exactly one open request and answers it. The id in the body is the number 3,
    // although the route holds it as text.
    const answer = () => {
      const call = TestBed.inject(HttpTestingController).expectOne('/:apiKey/categories/convert');
      expect(call.request.body).toEqual({ categoryProgramId: 3, langCode: 'nl' });
      // The text is encoded twice, since the service parses it twice to reach the title. The
      // expected slug shows "ê" replaced by a hyphen, hence "bien--tre-loisirs".
      const texts = JSON.stringify({ title_category: ' Bien-être & Loisirs' });
      call.flush({ id: 30, text: JSON.stringify(texts) });
    };
    answer();
    // Signing in restarts the conversion, so a second request follows. The two dispatches cause
    // only one, because the token without a record is filtered out.
    signIn();
    answer();
    expect(addresses).toEqual([`https://nl.test/nl${path}`, SIGN_IN + state]);
  });

  it("follows the session, and waits for the member's record", async () => {
    store.dispatch(LoginCheckSuccess({ user: { id: 12 }, token: 'member-token' }));
    const { addresses } = await listen('/fr/contact', 'contact', SIBLING);
    // A token without a record emits nothing. Otherwise the visitor's address would come first,
    // though the member is already logged in.
    expect(addresses).toEqual([]);
    store.dispatch(GetUserSuccess({ id: 12 }));
    store.dispatch(LogoutSuccess());
    expect(addresses).toEqual([SIGN_IN, 'https://nl.test/nl/contact']);
  });

  // Two of these answers have status 200, so HttpClient reports no error by itself. They still
  // have to fail before the address is built: an answer without an id would give a path ending in
  // "/category/undefined".
  it.each<[string, object | null, number]>([
    ['the API fails', null, 500],
    ['the API answers nothing', null, 200],
    ['the other programme has no such category', { text: '""' }, 200],
  ])('fails for a category if %s', async (_, answer, status) => {
    const { addresses, errors } = await listen(catalogue, 'partnerCatalog');
    TestBed.inject(HttpTestingController)
      .expectOne('/:apiKey/categories/convert')
      .flush(answer, { status, statusText: 'Answer' });
    expect(addresses).toEqual([]);
    expect(errors).toEqual([expect.any(HttpErrorResponse)]);
  });

  it.each([
    ['https:', 'https://nl.test/nl/autologin/member-token/12'],
    ['http:', 'http://nl.test/nl/autologin/member-token/12'],
  ])('never sends the token unencrypted from an HTTPS page: %s', async (protocol, address) => {
    signIn();
    const site = { location: { protocol, origin: `${protocol}//fr.test` } };
    // The child injector creates a separate UrlService that sees the fake document, and takes the
    // other services, including the signed-in store, from the test's injector.
    const urls = Injector.create({
      providers: [UrlService, { provide: DOCUMENT, useValue: site }],
      parent: TestBed.inject(Injector),
    }).get(UrlService);
    // The sibling's address is http in both cases. From an https page it is raised to https; from
    // an http page it stays as configured.
    const change$ = urls.getLanguageChangeRedirectionUrl(LANG_LIST[1], [dutch('http://nl.test')]);
    expect(await firstValueFrom(change$)).toBe(address);
  });
});
