/*
 * Drives the French pages for a forgotten password, a mailed reset link, changed terms and an
 * invitation, in a real browser against the sandbox API. The tests act through `page` and use the
 * `sandbox` fixture to make answers fail, to read the mails and to see which requests came in.
 * Where a mailed link is needed, control goes from the request form through the mail list to the
 * reset page, so the confirmation text has to be awaited before the mails are read. Routes set on
 * `page` work between the browser and the sandbox: they can lose an answer after the request has
 * taken effect.
 */
import type { Page } from '@playwright/test';
import { captcha } from '../sandbox/captcha';
import { mails } from '../sandbox/mails';
import { expect, expectAccessible, test } from './fixtures';

const EMAIL = 'lotte.peeters@example.com';
/**
 * The `+`, `&` and `=` mean something in a form-encoded body: unescaped, the `+` would arrive as a
 * space and the `&` would end the value. The reset test signs in with the same text afterwards.
 */
const NEW_PASSWORD = 'Vélo+rouge&7=oui';

/** The form for a new password, and the one for a link that signs in. */
const formsOf = (page: Page) => {
  // The page holds two forms with a textbox each, so a form is picked by the button it contains.
  // Names match as parts of a text, and neither of the two button names is part of the other.
  // Locators are looked up at each use, so the result can be kept while the page changes.
  const form = (button: string) => {
    const part = page.locator('form', { has: page.getByRole('button', { name: button }) });
    return {
      part,
      email: part.getByRole('textbox'),
      send: part.getByRole('button', { name: button }),
    };
  };
  return { password: form('Recevoir le lien'), magic: form('Recevoir un lien de connexion') };
};

test('visitors request a password link or a sign-in link', async ({ page, sandbox }) => {
  await page.goto('/fr/forgotten-password');
  const { password, magic } = formsOf(page);
  await expectAccessible(page);

  await expect(password.send).toBeDisabled();
  await password.email.fill('lotte');
  await password.email.blur();
  await expect(password.part).toContainText('Cette adresse e-mail ne semble pas correcte.');
  await expect(password.send).toBeDisabled();

  sandbox.fail('/api/fr/:key/user/get_password_link', 400, {
    body: { message_code: 'recaptcha.error.invalid' },
    times: 1,
  });
  await password.email.fill(EMAIL);
  await password.send.click();
  await expect(password.part.getByRole('alert')).toContainText('humain. Réessayez');
  await expect(password.email).toHaveValue(EMAIL);
  // Removes the last character, which leaves an address ending in `.co`. That edit alone has to
  // clear the alert, so the full address is filled in again before the next send.
  await password.email.press('End');
  await password.email.press('Backspace');
  await expect(password.part.getByRole('alert')).toBeHidden();

  await password.email.fill(EMAIL);
  await password.email.press('Enter');
  await expect(page.getByRole('paragraph').filter({ hasText: 'Regardez' })).toBeFocused();
  await expect(page.getByRole('link', { name: 'Retour à l’accueil' })).toBeVisible();

  await magic.email.fill(EMAIL);
  await magic.send.click();
  await expect(page.getByText('Votre lien est en route.')).toBeVisible();
  await expectAccessible(page);
  // Three sends, but two mails: the first send got the 400, then the password form and the sign-in
  // form had one success each.
  expect(sandbox.of(mails).map(({ to }) => to)).toEqual([EMAIL, EMAIL]);
});

test('after a closed captcha, the form can be sent again', async ({ page, sandbox }) => {
  sandbox.of(captcha).challenge = true;
  await page.goto('/fr/forgotten-password');
  const { password } = formsOf(page);
  const challenge = page.locator('iframe[title="Captcha"]');
  await password.email.fill(EMAIL);
  await password.send.click();
  await expect(challenge).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(challenge).toBeHidden();
  // This waits until the form is idle again. The mail check below looks once and does not retry,
  // so without the wait an empty list could just mean that it looked too early.
  await expect(password.send).toHaveAttribute('aria-busy', 'false');
  expect(sandbox.of(mails)).toEqual([]);

  await password.send.click();
  // The closed challenge may still be in the page, hidden. `last()` takes the later frame and
  // keeps the locator from failing on two matches.
  await challenge.last().contentFrame().getByRole('button', { name: 'arbre' }).click();
  await expect(page.getByText('Regardez votre boîte mail.')).toBeVisible();
  expect(sandbox.of(mails)).toHaveLength(1);
});

test('the mailed link sets a new password', async ({ page, sandbox }) => {
  await page.goto('/fr/forgotten-password');
  const { password } = formsOf(page);
  // Capitals and outer spaces go in, and the mail has to be addressed to the plain lower-case
  // form.
  await password.email.fill(` ${EMAIL.toUpperCase()} `);
  await password.send.click();
  await expect(page.getByText('Regardez votre boîte mail.')).toBeVisible();
  const [{ to, link }] = sandbox.of(mails);
  expect(to).toBe(EMAIL);

  await page.goto(link?.path ?? '');
  const first = page.getByLabel('Nouveau mot de passe');
  const second = page.getByLabel('Confirmation');
  const save = page.getByRole('button', { name: 'Enregistrer' });
  await expectAccessible(page);
  // 5 and 7 characters, both under the minimum of 8.
  await first.fill('short');
  await second.fill('shorter');
  await second.blur();
  await expect(page.getByText('Choisissez au moins 8 caractères').last()).toBeVisible();
  // The two fields agree for a moment, as both hold `short`. Changing the first one then causes
  // the mismatch, so the comparison has to react to either field and not just to the confirmation.
  await second.fill('short');
  await first.fill(NEW_PASSWORD);
  await expect(page.getByText(/doivent être identiques/).first()).toBeVisible();
  await expect(save).toBeDisabled();
  await second.fill(NEW_PASSWORD);
  await save.click();
  await expect(page.getByText('votre nouveau mot de passe est en place')).toBeFocused();

  const [{ rawBody }] = sandbox.received('/api/fr/user/password_reset');
  // The exact list of names shows that the confirmation is not sent along. Repeated names would
  // stay in the list, so a field sent twice fails here too.
  expect([...new URLSearchParams(rawBody).keys()].sort()).toEqual(['apikey', 'key', 'password']);

  await page.goto('/fr/login');
  await page.getByLabel('Adresse e-mail').fill(EMAIL);
  await page.getByRole('textbox', { name: 'Mot de passe' }).fill(NEW_PASSWORD);
  await page.getByRole('button', { name: 'Me connecter' }).click();
  await expect(page).toHaveURL('/fr/home-connected');
});

