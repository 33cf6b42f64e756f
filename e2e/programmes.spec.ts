import type { Page } from '@playwright/test';
import { exampleProgrammes, type ExampleName } from '../sandbox/example-programmes';
import { expect, Sandbox, test, visit } from './fixtures';

/** Every programme has this page; each link is followed from here. */
const START = '/fr/contact';

/** Navigates without a reload, like a link. */
const follow = (page: Page, address: string) =>
  page.evaluate((url) => {
    history.pushState(null, '', url);
    dispatchEvent(new PopStateEvent('popstate'));
  }, address);

/** The pages of the site that the current one links to. Texts of the programme (`.prose`) choose their own links. */
const links = (page: Page) =>
  page
    .locator('a[href^="/"]:not([href^="/sandbox/"], .prose a)')
    .evaluateAll((elements) => elements.map((element) => element.getAttribute('href') ?? ''));

/** Groups addresses by page: `/partner-detail/a` and `/partner-detail/b` are one kind. */
const kindOf = (address: string) => {
  const [area, page = ''] = address
    .replace(/^\/(fr|nl)(?=\/|$)/, '')
    .split(/[?#]/)[0]
    .split('/')
    .slice(1);
  return /^(account|cart|quvo-cart|quvo-shop|partner-catalog)$/.test(area)
    ? `${area}/${page}`
    : area;
};

/** Follows one link to each kind of page, and the links found there. Fails if a link opens nothing. */
async function walk(page: Page, sandbox: Sandbox, first: string): Promise<void> {
  const start = page.locator('app-contact-form');
  const found = new Map([[kindOf(first), { address: first, from: 'the beginning' }]]);
  found.set('contact', { address: START, from: '' });
  for (const [kind, { address, from }] of found) {
    if (kind === 'contact') continue;
    await follow(page, START);
    await expect(start).toBeVisible();
    await follow(page, address);
    await expect(start, `The link to ${address} on ${from} opens nothing`).toBeHidden();
    await sandbox.settled(page);
    for (const link of await links(page)) {
      if (!found.has(kindOf(link))) found.set(kindOf(link), { address: link, from: address });
    }
  }
}

for (const name of Object.keys(exampleProgrammes) as ExampleName[]) {
  test(`every link opens a page: ${name}`, async ({ page, sandbox }) => {
    test.setTimeout(300_000);
    sandbox.play(name);
    await page.goto(START);
    await page.getByRole('button', { name: 'J’accepte' }).click();
    await walk(page, sandbox, '/');

    await sandbox.signIn(page);
    await page.goto(START);
    await page.getByRole('button', { name: 'Tout accepter' }).click();
    await walk(page, sandbox, '/home-connected');
  });
}

test('answers of another back end fail no page, and leave no key or "null" on it', async ({
  page,
  sandbox,
}) => {
  test.setTimeout(180_000);
  const failures: string[] = [];
  let address = START;
  page.on('console', (message) => {
    // The browser itself reports refused requests.
    const isOurs = message.type() === 'error' && !message.text().startsWith('Failed to load');
    if (isOurs) failures.push(`${address}: ${message.text()}`);
  });
  sandbox.rewriteAnswers();
  await visit(page, sandbox, START);
  for (const path of [
    ...[
      'home-connected',
      'partner-catalog',
      'partner-detail/thermes-de-la-vesdre',
      'store-locator',
    ],
    ...['quvo-shop', 'quvo-shop/family/cinema/310', 'quvo-shop/product/trousse-du-bricoleur/9021'],
    ...['cart/list', 'quvo-cart/detail', 'quvo-cart/delivery', 'quvo-cart/summary'],
    ...['account', 'account/orders', 'account/attestation', 'account/personal-information'],
    ...['account/optin-list', 'account/favorite-list', 'account/point-historic'],
  ]) {
    address = `/fr/${path}`;
    await follow(page, address);
    await expect(page.locator('app-contact-form')).toBeHidden();
    await sandbox.settled(page);
    await expect(page).toHaveURL(({ pathname }) => pathname === address);
    const text = await page.locator('body').innerText();
    const odd = [...text.split('\n'), ...(await links(page))].filter((line) =>
      /\bnull\b|undefined|NaN|\[object|ZELBO\.|Réessayer/.test(line),
    );
    failures.push(...odd.map((line) => `${address}: ${line}`));
  }
  expect(failures).toEqual([]);

  // The member has accepted the newsletter, which this back end writes as "1".
  await follow(page, '/fr/account/optin-list');
  await expect(
    page.locator('app-optin-list').getByRole('radio', { name: 'Oui' }).first(),
  ).toBeChecked();
  // So does it for a family of dated tickets.
  await follow(page, '/fr/quvo-shop/family/parc/323');
  await expect(
    page.getByRole('main').getByRole('button', { name: 'Quand venez-vous' }),
  ).toBeVisible();
});
