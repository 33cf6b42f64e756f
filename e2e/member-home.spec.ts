import { definitions } from '../sandbox/programme-definition';
import { expect, expectAccessible, test } from './fixtures';

// These pages are long: reading all of them for accessibility takes a busy machine a while.
test.slow();

test('a member comes home to slides, selections and partners', async ({ page, sandbox }) => {
  await sandbox.signIn(page);
  await page.goto('/fr');
  await expect(page).toHaveURL('/fr/home-connected');
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Bonjour Lotte');
  for (const title of ['La sélection du mois', 'Ce qui compte pour vous', 'Rien que pour vous']) {
    await expect(page.getByRole('heading', { name: title })).toBeVisible();
  }
  await expect(page.getByText('186,40 €')).toBeVisible();
  await expectAccessible(page);

  await page.getByRole('button', { name: '3 / 3' }).click();
  await page.getByRole('link', { name: 'Acheter mes billets' }).click();
  await expect(page).toHaveURL('/fr/quvo-shop');
  const visits = () => JSON.stringify(sandbox.received('/tracker/tracker').map(({ body }) => body));
  await expect.poll(visits).toMatch(/Nav_10.*park\.svg/);
});

test('every way into the catalogue keeps its filter', async ({ page, sandbox }) => {
  await sandbox.signIn(page);
  await page.goto('/nl/home-connected');
  await page.getByRole('button', { name: 'Alles aanvaarden' }).click();
  const link = (name: string) => page.getByRole('main').getByRole('link', { name });
  await link('Reizen').first().click();
  await expect(page).toHaveURL(/partner-catalog\/category\/\d+\?.*source=homeConnected/);
  await page.goBack();
  await link('In de winkel').click();
  await expect(page).toHaveURL(/filters=webshop/);
  await page.goBack();
  await link('Belgisch gemaakt').first().click();
  await expect(page).toHaveURL(/tags=\d+.*source=home-connected/);
});

test('an address leads to the map of partners, which begins there', async ({ page, sandbox }) => {
  await sandbox.signIn(page);
  await page.goto('/fr/home-connected');
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  const search = page.getByRole('combobox');
  await search.fill('nam');
  await search.press('ArrowDown');
  await expect(page.getByRole('option', { name: /Namur/ })).toHaveAttribute(
    'aria-selected',
    'true',
  );
  await search.press('Enter');
  await expect(page).toHaveURL('/fr/store-locator');
});

test('what does not come leaves the rest of the home in place', async ({ page, sandbox }) => {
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
  fr.webSettings.slider.pics = [];
  await sandbox.signIn(page);
  await page.goto('/fr/home-connected');
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  await expect(page.getByRole('heading', { name: 'De quoi avez-vous envie ?' })).toBeVisible();
  await expect(
    page.getByRole('heading', { name: 'Vous les avez regardés récemment' }),
  ).toBeHidden();
  await expect(page.locator('app-carousel')).toHaveCount(0);
});