test('after a lost answer, the new password can be tried', async ({ page, sandbox }) => {
  await page.goto('/fr/forgotten-password');
  const { password } = formsOf(page);
  await password.email.fill(EMAIL);
  await password.send.click();
  await expect(page.getByText('Regardez votre boîte mail.')).toBeVisible();
  await page.route('**/password_reset', async (route) => {
    // The request reaches the sandbox and changes the password; then the browser is told that the
    // connection failed.
    await route.fetch();
    await route.abort();
  });
  await page.goto(sandbox.of(mails)[0].link?.path ?? '');
  await page.getByLabel('Nouveau mot de passe').fill(NEW_PASSWORD);
  await page.getByLabel('Confirmation').fill(NEW_PASSWORD);
  const save = page.getByRole('button', { name: 'Enregistrer' });
  const note = page.getByRole('alert').filter({ hasText: 'peut-être déjà enregistré' });
  await save.click();
  await expect(note).toBeVisible();
  await page.unroute('**/password_reset');
  // The link is used up.
  await save.click();
  await expect(save).toBeDisabled();
  await note.getByRole('link', { name: 'Me connecter' }).click();
  await expect(page).toHaveURL('/fr/login');
});

// The body is the same for both: a refusal has to be recognised by its `code`, even under a status
// that means success.
for (const status of [400, 200]) {
  test(`a link refused with status ${status} leads to a new one, and not back`, async ({
    page,
    sandbox,
  }) => {
    sandbox.fail('/api/fr/user/password_reset', status, { body: { code: 2 } });
    // Puts a known page into the history. The refused reset page has to be replaced, not followed,
    // by the request form; otherwise going back would return to the dead link instead of the
    // contact page.
    await page.goto('/fr/contact');
    await page.goto('/fr/forgot-password/expired');
    await page.getByLabel('Nouveau mot de passe').fill(NEW_PASSWORD);
    await page.getByLabel('Confirmation').fill(NEW_PASSWORD);
    await page.getByRole('button', { name: 'Enregistrer' }).click();
    await expect(page).toHaveURL(/\/fr\/forgotten-password$/);
    await expect(formsOf(page).password.email).toBeVisible();
    await page.goBack();
    await expect(page).toHaveURL(/\/fr\/contact$/);
  });
}

test('after a failure, only the remaining terms are accepted again', async ({ page, sandbox }) => {
  await sandbox.signIn(page, 'karim.benali@example.com');
  await page.goto('/fr/accept-cgu');
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  const terms = page.getByRole('link', { name: 'Conditions de votre courtier' });
  // The wait for the popup starts before the click, or a quick popup could be missed.
  const [document] = await Promise.all([page.waitForEvent('popup'), terms.click()]);
  await expect
    .poll(() => sandbox.received('/assets/medias/documents/courtier-fr.pdf'))
    .toHaveLength(1);
  await document.close();
  await expectAccessible(page);

  const accept = page.getByRole('button', { name: 'J’accepte et je continue' });
  // Reduces each request to the last part of its path, such as `terms-0`.
  const accepted = () =>
    sandbox.received('/api/fr/:key/cgu/accept/*').map(({ path }) => path.split('/').at(-1));
  sandbox.fail('/api/fr/:key/cgu/accept/terms-0', 503, { times: 1 });
  // The API accepts the others, but its answer is lost.
  await page.route('**/cgu/accept/terms-1', async (route) => {
    await route.fetch();
    await route.abort();
  });
  await accept.click();
  await expect(page.getByRole('alert')).toContainText('réessayez');
  // Sorted, because the two requests may arrive in either order.
  await expect.poll(() => accepted().sort()).toEqual(['terms-0', 'terms-1']);

  await accept.click();
  await expect(page).toHaveURL(/\/fr\/home-connected$/);
  // The first two entries belong to the first press. The route for `terms-1` is still in place, so
  // the page must have found out that these terms were accepted and left them out.
  expect(accepted().slice(2)).toEqual(['terms-0']);
});

test('a visitor with an invitation can open the account, too', async ({ page }) => {
  await page.goto('/sandbox/links');
  const invitation = page.getByRole('row', { name: 'Teaser, to the home' });
  await invitation.getByRole('link', { name: 'French' }).click();
  await page.locator('app-toolbar').getByText('Mon compte').click();
  await page.getByRole('link', { name: 'Mes favoris' }).click();
  await expect(page).toHaveURL('/fr/account/favorite-list');
});
