/*
 * Takes members through surveys: one answers question by question despite a failed save and an
 * interruption, declines in another journey, and a second member collects hints for a draw. The
 * pages are used as a member would use them, and what was saved is read from the sandbox's own
 * state. The same access lets the first journey change the programme before the page loads. Steps
 * within a journey build on each other, so the order of answers, returns and reopenings matters.
 */
import type { CoveringPart } from '../core/programme/covering.model';
import { definitions } from '../sandbox/programme-definition';
import { surveys } from '../sandbox/world/surveys';
import { expect, expectAccessible, test } from './fixtures';

// Surveys have many steps.
test.slow();

/**
 * The two accounts meet different surveys: this one is asked questions, the other looks for hints.
 */
const member = 'hugo.mertens@example.com';
const hunter = 'ines.renard@example.com';

test('a member answers a survey', async ({ page, sandbox }) => {
  // The change has to precede the page load, as the page shows the definition it received. The
  // journey later reopens the survey from the home page.
  const { covering } = sandbox.of(definitions).fr.webSettings;
  (covering['loggedIn'] as CoveringPart).links = { right: { type: 'current-survey' } };
  await sandbox.signIn(page, member);
  await page.goto('/fr/home-connected');
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  const dialog = page.getByRole('dialog');
  await expect(dialog.getByRole('heading')).toHaveText('Votre Club, votre avis');
  await expectAccessible(page);
  await dialog.getByRole('button', { name: 'C’est parti !' }).click();

  // Locators are looked up anew at each use, so these two follow the dialog from one question to
  // the next.
  const next = dialog.getByRole('button', { name: 'Valider' });
  const heading = dialog.getByRole('heading');
  await expect(heading).toContainText('Combien de fois');
  await expect(heading).toBeFocused();
  // Without an answer there is nothing to send.
  await expect(next).toBeDisabled();
  await dialog.getByLabel('Plus souvent').check();
  await expectAccessible(page);

  // The answer is not saved; the member sends it again.
  sandbox.fail('/api/fr/survey/answers', 500, { times: 1 });
  await next.click();
  await expect(dialog.getByRole('alert').first()).not.toBeEmpty();
  await next.click();

  await expect(heading).toContainText('Que cherchez-vous');
  await dialog.getByLabel('De bonnes tables').check();
  await next.click();
  await expect(heading).toContainText('Comment vous sentez-vous');
  // Goes back to a question whose answer has been saved, and then sends it unchanged. The saved
  // answers are compared at the end, so a second copy would show.
  await dialog.getByRole('button', { name: 'Question précédente' }).click();
  await expect(dialog.getByLabel('De bonnes tables')).toBeChecked();
  await next.click();
  await dialog.getByLabel('😍 Très bien').check();
  await next.click();
  // What is written stays, sent or not.
  await dialog.getByRole('textbox', { name: 'Quel partenaire vous manque ?' }).fill('La piscine');
  await dialog.getByRole('button', { name: 'Question précédente' }).click();
  await expect(dialog.getByLabel('😍 Très bien')).toBeChecked();
  await next.click();
  await expect(dialog.getByRole('textbox')).toHaveValue('La piscine');
  await next.click();
  await dialog.getByRole('button', { name: 'Question précédente' }).click();
  await expect(dialog.getByRole('textbox')).toHaveValue('La piscine');
  await next.click();
  await dialog.getByLabel('Pas cette fois').check();
  await next.click();
  await dialog.getByRole('textbox').fill('1200');
  // Escape closes the survey before this answer is sent. Reopening it must lead to the same
  // question, with the number still in the field.
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Répondre à notre enquête' }).click();
  await dialog.getByRole('button', { name: 'C’est parti !' }).click();
  await expect(dialog.getByRole('textbox')).toHaveValue('1200');
  // Enter must send the answer just as the button does.
  await dialog.getByRole('textbox').press('Enter');
  await expect(heading).toHaveText('Merci !');
  await expectAccessible(page);

  // Read from the sandbox, not from the page, to see what really arrived.
  const answers = sandbox.of(surveys).get(70239)?.answers;
  // Pairs of a question and its answers: the identifiers of choices, or the text as written.
  // Questions 812, 813 and 814 were each sent twice and still appear once, so a new answer
  // replaces the old one. If the survey is not found, the list is empty and the comparison fails.
  expect([...(answers ?? [])]).toEqual([
    [811, ['8112']],
    [812, ['8121']],
    [813, ['8132']],
    [814, ['La piscine']],
    [815, ['8151']],
    [816, ['1200']],
  ]);
  await dialog.getByRole('button', { name: 'Fermer' }).click();
  await expect(dialog).toBeHidden();

  // The link stays after the survey is finished, but it now leads to a message and not to the
  // questions.
  await page.getByRole('button', { name: 'Répondre à notre enquête' }).click();
  await expect(heading).toContainText('Vous avez déjà répondu');
  await expectAccessible(page);
});

test('a declined survey does not return', async ({ page, sandbox }) => {
  await sandbox.signIn(page, member);
  await page.goto('/fr/home-connected');
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  await page.getByRole('button', { name: 'Ne plus me le demander' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
  // The refusal must have arrived before the reload, which could otherwise cut the request short.
  await expect.poll(() => sandbox.of(surveys).get(70239)?.isDeclined).toBe(true);
  await page.reload();
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Bonjour Hugo');
  // A dialog that has not opened yet is hidden too. Only after the page has come to rest does the
  // next check mean that the survey stays away.
  await sandbox.settled(page);
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('a member finds all hints and enters the draw', async ({ page, sandbox }) => {
  await sandbox.signIn(page, hunter);
  await page.goto('/fr/home-connected');
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  await page.getByRole('button', { name: 'C’est parti !' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();

  // The same locator serves all four pages, since it is looked up again after each navigation.
  const hint = page.getByRole('button', { name: 'survey hint' });
  const recap = page.locator('app-survey-hint-toolbar');
  await expect(recap).toContainText('0 trèfles trouvés sur 4');
  for (const [index, address] of [
    '/fr/home-connected',
    '/fr/account',
    '/fr/partner-catalog',
    '/fr/partner-detail/grand-bazar-du-canal',
  ].entries()) {
    // Index 0 is the page already open, so the journey starts there without loading it again.
    if (index) await page.goto(address);
    await hint.click();
    await expect(page.getByText('Bien vu !')).toBeVisible();
    // The count must grow across page loads: after the hint at index 2 it reads 3 of 4.
    await expect(recap).toContainText(`${index + 1} trèfles trouvés sur 4`);
    if (index === 1) await expectAccessible(page);
  }

  const dialog = page.getByRole('dialog');
  // The fourth hint opens this dialog without a further step.
  await dialog.getByRole('button', { name: 'Je participe au tirage' }).click();
  await expect(dialog.getByRole('heading')).toHaveText('Merci !');
  await dialog.getByRole('button', { name: 'Fermer' }).click();
  // The survey has ended, so its hints disappear.
  await expect(recap).toBeHidden();
  await expect(hint).toBeHidden();
});
