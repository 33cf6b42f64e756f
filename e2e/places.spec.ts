/*
 * Follows members through the ticket shop, from the catalogues and the map to a place, its prices
 * and the cart. The short helpers build addresses and locators that the tests share, mostly
 * limited to the main part of the page so that header and dialogs do not interfere. Failures are
 * prepared in the sandbox or by intercepting a request before the step that meets them. What the
 * page claims about the cart is then compared with the additions that the server received.
 */
import type { Page } from '@playwright/test';
import { expect, expectAccessible, pickDays, test, visit } from './fixtures';

/**
 * Fills the number up to twelve digits, so 201 ends the address as 000000000201. Callers add the
 * slash and the language in front.
 */
const place = (number: number) =>
  `place-detail/7d1f0c52-9a4e-4b1c-8f00-${String(number).padStart(12, '0')}`;
const heading = (page: Page, name: string) => page.getByRole('heading', { level: 1, name });
const tiles = (page: Page) => page.getByRole('main').getByRole('listitem');
/**
 * A name given as text also matches as part of a longer name, and a place can sell several
 * tickets, hence the first() at many calls.
 */
const button = (page: Page, name: string) => page.getByRole('main').getByRole('button', { name });
/**
 * The route of an addition without dates. Tickets for certain days are sent to the same route with
 * /:start/:end behind it.
 */
const ADDITIONS = '/api/:language/:key/vensa/carts/details/add/:article/:quantity';

test('from the ticket shop’s catalogues to tickets in the cart, and back', async ({
  page,
  sandbox,
}) => {
  test.slow();
  await visit(page, sandbox, '/fr/place-list');
  await expect(heading(page, 'Où sortez-vous ?')).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Cinémas').click();
  // The address stays the same when a catalogue opens, so the focus on the new heading is what
  // tells a screen reader of the change.
  await expect(heading(page, 'Cinémas')).toBeFocused();
  await expect(page).toHaveURL('/fr/place-list');
  // Ten entries here and three on the next page make 13 cinemas.
  await expect(tiles(page)).toHaveCount(10);
  await expectAccessible(page);
  await button(page, 'Page suivante').first().click();
  await expect(tiles(page)).toHaveCount(3);

  await page.getByRole('link', { name: 'L’Écran du Canal' }).click();
  await expect(heading(page, 'L’Écran du Canal')).toBeVisible();
  await expectAccessible(page);
  const ticket = page.locator('app-product-item').filter({ hasText: 'une séance' });
  await ticket.getByRole('button', { name: 'Un de plus' }).click();
  // The quantity was raised from 1 to 2 before. A double click must send it once, so the dialog
  // says 2 and the server has received a single addition.
  await ticket.getByRole('button', { name: 'Ajouter au panier' }).dblclick();
  const dialog = page.getByRole('dialog', { name: 'C’est dans votre panier' });
  await expect(dialog).toContainText('2 × L’Écran du Canal, une séance');
  expect(sandbox.received(ADDITIONS)).toHaveLength(1);
  await dialog.getByRole('button', { name: 'Continuer mes achats' }).click();

  await page.goBack();
  await expect(heading(page, 'Cinémas')).toBeVisible();
  // Three entries show that the way back leads to the second page of the catalogue, not to its
  // start.
  await expect(tiles(page)).toHaveCount(3);
  await page.getByRole('link', { name: 'Autres sorties' }).click();
  await expect(heading(page, 'Où sortez-vous ?')).toBeVisible();
  await button(page, 'Ski').click();
  await expect(heading(page, 'Ski')).toBeVisible();
  // The chosen catalogue does not outlast a reload, after which the choice of catalogues is shown
  // again.
  await page.reload();
  await expect(heading(page, 'Où sortez-vous ?')).toBeVisible();
});

