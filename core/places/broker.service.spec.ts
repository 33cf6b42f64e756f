/*
 * Takes BrokerService through sign-in, a newer record, sign-out, a second member, a failure and
 * retries, by dispatching session actions and answering the requests by hand. The steps build on
 * each other, so their order matters.
 */
import { TestBed } from '@angular/core/testing';
import { LoginCheckSuccess } from '../session/login.actions';
import { LogoutSuccess } from '../session/logout.actions';
import { memberToken, startSession } from '../session/session.testing';
import { GetUserSuccess } from '../session/user.actions';
import { BrokerService } from './broker.service';

it('holds the broker of the signed-in member', () => {
  const { network, store } = startSession([]);
  const service = TestBed.inject(BrokerService);
  const { broker } = service;
  // `match` also removes what it returns from the open requests, so each call gives just those
  // sent since the last one.
  const asked = () => network.match(({ url }) => url.endsWith('/sample-key/user/point_of_contact'));
  const answer = (pointOfContact: unknown) => ({ content: { pointOfContact } });
  const signIn = (id: number) => {
    store.dispatch(LoginCheckSuccess({ user: { id }, token: memberToken({ id }) }));
    store.dispatch(GetUserSuccess({ id }));
  };
  expect(asked()).toEqual([]);

  signIn(7);
  const [first] = asked();
  // A newer record may name another broker.
  store.dispatch(GetUserSuccess({ id: 7 }));
  const [second] = asked();
  expect(first.cancelled).toBe(true);
  second.flush(answer({ officialName: 'Van Damme' }));
  expect(broker()?.officialName).toBe('Van Damme');

  store.dispatch(LogoutSuccess());
  expect(broker()).toBeNull();
  signIn(8);
  expect(broker()).toBeNull();
  // An empty list in place of a record counts as no broker.
  asked()[0].flush(answer([]));
  expect(broker()).toBeNull();
  store.dispatch(GetUserSuccess({ id: 8 }));
  asked()[0].flush(null, { status: 500, statusText: 'Down' });
  expect(broker()).toBeNull();

  service.retry();
  const retried = asked();
  // The first retry is still unanswered, so this one sends nothing: 1 request, then 0.
  service.retry();
  expect([retried.length, asked().length]).toEqual([1, 0]);
  retried[0].flush(answer({ officialName: 'Peeters' }));
  expect(broker()?.officialName).toBe('Peeters');
  // Once a broker has arrived, the stream no longer listens for retries.
  service.retry();
  expect(asked()).toEqual([]);
});
