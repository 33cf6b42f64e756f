/*
 * Takes visitors through the ways of joining in a browser: with a card, without one, by a link
 * from elsewhere, after a first single sign-on, or by asking for a card. `register` expects the
 * form to be open already; it fills the given fields, adds the passwords and the consent to the
 * terms, and sends, while each test checks for itself what comes next. The tests steer the back
 * end through `sandbox`, by emptying its lists, changing its records or making one request fail,
 * and such changes come before the step that depends on them. Afterwards they read the same lists
 * to see what was stored or mailed.
 */
import type { Page } from '@playwright/test';
import { demoMember } from '../sandbox/demo-member';
import { newCards } from '../sandbox/cards';
import { mails } from '../sandbox/mails';
import { members } from '../sandbox/members';
import { cardRequests } from '../sandbox/routes/card-requests';
import { registerAnswers, registerQuestions } from '../sandbox/routes/register-questions';
import { deviceText, expect, expectAccessible, test } from './fixtures';

/**
 * The card check in the tests below accepts this number, and a test may enter it twice.
 */
const CARD = '4820170000090010';
const PASSWORD = 'Welcome-2026';

/**
 * Button and heading texts by language; `register` picks the send button from here, so the
 * language passed to it must be that of the open page.
 */
const wording = {
  fr: { send: 'Devenir membre', consent: 'Tout accepter', welcome: 'Bienvenue au Club !' },
  nl: { send: 'Lid worden', consent: 'Alles aanvaarden', welcome: 'Welkom bij de Club!' },
};

/** Sends the registration form with the fields that all newcomers have. */
async function register(
  page: Page,
  {
    language = 'fr' as 'fr' | 'nl',
    ...fields
  }: Record<string, string> & { language?: 'fr' | 'nl' },
): Promise<void> {
  // Spread last, so the passwords are typed in each call, even when no other field is given.
  const passwords = { password: PASSWORD, passwordConfirmation: PASSWORD };
  // The keys are the ids of the inputs: `firstname` fills `#firstname`. A key without such an
  // input makes the test wait until it times out.
  for (const [name, value] of Object.entries({ ...fields, ...passwords })) {
    await page.locator(`#${name}`).fill(value);
  }
  // `check` leaves a ticked box ticked, so the form can be sent a second time with this function.
  await page.locator('#optInTerms').check();
  await page.getByRole('button', { name: wording[language].send }).click();
}

/**
 * Spread into the fields, where a later key wins: `{ ...noor, email }` keeps the name and replaces
 * the address.
 */
const noor = { firstname: 'Noor', lastname: 'Wouters', email: 'noor@example.com' };

test('registration with a card: errors, questions, and the first sign-in', async ({
  page,
  sandbox,
}) => {
  // On a screen this small, the error below is in view only if the page scrolls to it.
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/fr/register/check-card');
  await expectAccessible(page);
  await page.getByLabel('Numéro de carte').fill(CARD);
  await page.getByRole('button', { name: 'Continuer' }).click();
  await expect(page).toHaveURL('/fr/register/information');
  await expect(page.locator('#firstname')).toBeVisible();
  await expectAccessible(page);

  // Phones type this apostrophe.
  const taken = { ...noor, lastname: 'D’Haese', email: 'lotte.peeters@example.com' };
  // The address belongs to an existing member, so the form is refused and has to stay open with
  // its input.
  await register(page, taken);
  await expect(page.getByText('est déjà celle d’un autre membre')).toBeInViewport();
  const email = page.getByLabel('Adresse e-mail');
  await expect(email).toBeFocused();
  await expect(page.locator('#firstname')).toHaveValue('Noor');
  // Corrects nothing but the address and sends without `register`, which proves that the passwords
  // and the consent outlast the refusal.
  await email.fill(noor.email);
  await page.getByRole('button', { name: wording.fr.send }).click();

  await expect(page).toHaveURL('/fr/register/quiz-question');
  // The new member is the last in the list, and the curly apostrophe has been stored as a straight
  // one.
  expect(sandbox.of(members).at(-1)?.record.lastname).toBe("D'Haese");
  await page.getByRole('button', { name: wording.fr.consent }).click();
  await expectAccessible(page);
  await page.getByLabel('Bien manger').check();
  await page.getByRole('button', { name: 'Envoyer mes réponses' }).click();
  await expect(page.getByRole('heading', { name: wording.fr.welcome })).toBeVisible();
  await expectAccessible(page);
  // A single entry, as the answers were sent once. One option was checked, yet all three questions
  // are in it: 32 stays open and is sent with null instead of being left out.
  expect([...sandbox.of(registerAnswers).values()]).toEqual([
    [
      { question_id: 31, answers: [310] },
      { question_id: 32, answers: null },
      { question_id: 33, answer_id: 330, answers: null },
    ],
  ]);
  // Once the registration is complete, the card number, the token and the form must be gone from
  // the device. Polled, because the heading may appear before they are removed.
  await expect.poll(() => deviceText(page)).not.toMatch(/cardNumber|createToken|registerUser/);

  await page.getByRole('button', { name: 'Découvrir mes avantages' }).click();
  await expect(page).toHaveURL('/fr/home-connected');
  // The name has to come back after a reload, so the newcomer is really signed in and not just
  // shown the page.
  await page.reload();
  await expect(page.locator('main')).toContainText('Noor');
});

