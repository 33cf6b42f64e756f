/*
 * Follows card payments and transfers from the payment step to the status page or the order list,
 * first undisturbed and then with refusals, delays, lost answers and reloads. The helpers from
 * `paying` open the step and reach the payment page, and `payByCard` adds the press that settles
 * the outcome there. Orders are counted in the sandbox state without a retry, so a count comes
 * after a visible result on the page or inside `expect.poll`.
 */
import type { Page } from '@playwright/test';
import { decidePayment, payments } from '../sandbox/world/payments';
import { retailers } from '../sandbox/world/retailers';
import { expect, expectAccessible, test, visit } from './fixtures';
import {
  atBank,
  begunCart,
  confirm,
  heading,
  leaveForBank,
  openPayment,
  ordered,
  PAYMENT,
  STATUS,
} from './paying';

// Journeys to the payment page and back need more time on a busy machine.
test.beforeEach(() => test.slow());

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

/** Pays by card, and presses one of the buttons on the payment page. */
async function payByCard(page: Page, outcome: string): Promise<void> {
  await leaveForBank(page);
  // The outcome stands unquoted in a CSS selector, so it has to be a plain word such as `pay` or
  // `refuse`. The page must be at the payment step when the helper is called.
  await page.click(`[value=${outcome}]`);
}

test('a card payment makes one order', async ({ page, sandbox }) => {
  await openPayment(page, sandbox);
  await expect(page.locator('app-summary-layout .total')).toContainText('80,00');
  await expectAccessible(page);
  // The second press comes before the page has left. It must start nothing of its own, which the
  // single order and the single request for points show at the end.
  await confirm(page).dblclick();
  await page.waitForURL(atBank);
  await page.click('[value=pay]');
  await expect(heading(page, 'Merci, votre commande est payée')).toBeVisible();
  await expectAccessible(page);
  await expect(page.getByRole('banner').getByRole('link', { name: /panier/i })).toContainText('2');
  expect(ordered(sandbox)).toBe(1);
  expect(sandbox.received('/api/:language/:key/reward-points/burn-cart')).toHaveLength(1);
  await page.getByRole('link', { name: 'Voir mes commandes' }).click();
  await expect(page.getByRole('main').getByRole('listitem')).toHaveCount(7);
});

test('a refused card can be tried again: points are taken once, the order is made once', async ({
  page,
  sandbox,
}) => {
  await openPayment(page, sandbox);
  for (const outcome of ['refuse', 'cancel']) {
    await payByCard(page, outcome);
    await expect(heading(page, 'Le paiement n’a pas abouti')).toBeVisible();
    await expect(page.getByText('Votre panier vous attend')).toBeVisible();
    expect(ordered(sandbox)).toBe(0);
    // Leads back to the payment step, where the next round and the final payment begin.
    await page.getByRole('link', { name: 'Choisir un paiement' }).click();
  }
  await payByCard(page, 'pay');
  await expect(heading(page, 'Merci')).toBeVisible();
  expect(ordered(sandbox)).toBe(1);
  // Three confirmations, but one request: points taken at the first try still count for the later
  // ones.
  expect(sandbox.received('/api/:language/:key/reward-points/burn-cart')).toHaveLength(1);
});

test('the status page waits for a slow bank', async ({ page, sandbox }) => {
  await openPayment(page, sandbox);
  await payByCard(page, 'undecided');
  await page.getByRole('link', { name: 'Retour à la boutique' }).click();
  await expect(heading(page, 'Nous vérifions votre paiement')).toBeVisible();
  expect(ordered(sandbox)).toBe(0);
  // The heading above shows that the page is already waiting. It has to find the decision by
  // asking again, without a reload.
  sandbox.of(payments).forEach((payment) => decidePayment(payment, 'payment_accepted'));
  await expect(heading(page, 'Merci')).toBeVisible();
  expect(ordered(sandbox)).toBe(1);
});

test('a bank that does not decide within a minute is not taken for a refusal', async ({
  page,
  sandbox,
}) => {
  await openPayment(page, sandbox);
  await payByCard(page, 'undecided');
  // Installed before the status page opens, so that page's timers follow the test's clock and a
  // minute need not really pass.
  await page.clock.install();
  await page.getByRole('link', { name: 'Retour à la boutique' }).click();
  await expect(heading(page, 'Nous vérifions votre paiement')).toBeVisible();
  // 28 steps of 2 seconds make 56 seconds. With the first request at the start and one more per
  // step, that gives the 29 expected below. Waiting for each request before moving the clock gives
  // the answers time to arrive.
  for (let try_ = 1; try_ < 29; try_++) {
    // The clock runs on as well, so there may already be one more request.
    await expect.poll(() => sandbox.received(STATUS).length).toBeGreaterThanOrEqual(try_);
    await page.clock.runFor(2000);
  }
  await expect(heading(page, 'Votre paiement n’est pas encore confirmé')).toBeVisible();
  expect(sandbox.received(STATUS)).toHaveLength(29);
  expect(ordered(sandbox)).toBe(0);

  // The payment is still undecided, so the step has to mention it instead of starting as if
  // nothing had happened.
  await page.goto(PAYMENT);
  await expect(page.getByText('Un paiement par carte est déjà commencé')).toBeVisible();
});

