/*
 * Checks what a device still knows of a payment after an update, a change of member, a sign-out or
 * an ended session. The service is tested through its storage, with members pushed into `user$` by
 * hand once `settle()` is over; the last test calls the functions of payment-record directly and
 * hands each result to the next.
 */
import { TestBed } from '@angular/core/testing';
import type { Cart } from '../../cart/cart.model';
import { AuthenticationService } from '../../session/authentication.service';
import { Logout } from '../../session/logout.actions';
import { settle, startSession } from '../../session/session.testing';
import { PaymentMemoryEffect } from './payment-memory.effect';
import { PaymentMemoryService } from './payment-memory.service';
import { afterPointsEvent, pointsLeft, pointsOf } from './payment-record';

const cart = { id: 41, totalRewardPoints: 300, total_global: 5000 } as Cart;

describe('a payment that began before an update of the site', () => {
  it.each([
    ['taken points', { burnedCart: '41/300/5000' }, { order: 'open' }, 'taken'],
    [
      'an open card payment',
      { leftPayment: { cartId: 41, memberId: 7 }, burnedCart: '41/300/5000' },
      { order: 'paying' },
      'taken',
    ],
    [
      'points without an answer',
      { burningCart: { cart: '41/300/5000', balance: 900 } },
      { balance: 900 },
      'asked',
    ],
    ['an unknown balance', { burningCart: { cart: '41/300/5000', balance: null } }, null, 'due'],
    [
      'an order without an answer',
      { orderedCart: { cartId: 41, memberId: 7 } },
      { order: 'ordering' },
      'due',
    ],
  ])('goes on: %s', async (_, entries, expected, points) => {
    // None of these entries lies under the key 'payments', so `read` falls back on
    // `readFormerPayment`. The text 41/300/5000 matches the id, points and total of `cart`.
    startSession([], entries);
    const record = await TestBed.inject(PaymentMemoryService).read();
    if (expected) expect(record).toMatchObject(expected);
    else expect(record).toBeNull();
    expect(pointsOf(record, cart)).toBe(points);
  });
});

describe('an open payment', () => {
  it('is forgotten at a sign-out, and hidden from the next member until then', async () => {
    const { store } = startSession([PaymentMemoryEffect]);
    const memory = TestBed.inject(PaymentMemoryService);
    const { user$ } = TestBed.inject(AuthenticationService);
    // The stored session is read first.
    await settle();
    user$.next({ id: 7 });
    await memory.tell(41, 'left');
    user$.next({ id: 8 });
    expect(await memory.cardCart()).toBeNull();
    user$.next({ id: 7 });
    // The effect's filter drops this action, so the payment survives. `Logout()` passes it, but
    // the write ends after `dispatch` has returned, hence the wait below.
    store.dispatch(Logout({ invalidateToken: false }));
    expect(await memory.cardCart()).toBe(41);
    store.dispatch(Logout());
    await vi.waitFor(async () => expect(await memory.hasOpenCardPayment()).toBe(false));
  });
});

it('a payment keeps its member if the session ends while its outcome is written', async () => {
  startSession([]);
  const memory = TestBed.inject(PaymentMemoryService);
  const { user$ } = TestBed.inject(AuthenticationService);
  await settle();
  user$.next({ id: 7 });
  await memory.tellPoints(cart, 'asked', 900);
  user$.next(null);
  // With no member, `own` takes the latest record, and `change` keeps 7 as its owner because the
  // cart is the same. Without an owner, the record would also match member 8, and cart 52 would
  // replace it.
  await memory.tellPoints(cart, 'taken');
  user$.next({ id: 8 });
  await memory.tell(52, 'left');
  user$.next({ id: 7 });
  expect(pointsOf(await memory.read(), cart)).toBe('taken');
});

it('points that were asked for a dearer cart also pay for it later', () => {
  const asked = afterPointsEvent(null, cart, 'asked', 900);
  // The 300 points asked for still cover a cart of 200, so the state is 'asked' and the recorded
  // cost stays 300.
  const taken = afterPointsEvent(asked, { ...cart, totalRewardPoints: 200 }, 'taken');
  expect(pointsOf(taken, cart)).toBe('taken');
  const dearer = { ...cart, totalRewardPoints: 400 };
  expect(pointsOf(taken, dearer)).toBe('due');
  const left = [cart, dearer, { ...cart, id: 42 }].map((other) => pointsLeft(taken, other));
  expect(left).toEqual([0, 100, 300]);
  // Asking for 400 keeps the 300 already paid, and 'kept' only turns the state back to 'due': 400
  // - 300 leaves 100.
  const refused = afterPointsEvent(afterPointsEvent(taken, dearer, 'asked'), dearer, 'kept');
  expect(pointsLeft(refused, dearer)).toBe(100);
});
