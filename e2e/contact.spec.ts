/*
 * Fills in and sends the contact form, and checks that a message is kept until it has arrived, but
 * not for another person. `fillIn` writes one known text, `expectKept` recognises it after a
 * failed send, and the sandbox's mails show what was delivered. Failures are arranged before the
 * click that meets them, usually for a limited number of requests, so that a second try can
 * succeed. The remaining tests cover the checks on the fields, the list of reasons and a tab that
 * closes on Back.
 */
import type { Page } from '@playwright/test';
import { captcha } from '../sandbox/captcha';
import { mails } from '../sandbox/mails';
import { expect, expectAccessible, sendPassword, test, visit } from './fixtures';

const requests = '/api/fr/:key/program/contact_support';

async function fillIn(page: Page): Promise<void> {
  await page.getByLabel('Sujet').selectOption('Une offre');
  await page.getByLabel('Votre adresse e-mail').fill('an@example.com');
  // The accents and the "&" are there on purpose: the form is sent URL-encoded, where a bare "&"
  // would end the message after "Liège".
  await page.getByLabel('Votre message').fill('Le code ne passe pas à Liège & à Namur.');
}

const send = (page: Page) => page.getByRole('button', { name: 'Envoyer' });

async function expectKept(page: Page): Promise<void> {
  await expect(page.getByRole('status')).toContainText('Votre message n’est pas parti.');
  // A select reports the value of its option, not its label. "Une offre", chosen in `fillIn`, has
  // the value "2".
  await expect(page.getByLabel('Sujet')).toHaveValue('2');
  await expect(page.getByLabel('Votre message')).toHaveValue(/Liège & à Namur/);
}

test('a visitor sends a message to the programme', async ({ page, sandbox }) => {
  await page.goto('/fr/contact');
  await expectAccessible(page);
  // With an array, `toHaveText` requires the same number of options in the same order, including
  // the prompt at the top.
  await expect(page.getByRole('option')).toHaveText([
    'De quoi s’agit-il ?',
    ...['Mon compte', 'Ma carte', 'Une offre', 'Une commande', 'Autre chose'],
  ]);
  await fillIn(page);
  await send(page).click();

  // Being in the document is not enough: the thanks must be within the visible part of the page
  // after sending.
  await expect(page.getByText('Merci ! Votre message est bien arrivé.')).toBeInViewport();
  await expect(send(page)).toBeHidden();
  // The array must have exactly this length, so a message sent twice would fail. Further
  // properties of the mail are ignored.
  expect(sandbox.of(mails)).toMatchObject([
    {
      from: 'an@example.com',
      subject: 'Une offre',
      text: 'Le code ne passe pas à Liège & à Namur.',
    },
  ]);
  await page.getByRole('link', { name: 'Retour à l’accueil' }).click();
  await expect(page).toHaveURL(/\/fr$/);
});

test('a message survives a look at the terms, but not the member', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/contact');
  await fillIn(page);
  await page.getByRole('link', { name: 'Conditions générales' }).click();
  await expect(page).toHaveURL(/terms/);
  await page.goBack();
  await expect(page.getByLabel('Sujet')).toHaveValue('2');
  await expect(page.getByLabel('Votre message')).toHaveValue(/Liège & à Namur/);

  await page.getByRole('button', { name: 'Mon compte' }).click();
  await page.getByRole('button', { name: 'Se déconnecter' }).click();
  // Signing out navigates by itself. Going back before that has finished would start from the
  // wrong history entry.
  await expect(page).toHaveURL('/fr');
  await page.goBack();
  // The same step back that restored the text above must now show an empty field, since the member
  // who wrote it has left.
  await expect(page.getByLabel('Votre message')).toHaveValue('');
});

test('a message that the end of the session interrupts waits for the same member', async ({
  page,
  sandbox,
}) => {
  // Two refusals, one for each call of `interrupt`. Both sends fail as if the session had expired.
  sandbox.fail(requests, 401, { times: 2, body: { message: 'Invalid JWT Token' } });
  await visit(page, sandbox, '/fr/contact');
  const message = page.getByLabel('Votre message');
  // Needs the contact form to be open. It ends on the home page for members, so the caller has to
  // return to the form to see what was kept.
  const interrupt = async (next: string) => {
    await fillIn(page);
    await send(page).click();
    await expect(page.getByText('Votre session a pris fin.')).toBeVisible();
    await page.getByRole('link', { name: 'Me connecter' }).click();
    await sendPassword(page, next);
    await expect(page).toHaveURL('/fr/home-connected');
  };
  const contact = page.getByRole('link', { name: 'Question ou suggestion' });
  await interrupt('lotte.peeters@example.com');
  await page.getByRole('button', { name: 'Nous écrire' }).click();
  await contact.click();
  await expect(message).toHaveValue(/Liège & à Namur/);

  // Now someone else signs in after the interruption. The text is written again by `fillIn` and
  // must not appear for this member.
  await interrupt('karim.benali@example.com');
  // This member has not answered the cookie question on this device, and its dialog comes before
  // the footer can be used.
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  // The footer's menu is still open.
  await contact.click();
  await expect(message).toHaveValue('');
});