test('paid, but never sent back: the payment page shows the order', async ({ page, sandbox }) => {
  await openPayment(page, sandbox);
  await payByCard(page, 'lost');
  await expect(page.getByText('La connexion a été interrompue.')).toBeVisible();
  // The payment went through but the browser was not led back. Opening the step again must find
  // the order and not offer a second payment.
  await page.goto(PAYMENT);
  await expect(heading(page, 'Merci, votre commande est payée')).toBeVisible();
  expect(ordered(sandbox)).toBe(1);
});

test('Back from the payment page shows the payment choices', async ({ page, sandbox }) => {
  await openPayment(page, sandbox);
  await confirm(page).click();
  await page.waitForURL(atBank);
  // Going back decides nothing: there is no order yet, and the same step can still start a payment
  // that succeeds.
  await page.goBack();
  await expect(page.getByText('Un paiement par carte est déjà commencé')).toBeVisible();
  expect(ordered(sandbox)).toBe(0);
  await payByCard(page, 'pay');
  await expect(heading(page, 'Merci')).toBeVisible();
  expect(ordered(sandbox)).toBe(1);
});

test('a payment page that is down makes no order', async ({ page, sandbox }) => {
  await openPayment(page, sandbox);
  // An error answer with a body is still shown under its own address, so the wait for the payment
  // page succeeds. The failure applies once, which leaves the later attempt free to pay.
  sandbox.fail('/payment/:id', 503, { times: 1, rawBody: 'Down' });
  await confirm(page).click();
  await page.waitForURL(atBank);
  await page.goBack();
  await expect(confirm(page)).toBeEnabled();
  expect(ordered(sandbox)).toBe(0);
  await payByCard(page, 'pay');
  await expect(heading(page, 'Merci')).toBeVisible();
  expect(ordered(sandbox)).toBe(1);
});

test('two windows make one order', async ({ context, page, sandbox }) => {
  await openPayment(page, sandbox);
  const other = await context.newPage();
  await other.goto(PAYMENT);
  await other.getByRole('radio', { name: 'Par virement' }).check();

  await payByCard(page, 'pay');
  await expect(heading(page, 'Merci')).toBeVisible();
  // This window still shows the choices from before the card payment. Its transfer must lead to
  // the existing order and not add another.
  await confirm(other).click();
  await expect(other).toHaveURL('/fr/account/orders');
  expect(ordered(sandbox)).toBe(1);
});

test('a transfer shows amount, payee and reference', async ({ page, sandbox }) => {
  await openPayment(page, sandbox);
  await page.getByRole('radio', { name: 'Par virement' }).check();
  await confirm(page).dblclick();
  await expect(page).toHaveURL('/fr/quvo-cart/confirm-payment/transfer');
  const main = page.getByRole('main');
  // The pattern leaves the four middle digits of the reference open, so `OD-1234-000859` would
  // match as well.
  for (const text of ['80,00', 'BE68 5390 0754 7034', /OD-\d{4}-000859/]) {
    await expect(main.getByText(text).first()).toBeVisible();
  }
  await expectAccessible(page);
  expect(ordered(sandbox)).toBe(1);
  // The transfer page cannot be opened a second time by its address: after a reload the member
  // lands on the home page.
  await page.reload();
  await expect(page).toHaveURL('/fr/home-connected');
});

test('a transfer whose answer is lost is found among the orders', async ({ page, sandbox }) => {
  const TRANSFER = '**/ws/shop/offline-payment';
  await openPayment(page, sandbox);
  await page.getByRole('radio', { name: 'Par virement' }).check();
  await page.route(TRANSFER, async (route) => {
    // The order is made here, before the connection is cut. The page then has to look for it among
    // the orders instead of asking the member to try again.
    await route.fetch();
    await route.abort('connectionreset');
  });
  await confirm(page).click();
  await expect(page).toHaveURL('/fr/account/orders');
  await expect(page.getByText('Votre commande est enregistrée.')).toBeVisible();
  await expect(
    page.getByRole('listitem').filter({ hasText: 'Virement attendu' }).first(),
  ).toContainText('bon de commande');
  expect(ordered(sandbox)).toBe(1);
});

