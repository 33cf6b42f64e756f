/*
 * Opens the site in a browser under good and bad conditions: late texts, storage that throws or
 * never answers, a stylesheet or main script that fails once. Requests are disturbed either in the
 * browser with page.route or through the sandbox fixture, which changes answers and records what
 * it received. Routes, listeners and init scripts come before the page.goto they concern, because
 * they act only on what happens afterwards. Two journeys share blockStorage, which works from a
 * second tab of the same context, since such tabs share their IndexedDB.
 */
import type { BrowserContext, Page, Route } from '@playwright/test';
import { demoMember } from '../sandbox/demo-member';
import { expect, expectAccessible, sendPassword, test } from './fixtures';

test('the site opens without errors or violations of its policy', async ({ page }) => {
  // Filled by both listeners below and compared only at the end, so that complaints raised during
  // the accessibility check count as well. Browsers report a breach of the content security policy
  // as a console error.
  const complaints: string[] = [];
  page.on('console', (message) => {
    if (message.type() === 'error') {
      complaints.push(message.text());
    }
  });
  // Uncaught exceptions arrive through an event of their own, not through the console event.
  page.on('pageerror', (error) => complaints.push(error.message));

  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Bienvenue' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Welkom' })).toBeVisible();
  await expectAccessible(page);
  expect(complaints).toEqual([]);
});

test('the page stays covered until the texts have loaded', async ({ page, sandbox }) => {
  // The executor of a promise runs at once, so the next line has already replaced this empty
  // function when send is called.
  let send = () => {};
  const sent = new Promise<void>((resolve) => (send = resolve));
  // Every request for texts waits on the same promise. Once it is resolved, later requests pass
  // without delay.
  await page.route('**/medias/lang/**', (route) => sent.then(() => route.continue()));
  await sandbox.signIn(page);
  await page.goto('/fr/home-connected');
  await expect(page.locator('app-home-connected')).toBeAttached();
  // This request precedes the dialog about cookies.
  await expect.poll(() => sandbox.received('/api/:language/:key/cookies/program')).toHaveLength(1);
  await sandbox.settled(page);
  // Asks which element lies on top at the centre of the window. A check for visibility would not
  // do, as covered elements count as visible too.
  const onTop = () =>
    page.evaluate(() => document.elementFromPoint(innerWidth / 2, innerHeight / 2)?.className);
  expect(await onTop()).toBe('start-cover');
  await expect(page.getByRole('dialog')).toBeHidden();

  send();
  await expect(page.getByRole('heading', { name: 'Vos cookies, votre choix' })).toBeFocused();
  await expect.poll(onTop).not.toBe('start-cover');
});

test('journeys can change the sandbox’s answers', async ({ page, sandbox }) => {
  await page.goto('/');
  // Fetches inside the page, so the relative address needs the page.goto above. The status is all
  // that comes back.
  const ask = () => page.evaluate(async () => (await fetch('/sandbox/health')).status);

  expect(await ask()).toBe(200);
  // With times: 1 only the next request fails, which gives 200, 503, 200. The refused request is
  // recorded too, hence three in all.
  sandbox.fail('/health', 503, { times: 1 });
  expect(await ask()).toBe(503);
  expect(await ask()).toBe(200);
  expect(sandbox.received('/health')).toHaveLength(3);
});

test('members can sign in and out without browser storage', async ({ page }) => {
  // Runs before the site's own scripts in each new document. The getters throw as soon as a script
  // touches the property, even if it only tests whether the storage exists.
  await page.addInitScript(() => {
    for (const store of ['indexedDB', 'localStorage', 'sessionStorage']) {
      Object.defineProperty(window, store, {
        get: () => {
          throw new DOMException('Storage is switched off.', 'SecurityError');
        },
      });
    }
  });
  await page.goto('/fr/login');
  await sendPassword(page, demoMember.email);
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  await page.getByRole('button', { name: 'Mon compte' }).click();
  await page.getByRole('button', { name: 'Se déconnecter' }).click();
  await expect(page.getByRole('link', { name: 'Me connecter' })).toBeVisible();
});

