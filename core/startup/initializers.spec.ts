/*
 * Runs two start-up initializers together against a stubbed `fetch`, and checks which language and
 * programme a page load gets, what is requested and which notice appears on failure. Each test
 * describes its page load as a `Start`; `start` builds the page, storage, environment and answers
 * from it, lets fake time run past the retries, and returns what can be observed. The initializers
 * resolve before their answers have been handled, so results are read only after that time has
 * passed.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { provideTranslations } from '../languages/translations';
import { MemoryStorage } from '../samples/memory-storage';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_ENVIRONMENT_MOCK } from '../samples/program.samples';
import { ENVIRONMENT, type ProgramSetting } from '../programme/environment';
import { programDefinitionFactory, translateFactory } from './initializers';
import { SettingsService } from '../programme/settings.service';
import { StorageService } from '../device/storage.service';

/**
 * The key defaults to host and locale, such as `localhost-fr`, so a test can tell from `apiKey`
 * alone which entry was chosen.
 */
const setting = (hostname: string, locale: string, apiKey = `${hostname}-${locale}`) =>
  ({ hostname, locale, apiKey }) satisfies ProgramSetting;
/**
 * Two entries share `localhost` and `fr`; the tests expect the first of them, `localhost-fr`, and
 * not `second`.
 */
const settings = [
  setting('localhost', 'fr'),
  setting('localhost', 'fr', 'second'),
  setting('localhost', 'nl'),
  setting('ios', 'fr'),
];

/**
 * Returns a function rather than a response, because a body can be read only once and the last
 * answer may serve several requests.
 */
const json =
  (body: unknown, status = 200) =>
  () =>
    Promise.resolve(Response.json(body, { status }));
/**
 * Sends `makeAWish: false` to show that the fixed module settings replace it, while `social`
 * survives.
 */
const definition = json({
  ...PROGRAM_DEFINITION_MOCK,
  webSettings: { social: 'kept', module: { makeAWish: false } },
});
const catalogue = json({ ZELBO: { title: 'Title' } });
/**
 * Never settles, so only a timeout can end the attempt.
 */
const silence = () => new Promise<Response>(() => undefined);

interface Start {
  address?: string;
  stored?: string;
  settings?: ProgramSetting[];
  defaultLangCode?: string;
  /** Successive answers; the last one repeats. */
  definitions?: (() => Promise<Response>)[];
  catalogues?: (() => Promise<Response>)[];
}

async function start(given: Start) {
  history.replaceState(null, '', given.address ?? '/fr');
  // Values left by an earlier test would hide whether this start sets the language and adds its
  // classes.
  document.documentElement.lang = '';
  document.body.className = '';
  // Both notices begin hidden; `failed` and `lacksTexts` below tell whether one has become
  // visible.
  document.body.innerHTML = ['start-failure', 'missing-texts']
    .map((id) => `<div id="${id}" hidden><button></button></div>`)
    .join('');
  const storage = new MemoryStorage();
  if (given.stored) storage.items.set('defaultLanguage', given.stored);

  const requests: { address: string; headers: Headers }[] = [];
  // Copied, because `shift` below would otherwise empty the arrays that belong to the test.
  const definitions = [...(given.definitions ?? [definition])];
  const catalogues = [...(given.catalogues ?? [catalogue])];
  vi.stubGlobal('fetch', (address: string, { headers }: RequestInit) => {
    // The site's own texts are answered apart and not recorded, so they don't count in `requests`.
    if (address.startsWith('/texts/')) return json({ 'ZELBO.own': 'Own text' })();
    requests.push({ address, headers: new Headers(headers) });
    const answers = address.includes('/medias/lang/') ? catalogues : definitions;
    // With a 503 followed by a definition, the first request takes the 503 and the remaining
    // answer serves every later one.
    return (answers.length > 1 ? answers.shift() : answers[0])?.();
  });
  const complaints = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);

  // Fixes the clock at 1000, which the catalogue's address shows as `version=1000`, and spares the
  // tests real waiting.
  vi.useFakeTimers({ now: 1000 });
  TestBed.configureTestingModule({
    providers: [
      provideTranslations(),
      { provide: StorageService, useValue: storage },
      {
        provide: ENVIRONMENT,
        useValue: {
          ...PROGRAM_ENVIRONMENT_MOCK,
          settings: given.settings ?? settings,
          defaultLangCode: given.defaultLangCode ?? 'nl',
        },
      },
    ],
  });
  // Both functions make their `inject` calls before their first `await`, so the context is needed
  // only while they are being called.
  await TestBed.runInInjectionContext(() =>
    Promise.all([translateFactory(), programDefinitionFactory()]),
  );
  // Both first requests have been sent; retries follow later.
  const atOnce = requests.length;
  // Three definition attempts of 30 seconds and two pauses of one second take 92 seconds, so even
  // a silent server has led to failure by now.
  await vi.advanceTimersByTimeAsync(100_000);
  vi.useRealTimers();
  return {
    atOnce,
    complaints,
    requests,
    published: TestBed.inject(SettingsService).setting$.value,
    translate: TestBed.inject(TranslateService),
    failed: document.getElementById('start-failure')?.hidden === false,
    lacksTexts: document.getElementById('missing-texts')?.hidden === false,
  };
}

