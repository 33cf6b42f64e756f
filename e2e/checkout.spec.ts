/*
 * Drives the checkout in a browser from the cart to the payment or the confirmed order, by way of
 * addresses, ticket holders and gift codes. Tests that start in the middle first write the needed
 * choices into the sandbox's cart, then open the page. They act as an impatient customer would,
 * with double clicks, Back, reloads and second windows, while the sandbox fails calls or a route
 * drops their answers. In the end they compare the page with the requests and orders the sandbox
 * holds, so that nothing is sent or ordered twice.
 */
import type { Page } from '@playwright/test';
import { carts } from '../sandbox/world/carts';
import { dayIn } from '../sandbox/world/days';
import { orders } from '../sandbox/world/orders';
import { productById } from '../sandbox/world/products';
import { expect, expectAccessible, Sandbox, test, visit } from './fixtures';

/**
 * The kind is a placeholder, so choices of delivery and billing addresses are counted together.
 */
const SELECT = '/api/:language/:key/shop/cart/:cart/:kind/:id/select';
const CONFIRM = '/api/:language/shop/cart/confirm-zero-amount';

// Long journeys need more time on a busy machine.
test.beforeEach(() => test.slow());

const heading = (page: Page, name: string) => page.getByRole('heading', { level: 1, name });
/**
 * Limited to the main part and to the exact name, so that a longer label such as that of a delete
 * button does not match.
 */
const button = (page: Page, name: string) =>
  page.getByRole('main').getByRole('button', { name, exact: true });
const address = (page: Page, kind: string, name: string) =>
  page.getByRole('radiogroup', { name: kind }).getByRole('radio', { name });
const terms = (page: Page) => page.getByRole('checkbox', { name: 'J’accepte les conditions' });
const total = (page: Page) => page.locator('app-summary-layout .total');

/**
 * Read anew at each call, so it reflects what the page has changed in the meantime.
 */
const begunCart = (sandbox: Sandbox) => sandbox.of(carts).all[0];

/** Chooses what the summary requires. */
function chooseAddresses(sandbox: Sandbox): void {
  // Changes the sandbox directly, so it has to run before the page loads the cart. With these two
  // ids the tests find Maison checked in both groups.
  Object.assign(begunCart(sandbox).addresses, { delivery: 5101, billing: 5104 });
}

const ordered = (sandbox: Sandbox) =>
  sandbox.of(orders).filter(({ cartId }) => cartId === begunCart(sandbox).id).length;

/** The API gets each of these calls, but the page no answer. */
const loseAnswer = (page: Page, address: string, method: string) =>
  page.route(address, async (route) => {
    // Other methods at the same address go on as usual, so a list can still be loaded after the
    // lost POST. The route stays for the rest of the test.
    if (route.request().method() !== method) return route.fallback();
    await route.fetch();
    return route.abort();
  });

/**
 * Does not wait for the answer; callers check the total or the alert next.
 */
async function apply(page: Page, code: string): Promise<void> {
  await page.getByRole('textbox', { name: 'Votre code' }).fill(code);
  await button(page, 'Appliquer').click();
}

test('from the cart to the payment: each choice is sent once, and Back keeps it', async ({
  page,
  sandbox,
}) => {
  await visit(page, sandbox, '/fr/quvo-cart/detail');
  await button(page, 'Continuer').click();
  await expect(heading(page, 'Mes données personnelles')).toBeVisible();
  // Nothing is chosen yet, and the next step needs both a delivery and a billing address.
  await expect(button(page, 'Continuer')).toBeDisabled();
  await expectAccessible(page);

  await address(page, 'Adresse de livraison', 'Bureau').check();
  await button(page, 'Reprendre l’adresse de livraison').click();
  await expect(address(page, 'Adresse de facturation', 'Bureau')).toBeChecked();
  // The copied address is just a start and can be replaced.
  await address(page, 'Adresse de facturation', 'Maison').check();
  await expect(button(page, 'Continuer')).toBeEnabled();
  expect(sandbox.received(SELECT)).toHaveLength(2);

  await button(page, 'Continuer').click();
  await expect(heading(page, 'Vérifiez votre commande')).toBeVisible();
  await expect(total(page)).toContainText('80,00');
  await expectAccessible(page);
  await page.goBack();
  await expect(address(page, 'Adresse de livraison', 'Bureau')).toBeChecked();
  await page.reload();
  await expect(address(page, 'Adresse de facturation', 'Maison')).toBeChecked();
  await button(page, 'Continuer').click();
  await terms(page).check();
  await button(page, 'Passer au paiement').click();
  await expect(page).toHaveURL('/fr/quvo-cart/payment');
  // Still the two requests from before: Back, the reload and the second pass through the steps
  // sent no choice again.
  expect(sandbox.received(SELECT)).toHaveLength(2);
});