/** Opens a tab that keeps the site's storage from answering until it is closed. */
async function blockStorage(context: BrowserContext): Promise<Page> {
  const blocking = await context.newPage();
  // IndexedDB belongs to an origin, so the blocking tab must show an address of the site before it
  // opens the database.
  await blocking.goto('/sandbox/health');
  await blocking.evaluate(
    () =>
      new Promise<void>((resolve) => {
        const opening = indexedDB.open('odalie');
        // Fires only if the database does not exist yet. Otherwise the existing store is used.
        opening.onupgradeneeded = () => opening.result.createObjectStore('odalie');
        opening.onsuccess = () => {
          // Read-write transactions on one store run one after another, so whatever the site asks
          // of this store waits until this one ends.
          const store = opening.result.transaction('odalie', 'readwrite').objectStore('odalie');
          const stayOpen = () => {
            // A transaction ends when it has no request left. Each answer therefore starts the
            // next request, and the loop runs until the tab closes. The key need not exist: a get
            // without a result succeeds too.
            store.get('nothing').onsuccess = stayOpen;
            // The first call lets evaluate return while the loop goes on. Resolving again in later
            // rounds has no effect.
            resolve();
          };
          stayOpen();
        };
      }),
  );
  return blocking;
}

test('the site opens although another tab blocks its storage, and keeps a sign-in made then', async ({
  page,
  context,
}) => {
  const blocking = await blockStorage(context);
  await page.goto('/fr/login');
  await expect(page.getByText('Si votre session était ouverte, reconnectez-vous.')).toBeVisible();
  await sendPassword(page, demoMember.email);
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  await expect(page.getByRole('button', { name: 'Mon compte' })).toBeVisible();

  // Closing the tab ends its transaction and frees the store. The reload then shows whether the
  // sign-in made during the block was kept.
  await blocking.close();
  await page.reload();
  await expect(page.getByRole('button', { name: 'Mon compte' })).toBeVisible();
});

test('the language choice does not end a session that the storage could not tell of', async ({
  page,
  context,
  sandbox,
}) => {
  // The session has to exist before the storage is blocked. The start page then cannot learn of it
  // and offers the language choice as it would to a visitor.
  await sandbox.signIn(page);
  const blocking = await blockStorage(context);
  await page.goto('/');
  const french = page.getByRole('button', { name: 'continuer en français' });
  await expect(french).toBeVisible();
  await sandbox.settled(page);

  // The storage answers again before the click, so the choice of a language must lead to the
  // member's home and not to a visitor's page.
  await blocking.close();
  await french.click();
  await expect(page).toHaveURL('/fr/home-connected');
});

test('a stylesheet that fails once is requested again', async ({ page }) => {
  // Aborts the first request only. Browsers give the body a margin of 8px by default, so 0px below
  // shows that a second request brought the stylesheet.
  await page.route(/\/styles-[\w-]+\.css/, (route) => route.abort(), { times: 1 });
  await page.goto('/fr/contact');
  await expect(page.getByRole('heading', { level: 1, name: 'Écrivez-nous' })).toBeVisible();
  await expect(page.locator('body')).toHaveCSS('margin', '0px');
});

// A script can fail in two ways: the request breaks off, or it succeeds with HTML that does not
// parse as JavaScript. The second raises no network error, so both need a journey.
for (const [failure, answer] of [
  ['does not arrive', (route: Route) => route.abort()],
  [
    'is answered with a page',
    (route: Route) => route.fulfill({ contentType: 'text/javascript', body: '<!doctype html>' }),
  ],
] as const) {
  test(`a notice offers another try if the main script ${failure}`, async ({ page }) => {
    // Only the first request gets the bad answer; the one after the button receives the real
    // script.
    await page.route(/\/main-[\w-]+\.js$/, answer, { times: 1 });
    await page.goto('/fr/contact');
    await expect(page.getByRole('alert')).toContainText('Le site n’a pas pu s’ouvrir.');
    await page.getByRole('button', { name: 'Réessayer' }).click();
    await expect(page.getByRole('heading', { level: 1, name: 'Écrivez-nous' })).toBeVisible();
    await expect(page.getByRole('alert')).toBeHidden();
  });
}
