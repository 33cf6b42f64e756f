/*
 * Drives the cart pages in a browser against a sandboxed API, and compares what the page shows
 * with what the API was asked. Locator helpers find a cart line by its text, then the controls
 * inside it, looked up anew at each use. Tests open a page with visit, have the sandbox hold or
 * fail calls where needed, act, and check totals, badge and recorded quantities. The test of late
 * additions puts a route between page and API instead, and counts articles in the sandbox's own
 * carts.
 */
import type { Locator, Page } from '@playwright/test';
import { carts } from '../sandbox/world/carts';
import { ticketCarts } from '../sandbox/world/ticket-carts';
import { expect, expectAccessible, pickDays, Sandbox, test, visit } from './fixtures';

const WIDE = { width: 1280, height: 900 };
const PHONE = { width: 390, height: 844 };
/**
 * A removal uses this call too, with quantity 0.
 */
const EDIT = '/api/:language/shop/cart/products/:id';
const GIFT_CARD = 'Carte cadeau Maison Verlinde';
const CHOCOLATE = 'Bon Chocolaterie Mirabel';

const line = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name });
const more = (line: Locator) => line.getByRole('button', { name: 'Un de plus' });
/**
 * Fits the wide layout: at phone size the same quantity is a combobox.
 */
const quantity = (line: Locator) => line.getByRole('textbox', { name: 'Quantité' });
const remove = (line: Locator) => line.getByRole('button', { name: /Retirer/ });
/**
 * Adds up both shops, so two tickets are part of the numbers expected here: 10 + 3 + 2 = 15 in the
 * first test.
 */
const badge = (page: Page) => page.getByRole('banner').getByRole('link', { name: /Mon panier/ });
const total = (page: Page) => page.locator('app-summary-layout .total');

test.use({ viewport: WIDE });

const tickets = (sandbox: Sandbox) =>
  sandbox
    .of(ticketCarts)
    .all.flatMap(({ lines }) => lines)
    .reduce((total, { quantity }) => total + quantity, 0);

/** Quantities in the order of their requests. */
const asked = (sandbox: Sandbox) =>
  sandbox.received(EDIT).map(({ body }) => Number((body as { quantity: string }).quantity));

test('quantities change at once, and only the last one is sent', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/quvo-cart/detail');
  await expectAccessible(page);
  // Two vouchers at 17,00 and one gift card at 46,00: 34 + 46 = 80. The later totals follow from
  // these prices.
  await expect(total(page)).toContainText('80,00');
  // Answers to changes now wait for release, so everything in between happens while the first
  // request is open.
  const release = sandbox.hold(EDIT);

  const [chocolate, giftCard] = [line(page, CHOCOLATE), line(page, GIFT_CARD)];
  // Ten taps before the first answer; the last one exceeds the maximum.
  await more(giftCard).evaluate((button: HTMLElement) => {
    // A loop inside the page runs without a pause, so no answer can be handled between two clicks.
    // The gift card starts at 1: nine clicks reach 10, and the tenth brings the alert.
    for (let tap = 0; tap < 10; tap++) button.click();
  });
  await expect(quantity(giftCard)).toHaveValue('10');
  await expect(giftCard.getByRole('alert')).toHaveText('Vous pouvez en prendre 10 au maximum.');
  await more(chocolate).click();
  release();
  // 3 × 17 + 10 × 46 = 51 + 460 = 511.
  await expect(total(page)).toContainText('511,00');
  await expect(badge(page)).toContainText('15');
  // The first tap went out as 2; the steps from 3 to 9 were overtaken while it was open. The
  // voucher's 3 follows the 10, so changes of different lines keep their order.
  expect(asked(sandbox)).toEqual([2, 10, 3]);

  await expectAccessible(page);
  // After a reload the 10 has to come from the API, not from the page's memory.
  await page.reload();
  await expect(quantity(giftCard)).toHaveValue('10');
});