test('after a lost answer, the newcomer can sign in', async ({ page }) => {
  await page.goto('/fr/register/check-card');
  await page.getByLabel('Numéro de carte').fill(CARD);
  await page.getByRole('button', { name: 'Continuer' }).click();
  // `fetch` lets the request reach the back end, which saves the member; `abort` then drops the
  // answer. The page sees a failure although the account exists.
  await page.route('**/user/save', async (route) => {
    await route.fetch();
    await route.abort();
  });
  await register(page, noor);
  const signIn = page.getByRole('alert').getByRole('link', { name: 'connectez-vous' });
  await expect(signIn).toBeVisible();
  // Without this, the second attempt would lose its answer too, and the refusal below would never
  // show.
  await page.unroute('**/user/save');
  await page.getByRole('button', { name: wording.fr.send }).click();
  // The address is now taken by the newcomer's own first attempt. The link to sign in must still
  // be there, as it is the way out.
  await expect(page.getByText('est déjà celle d’un autre membre')).toBeVisible();
  await signIn.click();
  await page.getByLabel('Adresse e-mail').fill(noor.email);
  await page.getByRole('textbox', { name: 'Mot de passe' }).fill(PASSWORD);
  await page.getByRole('button', { name: 'Me connecter' }).click();
  await expect(page).toHaveURL('/fr/home-connected');
});

test('an expired card check is repeated without losing the input', async ({ page, sandbox }) => {
  // Used twice: to reach the form, and to return to it once the check has expired.
  const checkCard = async () => {
    await page.getByLabel('Numéro de carte').fill(CARD);
    await page.getByRole('button', { name: 'Continuer' }).click();
  };
  await page.goto('/fr/register/check-card');
  await checkCard();
  await expect(page.locator('#firstname')).toBeVisible();
  // Removes the token from the cards while the form is open, so the back end no longer accepts the
  // check when the form is sent.
  for (const card of sandbox.of(newCards)) card.createToken = undefined;
  await register(page, noor);
  await page.getByRole('link', { name: 'Vérifier ma carte' }).click();
  await checkCard();
  await expect(page.locator('#firstname')).toHaveValue('Noor');
  // No fields are passed: the passwords and the consent are given again, and everything else must
  // have survived the second card check.
  await register(page, {});
  await expect(page).toHaveURL('/fr/register/quiz-question');
});