test('failures with addresses are reported, and typed text stays', async ({ page, sandbox }) => {
  chooseAddresses(sandbox);
  sandbox.fail('/api/:language/:key/shop/billing_addresses', 503, { times: 1 });
  await visit(page, sandbox, '/fr/quvo-cart/detail');
  await button(page, 'Continuer').click();
  await button(page, 'Réessayer').click();
  await expect(address(page, 'Adresse de facturation', 'Maison')).toBeChecked();

  // The delay leaves time to see that the next step is blocked while the choice is being saved.
  // After the failure the earlier address is checked again.
  sandbox.fail(SELECT, 503, { times: 1, delay: 500 });
  await address(page, 'Adresse de livraison', 'Vacances').check();
  await expect(button(page, 'Continuer')).toBeDisabled();
  await expect(page.getByText('Cela n’a pas fonctionné')).toBeVisible();
  await expect(address(page, 'Adresse de livraison', 'Maison')).toBeChecked();
  await expect(button(page, 'Continuer')).toBeEnabled();

  await page.getByRole('link', { name: 'Ajouter une adresse' }).first().click();
  await expect(page.getByRole('heading', { name: 'Nouvelle adresse de livraison' })).toBeVisible();
  await expectAccessible(page);
  // The keys are the labels of the fields, the values what is typed. The postal code has a digit
  // too many on purpose of the check below, which moves the focus to it.
  const fields = {
    'Nom de cette adresse': 'Chez Mia',
    Prénom: 'Mia',
    Nom: 'D’Hondt',
    'Rue, numéro et boîte': 'Dorp 1',
    'Code postal': '80230',
    Localité: 'Deinze',
    Téléphone: '+32470123456',
    'Adresse e-mail': 'mia@example.com',
  };
  for (const [name, text] of Object.entries(fields)) {
    // Without exact, Nom would also match Prénom and Nom de cette adresse.
    await page.getByRole('textbox', { name, exact: true }).fill(text);
  }
  await page.getByRole('radio', { name: 'Madame' }).check();
  // Leaves the half-finished form and opens it again: what was typed has to be there still, as
  // just the postal code is corrected afterwards.
  await page.goBack();
  await page.getByRole('link', { name: 'Ajouter une adresse' }).first().click();
  await button(page, 'Continuer').click();
  await expect(page.getByText('Vérifiez les champs')).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Code postal' })).toBeFocused();
  await page.getByRole('textbox', { name: 'Code postal' }).fill('9800');
  sandbox.fail('/api/:language/:key/shop/delivery_addresses', 503, { method: 'POST', times: 1 });
  await button(page, 'Continuer').click();
  await expect(page.getByRole('main').getByText('Cela n’a pas fonctionné')).toBeVisible();
  // The address is stored, but the page is not told. Together with the double click this gives two
  // chances for a duplicate, and one entry is expected.
  await loseAnswer(page, '**/delivery_addresses', 'POST');
  await button(page, 'Continuer').dblclick();
  await expect(address(page, 'Adresse de livraison', 'Chez Mia')).toBeChecked();
  await expect(page.getByRole('radio', { name: 'Chez Mia' })).toHaveCount(1);
  // Back leads to the cart and not into the finished form.
  await page.goBack();
  await expect(page).toHaveURL('/fr/quvo-cart/detail');
});

