/*
 * Checks how cookie decisions are fetched, stored, shared between tabs and asked for, with the
 * service running on a fake network, an in-memory device storage and a mocked dialog. A page load
 * is simulated by rebuilding the test module while the storage stays, which separates what is
 * remembered from what is only in memory. Most tests fill the storage or answer the requests, act
 * as a visitor or as one of two members, and then look at the states, the storage and the dialog
 * calls.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideStore, Store } from '@ngrx/store';
import { firstValueFrom, Subject } from 'rxjs';
import { TemplateService } from '../screens/template.service';
import { MemoryStorage } from '../samples/memory-storage';
import { LoginSuccess } from '../session/login.actions';
import { LogoutSuccess } from '../session/logout.actions';
import { userReducers } from '../session/user.reducer';
import { StorageService } from '../device/storage.service';
import { COOKIES_STORAGE_KEY, CookieService, type ApiCookieCategory } from './cookie.service';
import type { CookiesAuthorization } from './cookies.model';

@Component({ template: '' })
class Page {}

const ANNA = 7;
const BERT = 8;

const category = (id: number, required: boolean, more: Partial<ApiCookieCategory> = {}) => ({
  id,
  type: `type-${id}`,
  required,
  ...more,
});
const ANSWER = [category(1, true), category(2, false), category(3, true), category(4, false)];

/**
 * Builds a category as it lies in storage. The state is null when undecided, a plain boolean, or a
 * map from member id to decision.
 */
const held = (id: number, required: boolean, state: CookiesAuthorization['state']) => ({
  ...{ id, type: `type-${id}`, required, state, title: '', description: '' },
  dateAuthorization: '2026-01-01 10:00:00',
});

