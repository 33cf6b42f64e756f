import { Location } from '@angular/common';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, ScannedActionsSubject, Store, type Action } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER, of, throwError, type Observable } from 'rxjs';
import { MemoryStorage } from '../samples/memory-storage';
import { PROGRAM_ENVIRONMENT_MOCK } from '../samples/program.samples';
import { AuthenticationService } from '../session/authentication.service';
import { LoginCheckFailure, LoginCheckSuccess } from '../session/login.actions';
import { GetUserSuccess } from '../session/user.actions';
import { AlertService } from '../screens/alerts/alert.service';
import { appReducers } from '../startup/app-reducers';
import type { AppState } from '../startup/app-reducers';
import { ENVIRONMENT } from '../programme/environment';
import { LoaderService } from '../screens/loader.service';
import { StorageService } from '../device/storage.service';
import { ChangeLang, SetLang, SetLangSuccess } from '../languages/lang.actions';
import { LangEffect } from './lang.effect';
import { LANG_LIST } from '../programme/language.model';
import { UrlService } from './url.service';

const [french, dutch] = LANG_LIST;
const member = { id: 7 };

function start(address: string, stored?: string, storedDefaultLangCode?: string) {
  const storage = new MemoryStorage();
  if (stored) storage.items.set('defaultLanguage', stored);
  const changeLang = vi.fn<(code: string) => Observable<unknown>>(() => of(null));
  const addressOf = vi.fn(() => of('/nl/home'));
  const handleError = vi.fn();
  const alert = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideStore(appReducers),
      provideEffects(LangEffect),
      provideTranslateService(),
      { provide: ENVIRONMENT, useValue: { ...PROGRAM_ENVIRONMENT_MOCK, storedDefaultLangCode } },
      { provide: StorageService, useValue: storage },
      { provide: AuthenticationService, useValue: { changeLang } },
      { provide: UrlService, useValue: { getLanguageChangeRedirectionUrl: addressOf } },
      { provide: ErrorHandler, useValue: { handleError } },
      { provide: AlertService, useValue: { show: alert } },
    ],
  });
  const browser = TestBed.inject(Location);
  browser.replaceState(address, '', { navigationId: 1 });
  const store = TestBed.inject<Store<AppState>>(Store);
  const actions: Action[] = [];
  TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  return {
    actions,
    addressOf,
    alert,
    changeLang,
    handleError,
    storage,
    store,
    lang: () => store.selectSignal(({ lang }) => lang)(),
    browser,
    loading: () => TestBed.inject(LoaderService).loadingState$.value.full,
  };
}

describe('language of the page', () => {
  it.each<[address: string, stored: string | undefined, selected: string | null, after: string]>([
    ['/', undefined, null, ''],
    ['/', 'nl', 'nl', '/nl'],
    ['/?x=1#top', 'nl', 'nl', '/nl?x=1#top'],
    ['/fr/home?x=1', 'nl', 'fr', '/fr/home?x=1'],
    ['/home', 'fr', 'fr', '/fr/home'],
    ['/home', 'de', null, '/home'],
    ['/de/home', 'fr', null, '/de/home'],
    ['/not-found', 'fr', 'fr', '/not-found'],
  ])('%s with %s stored', async (address, stored, selected, after) => {
    const site = start(address, stored);
    site.store.dispatch(SetLang());
    await vi.waitFor(() => expect(site.lang().langChecked).toBe(true));
    expect(site.lang().selectedLang?.code ?? null).toBe(selected);
    expect(site.browser.path(true)).toBe(after);
    expect(site.browser.getState()).toEqual({ navigationId: 1 });
    expect(site.storage.items.get('defaultLanguage')).toBe(selected ?? stored);
  });

  it("falls back to the deployment's language, and works without storage", async () => {
    const site = start('/', undefined, 'nl');
    vi.spyOn(site.storage, 'getItem').mockRejectedValue(new Error('private window'));
    vi.spyOn(site.storage, 'setItem').mockRejectedValue(new Error('private window'));
    site.store.dispatch(SetLang());
    await vi.waitFor(() => expect(site.lang().selectedLang).toBe(dutch));
  });
});

describe('language sent to the API', () => {
  it('is sent once per session, even if the request fails', async () => {
    const site = start('/fr');
    site.changeLang.mockReturnValue(throwError(() => new Error('down')));
    site.store.dispatch(SetLang());
    await vi.waitFor(() => expect(site.lang().selectedLang).toBe(french));
    site.store.dispatch(LoginCheckFailure());
    expect(site.changeLang).not.toHaveBeenCalled();

    for (const token of ['first', 'second']) {
      site.store.dispatch(LoginCheckSuccess({ user: member, token }));
      site.store.dispatch(GetUserSuccess(member));
      site.store.dispatch(SetLangSuccess(french));
    }
    expect(site.changeLang.mock.calls).toEqual([['fr'], ['fr']]);
    expect(site.lang().selectedLang).toBe(french);
  });
});

describe('change of language', () => {
  const change = ChangeLang({ language: dutch, brothers: [] });

  it.each([
    ['answers', () => of(null)],
    ['refuses', () => throwError(() => new Error('down'))],
    ['keeps silent', () => NEVER],
  ])('opens the same page, even if the API %s', async (_, answer) => {
    vi.useFakeTimers();
    const site = start('/fr/home');
    site.changeLang.mockImplementation(answer);
    site.store.dispatch(LoginCheckSuccess({ user: member, token: 'T' }));
    site.store.dispatch(change);
    await vi.advanceTimersByTimeAsync(1);
    expect(site.loading()).toBe(true);
    await vi.advanceTimersByTimeAsync(3000);
    vi.useRealTimers();
    await vi.waitFor(() => expect(site.addressOf).toHaveBeenCalledWith(dutch, []));
    expect(site.changeLang).toHaveBeenCalledWith('nl');
    expect(site.loading()).toBe(true);
    expect(site.storage.items.get('defaultLanguage')).toBe('nl');

    // "Back" before the other page has loaded
    window.dispatchEvent(new PopStateEvent('popstate'));
    expect(site.loading()).toBe(false);
    await vi.waitFor(() => expect(site.storage.items.get('defaultLanguage')).toBe('fr'));
  });

  it.each([
    ['has no address in that language', throwError(() => new Error('no such category'))],
    ['waits for its address in vain', NEVER],
  ])('keeps the page and its language if it %s', async (_, address) => {
    vi.useFakeTimers();
    const site = start('/fr/home');
    site.addressOf.mockReturnValue(address);
    site.store.dispatch(change);
    await vi.advanceTimersByTimeAsync(30_000);
    vi.useRealTimers();
    expect(site.lang().selectedLang).toBe(french);
    expect(site.handleError).toHaveBeenCalledOnce();
    expect(site.alert).toHaveBeenCalledOnce();
    expect(site.loading()).toBe(false);
    expect(site.storage.items.get('defaultLanguage')).toBe('fr');
  });

  it.each([
    ['an unknown language', ChangeLang({ language: null, brothers: [] }), false],
    ['a preview', change, true],
  ])('is refused for %s', async (_, action, preview) => {
    const site = start('/fr/home');
    site.store.dispatch(LoginCheckFailure(preview));
    site.store.dispatch(action);
    await vi.waitFor(() => expect(site.lang().langChecked).toBe(true));
    expect(site.addressOf).not.toHaveBeenCalled();
    expect(site.storage.items.size).toBe(0);
  });
});