test('a deleted address can be taken back until the page is left', async ({ page, sandbox }) => {
  chooseAddresses(sandbox);
  await page.clock.install();
  await visit(page, sandbox, '/fr/quvo-cart/delivery');
  const home = address(page, 'Adresse de livraison', 'Maison');
  const remove = page.getByRole('button', { name: 'Supprimer : Maison' }).first();
  const undo = page.getByRole('button', { name: 'Annuler' });

  // By keyboard, the way back is the next thing.
  await remove.press('Enter');
  await expect(undo).toBeFocused();
  await expect(home).toBeHidden();
  // Ten minutes on the page's clock: the offer to undo must not expire, nor lose the focus that
  // the next key press relies on.
  await page.clock.fastForward('10:00');
  await page.keyboard.press('Enter');
  await expect(home).toBeChecked();
  // The undo button disappears when used, so focus goes to the heading of its section.
  await expect(page.getByRole('heading', { name: 'Adresse de livraison' })).toBeFocused();

  await remove.click();
  await expect(undo).toBeVisible();
  // The deleted address was the chosen one, so another is needed to continue.
  await address(page, 'Adresse de livraison', 'Bureau').check();
  await button(page, 'Continuer').click();
  await expect(heading(page, 'Vérifiez votre commande')).toBeVisible();
  await expect(undo).toBeHidden();
});

test('each ticket gets one holder', async ({ page, sandbox }) => {
  const child = productById(9232);
  // Stops with a clear message if the product is gone, and lets the type checker rely on it below.
  if (!child) throw new Error('The park has no tickets for children.');
  const { value, price } = child;
  const days = { start: dayIn(8), end: dayIn(9) };
  // A quantity of 2 without holders makes the page ask for two people. The line has to be in the
  // cart before the visit.
  begunCart(sandbox).lines.push({
    ...{ id: 777, product: child, value, price, quantity: 2, holders: [] },
    ...days,
  });
  await visit(page, sandbox, '/fr/quvo-cart/detail');
  await button(page, 'Continuer').click();
  await expect(heading(page, 'Pour qui sont les billets ?')).toBeVisible();
  await expectAccessible(page);

  // The place counts open forms, not tickets: a saved ticket folds and its form leaves the count.
  const fill = async (place: number, name: string, year: number) => {
    const form = page.getByRole('form').nth(place);
    await form.getByRole('textbox', { name: 'Prénom' }).fill(name);
    await form.getByRole('textbox', { name: 'Nom', exact: true }).fill('O’Brien');
    await form.getByRole('combobox', { name: 'jour' }).selectOption('12');
    await form.getByRole('combobox', { name: 'mois' }).selectOption('05');
    await form.getByRole('combobox', { name: 'année' }).selectOption(String(year));
    await form.getByRole('button', { name: 'Enregistrer ce billet' }).click();
  };
  // Birth years are derived from today, so the ages do not drift as time passes. Someone born in
  // 1990 is refused for a child's ticket, while this year minus 6 gives a child of 5 or 6.
  const thisYear = new Date().getFullYear();
  await fill(0, 'Noor', 1990);
  await expect(page.getByText('ne correspond pas à l’âge')).toBeVisible();
  await fill(0, 'Noor', thisYear - 6);
  // The saved form has folded, which leaves the second ticket's. Its edit button takes the focus
  // that the save button had.
  await expect(page.getByRole('form')).toHaveCount(1);
  await expect(button(page, 'Modifier ce billet')).toBeFocused();
  await expect(button(page, 'Continuer')).toBeDisabled();

  // A change that is not saved is gone, and does not fill in the next ticket.
  const names = page.getByRole('textbox', { name: 'Prénom' });
  await button(page, 'Modifier ce billet').press('Enter');
  await expect(names).toHaveCount(2);
  await names.first().fill('Nora');
  await page.goBack();
  await button(page, 'Continuer').click();
  await expect(names.first()).toHaveValue('Noor');
  await expect(names.last()).toHaveValue('');

  // A third ticket is added on another device and removed again: what is typed comes back.
  const name = names.last();
  // Changes the last line in the sandbox, then sends the focus event that makes the page load the
  // cart again. Waiting for the number of holders ensures that the new quantity is shown before
  // the test goes on.
  const setQuantity = async (quantity: number) => {
    Object.assign(begunCart(sandbox).lines.at(-1) ?? {}, { quantity });
    await page.evaluate(() => window.dispatchEvent(new Event('focus')));
    await expect(page.locator('app-ticket-holder')).toHaveCount(quantity);
  };
  await name.fill('Émile');
  // With three forms open, last() would find the third, so the second one is addressed by its
  // position.
  const second = names.nth(1);
  await setQuantity(3);
  await expect(second).toHaveValue('Émile');
  await setQuantity(2);
  await expect(second).toHaveValue('Émile');
  // Text typed for a ticket that was not saved yet survives leaving the page, unlike the unsaved
  // change to a saved ticket above.
  await page.goBack();
  await button(page, 'Continuer').click();
  await expect(page.getByRole('textbox', { name: 'Prénom' }).last()).toHaveValue('Émile');
  await fill(1, 'Émile', thisYear - 8);

  // A changed ticket has to be saved before it can be folded.
  const fold = button(page, 'Modifier ce billet');
  // Both tickets are saved now. The first is still open, and keeps its button as long as nothing
  // in it is changed.
  await expect(fold).toHaveCount(2);
  // By keyboard: a click right after the last one would count as its second.
  await fold.last().press('Enter');
  await expect(page.getByRole('form')).toHaveCount(2);
  await name.fill('Emil');
  await expect(fold).toHaveCount(1);
  // With the saved name back in place the form counts as unchanged, and its button returns.
  await name.fill('Émile');
  await fold.last().press('Enter');
  await button(page, 'Continuer').click();
  await expect(heading(page, 'Mes données personnelles')).toBeVisible();

  await page.goBack();
  // After the reload the names have to come from the API, and both tickets must still count as
  // complete.
  await page.reload();
  await expect(page.getByRole('textbox', { name: 'Prénom' }).first()).toHaveValue('Noor');
  await expect(button(page, 'Continuer')).toBeEnabled();
  expect(
    begunCart(sandbox)
      .lines.at(-1)
      ?.holders.map(({ firstname }) => firstname),
  ).toEqual(['Noor', 'Émile']);
});