describe('CookieService', () => {
  let cookies: CookieService;
  let device: MemoryStorage;
  let network: HttpTestingController;
  let openModal: ReturnType<typeof vi.fn>;
  let closed: Subject<void>;

  beforeEach(() => {
    // Only Date is faked. The polling of vi.waitFor needs real timers. Months count from 0, so 11
    // is December.
    vi.useFakeTimers({ now: new Date(2026, 11, 19, 15), toFake: ['Date'] });
    device = new MemoryStorage();
    closed = new Subject();
    openModal = vi.fn(() => ({ afterClosed: () => closed }));
    start();
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  /** Simulates a page load. The device's storage stays. */
  function start(): void {
    // A fresh module gives a new service with empty memory. The device is created in beforeEach
    // and not here, so its content survives.
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([{ path: '**', component: Page }]),
        provideStore({ user: userReducers }),
        { provide: StorageService, useValue: device },
        { provide: TemplateService, useValue: { openModal } },
      ],
    });
    cookies = TestBed.inject(CookieService);
    network = TestBed.inject(HttpTestingController);
  }

  const signIn = () => TestBed.inject(Store).dispatch(LoginSuccess({ token: 'token' } as never));

  async function initialize(userId?: number, { changed = false, answer = ANSWER } = {}) {
    const list = firstValueFrom(
      cookies.initializeCookiesAuthorizations(userId === undefined, userId),
    );
    // The request may go out a moment after the call, so this block is retried until it stops
    // throwing. A stored copy leads to the update request, an empty storage straight to the list.
    // Matched requests leave the queue, so a retry does not answer them twice.
    await vi.waitFor(() => {
      const [update] = network.match('/:apiKey/cookies/program/update');
      update?.flush(changed);
      const [fetched] = network.match('/:apiKey/cookies/program');
      fetched?.flush(answer);
      expect(update || fetched).toBeDefined();
      if (update && changed) throw new Error('The categories are still to be fetched.');
    });
    return list;
  }

  const states = () => cookies.cookiesAuthorizations?.map(({ id, state }) => [id, state]);

  it('stores separate decisions for a visitor and two members', async () => {
    await initialize();
    // Required categories come first, in reverse order of the answer, and optional ones keep
    // theirs: 1, 2, 3, 4 becomes 3, 1, 2, 4.
    expect(states()).toEqual([
      [3, null],
      [1, null],
      [2, null],
      [4, null],
    ]);
    expect(cookies.wereCookiesAuthorizationsSet).toBe(false);
    await firstValueFrom(cookies.allowAllCookies(true));
    // Visitors are not asked by the dialog.
    expect(openModal).not.toHaveBeenCalled();

    start();
    await initialize();
    expect(cookies.wereCookiesAuthorizationsSet).toBe(true);

    signIn();
    await initialize(ANNA);
    // The visitor's stored decision does not count for a member, so Anna is asked, in a dialog she
    // cannot dismiss.
    expect(cookies.wereCookiesAuthorizationsSet).toBe(false);
    expect(openModal).toHaveBeenCalledExactlyOnceWith(
      'cookieConfigModal',
      expect.objectContaining({ disableClose: true, data: { mode: 'quick' } }),
    );
    // Turns category 4 from undecided to accepted. The save then records category 2, which she
    // left alone, as refused, as the states further down show.
    cookies.toggleCookie(4, ANNA);
    await firstValueFrom(cookies.saveCookiesAuthorizations(ANNA));
    // Reports Anna's dialog as closed before Bert's turn.
    closed.next();

    await initialize(BERT);
    expect(openModal).toHaveBeenCalledTimes(2);
    await firstValueFrom(cookies.allowAllCookies(false, BERT));
    // Required categories hold a plain true for everybody, optional ones an entry per member.
    // Bert's acceptance of category 2 leaves Anna's refusal untouched.
    expect(states()).toEqual([
      [3, true],
      [1, true],
      [2, { [ANNA]: false, [BERT]: true }],
      [4, { [ANNA]: true, [BERT]: true }],
    ]);

    start();
    signIn();
    await initialize(ANNA);
    expect(cookies.wereCookiesAuthorizationsSet).toBe(true);
    // Still the two calls from before the reload: Anna's decision was found in storage.
    expect(openModal).toHaveBeenCalledTimes(2);
  });

  it('asks again if the categories have changed, and keeps earlier decisions', async () => {
    device.items.set(COOKIES_STORAGE_KEY, [
      { ...held(1, true, true), dateAuthorization: '2026-03-01 09:00:00' },
      held(2, false, { [ANNA]: true }),
    ]);
    signIn();
    const list = firstValueFrom(cookies.initializeCookiesAuthorizations(false, ANNA));
    const update = await vi.waitFor(() => network.expectOne('/:apiKey/cookies/program/update'));
    // Of the two stored dates, the later one is sent.
    expect(update.request.body).toEqual({ lastUpdate: '2026-03-01 09:00:00' });
    // The answer 1 counts as changed, and the list is requested in direct response to it, so no
    // waiting is needed below.
    update.flush(1);
    const now = new Date().toISOString();
    network
      .expectOne('/:apiKey/cookies/program')
      .flush([
        category(1, true, { cookie_program: [{ required: false }] }),
        category(2, false, { authorizations: [{ created_at: '2026-02-03T04:05:06' }] }),
        category(5, false, { authorizations: [{ created_at: now }] }),
      ]);
    // The programme's own setting makes category 1 optional, overriding the required flag of the
    // category. Its date is taken from the authorization of category 2, with a blank for the T,
    // and not from the one dated now. Stored states are kept, and the new category 5 starts
    // undecided.
    expect(await list).toMatchObject([
      { id: 1, required: false, state: true, dateAuthorization: '2026-02-03 04:05:06' },
      { id: 2, state: { [ANNA]: true } },
      { id: 5, state: null },
    ]);
    // Category 5 has no decision, and category 1 is now optional with a plain value. Either is
    // enough to ask again.
    expect(cookies.wereCookiesAuthorizationsSet).toBe(false);
    expect(openModal).toHaveBeenCalledOnce();
  });

  // An optional category needs an entry under the member's own id, and a refusal is as good as an
  // acceptance. For a required one, any state but null will do, even the map left from when it was
  // optional.
  it.each([
    ['required, undecided', held(1, true, null), false],
    ['optional, a plain value from before', held(1, false, true), false],
    ['optional, decided by another member', held(1, false, { [BERT]: true }), false],
    ['optional, refused', held(1, false, { [ANNA]: false }), true],
    ['required, once optional', held(1, true, { [BERT]: false }), true],
  ])('detects whether a member has decided: %s', async (_, consent, decided) => {
    device.items.set(COOKIES_STORAGE_KEY, [consent]);
    await initialize(ANNA);
    expect(cookies.wereCookiesAuthorizationsSet).toBe(decided);
  });

  it('stores a decision for thirteen months', async () => {
    const lifetimeFrom = async (now: Date) => {
      vi.setSystemTime(now);
      await firstValueFrom(cookies.disallowAllCookies(ANNA));
      return new Date(now.getTime() + (device.lifetimes.get(COOKIES_STORAGE_KEY) ?? 0));
    };
    // December 2026 plus 13 months is January 2028, on the same day and hour.
    expect(await lifetimeFrom(new Date(2026, 11, 19, 15))).toEqual(new Date(2028, 0, 19, 15));
    // January 2027 plus 13 months is February 2028, which has no 31st, so the date is cut to the
    // 29th and does not run into March.
    expect(await lifetimeFrom(new Date(2027, 0, 31, 8))).toEqual(new Date(2028, 1, 29, 8));
  });

  it('does not store changes before a save', async () => {
    const copy = [held(1, true, true), held(2, false, { [ANNA]: false })];
    device.items.set(COOKIES_STORAGE_KEY, copy);
    await initialize(ANNA);

    // Flips Anna's refusal to an acceptance in memory, while the storage keeps false until a save.
    cookies.toggleCookie(2, ANNA);
    expect(cookies.findStateByType('type-2')).toEqual({ [ANNA]: true });
    expect(device.items.get(COOKIES_STORAGE_KEY)).toEqual(copy);
    cookies.discardUnsavedChanges();
    expect(cookies.cookiesAuthorizations).toEqual(copy);

    // Silences the expected message. The spy is removed in afterEach.
    const error = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    expect(() => cookies.toggleCookie(1, ANNA)).toThrow('A required cookie cannot be toggled.');
    expect(error).toHaveBeenCalled();
    expect(cookies.cookiesAuthorizations).toEqual(copy);
  });

  it('takes over a decision of another tab, but no change that is not decided', async () => {
    const copy = [held(1, true, true), held(2, false, { [ANNA]: true })];
    device.items.set(COOKIES_STORAGE_KEY, copy);
    await initialize(ANNA);
    // The stream ends without a value if there is nothing to take over. The default turns that
    // into null, where firstValueFrom would reject.
    const read = () => firstValueFrom(cookies.readDecisionOfOtherTab(), { defaultValue: null });
    // Memory now differs from storage through an unsaved switch. That is no decision of another
    // tab, so reading must not undo it.
    cookies.toggleCookie(2, ANNA);
    expect(await read()).toBeNull();
    expect(cookies.findStateByType('type-2')).toEqual({ [ANNA]: false });

    // Plays the other tab, which has stored a refusal for Anna and an acceptance for Bert. The
    // save that follows must build on this list, or Bert's entry would be lost.
    const refused = [copy[0], held(2, false, { [ANNA]: false, [BERT]: true })];
    device.items.set(COOKIES_STORAGE_KEY, refused);
    expect(await read()).toEqual(refused);
    await firstValueFrom(cookies.saveCookiesAuthorizations(ANNA));
    expect(states()).toEqual([
      [1, true],
      [2, { [ANNA]: false, [BERT]: true }],
    ]);
    // The tab's own save is not mistaken for a decision from elsewhere.
    expect(await read()).toBeNull();
  });

  it('does not ask if the programme has no categories', async () => {
    signIn();
    await initialize(ANNA, { answer: [] });
    // With nothing to decide on, the decision counts as made.
    expect(cookies.wereCookiesAuthorizationsSet).toBe(true);
    expect(openModal).not.toHaveBeenCalled();
  });

  it('keeps a decision in memory if storage fails', async () => {
    device.items.set(COOKIES_STORAGE_KEY, [held(2, false, null)]);
    await initialize(ANNA);
    // Writing is refused only from here on, as the initialization still has to find the undecided
    // copy.
    device.refused.add(COOKIES_STORAGE_KEY);
    await firstValueFrom(cookies.allowAllCookies(false, ANNA));
    expect(cookies.findStateByType('type-2')).toEqual({ [ANNA]: true });
    expect(cookies.wereCookiesAuthorizationsSet).toBe(true);
  });

  describe('while the page about cookies is open', () => {
    beforeEach(async () => {
      // The language prefix and the query must not keep the page from being recognized. The dialog
      // would cover it, so the question is put off.
      await TestBed.inject(Router).navigateByUrl('/nl/cookies?x=1');
      signIn();
      await initialize(ANNA);
      expect(openModal).not.toHaveBeenCalled();
    });

    const leave = () => TestBed.inject(Router).navigateByUrl('/nl/home-connected');

    it('asks after the member has left it', async () => {
      await leave();
      // A second navigation must not open the dialog again.
      await TestBed.inject(Router).navigateByUrl('/nl/shop');
      expect(openModal).toHaveBeenCalledOnce();
    });

    it('does not ask after a decision', async () => {
      // Deciding on the page itself settles the postponed question, so leaving opens nothing.
      await firstValueFrom(cookies.allowAllCookies(false, ANNA));
      await leave();
      expect(openModal).not.toHaveBeenCalled();
    });

    it('does not ask after a sign-out', async () => {
      // A postponed question belongs to the signed-in member and lapses with the sign-out.
      TestBed.inject(Store).dispatch(LogoutSuccess());
      await leave();
      expect(openModal).not.toHaveBeenCalled();
    });
  });
});
