/*
 * Sends requests through the interceptor chain into Angular's testing backend and checks them as
 * they would reach the network. The set-up publishes neither a programme nor a session, and the
 * chain holds requests back until both are known, so most tests first call start, or
 * publishSetting and signIn. The helper sent then issues one request and hands back the captured
 * call, with a list that fills if the call fails. Two tables cover completed requests and
 * reactions to failures; single tests cover waiting, sign-in, late refusals and offline retries.
 */
import { HttpClient, HttpContext, HttpErrorResponse, HttpParams } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideStore, Store } from '@ngrx/store';
import { ReCaptchaService } from '../forms/captcha/re-captcha.service';
import {
  PROGRAM_DEFINITION_MOCK,
  PROGRAM_ENVIRONMENT_MOCK,
  PROGRAM_SETTING_MOCK,
} from '../samples/program.samples';
import {
  Login,
  LoginCheckFailure,
  LoginCheckSuccess,
  LoginSuccess,
} from '../session/login.actions';
import { Logout } from '../session/logout.actions';
import { userReducers } from '../session/user.reducer';
import { ENVIRONMENT } from '../programme/environment';
import { CLEAR_CACHE_CONTEXT } from '../api/interceptors';
import { provideRequestChain } from './request-chain';
import { SettingsService } from '../programme/settings.service';
import { WebHttpUrlEncodingCodec } from '../api/web-http-url-encoding-codec';

/**
 * The path counts as well as the host: the case with /v10/hook begins with the same characters as
 * this address, yet it must get no bearer token.
 */
const API = 'https://api.test/v1';
const TRACKER = 'https://tracker.test';
const KEY = PROGRAM_SETTING_MOCK.apiKey;
const FORM = 'application/x-www-form-urlencoded';