test('a typed quantity is sent when complete, and only if it is valid', async ({
  page,
  sandbox,
}) => {
  await visit(page, sandbox, '/fr/quvo-cart/detail');
  const chocolate = line(page, CHOCOLATE);
  const field = quantity(chocolate);
  for (const [typed, shown] of [
    ['0', '2'],
    ['-3', '2'],
    ['12', '2'],
    ['4', '4'],
  ]) {
    // An emptied field is a step of typing, not a quantity of 0. Keys then arrive one by one, so
    // the 1 of 12 passes through the field too, and must not be sent either.
    await field.fill('');
    await field.pressSequentially(typed);
    await expect(field).toHaveValue(shown);
  }
  await expect(total(page)).toContainText('114,00');
  // Left empty, the field returns to the last accepted quantity without a request.
  await field.fill('');
  await field.blur();
  await expect(field).toHaveValue('4');
  expect(asked(sandbox)).toEqual([4]);
});

test('a refused change shows at its line, and other lines still work', async ({
  page,
  sandbox,
}) => {
  await visit(page, sandbox, '/fr/quvo-cart/detail');
  const [chocolate, giftCard] = [line(page, CHOCOLATE), line(page, GIFT_CARD)];
  // The delay keeps the refusal pending while the gift card is changed.
  sandbox.fail(EDIT, 400, {
    times: 1,
    delay: 300,
    body: { code: 2, message_code: 'shop.error.not_enough_left' },
  });
  await more(chocolate).click();
  await more(giftCard).click();
  await expect(chocolate.getByRole('alert')).toHaveText('Il n’en reste pas autant.');
  await expect(quantity(chocolate)).toHaveValue('2');
  await expect(quantity(giftCard)).toHaveValue('2');
  // 2 × 17 + 2 × 46 = 126: the refused voucher is not charged, the gift card is.
  await expect(total(page)).toContainText('126,00');

  // A failed removal leaves the line in place with an alert, which the next successful change
  // clears.
  sandbox.fail(EDIT, 503, { times: 1 });
  await remove(chocolate).click();
  await expect(chocolate.getByRole('alert')).toBeVisible();
  await more(chocolate).click();
  await expect(chocolate.getByRole('alert')).toBeHidden();
  await expect(badge(page)).toContainText('7');
});

test('the next step waits for changes of the cart, and stays if one is refused', async ({
  page,
  sandbox,
}) => {
  await visit(page, sandbox, '/fr/quvo-cart/detail');
  const [chocolate, giftCard] = [line(page, CHOCOLATE), line(page, GIFT_CARD)];
  const next = page.getByRole('button', { name: 'Continuer' });
  const body = { code: 2, message_code: 'shop.error.not_enough_left' };
  sandbox.fail(EDIT, 400, { times: 1, delay: 300, body });
  await more(chocolate).click();
  await next.click();
  await expect(chocolate.getByRole('alert')).toHaveText('Il n’en reste pas autant.');
  // toHaveURL passes at its first match, so without this wait a navigation that comes a little
  // later would go unnoticed.
  await sandbox.settled(page);
  await expect(page).toHaveURL('/fr/quvo-cart/detail');

  // The press itself ends the typing.
  await quantity(giftCard).fill('12');
  await next.click();
  await expect(giftCard.getByRole('alert')).toHaveText('Vous pouvez en prendre 10 au maximum.');
  await sandbox.settled(page);
  await expect(page).toHaveURL('/fr/quvo-cart/detail');

  const release = sandbox.hold(EDIT);
  await quantity(giftCard).fill('3');
  // The press is repeated until the button reports that it is busy. Releasing the answer earlier
  // could end the waiting before it is seen.
  await expect(async () => {
    await next.click();
    await expect(next).toHaveAttribute('aria-busy', 'true', { timeout: 100 });
  }).toPass();
  release();
  await expect(page).toHaveURL('/fr/quvo-cart/delivery');
  // One 3 is the refused voucher, the other the gift card. The typed 12 was not sent, and the
  // repeated presses added no request.
  expect(asked(sandbox)).toEqual([3, 3]);
});

