/*
 * Drives the partner catalogue in a browser and checks that its address, its list and its searches
 * agree. The open helper waits for the first partner, so the first search has been answered before
 * a test acts or counts. From there, tests change filters or pages and compare the address with
 * the search bodies the sandbox recorded. Some have the sandbox delay, fail or replace an answer,
 * and the last one reads the events sent to the tracker.
 */
import type { Page } from '@playwright/test';
import { countOf, expect, expectAccessible, Sandbox, test, visit } from './fixtures';

const SEARCH = '/api/fr/partner/catalog-search';
const PHONE = { width: 390, height: 844 };

/**
 * Exact, because a name given as text otherwise matches any longer name that contains it.
 */
const filter = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });
const next = (page: Page) => page.getByRole('button', { name: 'Page suivante' });
/**
 * Other links can carry aria-current=page as well; a text of digits alone singles out the page
 * number.
 */
const current = (page: Page) =>
  page.locator('[aria-current=page]').filter({ hasText: /^\s*\d+\s*$/ });
/** Each partner has a heart button with its name. */
const partners = (page: Page) => page.getByRole('main').getByRole('button', { name: /^Favori : / });
const found = (page: Page) => page.getByRole('status').filter({ hasText: 'Partenaires' });

const searches = (sandbox: Sandbox) =>
  sandbox.received(SEARCH).map(({ body }) => body as Record<string, unknown>);

async function open(page: Page, sandbox: Sandbox, address = '/fr/partner-catalog'): Promise<void> {
  await visit(page, sandbox, address);
  await expect(partners(page).first()).toBeVisible();
}

test('the page number is in the address, so reload and Back keep it', async ({ page, sandbox }) => {
  await open(page, sandbox);
  await expectAccessible(page);
  await expect(found(page)).toHaveText(/Partenaires\s: \d+/);
  // The heart button's label names the partner, so comparing first labels shows whether the list
  // has changed.
  const first = await partners(page).first().getAttribute('aria-label');

  await next(page).press('Enter');
  await expect(current(page)).toHaveText('2');
  // Keyboard users continue at the new page's first partner.
  await expect(page.locator('app-partner-thumbnail-list [role=list]')).toBeFocused();
  await expect(partners(page).first()).not.toHaveAttribute('aria-label', first ?? '');
  const second = await partners(page).first().getAttribute('aria-label');
  // The count is read from the page, so the test does not depend on how many partners fill one.
  const count = await countOf(partners(page));
  await page.reload();
  await expect(partners(page).first()).toHaveAttribute('aria-label', second ?? '');
  await expect(partners(page)).toHaveCount(count);

  await page.goBack();
  await expect(current(page)).toHaveText('1');
  await expect(partners(page).first()).toHaveAttribute('aria-label', first ?? '');
});

test('filters are in the address, and can be removed one by one', async ({ page, sandbox }) => {
  await open(page, sandbox);
  await filter(page, 'Voyages').click();
  await expect(page.getByRole('heading', { level: 1, name: 'Voyages' })).toBeVisible();
  await filter(page, 'Sur place').click();
  await filter(page, 'Avec votre carte').click();
  await expect(page).toHaveURL(
    /\/fr\/partner-catalog\/category\/\d+\?filters=offline,offline-card&tags=&page=1&source=$/,
  );
  // The address keeps both offline and offline-card, but the search gets just card: the narrower
  // choice replaces the wider one. Polling is needed because the address can change before the
  // search is recorded.
  await expect.poll(() => searches(sandbox).at(-1)?.['filters']).toEqual(['card']);
  const narrowed = page.url();
  await page.getByRole('button', { name: 'Avec votre carte', exact: true }).click();
  await expect(page).not.toHaveURL(narrowed);
  // The removed filter's button held the focus and is gone, so focus moves to the number of
  // results.
  await expect(found(page)).toBeFocused();
  await page.goBack();
  await expect(filter(page, 'Avec votre carte')).toBeChecked();
  // The old list is dimmed until the new one is there.
  await expect(page.locator('section', { has: found(page) })).toHaveAttribute('aria-busy', 'false');
  await expectAccessible(page);
});

test('two quick clicks turn two pages, and the last page is the last', async ({
  page,
  sandbox,
}) => {
  await open(page, sandbox);
  const before = searches(sandbox).length;
  // The page scrolls, so a second click by pointer would miss the button.
  await next(page).evaluate((button: HTMLElement) => [button.click(), button.click()]);
  await expect(current(page)).toHaveText('3');
  expect(searches(sandbox)).toHaveLength(before + 1);

  await page.getByRole('button', { name: 'Dernière page' }).click();
  await expect(next(page)).toBeDisabled();

  await page.goto('/fr/partner-catalog?page=99&filters=online');
  // A page beyond the end falls back to the first, while the filter stays. The & after the 1 keeps
  // page=10 and the like from matching.
  await expect(page).toHaveURL(/page=1&/);
  await expect(filter(page, 'En ligne')).toBeChecked();
  await expect(partners(page).first()).toBeVisible();
});

