/*
 * Covers the public entrances: the home page, its sign-in variants and errors, the redirect to the
 * identity provider, and the not-found page. Tests that need another programme change the
 * sandbox's definition in place, and the next page load picks it up.
 */
import { definitions } from '../sandbox/programme-definition';
import { expect, expectAccessible, test, visit } from './fixtures';

test('the home links to the sign-in, in both languages', async ({ page }) => {
  await page.goto('/fr');
  await expect(page.getByRole('heading', { level: 1 })).toHaveText(
    'Toute la Belgique vous fait un prix',
  );
  await expectAccessible(page);
  await page.getByRole('link', { name: 'Me connecter' }).click();
  await expect(page).toHaveURL('/fr/login');

  await page.goto('/nl');
  await page.getByRole('link', { name: 'Aanmelden' }).click();
  await expect(page).toHaveURL('/nl/login');
});

test('a programme can send members to its own site to sign in', async ({ page, sandbox }) => {
  const { fr } = sandbox.of(definitions);
  // Enabled, this module swaps the usual sign-in link for one to the programme's own site.
  // Disabled, as set further down, it leaves the block for visitors empty.
  fr.modules['login_type'] = { is_enabled: true, value: { card_activation: false } };
  await page.goto('/fr');
  await expect(page.getByRole('link', { name: 'Me connecter' })).toHaveCount(0);
  await expectAccessible(page);
  await page.getByRole('link', { name: 'Ouvrir mon espace client' }).click();
  await expect(page).toHaveURL('/sandbox/outside/odalie');

  fr.modules['login_type'] = { is_enabled: false, value: null };
  await page.goto('/fr');
  await expect(page.locator('app-home-logged-out')).toBeEmpty();
});

test('the home shows why a sign-in failed', async ({ page }) => {
  // The third code stands for any unknown one: it must give the general message, and its markup
  // must not matter.
  for (const [code, words] of [
    ['not-authorized', 'Ce compte ne donne pas accès au Club'],
    ['invalid-other-state', 'Votre contrat ne donne pas accès'],
    ['<b>anything</b>', 'La connexion n’a pas abouti'],
  ]) {
    // Encoded, so that the brackets and the slash reach the page as part of the code.
    await page.goto(`/fr?error=${encodeURIComponent(code)}`);
    await expect(page.getByRole('alert')).toContainText(words);
  }
});

test('/sso-direct leads to the identity provider', async ({ page, sandbox }) => {
  // Starts with a session, so the end of the test can show that it was dropped.
  await sandbox.signIn(page);
  await page.goto('/fr/sso-direct');
  await expect(page).toHaveURL(/\/sandbox\/identity\/sign-in\?/);
  // The earlier session is gone.
  await page.goto('/fr');
  await expect(page.getByRole('link', { name: 'Me connecter' })).toBeVisible();
});

test('the not-found page links home, for visitors and members', async ({ page, sandbox }) => {
  await page.goto('/nl/nobody-knows-this');
  await expect(page).toHaveURL('/not-found');
  // An array demands exactly these headings in this order. The address has no language, so both
  // appear.
  await expect(page.getByRole('heading', { level: 1 })).toHaveText([
    'Pagina niet gevonden',
    'Page introuvable',
  ]);
  await expectAccessible(page);
  await page.getByRole('link', { name: 'Retourner à l’accueil' }).click();
  await expect(page).toHaveURL('/nl');

  await visit(page, sandbox, '/nl/not-found');
  await page.getByRole('link', { name: 'Terug naar de startpagina' }).click();
  await expect(page).toHaveURL('/nl/home-connected');
});
