/*
 * Plays the server to the ticket shop's cart effect: a case dispatches edits, answers the requests
 * they cause one by one, and compares what follows, be it paths, action types or the stored total.
 * `start` logs a member in and leaves the first cart request open, so a case begins by answering
 * it. The order of answers in a case is the order in which the effect has to ask. `heard` gives
 * the actions since its last call, so a case that expects an exact list empties it first.
 */
import { LoginCheckSuccess } from '../session/login.actions';
import { settle, startSession } from '../session/session.testing';
import { selectTicketQuantity } from './shop.selectors';
import {
  EditVensaCart,
  EditVensaCartFailure,
  EditVensaCartSuccess,
  GetVensaCart,
  GetVensaCartSuccess,
} from './vensa-cart.actions';
import { VensaCartEffect } from './vensa-cart.effect';
import type { EditVensaCartPayload } from './vensa-cart.model';

describe('VensaCartEffect', () => {
  const start = () => {
    const session = startSession([VensaCartEffect]);
    const { network, store } = session;
    store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
    store.dispatch(GetVensaCart());
    session.heard();
    /** Answers the pending request and returns its path. */
    const answer = async (body: object | null, status = 200) => {
      // Fails unless exactly one request is open, so each answer also shows that the effect sends
      // nothing in parallel.
      const request = network.expectOne(() => true);
      request.flush(body, { status, statusText: String(status) });
      await settle();
      // Leaves `content` for a fetch of the cart and, for example, `details/add/0/3` for a change.
      return request.request.url.replace(/.*\/carts\//, '');
    };
    return {
      ...session,
      answer,
      // The position is the article's id: `holds(1)` puts one piece of article 0 in the cart, the
      // article that `edit` changes.
      holds: (...quantities: (number | string)[]) =>
        answer({
          cart: { cart_id: 42 },
          cart_detail: quantities.map((quantity, index) => ({ article_id: `${index}`, quantity })),
        }),
      edit: (mode: EditVensaCartPayload['mode'], quantity: number, days = {}) =>
        store.dispatch(EditVensaCart({ article: { article_id: '0' }, mode, quantity, ...days })),
    };
  };

  // One quantity arrives as text. Unless it is turned into a number before the sum, 0 + '2' + 3
  // gives '023' instead of 5.
  it('adds the total quantity', async () => {
    const { store, holds } = start();
    await holds('2', 3);
    expect(store.selectSignal(selectTicketQuantity)()).toBe(5);
  });

  it.each([
    ['set', 5, 2, 'add/0/3'],
    ['set', 1, 4, 'remove/0/3'],
    ['set', 2, 2, 'add/0/0'],
    ['remove', 1, 4, 'remove/0/1'],
  ] as const)('turns "%s" %i of %i held into %s', async (mode, quantity, held, path) => {
    const { answer, edit, holds } = start();
    await holds(held);
    edit(mode, quantity);
    // A relative edit fetches the cart again before it is sent; `set` goes out at once, against
    // the cart just answered.
    if (mode === 'remove') await holds(held);
    expect(await answer({ article: { article_id: '0' } })).toBe(`details/${path}`);
  });

  // With null for the cart and its lines, nothing is held, and the edit still has to go out.
  it('sends the first ticket of a member without a cart', async () => {
    const { answer, edit } = start();
    await answer({ cart: null, cart_detail: null });
    edit('add', 1);
    await answer({ cart: null, cart_detail: null });
    expect(await answer({ article: { article_id: '0' } })).toBe('details/add/0/1');
  });

  // The second edit waits for the first and for a new cart. It then asks for 4 - 2 = 2 more;
  // measured against the old cart it would ask for 3 and end with 5.
  it('refreshes the cart between two changes', async () => {
    const { answer, edit, heard, holds } = start();
    await holds(1);
    heard();
    edit('set', 2);
    edit('set', 4);
    await answer({ article: { article_id: '0' } });
    expect(heard()).toEqual([
      EditVensaCart.type,
      EditVensaCart.type,
      EditVensaCartSuccess.type,
      GetVensaCart.type,
      '[Tracking] Send Track',
    ]);
    expect(await holds(2)).toBe('content');
    expect(await answer({ article: { article_id: '0' } })).toBe('details/add/0/2');
  });

  // One fetch serves both as the missing cart and as the look at the cart that precedes `add`.
  it('fetches a missing cart before a change', async () => {
    const { answer, edit, holds } = start();
    await answer(null, 500);
    edit('add', 1);
    expect(await holds(1)).toBe('content');
    expect(await answer({ article: { article_id: '0' } })).toBe('details/add/0/1');
  });

  // One piece was held before `add`, so a fetched 2 means that the change arrived and 1 that it
  // did not. The success of the edit comes before the new cart, its failure after it.
  it.each([
    ['was made', 2, EditVensaCartSuccess.type, GetVensaCartSuccess.type],
    ['was not made', 1, GetVensaCartSuccess.type, EditVensaCartFailure.type],
  ])('finds out after a lost answer that a change %s', async (_, quantity, ...outcome) => {
    const { answer, edit, heard, holds } = start();
    await holds(1);
    edit('add', 1);
    await holds(1);
    heard();
    await answer(null, 504);
    await holds(quantity);
    expect(heard()).toEqual(outcome);
  });

  // In both rows the check after the lost answer does not show the ticket, so the edit fails
  // although the ticket arrives later. The second press finds 2 held and ends as a success without
  // a third ticket.
  it.each([
    ['the cart was out of reach', 504],
    ['the API was still at work', 200],
  ])('does not double a ticket whose answer was lost while %s', async (_, status) => {
    const { answer, edit, heard, holds } = start();
    const before = { cart: { cart_id: 42 }, cart_detail: [{ article_id: '0', quantity: 1 }] };
    await holds(1);
    edit('add', 1);
    await holds(1);
    await answer(null, 504);
    await answer(before, status);
    expect(heard()).toContain(EditVensaCartFailure.type);
    edit('add', 1);
    await holds(2);
    await holds(2);
    expect(heard()).toContain(EditVensaCartSuccess.type);
    // Pressed once more, it is another ticket.
    edit('add', 1);
    await holds(2);
    expect(await answer({ article: { article_id: '0' } })).toBe('details/add/0/1');
  });

  // The dated edit and the later `set` differ in their days but concern the same article. With the
  // late ticket counted, 2 are held and `set` 3 needs one more; from the 1 seen before, it would
  // add 2 and end with 4.
  it('counts a lost dated ticket before the cart, which sends no days, changes its quantity', async () => {
    const { answer, edit, holds } = start();
    await holds(1);
    edit('add', 1, { startDate: '2030-01-02', endDate: '2030-01-03' });
    await holds(1);
    await answer(null, 504);
    await holds(1);
    edit('set', 3);
    await holds(2);
    await holds(2);
    expect(await answer({ article: { article_id: '0' } })).toBe('details/add/0/1');
  });
});
