import { expect, expectAccessible, test } from './fixtures';

test('the footer leads to every page of the programme, and names the other sites', async ({
  page,
}) => {
  await page.goto('/nl');
  const footer = page.locator('app-footer');
  await expect(footer.getByRole('link', { name: 'Privacy' })).toHaveAttribute(
    'href',
    /\/nl\/privacy-cookiebeleid\/privacy-clausule$/,
  );
  await footer.getByRole('button', { name: 'Schrijf ons' }).click();
  await footer.getByRole('link', { name: 'Een kaart aanvragen' }).click();
  await expect(page).toHaveURL('/nl/ask-card');

  const [site] = await Promise.all([
    page.waitForEvent('popup'),
    footer.getByRole('link', { name: 'Odalie Bank' }).click(),
  ]);
  await expect(site.getByText('/odalie-bank/nl/')).toBeVisible();
  await expectAccessible(page);
});

test('on a phone the footer folds into panels', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/fr');
  await page.getByRole('button', { name: 'J’accepte' }).click();
  const footer = page.locator('app-footer');
  const faq = footer.getByRole('link', { name: 'Questions fréquentes' });
  await expect(faq).toBeHidden();
  await footer.getByRole('button', { name: 'Contactez-nous' }).click();
  await expect(footer.getByRole('link', { name: 'Nous écrire' })).toBeVisible();
  await expectAccessible(page);
  await faq.click();
  await expect(page).toHaveURL('/fr/faq');
});
