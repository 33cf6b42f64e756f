/*
 * Drives the loading of the member record through a test session. A case dispatches an action,
 * answers the HTTP request by hand, then checks the actions that followed or what was stored,
 * published or sent. Cases that depend on delays or on the clock use fake timers.
 */
import { TestBed } from '@angular/core/testing';
import { AlertService } from '../screens/alerts/alert.service';
import { CardRenewService } from './card-renewal/card-renew.service';
import { GetUserEffect } from './get-user.effect';
import { LoginCheckSuccess } from './login.actions';
import { JWT_KEY, memberToken, settle, startSession } from './session.testing';
import { UpdateLastLoginEffect } from './update-last-login.effect';
import { GetUser, GetUserSuccess, UpdateLastLogin } from './user.actions';

describe('get user', () => {
  const start = () => {
    const token = memberToken();
    const session = startSession([GetUserEffect, UpdateLastLoginEffect], { [JWT_KEY]: token });
    session.store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token }));
    // Discards the actions of the setup, so that a test's list starts with its own.
    session.heard();
    return session;
  };

  it('stores the user', async () => {
    const { network, store, storage, heard, user } = start();
    store.dispatch(GetUser());
    network
      .expectOne(({ url }) => url.endsWith('/user/get'))
      .flush({ content: { id: 7, optIn: 1 } });
    // `GetUserSuccess` follows an asynchronous save, so this test has to wait. The refusal below
    // needs no wait.
    await settle();
    expect(heard()).toEqual(['[User] Get User', '[User] Get User Success']);
    expect(user().user).toEqual({ id: 7, optIn: 1 });
    expect(storage.items.get('user')).toBe('{"id":7,"optIn":1}');
  });

  // A 403 is not retried, so one answer is enough. With a null body there is no `renew` to read,
  // and `announce` publishes null.
  it.each([
    ['a notice', { renew: { step: 'must-renew' } }, { step: 'must-renew' }],
    ['nothing', null, null],
  ])('signs out after a refusal, and publishes %s about the card', (_, body, notice) => {
    const { network, store, heard } = start();
    store.dispatch(GetUser());
    network
      .expectOne(({ url }) => url.endsWith('/user/get'))
      .flush(body, { status: 403, statusText: 'Forbidden' });
    expect(heard()).toEqual(['[User] Get User', '[User] Get User Failure', '[User] Logout']);
    expect(TestBed.inject(CardRenewService).displayCardRenewModal$.value).toEqual(notice);
  });

  it('retries after a lost connection and an unreadable response', () => {
    vi.useFakeTimers();
    try {
      const { network, store, heard } = start();
      const told = vi.spyOn(TestBed.inject(AlertService), 'show').mockReturnValue();
      const answer = () => network.expectOne(({ url }) => url.endsWith('/user/get'));
      store.dispatch(GetUser());
      answer().error(new ProgressEvent('error'));
      // The first failure is followed by a wait of 1000 ms, the second by 3000 ms. The 503 is the
      // third failure and uses up the two retries, so only then do the alert and the sign-out
      // follow.
      vi.advanceTimersByTime(1000);
      answer().flush(null);
      vi.advanceTimersByTime(3000);
      answer().flush(null, { status: 503, statusText: 'Busy' });
      expect(told).toHaveBeenCalledExactlyOnceWith('ZELBO.user.not_loaded');
      expect(heard()).toEqual(['[User] Get User', '[User] Get User Failure', '[User] Logout']);
    } finally {
      // Restored even if an expectation fails, or later tests would run on a clock that stands
      // still.
      vi.useRealTimers();
    }
  });

  it('sends the local time of the sign-in', () => {
    // Months count from zero, so 2 is March. The body encodes the space as `%20` and the colons as
    // `%3A`.
    vi.useFakeTimers({ now: new Date(2024, 2, 5, 15, 10, 7) });
    try {
      const { network, store, heard } = start();
      store.dispatch(UpdateLastLogin());
      store.dispatch(GetUserSuccess({ id: 7 }));
      const { request } = network.expectOne(({ method }) => method === 'PATCH');
      expect(request.body).toContain('lastLogin=2024-03-05%2015%3A10%3A07');
      heard();
    } finally {
      vi.useRealTimers();
    }
  });
});