afterEach(() => {
  // Otherwise the phone shell would still seem present in later tests.
  delete (window as { Capacitor?: unknown }).Capacitor;
  document.body.innerHTML = '';
});

describe('language and programme of a page load', () => {
  // For `/fr/home` the address wins over the stored `nl`, but on the `oauth/callback` address the
  // stored language wins. `/FR/home` and `/fra` count as naming no language, so the default `nl`
  // applies.
  it.each<[Start, key: string]>([
    [{ address: '/fr/home', stored: 'nl' }, 'localhost-fr'],
    [{ address: '/fr' }, 'localhost-fr'],
    [{ address: '/fr/oauth/callback?code=c&state=s', stored: 'nl' }, 'localhost-nl'],
    [{ address: '/fr/oauth/callback?code=c&state=s' }, 'localhost-fr'],
    [{ address: '/', stored: 'fr' }, 'localhost-fr'],
    [{ address: '/' }, 'localhost-nl'],
    [{ address: '/FR/home' }, 'localhost-nl'],
    [{ address: '/fra' }, 'localhost-nl'],
    // An unknown language shows its not-found page in a known one.
    [{ address: '/de/home', stored: 'fr' }, 'localhost-fr'],
  ])('%j', async (given, key) => {
    const { published, translate, atOnce } = await start(given);
    // Both requests are out when the initializers resolve, so neither waits for the other's
    // answer.
    expect(atOnce).toBe(2);
    expect(published?.apiKey).toBe(key);
    expect(translate.getCurrentLang()).toBe(published?.locale);
    expect(document.documentElement.lang).toBe(published?.locale);
  });

  // Both entries suit the shell, so their order in the list decides.
  it.each([
    ['the phone’s platform', [setting('ios', 'fr'), setting('localhost', 'fr')], 'ios-fr'],
    ['the page’s host, when it stands first', settings, 'localhost-fr'],
  ])('in the phone shell: %s', async (_, list, key) => {
    Object.assign(window, { Capacitor: { getPlatform: () => 'ios' } });
    expect((await start({ settings: list })).published?.apiKey).toBe(key);
  });

  it('shows a notice if no programme is configured for the host', async () => {
    const { requests, complaints, failed } = await start({ settings: [setting('other', 'fr')] });
    expect(requests).toEqual([]);
    expect(complaints).toHaveBeenCalledWith(
      'No apikey is associated with this hostname and this lang',
    );
    expect(failed).toBe(true);
  });
});

