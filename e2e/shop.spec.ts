/*
 * Tests the shop from its families down to the cart: browsing, searching, choosing days, amounts
 * and quantities, and recovering from failures. A test opens a page with `visit`, acts through the
 * small locators below, and compares what the page shows with the requests and tracking events
 * that the sandbox recorded. Delays and failures are set just before the step that should meet
 * them, since some apply to a single request. Several tests depend on the browser history, so the
 * order of their navigations matters.
 */
import type { Page } from '@playwright/test';
import { dayIn } from '../sandbox/world/days';
import { expect, expectAccessible, isCovered, pickDays, test, visit } from './fixtures';

/**
 * The main title of a page; several tests expect it to take the focus after a navigation within
 * the site.
 */
const heading = (page: Page, name: string) => page.getByRole('heading', { level: 1, name });
/**
 * Limited to the main area, so links of the same name in the menu or footer do not match.
 */
const link = (page: Page, name: string) => page.getByRole('main').getByRole('link', { name });
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('main').getByRole('button', { name });

/**
 * Nested families, 320 and within it 321. There is no language or leading slash, so a test can put
 * `/fr/` or `/nl/` in front.
 */
const PARKS = 'quvo-shop/family/parcs/320/family/parcs-animaliers/321';
const OTTERS = `${PARKS}/family/domaine-des-loutres/323`;

test('families open their sub-families, and survive reload and Back', async ({ page, sandbox }) => {
  const day = dayIn(0);
  // With a day in the address, the shop leaves out what does not suit it, here `Lantaarnnachten`.
  await visit(page, sandbox, `/nl/quvo-shop?exp=${day}`);
  await expect(heading(page, 'Tickets en bonnen')).toBeVisible();
  await expect(link(page, 'Lantaarnnachten')).toBeHidden();
  await expectAccessible(page);

  await link(page, 'Alles bekijken Parken en vrije tijd').click();
  // The day goes along to the first family, but is no longer in the address one level deeper.
  await expect(page).toHaveURL(`/nl/quvo-shop/family/parcs/320?exp=${day}`);
  await link(page, 'Dierenparken').click();
  await expect(page).toHaveURL(`/nl/${PARKS}`);
  await expect(heading(page, 'Dierenparken')).toBeFocused();
  await link(page, 'Otterdomein').click();
  // The families reported as viewed, oldest first. Polled below, because events may arrive after
  // the page has changed.
  const families = () => sandbox.events('Shop_4').map(({ kValue }) => kValue);
  await expect.poll(families).toEqual([320, 321, 323]);
  await expect(page).toHaveURL(`/nl/${OTTERS}`);
  // After a reload, the trail of parent families has to be rebuilt from the address alone.
  await page.reload();
  await expect(heading(page, 'Otterdomein')).toBeVisible();
  await expect(page.getByRole('navigation', { name: 'U bent hier' })).toContainText(
    /Parken en vrije tijd.*Dierenparken.*Otterdomein/,
  );
  await page.goBack();
  await expect(heading(page, 'Dierenparken')).toBeVisible();
  // The reload reports 323 again and Back reports 321, so two views are added to the first three.
  await expect.poll(families).toEqual([320, 321, 323, 323, 321]);
});

test('nothing moves in the shop when its families arrive one by one', async ({ page, sandbox }) => {
  // A placeholder until the promise hands over its `resolve`, which happens at once on the next
  // line.
  let answer = () => {};
  const answered = new Promise<void>((resolve) => (answer = resolve));
  // Holds back the answer for family 310 until `answer` is called. Set before the visit, or the
  // request could slip through.
  await page.route(/families\?parent=310/, (route) => answered.then(() => route.continue()));
  await visit(page, sandbox, '/fr/quvo-shop');
  await expect(heading(page, 'Billetterie et bons')).toBeVisible();
  await sandbox.settled(page);
  // While one family is still missing, none of the links may show, as a later one would push the
  // others down.
  await expect(link(page, 'Tout voir')).toHaveCount(0);
  answer();
  await expect(link(page, 'Tout voir')).toHaveCount(4);
});

