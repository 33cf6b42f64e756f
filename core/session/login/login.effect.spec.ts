/*
 * Runs the sign-in effects against a fake API and follows each attempt through the actions, the
 * router, the storage and the stored user. Every test starts with the session of an earlier member
 * in storage, so leftovers of that session would show up in the expectations. The cases cover the
 * page opened afterwards, refusals, the notice about the card and the sign-in after a card
 * renewal.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { SetLangSuccess } from '../../languages/lang.actions';
import { LANG_LIST } from '../../programme/language.model';
import { AuthenticationService } from '../authentication.service';
import { CardRenewService } from '../card-renewal/card-renew.service';
import { AfterRenewLogin, Login, LoginFailure } from '../login.actions';
import { LoginEffect } from './login.effect';
import { RedirAfterLogin } from '../redir-after-login';
import { JWT_KEY, memberToken, settle, startSession } from '../session.testing';

const request = { _username: 'lotte@example.com', _password: 'secret', recaptcha: 'human' };

describe('signing in with a password', () => {
  const start = () => {
    // The stored user has id 3, while the API answers with id 7, so a record that was not replaced
    // is noticed.
    const session = startSession([LoginEffect], { [JWT_KEY]: memberToken(), user: '{"id":3}' });
    session.store.dispatch(SetLangSuccess(LANG_LIST[0]));
    // Reading the list empties it, so the tests see only the actions that follow the start.
    session.heard();
    const answer = (body: object | null, status = 200) =>
      session.network
        .expectOne(({ url }) => url.endsWith('/login'))
        .flush(body, { status, statusText: 'Status' });
    return { ...session, answer };
  };
  const token = memberToken();
  const success = { token, user: { id: 7, last_login: 'yesterday' }, message_code: 'success' };

  // The address in `r` is decoded once: `%253D` becomes `%3D` and stays encoded in the opened
  // page. An address on another host, or a page whose guard refuses, leads to the member's home
  // instead.
  it.each([
    ['/fr/login', '/fr/home-connected'],
    ['/fr?r=%2Ffr%2Fcontact%3Fa%3Db%253Dc', '/fr/contact?a=b%3Dc'],
    ['/fr?r=https:%2F%2Felsewhere.test%2Ffr', '/fr/home-connected'],
    ['/fr/login?r=%2Ffr%2Fclosed', '/fr/home-connected'],
  ])('from %s leads to %s', async (from, to) => {
    const { store, answer, heard, storage, user } = start();
    const router = TestBed.inject(Router);
    // Placed before the other routes, because the router takes the first match.
    const closed = { path: 'fr/closed', canActivate: [() => false], children: [] };
    router.resetConfig([closed, ...router.config]);
    await router.navigateByUrl(from);
    // A stored address that must not win over `r` or the home page, and must be gone after the
    // sign-in.
    storage.items.set(RedirAfterLogin.Key, '/fr/contact');
    // The sign-in form dispatches the same pair of actions for each attempt.
    store.dispatch(LoginFailure(null));
    store.dispatch(Login(request));
    answer(success);
    await settle();

    expect(router.url).toBe(to);
    expect(heard()).toEqual([
      '[User] Login Failure',
      '[User] Login',
      '[Tracking] Send Track',
      '[User] Login Success',
      '[Lang] Set Lang',
      '[User] Member Arrived',
    ]);
    // A reload before the user is loaded keeps the member signed in.
    expect(JSON.parse(String(storage.items.get('user')))).toEqual(success.user);
    expect(user()).toMatchObject({ loggedIn: true, jwt: token });
    // `LoginFailure(null)` signs out, which must not affect the new session.
    expect(storage.items.get(JWT_KEY)).toBe(token);
    expect(TestBed.inject(AuthenticationService).authenticated$.value).toBe(true);
    expect(storage.items.get('lastLogin')).toBe('yesterday');
    expect(storage.items.has(RedirAfterLogin.Key)).toBe(false);
  });

  // The last column is the message for the tracker: the code if there is one, otherwise the body
  // without `renew` and `isTemporary`, and the HTTP status if nothing else is left.
  it.each([
    [{ message_code: 'user.error.invalid_credentials' }, 401, 'user.error.invalid_credentials'],
    [{ message_code: 'user.error.blocked', code: 2 }, 200, 'user.error.blocked'],
    [{ message: 'Sorry', renew: { renewtoken: 'k3y' } }, 401, { message: 'Sorry' }],
    [{ isTemporary: true }, 500, 500],
  ])('reports a refusal to the form and the tracker: %o (%i)', async (body, status, told) => {
    const { store, answer, actions, storage, user } = start();
    store.dispatch(Login(request));
    answer(body, status);
    await settle();

    expect(actions.slice(1)).toEqual([
      expect.objectContaining({
        payload: {
          tagId: 'Login_4',
          kValue: '-1',
          value: { State_ApiReturnMessage: told, State_BoolSuccess: false },
        },
      }),
      LoginFailure(body),
    ]);
    expect(user()).toMatchObject({ loginChecked: true, loggedIn: false });
    expect(storage.items.has(JWT_KEY)).toBe(false);

    // A refusal must not end the effect's stream, so a second attempt still has to work.
    store.dispatch(Login(request));
    answer(success);
    await settle();
    expect(user().loggedIn).toBe(true);
  });

  // The notice is taken from accepted and refused answers alike, and `false` is published as null.
  it.each([
    [{ step: 'must-renew' }, 403, { step: 'must-renew' }],
    [{ step: 'alerting-must-renew' }, 200, { step: 'alerting-must-renew' }],
    [false, 200, null],
    [false, 403, null],
  ])('publishes the notice about the card: %o', async (renew, status, notice) => {
    const { store, answer } = start();
    store.dispatch(Login(request));
    answer({ ...success, renew }, status);
    await settle();
    expect(TestBed.inject(CardRenewService).displayCardRenewModal$.value).toEqual(notice);
  });

  // Here the language comes from the member record, with French as the fallback, and not from the
  // selected language.
  it.each([
    ['nl', '/nl/home-connected'],
    [undefined, '/fr/home-connected'],
  ])("after a card renewal opens the member's home (language: %s)", async (lang_code, home) => {
    const { store, heard, storage } = start();
    store.dispatch(AfterRenewLogin({ jwt: token, user: { id: 7, lang_code } }));
    await settle();
    expect(TestBed.inject(Router).url).toBe(home);
    expect(storage.items.get(JWT_KEY)).toBe(token);
    expect(heard()).toEqual(['[User] After Renew Login', '[User] Member Arrived']);
  });
});
