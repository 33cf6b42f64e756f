/*
 * Tests the main shop, its cart and the ticket shop over HTTP with all the sandbox's routes. `ask`
 * acts as a given member by issuing a token directly, without signing in. The cart tests use a
 * newcomer whose carts are empty after a reset. Days are counted from today, so the tests pick
 * weekdays and weekends at run time instead of fixed dates.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { demoMember } from './demo-member';
import { issueToken, memberByEmail } from './members';
import { programmes } from './programmes';
import { RunningServer, startServer } from './server';
import { dayIn, isWeekend } from './world/days';

const [{ key }] = programmes;
let server: RunningServer;
beforeAll(async () => {
  server = await startServer({ port: 0 });
});
afterAll(() => server.close());
beforeEach(() => server.control.reset());

/**
 * Fits the answers of the main cart. Answers that are plain lists are cast where they are used.
 */
type Body = Record<string, unknown> & {
  message_code: string;
  content: Record<string, Record<string, unknown>>;
};

/** A call of the API as a member makes it; the path may hold `:key`. */
async function ask(
  method: string,
  path: string,
  fields?: Record<string, string | number>,
  email = demoMember.email,
): Promise<Body> {
  // Skips the password and captcha. The token is accepted because it comes from the state of the
  // running server.
  const token = issueToken(memberByEmail(email, server.state));
  // `URLSearchParams` is typed for text, so numbers such as 25 become `25`.
  const texts = Object.entries({ apikey: key, ...fields }).map(([name, value]) => [
    name,
    `${value}`,
  ]);
  const reply = await fetch(`${server.url}/sandbox/api/fr${path.replace(':key', key)}`, {
    method,
    headers: { authorization: `Bearer ${token}` },
    body: fields && new URLSearchParams(texts),
  });
  // The status is dropped, since the tests recognise a refusal by `code` and `message_code` in the
  // body.
  return (await reply.json()) as Body;
}

const newcomer = 'emma.maes@example.com';
/**
 * `quantity` is the new amount of the line, not an addition, and 0 removes it. `value` belongs to
 * what identifies the line, so one product can have several.
 */
const add = (id: number, quantity: number, value: number, more = {}) =>
  ask('POST', `/shop/cart/products/${id}`, { quantity, value, ...more }, newcomer);

describe('main shop', () => {
  it('nests families three levels deep, without those that have ended', async () => {
    const idsOf = async (query: string) =>
      (
        (await ask('GET', `/:key/shop/search/families?${query}`)) as unknown as { id: number }[]
      ).map(({ id }) => id);
    // Without a parent, only the top level is returned.
    expect(await idsOf('')).toEqual([310, 320, 330, 340]);
    expect(await idsOf('parent=320')).toEqual([321, 322, 326, 327]);
    // Family 326, present in the call above, drops out once today's date is given, as it has
    // ended.
    expect(await idsOf(`parent=320&exp=${dayIn(0)}`)).toEqual([321, 322, 327]);
    expect(await idsOf('parent=321')).toEqual([323, 324]);
    // The query is `ids[0]=324&ids[1]=310` in encoded form. The answer keeps the shop's order, not
    // that of the query.
    expect(await idsOf('ids%5B0%5D=324&ids%5B1%5D=310')).toEqual([310, 324]);
  });

  it('offers tickets by days and ages, at a higher price on weekends', async () => {
    const offers = async (start: string, ages: string) =>
      (
        (await ask(
          'GET',
          `/:key/shop/323/offers?start=${start}&ages=${ages}`,
        )) as unknown as Record<'product_detail', { offers: { prix_public: number } }>[]
      ).map(({ product_detail }) => product_detail.offers.prix_public);
    // Seven days in a row hold both a weekend day and a weekday, whatever day the tests run on.
    const days = [1, 2, 3, 4, 5, 6, 7].map((day) => dayIn(day));
    const [weekend = '', weekday = ''] = [
      days.find(isWeekend),
      days.find((day) => !isWeekend(day)),
    ];
    // Prices follow the order of the ages: 26 for age 35, 19 for age 8. On a weekend the 19
    // becomes 20.90, a tenth more.
    expect(await offers(weekday, '[35,8]')).toEqual([26, 19]);
    expect(await offers(weekend, '[8]')).toEqual([20.9]);
    // Neither a past day nor one 90 days ahead has offers.
    expect(await offers(dayIn(-1), '[8]')).toEqual([]);
    expect(await offers(dayIn(90), '[8]')).toEqual([]);
  });
});

