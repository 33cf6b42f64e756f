/*
 * Drives the account pages in a browser against a sandbox that plays the API: personal data,
 * password, recommendations, attestation and newsletter. The tests find fields by their French or
 * Dutch labels, act as a member would, and then check the page. Where something is stored, several
 * also read the sandbox's member record, since a success message alone proves little. They rely on
 * its demo data, such as the password "Welcome-2024" and a list of four recommendations.
 */
import { members } from '../sandbox/members';
import { deviceText, expect, expectAccessible, test, visit } from './fixtures';

test('members change their data after entering the password', async ({ page, sandbox }) => {
  // Triples the time limit, as this one flow goes through a refused password, a refused save and a
  // held one.
  test.slow();
  await visit(page, sandbox, '/fr/account');
  await page.getByRole('main').getByRole('link', { name: 'Mes données personnelles' }).click();
  // A locator is looked up again at each use, so `data` still finds the form after the password
  // step has come between.
  const data = page.locator('form', { has: page.locator('#firstname') });
  await expect(data.getByRole('textbox', { name: 'Prénom' })).toBeDisabled();
  await expectAccessible(page);

  await page.getByRole('button', { name: 'Modifier mes données' }).click();
  await expect(page.getByRole('heading', { name: 'Confirmez que c’est bien vous' })).toBeVisible();
  const password = page.getByRole('textbox', { name: 'Mot de passe actuel' });
  await password.fill('not-mine');
  await page.getByRole('button', { name: 'Continuer' }).click();
  const refusal = page.getByText('Ce mot de passe n’est pas le bon.');
  await expect(refusal).toBeVisible();
  // The refusal must go as soon as the text changes, before a new attempt is sent.
  await password.fill('Welcome-2024');
  await expect(refusal).toBeHidden();
  await page.getByRole('button', { name: 'Continuer' }).click();

  const email = data.getByRole('textbox', { name: 'Adresse e-mail' });
  await data.getByRole('textbox', { name: 'Prénom' }).fill('Charlotte');
  await email.fill('marc.dubois@example.com');
  // The button has the same name as the one that led to the password step; with the form unlocked,
  // it saves.
  const save = page.getByRole('button', { name: 'Modifier mes données' });
  await save.click();
  await expect(data.getByText('est déjà celle d’un autre membre')).toBeVisible();
  // The focus moves to the field at fault, so the member can correct it at once.
  await expect(email).toBeFocused();
  await email.fill('charlotte+club@example.com');
  // An invalid date must not be saved as the old birthday.
  await data.getByRole('combobox', { name: 'jour' }).selectOption('31');
  // 31 February is no date, so saving stays disabled until the day becomes 28.
  await data.getByRole('combobox', { name: 'mois' }).selectOption('02');
  await expect(save).toBeDisabled();
  await data.getByRole('combobox', { name: 'jour' }).selectOption('28');
  // Holds back the reply until `release` is called, which keeps the save pending while the next
  // checks run. It has to be set before Enter sends the form.
  const release = sandbox.hold('/api/fr/:key/user/save');
  await email.press('Enter');
  // A correction would be lost.
  await expect(email).not.toBeEditable();
  // The locked field keeps the focus, so keyboard users don't lose their place during the save.
  await expect(email).toBeFocused();
  release();

  await expect(page.getByText('Vos données sont à jour.')).toBeVisible();
  await expect(data.getByRole('textbox', { name: 'Prénom' })).toBeDisabled();
  await expect(data.getByRole('textbox', { name: 'Prénom' })).toHaveValue('Charlotte');
  // The record must hold the corrected address and the valid date. `optIn` must come through as 1,
  // although this test never touches it.
  const [lotte] = sandbox.of(members);
  expect(lotte.record).toMatchObject({
    email: 'charlotte+club@example.com',
    birthday: { date: '1986-02-28 00:00:00.000000' },
    optIn: 1,
  });
  // One step back reaches the account page, so neither the password step nor the save may leave an
  // extra entry in the history.
  await page.goBack();
  await expect(page).toHaveURL('/fr/account');
});

test('after a failed save, the password shows what is stored', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/account/password-unlock');
  // Used twice, because the form asks for the password again after the failed save.
  const unlock = async () => {
    await page.getByRole('textbox', { name: 'Mot de passe actuel' }).fill('Welcome-2024');
    await page.getByRole('button', { name: 'Continuer' }).click();
  };
  await unlock();
  const phone = page.getByRole('textbox', { name: 'Téléphone' });
  // Read before typing: this is the number that has to come back.
  const stored = await phone.inputValue();
  await phone.fill('+32470999999');
  // A 504 leaves open whether the data were stored, so the page can't keep showing what was typed.
  // It fails one request only.
  sandbox.fail('/api/fr/:key/user/save', 504, { times: 1 });
  await page.getByRole('button', { name: 'Modifier mes données' }).click();
  await expect(page.getByText('Vos changements n’ont pas pu être confirmés.')).toBeVisible();
  await unlock();
  await expect(phone).toBeEnabled();
  await expect(phone).toHaveValue(stored);
});

test('after unlocked data and a sign-out, the device knows nothing of the member', async ({
  page,
  sandbox,
}) => {
  await visit(page, sandbox, '/fr/account/password-unlock');
  await page.getByRole('textbox', { name: 'Mot de passe actuel' }).fill('Welcome-2024');
  await page.getByRole('button', { name: 'Continuer' }).click();
  await expect(page.locator('#firstname')).toBeEnabled();
  // Proves that `deviceText` does see the member's name while signed in. Without this, the last
  // check could pass on an empty text.
  expect(await deviceText(page)).toContain('Peeters');
  await page.getByRole('button', { name: 'Mon compte' }).click();
  await page.getByRole('button', { name: 'Se déconnecter' }).click();
  // Polls, since the click returns before the sign-out has necessarily finished clearing the
  // device.
  await expect.poll(() => deviceText(page)).not.toMatch(/Peeters|example\.com|accessToken/);
});

