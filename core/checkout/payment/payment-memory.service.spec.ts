import { TestBed } from '@angular/core/testing';
import { AuthenticationService } from '../../session/authentication.service';
import { Logout } from '../../session/logout.actions';
import { settle, startSession } from '../../session/session.testing';
import { PaymentMemoryEffect } from './payment-memory.effect';
import { PaymentMemoryService } from './payment-memory.service';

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
    store.dispatch(Logout({ invalidateToken: false }));
    expect(await memory.cardCart()).toBe(41);
    store.dispatch(Logout());
    await vi.waitFor(async () => expect(await memory.hasOpenCardPayment()).toBe(false));
  });
});
