/*
 * Takes payments to their less usual endings: lost answers, ended sessions, second windows, carts
 * that change and services that are down. Many tests open the payment step with `openPayment`, go
 * on with `leaveForBank`, and then compare what the page says with the orders and requests in the
 * sandbox. Changes made directly to the sandbox state stand for events outside the page, so their
 * place before or after the page load matters. Several tests guard the same rule: a cart gives one
 * order and takes its points once, however often it is confirmed.
 */
import { currentCart } from '../sandbox/world/carts';
import { decidePayment, payments } from '../sandbox/world/payments';
import { movementsOf } from '../sandbox/world/points';
import { productById } from '../sandbox/world/products';
import { expect, test, visit } from './fixtures';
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

const BURN = '/api/:language/:key/reward-points/burn-cart';

test('paid, but sent back to the failure address: the page shows the order', async ({
  page,
  sandbox,
}) => {
  await openPayment(page, sandbox);
  await leaveForBank(page);
  // Decides the payment in the sandbox without a press on the payment page, so the browser is not
  // sent back. The next step can then open the failure address although the money has arrived.
  sandbox.of(payments).forEach((payment) => decidePayment(payment, 'payment_accepted'));
  await page.goto('/fr/cart/status/error');
  await expect(heading(page, 'Merci, votre commande est payée')).toBeVisible();
  expect(ordered(sandbox)).toBe(1);
});

test('card in one window, transfer in the other: one order, and the page says so', async ({
  context,
  page,
  sandbox,
}) => {
  await openPayment(page, sandbox);
  const other = await context.newPage();
  // The second window loads before the first one leaves, so both start from the same unpaid cart.
  await other.goto(PAYMENT);
  await leaveForBank(page);
  await other.getByRole('radio', { name: 'Par virement' }).check();
  await confirm(other).click();
  await expect(other).toHaveURL('/fr/quvo-cart/confirm-payment/transfer');

  // The transfer has already ordered the cart when the card is paid. The page must report that and
  // offer no further payment.
  await page.click('[value=pay]');
  await expect(page.getByText('ce panier est déjà commandé')).toBeVisible();
  await expect(page.getByRole('link', { name: 'Choisir un paiement' })).toBeHidden();
  await page.getByRole('link', { name: 'Voir mes commandes' }).click();
  await expect(page).toHaveURL('/fr/account/orders');
  expect(ordered(sandbox)).toBe(1);
  expect(sandbox.received(BURN)).toHaveLength(1);
});

test('a session that ends while the bank thinks confirms nothing', async ({ page, sandbox }) => {
  await openPayment(page, sandbox);
  await leaveForBank(page);
  await page.click('[value=undecided]');
  await page.evaluate(
    () =>
      new Promise((resolve, reject) => {
        // IndexedDB belongs to an origin, so the shop's token can be deleted from here as long as
        // the payment page shares the shop's origin.
        const opening = indexedDB.open('odalie');
        opening.onerror = reject;
        opening.onsuccess = () => {
          const change = opening.result.transaction('odalie', 'readwrite');
          change.objectStore('odalie').delete('accessToken_data');
          // Waits for the whole transaction, not just for the delete request, so the token is gone
          // before the test goes on. Closing the connection keeps it from blocking the shop's own
          // use of the database.
          change.oncomplete = () => resolve(opening.result.close());
        };
      }),
  );
  await page.getByRole('link', { name: 'Retour à la boutique' }).click();
  await expect(heading(page, 'Votre paiement n’est pas encore confirmé')).toBeVisible();
});

test('a session that the API ends while the bank thinks confirms nothing', async ({
  page,
  sandbox,
}) => {
  await openPayment(page, sandbox);
  await leaveForBank(page);
  await page.click('[value=undecided]');
  // The token stays in the browser this time, so the page has to learn from the 401 that the
  // session is over.
  sandbox.fail(STATUS, 401, { body: { code: 401, message: 'Invalid JWT Token' } });
  await page.getByRole('link', { name: 'Retour à la boutique' }).click();
  await expect(heading(page, 'Votre paiement n’est pas encore confirmé')).toBeVisible();
});

test('a cart that changes in another window is paid at its new price', async ({
  page,
  sandbox,
}) => {
  await openPayment(page, sandbox);
  begunCart(sandbox).lines[1].quantity++;
  // The page has not lost focus, so the event is sent by hand to make it look at the cart again.
  // One more of the second line takes the total from 80,00 to 97,00.
  await page.evaluate(() => window.dispatchEvent(new Event('focus')));
  const total = page.locator('app-summary-layout .total');
  await expect(total).toContainText('97,00');
  await leaveForBank(page);
  await expect(heading(page, '97,00 €')).toBeVisible();
});

test('a cart that changes on another device at the same price is checked first', async ({
  page,
  sandbox,
}) => {
  await openPayment(page, sandbox);
  const { lines } = begunCart(sandbox);
  // The price stays equal while the line's id and dates change, so comparing totals would not
  // notice. No focus event follows: the difference has to come out when the member confirms.
  lines[1] = { ...lines[1], id: 900, start: '2027-01-17', end: '2027-01-17' };
  await confirm(page).click();
  await expect(page.getByText('Votre panier a changé entre-temps.')).toBeVisible();
  await expect(page.getByRole('main').getByText('17 janvier 2027')).toBeVisible();
  await page.getByRole('checkbox', { name: 'J’accepte les conditions' }).check();
  await page.getByRole('button', { name: 'Passer au paiement' }).click();
  await leaveForBank(page);
});

