/*
 * Journeys that break one thing on purpose and check what the visitor then sees, how often the
 * page loads and whether another try helps. Chunks fail through routes in the browser, the
 * connection through the browser context, and API answers through faults in the sandbox.
 * `removePieces` asks the test's own variable at each chunk request, so chunks can vanish or
 * return in mid-journey. It opens the home page itself and must therefore run before the page
 * under test is opened.
 */
import type { Page } from '@playwright/test';
import { expect, expectAccessible, test, visit } from './fixtures';

/** Makes lazy chunks of other pages fail while `isGone()`, and counts page loads. */
async function removePieces(page: Page, isGone: () => boolean) {
  const kept = new Set<string>();
  page.on('request', (request) => kept.add(request.url()));
  // Waits for a quiet network so that late chunks of the home page enter the set too. Otherwise
  // they would count as pieces of other pages and fail.
  await page.goto('/', { waitUntil: 'networkidle' });
  // Freezes the set. With the listener still on, a later chunk would enter its own address and
  // pass as kept.
  page.removeAllListeners('request');

  // An object, so that the test reads the current number after each step. The load of the home
  // page is already over and does not count.
  const count = { loads: 0 };
  page.on('domcontentloaded', () => count.loads++);
  await page.route(/\/chunk-[\w-]+\.js$/, (route) =>
    isGone() && !kept.has(route.request().url())
      ? route.fulfill({ status: 404 })
      : route.continue(),
  );
  return count;
}

/** Waits until the page has requested nothing for a second. */
async function waitUntilIdle(page: Page): Promise<void> {
  let last = Date.now();
  page.on('request', () => (last = Date.now()));
  await expect.poll(() => Date.now() - last).toBeGreaterThan(1000);
}

test('a page of an outdated version reloads once', async ({ page }) => {
  let moved = true;
  const count = await removePieces(page, () => moved);
  await page.goto('/fr/contact?s=mail');
  const notice = page.getByRole('alert');
  await expect(notice).toContainText('Le site n’a pas pu s’ouvrir.');
  await expectAccessible(page);
  // The first load and one automatic reload. A third would mean that the page goes on reloading
  // while its chunks stay away.
  expect(count.loads).toBe(2);

  moved = false;
  await notice.getByRole('button', { name: 'Réessayer' }).click();
  await expect(page.getByRole('heading', { level: 1, name: 'Écrivez-nous' })).toBeVisible();
  await expect(page).toHaveURL('/fr/contact?s=mail');
});

test('a link works after an update of the site, and shows an alert offline', async ({
  page,
  context,
}) => {
  let moved = false;
  const count = await removePieces(page, () => moved);
  await page.goto('/fr');
  const faq = page.getByRole('link', { name: 'Questions fréquentes' });
  await faq.waitFor();
  await page.mouse.move(200, 200);
  await waitUntilIdle(page);

  await context.setOffline(true);
  await faq.click();
  await expect(page.getByText('Cette page ne s’ouvre pas.')).toBeVisible();
  await expect(page).toHaveURL('/fr');
  expect(count.loads).toBe(1);

  await context.setOffline(false);
  moved = true;
  // Only a full page load requests this address. The click first misses its chunk, the site then
  // loads `/fr/faq` whole, and this handler brings the chunks back for the new page, which makes
  // two loads in total.
  await page.route('**/fr/faq', (route) => {
    moved = false;
    return route.continue();
  });
  await faq.click();
  await expect(page.getByRole('heading', { name: 'Questions fréquentes' })).toBeVisible();
  expect(count.loads).toBe(2);
});

test('an added product is confirmed although the dialog’s script is gone', async ({
  page,
  sandbox,
}) => {
  test.slow();
  await visit(page, sandbox, '/fr/account');
  const ticket = 'place-detail/7d1f0c52-9a4e-4b1c-8f00-000000000100';
  for (const address of ['quvo-shop/product/trousse-du-bricoleur/9021', ticket]) {
    await page.goto(`/fr/${address}`);
    const add = page.getByRole('main').getByRole('button', { name: 'Ajouter au panier' }).first();
    // Gives the page time to fetch what the hover calls for, before the route below cuts off every
    // further chunk.
    await add.hover();
    await waitUntilIdle(page);
    await page.route(/\/chunk-[\w-]+\.js$/, (route) => route.fulfill({ status: 404 }));
    const loads: unknown[] = [];
    page.on('domcontentloaded', () => loads.push(address));
    await add.click();
    await expect(page.getByText('C’est dans votre panier')).toBeVisible();
    await expect(add).toBeEnabled();
    expect(loads).toEqual([]);
    page.removeAllListeners('domcontentloaded');
    await page.unrouteAll();
  }
});