test('the search within a family works by keyboard', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/quvo-shop/family/maison-et-jardin/341');
  const field = page.getByRole('combobox', { name: 'Chercher dans cette famille' });
  // Capitals make no difference to the search.
  await field.fill('TROUSSE');
  const suggestions = page.getByRole('option');
  await expect(suggestions).toHaveText(['Trousse du bricoleur']);
  await field.fill('cadeau');
  await expect(suggestions).toHaveCount(6);
  await expectAccessible(page);
  await field.press('Escape');
  await expect(suggestions).toHaveCount(0);
  await field.fill('groene');
  // The arrow key needs an open list, so wait for the first suggestion before pressing it.
  await expect(suggestions.first()).toBeVisible();
  await field.press('ArrowDown');
  await field.press('Enter');
  // The product opens within the family that was searched, so 341 stays in the address in front of
  // 9016.
  await expect(page).toHaveURL(/family\/maison-et-jardin\/341\/product\/.*\/9016$/);
});

test('tickets are bought for the chosen days, at their price', async ({ page, sandbox }) => {
  // A long journey with three accessibility checks
  test.slow();
  // In a low window the offers appear below the fold, so the page has to scroll to them. `ratio:
  // 1` asks for the whole button, not just its edge.
  await page.setViewportSize({ width: 390, height: 600 });
  await visit(page, sandbox, `/fr/${OTTERS}`);
  await pickDays(page);
  await button(page, 'Voir les prix').click();
  await expect(page.locator('app-product-offer-list')).toBeFocused();
  await expect(button(page, 'Adulte')).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 1280, height: 800 });
  await expectAccessible(page);
  await button(page, 'Adulte').click();

  await expect(page).toHaveURL(`/fr/${OTTERS}/product/adulte/9231`);
  await expect(heading(page, 'Adulte')).toBeVisible();
  // `days` is looked up anew at each use, while `picked` keeps the text of the first search for
  // the comparisons below.
  const days = page.locator('.summary').getByText('Votre visite');
  const picked = await days.innerText();
  // Also guarantees that the dates can be taken apart further down.
  expect(picked).toMatch(/\d\d\/\d\d\/\d{4} – \d\d\/\d\d\/\d{4}/);
  await expectAccessible(page);

  // Other days for the same ticket, and back to those of the first search
  await page.setViewportSize({ width: 390, height: 600 });
  await pickDays(page, 4);
  await button(page, 'Voir les prix').click();
  await button(page, 'Adulte').click();
  // The product is the same, so the dates are what shows that the second search was applied.
  await expect(days).not.toHaveText(picked);
  await expect(days).toBeInViewport();
  await expect(heading(page, 'Adulte')).toBeFocused();
  await page.setViewportSize({ width: 1280, height: 800 });
  // Returns to the offers of the first search, which must lead to the first dates and not to the
  // latest ones.
  await page.goBack();
  await button(page, 'Adulte').click();
  await expect(days).toHaveText(picked);

  // Another ticket on other days, then back to the first one
  await pickDays(page);
  await button(page, 'Voir les prix').click();
  await button(page, 'Enfant de 3 à 11 ans').click();
  await expect(heading(page, 'Enfant de 3 à 11 ans')).toBeVisible();
  await page.goBack();
  await expect(heading(page, 'Adulte')).toBeVisible();
  // The days are not in the address, yet they have to survive both Back and a reload.
  await page.reload();
  await expect(days).toHaveText(picked);

  // Raises the quantity from 1 to 2, which the dialog then repeats.
  await button(page, 'Un de plus').click();
  await button(page, 'Ajouter au panier').click();
  const dialog = page.getByRole('dialog', { name: 'C’est dans votre panier' });
  await expect(dialog).toContainText('2 × Adulte');
  await expectAccessible(page);
  const [{ body }] = sandbox.received('/api/:language/shop/cart/products/:id');
  // Takes the text on both sides of the dash: `14/05/2026 – 16/05/2026` gives `14/05/2026` and
  // `16/05/2026`.
  const [, first, last] = /(\S+) – (\S+)/.exec(picked) ?? [];
  // Turns the date on the page into the one that is sent: `14/05/2026` becomes `2026-05-14`.
  const written = (day: string) => day.split('/').reverse().join('-');
  expect(body).toMatchObject({ start_date: written(first), end_date: written(last) });

  await dialog.getByRole('button', { name: 'Voir mon panier' }).click();
  await expect(page).toHaveURL('/fr/quvo-cart/detail');
});

