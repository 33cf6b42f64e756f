/*
 * Drives the main cart's effects through a real store and a fake network, and checks which
 * requests leave, in which order, and which actions follow. A test dispatches actions, takes the
 * pending requests with `sent`, answers them by hand, then looks at the actions heard or the
 * stored cart. Answers arrive synchronously, but the queue frees its place in a microtask, so a
 * test has to await `settle` before it can see the next turn's request.
 */
import type { TestRequest } from '@angular/common/http/testing';
import { LoginCheckSuccess } from '../session/login.actions';
import { LogoutSuccess } from '../session/logout.actions';
import { settle, startSession } from '../session/session.testing';
import {
  EditCart,
  EditCartFailure,
  EditCartSuccess,
  GetCart,
  GetCartFailure,
  GetCartSuccess,
} from './cart.actions';
import { CartEffect } from './cart.effect';
import type { Cart, EditCartPayload } from './cart.model';
import { selectCart } from './shop.selectors';

/** A cart with two lines of product 5; `quantity` is that of the second one, with value 20. */
const cartOf = (quantity: number): Cart => ({
  id: 1,
  total: 18 * quantity,
  total_global: 18 * quantity,
  total_quantity: quantity,
  cart_details: [
    // The same product at another value is another line.
    { id: 4, quantity: 7, value: 15, price: 15, product: { id: 5, title: 'Lamp' } },
    {
      id: 3,
      quantity,
      value: 20,
      price: 18,
      product: { id: 5, title: 'Lamp', deliveryFree: true },
    },
  ],
});

