import { expect, test } from './fixtures';

/** Bytes of compressed script and style that somebody may have to wait for on the first visit. */
const LIMIT = 160_000;

test('the first visit is light', async ({ page, sandbox }) => {
  const pieces: { url: string; size: Promise<number> }[] = [];
  page.on('requestfinished', (request) => {
    if (['script', 'stylesheet'].includes(request.resourceType())) {
      const size = request.sizes().then(({ responseBodySize }) => responseBodySize);
      pieces.push({ url: request.url(), size });
    }
  });
  await page.clock.install();
  await page.goto('/fr');
  await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
  // Whatever the page fetches by itself in its first minute counts too.
  await page.clock.runFor(60_000);
  await sandbox.settled(page);

  const sizes = await Promise.all(pieces.map(({ size }) => size));
  const total = sizes.reduce((sum, size) => sum + size, 0);
  test.info().annotations.push({
    type: 'first visit',
    description: `${(total / 1000).toFixed(1)} kB of ${LIMIT / 1000} kB`,
  });
  expect(total).toBeGreaterThan(0);
  expect(total).toBeLessThanOrEqual(LIMIT);
});
