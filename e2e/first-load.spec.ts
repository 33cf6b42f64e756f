import { expect, test } from './fixtures';

/** Limit for compressed script and style of the first visit, in bytes. */
const LIMIT = 160_000;

test('the first visit stays below its size limit', async ({ page, sandbox }) => {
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
  // Includes everything that the page fetches by itself within a minute.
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

  for (const path of [
    '/api/fr/:key/program/get_program_definition',
    '/assets/medias/lang/:key/:file',
  ]) {
    expect(sandbox.received(path), path).toHaveLength(1);
  }
});

test('a member’s first page comes in few pieces', async ({ page, sandbox }) => {
  await sandbox.signIn(page);
  const pieces = new Set<string>();
  page.on('request', (request) => {
    if (request.resourceType() === 'script') pieces.add(request.url());
  });
  await page.goto('/fr/partner-detail/maison-verlinde');
  // Not by role: the question about cookies hides the page from it.
  await expect(page.locator('h1')).toBeAttached();
  await sandbox.settled(page);
  // If there are more, scripts/join-pieces.mjs joins those that are loaded together.
  expect(pieces.size).toBeLessThanOrEqual(40);
});