describe('CartEffect', () => {
  // Signs a member in and empties the list of heard actions, so that a test sees just its own.
  // `sent` takes the requests it returns out of the pending list, so a second call shows only what
  // was sent in between.
  const start = () => {
    const session = startSession([CartEffect]);
    const { network, store } = session;
    store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
    session.heard();
    return {
      ...session,
      cart: store.selectSignal(selectCart),
      // The defaults add one unit to the second line of `cartOf`. The first line holds the same
      // product with quantity 7, so a lookup by product alone would give a wrong sum: 8 instead of
      // 4 for a cart with 3.
      edit: (edit: Partial<EditCartPayload>) =>
        store.dispatch(
          EditCart({ product: { id: 5 }, value: 20, mode: 'add', quantity: 1, ...edit }),
        ),
      /** Pending requests: the new quantity of a line, or "fetch" */
      sent: () =>
        network
          .match(() => true)
          .map((request) => [
            request.request.url.endsWith('/shop/cart/get')
              ? 'fetch'
              : Number(new URLSearchParams(String(request.request.body)).get('quantity')),
            request,
          ]) as [number | 'fetch', TestRequest][],
    };
  };
  // Takes an entry of `sent` as it is; the first element, the quantity or "fetch", is ignored.
  const answer = ([, request]: [unknown, TestRequest], cart: Cart | null) =>
    request.flush({ content: { cart } });

  it('runs requests one after the other, and adds to what the cart holds by then', async () => {
    const { store, edit, sent, cart } = start();
    // Another device has changed the cart since.
    store.dispatch(GetCartSuccess(cartOf(3)));
    // Both edits add 2 to what a fresh fetch reports, not to the stored 3. The first finds 1 and
    // saves 3; the second finds 6 and saves 8.
    edit({ quantity: 2 });
    edit({ quantity: 2 });
    // Dispatched last, yet it overtakes the second edit, which is still waiting.
    store.dispatch(GetCart());

    for (const [expected, held] of [
      ['fetch', 1],
      [3, 3],
      // Reads go first.
      ['fetch', 3],
      ['fetch', 6],
      [8, 8],
    ] as const) {
      const requests = sent();
      // Comparing the whole list also proves that no second request is under way at the same time.
      expect(requests.map(([what]) => what)).toEqual([expected]);
      answer(requests[0], cartOf(held));
      // Without this wait the next turn has not started and `sent` would come back empty.
      await settle();
    }
    expect(cart()).toMatchObject(cartOf(8));
  });

  it('replaces a waiting change of the same line', async () => {
    const { store, edit, sent } = start();
    store.dispatch(GetCartSuccess(cartOf(1)));
    // The change to 2 leaves at once and can no longer be replaced. 3, 4 and 5 wait under the same
    // name, so each one drops the one before it.
    for (const quantity of [2, 3, 4, 5]) edit({ mode: 'set', quantity });
    // Value 15 makes this another line, so it does not replace the waiting 5.
    edit({ mode: 'set', value: 15, quantity: 0 });
    // Replaces 5 but joins at the back instead of taking its place, which is why 0 is sent before
    // 6.
    edit({ mode: 'set', quantity: 6 });

    const quantities: unknown[] = [];
    for (let [next] = sent(); next; [next] = sent()) {
      quantities.push(next[0]);
      answer(next, cartOf(1));
      await settle();
    }
    expect(quantities).toEqual([2, 0, 6]);
  });

  it('fetches a missing cart before a change, and fails if it cannot', async () => {
    const { edit, sent, heard, cart } = start();
    edit({});
    // The edit cannot compute a quantity without a cart, so the failed fetch ends it. Only the
    // edit's failure is reported, with no GetCartFailure.
    sent()[0][1].flush(null, { status: 500, statusText: 'Down' });
    await settle();
    expect(heard()).toEqual([EditCart.type, EditCartFailure.type]);

    edit({});
    answer(sent()[0], cartOf(3));
    // No `settle` here: the save follows the fetch within the same turn. It sends 3 + 1 = 4.
    const [save] = sent();
    expect(save[0]).toBe(4);
    // A refusal can come with HTTP status 200; the body alone marks it as a failure. The cart
    // fetched before it stays in the store.
    save[1].flush(
      { code: 2, message_code: 'shop.error.not_enough_left' },
      { status: 200, statusText: 'OK' },
    );
    expect(heard()).toEqual([EditCart.type, GetCartSuccess.type, EditCartFailure.type]);
    expect(cart()).toMatchObject(cartOf(3));
  });

  it('reports a failure with its request', async () => {
    const { store, edit, sent, actions } = start();
    store.dispatch(GetCartSuccess(cartOf(3)));
    edit({ mode: 'set', quantity: 9 });
    const refusal = { message_code: 'shop.error.max_product_per_command_reached' };
    sent()[0][1].flush(refusal, { status: 400, statusText: 'No' });
    await settle();
    edit({ mode: 'set', quantity: 4 });
    // Without an answer, it is unknown whether the API carried out the change. Another request
    // follows at once, and the cart it brings does not turn the edit into a success.
    sent()[0][1].error(new ProgressEvent('error'));
    answer(sent()[0], cartOf(3));

    const edits = actions.filter(({ type }) => type === EditCart.type) as ReturnType<
      typeof EditCart
    >[];
    // The first failure carries the API's refusal and the second null. Both carry the payload of
    // their own edit.
    expect(actions.filter(({ type }) => type === EditCartFailure.type)).toEqual([
      EditCartFailure(refusal, edits[0].payload),
      EditCartFailure(null, edits[1].payload),
    ]);
  });

  it('tracks the changed cart before it stores it', () => {
    const { store, edit, sent, actions } = start();
    // Null means a member known to have no cart, unlike undefined, so the first request is already
    // the save.
    store.dispatch(GetCartSuccess(null));
    edit({ mode: 'set', start_date: '2030-01-02', end_date: '2030-01-03' });
    const [save] = sent();
    expect(save[1].request.body).toContain('start_date=2030-01-02&end_date=2030-01-03');
    answer(save, cartOf(1));
    // The order matters here: the tracking action has to come directly before the success.
    expect(actions.slice(-2)).toMatchObject([
      {
        payload: {
          tagId: 'CartMove',
          kValue: '1',
          value: { products: [{ quantity: 7 }, { deliveryFee: true }] },
        },
      },
      { type: EditCartSuccess.type },
    ]);
  });

  it('fetches again after a timeout', async () => {
    // Only these timers are faked. Microtasks stay real, because the queue relies on them to end a
    // turn.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
    try {
      const { store, sent, heard } = start();
      store.dispatch(GetCart());
      expect(sent()).toHaveLength(1);
      vi.advanceTimersByTime(30_000);
      expect(heard()).toEqual([GetCart.type, GetCartFailure.type]);
      // Lets the queue's microtask run, so that the next fetch finds it free.
      await Promise.resolve();
      store.dispatch(GetCart());
      expect(sent()).toHaveLength(1);
    } finally {
      // Restores the timers even if an expectation fails, or later tests would hang on fake ones.
      vi.useRealTimers();
    }
  });

  it('shares one request between simultaneous fetches', async () => {
    const { store, sent, cart } = start();
    store.dispatch(GetCart());
    store.dispatch(GetCart());
    // `others` must stay empty: the second fetch adds no request of its own, either now or after
    // the answer.
    const [question, ...others] = sent();
    answer(question, cartOf(4));
    await settle();
    expect([others, sent(), cart()?.id]).toEqual([[], [], cartOf(4).id]);
    // Sharing ends with the request; a later fetch asks the API again.
    store.dispatch(GetCart());
    expect(sent()).toHaveLength(1);
  });

  it('refreshes the cart before other requests when the window gets the focus', async () => {
    const { store, edit, sent, heard } = start();
    // No cart has been loaded yet, so there is nothing to refresh.
    window.dispatchEvent(new Event('focus'));
    expect(sent()).toEqual([]);

    store.dispatch(GetCartSuccess(cartOf(3)));
    window.dispatchEvent(new Event('focus'));
    edit({ mode: 'set', quantity: 7 });
    // The refresh is answered first, although the edit was dispatched before any answer came. The
    // edit then sets 7, whatever the refresh found.
    answer(sent()[0], cartOf(6));
    await settle();
    const [save] = sent();
    expect(save[0]).toBe(7);
    answer(save, cartOf(7));
    await settle();

    heard();
    window.dispatchEvent(new Event('focus'));
    // A failed refresh stays silent: the member did not ask for it, and no action reports it.
    sent()[0][1].flush(null, { status: 500, statusText: 'Down' });
    expect(heard()).toEqual([]);
  });

  it('clears the cart and the queue at sign-out', async () => {
    const { store, edit, sent, cart } = start();
    store.dispatch(GetCartSuccess(cartOf(3)));
    store.dispatch(GetCart());
    edit({});
    const [late] = sent();
    store.dispatch(LogoutSuccess());
    // The next member signs in before any microtask runs. If the waiting edit survived the
    // sign-out, it would now be sent for the wrong member.
    store.dispatch(LoginCheckSuccess({ user: { id: 8 }, token: 'U' }));
    await settle();
    expect(late[1].cancelled).toBe(true);
    expect(cart()).toBeUndefined();
    expect(sent()).toEqual([]);
  });
});