test('a ticket by day is not sold without its days', async ({ page, sandbox }) => {
  // A change of language reloads the site.
  test.slow();
  await visit(page, sandbox, `/fr/${OTTERS}`);
  await pickDays(page);
  await button(page, 'Voir les prix').click();
  await button(page, 'Adulte').click();
  await expect(heading(page, 'Adulte')).toBeVisible();
  // The languages appear when the pointer is on the button.
  await page.getByRole('button', { name: 'Langue FR' }).hover();
  await page.getByRole('button', { name: 'Nederlands' }).click();
  // The chosen days are lost with the reload. Without them the ticket has no price, so its family
  // opens instead, where days can be chosen.
  await expect(heading(page, 'Otterdomein')).toBeVisible();
  await expect(page).toHaveURL(`/nl/${OTTERS}`);
  await expect(button(page, 'Prijzen bekijken')).toBeVisible();

  // A link from a newsletter names neither the days nor the family.
  await page.goto('/nl/home-connected');
  await page.goto('/nl/quvo-shop/product/enfant-de-3-a-11-ans/9232');
  await expect(heading(page, 'Otterdomein')).toBeVisible();
  // Back skips the address of the ticket: the redirect has replaced it in the history. Otherwise
  // Back would lead to the ticket and straight on to the family again.
  await page.goBack();
  await expect(page).toHaveURL('/nl/home-connected');
});

test('late offers never show in another family', async ({ page, sandbox }) => {
  await visit(page, sandbox, `/fr/${PARKS}`);
  await link(page, 'Domaine des Loutres').click();
  // Slow enough to leave the family while its offers are still on their way.
  sandbox.delay('/api/:language/:key/shop/323/offers', 1500);
  await button(page, 'Voir les prix').click();
  await page.goBack();
  await link(page, 'Ferme des Hirondelles').click();
  await expect(heading(page, 'Ferme des Hirondelles')).toBeVisible();
  // A count of zero would pass at once, so wait until the late answer has had its chance to show
  // up.
  await sandbox.settled(page);
  await expect(button(page, 'Adulte')).toHaveCount(0);

  sandbox.fail('/api/:language/:key/shop/324/offers', 503, { times: 1 });
  await button(page, 'Voir les prix').click();
  await button(page, 'Réessayer').click();
  // This family sells a ticket of the same name, so offers from the other one would have looked
  // right above.
  await expect(button(page, 'Adulte')).toBeVisible();
});

test('gift cards with a fixed or free amount', async ({ page, sandbox }) => {
  // The amounts are separate products under one name; the number at the end tells them apart.
  const cards = '/fr/quvo-shop/family/maison-et-jardin/341/product/carte-cadeau-maison-verlinde';
  await visit(page, sandbox, `${cards}/9010`);
  await expect(page.getByText('23,00 €').first()).toBeVisible();
  await button(page, 'Un de plus').click();
  await link(page, '50,00 €').click();
  // The address remembers the card that the visitor came from, and the quantity of 2 goes along to
  // the new amount.
  await expect(page).toHaveURL(`${cards}/9011?previousSimilarProductId=9010`);
  await expect(page.getByText('46,00 €').first()).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Quantité' })).toHaveValue('2');
  // The first view has no predecessor; the second names 9010, so a change of amount can be told
  // from a new visit.
  await expect
    .poll(() => sandbox.events('Shop_1').map(({ value }) => value))
    .toEqual([
      { Content_ArticleID: 9010, previousSimilarProductId: null },
      { Content_ArticleID: 9011, previousSimilarProductId: 9010 },
    ]);

  await link(page, 'Montant au choix').click();
  const amount = page.getByRole('textbox', { name: 'Montant en euros' });
  // Without an amount there is nothing to buy yet.
  await expect(button(page, 'Ajouter au panier')).toBeDisabled();
  await amount.fill('12.5');
  await expect(page.getByText('sans virgule')).toBeVisible();
  // A whole number, but below the lowest amount, so the message changes from the format to the
  // limits.
  await amount.fill('5');
  await expect(page.getByText('Choisissez un montant entre')).toBeVisible();
  await expectAccessible(page);
  await amount.fill('80');
  await amount.press('Enter');
  // Members pay 92 % of the amount: 80 costs 73,60, just as 50 cost 46,00 above.
  await expect(page.getByText('73,60 €').first()).toBeVisible();
  await amount.fill('999');
  // A small window at the top of the page, so the field has to be brought back into view when the
  // amount is refused.
  await page.setViewportSize({ width: 360, height: 640 });
  await page.evaluate(() => scrollTo(0, 0));
  // Playwright waits for an enabled button, so it is this click, and not the typing, that has 999
  // refused.
  await button(page, 'Ajouter au panier').click();
  await expect(amount).toBeFocused();
  const reason = page.getByText('Choisissez un montant entre');
  // Being in the window is not enough, as something fixed to its edge could lie over the message.
  // Polled, because scrolling takes time.
  await expect.poll(() => isCovered(reason)).toBe(false);
  await amount.fill('100');
  await button(page, 'Ajouter au panier').click();
  await expect(page.getByRole('dialog')).toContainText('C’est dans votre panier');
  const additions = sandbox.received('/api/:language/shop/cart/products/:id');
  // A single addition: Enter at 80 updated the price without buying, and 999 was never sent.
  expect(additions.map(({ body }) => (body as { value: string }).value)).toEqual(['100']);
});