describe('main cart', () => {
  it('adds up to the cent, with one line per product and value', async () => {
    await add(9010, 3, 25);
    // Same product as the next line but another value, so it must stay a line of its own.
    await add(9013, 1, 37);
    await add(9013, 2, 15);
    const { cart } = (await add(9052, 1, 20)).content;
    expect(cart).toMatchObject({
      // 3 × 23, 34.04, 2 × 13.80 and 17
      total: 147.64,
      total_global: 147.64,
      total_quantity: 7,
      cart_details: [{ price: 23 }, { price: 34.04 }, { price: 13.8 }, { price: 17 }],
    });
    // Setting the 37 euro line to 0 takes off its 34.04: 147.64 - 34.04 = 113.60.
    expect((await add(9013, 0, 37)).content['cart']).toMatchObject({ total: 113.6 });
    // Asked without an email, this is the demo member's cart, which starts out filled and is
    // untouched by the newcomer's changes.
    expect((await ask('POST', '/shop/cart/get', {})).content['cart']).toMatchObject({
      total: 80,
      total_quantity: 3,
    });
  });

  it('keeps the days of a dated offer, and ignores days for other products', async () => {
    // Six days in a row hold at least four weekdays, enough for two different ones. Weekdays are
    // needed because 26 is the weekday price.
    const [day, other] = [1, 2, 3, 4, 5, 6]
      .map((days) => dayIn(days))
      .filter((day) => !isWeekend(day));
    const dates = { start_date: day, end_date: day };
    await add(9231, 1, 26, dates);
    // The text `undefined` and an empty day both count as no day, so the quantity changes and the
    // stored days remain.
    const { cart } = (await add(9231, 2, 26, { start_date: 'undefined', end_date: '' })).content;
    // The total includes the fee: 2 × 22.10 + 1.50 = 45.70.
    expect(cart).toMatchObject({
      management_fee: 1.5,
      total_global: 45.7,
      cart_details: [{ quantity: 2, ...dates }],
    });
    // The product is in the cart for one day, so the same product for another day is refused.
    const refused = await add(9231, 3, 26, { start_date: other, end_date: other });
    expect(refused.message_code).toBe('shop.error.other_days_in_cart');

    // Days that were picked for something else do no harm.
    await add(9052, 1, 20);
    expect((await add(9052, 2, 20, dates)).message_code).toBe('success');
  });

  // The columns are the case, product id, quantity, value and the code without its `shop.error.`
  // prefix.
  it.each([
    ['more than one order may hold', 9052, 6, 20, 'max_product_per_command_reached'],
    ['fewer than are sold', 9303, 1, 18.5, 'min_product_per_command_not_reached'],
    ['an incomplete pack', 9053, 4, 4.95, 'incomplete_pack'],
    ['more than there are', 9302, 4, 34.9, 'not_enough_left'],
    ['what is sold out', 9063, 1, 150, 'not_enough_left'],
    ['an offer of last month', 9261, 1, 15, 'offer_expired'],
    ['a price of its own making', 9052, 1, 1, 'offer_expired'],
    ['an amount that no card has', 9013, 1, 251, 'invalid_amount'],
    ['half a card', 9052, 1.5, 20, 'min_product_per_command_not_reached'],
    ['what does not exist', 1, 1, 1, 'unknown_product'],
  ])('refuses %s', async (_, id, quantity, value, code) => {
    const answer = await add(id, quantity, value);
    expect(answer).toMatchObject({ code: 2, message_code: `shop.error.${code}` });
    // The member must get readable text, not the bare code.
    expect(answer['message']).not.toBe(answer.message_code);
    // A refused product must leave nothing behind in the cart.
    expect((await ask('POST', '/shop/cart/get', {}, newcomer)).content['cart']).toMatchObject({
      cart_details: [],
    });
  });
});

/**
 * The part of a ski pass reload that the test reads: its id and the period of each price.
 */
interface Reload {
  article_id: string;
  prices: { start_at: string; end_at: string }[];
}

