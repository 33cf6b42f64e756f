/*
 * Follows the return from a single sign-on provider up to the page on which the visitor ends.
 * `start` stores an attempt, opens the callback address and dispatches `OAuthLogin`; the `answer`
 * it returns then responds to the exchange request. The tests compare URL, session, storage and
 * alerts. Settings, language and address are in place before the action is dispatched.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { SetLangSuccess } from '../../languages/lang.actions';
import { LANG_LIST } from '../../programme/language.model';
import { PROGRAM_SETTING_MOCK } from '../../samples/program.samples';
import { AlertService } from '../../screens/alerts/alert.service';
import { SettingsService } from '../../programme/settings.service';
import { OAuthLogin } from '../login.actions';
import { OAuthLoginEffect } from './oauth-login.effect';
import { JWT_KEY, memberToken, settle, startSession } from '../session.testing';

const token = memberToken();
const user = { id: 7 };
/**
 * Has to accept the terms before an account exists. Both identifiers matter: a row below sets one
 * to null and expects an alert.
 */
const newCustomer = { token, user, askCguUser: true, otherIdToUse: 1, pocInternalIdToUse: 2 };
const sso = (name: string) => `ZELBO.home.sso.error.${name}`;

describe('single sign-on callback', () => {
  // `termsOf` enables the programme's terms module. `stored` is spread last, so a test can add to
  // the stored attempt or replace parts of it.
  const start = async (query: string, termsOf?: 'programme', stored: object = {}) => {
    const session = startSession([OAuthLoginEffect], {
      oauth_quvo_state: 'mine',
      oauth_quvo_nonce: 'nonce',
      oauth_quvo_callbackurl: 'https://club.test/fr/oauth/callback',
      ...stored,
    });
    const alert = vi.spyOn(TestBed.inject(AlertService), 'show').mockReturnValue();
    const { definition } = PROGRAM_SETTING_MOCK;
    const modules = { cgu: { is_enabled: !!termsOf, value: null } };
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: { ...definition, modules },
    });
    session.store.dispatch(SetLangSuccess(LANG_LIST[0]));
    const router = TestBed.inject(Router);
    await router.navigateByUrl(`/fr/oauth/callback?code=C&${query}`);
    // Drops the actions of the setup, so the next call starts with `OAuthLogin`.
    session.heard();
    // This state differs from the stored `mine`, yet `state=mine` in the address signs in: the
    // address is what counts.
    session.store.dispatch(OAuthLogin({ code: 'C', state: 'of the session' }));
    await settle();
    const answer = async (content: object | null, status = 200) => {
      // A 200 wraps the body in `content`, while an error is sent as it is, with `message_code` at
      // the top level.
      session.network
        .expectOne(({ url }) => url.endsWith('/sso/auth'))
        .flush(status === 200 ? { content } : content, { status, statusText: 'Status' });
      await settle();
    };
    return { ...session, alert, answer, router };
  };

  it('signs in and removes the stored attempt', async () => {
    const { answer, heard, router, storage, user: session } = await start('state=mine');
    await answer({ token, user });
    expect(session()).toMatchObject({ loggedIn: true, jwt: token, user });
    // The whole storage is compared, which proves that the three items of the attempt are gone.
    expect(Object.fromEntries(storage.items)).toEqual({ [JWT_KEY]: token, user: '{"id":7}' });
    expect(router.url).toBe('/fr/home-connected');
    expect(heard()).toEqual([
      '[User] OAuthLogin',
      '[Tracking] Send Track',
      '[User] OAuthLogin Success',
      '[User] Member Arrived',
    ]);
  });

  it('bars nobody for a state of 0 or without a value', async () => {
    const { answer, router } = await start('state=mine');
    // Only false bars a member. 0 is falsy as well, so a plain truth test on `otherState` would
    // fail here.
    await answer({ token, user, otherState: 0, externalState: '0' });
    expect(router.url).toBe('/fr/home-connected');
  });

  // `session_state` does not stand in for `state`, even with the stored value, and does not
  // outweigh a wrong one.
  it.each(['state=another', 'session_state=mine', 'session_state=mine&state=another'])(
    'exchanges nothing for an attempt that began elsewhere: %s',
    async (query) => {
      const { alert, network, router, user: session } = await start(query);
      network.expectNone(({ url }) => url.includes('/sso/'));
      expect(session().loggedIn).toBe(false);
      expect(alert).toHaveBeenCalledWith(sso('bad_configuration'));
      expect(router.url).toBe('/fr');
    },
  );

  it('starts again for a member who went back to the provider and signed in there once more', async () => {
    // A token is stored already, so the mismatch leads to a new attempt instead of an alert, and
    // the token is kept.
    const { alert, router, storage } = await start('state=another', undefined, {
      [JWT_KEY]: token,
    });
    expect(router.url).toBe('/fr/sso-direct');
    expect(storage.items.get(JWT_KEY)).toBe(token);
    expect(alert).not.toHaveBeenCalled();
  });

  // Rows with two obstacles show which one wins: a missing authorisation outranks a closed
  // registration, and a new customer reaches the terms despite `otherState: false`. The token with
  // `exp: 1` ran out one second into 1970. A null text means that no alert is shown.
  it.each<[answer: object | null, status: number, alert: string | null, page: string]>([
    [
      { token, user, userIsNotAuthorized: true, registrationIsClosed: true },
      200,
      null,
      '/fr?error=not-authorized',
    ],
    [{ token, user, registrationIsClosed: true }, 200, 'registration_closed', '/fr'],
    [{ token: memberToken({ exp: 1 }), user }, 200, 'bad_configuration', '/fr'],
    [{ ...newCustomer, pocInternalIdToUse: null }, 200, 'bad_configuration', '/fr'],
    [{ ...newCustomer, otherState: false }, 200, null, '/fr/register/accept-cgu'],
    [{ token, user, otherState: false }, 200, null, '/fr?error=invalid-other-state'],
    [{ token, user, externalState: false }, 200, null, '/fr?error=invalid-external-state'],
    [null, 200, 'bad_configuration', '/fr'],
    [{ message_code: 'user.circuit.breaker.sso.exception' }, 503, 'open_circuit_breaker', '/fr'],
    [null, 500, 'connection_failed', '/fr'],
  ])('the response %o (%i) shows "%s" and opens %s', async (body, status, text, page) => {
    const { alert, answer, router, storage, user: session } = await start('state=mine');
    await answer(body, status);
    expect(alert.mock.calls).toEqual(text ? [[sso(text)]] : []);
    expect(router.url).toBe(page);
    // Holds for every row, including those whose response carries a valid token.
    expect(session().loggedIn).toBe(false);
    expect(storage.items.has(JWT_KEY)).toBe(false);
    // The registration page reads these items.
    expect(storage.items.get('other_id_to_use')).toBe(page.includes('accept') ? 1 : undefined);
  });

  // A failed check of the terms does not keep the member out: the 500 opens the same page as terms
  // that are up to date.
  it.each([
    [{ isUpToDate: false }, 200, '/fr/accept-cgu'],
    [{ isUpToDate: true }, 200, '/fr/home-connected'],
    [null, 500, '/fr/home-connected'],
  ])('with the terms %o (%i) opens %s', async (terms, status, page) => {
    const { answer, network, router } = await start('state=mine', 'programme');
    await answer({ token, user });
    // With the module enabled, this second request follows the exchange.
    network
      .expectOne(({ url }) => url.endsWith('/cgu/verify'))
      .flush(terms, { status, statusText: 'Status' });
    await settle();
    expect(router.url).toBe(page);
  });
});