test('tickets are bought for the days of the shown price, which must be those of the field', async ({
  page,
  sandbox,
}) => {
  test.slow();
  await visit(page, sandbox, `/fr/${place(201)}`);
  const add = button(page, 'Ajouter au panier').first();
  await pickDays(page);
  // Picking days is not enough: tickets can be added only once prices have been fetched for them.
  await expect(add).toBeHidden();
  await button(page, 'Voir les prix').click();
  const days = page.getByRole('main').getByText('Votre visite :');
  // Kept as the reference for the rest of the journey, in which the same days must come back.
  const found = await days.innerText();
  await expectAccessible(page);

  // Fails just the next search. The prices already shown stay, together with the days they were
  // fetched for, and a later search succeeds again.
  sandbox.fail('/api/:language/:key/vensa/places/:id/offers', 503, { times: 1 });
  await button(page, 'Voir les prix').click();
  await expect(button(page, 'Réessayer')).toBeVisible();
  await expect(days).toHaveText(found);
  await button(page, 'Un de plus').first().click();
  await button(page, 'Effacer les dates').click();
  // Without days in the field, the shown prices no longer apply and nothing can be added.
  await expect(add).toBeHidden();
  await pickDays(page);
  await button(page, 'Voir les prix').click();
  // The quantity of 2 outlasts both the cleared dates and the new search.
  await expect(page.getByRole('main').getByRole('textbox').first()).toHaveValue('2');

  // The search is repeated on the way back.
  await page.getByRole('main').getByRole('link', { name: 'Parcs' }).click();
  await expect(heading(page, 'Parcs')).toBeVisible();
  await page.goBack();
  await expect(days).toHaveText(found);
  await add.click();
  const dialog = page.getByRole('dialog');
  // The quantity is back at 1 after the detour to the catalogue, while the days are the same as
  // before.
  await expect(dialog).toContainText('1 × Parc des Cimes, adulte');
  await expect(dialog).toContainText(found);
  const [{ path }] = sandbox.received(`${ADDITIONS}/:start/:end`);
  // Article 2011, quantity 1, then the first and last day as year-month-day. The dates depend on
  // the days picked, so only their form is checked.
  expect(path).toMatch(/\/add\/2011\/1\/\d{4}-\d\d-\d\d\/\d{4}-\d\d-\d\d$/);
});

