/*
 * Covers the ways in for members and card holders: signing in, replacing an expired card, passing
 * a captcha and starting a registration. The tests take their fields and buttons from loginPage,
 * which finds them by their wording in the chosen language, and alter sandbox state to provoke the
 * rarer cases.
 */
import type { Page } from '@playwright/test';
import { captcha } from '../sandbox/captcha';
import { demoMember } from '../sandbox/demo-member';
import { renewTokens } from '../sandbox/renewal';
import { expect, expectAccessible, test } from './fixtures';

const PASSWORD = demoMember.password;
const NEW_CARD = '4820170000090010';

const wording = {
  fr: {
    email: 'Adresse e-mail',
    password: 'Mot de passe',
    signIn: 'Me connecter',
    refused: 'L’adresse e-mail ou le mot de passe n’est pas correct.',
    card: 'Numéro de carte',
    next: 'Continuer',
  },
  nl: {
    email: 'E-mailadres',
    password: 'Wachtwoord',
    signIn: 'Aanmelden',
    refused: 'Het e-mailadres of het wachtwoord klopt niet.',
    card: 'Kaartnummer',
    next: 'Verder',
  },
};

/**
 * Returns locators, which search the page anew at each use, so they can be made once and kept
 * while the form changes. Names are exact, since 'Numéro de carte' is also part of the field name
 * in the dialog for expired cards.
 */
function loginPage(page: Page, language: keyof typeof wording = 'fr') {
  const words = wording[language];
  const box = (name: string) => page.getByRole('textbox', { name, exact: true });
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  return {
    email: box(words.email),
    password: box(words.password),
    signIn: button(words.signIn),
    card: box(words.card),
    next: button(words.next),
    refusal: page.getByRole('alert').getByText(words.refused),
  };
}

for (const language of ['fr', 'nl'] as const) {
  test(`a member signs in by keyboard alone, at the second try (${language})`, async ({ page }) => {
    // The return address has a query of its own, so it is encoded to stay one parameter. The test
    // ends there after signing in.
    await page.goto(
      `/${language}/login?r=${encodeURIComponent(`/${language}/partner-search?keywords=zoo`)}`,
    );
    const { email, password, signIn, refusal } = loginPage(page, language);
    await expect(signIn).toBeDisabled();
    await expectAccessible(page);

    await email.focus();
    // The leading space and the capitals are deliberate: the field must hold the address trimmed
    // and in lower case after the attempt.
    await page.keyboard.type(' Lotte.Peeters@example.com');
    await page.keyboard.press('Tab');
    await expect(password).toBeFocused();
    await page.keyboard.type('Welcome-2025');
    await page.keyboard.press('Enter');
    await expect(refusal).toBeVisible();
    await expect(signIn).toBeDisabled();
    await expect(email).toHaveValue('lotte.peeters@example.com');
    await expectAccessible(page);

    // Replaces just the last character, so the form must keep both the password and the focus
    // after a refusal. Any edit hides the message and enables the button again.
    await page.keyboard.press('Backspace');
    await expect(refusal).toBeHidden();
    await page.keyboard.type('4');
    await expect(signIn).toBeEnabled();
    await page.keyboard.press('Enter');
    await expect(page).toHaveURL(`/${language}/partner-search?keywords=zoo`);
  });
}

test('a member with an expired card enters the new number and is signed in', async ({
  page,
  sandbox,
}) => {
  await page.goto('/fr/login');
  const { email, password, signIn } = loginPage(page);
  await email.fill('sofie.claes@example.com');
  await password.fill(PASSWORD);
  await signIn.click();

  const dialog = page.getByRole('dialog', { name: 'Votre carte est arrivée à échéance' });
  const number = dialog.getByRole('textbox', { name: 'Nouveau numéro de carte' });
  const submit = dialog.getByRole('button', { name: 'Activer ma nouvelle carte' });
  await expect(submit).toBeDisabled();
  await expectAccessible(page);
  await number.fill('4820170000090093');
  await submit.click();
  await expect(dialog.getByRole('alert')).toContainText('Nous ne connaissons pas ce numéro');
  // The refused number stays blocked until it is changed.
  await expect(submit).toBeDisabled();

  // The token runs out while the member fetches the card.
  sandbox.of(renewTokens).clear();
  await number.fill(NEW_CARD);
  await number.press('Enter');
  await dialog.getByRole('link', { name: 'Me connecter' }).click();
  await expect(dialog).toBeHidden();
  // Only the button is pressed, so the form must have kept the address and password while the
  // dialog was open.
  await signIn.click();
  await number.fill(NEW_CARD);
  await submit.click();
  await expect(page.getByRole('dialog')).toContainText('Votre nouvelle carte est active.');
  const access = page.getByRole('button', { name: 'Entrer dans le club' });
  await expect(access).toBeFocused();
  await access.press('Enter');
  await expect(page).toHaveURL('/fr/home-connected');
});

test('after a closed captcha, the form can be sent again', async ({ page, sandbox }) => {
  // Set before the page opens, so that signing in brings up a picture challenge.
  sandbox.of(captcha).challenge = true;
  await page.goto('/fr/login');
  const { email, password, signIn } = loginPage(page);
  const challenge = page.locator('iframe[title="Captcha"]');
  await email.fill(demoMember.email);
  await password.fill(PASSWORD);
  await signIn.click();
  await expect(challenge).toBeVisible();
  await expect(signIn).toHaveAttribute('aria-busy', 'true');
  await page.keyboard.press('Escape');
  await expect(signIn).toHaveAttribute('aria-busy', 'false');
  // Closing the challenge must end the attempt before any credentials are sent.
  expect(sandbox.received('/api/login')).toEqual([]);

  await signIn.click();
  // Takes the last frame, because the one from the closed attempt may still be in the page.
  await challenge.last().contentFrame().getByRole('button', { name: 'arbre' }).click();
  await expect(page).toHaveURL('/fr/home-connected');
});

test('a visitor finds the card number, enters it and starts the registration', async ({
  page,
  sandbox,
}) => {
  await page.goto('/fr/login');
  const { card, next } = loginPage(page);
  await page.getByRole('button', { name: 'Où trouver ce numéro ?' }).click();
  const help = page.getByRole('dialog', { name: 'Où trouver le numéro de votre carte ?' });
  const picture = help.getByRole('img');
  await expect(picture).toHaveJSProperty('complete', true);
  // A picture that failed to load also counts as complete, but its natural width is 0.
  await expect(picture).not.toHaveJSProperty('naturalWidth', 0);
  await expectAccessible(page);
  await page.keyboard.press('Escape');
  await expect(help).toBeHidden();

  await card.fill('4820 1700');
  // Leaving the field brings up the message: eight digits are entered where 16 are needed.
  await card.blur();
  await expect(page.getByText('Un numéro de carte compte 16 chiffres.')).toBeVisible();
  await expect(next).toBeDisabled();

  await card.fill('4820170000090093');
  await next.click();
  await expect(
    page.getByRole('alert').getByText('Cette carte est arrivée à échéance'),
  ).toBeVisible();
  await expect(next).toBeDisabled();

  await card.fill(NEW_CARD);
  await next.click();
  await expect(page).toHaveURL('/fr/register/information');

  // Two full numbers are submitted and two Regis_2 events are expected, so the incomplete number
  // must not add one.
  await expect
    .poll(() => sandbox.events('Regis_10', 'Regis_2').map(({ tagId }) => tagId))
    .toEqual(['Regis_10', 'Regis_2', 'Regis_2']);
});