describe('ticket shop', () => {
  // Passing undefined keeps the body out, as the ticket shop's changes are GET calls too.
  const content = () => ask('GET', '/:key/vensa/carts/content', undefined, newcomer);
  // The path is mode, article and quantity, with a first and last day added for dated tickets.
  const change = (path: string) =>
    ask('GET', `/:key/vensa/carts/details/${path}`, undefined, newcomer);
  const placesOf = async (catalogue: string) =>
    (await ask('GET', `/:key/vensa/articles/catalog/${catalogue}`)) as unknown as {
      id: string;
      name: string;
      has_dynamic_prices: boolean;
    }[];

  it('adds and removes tickets, and adds up to the cent', async () => {
    // The answer to a change holds only the article, so quantities and totals are checked by
    // fetching the cart.
    expect((await change('add/1001/3'))['article']).toMatchObject({ article_id: '1001' });
    await change('remove/1001/1');
    await change('add/1012/1');
    // Three added and one removed leave two: 2 × 8.90 = 17.80, and 79.00 for ticket 1012 makes
    // 96.80.
    expect(await content()).toMatchObject({
      cart: { cart_total: 96.8, cart_details: [{ cart_detail: { quantity: 2 } }, {}] },
      cart_detail: [
        { article_id: '1001', quantity: 2, article_quvo_price: 8.9 },
        { article_id: '1012', quantity: 1, article_is_eb: false },
      ],
    });
    // Removing five of two takes the line away and does not leave a negative quantity.
    await change('remove/1001/5');
    expect(await content()).toMatchObject({ cart_detail: [{ article_id: '1012' }] });
  });

  // An unknown mode and a negative quantity share one code, because the route turns both into NaN
  // before the cart sees them.
  it.each([
    ['add/1001/21', 'max_quantity_reached'],
    ['add/1121/1', 'article_expired'],
    [`add/2011/1/${dayIn(-2)}/${dayIn(-2)}`, 'article_expired'],
    ['set/1001/1', 'unknown_article'],
    ['add/1001/-1', 'unknown_article'],
  ])('refuses %s', async (path, code) => {
    expect(await change(path)).toMatchObject({ code: 2, message_code: `vensa.cart.${code}` });
    expect(await content()).toMatchObject({ cart_detail: [] });
  });

  it('sells tickets by the day where prices follow the calendar', async () => {
    const park = (await placesOf('PARC')).find((place) => place.has_dynamic_prices);
    // Of three days in a row at least one is a weekday, since a weekend has only two.
    const day = [1, 2, 3].map((days) => dayIn(days)).find((one) => !isWeekend(one)) ?? '';
    const offers = await ask('GET', `/:key/vensa/places/${park?.id}/offers?start=${day}&ages=[8]`);
    // The member's price is the public price less the discount: 19 - 3.10 = 15.90.
    expect(offers).toMatchObject([
      { article_id: '2012', offer: { prix_public: 19, prix_ttc: 15.9, remise: 3.1 } },
    ]);
    // A ticket for a single day has the same first and last day.
    await change(`add/2012/1/${day}/${day}`);
    expect(await content()).toMatchObject({ cart_detail: [{ start_at: day, end_at: day }] });
  });

  it('sells a ski pass at the price of its week', async () => {
    const [slopes] = await placesOf('SKI');
    const articles = await ask('GET', `/:key/vensa/articles/place/${slopes.id}?days=6&domain=2`);
    // The pass itself has no prices; they belong to the reload, one for each period on sale.
    expect(articles).toMatchObject([
      { article_eb_type: 'SKIPASS', prices: [] },
      { article_eb_type: 'RECHARGEMENT', prices: [{ price_ttc: 189 }, {}, {}] },
      { article_eb_type: 'ASSURANCE' },
    ]);
    const { article_id: id, prices } = (articles as unknown as Reload[])[1];
    // Takes the second period, as its price differs from the 189 of the first. The first ten
    // characters of a timestamp are its date.
    const [start, end] = [prices[1].start_at, prices[1].end_at].map((day) => day.slice(0, 10));
    await change(`add/${id}/1/${start}/${end}`);
    // 204 and not 189 shows that the cart uses the price of the chosen days.
    expect(await content()).toMatchObject({
      cart_detail: [{ article_quvo_price: 204, start_at: start, end_at: end }],
    });
    // The same reload is already in the cart for other days, so this is refused.
    expect(await change(`add/${id}/1/${end}/${end}`)).toMatchObject({
      message_code: 'vensa.cart.other_days_in_cart',
    });
  });
});
