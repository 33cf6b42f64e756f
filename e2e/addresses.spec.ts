/*
 * Checks where addresses lead: the language prefix, unknown and refused pages, return addresses
 * after a sign-in, and the browser's history. Tests that need other modules or page texts change
 * the sandbox first and load the page afterwards. `page.goto` loads the app afresh, whereas a
 * click on a link of the programme stays in the running app, so the two exercise different paths.
 */
import { demoMember } from '../sandbox/demo-member';
import { definitions } from '../sandbox/programme-definition';
import { expect, sendPassword, test, visit } from './fixtures';

test('a visitor chooses a language once', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: /nederlands/ }).click();
  await expect(page).toHaveURL(/\/nl$/);
  await expect(page.locator('html')).toHaveAttribute('lang', 'nl');
  await expect(page).toHaveTitle(/uw voordelen/);

  await page.reload();
  await expect(page).toHaveURL(/\/nl$/);
  // Without a language in the address, the site uses the last choice.
  await page.goto('/contact');
  await expect(page).toHaveURL(/\/nl\/contact$/);
});

for (const [address, shown] of [
  ['/fr/nobody-knows-this', '/not-found'],
  ['/nobody-knows-this', '/not-found'],
  ['/fr/not-found', '/fr/not-found'],
  // Only longer addresses start like this.
  ['/fr/register', '/not-found'],
  // The module is off.
  ['/fr/forgotten-password', '/fr'],
] as const) {
  test(`${address} leads to ${shown}`, async ({ page, sandbox }) => {
    // Has to come before `goto`, so that the app starts with the changed definitions.
    for (const { modules } of Object.values(sandbox.of(definitions))) {
      modules['login_type'] = { is_enabled: true, value: { card_activation: false } };
    }
    await page.goto(address);
    // The pattern is tied to the end of the address only, so "/not-found" matches with or without
    // a language before it.
    await expect(page).toHaveURL(new RegExp(`${shown}$`));
    // A redirect that ends on a blank page would satisfy the address alone.
    await expect(page.locator('main')).not.toBeEmpty();
  });
}

test('the return address opens a page of the site, never another site', async ({
  page,
  sandbox,
}) => {
  await sandbox.signIn(page);
  // `r` must be decoded once: "b%253Dc" becomes "b%3Dc". A second decoding would give "b=c" and
  // change the parameter.
  await page.goto('/fr?r=%2Ffr%2Fcontact%3Fa%3Db%253Dc');
  await expect(page).toHaveURL('/fr/contact?a=b%3Dc');

  // A full address, one that takes over the current protocol, and one with a backslash, which
  // browsers read as a slash. All three would leave the site.
  for (const elsewhere of ['https://elsewhere.test', '//elsewhere.test', '/\\elsewhere.test']) {
    await page.goto(`/fr?r=${encodeURIComponent(elsewhere)}`);
    await expect(page).toHaveURL(/\/fr\/home-connected$/);
  }

  // This return address would redirect forever.
  await page.goto('/fr/login?r=/login');
  await expect(page).toHaveURL(/\/fr\/home-connected$/);
});

test('a refused page leaves the visitor on the current one, and the history intact', async ({
  page,
  sandbox,
}) => {
  for (const { modules } of Object.values(sandbox.of(definitions))) {
    modules['store_locator'] = { is_enabled: false, value: null };
  }
  const links = [
    '/fr/store-locator',
    '/fr/home-connected',
    '/fr/login',
    '/fr/nobody',
    '/nl/legal',
  ].map((path) => `<a href="${path}">${path}</a>`);
  const content = { title: 'Liens', content: `<p>${links.join(' ')}</p>` };
  // Page 8 is the text of the FAQ, so the links to be refused stand on that page.
  sandbox.answer('/api/fr/:key/program/get_page/8', { code: 1, content });
  const follow = (path: string) => page.getByRole('link', { name: path }).click();

  // Visitors
  await page.goto('/fr/contact');
  await page.goto('/fr/faq');
  await follow('/fr/home-connected');
  // Visitors land on the start page, which keeps the wanted address in `r` for after the sign-in.
  await expect(page).toHaveURL('/fr?r=%2Ffr%2Fhome-connected');
  await page.goBack();
  await follow('/fr/nobody');
  await expect(page).toHaveURL('/not-found');
  await page.goBack();
  await follow('/nl/legal');
  // A link in the other language opens the page in the current one.
  await expect(page).toHaveURL('/fr/legal');
  await page.goBack();
  await expect(page).toHaveURL('/fr/faq');
  // One step back must reach the contact page and one forward the FAQ; a leftover entry of a
  // refused page would break either step.
  await page.goBack();
  await expect(page).toHaveURL('/fr/contact');
  await page.goForward();
  await expect(page).toHaveURL('/fr/faq');

  // Members
  await visit(page, sandbox, '/fr/faq');
  await follow('/fr/login');
  await expect(page).toHaveURL('/fr/home-connected');
  await page.goBack();
  // The module is off.
  await follow('/fr/store-locator');
  await expect(page).toHaveURL('/fr/faq');
  await expect(page.getByRole('heading', { name: 'Liens' })).toBeVisible();
});

test('a link in a text of the programme opens its page without a reload', async ({ page }) => {
  await page.goto('/fr/faq');
  // A property of `window` is lost when a document loads, so finding it after the click proves
  // that the app changed the page itself.
  await page.evaluate(() => Object.assign(window, { isSameLoad: true }));
  await page.locator('article a[href^="/fr/"]').first().click();
  await expect(page).not.toHaveURL(/faq/);
  expect(await page.evaluate(() => 'isSameLoad' in window)).toBe(true);
});

test('the browser’s Back never opens a missing page again', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/faq');
  const content = {
    title: 'Liens',
    content: '<p><a href="/fr/partner-detail/nobody">Partenaire</a></p>',
  };
  sandbox.answer('/api/fr/:key/program/get_page/8', { code: 1, content });
  // The first load already fetched the old text; only a new load shows the link.
  await page.reload();
  await page.getByRole('link', { name: 'Partenaire', exact: true }).click();
  await expect(page).toHaveURL('/fr/not-found');
  await expect(page).toHaveTitle(/^Page introuvable \| /);
  // If the partner's address were still in the history, Back would open it and end on the
  // not-found page again.
  await page.goBack();
  await expect(page).toHaveURL('/fr/faq');
  await expect(page).toHaveTitle(/^Liens \| /);
});

test('after a sign-in on the way to a page, Back leads home', async ({ page }) => {
  await page.goto('/fr/account/favorite-list');
  await page.getByRole('link', { name: 'Me connecter' }).click();
  await sendPassword(page, demoMember.email);
  await expect(page).toHaveURL('/fr/account/favorite-list');
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  // The sign-in must leave no entry, so Back skips it and reaches the members' home page.
  await page.goBack();
  await expect(page).toHaveURL('/fr/home-connected');
});

test('links of the not-found page work after an address in an unknown language', async ({
  page,
  sandbox,
}) => {
  await visit(page, sandbox, '/fr/faq');
  // "/not-found" carries no language, so its links have to fall back on the French of the earlier
  // visit, not on "de".
  await page.goto('/de/faq');
  await expect(page).toHaveURL('/not-found');
  await page.getByRole('main').getByRole('link').first().click();
  await expect(page).toHaveURL('/fr/home-connected');
});
