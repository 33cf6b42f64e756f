/*
 * Runs the shop from cart to order against a real sandbox server, over HTTP, as the site would.
 * One server serves the whole file, and a reset before each test brings its state back to the same
 * start. The helpers build on each other: ask sends a call as a member, cart, add, apply and pay
 * wrap it, and press plays the payment page that a link from pay leads to. Some steps reach into
 * the server's state directly, to issue tokens, empty the stock or count orders. Amounts in API
 * answers are in euros, those in stored orders in cents.
 */
import { readFileSync } from 'node:fs';
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { issueCaptchaToken } from './captcha';
import { demoMember } from './demo-member';
import { mails } from './mails';
import { issueToken, memberByEmail } from './members';
import { programmes } from './programmes';
import { RunningServer, startServer } from './server';
import { dayIn, isWeekend } from './world/days';
import { ordersOf } from './world/orders';
import { burnForCart, pointsOf } from './world/points';
import { stock } from './world/stock';

const [{ key }] = programmes;
/**
 * The number of the demo member, for functions that take a number where ask takes an email
 * address. Both must mean the same member.
 */
const LOTTE = 70231;
let server: RunningServer;
beforeAll(async () => {
  // Port 0 lets the system pick a free port, so the tests must build their addresses from
  // server.url.
  server = await startServer({ port: 0 });
});
afterAll(() => server.close());
// Without this, a paid cart, a used gift code or changed stock would leak into the next test.
beforeEach(() => server.control.reset());

/**
 * A cast, not a check: some answers are a bare array, a string or a map of field errors, and have
 * no content.
 */
type Body = Record<string, unknown> & { message_code?: string; content: Record<string, unknown> };

/**
 * Sends one call as a member and returns the parsed JSON. The HTTP status is not looked at, so
 * tests tell success from refusal by the body.
 */
async function ask(
  method: string,
  path: string,
  fields?: Record<string, string | number>,
  email = demoMember.email,
): Promise<Body> {
  // The token comes straight from the server's state, which spares each call a login.
  const token = issueToken(memberByEmail(email, server.state));
  const form = new URLSearchParams({ apikey: key });
  for (const [name, value] of Object.entries(fields ?? {})) {
    form.set(name, `${value}`);
  }
  const reply = await fetch(`${server.url}/sandbox/api/fr${path.replace(':key', key)}`, {
    method,
    headers: { authorization: `Bearer ${token}`, 'quvo-program-id': '31' },
    body: fields && form,
  });
  return (await reply.json()) as Body;
}

const cart = async () =>
  (await ask('POST', '/shop/cart/get', {})).content['cart'] as Record<string, unknown> & {
    id: number;
    cart_details: { id: number; product: { id: number } }[];
  };

/**
 * Takes the face value of one piece, which can differ from the price: product 9302 has value 34.90
 * but adds 27.90 to the cart.
 */
const add = (id: number, quantity: number, value: number, more = {}) =>
  ask('POST', `/shop/cart/products/${id}`, { quantity, value, ...more });

/** The demo member's cart, ready to be paid: 80 euros. */
async function chooseAddresses(delivery = 5101): Promise<number> {
  // The cart must be fetched first, because its id is part of both paths. The selections are GET
  // calls, yet they change the cart.
  const { id } = await cart();
  await ask('GET', `/:key/shop/cart/${id}/delivery_addresses/${delivery}/select`);
  await ask('GET', `/:key/shop/cart/${id}/billing_addresses/5104/select`);
  return id;
}

/**
 * Every attempt needs its own captcha token, because the server deletes a token when it is used,
 * even if the code is then refused.
 */
const apply = (code: string) =>
  ask('POST', '/:key/shop/gift-code/apply', { code, recaptcha: issueCaptchaToken(server.state) });

const pay = () => ask('POST', '/shop/cart/pay', { normal_url: '/fr/yes', cancel_url: '/fr/no' });

/** Presses a button on the payment page, and says where that leads. */
async function press(outcome: string, link: unknown, query = ''): Promise<string | null> {
  // The redirect is not followed, so that its target can be read. The result is null when the
  // answer has no location header.
  const reply = await fetch(`${String(link)}${query}`, {
    method: 'POST',
    body: new URLSearchParams({ outcome }),
    redirect: 'manual',
  });
  return reply.headers.get('location');
}

/**
 * Tells orders made by the test from those that exist after a reset by their age: under ten
 * seconds. A test that takes longer between paying and counting would miss its own order.
 */