test('phones search once all filters are chosen', async ({ page, sandbox }) => {
  await page.setViewportSize(PHONE);
  await open(page, sandbox);
  const dialog = page.getByRole('dialog');
  const apply = dialog.getByRole('button', { name: 'Afficher les partenaires' });
  const address = page.url();
  const before = searches(sandbox).length;

  await page.getByRole('button', { name: 'Filtrer' }).click();
  await expect(apply).toBeDisabled();
  await filter(page, 'Saveurs').click();
  await expectAccessible(page);
  // This button closes the dialog without applying anything: the address stays the same, and the
  // choice is gone when the dialog opens again.
  await dialog.getByRole('button', { name: 'Filtrer' }).click();
  await expect(dialog).toBeHidden();
  expect(page.url()).toBe(address);

  await page.getByRole('button', { name: 'Filtrer' }).click();
  await expect(filter(page, 'Saveurs')).not.toBeChecked();
  await filter(page, 'Saveurs').click();
  await filter(page, 'Restaurants').click();
  await filter(page, 'Durable').click();
  await apply.click();
  await expect(dialog).toBeHidden();
  await expect(page).toHaveURL(/\/selection\/51\?filters=&tags=2&page=1/);
  await expect(page.getByRole('heading', { level: 1, name: 'Restaurants' })).toBeVisible();
  // Three choices, one search: on a phone the filters are sent together.
  await expect.poll(() => searches(sandbox).length).toBe(before + 1);
  await expectAccessible(page);

  // Back closes the dialog, and only then leaves the page.
  await page.getByRole('button', { name: /^Filtrer/ }).click();
  await expect(dialog).toBeVisible();
  await page.goBack();
  await expect(dialog).toBeHidden();
  // The wait gives a wrong navigation time to happen. The first Back may only close the dialog;
  // the second one leaves the page.
  await sandbox.settled(page);
  await expect(page).toHaveURL(/\/selection\/51\?/);
  await page.goBack();
  await expect(page).toHaveURL(address);
});

test('the catalogue still works after failed, late and empty answers', async ({
  page,
  sandbox,
}) => {
  // Set before the page opens, so the catalogue has to come up without its tags.
  sandbox.fail('/api/fr/:key/program/tags');
  await open(page, sandbox);

  // The first search answers last.
  sandbox.delay(SEARCH, 1500, { times: 1 });
  await filter(page, 'En ligne').click();
  // One search came from opening the page, the second is the delayed one. Waiting for it ensures
  // that the delay is spent on this filter and not on the next.
  await expect.poll(() => searches(sandbox).length).toBe(2);
  await filter(page, 'Mobilité').click();
  await expect(found(page)).toHaveText('Partenaires : 3');
  // By now the late answer has arrived too, and the count must still be the 3 of the newer search.
  await sandbox.settled(page);
  await expect(found(page)).toHaveText('Partenaires : 3');

  sandbox.fail(SEARCH, 500, { times: 1 });
  await filter(page, 'Saveurs').click();
  await expect(page.getByRole('alert')).toHaveText(/n’arrivons pas/);
  // A failed search clears the old partners, so they cannot pass for results of the new filter.
  await expect(partners(page)).toHaveCount(0);
  await page.getByRole('button', { name: 'Réessayer' }).click();
  await expect(partners(page).first()).toBeVisible();

  const body = { results: [], total: 0, limit: 15, offset: 0 };
  sandbox.answer(SEARCH, body, { times: 1 });
  await filter(page, 'En ligne').click();
  await expect(page.getByText('Aucun partenaire ne correspond')).toBeVisible();
});

test('text from the address is never markup', async ({ page, sandbox }) => {
  const text = encodeURIComponent('<a href=//evil.example>Gagnez</a>');
  await open(page, sandbox, `/fr/partner-catalog?source=toolbar`);
  await page.goto(`/fr/partner-catalog?filters=${text}`);
  // The unknown filter gets a button that shows the tags as plain characters. This is checked
  // first, since a count of 0 links would also pass on a page that has not rendered yet.
  await expect(
    page.getByRole('button', { name: '<a href=//evil.example>Gagnez</a>' }),
  ).toBeVisible();
  await expect(page.getByRole('link', { name: 'Gagnez' })).toHaveCount(0);
});

test('the tracker gets each search, and each visible tile once', async ({ page, sandbox }) => {
  // Installed before the page loads, so that the page's own timers run on this clock and can be
  // advanced below.
  await page.clock.install();
  await open(page, sandbox, '/fr/partner-catalog?source=toolbar');
  await expect.poll(() => sandbox.events('Search_Catalog')).toHaveLength(1);
  // The tracker counts pages from 0, while the address starts at page=1.
  expect(sandbox.events('Search_Catalog')[0].value).toMatchObject({
    page: 0,
    searchSource: 'toolbar',
  });

  // One event can carry several tiles, so the lists are joined into one.
  const seen = () =>
    sandbox
      .events('Nav_print')
      .flatMap(({ value }) => value as { identifiant: number; fullyDisplayed: 0 | 1 }[]);
  await expect.poll(() => seen().length).toBe(3);
  await page.mouse.wheel(0, 500);
  await expect.poll(() => seen().length).toBeGreaterThan(5);
  await page.mouse.wheel(0, -500);
  await expect.poll(() => page.evaluate(() => scrollY)).toBe(0);
  // Runs the timers due within two seconds, so reports still waiting after the scroll back are
  // sent before counting.
  await page.clock.runFor(2000);
  await sandbox.settled(page);
  // A tile may be reported in part and later as a whole, so just the whole ones have to be unique.
  // Ids 4, 7, 4 would give a set of 2 against a length of 3.
  const whole = seen()
    .filter(({ fullyDisplayed }) => fullyDisplayed)
    .map(({ identifiant }) => identifiant);
  expect(new Set(whole).size).toBe(whole.length);
});
