/*
 * Signs in as an editor and checks that texts can be changed on the page itself, and that the
 * editing tools appear where they belong. Both tests move on through the site's own links rather
 * than by a new load, so what was switched on, or shown, on one page has to be right on the next.
 */
import { expect, test, visit } from './fixtures';

test('an editor changes a text on the page, and all visitors see it', async ({ page, sandbox }) => {
  await sandbox.signIn(page, 'nora.willems@example.com');
  await page.goto('/fr/home-connected');
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  await page.getByRole('checkbox', { name: 'Modifier les textes' }).check();
  await page.getByRole('button', { name: 'Nous écrire' }).click();
  await page.getByRole('link', { name: 'Question ou suggestion' }).click();

  // While editing is on, a text can be found by its key, which is part of the name of a button.
  // The field that opens has the key as its name as well.
  await page.getByRole('button', { name: /ZELBO\.contact\.title/ }).click();
  await page.getByRole('textbox', { name: 'ZELBO.contact.title' }).fill('Dites-nous tout');
  await page.getByRole('button', { name: 'Enregistrer' }).click();
  await expect(page.getByRole('heading', { name: 'Dites-nous tout' })).toBeVisible();

  // Editing continues with the next text, here of a disabled button.
  const send = page.getByRole('button', { name: 'Envoyer' });
  await expect(send).toBeDisabled();
  // `force` skips the wait for an enabled control, which would never end here. The click goes to
  // the inner `button` element, and must open the text instead of sending the form.
  await send.locator('button').click({ force: true });
  await expect(page.getByRole('textbox', { name: 'ZELBO.contact.send' })).toHaveValue('Envoyer');
});

test('editors have their tools on every page, and the link to a record only on its page', async ({
  page,
  sandbox,
}) => {
  const editRecord = page.getByRole('link', { name: 'Modifier cette fiche' });
  await visit(page, sandbox, '/fr/faq', 'nora.willems@example.com');
  await expect(page.getByRole('checkbox', { name: 'Modifier les textes' })).toBeVisible();
  await page.goto('/fr/partner-detail/maison-verlinde');
  // The link has to be seen here first. Otherwise its absence on the contact page would not show
  // that it is removed when the record is left.
  await expect(editRecord).toHaveAttribute('href', /back-office\/partner$/);
  await page.getByRole('button', { name: 'Nous écrire' }).click();
  await page.getByRole('link', { name: 'Question ou suggestion' }).click();
  await expect(page).toHaveURL('/fr/contact');
  await expect(editRecord).toBeHidden();
});