const newOrders = () =>
  ordersOf(LOTTE, server.state).filter(({ placedAt }) => Date.now() - placedAt.getTime() < 10_000);

describe('paying by card', () => {
  it('makes one order, also after repeated confirmations', async () => {
    const id = await chooseAddresses();
    // Two calls at once, like a double click, must share one payment, so their links are equal.
    const [first, second] = await Promise.all([pay(), pay()]);
    const { url } = first.content;
    expect(second.content).toEqual(first.content);

    // The query of the payment page must survive into the return address, since the app passes its
    // flags that way.
    expect(await press('pay', url, '?is_app=1&autoclose=1')).toBe('/fr/yes?is_app=1&autoclose=1');
    expect(await press('pay', url)).toBe('/fr/yes');
    // The first outcome is final: refusing after paying still leads to the success page.
    expect(await press('refuse', url)).toBe('/fr/yes');
    // Matching against an array also checks its length, so this means exactly one order. 8000
    // cents are the 80 euros of the cart.
    expect(newOrders()).toMatchObject([{ cartId: id, total: 8000, saved: 1000, state: 1 }]);
    expect((await ask('GET', `/shop/carts/${id}/status`)).content).toMatchObject({
      cart: { id, transaction_status: 'payment_accepted' },
    });
    expect(await cart()).toMatchObject({ total_quantity: 0 });
    expect((await pay()).message_code).toBe('shop.error.cart_already_paid');
    expect(mails.of(server.state)).toMatchObject([{ to: demoMember.email }]);
  });

  // Columns: button, where it leads, status of the cart, and number of orders. With late, the
  // member returns before the payment is confirmed; with lost, the order exists but the browser
  // gets no redirect.
  it.each([
    ['refuse', '/fr/no', 'payment_error', 0],
    ['cancel', '/fr/no', 'payment_cancelled', 0],
    ['undecided', '/sandbox/payment/', 'awaiting_payment', 0],
    ['late', '/fr/yes', 'awaiting_payment', 0],
    ['lost', null, 'payment_accepted', 1],
  ])('can end otherwise: %s', async (outcome, location, status, orders) => {
    const id = await chooseAddresses();
    const { url } = (await pay()).content;
    const place = await press(outcome, url);
    // Cuts the address to the 17 characters of "/sandbox/payment/", which drops the varying rest.
    // Shorter addresses stay whole, and a missing one stays null.
    expect(place?.slice(0, 17) ?? null).toBe(location);
    expect((await ask('GET', `/shop/carts/${id}/status`)).content).toMatchObject({
      cart: { transaction_status: status },
    });
    expect(newOrders()).toHaveLength(orders);

    // A second attempt still makes one order.
    const again = (await pay()).content?.['url'];
    // After lost, the cart is already paid, so there may be no new link.
    if (again) {
      await press('pay', again);
    }
    // Paying through the first link as well must not add an order, whichever attempt succeeded.
    await press('pay', url);
    expect(newOrders()).toHaveLength(1);
  });

  it('charges nothing for a cart that changed after the payment began', async () => {
    await chooseAddresses();
    const { url } = (await pay()).content;
    // Sets the quantity instead of adding to it: the total drops from 80 to 63 euros. The open
    // payment still stands for the old total, so it must end as cancelled.
    await add(9052, 1, 20);
    expect(await press('pay', url)).toBe('/fr/no');
    expect(newOrders()).toEqual([]);
    await press('pay', (await pay()).content['url']);
    expect(newOrders()).toMatchObject([{ total: 6300 }]);
  });

  it('redirects the member only to web pages', async () => {
    await chooseAddresses();
    // One address is a script, the other starts with two slashes and would lead to another host.
    // The server puts its own page in their place; the paying button shows this for normal_url.
    const { url } = (
      await ask('POST', '/shop/cart/pay', {
        normal_url: 'javascript:alert(1)',
        cancel_url: '//x.y',
      })
    ).content;
    expect(await press('pay', url)).toBe('/fr/cart/status/success');
  });

  it('has a limit a day, and one a week', async () => {
    await chooseAddresses();
    await add(9076, 2, 250);
    // Above the daily limit the call still answers with content: no link, but payment by transfer
    // stays possible. Above the weekly limit it refuses with a message code.
    expect((await pay()).content).toEqual({ url: null, offlineAllow: true, noUrlReason: 'd' });
    await add(9075, 2, 100);
    await add(9057, 3, 150);
    expect((await pay()).message_code).toBe('shop.error.max_weekly_amount_per_user_reached');
  });
});