test('one click removes a line, and a double click no second one', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/quvo-cart/detail');
  // The raw mouse stays where it is, while a locator's click would look for the button again and
  // move there.
  await remove(line(page, GIFT_CARD)).hover();
  await page.mouse.down();
  await page.mouse.up();
  await expect(line(page, GIFT_CARD)).toBeHidden();
  // The pressed button is gone with its line, so focus moves to the list instead of being lost.
  await expect(page.locator('app-cart-detail-list')).toBeFocused();
  // The next line's button has moved under the pointer.
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  await expect(total(page)).toContainText('34,00');
  expect(asked(sandbox)).toEqual([0]);

  // With this cart empty, only the other shop's cart remains.
  await remove(line(page, CHOCOLATE)).click();
  await expect(page).toHaveURL('/fr/cart/list');
  // A list of texts also fixes the number of headings, so a second cart on the page would fail
  // here.
  await expect(page.getByRole('main').getByRole('heading', { level: 2 })).toHaveText([
    'La billetterie',
  ]);
  await expect(badge(page)).toContainText('2');
});

test('each shop’s cart leads to its own checkout', async ({ page, sandbox }) => {
  sandbox.fail('/api/:language/:key/ticket/get_authentication_link', 500, { times: 1 });
  await visit(page, sandbox, '/nl/cart/list');
  await expectAccessible(page);
  await expect(line(page, 'Cadeaukaart Maison Verlinde')).toContainText('€ 46,00');
  await page.getByRole('button', { name: 'Opnieuw proberen' }).click();
  const tickets = page.getByRole('link', { name: 'Betalen bij de ticketshop' });
  await expect(tickets).toHaveAttribute('href', /outside\/tickets/);
  await expect(tickets).toHaveAttribute('target', '_blank');

  await page.setViewportSize(PHONE);
  await expectAccessible(page);
  await page.getByRole('link', { name: 'Bestellen' }).click();
  await expect(page).toHaveURL('/nl/quvo-cart/detail');
  await expectAccessible(page);
  await line(page, CHOCOLATE).getByRole('combobox', { name: 'Aantal' }).selectOption('4');
  await expect(total(page)).toContainText('114,00');
  await page.getByRole('button', { name: 'Verder' }).click();
  await expect(page).toHaveURL('/nl/quvo-cart/delivery');
  await page.goBack();
  // Four vouchers and one gift card: unlike the badge, this heading leaves out the tickets.
  await expect(page.getByRole('heading', { name: 'Mijn winkelmandje (5)' })).toBeVisible();
});

test('a cart that fails to load redirects home with an alert', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/contact');
  sandbox.fail('/api/:language/shop/cart/get');
  await page.goto('/fr/quvo-cart/detail');
  // The alert closes after a few seconds, so it is checked first.
  await expect(page.getByText('Nous n’arrivons pas à ouvrir votre panier.')).toBeVisible();
  await expect(page).toHaveURL('/fr/home-connected');
});

test('a cart that fails to reload redirects to the list with an alert', async ({
  page,
  sandbox,
}) => {
  await visit(page, sandbox, '/fr/cart/list');
  // The list has loaded by now, so the single failure hits the loading that the link starts.
  sandbox.fail('/api/:language/shop/cart/get', 500, { times: 1 });
  await page.getByRole('link', { name: 'Commander' }).click();
  await expect(page.getByText('Nous n’arrivons pas à ouvrir votre panier.')).toBeVisible();
  await expect(page).toHaveURL('/fr/cart/list');
  await expect(line(page, CHOCOLATE)).toBeVisible();
});

test('an empty cart redirects home', async ({ page, sandbox }) => {
  // Both shops' carts are emptied, since one with lines would keep the list open. This has to
  // happen before the visit, which loads them.
  for (const { all } of [sandbox.of(carts), sandbox.of(ticketCarts)]) {
    for (const cart of all) cart.lines = [];
  }
  await visit(page, sandbox, '/fr/cart/list');
  await expect(page).toHaveURL('/fr/home-connected');
  await expect(badge(page)).toBeHidden();
});

test('a second window shows changes of the cart', async ({ page, context, sandbox }) => {
  await visit(page, sandbox, '/fr/quvo-cart/detail');
  const other = await context.newPage();
  await other.setViewportSize(WIDE);
  await other.goto('/fr/quvo-cart/detail');
  await more(line(other, CHOCOLATE)).click();
  await remove(line(other, GIFT_CARD)).click();
  await expect(badge(other)).toContainText('5');

  await page.evaluate(() => dispatchEvent(new Event('focus')));
  await expect(quantity(line(page, CHOCOLATE))).toHaveValue('3');
  await expect(line(page, GIFT_CARD)).toBeHidden();
  await more(line(page, CHOCOLATE)).click();
  // 4 + 2 = 6: the press counted from the refreshed 3, not from the 2 this window showed at first.
  await expect(badge(page)).toContainText('6');
});

