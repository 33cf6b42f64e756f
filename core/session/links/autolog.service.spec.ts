/*
 * Checks that the links follow the session: filled after a sign-in, cleared at sign-out, and
 * independent of each other's failures. `start` builds the service with a configuration of its
 * own. `signIn` saves a token, lets the debounce pass on a fake clock and returns the pending
 * ticket request, which the test answers.
 */
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SetLangSuccess } from '../../languages/lang.actions';
import { LANG_LIST } from '../../programme/language.model';
import { PROGRAM_ENVIRONMENT_MOCK } from '../../samples/program.samples';
import { ENVIRONMENT } from '../../programme/environment';
import { AuthenticationService } from '../authentication.service';
import { AutologService } from './autolog.service';
import { LoginCheckFailure } from '../login.actions';
import { startSession } from '../session.testing';

describe('links with sign-in to other sites', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  const start = (misc?: { vorlpassUrl: string }) => {
    const { network, store } = startSession([]);
    const environment = { provide: ENVIRONMENT, useValue: { ...PROGRAM_ENVIRONMENT_MOCK, misc } };
    // The child injector creates a separate service that sees this test's `misc`, but shares the
    // session and the store with the parent.
    const parent = TestBed.inject(EnvironmentInjector);
    const links = createEnvironmentInjector([environment, AutologService], parent).get(
      AutologService,
    );
    // Requests wait for the sign-in check.
    store.dispatch(LoginCheckFailure());
    // The pass link takes its `nl` from this language.
    store.dispatch(SetLangSuccess(LANG_LIST[1]));
    links.getAuthenticationLinks();
    const session = TestBed.inject(AuthenticationService);
    const signIn = async (jwt: string) => {
      session.saveJWT(jwt, { id: 42 }).subscribe();
      // 600 ms exceed the debounce of 500 ms. Before that, no request would be found.
      await vi.advanceTimersByTimeAsync(600);
      return network.expectOne(({ url }) => url.endsWith('/ticket/get_authentication_link'));
    };
    const seen = () => [links.ticketsVensaCartLink$.value, links.vorlPassLink$.value];
    return { seen, session, signIn };
  };

  it('are loaded at sign-in and cleared at sign-out', async () => {
    const { seen, session, signIn } = start({ vorlpassUrl: 'https://pass.test' });
    (await signIn('k/ey')).flush({ links: { vensaCart: 'https://tickets.test/cart' } });
    await vi.advanceTimersByTimeAsync(0);
    // The slash in `k/ey` becomes `%2F`, so the token remains one path segment.
    const pass = 'https://pass.test/nl/autologin/k%2Fey/42?state=homeConnected';
    expect(seen()).toEqual(['https://tickets.test/cart', pass]);

    void session.logout();
    // Clearing is not debounced, so 50 ms are enough.
    await vi.advanceTimersByTimeAsync(50);
    expect(seen()).toEqual([null, null]);

    // The failed ticket request leaves the ticket links as they were, which is null since the
    // sign-out. The pass link is published all the same.
    (await signIn('other')).flush(null, { status: 500, statusText: 'Down' });
    await vi.advanceTimersByTimeAsync(0);
    expect(seen()).toEqual([null, 'https://pass.test/nl/autologin/other/42?state=homeConnected']);
  });

  it('are null without a configured site', async () => {
    const { seen, signIn } = start();
    (await signIn('key')).flush({});
    await vi.advanceTimersByTimeAsync(0);
    expect(seen()).toEqual([null, null]);
  });
});
