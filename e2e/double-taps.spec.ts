import type { Locator, Page } from '@playwright/test';
import { carts } from '../sandbox/world/carts';
import { expect, test, visit } from './fixtures';

const PRODUCT =
  '/fr/quvo-shop/family/maison-et-jardin/341/product/carte-cadeau-maison-verlinde/9010';
const CINEMA = '/fr/place-detail/7d1f0c52-9a4e-4b1c-8f00-000000000100';

test.use({ hasTouch: true, viewport: { width: 1024, height: 800 } });

const button = (page: Page, name: string) =>
  page.getByRole('main').getByRole('button', { name }).first();

/** Taps the same place twice. `between` runs before the second tap. */
async function tapTwice(page: Page, control: Locator, between: () => Promise<unknown>) {
  await expect(control).toBeEnabled();
  await control.scrollIntoViewIfNeeded();
  const box = await control.boundingBox();
  if (!box) throw new Error('The control is hidden.');
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  await page.touchscreen.tap(x, y);
  await between();
  await page.touchscreen.tap(x + 3, y - 3);
}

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
  await tapTwice(page, button(page, 'Continuer'), settled);
  await settled();
  await expect(heading).toHaveText('Mes données personnelles');
  await expect(heading).toBeFocused();

  await page.goto(PRODUCT);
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
    [PRODUCT, '/api/:language/shop/cart/products/:id'],
    [CINEMA, '/api/:language/:key/vensa/carts/details/add/:article/:quantity'],
  ]) {
    await page.goto(address);
    await expect(button(page, 'Ajouter au panier')).toBeEnabled();
    await sandbox.settled(page);
    let release = () => {};
    const released = new Promise<void>((resolve) => (release = resolve));
    await page.route('**/*.js', async (route) => {
      await released;
      await route.continue();
    });
    await tapTwice(page, button(page, 'Ajouter au panier'), () => sandbox.settled(page));
    await sandbox.settled(page);
    release();
    await expect(page.getByRole('dialog')).toContainText('C’est dans votre panier');
    expect(sandbox.received(additions)).toHaveLength(1);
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
  const box = await button(page, 'Retirer').boundingBox();
  if (!box) throw new Error('The button is hidden.');
  const tap = async () => {
    // The browser counts the clicks of a double tap by its own clock.
    await new Promise((resolve) => setTimeout(resolve, 700));
    await page.touchscreen.tap(box.x + box.width / 2, box.y + box.height / 2);
  };
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));

  const removed = page.waitForResponse(/shop\/cart\/products/);
  await tap();
  await removed;
  await page.clock.runFor(400);
  await expect(lines).toHaveCount(1);
  await page.clock.runFor(400);
  await tap();
  await page.clock.runFor(400);
  expect(sandbox.received('/api/:language/shop/cart/products/:id')).toHaveLength(1);
  await tap();
  await page.clock.resume();
  await expect(page).toHaveURL('/fr/cart/list');
});