/** Answers the next addition with 504, while the API goes on and makes it two seconds later. */
async function answerTooEarly(page: Page, addition: string): Promise<{ made: Promise<void> }> {
  let end = () => {};
  const made = new Promise<void>((resolve) => (end = resolve));
  await page.route(
    addition,
    async (route) => {
      await route.fulfill({ status: 504 });
      await new Promise((resolve) => setTimeout(resolve, 2000));
      // Sends the real request; its answer goes nowhere, as the page already has the 504.
      await route.fetch();
      end();
    },
    { times: 1 },
  );
  // The object keeps the promise from being awaited here: an async function that returned it bare
  // would make the caller wait for the late addition.
  return { made };
}

test('an addition that the API makes after all is not made twice', async ({ page, sandbox }) => {
  test.slow();
  const add = page.getByRole('main').getByRole('button', { name: 'Ajouter au panier' });
  const failure = page.getByText('Cela n’a pas fonctionné');
  const dialog = page.getByRole('dialog', { name: 'C’est dans votre panier' });

  await visit(page, sandbox, '/fr/quvo-shop/product/coffret-de-bain/9302');
  const { made } = await answerTooEarly(page, '**/shop/cart/products/9302');
  await add.click();
  await expect(failure).toBeVisible();
  // The late addition is in the cart before the second try, and the quantity must still be 1, not
  // 2.
  await made;
  await add.click();
  await expect(dialog).toContainText('1 × Coffret de bain');
  const bought = sandbox.of(carts).all.flatMap(({ lines }) => lines);
  expect(bought.find(({ product }) => product.id === 9302)?.quantity).toBe(1);

  // This shop gets differences: pressed again too early, both would count.
  await page.goto('/fr/place-detail/7d1f0c52-9a4e-4b1c-8f00-000000000110');
  const ticketsBefore = tickets(sandbox);
  const late = await answerTooEarly(page, '**/vensa/carts/details/add/**');
  await add.first().click();
  await expect(failure).toBeVisible();
  // Another ticket in between does not make the next try a new one.
  await add.last().click();
  await dialog.getByRole('button', { name: 'Continuer mes achats' }).click();
  await add.first().click();
  await expect(dialog).toContainText('une séance');
  // Counted any earlier, a ticket that arrives late could be missed. Two more are expected, one of
  // each kind; a doubled one would make three.
  await late.made;
  expect(tickets(sandbox)).toBe(ticketsBefore + 2);

  // The same ticket for other days is another addition, which the shops refuse.
  const park = 'quvo-shop/family/parcs/320/family/parcs-animaliers/321/family/domaine-des-loutres';
  const choices = [
    [`${park}/323`, '**/shop/cart/products/9231'],
    ['place-detail/7d1f0c52-9a4e-4b1c-8f00-000000000201', '**/vensa/carts/details/add/2011/**'],
  ];
  for (const [address, addition] of choices) {
    const choose = async (day: number) => {
      await pickDays(page, day);
      await page.getByRole('button', { name: 'Voir les prix' }).click();
      if (address.startsWith(park)) await page.getByRole('button', { name: 'Adulte' }).click();
    };
    await page.goto(`/fr/${address}`);
    await choose(0);
    const first = await answerTooEarly(page, addition);
    await add.first().click();
    await expect(failure).toBeVisible();
    await first.made;
    // A week later, the price is the same.
    await choose(7);
    await add.first().click();
    await expect(page.getByText('contient déjà ce billet pour d’autres jours')).toBeVisible();
    // Back on the first days, this repeats the addition that was made late, so it is accepted and
    // the quantity stays 1.
    await choose(0);
    await add.first().click();
    await expect(dialog).toContainText('1 × ');
  }
  // Lines with a start day come from the loop, one per shop. A repeated addition would show as a
  // 2, an accepted second week as another entry.
  const held = [sandbox.of(carts), sandbox.of(ticketCarts)].flatMap(({ all }) =>
    all.flatMap(({ lines }) => lines.filter(({ start }) => start)),
  );
  expect(held.map(({ quantity }) => quantity)).toEqual([1, 1]);
});
