import type { Page } from '@playwright/test';
import { captcha } from '../sandbox/captcha';
import { mails } from '../sandbox/mails';
import { expect, expectAccessible, test } from './fixtures';

const EMAIL = 'lotte.peeters@example.com';

/** The form for a new password, and the one for a link that signs in. */
const formsOf = (page: Page) => {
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

test('a visitor asks for both links, each in its own form', async ({ page, sandbox }) => {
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
  await expect(password.part.getByRole('alert')).toContainText('Réessayez');
  await expect(password.email).toHaveValue(EMAIL);
  await password.email.press('End');
  await password.email.press('Backspace');
  await expect(password.part.getByRole('alert')).toBeHidden();

  await password.email.fill(EMAIL);
  await password.email.press('Enter');
  await expect(page.getByText('Regardez votre boîte mail.')).toBeVisible();
  await expect(page.getByRole('link', { name: 'Retour à l’accueil' })).toBeVisible();

  await magic.email.fill(EMAIL);
  await magic.send.click();
  await expect(page.getByText('Votre lien est en route.')).toBeVisible();
  await expectAccessible(page);
  expect(sandbox.of(mails).map(({ to }) => to)).toEqual([EMAIL, EMAIL]);
});

test('a challenge that is closed gives the form back, and the next one counts', async ({
  page,
  sandbox,
}) => {
  sandbox.of(captcha).challenge = true;
  await page.goto('/fr/forgotten-password');
  const { password } = formsOf(page);
  const challenge = page.locator('iframe[title="Captcha"]');
  await password.email.fill(EMAIL);
  await password.send.click();
  await expect(challenge).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(challenge).toBeHidden();
  await expect(password.send).toHaveAttribute('aria-busy', 'false');
  expect(sandbox.of(mails)).toEqual([]);

  await password.send.click();
  await challenge.last().contentFrame().getByRole('button', { name: 'arbre' }).click();
  await expect(page.getByText('Regardez votre boîte mail.')).toBeVisible();
  expect(sandbox.of(mails)).toHaveLength(1);
});