test('a page that reloads while a transfer is sent leads to the order', async ({
  page,
  sandbox,
}) => {
  await openPayment(page, sandbox);
  await page.getByRole('radio', { name: 'Par virement' }).check();
  // The answer never arrives.
  await page.route('**/ws/shop/offline-payment', (route) => void route.fetch());
  await confirm(page).click();
  // Reloading before the order exists would leave the page nothing to lead to.
  await expect.poll(() => ordered(sandbox)).toBe(1);
  await page.reload();
  await expect(page).toHaveURL('/fr/account/orders');
  await expect(page.getByText('Votre commande est enregistrée.')).toBeVisible();
  await page.goto('/fr/quvo-cart/detail');
  await expect(page).toHaveURL('/fr/home-connected');
});

test('a member who leaves while a transfer is sent learns of the order, once', async ({
  page,
  sandbox,
}) => {
  await openPayment(page, sandbox);
  await page.getByRole('radio', { name: 'Par virement' }).check();
  // Holds the answer back until the returned function is called, so the test decides when it
  // arrives.
  const answer = sandbox.hold('/api/:language/ws/shop/offline-payment');
  await confirm(page).click();
  // The next page needs a moment: the answer arrives before it.
  await page.route('**/*.js', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 800));
    await route.continue();
  });
  await page.getByRole('link', { name: 'Club Odalie' }).first().click();
  // Called after the click on the link, so the member is already on the way out when the answer
  // comes. The delayed scripts keep the next page from being ready before it.
  answer();
  await expect(page).toHaveURL('/fr/home-connected');
  await expect(page.getByText('Votre commande est enregistrée.')).toBeVisible();
  const badge = page.getByRole('banner').getByRole('link', { name: /panier/i });
  await expect(badge).toContainText('2');
  // The member has been told by now, so the cart page leads home and does not announce the order
  // again.
  await page.goto('/fr/quvo-cart/detail');
  await expect(page).toHaveURL('/fr/home-connected');
});

test('a ticket cart above the day’s card limit leads to the cart', async ({ page, sandbox }) => {
  const cart = begunCart(sandbox);
  Object.assign(cart.addresses, { delivery: 5101, billing: 5104 });
  // The line and its product are copied before the retailer changes, because the product object
  // may be shared with other carts. All of this happens before the visit, so the page loads the
  // cart as changed. `openPayment` does not fit, as it expects a cart that can be confirmed.
  const [line] = cart.lines;
  cart.lines = [
    { ...line, product: { ...line.product, retailer: retailers.tickets }, quantity: 12 },
  ];
  await visit(page, sandbox, PAYMENT);
  await expect(page.getByRole('main')).toContainText('ses billets ne se paient pas par virement');
  await page.getByRole('link', { name: 'Voir mon panier' }).click();
  await expect(page).toHaveURL('/fr/quvo-cart/detail');
});

test('a cart that cannot be paid says why, and can be tried again', async ({ page, sandbox }) => {
  // Fails the first load of the payment step, so the confirm button is missing at first and
  // `openPayment` would not get through. The retry then meets a working API.
  sandbox.fail('/api/:language/shop/cart/pay', 500, { times: 1 });
  Object.assign(begunCart(sandbox).addresses, { delivery: 5101, billing: 5104 });
  await visit(page, sandbox, PAYMENT);
  await button(page, 'Réessayer').click();
  await expect(confirm(page)).toBeEnabled();

  sandbox.fail('/api/:language/:key/reward-points/burn-cart', 400, {
    times: 1,
    body: { code: 2, message_code: 'user.rewardpoints.burn.not_enought_points' },
  });
  await confirm(page).click();
  const dialog = page.getByRole('dialog');
  await expect(dialog).toContainText('Il vous manque des points');
  // `.?` accepts one character or none between the 1 and the 240, since French sets a special
  // space there.
  await expect(dialog).toContainText(/Vous avez 1.?240 points/);
  await expectAccessible(page);
  await dialog.getByRole('button', { name: 'Fermer' }).click();
  await expect(confirm(page)).toBeEnabled();
  // The refusal came before any payment began, so there is no order and the button can be pressed
  // again.
  expect(ordered(sandbox)).toBe(0);
});

test('the status page needs no session, in Dutch too', async ({ page }) => {
  await page.goto('/nl/cart/status/success?autoclose=0');
  await expect(heading(page, 'Bedankt, uw bestelling is betaald')).toBeVisible();
  // A hidden check also passes while the page is still empty, so it has to come after the heading.
  await expect(page.getByRole('link', { name: 'Mijn bestellingen bekijken' })).toBeHidden();
  await expectAccessible(page);
});
