/*
 * Tests how RewardPointsService reads the balance, waits for it and spends points, with the HTTP
 * answers given by hand. Sign-ins and sign-outs are dispatched as session actions, since the
 * service takes the member's token from the store. `start` sets up the service, and `requests`
 * hands out what it has sent since the last call.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { LoginCheckFailure, LoginCheckSuccess } from '../session/login.actions';
import { LogoutSuccess } from '../session/logout.actions';
import { startSession } from '../session/session.testing';
import { RewardPointsService } from './reward-points.service';

const signIn = (token: string) => LoginCheckSuccess({ user: { id: 7 }, token });

describe('RewardPointsService', () => {
  const handleError = vi.fn();

  afterEach(() => vi.useRealTimers());

  function start() {
    // The mock is shared by the tests, so calls from an earlier one would be counted too.
    handleError.mockClear();
    TestBed.configureTestingModule({
      providers: [{ provide: ErrorHandler, useValue: { handleError } }],
    });
    const { network, store } = startSession([]);
    const points = TestBed.inject(RewardPointsService);
    return {
      points,
      store,
      balance: () => points.points$.value?.value,
      open: (address: string) => TestBed.inject(Router).navigateByUrl(address),
      // `match` takes the requests it finds off the open list, so a later call returns only newer
      // ones.
      requests: () => network.match(({ url }) => url.includes('/reward-points/')),
    };
  }

  it('reads the balance at each sign-in and after each page, and drops it at sign-out', async () => {
    const { balance, open, points, requests, store } = start();
    store.dispatch(LoginCheckFailure());
    points.initPointsFetching();
    await open('/a');
    expect(requests()).toEqual([]);

    store.dispatch(signIn('anna'));
    await open('/b');
    // One read for the sign-in and one for the page. The newer cancels the older, whose late
    // answer could otherwise overwrite it.
    const [first, second, ...more] = requests();
    expect(more).toEqual([]);
    expect(second.request.url).toMatch(/\/reward-points\/get-points\/force$/);
    expect(first.cancelled).toBe(true);
    second.flush({ value: 120 });
    expect(balance()).toBe(120);

    points.fetchPoints();
    const [plain] = requests();
    // Signs out during a read, which must be cancelled lest its answer bring the balance back.
    store.dispatch(LogoutSuccess());
    expect(plain.request.url).toMatch(/\/get-points$/);
    expect(plain.cancelled).toBe(true);
    expect(balance()).toBeUndefined();
    await open('/c');
    expect(requests()).toEqual([]);

    store.dispatch(signIn('ben'));
    expect(requests()).toHaveLength(1);
  });

  it('keeps the balance after a failed read', () => {
    const { balance, points, requests, store } = start();
    // Without `initPointsFetching` a sign-in reads nothing, so the first request is the one from
    // `fetchPoints`.
    store.dispatch(signIn('anna'));
    points.points$.next({ value: 5 });
    points.fetchPoints();
    requests()[0].flush(null, { status: 503, statusText: 'Down' });
    expect([balance(), handleError.mock.calls.length]).toEqual([5, 1]);
    // Works only if the failure has not ended the stream of reads.
    points.fetchPoints();
    requests()[0].flush({ value: 6 });
    expect(balance()).toBe(6);
  });

  it.each([
    ['answers', 7, 7],
    ['fails', null, 5],
    ['is slow', undefined, 5],
  ])('knows the balance before a spending if the provider %s', async (_, value, before) => {
    vi.useFakeTimers();
    const { points, requests, store } = start();
    store.dispatch(signIn('anna'));
    // With a known balance the wait is 2000 ms and 5 is the fallback; without one, a failed read
    // would fail the call.
    points.points$.next({ value: 5 });
    const known = points.balanceBefore();
    if (value !== undefined) requests()[0].flush({ value });
    vi.advanceTimersByTime(2000);
    expect(await known).toBe(before);
  });

  it('takes points once while a request is pending', () => {
    const { points, requests, store } = start();
    store.dispatch(signIn('anna'));
    const heard: string[] = [];
    const give = () =>
      points.burnCartPoints().subscribe({
        next: () => heard.push('taken'),
        error: () => heard.push('refused'),
      });
    give();
    give();
    // Calls are joined by path, so the offer gets its own request beside the cart's.
    points.burnOfferPoints({ id: 9 }).subscribe();
    const [cart, offer, ...more] = requests();
    expect(more).toEqual([]);
    expect(offer.request.url).toMatch(/\/reward-points\/burn\/9$/);
    expect(cart.request.url).toMatch(/\/reward-points\/burn-cart$/);
    // Some refusals come with a success status.
    cart.flush({ code: 2 });
    expect(heard).toEqual(['refused', 'refused']);
    // The ended request is forgotten, so this call sends a new one.
    give();
    requests()[0].flush({ code: 1 });
    expect(heard.slice(2)).toEqual(['taken']);
  });

  it('takes no points after a sign-out, and ignores pending answers', () => {
    const { points, requests, store } = start();
    const heard = vi.fn();
    store.dispatch(signIn('anna'));
    points.burnCartPoints().subscribe(heard);
    expect(requests()).toHaveLength(1);
    store.dispatch(LogoutSuccess());
    // Without a token this completes and sends nothing.
    points.burnCartPoints().subscribe(heard);
    expect(requests()).toEqual([]);
    expect(heard).not.toHaveBeenCalled();
  });
});