test('failures in the shop show in place, and can be tried again', async ({ page, sandbox }) => {
  // A 404 here does not mean that the family is missing.
  sandbox.fail('/api/:language/:key/shop/search/products', 404, { times: 1 });
  await visit(page, sandbox, '/fr/quvo-shop/family/bien-etre/330');
  await button(page, 'Réessayer').click();
  await link(page, 'Deux heures aux thermes').click();
  await expect(heading(page, 'Deux heures aux thermes')).toBeVisible();

  // A failed addition shows an alert and no dialog, and leaves the button ready for another try.
  sandbox.fail('/api/:language/shop/cart/products/:id', 503, { times: 1 });
  await button(page, 'Ajouter au panier').click();
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, 'Ajouter au panier').click();
  // The quantity is 1, so the failed attempt has not been counted.
  await expect(page.getByRole('dialog')).toContainText('1 × Deux heures aux thermes');

  sandbox.fail('/api/:language/:key/shop/v2/products/9302', 503, { times: 1 });
  await page.goto('/fr/quvo-shop/product/coffret-de-bain/9302');
  await button(page, 'Réessayer').click();
  await expect(heading(page, 'Coffret de bain')).toBeVisible();
  // Unlike the 503 above, a product that does not exist gets the page for missing pages, as trying
  // again would not help.
  await page.goto('/fr/quvo-shop/product/parti/77');
  await expect(page.getByText('Ce produit n’existe pas')).toBeVisible();
  await expect(heading(page, 'Page introuvable')).toBeVisible();
});

test('members can ask for a notice when a product is back', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/quvo-shop/product/soiree-pop-corn/9322');
  await expect(button(page, 'Ajouter au panier')).toBeDisabled();
  await button(page, 'Prévenez-moi').click();
  await expect(page.getByText('C’est noté')).toBeFocused();
  // The request for a notice is reported with the number of the product.
  await expect.poll(() => sandbox.events('Shop_5')).toMatchObject([{ kValue: 9322 }]);
});

test('a product can be bought only in allowed quantities', async ({ page, sandbox }) => {
  const quantity = page.getByRole('textbox', { name: 'Quantité' });
  // Counts the additions sent to the back end, to prove that a refused quantity never leaves the
  // page.
  const bought = () => sandbox.received('/api/:language/shop/cart/products/:id').length;
  // Three are left.
  await visit(page, sandbox, '/fr/quvo-shop/product/coffret-de-bain/9302');
  // One more than the stock. The message names the limit, and buying is blocked until the quantity
  // is right.
  await quantity.fill('4');
  await expect(page.getByRole('alert')).toHaveText('Vous pouvez en prendre 3 au maximum.');
  await expect(button(page, 'Ajouter au panier')).toBeDisabled();

  // Sold from two up
  await page.goto('/fr/quvo-shop/product/bougie-de-massage/9303');
  // The field starts at the minimum, so the product can be bought without a correction.
  await expect(quantity).toHaveValue('2');
  await quantity.fill('1');
  await expect(page.getByRole('alert')).toHaveText('Vous devez en prendre au moins 2.');
  await expect(button(page, 'Ajouter au panier')).toBeDisabled();
  // Covers both products, since the count runs over the whole test.
  expect(bought()).toBe(0);
  // From 1 to 2, which is allowed again.
  await button(page, 'Un de plus').click();
  await expect(quantity).toHaveValue('2');
  await button(page, 'Ajouter au panier').click();
  await expect(page.getByRole('dialog')).toContainText('2 × Bougie de massage');
});
