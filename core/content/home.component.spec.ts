/*
 * Tests the public home: the direct sign-in with an identity provider, the error code in the
 * address, and what visitors get to see. `start` must run before `open`, because it registers the
 * providers, opens the session with its stored items and checks the login. `open` then creates the
 * component, whose constructor begins the requests. The spies and the query are shared between the
 * tests; `start` clears the spies, while the query keeps its last value.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { NativeShellService } from '../native/native-shell.service';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { LoginCheck } from '../session/login.actions';
import { LoginCheckEffect } from '../session/login-check.effect';
import { JWT_KEY, memberToken, settle, startSession } from '../session/session.testing';
import { AlertService } from '../screens/alerts/alert.service';
import { SettingsService } from '../programme/settings.service';
import { DefaultHomeComponent } from './home.component';

/** Gives the tests access to protected members. */
@Component({
  selector: 'app-home',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class HomeComponent extends DefaultHomeComponent {
  /**
   * Reads the three signals together at each call, so a test can compare the state before and
   * after an answer.
   */
  readonly state = () => ({
    error: this.error(),
    hasCovering: this.hasCovering(),
    hasTeasingUnconnected: this.hasTeasingUnconnected(),
  });
}

describe('DefaultHomeComponent', () => {
  const openOutside = vi.fn();
  const show = vi.fn();
  // A `BehaviorSubject` gives its current value to each new component at once, as the router's own
  // parameter stream does.
  const query = new BehaviorSubject(convertToParamMap({}));

  function start(data: Record<string, unknown>, stored: Record<string, unknown> = {}) {
    // The spies outlive a single test. Without clearing them, the calls of one table row would be
    // counted again in the next.
    openOutside.mockClear();
    show.mockClear();
    // The test module must be configured before anything is injected from it, hence before
    // `startSession`.
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertService, useValue: { show } },
        { provide: NativeShellService, useValue: { openOutside } },
      ],
    });
    // `data` decides whether the constructor starts the sign-in, and `query` lets a test change
    // the address while the component lives.
    TestBed.overrideProvider(ActivatedRoute, {
      useValue: { snapshot: { data }, queryParamMap: query },
    });
    const session = startSession([LoginCheckEffect], stored);
    session.store.dispatch(LoginCheck());
    return session;
  }
  const open = () => TestBed.createComponent(HomeComponent).componentInstance;

  it('signs the member out before it requests the address of the identity provider', async () => {
    // The stored token and user record give the login check a member to sign in, so there is a
    // session to end.
    const session = start(
      { isDirectLoginSSO: true },
      { [JWT_KEY]: memberToken(), user: JSON.stringify({ id: 7 }) },
    );
    await settle();
    // Confirms the starting point. Without a signed-in member, the checks further down would pass
    // without proving any sign-out.
    expect(session.user().loggedIn).toBe(true);

    open();
    await settle();
    expect(session.storage.items.has(JWT_KEY)).toBe(false);
    expect(session.user().loggedIn).toBe(false);
    // The missing header shows that the token was gone by the time this request was built, which
    // depends on the order of steps in `loginSso`.
    const { request } = session.network.expectOne(({ url }) => url.endsWith('login_url'));
    expect(request.headers.has('Authorization')).toBe(false);
    expect(String(request.body)).toContain('isDirectLoginSSO=true');
  });

  // Each row holds the answer, its status, the address to open and the alert. A success with a URL
  // opens it, and one without a URL gives the 'authorization' text. A 400 with a message code puts
  // that code at the end of the text key, and a 503 without a code hands over the error itself.
  it.each([
    [{ content: { url: 'https://id.test' } }, 200, 'https://id.test', undefined],
    [{ content: {} }, 200, undefined, 'ZELBO.home.sso.error.authorization'],
    [
      { message_code: 'bad_configuration' },
      400,
      undefined,
      'ZELBO.home.sso.error.bad_configuration',
    ],
    [{ message: 'Closed' }, 503, undefined, expect.objectContaining({ status: 503 })],
  ])('answers %j (%i) by opening %s or saying %s', async (answer, status, address, alert) => {
    const session = start({ isDirectLoginSSO: true });
    open();
    await settle();
    session.network
      .expectOne(({ url }) => url.endsWith('login_url'))
      .flush(answer, { status, statusText: '-' });
    // Compares the complete lists of calls, so a second opening, or an alert beside a successful
    // opening, would fail too.
    expect(openOutside.mock.calls).toEqual(address ? [[address, '_self']] : []);
    expect(show.mock.calls).toEqual(alert ? [[alert]] : []);
  });

  it('keeps the error code of the address', () => {
    start({});
    const home = open();
    expect(home.state().error).toBe(null);
    query.next(convertToParamMap({ error: 'not-authorized' }));
    // This address has no `error` parameter. The code from the address before it must survive, so
    // that moving on within the page does not hide the message.
    query.next(convertToParamMap({ page: '2' }));
    expect(home.state().error).toBe('not-authorized');
  });

  it('reads the covering for visitors, and whether there are partners to show', async () => {
    const session = start({});
    const now = Date.now();
    // The period runs from one second ago to 1e6 milliseconds ahead, nearly 17 minutes, so the
    // present moment lies well inside it.
    const loggedOut = {
      isEnabled: true,
      planning: { from: new Date(now - 1000).toISOString(), to: new Date(now + 1e6).toISOString() },
    };
    const { webSettings } = PROGRAM_DEFINITION_MOCK;
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: {
        ...PROGRAM_DEFINITION_MOCK,
        webSettings: { ...webSettings, covering: { loggedOut } },
      },
    });
    const home = open();
    // The covering needs nothing but the settings and is true at once, while the partners are
    // still unknown before their answer arrives.
    expect(home.state()).toMatchObject({ hasCovering: true, hasTeasingUnconnected: false });
    await settle();
    // One partner in the selection is enough, since the component checks for a length above 0.
    session.network
      .expectOne(({ url }) => url.endsWith('/program/selections/teasing_unconnected'))
      .flush({ content: { partners: { partners: [{ id: 1 }] } } });
    expect(home.state().hasTeasingUnconnected).toBe(true);
  });
});
