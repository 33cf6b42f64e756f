/*
 * Checks when the last-login request is sent and what is stored before it. Each test starts a
 * session with the effect and answers through a fake backend.
 */
import { AfterRenewLogin, LoginCheckSuccess } from './login.actions';
import { settle, startSession } from './session.testing';
import { UpdateLastLoginEffect } from './update-last-login.effect';
import { GetUserSuccess, UpdateLastLogin } from './user.actions';

it('sends each visit once, also for the next member', () => {
  const { network, store } = startSession([UpdateLastLoginEffect]);
  const calls = () => network.match(({ url }) => url.endsWith('/users/last-login'));
  store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'first' }));
  store.dispatch(UpdateLastLogin());
  store.dispatch(UpdateLastLogin());
  // Both actions have waited for this record. `exhaustMap` ignored the second, so one request is
  // sent.
  store.dispatch(GetUserSuccess({ id: 7 }));
  expect(calls()).toHaveLength(1);

  // The first request is still unanswered here. The new session must end it, or `exhaustMap` would
  // ignore the next action. `match` has removed the first request, so the count starts again.
  store.dispatch(AfterRenewLogin({ user: { id: 8 }, jwt: 'second' }));
  store.dispatch(UpdateLastLogin());
  store.dispatch(GetUserSuccess({ id: 8 }));
  expect(calls()).toHaveLength(1);
});

// In the second row the stored text is empty but not null, so it is kept.
it.each([
  ['what the record says', {}, '12/01/2026'],
  ['what the sign-in has said', { lastLogin: '' }, ''],
])('stores the previous visit (%s) before it sends the current one', async (_, stored, kept) => {
  const { network, storage, store } = startSession([UpdateLastLoginEffect], stored);
  store.dispatch(LoginCheckSuccess({ user: null, token: 'token' }));
  store.dispatch(UpdateLastLogin());
  // The sign-in brought no user, so the effect still waits.
  network.expectNone(({ url }) => url.endsWith('/users/last-login'));
  store.dispatch(GetUserSuccess({ id: 7, last_login: '12/01/2026' }));
  network.expectOne(({ url }) => url.endsWith('/users/last-login'));
  await settle();
  expect(storage.items.get('lastLogin')).toBe(kept);
});