test('a new password needs the old one', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/nl/account/personal-information');
  const form = page.locator('form', { has: page.locator('#newPassword') });
  const type = (name: string, text: string) => form.getByRole('textbox', { name }).fill(text);
  await type('Huidig wachtwoord', 'not-mine');
  await type('Nieuw wachtwoord', 'Nieuw-2026');
  await type('Bevestiging', 'Nieuw-2027');
  const change = page.getByRole('button', { name: 'Wachtwoord wijzigen' });
  // Takes the focus out of the confirmation field. The message about unequal passwords must show
  // without a click on the button.
  await form.getByRole('textbox', { name: 'Huidig wachtwoord' }).focus();
  await expect(form.getByText(/moeten gelijk zijn/).first()).toBeVisible();
  await expect(change).toBeDisabled();
  await type('Bevestiging', 'Nieuw-2026');
  // With equal new passwords the button works, so the wrong old one is refused only after sending.
  await change.click();
  await expect(form.getByText('Dit wachtwoord is niet juist.')).toBeVisible();
  await expect(form.getByRole('textbox', { name: 'Huidig wachtwoord' })).toBeFocused();
  await type('Huidig wachtwoord', 'Welcome-2024');
  await change.click();
  await expect(page.getByText('Uw nieuwe wachtwoord is ingesteld.')).toBeVisible();
  expect(sandbox.of(members)[0].password).toBe('Nieuw-2026');
});

test('members recommend partners until they have reached the limit', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/account/wish-list');
  const wishes = page.getByRole('main').getByRole('listitem');
  await expect(wishes).toHaveCount(4);
  await expectAccessible(page);
  await page.getByRole('link', { name: 'Recommander un partenaire' }).click();
  await page.getByRole('textbox', { name: 'Nom du partenaire' }).fill('Chez Zoé');
  await page.getByRole('textbox', { name: 'Activité' }).fill('Glacier');
  await page.getByRole('textbox', { name: 'Code postal' }).fill('5000');
  await page.getByRole('textbox', { name: 'Localité' }).fill('Namur');
  await expectAccessible(page);
  // A double click must send one recommendation: the list grows from four to five, not six.
  await page.getByRole('button', { name: 'Envoyer ma recommandation' }).dblclick();
  await page.getByRole('link', { name: 'Suivre mes recommandations' }).click();
  await expect(wishes).toHaveCount(5);
  await expect(wishes.last()).toContainText('5000 Namur');
  await expect(page.getByText('Merci pour vos recommandations !')).toBeVisible();

  // Five is the limit, so the address of the form now offers the list in place of the fields.
  await page.goto('/fr/make-a-wish');
  await expect(page.getByRole('link', { name: 'Voir mes recommandations' })).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Activité' })).toBeHidden();
});

test('members can recommend a partner when their list fails to load', async ({ page, sandbox }) => {
  // For the list, and for the offer below it
  sandbox.fail('/api/fr/:key/recommandation/list', 500, { times: 2 });
  await visit(page, sandbox, '/fr/account/wish-list');
  const main = page.getByRole('main');
  await expect(main.getByRole('alert')).toBeVisible();
  // A failed load must not pass for an empty list.
  await expect(main.getByText('Vous n’avez encore recommandé personne.')).toBeHidden();
  await expect(main.locator('a[href$="/make-a-wish"]')).toBeVisible();
  await expect(page.locator('core-custom-alert')).toBeHidden();
  // Both failures are used up by now, so this attempt gets the real list.
  await main.getByRole('button', { name: 'Réessayer' }).click();
  await expect(main.getByText('Bakkerij De Zonnebloem')).toBeVisible();
});

test('the attestation is a PDF, and phones show the card', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/account/attestation');
  const download = page.getByRole('link', { name: 'Télécharger mon attestation' });
  // Fetches the link through the page's request context, which shares its cookies. The first five
  // bytes are enough to recognise a PDF.
  const reply = await page.request.get((await download.getAttribute('href')) ?? '');
  expect((await reply.body()).subarray(0, 5).toString()).toBe('%PDF-');
  // At the width of a phone, the card takes the place of the download link.
  await page.setViewportSize({ width: 390, height: 800 });
  await expect(download).toBeHidden();
  await expect(page.getByText('Peeters Lotte')).toBeVisible();
  await expectAccessible(page);
});

test('visitors can unsubscribe from the newsletter', async ({ page, sandbox }) => {
  await page.goto('/fr/unsubscribe?email=lotte.peeters%40example.com');
  // Checked first and unchecked last, so the request proves that a withdrawn reason is not sent:
  // only "1" remains.
  await page.getByRole('checkbox', { name: 'Une autre raison' }).check();
  await page.getByRole('checkbox', { name: 'Je reçois trop d’e-mails.' }).check();
  await page.getByRole('checkbox', { name: 'Une autre raison' }).uncheck();
  await expectAccessible(page);
  await page.getByRole('button', { name: 'Me désinscrire' }).click();
  await expect(page.getByText('ne recevra plus notre newsletter')).toBeVisible();
  expect(
    sandbox.received('/api/fr/*').find(({ path }) => path.endsWith('/unsubscribes'))?.body,
  ).toMatchObject({
    email: 'lotte.peeters@example.com',
    reasons: ['1'],
  });
  // The unsubscribed address is that of the first member, whose newsletter flag must drop to 0
  // without a sign-in.
  expect(sandbox.of(members)[0].record.optIn).toBe(0);
});