describe('request chain', () => {
  let http: HttpClient;
  let network: HttpTestingController;
  let store: Store;

  beforeEach(() => {
    // The testing backend is provided after the chain because it replaces the backend that
    // provideHttpClient registers, while the interceptors stay in place. No NgRx effects are
    // registered, so a dispatched action reaches the reducer but starts no effect.
    TestBed.configureTestingModule({
      providers: [
        provideRequestChain(),
        provideHttpClientTesting(),
        provideRouter([]),
        provideStore({ user: userReducers }),
        {
          provide: ENVIRONMENT,
          useValue: { ...PROGRAM_ENVIRONMENT_MOCK, apiUrl: API, trackerUrl: TRACKER },
        },
      ],
    });
    http = TestBed.inject(HttpClient);
    network = TestBed.inject(HttpTestingController);
    store = TestBed.inject(Store);
  });

  afterEach(() => {
    vi.restoreAllMocks();
    vi.useRealTimers();
    // Fails the test if a request is open that no expectOne or match has claimed. It comes last,
    // so mocks and timers are restored even when it throws.
    network.verify();
  });

  // The title can vary because the chain sends it, in upper case, as the Quvo-Program-Name header.
  const publishSetting = (title = 'Sample programme') =>
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: { ...PROGRAM_DEFINITION_MOCK, title },
    });
  const signIn = () =>
    store.dispatch(LoginCheckSuccess({ user: { id: 12 }, token: 'member-token' }));
  const start = () => {
    publishSetting();
    signIn();
  };

  /** Sends a request, and returns it as it reached the network. */
  const sent = (method: string, url: string, body?: unknown, context?: HttpContext) => {
    // Still empty when sent returns. It fills once the caller answers the call with an error, so
    // read it after that.
    const failures: HttpErrorResponse[] = [];
    http.request(method, url, { body, context }).subscribe({
      error: (failure: HttpErrorResponse) => failures.push(failure),
    });
    // Accepts whatever address the chain produced, but throws unless exactly one request is open.
    // A request that is held back or sent twice therefore fails here.
    const call = network.expectOne(() => true);
    return { call, request: call.request, failures };
  };

  // The expected body of the parameter list contains %40, whereas Angular's default codec would
  // write a plain @.
  const params = (text: string) =>
    new HttpParams({ fromString: text, encoder: new WebHttpUrlEncodingCodec() });

  // A case states only what differs from the defaults below, which are no form header and a bearer
  // token. The tuple in written is spread into sent; address and body are what must arrive. The
  // form header comes with a placeholder or a POST, while a PUT without a placeholder keeps its
  // JSON body.
  it.each<{
    as: string;
    written: [method: string, address: string, body?: unknown];
    address: string;
    body?: string;
    form?: boolean;
    bearer?: boolean;
  }>([
    {
      as: 'placeholder',
      written: ['GET', '/:apiKey/categories/7'],
      address: `${API}/fr/${KEY}/categories/7`,
      form: true,
    },
    {
      as: 'placeholder and record',
      written: ['PATCH', '/:apiKey/users/last-login', { lastLogin: '2026-01-02 03:04:05' }],
      address: `${API}/fr/${KEY}/users/last-login`,
      body: `lastLogin=2026-01-02%2003%3A04%3A05&apikey=${KEY}`,
      form: true,
    },
    {
      as: 'relative GET',
      written: ['GET', '/survey/get_current'],
      address: `${API}/fr/survey/get_current`,
    },
    {
      as: 'relative POST',
      written: ['POST', '/survey/answer', { answers: [{ id: 1 }], skipped: undefined }],
      address: `${API}/fr/survey/answer`,
      body: `answers%5B0%5D%5Bid%5D=1&apikey=${KEY}`,
      form: true,
    },
    {
      as: 'relative PUT, left as it is',
      written: ['PUT', '/survey/answer', { id: 1 }],
      address: `${API}/fr/survey/answer`,
      body: '{"id":1}',
    },
    {
      as: 'single sign-on, without a language',
      written: ['POST', '/sso/logout', {}],
      address: `${API}/sso/logout`,
      body: `apikey=${KEY}`,
      form: true,
    },
    {
      as: 'absolute with placeholder',
      written: ['GET', `${API}/fr/:apiKey/shop/families/titles`],
      address: `${API}/fr/${KEY}/shop/families/titles`,
      form: true,
    },
    {
      as: 'absolute POST without a body',
      written: ['POST', `${API}/login`],
      address: `${API}/login`,
      form: true,
    },
    {
      as: 'record with a key of its own',
      written: ['POST', '/login', { apiKey: 'other', a: 'é' }],
      address: `${API}/fr/login`,
      body: 'apiKey=other&a=%C3%A9',
      form: true,
    },
    {
      as: 'record with an empty key',
      written: ['POST', '/login', { apikey: 'old', apiKey: '' }],
      address: `${API}/fr/login`,
      body: `apikey=${KEY}&apiKey=`,
      form: true,
    },
    {
      as: 'parameter list, whose key keeps its place',
      written: ['POST', '/login', params('apikey=old&_username=a%2Bb%40c.test')],
      address: `${API}/fr/login`,
      body: `apikey=${KEY}&_username=a%2Bb%40c.test`,
      form: true,
    },
    {
      as: 'absolute without a path, taken as relative',
      written: ['GET', 'https://elsewhere.test'],
      address: `${API}/frhttps://elsewhere.test`,
    },
    {
      as: 'plain categories, for everybody',
      written: ['GET', '/:apiKey/program/categories'],
      address: `${API}/fr/${KEY}/program/categories`,
      form: true,
      bearer: false,
    },
    {
      as: "the member's categories",
      written: ['GET', '/:apiKey/program/categories?filters[isExclusiveHomeConnected]=1'],
      address: `${API}/fr/${KEY}/program/categories?filters[isExclusiveHomeConnected]=1`,
      form: true,
    },
    {
      as: 'local file',
      written: ['GET', '/assets/icons/cart.svg'],
      address: '/assets/icons/cart.svg',
      bearer: false,
    },
    {
      as: 'another host',
      written: ['POST', 'https://api.test/v10/hook', { id: 1 }],
      address: 'https://api.test/v10/hook',
      body: `id=1&apikey=${KEY}`,
      form: true,
      bearer: false,
    },
  ])('completes: $as', ({ written, address, body, form = false, bearer = true }) => {
    start();
    const { request } = sent(...written);
    // A relative address gains the API address and the language: /survey/get_current arrives under
    // /v1/fr/survey/get_current. An address under /sso/ gets no language, and one under /assets/
    // stays as written.
    expect(request.urlWithParams).toBe(address);
    // Compares text, since the chain turns records into form fields: { id: 1 } becomes id=1
    // followed by the apikey field. An existing apikey is overwritten where it stands, and a
    // filled apiKey keeps the chain from adding another. Without a body, serializeBody returns
    // null.
    expect(request.serializeBody()).toBe(body ?? null);
    // Null for the plain PUT although it carries JSON: Angular adds that type in its real backend,
    // after the interceptors.
    expect(request.headers.get('Content-type')).toBe(form ? FORM : null);
    // The plain category list goes out without the token, but the filter
    // isExclusiveHomeConnected=1 makes it the member's own list, which needs the token.
    expect(request.headers.get('Authorization')).toBe(bearer ? 'Bearer member-token' : null);
    // Makes the Angular service worker leave the request alone, here even for local files and
    // other hosts.
    expect(request.headers.get('ngsw-bypass')).toBe('true');
    expect(request.headers.get('Quvo-Program-Id')).toBe('1');
    expect(request.headers.get('Cache-Control')).toBeNull();
  });

  it('adds only the programme headers to tracker requests', () => {
    start();
    const { request } = sent('POST', `${TRACKER}/session`, { id: 1 });
    expect(request.url).toBe(`${TRACKER}/session`);
    // Still the plain object: neither the key nor the form encoding has been applied.
    expect(request.body).toEqual({ id: 1 });
    // An exact list, so an added token, form type or ngsw-bypass header would fail the test.
    expect(request.headers.keys()).toEqual(['Quvo-Program-Id', 'Quvo-Program-Name']);
  });

  it('encodes characters that headers do not allow', () => {
    publishSetting('Épargne 100 % – œuvres');
    signIn();
    const { request } = sent('GET', '/survey/get_current');
    // É fits into Latin-1 and stays, as does the plain percent sign. The dash and Œ lie outside it
    // and become their UTF-8 bytes, %E2%80%93 and %C5%92.
    expect(request.headers.get('Quvo-Program-Name')).toBe('ÉPARGNE 100 % %E2%80%93 %C5%92UVRES');
  });

  it('bypasses caches on request', () => {
    start();
    // The flag travels in the request's context, which interceptors can read but which is not sent
    // to the server.
    const { request } = sent(
      'GET',
      '/survey/get_current',
      undefined,
      new HttpContext().set(CLEAR_CACHE_CONTEXT, true),
    );
    expect(request.headers.get('Cache-Control')).toBe('no-cache, must-revalidate');
  });

  it('delays requests until the programme and the session are known', () => {
    // An API address, a tracker address and a local file: even requests that carry no token have
    // to wait.
    for (const address of ['/:apiKey/categories/7', `${TRACKER}/session`, '/assets/a.svg']) {
      http.get(address).subscribe();
    }
    network.expectNone(() => true);
    signIn();
    network.expectNone(() => true);
    publishSetting();
    // A second setting must not send the released requests again, so three are expected below and
    // not six.
    publishSetting();
    expect(network.match(() => true)).toHaveLength(3);
  });

  it('sends requests without a token during a password sign-in', () => {
    publishSetting();
    // The session check has not ended here, so a request would normally wait. Login has to release
    // it, or the sign-in request itself could never leave.
    store.dispatch(Login({ _username: 'a', _password: 'b', recaptcha: 'c' }));
    const { request } = sent('POST', `${API}/login`, {});
    expect(request.headers.has('Authorization')).toBe(false);
    store.dispatch(LoginSuccess({ token: 'new-token' }));
    expect(sent('GET', '/user').request.headers.get('Authorization')).toBe('Bearer new-token');
  });

  // Without an effect, the failure is only passed on, and no reaction may be seen.
  it.each<{
    as: string;
    url: string;
    status: number;
    body: object | null;
    effect?: 'sign-out' | 'not-found' | 'captcha';
  }>([
    {
      as: 'token refused',
      url: '/user',
      status: 401,
      body: { message: 'Invalid JWT Token' },
      effect: 'sign-out',
    },
    {
      as: 'other programme',
      url: '/user',
      status: 400,
      body: { message_code: 'user.error.invalid_program' },
      effect: 'sign-out',
    },
    { as: 'wrong password', url: '/login', status: 401, body: { message: 'Bad credentials' } },
    { as: 'no body', url: '/user', status: 401, body: null },
    { as: 'bad request', url: '/user', status: 400, body: { message_code: 'user.error.email' } },
    {
      as: 'captcha refused',
      url: '/login',
      status: 400,
      body: { message_code: 'recaptcha.error.invalid' },
      effect: 'captcha',
    },
    {
      as: 'no such category',
      url: '/:apiKey/categories/7',
      status: 404,
      body: null,
      effect: 'not-found',
    },
    {
      as: 'no such selection',
      url: '/:apiKey/event-selections/SUMMER',
      status: 404,
      body: {},
      effect: 'not-found',
    },
    {
      as: 'no such list',
      url: '/:apiKey/partners-lists/3',
      status: 404,
      body: {},
      effect: 'not-found',
    },
    { as: 'category by name', url: '/:apiKey/categories/sport', status: 404, body: {} },
    { as: 'category with a query', url: '/:apiKey/categories/7?page=2', status: 404, body: {} },
    { as: 'broken category', url: '/:apiKey/categories/7', status: 500, body: {} },
  ])('passes failures on, and reacts: $as', ({ url, status, body, effect }) => {
    start();
    // Stubbed because the router has no routes, so a real navigation to /not-found would be
    // rejected.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    const reCaptcha = TestBed.inject(ReCaptchaService);
    // A filled token makes the reset visible. The spy on resetRecaptcha still runs the original,
    // after which the value must be null.
    reCaptcha.reCaptchaToken$.next('used');
    const reset = vi.spyOn(reCaptcha, 'resetRecaptcha');
    // Spied on after start, whose own LoginCheckSuccess would otherwise be counted.
    const dispatch = vi.spyOn(store, 'dispatch');

    const { call, failures } = sent('GET', url);
    call.flush(body, { status, statusText: 'Refused' });

    // The caller receives the failure exactly once and with its body, even where the chain has
    // reacted to it.
    expect(failures).toMatchObject([{ status, error: body }]);
    // The status alone does not sign out: a 401 with another message or without a body keeps the
    // session.
    expect(dispatch.mock.calls).toEqual(
      effect === 'sign-out' ? [[Logout({ invalidateToken: false })]] : [],
    );
    // A 404 leads away only for a numeric category, a selection or a list. A category by name or
    // with a query stays, and so does a 500.
    expect(navigate.mock.calls).toEqual(
      effect === 'not-found' ? [['/not-found', { replaceUrl: true }]] : [],
    );
    expect(reset).toHaveBeenCalledTimes(effect === 'captcha' ? 1 : 0);
    expect(reCaptcha.reCaptchaToken$.value).toBe(effect === 'captcha' ? null : 'used');
  });

  it('keeps the session if a request of the previous member is refused late', () => {
    start();
    const { call } = sent('GET', '/user');
    // The open request still carries member-token, so its refusal says nothing about the token
    // that is now in the store.
    store.dispatch(LoginSuccess({ token: 'next-member' }));
    const dispatch = vi.spyOn(store, 'dispatch');
    call.flush({ message: 'Invalid JWT Token' }, { status: 401, statusText: 'Unauthorized' });
    expect(dispatch).not.toHaveBeenCalled();
  });

  it('retries while offline: at once, then every second', () => {
    // Has to come before the request, so that the retry timers run on the fake clock.
    vi.useFakeTimers();
    start();
    const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    const failures: unknown[] = [];
    http
      .post('/:apiKey/wish', { text: 'a' })
      .subscribe({ error: (failure: unknown) => failures.push(failure) });
    // Takes one attempt, checks it and breaks it off as a lost connection, which the caller would
    // see as status 0. The body must hold the key once in each attempt, since a retry does not
    // repeat the key step.
    const fail = () => {
      const call = network.expectOne(`${API}/fr/${KEY}/wish`);
      expect(call.request.body).toBe(`text=a&apikey=${KEY}`);
      expect(call.request.headers.get('Authorization')).toBe('Bearer member-token');
      call.error(new ProgressEvent('error'));
    };
    fail();
    // Signed out meanwhile: a request that is under way keeps its token.
    store.dispatch(LoginCheckFailure());
    // No time has passed since the first failure, so this attempt is the immediate retry.
    fail();
    for (let round = 0; round < 2; round++) {
      vi.advanceTimersByTime(999);
      network.expectNone(() => true);
      vi.advanceTimersByTime(1);
      // Set before the attempt fails, because that failure must find the browser online and end
      // the retries. The caller gets it after four attempts: the first, the immediate one and two
      // timed ones.
      if (round === 1) online.mockReturnValue(true);
      fail();
    }
    expect(failures).toMatchObject([{ status: 0 }]);
    // Gives a stray retry time to show up; network.verify in afterEach would then fail.
    vi.advanceTimersByTime(5000);
  });
});
