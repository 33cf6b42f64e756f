import { expect, test } from './fixtures';

/** Bytes of compressed script and style that somebody may have to wait for on the first visit. */
const LIMIT = 160_000;

test('the first visit is light', async ({ page }) => {
  const pieces: { url: string; size: Promise<number> }[] = [];
  page.on('requestfinished', (request) => {
    if (['script', 'stylesheet'].includes(request.resourceType())) {
      const size = request.sizes().then(({ responseBodySize }) => responseBodySize);
      pieces.push({ url: request.url(), size });
    }
  });
  await page.goto('/fr');
  await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
  // What comes by itself after the first sight counts too.
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(3000);

  const sizes = await Promise.all(pieces.map(({ size }) => size));
  const total = sizes.reduce((sum, size) => sum + size, 0);
  test.info().annotations.push({
    type: 'first visit',
    description: `${(total / 1000).toFixed(1)} kB of ${LIMIT / 1000} kB`,
  });
  expect(total).toBeGreaterThan(0);
  expect(total).toBeLessThanOrEqual(LIMIT);
});