describe('before paying', () => {
  it('requires addresses, ticket holders and enough stock', async () => {
    expect((await pay()).message_code).toBe('shop.error.invalid_address');
    await chooseAddresses();
    // A weekend has two days, so one of three days in a row is a weekday. The fallback merely
    // satisfies the type.
    const day = [1, 2, 3].map((days) => dayIn(days)).find((one) => !isWeekend(one)) ?? '';
    await add(9232, 1, 19, { start_date: day, end_date: day });
    expect((await pay()).message_code).toBe('shop.error.missing_holders');

    // The server made this group of holders when the ticket went into the cart; the answer is a
    // bare array.
    const [group] = (await ask('GET', '/:key/shop/product-personalizations')) as unknown as {
      id: number;
    }[];
    const save = (birthdate: string, lastname = "D'Hondt") =>
      ask('POST', `/:key/shop/product-personalizations/${group.id}`, {
        'cart_product_personalization[firstname]': 'Élise',
        'cart_product_personalization[lastname]': lastname,
        'cart_product_personalization[birthdate]': birthdate,
      });
    expect(await save('1980-01-01')).toEqual({ birthdate: expect.any(String) });
    // 8 × 366 is 2928 days, about a week past an eighth birthday, so the age is right and the
    // error concerns the name alone. Its curly apostrophe is refused, the straight one accepted.
    expect(await save(dayIn(-8 * 366), 'D’Hondt')).toEqual({ lastname: expect.any(String) });
    const saved = await save(dayIn(-8 * 366));
    expect(saved).toMatchObject({ id: expect.any(Number), firstname: 'Élise' });
    expect(await ask('GET', '/:key/shop/product-personalizations')).toMatchObject([
      { personalizations: [{ id: saved['id'], lastname: "D'Hondt" }] },
    ]);

    await add(9302, 3, 34.9);
    // Written directly into the server's state, below the three pieces in the cart. Addresses and
    // holders are complete by now, so stock is the remaining obstacle.
    stock.of(server.state).set(9302, 1);
    expect(await pay()).toMatchObject({
      message: 'shop.error.insufficient_stock',
      content: 'Coffret de bain',
    });
  });

  it('uses the cheapest delivery by default, and refuses an outdated price', async () => {
    const ways = () => ask('POST', '/shop/cart/delivery/way/list', {});
    const choose = (price: number) =>
      ask('POST', '/shop/cart/delivery/way/save', {
        delivery_fee: JSON.stringify([{ retailer_id: '4', price }]),
      });
    expect((await ways()).message_code).toBe('shop.error.no_address_provided');
    await add(9302, 1, 34.9);
    await chooseAddresses();
    expect((await ways()).content).toMatchObject([
      { delivery: { message_code: 'shop.success.delivery_free_of_charge' } },
      { delivery: { content: { delivery_ways: { letter: { price: 2.95 }, parcel: {} } } } },
    ]);
    // 80.00 + 27.90 + 2.95 = 110.85: the letter is charged without having been chosen. With 5.90
    // the total becomes 113.80.
    expect(await cart()).toMatchObject({ delivery_fee: 2.95, total_global: 110.85 });
    expect((await choose(0.01)).message_code).toBe('shop.error.inconsistent_delivery_fee');
    await choose(5.9);
    expect(await cart()).toMatchObject({ delivery_fee: 5.9, total_global: 113.8 });

    // The new address has other prices, so the saved 5.90 is outdated. Paying must refuse until
    // the member accepts 10.40, not charge another amount silently.
    await chooseAddresses(5103);
    expect((await pay()).message_code).toBe('shop.error.inconsistent_delivery_fee');
    await choose(10.4);
    expect((await pay()).content).toMatchObject({ url: expect.any(String) });
  });

  it('keeps addresses by member, and reports invalid fields', async () => {
    const form = {
      civility: 1,
      lastname: 'O’Brien',
      firstname: 'Tom',
      country: 'België',
      phone: '0470 12 34 56',
      zipcode: '75001',
      city: 'Leuven',
      email: 'tom@example.com',
      address: 'Naamsestraat 1',
    };
    const book = '/:key/shop/delivery_addresses';
    // 75001 does not fit a Belgian address. The exact match also proves that the other fields
    // pass, including the curly apostrophe in the name.
    expect(await ask('POST', book, form)).toEqual({ zipcode: expect.any(String) });
    const { address } = (await ask('POST', book, { ...form, zipcode: 3000 })).content;
    // A new address is selected for the cart at once, and deleting it below clears the selection.
    expect(await cart()).toMatchObject({ address });
    const { id } = address as { id: number };
    const stranger = 'emma.maes@example.com';
    expect(await ask('DELETE', `${book}/${id}`, undefined, stranger)).toMatchObject({ code: 2 });
    expect((await ask('GET', book, undefined, stranger)).content).toEqual({ addresses: [] });
    await ask('DELETE', `${book}/${id}`);
    expect(await cart()).toMatchObject({ address: null });
  });
});