test('the broker’s link fills in the registration, also after a reload', async ({
  page,
  sandbox,
}) => {
  // Empties the list in place, so the back end has no questions left to ask. The registration then
  // ends on the confirmation page instead of `quiz-question`.
  sandbox.of(registerQuestions).splice(0);
  await page.goto('/sandbox/links');
  await page
    .getByRole('row', { name: 'Registration' })
    .getByRole('link', { name: 'Dutch' })
    .click();
  await expect(page).toHaveURL('/nl/register/information?smooth-register=1');
  await expect(page.locator('#firstname')).toHaveValue('Nele');
  // The details came with the link, so a reload must not empty the form.
  await page.reload();
  await expect(page.locator('#email')).toHaveValue('nele@example.com');
  // Adds the postal code and the passwords; the name and address are those that the link filled
  // in.
  await register(page, { language: 'nl', zipcode: '9000' });
  await expect(page).toHaveURL(/\/nl\/register\/confirmation/);
  await page.getByRole('button', { name: wording.nl.consent }).click();
  await expect(page.getByRole('heading', { name: wording.nl.welcome })).toBeVisible();
});

test('a newcomer without a card reads the terms, and confirms the address by mail', async ({
  page,
  sandbox,
}) => {
  await page.goto('/fr/login');
  await page.getByRole('button', { name: 'Je n’ai pas de carte' }).click();
  await page.locator('#firstname').fill(noor.firstname);
  // Typed so that the return from the terms can show the difference: the first name is kept, the
  // password is not.
  await page.locator('#password').fill(PASSWORD);
  await page.getByRole('link', { name: 'Conditions générales' }).click();
  await expect(page).toHaveURL(/terms/);
  await page.goBack();
  await expect(page.locator('#firstname')).toHaveValue(noor.firstname);
  await expect(page.locator('#password')).toHaveValue('');
  // Another visitor may start a registration in the same tab.
  await page.getByRole('link', { name: 'Club Odalie' }).first().click();
  // Passing through the home page ends the unfinished registration, so the form opened next is
  // blank.
  await expect(page).toHaveURL('/fr');
  await page.getByRole('link', { name: 'Me connecter' }).first().click();
  await page.getByRole('button', { name: 'Je n’ai pas de carte' }).click();
  await expect(page.locator('#firstname')).toHaveValue('');
  await register(page, noor);
  // Without a card, the address has to be confirmed before the questions are shown.
  await expect(page).toHaveURL('/fr/register/to-confirm');
  // Once the form is sent, Back must not bring the personal details back either.
  await page.goBack();
  await expect(page.locator('#firstname')).toHaveValue('');
  await page.goForward();
  await expectAccessible(page);

  // The confirmation mail is the first in the list; following its path stands for opening the
  // mail.
  const [{ link }] = sandbox.of(mails);
  await page.goto(link?.path ?? '');
  await expect(page).toHaveURL('/fr/register/quiz-question');
  await expect(page.getByRole('heading', { name: 'Faisons connaissance' })).toBeVisible();
  // The link works once.
  await page.goto(link?.path ?? '');
  await expect(page.getByText('Ce lien ne fonctionne plus')).toBeVisible();
});

test('a mailed link opens the registration form', async ({ page, sandbox }) => {
  await page.goto('/fr/register/check-card');
  await page.getByLabel('Adresse e-mail').fill(noor.email);
  await page.getByRole('button', { name: 'Recevoir un lien d’inscription' }).click();
  // The message takes the focus, so screen readers announce it.
  await expect(page.getByText('Le lien est en route.')).toBeFocused();
  await page.goto(sandbox.of(mails)[0].link?.path ?? '');
  await expect(page.locator('#email')).toHaveValue(noor.email);
});

test('a customer of the insurer completes the account after a reload and a failure', async ({
  page,
  sandbox,
}) => {
  // With no questions to ask, the path ends on the confirmation page.
  sandbox.of(registerQuestions).splice(0);
  // Fails the first save and lets the second through. Set before the form is sent, so that
  // `register` meets the failure.
  sandbox.fail('/api/:language/:key/user/autologin_save', 503, { times: 1 });
  await page.goto('/sandbox/links');
  const row = page.getByRole('row', { name: 'Autologin, first connection' });
  await row.getByRole('link', { name: 'French' }).click();
  await expect(page).toHaveURL('/fr/autologin/first-connection-information');
  await expect(page.locator('#firstname')).toBeVisible();
  // The page must still know the customer after a reload, before anything has been typed.
  await page.reload();
  await register(page, noor);
  await expect(page.locator('form [role=alert]')).not.toBeEmpty();
  // Sends again without typing, so the failed save must have left the form filled in.
  await page.getByRole('button', { name: wording.fr.send }).click();
  await expect(page).toHaveURL('/fr/autologin/confirmation');
  await page.reload();
  await page.getByRole('button', { name: wording.fr.consent }).click();
  await expect(page.getByRole('heading', { name: wording.fr.welcome })).toBeVisible();
});

