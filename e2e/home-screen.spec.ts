/*
 * Checks, as an iPhone, that the home screen hint waits for the cookie choice, leaves the end of
 * the page readable and stays away once closed.
 */
import { expect, test } from './fixtures';

test.use({
  userAgent:
    'Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/17.5 Mobile/15E148 Safari/604.1',
  viewport: { width: 390, height: 664 },
});

test('iPhones show the home screen hint after the cookies, until it is closed', async ({
  page,
}) => {
  const hint = page.getByText('Gardez le club à portée de main');
  const accept = page.getByRole('button', { name: 'J’accepte' });
  await page.goto('/fr');
  await expect(accept).toBeVisible();
  await expect(hint).toHaveCount(0);

  // The click would fail if something covered the button.
  await accept.click();
  await expect(hint).toBeVisible();

  // The end of the page must not stay covered.
  await page.goto('/fr/contact');
  await expect(hint).toBeVisible();
  await page.evaluate(() => scrollTo(0, document.body.scrollHeight));
  // Retries while the layout settles. Text at y 500 with height 20 ends at 520, so the hint must
  // start below that. A hint without a box counts as 0 and fails.
  await expect(async () => {
    const last = await page.getByText('Quai des Tisserands').boundingBox();
    const box = await hint.boundingBox();
    expect((last?.y ?? 0) + (last?.height ?? 0)).toBeLessThan(box?.y ?? 0);
  }).toPass();

  const close = page.locator('core-a2hs-modal').getByRole('button', { name: 'Fermer' });
  // A cross in the colour of its background would be present but invisible.
  const [cross, ground] = await close.evaluate((button) => [
    getComputedStyle(button).color,
    getComputedStyle(button.closest('.mat-mdc-snackbar-surface') ?? button).backgroundColor,
  ]);
  expect(cross).not.toBe(ground);
  await close.click();
  await expect(hint).toHaveCount(0);
  await page.reload();
  await expect(accept).toHaveCount(0);
  // Gives a late hint time to appear before its absence counts.
  await page.waitForLoadState('networkidle');
  await expect(hint).toHaveCount(0);
});
