import type { Locator } from '@playwright/test';
import { carts } from '../sandbox/world/carts';
import { expect, test, visit } from './fixtures';

const PRODUCT =
  '/fr/quvo-shop/family/maison-et-jardin/341/product/carte-cadeau-maison-verlinde/9010';

test.use({ hasTouch: true, viewport: { width: 1024, height: 800 } });

test('the second tap of a double tap presses nothing that has just appeared', async ({
  page,
  sandbox,
}) => {
  test.slow();
  /** Between the taps, the page shows what the first one has done. */
  const tapTwice = async (control: Locator) => {
    await expect(control).toBeEnabled();
    await control.scrollIntoViewIfNeeded();
    const box = await control.boundingBox();
    if (!box) throw new Error('The control is hidden.');
    const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
    await page.touchscreen.tap(x, y);
    await sandbox.settled(page);
    await page.touchscreen.tap(x + 3, y - 3);
    await sandbox.settled(page);
  };
  const button = (name: string) => page.getByRole('main').getByRole('button', { name }).first();
  const heading = page.getByRole('heading', { level: 1 });

  // Each step of the checkout has this button at the same place.
  Object.assign(sandbox.of(carts).all[0].addresses, { delivery: 5101, billing: 5104 });
  await visit(page, sandbox, '/fr/quvo-cart/detail');
  await tapTwice(button('Continuer'));
  await expect(heading).toHaveText('Mes données personnelles');
  await expect(heading).toBeFocused();

  await page.goto(PRODUCT);
  await tapTwice(button('Un de plus'));
  await expect(page.getByRole('textbox', { name: 'Quantité' })).toHaveValue('3');
  await tapTwice(button('Ajouter au panier'));
  const dialog = page.getByRole('dialog', { name: 'C’est dans votre panier' });
  await expect(dialog).toContainText('3 × Carte cadeau');
  await dialog.getByRole('button', { name: 'Voir mon panier' }).tap();
  await expect(heading).toHaveText('Ma commande');
});