describe('paying otherwise', () => {
  it('subtracts gift codes to the cent, and refuses invalid ones', async () => {
    await chooseAddresses();
    const free = () => ask('POST', '/shop/cart/confirm-zero-amount', {});
    // The order matters: the first code must be in the cart before the others can clash with it.
    // Case is ignored, so MERCI10 counts as the same code.
    for (const [code, answer] of [
      ['merci10', 'success'],
      ['MERCI10', 'gift_code.error.already_applied'],
      ['SOLO25', 'gift_code.error.not_cumulative'],
      ['DEJAVU', 'gift_code.error.used'],
      ['HIER', 'gift_code.error.expired'],
      ['?', 'gift_code.error.unknown'],
    ]) {
      expect((await apply(code)).message_code).toBe(answer);
    }
    // 80 - 10 leaves 70 euros to pay, so the cart cannot be confirmed as free.
    expect((await free()).message_code).toBe('shop.error.invalid_total');
    await apply('CADEAU80');
    // The total stays at 80 because the codes are listed beside it, not taken off. Together they
    // cover more than the cart, and the order ends at 0, not below.
    expect(await cart()).toMatchObject({
      total_global: 80,
      giftCodeUsages: [{ giftCode: { value: 10 } }, { giftCode: { value: 80 } }],
    });
    expect((await pay()).message_code).toBe('shop.error.invalid_total');
    // Of two simultaneous confirmations one makes the order; the other finds the cart paid.
    const answers = await Promise.all([free(), free()]);
    expect(answers.map((answer) => answer.message_code)).toEqual([
      'success',
      'shop.error.cart_already_paid',
    ]);
    expect(newOrders()).toMatchObject([{ total: 0 }]);
    expect((await apply('MERCI10')).message_code).toBe('gift_code.error.used');
  });

  it('orders by transfer once, except for tickets', async () => {
    const id = await chooseAddresses();
    const transfer = () =>
      ask('POST', '/ws/shop/offline-payment', { cartId: id, offlineType: 'transfer' });
    // The card payment is opened before the transfer, so its link is still around when the cart
    // has become an order.
    const { url } = (await pay()).content;
    expect(await transfer()).toMatchObject({
      order: { reference: expect.stringMatching(/^OD-/), offline_payment_type: 1, state: 5 },
    });
    expect((await transfer()).message_code).toBe('shop.error.cart_already_paid');
    // The other tab still shows the payment page.
    expect(await press('pay', url)).toBe('/fr/no');
    expect(newOrders()).toHaveLength(1);
  });

  it('burns the points that the discounts cost, once', async () => {
    const burn = async () => (await ask('POST', '/:key/reward-points/burn-cart', {})).message_code;
    const before = pointsOf(LOTTE, server.state);
    // The second call also reports success but takes nothing: the balance falls by 100, not 200.
    expect([await burn(), await burn()]).toEqual(['success', 'success']);
    expect(pointsOf(LOTTE, server.state)).toBe(before - 100);
    // Uses up what is left, so that the points for the larger cart cannot be paid.
    burnForCart(LOTTE, before - 100, server.state);
    await add(9011, 2, 50);
    expect(await burn()).toBe('user.rewardpoints.burn.not_enought_points');
  });
});

