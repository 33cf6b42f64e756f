/*
 * Runs the error handler with the real NotificationService and NewVersionService against a test
 * HTTP backend, a fake clock and a silenced console. Only the last step of a reload, load, is
 * replaced, so the decisions before it are tested as well. A report needs both a call of
 * initDateLastError and a published setting, which is why most tests begin with these two. Each
 * test then counts the requests, the console errors or the reloads.
 */
import { HttpErrorResponse } from '@angular/common/http';
import {
  HttpTestingController,
  provideHttpClientTesting,
  type TestRequest,
} from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideStore, Store } from '@ngrx/store';
import { PROGRAM_ENVIRONMENT_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { LoginCheckFailure } from '../session/login.actions';
import { userReducers } from '../session/user.reducer';
import { ENVIRONMENT } from '../programme/environment';
import { ErrorHandlerService } from './error-handler.service';
import { NewVersionService } from './new-version.service';
import { provideRequestChain } from '../startup/request-chain';
import { SettingsService } from '../programme/settings.service';

describe('error handling', () => {
  let handler: ErrorHandlerService;
  // Shared by all tests; the reset after each test clears their calls, otherwise the counts would
  // add up.
  const consoleError = vi.fn();
  const load = vi.fn();

  beforeEach(() => {
    // Also fakes Date, so advancing the timers moves the clock that the report interval is
    // measured with.
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(consoleError);
    vi.spyOn(console, 'warn').mockReturnValue();
    TestBed.configureTestingModule({
      providers: [
        provideRequestChain(),
        provideHttpClientTesting(),
        provideRouter([]),
        provideStore({ user: userReducers }),
        { provide: ENVIRONMENT, useValue: PROGRAM_ENVIRONMENT_MOCK },
      ],
    });
    TestBed.inject(Store).dispatch(LoginCheckFailure());
    handler = TestBed.inject(ErrorHandlerService);
    // The spy leaves open untouched, with its checks for a connection and for an earlier reload.
    vi.spyOn(TestBed.inject(NewVersionService), 'load').mockImplementation(load);
  });

  afterEach(() => {
    vi.restoreAllMocks();
    vi.resetAllMocks();
    vi.useRealTimers();
    // NewVersionService notes reloaded addresses here. A leftover note would keep a later test
    // from reloading.
    sessionStorage.clear();
  });

  const publishSetting = () => TestBed.inject(SettingsService).setSetting(PROGRAM_SETTING_MOCK);

  // Returns the reports sent since the last call, as match takes the requests it finds off the
  // open list. Each call also moves the clock by 100 ms, which counts towards the interval.
  const reports = (): TestRequest[] => {
    vi.advanceTimersByTime(100);
    return TestBed.inject(HttpTestingController).match(({ url }) => url.includes('error/logger'));
  };

  it('reports an error without tokens from the URL', () => {
    publishSetting();
    handler.initDateLastError();
    vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue('/fr/autologin/secret/12?a=b');
    const error = new TypeError('1 + 1 & more on /fr/forgot-password/secret');
    error.stack = 'TypeError: 1 + 1\n  at main.js:1:2';
    handler.handleError(error);

    const [report] = reports();
    expect(report.request.url).toBe('http://api.test/fr/sample-key/front/error/logger');
    const fields = report.request.serializeBody()?.toString().split('&') ?? [];
    // NotificationService sets all of these fields but the last: apikey is added on the way to the
    // backend.
    expect(fields.map((field) => field.split('=')[0])).toEqual(
      'site size device browser route version name message stack apikey'.split(' '),
    );
    expect(fields).toContain('site=MOCK');
    // The segment after autologin becomes :token, while the 12 and the query stay. The codec then
    // encodes the slashes, the colon and the signs of the query.
    expect(fields).toContain('route=%2Ffr%2Fautologin%2F%3Atoken%2F12%3Fa%3Db');
    expect(fields).toContain(
      'message=1%20%2B%201%20%26%20more%20on%20%2Ffr%2Fforgot-password%2F%3Atoken',
    );
    expect(consoleError).toHaveBeenCalledWith(error);

    // A failed report must not come back as a new error, so the console count stays at one.
    report.flush('down', { status: 500, statusText: 'Down' });
    expect(consoleError).toHaveBeenCalledTimes(1);
  });

  it('reports at most every 5 seconds, and only once enabled', () => {
    publishSetting();
    handler.handleError(new Error('while starting'));
    expect(reports()).toHaveLength(0);

    handler.initDateLastError();
    // A known issue never reaches the reporter, so it leaves the time of the last report alone and
    // 'first' is still due.
    handler.handleError(new Error('QuotaExceededError: known, opens no pause'));
    handler.handleError(new Error('first'));
    vi.advanceTimersByTime(4800);
    handler.handleError(new Error('second'));
    expect(reports()).toHaveLength(1);
    // 4800 ms, 100 ms inside reports() and these 100 ms make exactly 5000 since 'first', and the
    // limit itself counts as due.
    vi.advanceTimersByTime(100);
    handler.handleError(new Error('third'));
    expect(reports()).toHaveLength(1);
    expect(consoleError).toHaveBeenCalledTimes(5);
  });

  // The early report is held back, not dropped. Its address lacks the key because the setting was
  // still null when the error was handled.
  it('delays reports until the programme is known', () => {
    handler.initDateLastError();
    handler.handleError(new Error('early'));
    expect(reports()).toHaveLength(0);
    publishSetting();
    expect(reports()[0].request.url).toBe('http://api.test/fr/front/error/logger');
  });

  // The cases stop at different checks: the first three lack a name, message or stack, the fourth
  // has the message 'undefined', and the last matches a known issue.
  it.each<[string, unknown]>([
    ['a text', 'no'],
    ['nothing', undefined],
    ['an error without a trace', { name: 'Error', message: 'a' }],
    ['a rejection with nothing', Object.assign(new Error('undefined'))],
    ['a failure of the map', new Error("reading '_leaflet_pos'")],
  ])('does not report %s', (_, error) => {
    publishSetting();
    handler.initDateLastError();
    handler.handleError(error);
    expect(reports()).toHaveLength(0);
    expect(consoleError).toHaveBeenCalledTimes(1);
  });

  it.each([404, 503])('does not report a request that failed with %d', (status) => {
    publishSetting();
    handler.initDateLastError();
    handler.handleError(new HttpErrorResponse({ status, url: '/user' }));
    expect(reports()).toHaveLength(0);
    // Failed requests leave the handler before its log line.
    expect(consoleError).not.toHaveBeenCalled();
  });

  it('does not reload a page that is being left, unless it stays after all', () => {
    dispatchEvent(new Event('beforeunload'));
    handler.handleError(new TypeError('error loading dynamically imported module'));
    // Both timers last 10 seconds. The one that ends the leaving state was set first and so runs
    // first; the postponed reload then goes through.
    vi.advanceTimersByTime(5000);
    expect(load).not.toHaveBeenCalled();
    vi.advanceTimersByTime(5000);
    expect(load).toHaveBeenCalledOnce();
  });

  it.each([
    'Failed to fetch dynamically imported module: http://localhost/chunk-ABCDEFGH.js',
    'error loading dynamically imported module: http://localhost/chunk-ABCDEFGH.js',
    'Importing a module script failed.',
    "'text/html' is not a valid JavaScript MIME type.",
    'Loading chunk 12 failed.',
    'NG0750',
  ])('reloads once after: %s', (message) => {
    publishSetting();
    handler.initDateLastError();
    // Its pause must not hold up the reloads below. It is also the single report counted at the
    // end.
    handler.handleError(new Error('inside the pause that this report opens'));
    // Offline, the attempt is refused before the address is noted, so the next one still counts as
    // the first.
    const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    handler.handleError(new TypeError(message));
    expect(load).not.toHaveBeenCalled();

    online.mockReturnValue(true);
    handler.handleError(new TypeError(message));
    // Same address again: the note in the session storage stops a second reload.
    handler.handleError(new TypeError(message));
    expect(load).toHaveBeenCalledTimes(1);
    // The note applies to one address, so another page may reload. The length keeps this address
    // different from the one the previous case left behind: 'NG0750' gives /elsewhere/6.
    history.pushState(null, '', `/elsewhere/${message.length}`);
    handler.handleError(new TypeError(message));
    expect(load).toHaveBeenCalledTimes(2);
    expect(reports()).toHaveLength(1);
  });
});
