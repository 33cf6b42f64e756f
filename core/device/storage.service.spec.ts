/*
 * Checks that stored items keep their value and lifetime whichever storage the device offers, and
 * that changes survive a database that fails, falls silent or loses its page. The first block runs
 * the same cases against three sets of globals, with the clock moved by hand. The second builds a
 * new service for each imagined page load while the database and local storage stay, so a later
 * service sees what an earlier one left behind.
 */
import { TestBed } from '@angular/core/testing';
import { IDBFactory } from 'fake-indexeddb';
import { PROGRAM_ENVIRONMENT_MOCK } from '../samples/program.samples';
import { ENVIRONMENT } from '../programme/environment';
import { StorageService } from './storage.service';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

// The factory is created once, while the table is built, so the cases of the first row share one
// database. The clear() before each case is what separates them.
describe.each([
  ['a database', { indexedDB: new IDBFactory() }],
  ['local storage alone', { indexedDB: undefined }],
  ['nothing but the page', { indexedDB: undefined, localStorage: undefined }],
])('device storage with %s', (engine, device) => {
  let storage: StorageService;

  beforeEach(async () => {
    // Only Date is faked. Timers stay real, so asynchronous storage work can still finish while
    // the test sets the time itself.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-01-01T12:00:00Z') });
    Object.entries(device).forEach(([name, value]) => vi.stubGlobal(name, value));
    TestBed.configureTestingModule({
      providers: [{ provide: ENVIRONMENT, useValue: PROGRAM_ENVIRONMENT_MOCK }],
    });
    storage = TestBed.inject(StorageService);
    await storage.clear();
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  const wait = (time: number) => vi.setSystemTime(Date.now() + time);

  it('keeps an item as two entries until its lifetime is over', async () => {
    expect(await storage.setItem('redirectAfterLogin', '/fr/a?b=c', 10 * MINUTE)).toBe('/fr/a?b=c');
    // One millisecond before the end: 600,000 - 599,999 leaves expiresIn at 1. At exactly 600,000
    // the service's `end <= now` makes the item expired.
    wait(10 * MINUTE - 1);
    expect(await storage.getCachedItem('redirectAfterLogin')).toEqual({
      data: '/fr/a?b=c',
      expired: false,
      expires: new Date('2026-01-01T12:10:00Z'),
      expiresIn: 1,
      hasData: true,
    });
    expect((await storage.keys()).sort()).toEqual([
      'redirectAfterLogin_data',
      'redirectAfterLogin_expiry',
    ]);
    // keys() lists raw entries without looking at expiry, so both are still there. The getItem()
    // that follows finds the item expired and removes them.
    wait(1);
    expect(await storage.keys()).toHaveLength(2);
    expect(await storage.getItem('redirectAfterLogin')).toBeNull();
    expect(await storage.keys()).toEqual([]);
  });

  // An empty string and false are falsy but still data: the service turns only undefined and null
  // into null.
  it.each([
    ['text', ''],
    ['flag', false],
    ['record', { a: [1, null] }],
  ])('restores a %s', async (_, value) => {
    await storage.setItem('item', value);
    expect(await storage.getItem('item')).toEqual(value);
  });

  if (engine === 'a database') {
    it('restores bytes', async () => {
      await storage.setItem('item', new Uint8Array([1, 2]));
      expect([...((await storage.getItem<Uint8Array>('item')) ?? [])]).toEqual([1, 2]);
    });

    it('reopens a database that the device has closed', async () => {
      await storage.setItem('item', 'kept');
      await new Promise<void>((resolve) => {
        // Opening with a higher version asks older connections to close, and succeeds only once
        // they are gone. The new connection is closed at once so that it does not block the
        // service's next open.
        const newer = indexedDB.open(PROGRAM_ENVIRONMENT_MOCK.appName, 2);
        newer.onsuccess = () => resolve(newer.result.close());
      });
      expect(await storage.getItem('item')).toBe('kept');
      await storage.removeItem('item');
      expect(await storage.keys()).toEqual([]);
    });
  }

  it('keeps items for a year after the last write by default', async () => {
    await storage.setItem('defaultLanguage', 'fr');
    // With a lifetime of 0 the expiry equals the time of writing, which already counts as expired.
    await storage.setItem('gone', 'at once', 0);
    // The second write falls on day 200 and moves the end from day 365 to day 565. The checks
    // stand one millisecond before that moment and exactly on it.
    wait(200 * DAY);
    await storage.setItem('defaultLanguage', 'nl');
    wait(365 * DAY - 1);
    expect(await storage.getItem('defaultLanguage')).toBe('nl');
    expect(await storage.getItem('gone')).toBeNull();
    wait(1);
    expect(await storage.getItem('defaultLanguage')).toBeNull();
  });

  it('does not delete an item that is written while an expired one is read', async () => {
    await storage.setItem('sourceCampaign', 'old', DAY);
    wait(DAY);
    // The order matters: getItem() notes the write count before it waits, then setItem() raises
    // it. The read finds an expired item but a different count, so it skips the removal that would
    // have erased "new".
    const [old] = await Promise.all([
      storage.getItem('sourceCampaign'),
      storage.setItem('sourceCampaign', 'new', DAY),
    ]);
    expect(old).toBeNull();
    expect(await storage.getItem('sourceCampaign')).toBe('new');
  });
});

describe('device storage when the database does not answer', () => {
  // Resetting the test module drops the root service, so each call acts like a fresh page load on
  // the same device.
  const openStorage = () => {
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [{ provide: ENVIRONMENT, useValue: PROGRAM_ENVIRONMENT_MOCK }],
    });
    return TestBed.inject(StorageService);
  };
  const database = new IDBFactory();

  beforeEach(() => {
    localStorage.clear();
    vi.stubGlobal('indexedDB', database);
  });
  afterEach(() => vi.unstubAllGlobals());

  // The returned request never fires an event, so opening neither succeeds nor fails. Fake timers
  // let the test skip the wait.
  const silence = () => {
    vi.useFakeTimers();
    vi.stubGlobal('indexedDB', { open: () => ({}) });
  };
  const answerAgain = () => {
    vi.useRealTimers();
    vi.stubGlobal('indexedDB', database);
  };

  it('the page does without it, and what it changed still holds afterwards', async () => {
    const before = openStorage();
    await before.setItem('accessToken', 'old');
    await before.setItem('defaultLanguage', 'fr');

    silence();
    const during = openStorage();
    // Not awaited yet: the clock stands still until the next line moves it, so awaiting here would
    // hang.
    const reading = during.getItem('accessToken');
    await vi.advanceTimersByTimeAsync(3000);
    expect(await reading).toBeNull();
    expect(during.isSilent).toBe(true);
    await during.removeItem('accessToken');
    await during.setItem('user', 'new');
    expect(await during.getItem('user')).toBe('new');

    answerAgain();
    const after = openStorage();
    // The database still held "old" when it fell silent, so the removal made meanwhile has to win
    // over it. The untouched language still comes from the database.
    expect(await after.getItem('accessToken')).toBeNull();
    expect(await after.getItem('user')).toBe('new');
    expect(await after.getItem('defaultLanguage')).toBe('fr');
    expect(after.isSilent).toBe(false);
    expect((await after.keys()).filter((key) => key.startsWith('accessToken'))).toEqual([]);
    // A write made after the database is back must also win over the "new" kept during the
    // silence.
    await after.setItem('user', 'newest');
    expect(await openStorage().getItem('user')).toBe('newest');
  });

  it('a refusal keeps the items from this page only', async () => {
    await openStorage().setItem('accessToken', 'old');
    vi.stubGlobal('indexedDB', {
      open: () => {
        throw new DOMException('Connection to Indexed Database server lost', 'UnknownError');
      },
    });
    const during = openStorage();
    expect(await during.getItem('accessToken')).toBeNull();
    // Out of reach without being silent: an open that throws is an answer, unlike one that never
    // comes.
    expect([during.isOutOfReach, during.isSilent]).toEqual([true, false]);

    answerAgain();
    const after = openStorage();
    expect(await after.getItem('accessToken')).toBe('old');
    expect(after.isOutOfReach).toBe(false);
  });

  it('a change that the page did not live to see stored is not lost', async () => {
    const left = openStorage();
    await left.setItem('accessToken', 'old');
    // Neither change is awaited, and the database is gone before the page hides. The next page has
    // no database either, so it must find both changes elsewhere.
    void left.removeItem('accessToken');
    void left.setItem('user', 'new');
    vi.stubGlobal('indexedDB', undefined);
    dispatchEvent(new Event('pagehide'));
    const next = openStorage();
    expect(await next.getItem('user')).toBe('new');
    expect(await next.getItem('accessToken')).toBeNull();
  });

  it('a page that Back restores opens it again', async () => {
    const storage = openStorage();
    await storage.setItem('user', 'a');
    dispatchEvent(new Event('pagehide'));
    // The same service goes on after pagehide, as in a page taken from the back/forward cache. A
    // second service then confirms that its new write was really stored.
    expect(await storage.getItem('user')).toBe('a');
    await storage.setItem('user', 'b');
    expect(await openStorage().getItem('user')).toBe('b');
  });
});
