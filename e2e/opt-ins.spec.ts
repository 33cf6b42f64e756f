/*
 * Covers the ways in which a member gives or refuses consent: single questions, the joint form
 * about the broker, and the newsletter's banner and toast. Questions are found by a part of their
 * group's name, and an answer is the Oui or Non button within that group. Some tests change the
 * sandbox's member record or programme definition directly and then load the page, so that it
 * starts from that state. Results are checked after a reload or by polling the same record.
 */
import type { Page } from '@playwright/test';
import { members } from '../sandbox/members';
import { definitions } from '../sandbox/programme-definition';
import { expect, expectAccessible, test, visit } from './fixtures';

const question = (page: Page, name: RegExp) => page.getByRole('radiogroup', { name });
const answer = (page: Page, name: RegExp, choice: 'Oui' | 'Non') =>
  question(page, name).getByRole('radio', { name: choice });

test('each consent is stored when clicked', async ({ page, sandbox }) => {
  test.slow();
  await visit(page, sandbox, '/fr/account/optin-list');
  await expect(answer(page, /newsletter/, 'Oui')).toBeChecked();
  await answer(page, /newsletter/, 'Non').check();
  await expect(page.getByText('vous ne la recevrez plus')).toBeVisible();
  await expect(answer(page, /assurances/, 'Oui')).toBeChecked();

  // The second choice is made before the first answer.
  sandbox.delay('/api/fr/:key/optins/user', 600, { times: 1 });
  // With 600 ms for the first request and no delay for the next, the second answer can arrive
  // before the first. Both choices must still end with their own message.
  await answer(page, /partenaires/, 'Oui').check();
  await answer(page, /assurances/, 'Non').check();
  await expect(page.getByText('Votre accord est enregistré.')).toBeVisible();
  // Two refusals were made by now, newsletter and assurances, against one consent, partenaires.
  await expect(page.getByText('Votre refus est enregistré.')).toHaveCount(2);
  await expectAccessible(page);

  sandbox.fail('/api/fr/:key/optins/user', 500, { times: 1 });
  // Uses click, because check would itself insist that the button ends up checked, while the
  // failed request puts the choice back to Non.
  await answer(page, /SMS/, 'Oui').click();
  await expect(answer(page, /SMS/, 'Non')).toBeChecked();

  // Only answers that were really stored survive the reload.
  await page.reload();
  await expect(answer(page, /newsletter/, 'Non')).toBeChecked();
  await expect(answer(page, /partenaires/, 'Oui')).toBeChecked();
  await expect(answer(page, /assurances/, 'Non')).toBeChecked();
});

test('the answers about the broker are stored together', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/account/optin-list');
  await page.getByRole('link', { name: 'Mon courtier et moi' }).click();
  await answer(page, /téléphoner/, 'Oui').check();
  await page.getByRole('button', { name: 'Enregistrer mes choix' }).click();
  await expect(page.getByText('Vos choix sont enregistrés.')).toBeVisible();
  await expectAccessible(page);
  await page.reload();
  await expect(answer(page, /téléphoner/, 'Oui')).toBeChecked();
  // The question that was left alone still reads Non after the joint save.
  await expect(answer(page, /e-mail/, 'Non')).toBeChecked();
});

test('the newsletter banner accepts, and asks for a missing e-mail address', async ({
  page,
  sandbox,
}) => {
  test.slow();
  sandbox.of(definitions).fr.modules['opt_in_banner'].value = { style: 'banner' };
  await visit(page, sandbox, '/fr/account');
  // The record is changed once the page has been visited, and the reload makes the page read it.
  // The same object is polled below, to see the new consent and address arrive.
  const [{ record }] = sandbox.of(members);
  Object.assign(record, { optIn: 0, email: null });
  await page.reload();
  const accept = page.getByRole('button', { name: 'Je m’abonne' });
  await page.getByRole('switch', { name: /avantages du club/ }).check();
  // Without a known e-mail address the switch alone is not enough; the button becomes usable once
  // the address is filled in.
  await expect(accept).toBeDisabled();
  await page.getByRole('textbox', { name: 'Votre adresse e-mail' }).fill('lotte@example.com');
  await expectAccessible(page);
  await accept.click();
  await expect(accept).toBeHidden();
  await expect.poll(() => record).toMatchObject({ optIn: 1, email: 'lotte@example.com' });
  await page.reload();
  // A page that is not drawn yet has no banner either, so the heading must show before the absence
  // means anything.
  await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
  await expect(accept).toBeHidden();
});

test('"no" closes the newsletter toast without storing a refusal', async ({ page, sandbox }) => {
  test.slow();
  sandbox.of(definitions).fr.modules['opt_in_banner'].value = { style: 'toast' };
  const [{ record }] = sandbox.of(members);
  record.optIn = 0;
  await visit(page, sandbox, '/fr/account');
  const box = page.getByRole('region', { name: 'Un avantage de plus' });
  await expectAccessible(page);
  await box.getByRole('button', { name: 'Non merci' }).click();
  await expect(box).toBeHidden();
  // Closing the toast sends no consent request at all, and so the toast is back after the reload
  // below.
  expect(sandbox.received('/api/fr/:key/optins/*')).toEqual([]);

  await page.reload();
  await box.getByRole('button', { name: 'Oui, volontiers' }).click();
  await expect(box).toBeHidden();
  await expect.poll(() => record.optIn).toBe(1);

  // Taken back so that the toast would have a reason to appear, which it still must not do on the
  // page for unknown addresses.
  record.optIn = 0;
  await page.goto('/fr/not-found');
  await expect(page.getByRole('heading', { name: 'Page introuvable' })).toBeVisible();
  await expect(box).toBeHidden();
});
