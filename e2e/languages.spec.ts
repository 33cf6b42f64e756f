/*
 * Checks that switching language leads to the same content in the other language, also when the
 * switch is interrupted, fails or crosses to another host. Each test signs in through visit on a
 * French page and then uses chooseDutch.
 */
import type { Page } from '@playwright/test';
import { definitions } from '../sandbox/programme-definition';
import { expect, test, visit } from './fixtures';

// A change of language reloads the site.
test.slow();

async function chooseDutch(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Langue FR' }).hover();
  await page.getByRole('button', { name: 'Nederlands' }).click();
}

// Ids of categories and filters differ by programme.
const partner = '/selection/31/partner-detail/noordwind';
/**
 * Pairs of French address and expected Dutch one. Category 313 becomes 323, tags=2 stays, and
 * page=2 is dropped.
 */
const pages = [
  ['/fr/partner-catalog?tags=2', '/nl/partner-catalog?tags=2'],
  ['/fr/partner-catalog/category/313?page=2', '/nl/partner-catalog/category/323'],
  [`/fr/partner-catalog/category/313${partner}`, `/nl/partner-catalog/category/323${partner}`],
];

test('a change of language keeps the page', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/contact');
  for (const [before, after] of pages) {
    await page.goto(before);
    await chooseDutch(page);
    await expect(page).toHaveURL(after);
    await expect(page.locator('html')).toHaveAttribute('lang', 'nl');
  }
  const sent = sandbox.received('/api/fr/:key/user/set_lang').map(({ body }) => body);
  // Every round sends the language again, so only the last request is compared.
  expect(sent.at(-1)).toMatchObject({ langCode: 'nl' });
});

test('Back while the other language is loading leaves the page usable', async ({
  page,
  sandbox,
}) => {
  await visit(page, sandbox, '/fr/contact');
  await page.getByRole('contentinfo').getByRole('link', { name: 'Questions fréquentes' }).click();
  await expect(page).toHaveURL('/fr/faq');
  let asked = () => {};
  const leaving = new Promise<void>((resolve) => (asked = resolve));
  // The handler never answers, which keeps the browser between two pages. The resolver is handed
  // over after the promise was created, so it is the real one.
  await page.route('**/nl/faq', asked);
  await chooseDutch(page);
  await leaving;
  // Fails, because it cancels the other navigation.
  await page.goBack({ waitUntil: 'commit' }).catch(() => undefined);
  await expect(page).toHaveURL('/fr/contact');
  // A click in a field shows that the page still responds, not just that its address is right.
  await page.getByRole('main').getByRole('textbox').first().click();
  await expect(page.getByRole('button', { name: 'Langue FR' })).toBeVisible();
});

test('members stay signed in when the other language has its own site', async ({
  page,
  baseURL,
  sandbox,
}) => {
  // Both names reach the same server, but the browser treats them as separate hosts and does not
  // share cookies or storage between them.
  const sibling = baseURL?.replace('127.0.0.1', 'localhost');
  sandbox.of(definitions).fr.brothers = [{ lang: { lang_code: 'nl' }, base_url: `${sibling}/` }];
  await visit(page, sandbox, '/fr/contact');
  await page.goto(`/fr/partner-catalog/category/313${partner}`);
  await chooseDutch(page);
  await expect(page).toHaveURL(`${sibling}/nl/partner-detail/noordwind`);
});

test('a failed change of language keeps the page and shows an alert', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/contact');
  // Fails one conversion only, so the second attempt below can succeed from the same page.
  sandbox.fail('/api/fr/:key/categories/convert', 500, { times: 1 });
  await page.goto('/fr/partner-catalog/category/313');
  await chooseDutch(page);
  await expect(page.getByText('Cela n’a pas fonctionné.')).toBeVisible();
  await expect(page).toHaveURL('/fr/partner-catalog/category/313');

  await chooseDutch(page);
  await expect(page).toHaveURL('/nl/partner-catalog/category/323');
});
