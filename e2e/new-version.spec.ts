/*
 * Checks how the offline worker replaces one version of the site by another. buildVersion makes
 * copies of the same build whose script names differ by a letter; each test serves copy A, waits
 * until the worker has stored it, closes that server and serves copy B on the same port. The port
 * must stay the same because workers and their caches belong to an origin, and the port is part of
 * it. A script name that begins with main-A or main-B then tells which version the page runs.
 */
import { execFileSync } from 'node:child_process';
import { cpSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { startServer } from '../sandbox/server';
import { expect, test } from './fixtures';

/**
 * Copies the built site as version `letter` of the members' own site, which has an offline worker. As
 * after a change of the code, its scripts have other names than those of other versions.
 */
function buildVersion(letter: string, folder: string): string {
  cpSync('dist/member-site/browser', folder, { recursive: true });
  // Replaces the first of the eight characters after the dash: for letter B, main-QWERTY12.js
  // becomes main-BWERTY12.js. File contents and file names go through the same function, so that
  // references still match the files.
  const rename = (text: string) =>
    text.replace(/\b(main|chunk)-[\w-]([\w-]{7}\.js)/g, `$1-${letter}$2`);
  for (const name of readdirSync(folder).filter((file) => /\.(js|html)$/.test(file))) {
    const file = join(folder, name);
    const text = readFileSync(file, 'utf8').replace('"production":false', '"production":true');
    writeFileSync(file, rename(text));
    renameSync(file, join(folder, rename(name)));
  }
  // Has to run after the renaming, as the worker's list holds the names and hashes of the finished
  // files. The tool puts the working directory in front of the folder, hence the relative path.
  execFileSync(process.execPath, [
    'node_modules/@angular/service-worker/ngsw-config.js',
    relative('.', folder),
    'ngsw-config.json',
  ]);
  return folder;
}

test('a member who returns after an update of the site gets the new version', async ({
  context,
}, info) => {
  // Port 0 lets the system choose a free port, which is read back from the address for the second
  // server.
  const old = await startServer({ port: 0, site: buildVersion('A', info.outputPath('A')) });
  const first = await context.newPage();
  await first.goto(`${old.url}/fr`);
  await expect(first.getByRole('heading', { level: 1 })).toBeVisible();
  const isKept = (page: typeof first, address: string) =>
    page.evaluate(async (path) => !!(await caches.match(path)), address);
  // The worker fills its cache after the page has loaded. Closing the server earlier could leave
  // nothing to return to.
  await expect.poll(() => isKept(first, '/index.html')).toBe(true);
  await first.close();
  await old.close();

  const updated = await startServer({
    port: Number(new URL(old.url).port),
    site: buildVersion('B', info.outputPath('B')),
  });
  const page = await context.newPage();
  const browser = await context.newCDPSession(page);
  // Empties the browser's HTTP cache, which is separate from the worker's storage, so the old
  // version can still come from the worker.
  await browser.send('Network.clearBrowserCache');
  await page.goto(old.url);
  const script = page.locator('script[src^="main-B"]');
  await expect(script).toBeAttached();
  await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
  const address = `/${await script.getAttribute('src')}`;
  // Evaluating throws if the page reloads meanwhile; counting that as false makes the poll try
  // again.
  await expect.poll(() => isKept(page, address).catch(() => false)).toBe(true);
  await updated.close();
});

test('an update waits until a letter is left, and keeps it', async ({ page }, info) => {
  const old = await startServer({ port: 0, site: buildVersion('A', info.outputPath('A')) });
  await page.goto(`${old.url}/fr/contact`);
  await page.evaluate(() => navigator.serviceWorker.ready);
  await expect
    .poll(() => page.evaluate(async () => !!(await caches.match('/index.html'))))
    .toBe(true);
  // After the reload the page has the worker as its controller, to which the check below is
  // posted. Without one nothing would be sent and the promise would not resolve.
  await page.reload();
  const letter = page.getByLabel('Votre message');
  await letter.fill('Le code ne passe pas.');
  await old.close();

  const updated = await startServer({
    port: Number(new URL(old.url).port),
    site: buildVersion('B', info.outputPath('B')),
  });
  // As the page itself asks once a minute
  await page.evaluate(
    () =>
      new Promise<void>((resolve) => {
        const { serviceWorker } = navigator;
        // Listens before the check is posted, so the answer cannot be missed. The extra second
        // gives a wrong, early reload the time to happen before the letter is checked.
        serviceWorker.addEventListener('message', ({ data }) => {
          if (data.type === 'VERSION_READY') setTimeout(resolve, 1000);
        });
        serviceWorker.controller?.postMessage({ action: 'CHECK_FOR_UPDATES', nonce: 1 });
      }),
  );
  await expect(letter).toHaveValue('Le code ne passe pas.');
  await expect(page.locator('script[src^="main-A"]')).toBeAttached();

  await page.getByRole('link', { name: 'Conditions générales' }).click();
  await expect(page.locator('script[src^="main-B"]')).toBeAttached();
  await expect(page).toHaveURL(/terms-and-conditions/);
  await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
  // The letter outlives the change of version, but its text, which contains "code", must not be
  // written into the history entry.
  expect(await page.evaluate(() => JSON.stringify(history.state))).not.toContain('code');
  await page.goBack();
  await expect(letter).toHaveValue('Le code ne passe pas.');
  await updated.close();
});
