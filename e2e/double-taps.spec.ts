/*
 * Taps by coordinates to check that a hurried second tap neither repeats an action nor presses
 * what has just moved under the finger, while intended taps still count. `placeOf` finds the
 * point, and `tapTwice` uses it again without looking for the control a second time. Where the
 * delay itself matters, the test installs a clock before the page loads, stops it with `pause` and
 * then moves the page's time forward by hand.
 */
import type { Locator, Page } from '@playwright/test';
import { carts } from '../sandbox/world/carts';
import { countOf, expect, test, visit } from './fixtures';

const PRODUCT =
  '/fr/quvo-shop/family/maison-et-jardin/341/product/carte-cadeau-maison-verlinde/9010';
const EDIT = '/api/:language/shop/cart/products/:id';
const CINEMA = '/fr/place-detail/7d1f0c52-9a4e-4b1c-8f00-000000000100';

// `page.touchscreen` works only in a context with touch.
test.use({ hasTouch: true, viewport: { width: 1024, height: 800 } });

const button = (page: Page, name: string) =>
  page.getByRole('main').getByRole('button', { name }).first();

/**
 * Scrolls first, because taps use coordinates of the visible area. A box at 100, 200 that measures
 * 80 by 40 gives the point 140, 220.
 */
async function placeOf(control: Locator): Promise<[number, number]> {
  await control.scrollIntoViewIfNeeded();
  const box = await control.boundingBox();
  if (!box) throw new Error('The control is hidden.');
  return [box.x + box.width / 2, box.y + box.height / 2];
}

/** Taps the same place twice. `between` runs before the second tap. */
async function tapTwice(page: Page, control: Locator, between: () => Promise<unknown>) {
  // A tap by coordinates does not wait for a control to be ready, as a tap on a locator does.
  await expect(control).toBeEnabled();
  const [x, y] = await placeOf(control);
  await page.touchscreen.tap(x, y);
  await between();
  // Lands a few pixels away, like a real finger, and hits whatever is there by now, even if the
  // first control has gone.
  await page.touchscreen.tap(x + 3, y - 3);
}

/** From here on, only the journey lets the page's time pass. */
const pause = async (page: Page) =>
  page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));

test('the second tap of a double tap presses nothing that has just appeared', async ({
  page,
  sandbox,
}) => {
  test.slow();
  const settled = () => sandbox.settled(page);
  const heading = page.getByRole('heading', { level: 1 });

  // Each step of the checkout has this button at the same place.
  Object.assign(sandbox.of(carts).all[0].addresses, { delivery: 5101, billing: 5104 });
  await visit(page, sandbox, '/fr/quvo-cart/detail');
  // The next step is already drawn when the second tap comes. If that tap counted, the heading
  // would be the one of a later step.
  await tapTwice(page, button(page, 'Continuer'), settled);
  await settled();
  await expect(heading).toHaveText('Mes données personnelles');
  await expect(heading).toBeFocused();

  await page.goto(PRODUCT);
  // Here both taps are meant: the quantity goes from 1 to 3. The guard must not swallow repeated
  // taps on a control that stays in place.
  await tapTwice(page, button(page, 'Un de plus'), settled);
  await expect(page.getByRole('textbox', { name: 'Quantité' })).toHaveValue('3');
  await tapTwice(page, button(page, 'Ajouter au panier'), settled);
  await settled();
  const dialog = page.getByRole('dialog', { name: 'C’est dans votre panier' });
  await expect(dialog).toContainText('3 × Carte cadeau');
  await dialog.getByRole('button', { name: 'Voir mon panier' }).tap();
  await expect(heading).toHaveText('Ma commande');
});

test('a double tap buys once, also while the dialog is loading', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/contact');
  for (const [address, additions] of [
    [PRODUCT, EDIT],
    [CINEMA, '/api/:language/:key/vensa/carts/details/add/:article/:quantity'],
  ]) {
    await page.goto(address);
    await expect(button(page, 'Ajouter au panier')).toBeEnabled();
    await sandbox.settled(page);
    let release = () => {};
    const released = new Promise<void>((resolve) => (release = resolve));
    // Holds back scripts requested from now on, after the page itself has loaded. Code that the
    // dialog still needs stays on its way during both taps, until `release` is called.
    await page.route('**/*.js', async (route) => {
      await released;
      await route.continue();
    });
    await tapTwice(page, button(page, 'Ajouter au panier'), () => sandbox.settled(page));
    await sandbox.settled(page);
    release();
    await expect(page.getByRole('dialog')).toContainText('C’est dans votre panier');
    expect(sandbox.received(additions)).toHaveLength(1);
    // Without this, the handler would remain for the next address and the handlers would pile up.
    await page.unrouteAll();
  }
});