describe('programme definition', () => {
  it('is requested without interceptors, and published with its fixed modules', async () => {
    const { requests, published } = await start({});
    // The catalogue is requested first, which makes the definition the second entry.
    expect(requests[1].address).toBe(
      'http://api.test/fr/localhost-fr/program/get_program_definition',
    );
    expect(requests[1].headers.get('ngsw-bypass')).toBe('true');
    expect(published?.definition.webSettings).toEqual({
      social: 'kept',
      module: { becomePartner: false, makeAWish: true, optIn: true },
    });
    expect([...document.body.classList]).toEqual(['program-1', 'client-sample']);
  });

  // Each row gives the successive answers and whether the start fails. A lone answer repeats, so
  // the 404 meets every attempt.
  it.each([
    ['comes at the second attempt', [json({}, 503), definition], false],
    ['cannot be reached', [() => Promise.reject(new TypeError('offline'))], true],
    ['never comes', [silence], true],
    ['is refused', [json({}, 404)], true],
    ['is no JSON', [() => Promise.resolve(new Response('<html>'))], true],
    ['is no record', [json(null)], true],
  ])('%s', async (_, definitions, fails) => {
    const { published, failed } = await start({ definitions });
    expect(failed).toBe(fails);
    expect(published === null).toBe(fails);
  });
});

describe('an answer that index.html has requested', () => {
  const programme = 'http://api.test/fr/localhost-fr/program/get_program_definition';
  const texts = 'http://assets.test/medias/lang/localhost-fr/fr.json';
  // An early answer left on `window` could be taken by the next test.
  afterEach(() => delete window.earlyAnswers);

  it('is taken, and not requested again', async () => {
    // The catalogue's key has no `version` parameter, unlike the address that is requested
    // otherwise.
    window.earlyAnswers = { [programme]: definition(), [texts]: catalogue() };
    const { requests, published, translate } = await start({});
    expect(requests).toEqual([]);
    expect(published?.apiKey).toBe('localhost-fr');
    expect(translate.instant('ZELBO.title')).toBe('Title');
  });

  it('is requested again if it failed', async () => {
    window.earlyAnswers = {
      [programme]: json({}, 503)(),
      [texts]: Promise.reject(new TypeError()),
    };
    const { requests, failed, lacksTexts } = await start({});
    expect(requests).toHaveLength(2);
    expect([failed, lacksTexts]).toEqual([false, false]);
  });
});

describe('catalogue', () => {
  it('is requested once, bypassing caches, for the programme of the language', async () => {
    const { requests, translate } = await start({});
    const [{ address, headers }] = requests;
    expect(requests).toHaveLength(2);
    expect(address).toBe('http://assets.test/medias/lang/localhost-fr/fr.json?version=1000');
    expect(headers.get('cache-control')).toBe('no-cache, no-store, max-age=0');
    expect(headers.get('ngsw-bypass')).toBe('true');
    expect(translate.instant('ZELBO.title')).toBe('Title');
    expect(translate.instant('ZELBO.own')).toBe('Own text');
  });

  it.each([
    ['comes at the second attempt', [json({}, 500), catalogue], false],
    ['never comes', [silence], true],
    ['is refused', [json({}, 404)], true],
    ['is no JSON', [() => Promise.resolve(new Response('<html>'))], true],
    ['is no record', [json(null)], true],
  ])('%s', async (_, catalogues, fails) => {
    const { failed, lacksTexts } = await start({ catalogues });
    expect([failed, lacksTexts]).toEqual([false, fails]);
    // The language is set on the page only once the texts have loaded, so it stays empty after a
    // failure.
    expect(document.documentElement.lang).toBe(fails ? '' : 'fr');
  });

  it.each([
    ['/fr', 'ZELBO.x.y', true],
    ['/fr', 'title', false],
    ['/nl', 'ZELBO.x.y', false],
  ])('%s: a missing "%s" shows as its key, reported: %s', async (address, key, reported) => {
    const { translate } = await start({ address });
    // Forgets warnings from the start itself, so that only the lookup below is counted.
    const warn = vi.mocked(console.warn).mockClear();
    expect(translate.instant(key)).toBe(key);
    expect(warn.mock.calls).toEqual(reported ? [[`No translation found for key "${key}"`]] : []);
  });
});
