/*
 * Drives the start page of a signed-in member in a real browser, against a sandbox whose API can
 * be told to fail. The first test signs in and accepts the cookies by hand, while the others reach
 * the page through visit. Links are judged by the address they lead to, and the test then goes
 * back to try the next one. The last test sets its failures and changes the programme definition
 * before it opens the page, because both have to be in place when the page loads.
 */
import { definitions } from '../sandbox/programme-definition';
import { expect, expectAccessible, test, visit } from './fixtures';
import { saved } from './paying';

// Accessibility checks of long pages need more time on a busy machine.
test.slow();

test('the member home shows slides, selections and partners', async ({ page, sandbox }) => {
  await sandbox.signIn(page);
  await page.goto('/fr');
  await expect(page).toHaveURL('/fr/home-connected');
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Bonjour Lotte');
  for (const title of ['La sélection du mois', 'Ce qui compte pour vous', 'Rien que pour vous']) {
    await expect(page.getByRole('heading', { name: title })).toBeVisible();
  }
  await expect(page.getByText(saved(sandbox))).toBeVisible();
  await expectAccessible(page);

  await page.getByRole('button', { name: '3 / 3' }).click();
  await page.getByRole('link', { name: 'Acheter mes billets' }).click();
  await expect(page).toHaveURL('/fr/quvo-shop');
  // A function, so that every poll reads the events received by then. In the joined JSON text the
  // pattern needs Nav_10 to come before park.svg.
  const visits = () => JSON.stringify(sandbox.received('/tracker/tracker').map(({ body }) => body));
  await expect.poll(visits).toMatch(/Nav_10.*park\.svg/);
});

test('links into the catalogue set its filters', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/nl/home-connected');
  const link = (name: string) => page.getByRole('main').getByRole('link', { name });
  await link('Reizen').first().click();
  // The source is spelled homeConnected here, but home-connected in the link with tags further
  // down.
  await expect(page).toHaveURL(/partner-catalog\/category\/\d+\?.*source=homeConnected/);
  await page.goBack();
  await link('In de winkel').click();
  await expect(page).toHaveURL(/filters=webshop/);
  await page.goBack();
  await link('Belgisch gemaakt').first().click();
  await expect(page).toHaveURL(/tags=\d+.*source=home-connected/);
});

test('an address opens the map of partners at that place', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/home-connected');
  const search = page.getByRole('combobox');
  const namur = page.getByRole('option', { name: /Namur/ });
  await search.fill('nam');
  // ArrowDown can select only an option that is already listed, so the test waits for it first.
  await expect(namur).toBeVisible();
  await search.press('ArrowDown');
  await expect(namur).toHaveAttribute('aria-selected', 'true');
  await search.press('Enter');
  await expect(page).toHaveURL('/fr/store-locator');
});

test('the member home still works when parts fail to load', async ({ page, sandbox }) => {
  for (const path of [
    'program/selections/*',
    'program/tags',
    'user/custom-content/*',
    'user/savings/total',
    'partner/user-last-seen',
  ]) {
    sandbox.fail(`/api/fr/:key/${path}`);
  }
  const { fr } = sandbox.of(definitions);
  // The definition has to change before the visit. An empty list of slides must leave no carousel
  // element at all, which is why the end of the test counts elements instead of checking that one
  // is hidden.
  fr.webSettings.slider.pics = [];
  await visit(page, sandbox, '/fr/home-connected');
  await expect(page.getByRole('heading', { name: 'De quoi avez-vous envie ?' })).toBeVisible();
  await expect(
    page.getByRole('heading', { name: 'Vous les avez regardés récemment' }),
  ).toBeHidden();
  await expect(page.locator('app-carousel')).toHaveCount(0);
});
