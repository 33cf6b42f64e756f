/*
 * Checks that signing out ends the local session in every situation but a partner preview, whether
 * the API agrees, fails, stays silent or has already rejected the token. Each test starts with a
 * checked member and a stored token `one`, then dispatches a logout action and answers the
 * expected requests by hand. The effect that loads the user runs as well, because its requests can
 * be refused or still be pending while the member signs out.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NativeShellService } from '../native/native-shell.service';
import { GetUserEffect } from './get-user.effect';
import { LoginCheckSuccess, LoginSuccess } from './login.actions';
import { Logout, OAuthLogout } from './logout.actions';
import { LogoutEffect } from './logout.effect';
import { JWT_KEY, settle, startSession } from './session.testing';
import { GetUser } from './user.actions';

const INVALIDATE = 'http://api.test/fr/sample-key/user/invalidate-authentication-token';
const MEMBER = 'http://api.test/fr/sample-key/user/get';
const LOGOUT_URL = 'http://api.test/sso/get_logout_url';
const LOGOUT = 'http://api.test/sso/logout';
const refused = { status: 401, statusText: 'Unauthorized' };
const invalidToken = { message: 'Invalid JWT Token' };

/**
 * The actions that follow each successful logout, in this order.
 */
const signedOut = ['[User] Logout Success', '[Tracking] Reset tracking'];

describe('signing out', () => {
  const start = (preview = false) => {
    const session = startSession([LogoutEffect, GetUserEffect], { [JWT_KEY]: 'one', user: '{}' });
    // Marks the login as checked. Otherwise the logout would wait for the check before doing
    // anything.
    session.store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'one' }, preview));
    session.heard();
    return session;
  };

  it.each([
    ['agrees', (answer: ReturnType<typeof expectInvalidation>) => answer.flush({})],
    [
      'fails',
      (answer: ReturnType<typeof expectInvalidation>) => answer.error(new ProgressEvent('')),
    ],
  ])('ends the local session when the API %s', async (_, answer) => {
    const { network, store, storage, heard, user } = start();
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl');
    store.dispatch(Logout());
    const invalidation = expectInvalidation(network);
    expect(invalidation.request.headers.get('Authorization')).toBe('Bearer one');
    // The token stays in storage until the API has answered, and only then is the local session
    // removed.
    expect(storage.items.has(JWT_KEY)).toBe(true);
    answer(invalidation);
    await settle();
    expect(heard()).toEqual(['[User] Logout', ...signedOut]);
    expect(user()).toEqual({ loginChecked: true, loggedIn: false });
    expect([...storage.items]).toEqual([]);
    // Exactly one navigation, although several actions follow the logout.
    expect(navigate.mock.calls).toEqual([['/']]);
  });

  // Declared after the table above, which is possible because the table uses it only as a type.
  // The test bodies call it later, when it is initialized.
  const expectInvalidation = (network: ReturnType<typeof start>['network']) =>
    network.expectOne(INVALIDATE);

  it('stops waiting for the API after a timeout', async () => {
    vi.useFakeTimers();
    try {
      const { store, heard } = start();
      store.dispatch(Logout());
      // Longer than the effect's timeout of 5000 ms. The invalidation request is deliberately left
      // unanswered.
      await vi.advanceTimersByTimeAsync(6000);
      expect(heard()).toEqual(['[User] Logout', ...signedOut]);
    } finally {
      // Restored even after a failed expectation, since the other tests need real timers to
      // settle.
      vi.useRealTimers();
    }
  });

  it('runs once for several refused requests', async () => {
    const { network, store, heard } = start();
    store.dispatch(GetUser());
    const early = network.expectOne(MEMBER);
    early.flush(invalidToken, refused);
    // The failed user request signs out, too, and its invalidation is also refused.
    network.expectOne(INVALIDATE).flush(invalidToken, refused);
    await settle();
    // The refused invalidation must not lead to a second completed logout.
    expect(heard().filter((type) => type.endsWith('Success'))).toEqual(['[User] Logout Success']);

    // The token is already gone, so this late logout ends without any further action, and the
    // member sees no second message.
    store.dispatch(Logout({ invalidateToken: false }));
    await settle();
    expect(heard()).toEqual(['[User] Logout']);
  });

  it('is not possible in a partner preview', async () => {
    const { network, store, storage, heard } = start(true);
    store.dispatch(Logout());
    await settle();
    // Fails if a request is open, so this proves that the API was not asked to invalidate the
    // token.
    network.verify();
    expect(heard()).toEqual(['[User] Logout', '[User] Logout Failure']);
    expect(storage.items.has(JWT_KEY)).toBe(true);
  });

  it('ignores a pending user response', async () => {
    const { network, store, storage, heard, user } = start();
    store.dispatch(GetUser());
    const late = network.expectOne(MEMBER);
    // First case: the member signs out before the answer has arrived, which cancels the request.
    store.dispatch(Logout({ invalidateToken: false }));
    await settle();
    expect(late.cancelled).toBe(true);

    // The response has arrived, but is not stored yet.
    store.dispatch(LoginSuccess({ token: 'two' }));
    store.dispatch(GetUser());
    const next = network.expectOne(MEMBER);
    store.dispatch(Logout({ invalidateToken: false }));
    // Second case: flushing a cancelled request would throw, so the answer really does arrive
    // after the logout was dispatched. The record must still reach neither the store nor the
    // storage.
    next.flush({ content: { id: 7 } });
    await settle();
    expect(heard()).not.toContain('[User] Get User Success');
    expect([user().user, storage.items.get('user')]).toEqual([undefined, undefined]);
  });

  it('also signs out of the identity provider, if possible', async () => {
    const { network, store, storage, heard } = start();
    // Replaced so that the test opens no window.
    const open = vi.spyOn(TestBed.inject(NativeShellService), 'openOutside').mockReturnValue();
    store.dispatch(OAuthLogout());
    network.expectOne(INVALIDATE).flush({});
    await settle();
    // The local session is gone before the provider's logout address is answered, so a failure
    // from here on cannot keep the member signed in.
    expect(storage.items.size).toBe(0);
    network.expectOne(LOGOUT_URL).flush({ content: { url: 'https://idp.test/out' } });
    expect(open.mock.calls).toEqual([['https://idp.test/out', '_blank']]);
    // Even if this last request fails, the logout counts as successful.
    network.expectOne(LOGOUT).error(new ProgressEvent('error'));
    await settle();
    expect(heard().slice(1)).toEqual(['[User] OAuthLogout Success', '[Tracking] Reset tracking']);
  });

  it('ends the local session if the API has already invalidated the token', async () => {
    const { network, store, storage, heard } = start();
    store.dispatch(OAuthLogout());
    // The refusal skips the remaining steps: `verify` below finds no request for the provider's
    // logout address.
    network.expectOne(INVALIDATE).flush({}, { status: 409, statusText: 'Conflict' });
    await settle();
    network.verify();
    expect(heard()).toContain('[User] OAuthLogout Success');
    expect(storage.items.size).toBe(0);
  });
});