describe('orders', () => {
  it('lists both shops, with documents that open without a token', async () => {
    const orders = (await ask('GET', '/shop/orders-v2')) as unknown as {
      id: number;
      shop: string;
      state: number;
      items: { id: number; product: { id: number } }[];
    }[];
    // Pins the order of the list, because the tests pick orders by index: 3 is a paid ticket
    // order, 5 a paid order of the other shop.
    expect(orders.map(({ shop, state }) => `${shop} ${state}`)).toEqual([
      'quvo 0',
      'quvo 5',
      'quvo 4',
      'vensa 1',
      'quvo 6',
      'quvo 1',
    ]);
    const [ticket, paid] = [orders[3], orders[5]];
    const names = await Promise.all([
      ask('POST', `/shop/invoices/download/${paid.id}?encode=url`, {}),
      ask('GET', `/:key/quvo/orders/${paid.id}/products/9311/download?encode=url`),
      ask('POST', `/:key/vensa/invoices/download/${ticket.id}?encode=url`, {}),
      ask(
        'GET',
        `/:key/vensa/carts/${ticket.id}/products/${ticket.items[0].id}/download?encode=url`,
      ),
    ]);
    for (const name of names) {
      // Sent without an authorization header: the name from the previous call is enough to open
      // the file. PDF files begin with "%PDF-".
      const file = await fetch(`${server.url}/sandbox/api/fr/${key}/files/${String(name)}`);
      expect((await file.text()).slice(0, 5)).toBe('%PDF-');
    }
    const stranger = 'marc.dubois@example.com';
    expect(await ask('GET', `/shop/orders-v2/quvo/${paid.id}`, undefined, stranger)).toMatchObject({
      code: 2,
    });
    // 4 × 2.60, 2.50, 2 × 3.05, 8.00 and what else was paid for
    expect(await ask('GET', '/:key/user/savings/total')).toBeGreaterThan(20);
  });

  it('puts the bank details on the order form while a transfer is awaited', async () => {
    // The order at index 1 has state 5, the state that an order by transfer gets.
    const orders = (await ask('GET', '/shop/orders-v2')) as unknown as { id: number }[];
    const name = await ask('POST', `/shop/invoices/download/${orders[1].id}?encode=url`, {});
    const file = await fetch(`${server.url}/sandbox/api/fr/${key}/files/${String(name)}`);
    // The expected number is read from the site's own page, so both must agree. The path is
    // relative, so the tests must run from the project's root.
    const [, iban] = /"iban": "(.+)"/.exec(readFileSync('src/index.html', 'utf8')) ?? [];
    expect(await file.text()).toContain(`IBAN : ${iban}`);
  });

  it('lists purchases from the ticket shop’s own site', async () => {
    const { links } = await ask('GET', '/:key/ticket/get_authentication_link');
    const { vensaCart } = links as { vensaCart: string };
    expect(await (await fetch(vensaCart)).text()).toContain('17,80 €');
    // Starts the payment from the shop's page; the redirect is relative and needs the server's
    // address in front.
    const begun = await fetch(vensaCart, { method: 'POST', redirect: 'manual' });
    const place = `${server.url}${begun.headers.get('location')}`;
    expect(await press('pay', place)).toBe('/fr/account/orders');
    expect(newOrders()).toMatchObject([{ shop: 'vensa', total: 1780 }]);
    expect(await (await fetch(vensaCart)).text()).toContain('Votre panier est vide.');
  });

  it('delivers tickets that cannot be printed, once an address is given', async () => {
    await ask('GET', '/:key/vensa/carts/details/add/1012/1');
    const { cart } = (await ask('GET', '/:key/vensa/carts/content')) as unknown as {
      cart: { cart_id: number };
    };
    const payTickets = () => ask('POST', '/:key/vensa/carts/pay', { vensa_cart_id: cart.cart_id });
    expect((await payTickets()).message_code).toBe('vensa.cart.no_delivery_selected');

    const methods = await ask('GET', `/:key/vensa/delivery-methods/carts/${cart.cart_id}`);
    // The empty object matches any second method, so this checks the first one and that there are
    // two.
    expect(Object.values(methods)).toMatchObject([{ dm_code: 'LETTER', dm_price: 3.5 }, {}]);
    await ask('POST', `/:key/vensa/cart-delivery/carts/${cart.cart_id}`, {
      'delivery[lastname]': 'Peeters',
      'delivery[dm_code]': 'EXPRESS',
    });
    // The cart total leaves the delivery out; the order adds it: 96.80 + 9.90 = 106.70, or 10670
    // cents.
    expect(await ask('GET', '/:key/vensa/carts/content')).toMatchObject({
      cart: { cart_total: 96.8, cart_delivery_method: { dm_price: 9.9 } },
    });
    await press('pay', (await payTickets()).content['url']);
    expect(newOrders()).toMatchObject([{ shop: 'vensa', total: 10670 }]);
    expect((await ask('GET', `/:key/vensa/carts/${cart.cart_id}/status`)).content).toMatchObject({
      cart: { transaction_status: 'payment_accepted' },
    });
  });
});
