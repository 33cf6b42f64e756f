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
  const rename = (text: string) =>
    text.replace(/\b(main|chunk)-[\w-]([\w-]{7}\.js)/g, `$1-${letter}$2`);
  for (const name of readdirSync(folder).filter((file) => /\.(js|html)$/.test(file))) {
    const file = join(folder, name);
    const text = readFileSync(file, 'utf8').replace('"production":false', '"production":true');
    writeFileSync(file, rename(text));
    renameSync(file, join(folder, rename(name)));
  }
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
  const old = await startServer({ port: 0, site: buildVersion('A', info.outputPath('A')) });
  const first = await context.newPage();
  await first.goto(`${old.url}/fr`);
  await expect(first.getByRole('heading', { level: 1 })).toBeVisible();
  const isKept = (page: typeof first, address: string) =>
    page.evaluate(async (path) => !!(await caches.match(path)), address);
  await expect.poll(() => isKept(first, '/index.html')).toBe(true);
  await first.close();
  await old.close();

  const updated = await startServer({
    port: Number(new URL(old.url).port),
    site: buildVersion('B', info.outputPath('B')),
  });
  const page = await context.newPage();
  const browser = await context.newCDPSession(page);
  await browser.send('Network.clearBrowserCache');
  await page.goto(old.url);
  const script = page.locator('script[src^="main-B"]');
  await expect(script).toBeAttached();
  await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
  const address = `/${await script.getAttribute('src')}`;
  await expect.poll(() => isKept(page, address).catch(() => false)).toBe(true);
  await updated.close();
});
