/*
 * Imitates outdated browsers by changing the site's responses on their way to a current one.
 * openOld disables module scripts and lets the fallback for browsers without modules run, while
 * openHalfOld keeps modules but gives them code that cannot be parsed. Both set their routes
 * before opening the address, since the first response already has to be changed. The tests then
 * compare the level 1 headings as an ordered list, one for each language.
 */
import type { Page } from '@playwright/test';
import { expect, expectAccessible, test } from './fixtures';

/** Opens a page like a browser without support for modules. */
async function openOld(page: Page, address: string): Promise<void> {
  await page.route(`**${address}`, async (route) => {
    const response = await route.fetch();
    // Browsers do not run a script of unknown type. They also skip a script marked nomodule if
    // they support modules, so that mark has to go as well.
    const body = (await response.text())
      .replaceAll('type="module"', 'type="unknown"')
      .replace('nomodule', '');
    await route.fulfill({ response, body });
  });
  await page.goto(address);
}

/** Opens a page like a browser that supports modules, but not the newest syntax. */
async function openHalfOld(page: Page, address: string): Promise<void> {
  // The question mark is a syntax error in any browser, so the whole script is rejected before a
  // line of it runs, as when an older browser meets a static block.
  const newerThanTheBrowser = 'class Site { static ? }';
  await page.route('**/*.js', async (route) => {
    // Scripts with old-browser in their address pass unchanged, because they have to work in such
    // a browser.
    if (route.request().url().includes('old-browser')) await route.continue();
    else await route.fulfill({ contentType: 'text/javascript', body: newerThanTheBrowser });
  });
  await page.route(`**${address}`, async (route) => {
    const response = await route.fetch();
    // Code inside the page is not reached by the route for script files, so a static block there
    // is broken separately.
    const body = (await response.text()).replace('static {', 'static ?');
    await route.fulfill({ response, body });
  });
  await page.goto(address);
}

const headings = (page: Page) => page.getByRole('heading', { level: 1 });

test('old browsers get the programme’s texts, the page’s language first', async ({ page }) => {
  const french = 'Votre navigateur est trop ancien pour le Club';
  const dutch = 'Uw browser is te oud voor de Club';
  await openOld(page, '/fr/faq');
  await expect(headings(page)).toHaveText([french, dutch]);
  await openOld(page, '/nl/faq');
  await expect(headings(page)).toHaveText([dutch, french]);
  await expect(page.getByText('Uw Odalie-makelaar helpt u verder')).toBeVisible();
  await expectAccessible(page);
});

test('so do browsers that support modules, but not the newest syntax', async ({ page }) => {
  await openHalfOld(page, '/nl/faq');
  await expect(headings(page)).toHaveText([/te oud voor de Club/, /trop ancien pour le Club/]);
});

test('old browsers get general texts without the programme API', async ({ page, sandbox }) => {
  sandbox.fail('/api/:language/:key/program/get_angular_definition');
  await openOld(page, '/fr');
  await expect(headings(page)).toHaveText([/trop ancien pour ce site/, /te oud voor deze site/]);
});
