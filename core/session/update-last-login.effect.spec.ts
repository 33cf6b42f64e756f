import { AfterRenewLogin, LoginCheckSuccess } from './login.actions';
import { startSession } from './session.testing';
import { UpdateLastLoginEffect } from './update-last-login.effect';
import { UpdateLastLogin } from './user.actions';

it('tells the API of each visit once, whoever comes after whom', () => {
  const { network, store } = startSession([UpdateLastLoginEffect]);
  const calls = () => network.match(({ url }) => url.endsWith('/users/last-login'));
  store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'first' }));
  store.dispatch(UpdateLastLogin());
  store.dispatch(UpdateLastLogin());
  expect(calls()).toHaveLength(1);

  store.dispatch(AfterRenewLogin({ user: { id: 8 }, jwt: 'second' }));
  store.dispatch(UpdateLastLogin());
  expect(calls()).toHaveLength(1);
});