test.describe('on a phone', () => {
  // Touch has to be switched on for tap() to work.
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('a gift code that is typed but not applied is not lost by impatient taps', async ({
    page,
    sandbox,
  }) => {
    chooseAddresses(sandbox);
    await visit(page, sandbox, '/fr/quvo-cart/summary');
    const code = page.getByRole('textbox', { name: 'Votre code' });
    await code.fill('GRAND200');
    await terms(page).check();
    const pay = button(page, 'Passer au paiement');
    await pay.tap();
    await pay.tap();
    await expect(code).toBeFocused();
    await expect(code).toHaveAccessibleDescription('Appliquez d’abord ce code, ou videz ce champ.');
    // A ratio of 1 asks for the whole field to be visible, not just an edge of it.
    await expect(code).toBeInViewport({ ratio: 1 });
    await expectAccessible(page);
    // Gives a wrongly started payment or request time to show before the checks that nothing has
    // happened.
    await sandbox.settled(page);
    await pay.tap();
    await sandbox.settled(page);
    await expect(total(page)).toContainText('80,00');
    await expect(page).toHaveURL('/fr/quvo-cart/summary');
    expect(sandbox.received('/api/:language/:key/shop/gift-code/apply')).toEqual([]);
    expect(sandbox.received(CONFIRM)).toEqual([]);

    await code.fill('MERCI10');
    await button(page, 'Appliquer').tap();
    // The code takes off 10: 80 − 10 = 70.
    await expect(total(page)).toContainText('70,00');
    await button(page, 'Appliquer').tap();
    await sandbox.settled(page);
    // The second tap had no new code to apply, so one request is all there is.
    expect(sandbox.received('/api/:language/:key/shop/gift-code/apply')).toHaveLength(1);
    await pay.tap();
    await expect(page).toHaveURL('/fr/quvo-cart/payment');
    await expect(total(page)).toContainText('70,00');

    await page.goBack();
    await code.fill('GRAND200');
    await terms(page).check();
    await pay.tap();
    // An emptied field no longer holds back the payment.
    await code.fill('');
    await pay.tap();
    await expect(page).toHaveURL('/fr/quvo-cart/payment');

    await page.goBack();
    await code.fill('GRAND200');
    await terms(page).check();
    // The codes now cover the whole amount, so the button for the payment gives way to one that
    // confirms the order.
    await button(page, 'Appliquer').tap();
    const confirm = button(page, 'Confirmer ma commande');
    await expect(confirm).toBeVisible();
    // Meant for the button that was there a moment ago
    await confirm.dispatchEvent('click');
    await expect(confirm).toBeEnabled();
    expect(sandbox.received(CONFIRM)).toEqual([]);
  });
});