test('points whose answer is lost are taken once, and the payment goes on', async ({
  page,
  sandbox,
}) => {
  await openPayment(page, sandbox);
  // Counted before the first attempt, so the check at the end does not depend on how many
  // movements the member starts with.
  const moved = movementsOf(70231, sandbox.state).length;
  await page.route('**/burn-cart', async (route) => {
    await route.fetch();
    await route.abort('connectionreset');
  });
  await leaveForBank(page);
  await page.click('[value=cancel]');
  await page.getByRole('link', { name: 'Choisir un paiement' }).click();
  await leaveForBank(page);
  // Two trips to the payment page, one request for points. The first answer was lost, so the page
  // had to find out by other means that the points were taken.
  expect(sandbox.received(BURN)).toHaveLength(1);
  expect(movementsOf(70231, sandbox.state)).toHaveLength(moved + 1);
});

test('two windows that confirm at once take the points once', async ({
  context,
  page,
  sandbox,
}) => {
  await openPayment(page, sandbox);
  const other = await context.newPage();
  await other.goto(PAYMENT);
  // Keeps the first request open for half a second while the other window confirms. Without the
  // overlap, the second window could simply find the points already taken.
  sandbox.delay(BURN, 500);
  await Promise.all([leaveForBank(page), leaveForBank(other)]);
  expect(sandbox.received(BURN)).toHaveLength(1);
});

test('the payment choices return if the payment page never opens', async ({ page, sandbox }) => {
  await openPayment(page, sandbox);
  // The browser stays where it is.
  await page.route(atBank, (route) => route.fulfill({ status: 204 }));
  // `leaveForBank` would not do here: the address does not change, so its wait would run out.
  await confirm(page).click();
  const warning = page.getByText('Un paiement par carte est déjà commencé');
  await expect(warning).toBeVisible({ timeout: 20_000 });
  await expect(confirm(page)).toBeEnabled();
});

test('the next member on the device sees nothing of the payment', async ({ page, sandbox }) => {
  await openPayment(page, sandbox);
  await leaveForBank(page);
  const cart = currentCart(70239, sandbox.state);
  const product = productById(9011);
  // Narrows the type and stops with a clear message if the sandbox no longer has the product.
  if (!product) throw new Error('The shop no longer sells it.');
  const { value, price } = product;
  cart.lines = [{ id: 900, product, value, price, quantity: 1, holders: [] }];
  await sandbox.signIn(page, 'hugo.mertens@example.com');
  await page.goto('/fr/quvo-cart/detail');
  await expect(page.locator('app-cart-detail')).toBeVisible();
  // A status request here would mean that the payment of the member before is still being
  // followed.
  expect(sandbox.received(STATUS)).toEqual([]);
});

test('a refused delivery fee is renewed, and the cart can be paid', async ({ page, sandbox }) => {
  const product = productById(9302);
  if (!product) throw new Error('The shop no longer sells it.');
  const { value, price, retailer } = product;
  const cart = begunCart(sandbox);
  cart.lines.push({ id: 900, product, value, price, quantity: 1, holders: [] });
  // The price of yesterday
  cart.deliveryFees = new Map([[retailer.id, 123]]);
  // `openPayment` expects an enabled confirm button at once, but this cart first shows the notice
  // about its fee. So the addresses are set by hand.
  Object.assign(cart.addresses, { delivery: 5101, billing: 5104 });
  await visit(page, sandbox, PAYMENT);
  await expect(page.getByText('Nous avons repris l’envoi le moins cher')).toBeVisible();
  await page.getByRole('button', { name: 'Continuer' }).click();
  await page.getByRole('checkbox', { name: 'J’accepte les conditions' }).check();
  await page.getByRole('button', { name: 'Passer au paiement' }).click();
  await leaveForBank(page);
});

test('a short outage of the points stops one press, not the next', async ({ page, sandbox }) => {
  await page.route('**/reward-points/**', (route) => route.fulfill({ status: 503 }));
  await openPayment(page, sandbox);
  await confirm(page).click();
  await expect(page.locator('core-custom-alert')).toBeVisible();
  // The route answers in the browser, so nothing has reached the sandbox and no points have moved.
  expect(sandbox.received(BURN)).toEqual([]);
  await page.unroute('**/reward-points/**');
  await leaveForBank(page);
  expect(sandbox.received(BURN)).toHaveLength(1);
});

test('a new cart is not announced as ordered', async ({ page, sandbox }) => {
  await openPayment(page, sandbox);
  await page.getByRole('radio', { name: 'Par virement' }).check();
  // The page closes before the answer.
  await page.route('**/ws/shop/offline-payment', (route) => void route.fetch());
  await confirm(page).click();
  // The page gets no answer to wait for, so the sandbox is asked until the order exists. Only then
  // does the new cart get its line.
  await expect.poll(() => ordered(sandbox)).toBe(1);
  const product = productById(9011);
  if (!product) throw new Error('The shop no longer sells it.');
  const { value, price } = product;
  currentCart(70231, sandbox.state).lines = [
    { id: 900, product, value, price, quantity: 1, holders: [] },
  ];
  await page.goto('/fr/quvo-cart/detail');
  await expect(page.locator('app-cart-detail')).toContainText(product.fr.title);
  // What the page remembers of the unanswered transfer belongs to the old cart and must not lead
  // this one away to the orders.
  await expect(page).toHaveURL('/fr/quvo-cart/detail');
});
