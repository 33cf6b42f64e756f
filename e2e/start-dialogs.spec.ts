/*
 * Tests the dialogs that open by themselves for members: the newsletter question, the event and
 * the expiring card. Each test brings a member to the home page and checks when the dialog
 * appears, what closes it, and whether it stays away. The first one runs on a simulated clock,
 * which has to be in place before the page starts its timers.
 */
import type { Page } from '@playwright/test';
import { definitions } from '../sandbox/programme-definition';
import { expect, expectAccessible, sendPassword, test, visit } from './fixtures';

/**
 * Signs in as the given member and gives the consent, so that no other dialog is open when a test
 * starts looking.
 */
async function signIn(page: Page, email: string): Promise<void> {
  await page.goto('/fr/login');
  await sendPassword(page, email);
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  await expect(page).toHaveURL('/fr/home-connected');
}

test('members without an answer are asked about the newsletter 30 seconds after signing in', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await signIn(page, 'emma.maes@example.com');
  const dialog = page.getByRole('dialog');
  await expect(dialog).toBeHidden();
  // Jumps over the 30 seconds instead of waiting for them.
  await page.clock.fastForward(30_000);
  await expect(dialog).toContainText('Les bonnes affaires');
  await expectAccessible(page);
  // Escape must not close this question: the button below is still there to be clicked.
  await page.keyboard.press('Escape');

  await dialog.getByRole('button', { name: 'Oui, tenez-moi au courant' }).click();
  await expect(dialog).toBeHidden();
  await expect.poll(() => sandbox.received('/api/fr/:key/optins/accept-all')).toHaveLength(1);
  const answers = () =>
    sandbox.received('/tracker/tracker').filter(({ rawBody }) => rawBody.includes('Nav_optin'));
  await expect.poll(answers).toHaveLength(1);
});

test('the programme announces its event once a week', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/home-connected');

  // Switched on after the first visit, so the dialog cannot open before the test expects it.
  sandbox.of(definitions).fr.modules['event_modal'].is_enabled = true;
  await page.reload();
  const event = page.getByRole('dialog', { name: 'Un rendez-vous à ne pas manquer' });
  await expect(event).toBeVisible();
  await expectAccessible(page);
  await event.getByRole('link', { name: 'Je découvre' }).click();
  await expect(page).toHaveURL('/fr/partner-catalog');
  await expect(event).toBeHidden();

  await page.reload();
  await expect(page.locator('main')).toBeVisible();
  // A late dialog would be missed without this wait.
  await sandbox.settled(page);
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('members with an expiring card see a notice 3 seconds after signing in', async ({ page }) => {
  await signIn(page, 'marc.dubois@example.com');
  const dialog = page.getByRole('dialog');
  await expect(dialog).toContainText('carte');
  await page.keyboard.press('Escape');
  await expect(dialog).toBeHidden();
});