test('a crafted address cannot change the cart, and a refused ticket is not reported as added', async ({
  page,
  sandbox,
}) => {
  // Decoded, the last part reads ../carts/details/add/1001/5. Joined as it stands behind
  // vensa/places/, it would resolve to vensa/carts/details/add/1001/5, which adds article 1001
  // five times. The page must reject it before any such request.
  await visit(page, sandbox, '/fr/place-detail/..%2Fcarts%2Fdetails%2Fadd%2F1001%2F5');
  await expect(heading(page, 'Page introuvable')).toBeVisible();
  expect(sandbox.received(ADDITIONS)).toEqual([]);

  await page.goto(`/fr/${place(112)}`);
  await button(page, 'Ajouter au panier').first().click();
  await expect(page.getByText('Ce billet n’est plus en vente')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('parks on the map are found by name, in Dutch', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/nl/place-list?lat=50.85&lng=4.35&zoom=9');
  await expect(heading(page, 'Parken in uw buurt')).toBeVisible();
  await expect(page.locator('.leaflet-tile-loaded').first()).toBeVisible();
  // Outside the first view of the map
  const coast = page.locator('.leaflet-tile-loaded[src*="/9/259/"]').first();
  // Must not be there yet, otherwise its appearance after the search would not prove that the map
  // has moved.
  await expect(coast).toBeHidden();
  await page.getByRole('combobox', { name: 'Stad, straat of postcode' }).fill('Oostende');
  await page.getByRole('option', { name: 'Oostende' }).click();
  await expect(coast).toBeVisible();

  const count = page.getByRole('status').filter({ hasText: 'in de ticketwinkel' });
  await expect(count).toHaveText(/4 parken/);
  const field = page.getByRole('searchbox', { name: 'Naam van het park' });
  await field.fill('GLIJBANEN');
  await field.press('Enter');
  // The space after "park" matters: it rules out the plural "parken".
  await expect(count).toHaveText(/1 park /);
  // A list of one pattern also demands that exactly one entry is left.
  await expect(tiles(page)).toHaveText([/Waterland/]);
  await field.fill('xyz');
  await field.press('Enter');
  await expect(page.getByText('Geen enkele plaats komt overeen.')).toBeVisible();
  await expectAccessible(page);
});

test('places that fail to load can be tried again', async ({ page, sandbox }) => {
  // Only the first request fails, so trying again is enough to get the list.
  sandbox.fail('/api/:language/:key/vensa/articles/catalog/:code', 503, { times: 1 });
  await visit(page, sandbox, '/fr/place-list/ski');
  await button(page, 'Réessayer').click();
  await expect(tiles(page)).toHaveCount(3);

  // Prepared before the click, because the link makes the page ask for the place at once.
  sandbox.fail('/api/:language/:key/vensa/articles/place/:id', 503, { times: 1 });
  await page.getByRole('link', { name: 'Val Brumeux' }).click();
  await button(page, 'Réessayer').click();

  await page.getByLabel('Durée').selectOption({ label: '3 jours' });
  await page.getByLabel('Domaine').selectOption({ label: 'Versant du village' });
  await button(page, 'Voir les prix').click();
  // Compares the whole list of headings in order, so a price for another duration or area would
  // fail the test.
  await expect(page.getByRole('heading', { level: 3 })).toHaveText([
    'Forfait 3 jours, versant du village',
    'Assurance des pistes, par jour',
  ]);
  await expectAccessible(page);
});

test('an access plan opens as picture or link', async ({ page, sandbox }) => {
  const plan = '/assets/drawings/plan-0.svg';
  // The picture is missing once. The first opening therefore offers a link to the plan, and the
  // second asks for the picture again and shows it.
  sandbox.fail(plan, 404, { times: 1 });
  await visit(page, sandbox, `/fr/${place(100)}`);
  const dialog = page.getByRole('dialog', { name: 'Plan d’accès' });
  await button(page, 'Plan d’accès').click();
  const link = dialog.getByRole('link', { name: 'Plan d’accès' });
  await expect(link).toHaveAttribute('href', `/sandbox${plan}`);
  await dialog.getByRole('button', { name: 'Fermer' }).click();

  await button(page, 'Plan d’accès').click();
  await expect(dialog.getByRole('img', { name: 'Plan d’accès' })).toBeVisible();
  await expectAccessible(page);
});

test('a ticket pressed while another is being added comes into the cart too', async ({
  page,
  sandbox,
}) => {
  await visit(page, sandbox, `/fr/${place(301)}`);
  // The quantity applies to each of the three prices.
  const weeks = page.locator('app-product-item').filter({ hasText: 'Recharger une carte' });
  // Raised at the first price and read at the last, because the quantity is shared.
  await weeks.first().getByRole('button', { name: 'Un de plus' }).click();
  await expect(weeks.last().getByRole('textbox')).toHaveValue('2');
  // The price of one. The cart later has to show 438,00 for this line, which is 2 × 219,00.
  await expect(weeks.last()).toContainText('219,00');

  // Holds back the answer to the dated addition, so that the insurance is pressed while the first
  // ticket is still being added.
  const release = sandbox.hold(`${ADDITIONS}/:start/:end`);
  await weeks.last().getByRole('button', { name: 'Ajouter au panier' }).click();
  const insurance = page.locator('app-product-item').filter({ hasText: 'Assurance des pistes' });
  await insurance.getByRole('button', { name: 'Ajouter au panier' }).click();
  release();
  const dialog = page.getByRole('dialog');
  // Both tickets must be named, so the second press was neither dropped nor did it replace the
  // first.
  await expect(dialog).toContainText('2 × Recharger une carte');
  await expect(dialog).toContainText('1 × Assurance des pistes');
  await dialog.getByRole('button', { name: 'Voir mon panier' }).click();
  const lines = page.getByRole('listitem');
  // The price of the chosen week
  await expect(lines.filter({ hasText: 'Recharger une carte' })).toContainText('438,00');
  await expect(lines.filter({ hasText: 'Assurance des pistes' })).toBeVisible();
});

test('a ticket whose answer is lost is added once', async ({ page, sandbox }) => {
  await visit(page, sandbox, `/fr/${place(110)}`);
  // The request reaches the server and the ticket is added, but the page sees a broken connection
  // instead of the answer.
  await page.route('**/vensa/carts/details/add/**', async (route) => {
    await route.fetch();
    await route.abort('connectionreset');
  });
  await button(page, 'Ajouter au panier').first().click();
  await expect(page.getByRole('dialog', { name: 'C’est dans votre panier' })).toBeVisible();
  // A single addition shows that the app did not simply send it again, which would have put a
  // second ticket in the cart.
  expect(sandbox.received(ADDITIONS)).toHaveLength(1);
});
