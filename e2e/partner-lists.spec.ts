/*
 * Tests the pages that list partners: the search, suggestions, selections for an event, favourites
 * and the list form of the map. Partners are counted by their heart buttons, and the requests
 * received by the sandbox show when a page asks the API again and when it does not. Several tests
 * go back through the browser's history, so the order of their visits matters.
 */
import type { Page } from '@playwright/test';
import { countOf, expect, expectAccessible, test, visit } from './fixtures';

const WORDS = '/api/fr/:key/partner/search';

/** Each partner has a heart button with its name. */
const partners = (page: Page) => page.getByRole('main').getByRole('button', { name: /^Favori : / });
const title = (page: Page, name: string) => page.getByRole('heading', { level: 1, name });

test('the search finds partners by words', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/partner-search?keywords=chocolat');
  // Kept for comparison: the same words must give the same number of partners after going back,
  // and after a failed request is repeated.
  const few = await countOf(partners(page));
  await expectAccessible(page);

  await page.getByRole('button', { name: 'Chercher un partenaire' }).click();
  await page.keyboard.type('a');
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/keywords=a$/);
  await expect(partners(page)).toHaveCount(20);
  // Shows that the words really narrow the search, as a full page holds 20 partners.
  expect(few).toBeLessThan(20);
  await page.getByRole('button', { name: 'Page suivante' }).click();
  await expect(page.getByRole('button', { name: 'Page 2', exact: true })).toHaveAttribute(
    'aria-current',
    'page',
  );
  // One request for "chocolat" and one for "a". Turning to page 2 added none, so it comes from
  // results that were already loaded.
  expect(sandbox.received(WORDS)).toHaveLength(2);

  await page.getByRole('main').getByRole('link', { name: 'Voir l’offre' }).first().click();
  await expect(page).toHaveURL(/partner-detail/);
  // Coming back from a partner must restore page 2, not start again at the first.
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Page 2', exact: true })).toHaveAttribute(
    'aria-current',
    'page',
  );

  // One step leads to the search for "chocolat", so turning the page has not added an entry to the
  // history.
  await page.goBack();
  await expect(partners(page)).toHaveCount(few);

  await page.goto('/fr/partner-search?keywords=xyzzy');
  await expect(page.getByText('Aucun partenaire')).toBeVisible();

  // No words at all is a different case from words without results: the page asks what to look
  // for.
  await page.goto('/fr/partner-search');
  await expect(page.getByText('Que cherchez-vous ?')).toBeVisible();

  sandbox.fail(WORDS, 500, { times: 1 });
  await page.goto('/fr/partner-search?keywords=chocolat');
  await page.getByRole('button', { name: 'Réessayer' }).click();
  await expect(partners(page)).toHaveCount(few);
});

test('a suggestion is searched by id', async ({ page, sandbox }) => {
  const model = '/api/fr/partner/search_from_search_model_keyword/*';
  await visit(page, sandbox, '/fr/partner-suggestion/52/chocolat');
  await expect(partners(page).first()).toBeVisible();
  expect(sandbox.received(model)).toHaveLength(1);
  // Decoded, the id reads ../../user/logout, a path instead of a number. The page reports no
  // partners and the count stays at 1, so no further request for a suggestion was sent.
  await page.goto('/fr/partner-suggestion/..%2F..%2Fuser%2Flogout/x');
  await expect(page.getByText('Aucun partenaire')).toBeVisible();
  expect(sandbox.received(model)).toHaveLength(1);
});

test('an event shows its lists, or opens its only one', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/event-selections/hiver');
  await expect(title(page, 'L’hiver au chaud')).toBeVisible();
  await expectAccessible(page);
  await page.getByRole('link', { name: /Voir les offres.*Au coin du feu/ }).click();
  await expect(page).toHaveURL(/\/fr\/event-selections\/hiver\/selection\/\d+\/au-coin-du-feu$/);
  await expect(title(page, 'Au coin du feu')).toBeVisible();
  await expect(partners(page).first()).toBeVisible();

  // Gives the history a known page before the event. Going back from the only list must end here;
  // if the event's own address stayed in the history, it would forward to the list again.
  await page.goto('/fr/contact');
  await page.goto('/fr/event-selections/fete_des_meres');
  await expect(page).toHaveURL(/\/fete_des_meres\/selection\/\d+\//);
  await page.goBack();
  await expect(page).toHaveURL('/fr/contact');

  await page.goto('/fr/event-selections/nowhere');
  await expect(page).toHaveURL('/fr/not-found');
});

test('a double click adds a favourite once, and a failure shows an alert', async ({
  page,
  sandbox,
}) => {
  const add = '/api/fr/:key/user/favoris/add';
  await visit(page, sandbox, '/fr/partner-search?keywords=noordwind');
  const heart = page.getByRole('button', { name: 'Favori : Noordwind' });
  await expect(heart).toHaveAttribute('aria-pressed', 'false');

  sandbox.fail(add, 500, { times: 1 });
  await heart.click();
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(heart).toHaveAttribute('aria-pressed', 'false');
  // The alert of the failure has to be gone before the next try, which must succeed without one.
  await expect(page.getByRole('alert')).toBeHidden();

  // Keeps the first request open while the second click of the double click arrives.
  sandbox.delay(add, 300);
  await heart.dblclick();
  await expect(heart).toHaveAttribute('aria-pressed', 'true');
  await expect(heart).toBeFocused();
  await expect(page).toHaveURL(/partner-search/);
  // The failed request and one for the double click. A third would mean that both clicks were
  // sent.
  expect(sandbox.received(add)).toHaveLength(2);
  await page.reload();
  await expect(heart).toHaveAttribute('aria-pressed', 'true');
});

test('the account lists the favourites without removed ones', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/account/favorite-list');
  const names = partners(page);
  const count = await countOf(names);
  // The shorter count alone would not tell which partner was removed, so the name of the first is
  // compared too.
  const first = await names.first().getAttribute('aria-label');
  await names.first().click();
  // Reloading before the request has arrived could cut it off.
  await expect.poll(() => sandbox.received('/api/fr/:key/user/favoris/remove')).toHaveLength(1);
  await page.reload();
  await expect(names).toHaveCount(count - 1);
  await expect(names.first()).not.toHaveAttribute('aria-label', first ?? '');
});

test('the last view of the map is available as a list', async ({ page, sandbox }) => {
  const list = '/fr/store-locator/list/storeLocator';
  await visit(page, sandbox, list);
  await expect(page.getByRole('link', { name: 'Voir sur la carte' })).toBeVisible();
  // With no view of the map to start from, the page offers a link to the map and sends no search.
  expect(sandbox.received(WORDS)).toHaveLength(0);

  // The address search of the home sets the map's position.
  await page.goto('/fr/home-connected');
  await page.getByRole('combobox').fill('nam');
  await page.getByRole('option').first().click();
  await expect(page).toHaveURL('/fr/store-locator');
  // Loads the page anew, so the position has to be kept somewhere that outlives the page.
  await page.goto(list);
  await expect(partners(page).first()).toBeVisible();
  await expect(
    page.getByRole('status').filter({ hasText: /\d+ partenaires? sur ce morceau/ }),
  ).toBeVisible();
  await expectAccessible(page);

  await page.getByRole('combobox').fill('bru');
  await page.getByRole('option').first().click();
  await expect(page).toHaveURL('/fr/store-locator');
});