test('a cart paid with gift codes is ordered once, after any number of clicks', async ({
  page,
  sandbox,
}) => {
  chooseAddresses(sandbox);
  await visit(page, sandbox, '/fr/quvo-cart/summary');
  await apply(page, 'HIER');
  await expect(page.getByRole('alert').getByText('n’est plus valable')).toBeVisible();
  // Codes work in lower case too: the button to remove this one shows it in capitals.
  await apply(page, 'merci10');
  await expect(total(page)).toContainText('70,00');
  await apply(page, 'GRAND200');
  await expect(total(page)).toContainText('0,00');
  await expect(page.getByText('Vos codes valent plus')).toBeVisible();
  // The other code alone still covers the 80, so the order stays free and is confirmed without a
  // payment.
  await button(page, 'Retirer le code MERCI10').click();
  await expect(button(page, 'Retirer le code MERCI10')).toBeHidden();
  await expect(button(page, 'Confirmer ma commande')).toBeDisabled();

  await terms(page).check();
  await expectAccessible(page);
  // Keeps the first request open while the second click of the double click arrives.
  sandbox.delay(CONFIRM, 800);
  await button(page, 'Confirmer ma commande').dblclick();
  const dialog = page.getByRole('dialog', { name: 'Votre commande est confirmée' });
  await expect(dialog).toBeVisible();
  await expectAccessible(page);
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL('/fr/account/orders');
  await expect(
    page.getByRole('banner').getByRole('link', { name: /Mon panier/ }),
  ).not.toContainText('5');
  // One request and one order are compared together, so a failure shows both numbers.
  expect([sandbox.received(CONFIRM).length, ordered(sandbox)]).toEqual([1, 1]);
});

test('a lost answer and a second window do not order a free cart again', async ({
  page,
  context,
  sandbox,
}) => {
  chooseAddresses(sandbox);
  await visit(page, sandbox, '/fr/quvo-cart/summary');
  await apply(page, 'CADEAU80');
  await terms(page).check();
  // Opened before the order, so this window still shows a full cart when the first one confirms.
  const second = await context.newPage();
  await second.goto('/fr/quvo-cart/summary');
  await terms(second).check();

  sandbox.fail(CONFIRM, 503, { times: 1 });
  await button(page, 'Confirmer ma commande').click();
  await expect(page.getByText('pas encore si votre commande est enregistrée')).toBeVisible();
  // The 503 made no order, but the page cannot know that, which is why its message leaves the
  // matter open.
  expect(ordered(sandbox)).toBe(0);

  // This time the order is made and just its answer is lost, so a plain retry could order the cart
  // twice.
  await loseAnswer(page, '**/confirm-zero-amount', 'POST');
  await button(page, 'Confirmer ma commande').click();
  // The page first looks for the lost order, for ten seconds.
  await expect(page.getByRole('dialog')).toContainText('Votre commande est confirmée', {
    timeout: 30_000,
  });
  expect(ordered(sandbox)).toBe(1);

  await second.bringToFront();
  // The second window loads the cart again on focus and finds it empty, so it offers nothing more
  // to confirm.
  await second.evaluate(() => window.dispatchEvent(new Event('focus')));
  await expect(second.getByText('Votre panier est vide')).toBeVisible();
});