test('Back returns from a tab that the site has opened', async ({ page }) => {
  await page.goto('/fr/contact');
  // The wait for the new tab has to be running before the click, or the tab could open unnoticed.
  // The wait for its closing below follows the same rule.
  const [answers] = await Promise.all([
    page.context().waitForEvent('page'),
    page
      .getByRole('main')
      .getByRole('link', { name: /questions|réponses/i })
      .click(),
  ]);
  await answers.setViewportSize({ width: 390, height: 750 });
  await Promise.all([
    answers.waitForEvent('close'),
    answers.getByRole('button', { name: 'Retour' }).first().click(),
  ]);
});

test('the contact form shows missing fields, in Dutch too', async ({ page }) => {
  await page.goto('/nl/contact');
  await expectAccessible(page);
  const button = page.getByRole('button', { name: 'Versturen' });
  // An error appears when the focus leaves a field. Only the subject has been left so far, so the
  // text is found once; two matches would make the assertion fail.
  await page.getByLabel('Onderwerp').focus();
  await page.getByLabel('Uw e-mailadres').focus();
  await expect(page.getByText('Vul dit veld in.')).toBeVisible();
  // Filling the message takes the focus out of the e-mail field, which brings up the error for the
  // address.
  await page.getByLabel('Uw bericht').fill('Dag');
  await expect(page.getByText('Dit e-mailadres lijkt niet te kloppen.')).toBeVisible();
  // An address without a dot in its domain passes a browser's own check of e-mail fields, but the
  // form must refuse it. With the subject chosen next, the address is the only thing that keeps
  // the button disabled.
  await page.getByLabel('Uw e-mailadres').fill('an@example');
  await page.getByLabel('Onderwerp').selectOption('Mijn kaart');
  await expect(button).toBeDisabled();
  await page.getByLabel('Uw e-mailadres').fill('an@example.com');
  await expect(button).toBeEnabled();
});

test('a closed captcha keeps the message for another try', async ({ page, sandbox }) => {
  sandbox.of(captcha).challenge = true;
  await page.goto('/fr/contact');
  await fillIn(page);
  await send(page).click();
  // Several frames can have this title, and the last one holds the pictures to choose from.
  const challenge = page.frameLocator('iframe[title="Captcha"]').last();
  await expect(challenge.getByRole('button', { name: 'arbre' })).toBeVisible();
  await expect(send(page)).toBeDisabled();
  await page.keyboard.press('Escape');
  await expectKept(page);
  // Closing the challenge must stop the send before any request leaves, not merely show an error.
  expect(sandbox.received(requests)).toHaveLength(0);

  // The form is not filled in again: the second try sends the text that was kept.
  await send(page).click();
  await challenge.getByRole('button', { name: 'arbre' }).click();
  await expect(page.getByRole('status')).toContainText('Merci !');
  expect(sandbox.of(mails)).toHaveLength(1);
});

// A status of 200 does not prove success. The second case has code 2 in its body and must be
// treated like the error 500.
for (const [failure, status, body] of [
  ['an error', 500, undefined],
  ['a refusal that comes as a success', 200, { code: 2, message_code: 'user.error.invalid' }],
] as const) {
  test(`a send that ends with ${failure} keeps the message for another try`, async ({
    page,
    sandbox,
  }) => {
    // Only the first request fails, so the same text gets through on the second click and exactly
    // one mail exists at the end.
    sandbox.fail(requests, status, { times: 1, body });
    await page.goto('/fr/contact');
    await fillIn(page);
    await send(page).click();
    await expectKept(page);
    await send(page).click();
    await expect(page.getByRole('status')).toContainText('Merci !');
    expect(sandbox.of(mails)).toHaveLength(1);
  });
}

test('reasons are sorted by label', async ({ page, sandbox }) => {
  const labels = ['Prix', null, 'carte', 'Avis', 'Carte'];
  // The position in the list becomes the id. By label, the expected order of ids is 3, 2, 4, 0, 1:
  // case does not separate "carte" from "Prix", as a plain comparison of characters would, and the
  // missing label comes last as an empty text.
  const reasons = labels.map((label, id) => ({ id, suggestion_reason: { label } }));
  sandbox.answer('/api/fr/:key/suggestion-program-reasons', reasons);
  await page.goto('/fr/contact');
  await expect(page.getByRole('option')).toHaveText([
    'De quoi s’agit-il ?',
    ...['Avis', 'carte', 'Carte', 'Prix', ''],
  ]);
});

// The second body is the JSON value null with a successful status, which the form must survive as
// it does an error.
for (const [reasons, status, rawBody] of [
  ['a failure', 500, undefined],
  ['an empty answer', 200, 'null'],
] as const) {
  test(`the form has no reason field after ${reasons}`, async ({ page, sandbox }) => {
    sandbox.fail('/api/fr/:key/suggestion-program-reasons', status, { rawBody });
    await page.goto('/fr/contact');
    await expect(page.getByLabel('Sujet')).toHaveCount(0);
    await page.getByLabel('Votre adresse e-mail').fill('an@example.com');
    await page.getByLabel('Votre message').fill('Bonjour');
    await send(page).click();
    await expect(page.getByRole('status')).toContainText('Merci !');
    // The pattern is anchored at both ends, so no parameter for a reason may be sent, not even an
    // empty one. `%5B` and `%5D` are the encoded brackets of `suggestion[email]`.
    expect(sandbox.received(requests)[0].rawBody).toMatch(
      /^suggestion%5Bemail%5D=an%40example.com&message=Bonjour&recaptcha=[\w-]+&apikey=\w+$/,
    );
  });
}
