/*
 * Tests the two cart services directly against a fake network: how requests are shared, how
 * loosely typed answers are converted, and what is sent. `collect` subscribes and gathers values,
 * while `answer` replies to the one pending request and hands back its form fields for checking.
 * Most tests therefore subscribe first, answer next, and compare last.
 */
import { TestBed } from '@angular/core/testing';
import type { Observable } from 'rxjs';
import { SettingsService } from '../programme/settings.service';
import { PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { LoginCheckSuccess } from '../session/login.actions';
import { startSession } from '../session/session.testing';
import { CartService } from './cart.service';
import { VensaCartService } from './vensa-cart.service';

describe('cart services', () => {
  const start = () => {
    // No effects are started, so the requests come from the calls a test makes itself.
    const { network, store } = startSession([]);
    store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
    return {
      carts: TestBed.inject(CartService),
      tickets: TestBed.inject(VensaCartService),
      network,
      /** Answers the pending request and returns its body. */
      answer: (body: object) => {
        // Fails if there is no pending request or more than one, so each use also checks that
        // requests are shared.
        const request = network.expectOne(() => true);
        request.flush(body);
        return Object.fromEntries(new URLSearchParams(String(request.request.body)));
      },
    };
  };
  // Returns the array at once and keeps filling it, so a test can hold it before the answer
  // arrives and read it afterwards.
  const collect = <T>(values$: Observable<T>): T[] => {
    const values: T[] = [];
    values$.subscribe((value) => values.push(value));
    return values;
  };

  it('share one request for the main cart, and send another for another id', () => {
    const { carts, answer, network } = start();
    const [first, second] = [collect(carts.getCart()), collect(carts.getCart())];
    answer({ content: { cart: { id: 5 } } });
    const cart = expect.objectContaining({ id: 5 }) as unknown;
    // The second caller joins while the request is pending: it first gets null, the value held so
    // far, and then the cart.
    expect([first, second]).toEqual([[cart], [null, cart]]);
    // The cart held has id 5, so asking for 5 needs no request, while asking for 7 does.
    expect(collect(carts.getCart(5))).toEqual([cart]);
    network.expectNone(() => true);
    carts.getCart(7).subscribe();
    expect(answer({ content: {} })).toMatchObject({ cart_id: '7' });
  });

  it('convert text numbers and flags, null lists and lists with a gap', () => {
    const { carts, answer } = start();
    // The text '0' would count as true in JavaScript; it has to be read as false for the check of
    // dynamic prices below.
    const product = { id: '5', family: { familyDetail: { hasDynamicPrices: '0' } } };
    const change = () => collect(carts.addToCart(5, 2, 20));
    const filled = change();
    // The null entry must disappear, leaving one line from two entries.
    const lines = [null, { id: '3', quantity: '2', product }];
    const address = { id: '7', zipcode: 1000 };
    answer({ content: { cart: { id: '1', products: [product], cart_details: lines, address } } });
    const [cart] = filled;
    expect(cart.address).toEqual({ id: 7, zipcode: '1000' });
    expect(cart.cart_details).toMatchObject([{ id: 3, quantity: 2, product: { id: 5 } }]);
    expect(carts.checkDynamicPriceAndVensaProduct(cart)).toEqual([false, false]);

    const undescribed = change();
    // Both lists arrive as objects with the keys 1 and 3, as a list with a gap may be encoded.
    // Product 5 has a null title in `products` and no retailer in its line.
    answer({
      content: {
        cart: {
          products: { 1: { id: 5, title: null, retailer: { code: 'vensa' } }, 3: { id: 6 } },
          cart_details: {
            1: { id: 3, quantity: '2', value: '88.00', product: { id: '5', title: 'Lamp' } },
            3: { id: 4, quantity: 1, product_id: '6' },
          },
        },
      },
    });
    // The two descriptions of product 5 are merged: the null title does not hide 'Lamp', and the
    // retailer is kept. The second line finds product 6 through its `product_id` and gets an empty
    // title. The missing total is summed from the lines: 2 + 1 = 3.
    expect(undescribed).toMatchObject([
      {
        total_quantity: 3,
        cart_details: [
          { value: 88, product: { id: 5, title: 'Lamp', retailer: { code: 'vensa' } } },
          { product: { id: 6, title: '' } },
        ],
      },
    ]);

    const emptied = change();
    // Null lists become empty ones, so callers can loop over them without a check.
    answer({ content: { cart: { id: 1, products: null, cart_details: null } } });
    expect(emptied).toMatchObject([{ id: 1, products: [], cart_details: [] }]);
  });

  it('send both return URLs, or none', () => {
    const { carts, answer } = start();
    const { postPaymentUrls } = PROGRAM_SETTING_MOCK;
    carts.getPaymentLink().subscribe();
    // The form fields come back as text, so flags are compared as '1' and '0'. `toEqual` compares
    // the whole body, so an extra field would fail too.
    expect(answer({ content: null })).toEqual({
      is_url_redirection: '1',
      is_auto_close_window: '0',
      normal_url: postPaymentUrls?.success,
      cancel_url: postPaymentUrls?.error,
      apikey: PROGRAM_SETTING_MOCK.apiKey,
    });

    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      postPaymentUrls: { success: 'https://shop.test/paid', error: '' },
    });
    carts.fetchCart().subscribe();
    // The whole body is compared again, so a success URL sent on its own would fail.
    expect(answer({ content: {} })).toEqual({ apikey: PROGRAM_SETTING_MOCK.apiKey });
  });

  it('have no delivery options for a cart without an address', () => {
    const { carts, answer } = start();
    const ways = collect(carts.getCartDeliveryWays(1));
    // The refusal outweighs the content: the result is an empty list, not an error, even though
    // `content` holds an object.
    answer({ message_code: 'shop.error.no_address_provided', content: { odd: true } });
    expect(ways).toEqual([[]]);
  });

  it('send the days of tickets only if both are known', () => {
    const { tickets, network } = start();
    tickets.saveProduct(1, 'A/1', 2, 'remove').subscribe();
    tickets.saveProduct(1, 'A', 2, 'add', '2030-01-02').subscribe();
    tickets.saveProduct(1, 'A', 2, 'add', '2030-01-02', '2030-01-03').subscribe();
    // Three requests are pending together, so `match` is used instead of `answer`. The slash in
    // 'A/1' has to be encoded, or it would split the article into two path segments. A start day
    // without an end day is left out of the path.
    const paths = network.match(() => true).map(({ request }) => request.url.split('/details/')[1]);
    expect(paths).toEqual(['remove/A%2F1/2', 'add/A/2', 'add/A/2/2030-01-02/2030-01-03']);
  });
});