test('an impatient tap does not remove the next line of the cart, but a later one does', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await visit(page, sandbox, '/fr/quvo-cart/detail');
  const lines = page.locator('app-cart-detail-item');
  await expect(lines).toHaveCount(2);
  // Measured while both lines are there. Once the first is removed, the button of the next one
  // moves to this point.
  const place = await placeOf(button(page, 'Retirer'));
  await pause(page);

  // Keeps the server's answer back until the returned function is called, so the line disappears
  // at a moment the test chooses.
  const answer = sandbox.hold(EDIT);
  await page.touchscreen.tap(...place);
  await page.clock.runFor(2000);
  // The member decides to tap again, and the answer comes first.
  answer();
  // Time advances in steps of 20 ms until the line is gone, so the delays below start at most
  // about one step after its removal.
  await expect(async () => {
    await page.clock.runFor(20);
    expect(await countOf(lines)).toBe(1);
  }).toPass({ intervals: [20] });
  // A tap 200 ms after the change is ignored: another 300 ms later there is still just one
  // request. The tap after that, at about 500 ms, removes the last line.
  await page.clock.runFor(200);
  await page.touchscreen.tap(...place);
  await page.clock.runFor(300);
  expect(sandbox.received(EDIT)).toHaveLength(1);
  await page.touchscreen.tap(...place);
  await page.clock.resume();
  await expect(page).toHaveURL('/fr/cart/list');
});

test('a double tap or double click opens the menu, and a later tap closes it', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await visit(page, sandbox, '/fr/contact');
  const menu = page.getByRole('button', { name: 'Menu' });
  const place = await placeOf(menu);
  await pause(page);
  // The second tap comes 300 ms after the first and must not close the menu. The third comes 600
  // ms after the first and does.
  await page.touchscreen.tap(...place);
  await page.clock.runFor(300);
  await page.touchscreen.tap(...place);
  await page.clock.runFor(300);
  await expect(menu).toHaveAttribute('aria-expanded', 'true');
  await page.touchscreen.tap(...place);
  await page.clock.runFor(300);
  await expect(menu).toHaveAttribute('aria-expanded', 'false');
  await page.clock.resume();
  // The menu is closed at this point. If both clicks counted, it would end up closed again.
  await menu.dblclick();
  await expect(menu).toHaveAttribute('aria-expanded', 'true');
});

test('a tap on what a swipe has brought under the finger counts at once', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await page.setViewportSize({ width: 390, height: 844 });
  await visit(page, sandbox, '/fr/partner-catalog');
  const hearts = page.getByRole('main').locator('app-heart button');
  const [first, below] = [hearts.first(), hearts.nth(2)];
  await expect(below).toBeVisible();
  const place = await placeOf(first);
  // Swiping by this distance brings the lower heart exactly to where the first one was tapped.
  const distance = (await placeOf(below))[1] - place[1];
  await pause(page);

  await page.touchscreen.tap(...place);
  // Playwright's touchscreen can only tap, so the swipe is sent through the DevTools protocol of
  // Chromium.
  const browser = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove', y: number) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 200, y }] });
  await touch('touchStart', 700);
  // Ten even steps upwards: for a distance of 300, the finger passes 670, 640 and so on to 400.
  for (let step = 1; step <= 10; step++) await touch('touchMove', 700 - (distance * step) / 10);
  // The finger rests before it lifts: otherwise, the page scrolls on.
  await new Promise((resolve) => setTimeout(resolve, 100));
  await browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  // The page's clock has stood still since the first tap. A guard that looked only at the time
  // passed would drop this tap, but after a swipe it must count.
  await page.touchscreen.tap(...place);
  await page.clock.resume();
  await expect(first).toHaveAttribute('aria-pressed', 'true');
  await expect(below).toHaveAttribute('aria-pressed', 'true');
});