test('the site shows an error without the programme API, and opens at the next try', async ({
  page,
  sandbox,
}) => {
  const programme = '/api/fr/:key/program/get_program_definition';
  // The first request and its two retries
  sandbox.fail(programme, 503, { times: 3 });
  await page.goto('/fr/contact');
  await expect(page.getByRole('alert')).toContainText('Le site n’a pas pu s’ouvrir.');

  // The three failures are used up, so this try gets the usual answer, only 1.5 seconds late, and
  // the page has to wait for it.
  sandbox.delay(programme, 1500, { times: 1 });
  await page.getByRole('button', { name: 'Réessayer' }).click();
  await expect(page.getByRole('heading', { level: 1, name: 'Écrivez-nous' })).toBeVisible();
});

test('an unknown host name shows an error', async ({ page, baseURL }) => {
  // Names below `localhost` lead to the same machine, so the same server answers, but under
  // another host name. The address holds no language, and the message comes in Dutch.
  await page.goto(`${baseURL}`.replace('127.0.0.1', 'elsewhere.localhost'));
  await expect(page.getByRole('alert')).toContainText('De site kon niet worden geopend.');
});

test('without texts, the site shows their keys and offers another try', async ({
  page,
  sandbox,
}) => {
  const texts = '/assets/medias/lang/:key/:file';
  // The first request and its two retries
  sandbox.fail(texts, 503, { times: 3 });
  await page.goto('/fr');
  await expect(page.getByRole('alert')).toContainText('Les textes du site ne sont pas arrivés.');
  await expect(page.getByText('ZELBO.cookies_disclaimer.text')).toBeVisible();
  await expectAccessible(page);

  await page.getByRole('button', { name: 'Réessayer' }).click();
  await expect(page.getByText('Ce site a besoin de quelques cookies')).toBeVisible();
  await expect(page.getByRole('alert')).toBeHidden();
});

test('a page opened offline loads when the connection is back', async ({ page, context }) => {
  // Takes over the page's timers, so that ten seconds can pass below without real waiting.
  await page.clock.install();
  await page.goto('/fr/legal');
  await page.getByRole('button', { name: 'J’accepte' }).click();
  await context.setOffline(true);
  await page.getByRole('link', { name: 'Questions fréquentes' }).click();
  await expect(page).toHaveURL('/fr/faq');
  await page.clock.runFor(10_000);
  await expect(page.getByRole('alert')).toBeHidden();
  await context.setOffline(false);
  // Nothing is clicked in between: the content has to arrive by itself.
  await expect(page.getByRole('heading', { name: 'Questions fréquentes' })).toBeVisible();
});

test('a member with an invalid token gets the visitors’ home', async ({ page, sandbox }) => {
  for (const area of ['user', 'users', 'shop', 'reward-points', 'entity-information']) {
    sandbox.fail(`/api/fr/:key/${area}/*`, 401, { body: { message: 'Invalid JWT Token' } });
  }
  await sandbox.signIn(page);
  await page.goto('/fr/home-connected');
  const signIn = page.getByRole('link', { name: 'Me connecter' });
  await expect(signIn).toBeVisible();
  await expect(page).toHaveURL('/fr');
  await page.goto('/fr/account');
  // `r` holds the encoded address that was asked for, `/fr/account`.
  await expect(page).toHaveURL('/fr?r=%2Ffr%2Faccount');
  await expect(signIn).toBeVisible();
});

test('a session that ends during the visit shows an alert', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/home-connected');
  // Only the click sends this request. Any other one would end the session before it.
  sandbox.fail('/api/fr/partner/catalog-search', 401, { body: { message: 'Invalid JWT Token' } });
  await page.getByRole('link', { name: 'Loisirs', exact: true }).click();
  await expect(page.getByText('Votre session a pris fin.')).toBeVisible();
  await expect(page.getByRole('link', { name: 'Me connecter' })).toBeVisible();
});

test('secrets in links are never sent to tracker or error log', async ({ page, sandbox }) => {
  const visits = () => sandbox.received('/tracker/tracker');
  const reports = () => sandbox.received('/api/fr/:key/front/error/logger');
  await page.goto('/fr/forgot-password/s3cret');
  // At least one visit must have arrived, or the last check could pass without any tracker call to
  // look at.
  await expect.poll(visits).not.toHaveLength(0);
  // `void` keeps `evaluate` from waiting for the promise. The rejection stays unhandled in the
  // page and so reaches the error log, with the full address in its message.
  await page.evaluate(() => void Promise.reject(new TypeError(`Lost at ${location.href}`)));
  await expect.poll(reports).toHaveLength(1);

  const sent = JSON.stringify([...visits(), ...reports()].map(({ rawBody }) => rawBody));
  // Shows that the address was sent at all, with a placeholder where the secret stood.
  expect(sent).toContain('/fr/forgot-password/:token');
  expect(sent).not.toContain('s3cret');
});
