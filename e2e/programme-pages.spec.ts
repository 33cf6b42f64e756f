/*
 * Covers the two pages that present the programme: the programme page itself and the charity
 * corner. Both are opened without signing in. Besides texts and pictures, the tests follow the
 * links to the brochure and the charities, and read the tracker's requests from the sandbox to see
 * that visits and clicks are reported. The explanations are tried on both sides of the window
 * width at which they change from click to hover.
 */
import type { Page } from '@playwright/test';
import { expect, expectAccessible, test } from './fixtures';

const heading = (page: Page, name: string) => page.getByRole('heading', { level: 1, name });

for (const [language, title] of [
  ['fr', 'Assuré chez Odalie ?'],
  ['nl', 'Verzekerd bij Odalie?'],
]) {
  test(`the programme page in "${language}"`, async ({ page, sandbox }) => {
    await page.goto(`/${language}/program`);
    await expect(heading(page, title)).toBeVisible();
    await expectAccessible(page);

    // Fetched by request instead of a click, so that the type of the answer can be read directly.
    const brochure = await page
      .locator('header a[href*="/medias/upload/pdf/"]')
      .getAttribute('href');
    const answer = await page.request.get(brochure ?? '');
    expect(answer.headers()['content-type']).toBe('application/pdf');
    await expect(page.locator('.stores img')).toHaveCount(2);
    // The order counts: the Play picture comes first, and each alternative text ends in the
    // language of the page.
    for (const [index, store] of [`play-${language}`, `store-${language}`].entries()) {
      await expect(page.locator('.stores img').nth(index)).toHaveAttribute('alt', store);
    }
    // Tracking arrives some time after the page is shown, and perhaps in several requests. All
    // bodies are joined and searched until the visit turns up.
    await expect
      .poll(() =>
        sandbox
          .received('/tracker/tracker')
          .map(({ rawBody }) => rawBody)
          .join(),
      )
      .toMatch(/Nav_12.*program/);

    await page.locator('a[href$="/charity-corner"].btn').click();
    await expect(page).toHaveURL(new RegExp(`/${language}/charity-corner$`));
  });
}

test('explanations open on click, one at a time', async ({ page }) => {
  // One pixel below the width at which bubbles open on hover.
  await page.setViewportSize({ width: 1199, height: 900 });
  await page.goto('/fr/program');
  const bubbles = page.getByRole('tooltip');
  const first = page.getByRole('button', { name: 'plus de 200 partenaires' });
  const other = page.getByRole('button', { name: 'Une invitation chaque année' });
  await first.click();
  // A list with one pattern also requires that a single bubble is open, so the next click has to
  // close this one.
  await expect(bubbles).toHaveText([/Au magasin, vous montrez votre carte/]);
  await other.click();
  await expect(bubbles).toHaveText([/Une avant-première/]);
  // A click elsewhere leaves the bubble open. Only another click on its own button closes it.
  await page.getByRole('heading', { name: 'Carte Basic' }).click();
  await expect(bubbles).toHaveCount(1);
  await other.click();
  await expect(bubbles).toHaveCount(0);

  // Wide windows open bubbles on hover.
  await first.click();
  // Crossing to 1200 pixels closes the bubble that was opened by click, and from here on hovering
  // is enough.
  await page.setViewportSize({ width: 1200, height: 900 });
  await expect(bubbles).toHaveCount(0);
  await other.hover();
  await expect(bubbles).toHaveText([/Une avant-première/]);
  await first.hover();
  await expect(bubbles).toHaveText([/Au magasin/]);
});

test('the charity corner links to each charity, and the clicks are tracked', async ({
  page,
  sandbox,
}) => {
  await page.goto('/nl/charity-corner');
  await expect(heading(page, 'Het goede doel')).toBeVisible();
  await expectAccessible(page);
  const charities = page.locator('.page li');
  await expect(charities).toHaveCount(9);
  // Counted from zero, so this is the fourth charity. Its picture differs by language.
  await expect(charities.nth(3).getByRole('img')).toHaveAttribute('src', /fcc-nl/);
  await expect(charities.nth(4).getByRole('img')).toHaveAttribute('src', /pleasestand\.jpg/);

  // The wait for the new window starts before the click, so a window that opens quickly is not
  // missed.
  const [site] = await Promise.all([
    page.waitForEvent('popup'),
    charities.nth(3).getByRole('link', { name: 'Ontdekken' }).click(),
  ]);
  await expect(site).toHaveURL(/fondation-cancer\/nl$/);
  const events = () =>
    sandbox.received('/tracker/tracker').filter(({ rawBody }) => rawBody.includes('Nav_ext'));
  // One click must be reported exactly once. Other events go to the same address, so only those
  // containing Nav_ext are counted.
  await expect.poll(events).toHaveLength(1);
  expect(events()[0].rawBody).toMatch(/fondation-cancer.*fondation-cancer\/nl/);
});