test('a new customer from single sign-on accepts the terms and signs in again', async ({
  page,
  sandbox,
}) => {
  // Fills in the identity provider's form, found by field names because it is not a page of the
  // site. Needed twice: accepting the terms leads back to it.
  const signIn = async () => {
    await page.locator('[name=email]').fill('nora.wouters@example.com');
    await page.locator('[name=password]').fill(demoMember.password);
    await page.keyboard.press('Enter');
  };
  await page.goto('/fr/sso-direct');
  await signIn();
  await page.getByLabel('J’accepte les conditions du Club.').check();
  await expectAccessible(page);
  await page.getByRole('button', { name: wording.fr.send }).click();
  await expect(page).toHaveURL(/identity/);
  // Checked before the second sign-in, so the request belongs to accepting the terms, and it was
  // sent once.
  expect(sandbox.received('/api/:language/:key/user/save_reward_points')).toHaveLength(1);
  await signIn();
  await expect(page).toHaveURL('/fr/home-connected');
});

test('a visitor requests a card with a suggested address', async ({ page, sandbox }) => {
  await page.goto('/nl/ask-card');
  await page.getByRole('radio', { name: 'Mevrouw' }).check();
  await page.getByRole('radio', { name: 'Op mijn telefoon' }).check();
  for (const [name, value] of Object.entries({ ...noor, phone: '0470123456', country: 'x' })) {
    await page.locator(`#${name}`).fill(value);
  }
  // The disabled button shows what was skipped.
  const send = page.getByRole('button', { name: 'Mijn kaart aanvragen' });
  // Without `force`, Playwright would wait for the button to become enabled and time out.
  await send.click({ force: true });
  // The first field left open takes the focus, and its error is the one shown.
  await expect(page.locator('#birthday-day')).toBeFocused();
  await expect(page.locator('app-forms-errors')).toHaveText('Vul dit veld in.');
  for (const [part, value] of [
    ['day', '14'],
    ['month', '05'],
    ['year', '1990'],
  ]) {
    await page.locator(`#birthday-${part}`).selectOption(value);
  }
  // With a complete form, Enter in the list still selects an option and does not submit.
  await page.locator('#zipcode').fill('1000');
  // Deliberately another city: the chosen suggestion has to replace 1000 Brussel with 9000 Gent.
  await page.locator('#city').fill('Brussel');
  // Types key by key, as a visitor does, instead of setting the whole value at once.
  await page.locator('#address').pressSequentially('stations');
  await expect(page.getByRole('listbox').getByRole('option')).toHaveCount(3);
  await expectAccessible(page);
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(page.locator('#city')).toHaveValue('Gent');
  // Checked once the city has changed, when Enter has done its work: it chose the suggestion and
  // sent nothing.
  expect(sandbox.of(cardRequests)).toEqual([]);

  await send.click();
  await expect(page.getByText('Uw aanvraag is aangekomen.')).toBeFocused();
  // One request, with the parts of the birthday joined as 1990-05-14 and the address of the
  // suggestion. The choice for the phone arrives as `ask_physical_card: '0'`.
  expect(sandbox.of(cardRequests)).toEqual([
    expect.objectContaining({
      address: 'Stationsstraat',
      zipcode: '9000',
      birthday: '1990-05-14',
      ask_physical_card: '0',
    }),
  ]);
});

// An unknown token must not leave the visitor on an empty page: the home page opens and says why.
test('an invalid link redirects home with an alert', async ({ page }) => {
  await page.goto('/fr/smooth-register/unknown');
  await expect(page).toHaveURL('/fr');
  await expect(page.getByText('Ce lien d’inscription ne s’ouvre pas.')).toBeVisible();
});
