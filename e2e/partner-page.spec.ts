/*
 * Exercises the page of one partner: codes, coupons, offers for points, photos, the map, similar
 * partners and the preview by token. Most tests start with open, which waits for the heading so
 * that they act on a page that is drawn, and pick an offer by words from its text. Many count the
 * requests received by the sandbox, to prove that a double click or an automatic step does not ask
 * twice. Failures and delays are mostly set after the page has opened, just before the click they
 * are meant for, so that loading the page does not meet them.
 */
import type { Page } from '@playwright/test';
import { issueLink } from '../sandbox/links';
import { expect, expectAccessible, Sandbox, test, visit } from './fixtures';

const PARTNER = '/api/fr/:key/partner/v3/:slug';
const BAZAR = '/fr/partner-detail/grand-bazar-du-canal';

/**
 * Lists the ids of the usage events received so far, in order. Events arrive some time after the
 * click, so the tests poll this function.
 */
const tags = (sandbox: Sandbox) =>
  sandbox.received('/tracker/tracker').map(({ body }) => (body as { tagId: string }).tagId);

/** Finds an offer by a part of its text. */
const offer = (page: Page, words: string) =>
  page.getByRole('article').filter({ hasText: words }).last();

async function open(page: Page, sandbox: Sandbox, address = BAZAR): Promise<void> {
  await visit(page, sandbox, address);
  await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
}

// Accessibility checks of long pages need more time on a busy machine.
test.slow();

// The test reads the clipboard back to compare it, which the browser refuses without permission.
test.use({ permissions: ['clipboard-read', 'clipboard-write'] });

test('a shared code can be shown, copied and used', async ({ page, sandbox }) => {
  await open(page, sandbox);
  await expectAccessible(page);
  const one = offer(page, 'avec le code du Club');
  // The way to the partner's site appears only together with the code.
  await expect(one.getByRole('link')).toHaveCount(0);
  await one.getByRole('button', { name: 'Afficher mon code' }).click();
  // The revealed code is itself a button that copies it, and it receives the focus, so that
  // keyboard users can go on from there.
  const code = one.getByRole('button', { name: 'BAZAR12' });
  await expect(code).toBeFocused();
  await expect(one).toContainText('Gardez-le pour vous');
  await code.click();
  await expect(page.getByText('Le code est copié.')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('BAZAR12');
  await expect(one.getByRole('link', { name: 'Aller sur le site' })).toHaveAttribute(
    'href',
    'https://www.grand-bazar-du-canal.example/odalie',
  );
  // Other offers stay as they were.
  await expect(page.getByText('Gardez-le pour vous')).toHaveCount(1);
  await expect.poll(() => tags(sandbox)).toContain('Nav_24');
});

test('a double click requests one personal code', async ({ page, sandbox }) => {
  const path = '/api/fr/:key/partner/offer-code-promo/:id';
  await open(page, sandbox);
  const one = offer(page, 'avec votre code personnel');
  // Half a second keeps the first request open during the second click. Without the delay it could
  // be answered in between, and the test would prove less.
  sandbox.delay(path, 500);
  await one.getByRole('button', { name: 'Afficher mon code' }).dblclick();
  await expect(one.getByRole('button', { name: /CLUB-/ })).toBeVisible();
  expect(sandbox.received(path)).toHaveLength(1);
  // A personal code travels in the address of the link, while the link of the shared code in the
  // test above has no such parameter.
  await expect(one.getByRole('link')).toHaveAttribute('href', /odalie\?code=CLUB-/);
});

test('a failed code request shows why, and can be repeated', async ({ page, sandbox }) => {
  await open(page, sandbox, '/fr/partner-detail/zacht-wonen');
  const reveal = page.getByRole('button', { name: 'Afficher mon code' }).first();
  await reveal.click();
  await expect(page.getByText('Tous les codes de cette offre ont été distribués')).toBeVisible();
  // After a refusal there is nothing to copy, so that invitation must not show, and the button has
  // to be usable again.
  await expect(page.getByText('Copiez votre code maintenant')).toHaveCount(0);
  await expect(reveal).toBeEnabled();
});

test('offers lead to coupons, shops and attestations', async ({ page, sandbox }) => {
  await open(page, sandbox);
  // Starts to wait before the click and is awaited after it; a download that begins at once would
  // otherwise be missed.
  const coming = page.waitForEvent('download');
  await offer(page, 'un bon à télécharger').getByRole('button').click();
  expect((await coming).suggestedFilename()).toMatch(/^custom-coupon-\d+-\d+-\d{4}-\d\d-\d\d/);

  // The constant assertion keeps each pair as a text and a pattern. Without it both would have the
  // type string or RegExp, which offer does not accept.
  for (const [words, path] of [
    ['un produit de la boutique', /\/quvo-shop\/product\/[\w-]+\/9011$/],
    ['un rayon de la boutique', /\/quvo-shop\/family\/[\w-]+\/340$/],
    ['un lieu de la billetterie', /\/place-detail\/7d1f0c52/],
    ['les lieux de la billetterie', /\/place-list\/PARC$/],
  ] as const) {
    await expect(offer(page, words).getByRole('link')).toHaveAttribute('href', path);
  }
  await expect(offer(page, 'la billetterie, bientôt').getByRole('button')).toBeDisabled();
  // In a new tab, which some browsers close when they save the file.
  const attestation = page.waitForEvent('popup');
  await offer(page, 'présentation de la carte').getByRole('link').click();
  await attestation;
  // Counts the request instead of looking at the new tab, which may be closed by now.
  await expect.poll(() => sandbox.received('/api/fr/:key/files/:name')).toHaveLength(1);
});

test('points open an offer, and too few do not', async ({ page, sandbox }) => {
  await open(page, sandbox);
  const one = offer(page, 'contre des points');
  await one.getByRole('button', { name: 'Débloquer avec 100 points' }).click();
  const dialog = page.getByRole('dialog');
  // The dialog works out the rest in advance: 1240 - 100 = 1140.
  await expect(dialog).toContainText('Vous avez 1240 points. Il vous en restera 1140.');
  // The first try is refused with an error code in the body. The dialog must stay open and its
  // button become free again, as the next try uses the same one.
  sandbox.fail('/api/fr/:key/reward-points/burn/:id', 400, { times: 1, body: { code: 2 } });
  await dialog.getByRole('button', { name: 'Utiliser 100 points' }).click();
  await expect(page.getByText('Vos points n’ont pas pu être utilisés')).toBeVisible();
  await expect(dialog.getByRole('button', { name: 'Utiliser 100 points' })).toHaveAttribute(
    'aria-busy',
    'false',
  );
  // The page must not depend on a fresh record of the partner here.
  sandbox.fail(PARTNER);
  await dialog.getByRole('button', { name: 'Utiliser 100 points' }).click();
  await expect(dialog).toBeHidden();
  await expect(one.getByRole('link', { name: 'Mon attestation de membre' })).toBeVisible();
  // The dialog has closed with the button that had the focus, so the focus moves to the opened
  // offer.
  await expect(one.locator('app-partner-offer-access')).toBeFocused();
  // The balance is requested once over both tries.
  await expect
    .poll(() => sandbox.received('/api/fr/:key/reward-points/get-points'))
    .toHaveLength(1);

  // The failure set for the partner's record has no limit and would also hit the next partner's
  // page.
  sandbox.reset();
  await page.goto('/fr/partner-detail/cyclo-sambre');
  await page
    .getByRole('button', { name: /Débloquer avec/ })
    .first()
    .click();
  await expect(page.getByRole('dialog')).toContainText('Il vous manque encore quelques points');
});

test('offers for 0 points open automatically, each once', async ({ page, sandbox }) => {
  await open(page, sandbox, '/fr/partner-detail/cine-palace-meuse');
  // One request for the page itself and one more after the offers have opened, to show what they
  // now contain.
  await expect.poll(() => sandbox.received(PARTNER)).toHaveLength(2);
  // The counts are compared again when the page is at rest. If the fresh record made the offers
  // open once more, requests would go on and both numbers would rise above 2.
  await sandbox.settled(page);
  expect(sandbox.received('/api/fr/:key/reward-points/burn/:id')).toHaveLength(2);
  expect(sandbox.received(PARTNER)).toHaveLength(2);
});

test('photos open enlarged, and the last leads to the first', async ({ page, sandbox }) => {
  await open(page, sandbox);
  await page.getByRole('button', { name: 'Agrandir la photo 5' }).click();
  const photo = page.getByRole('dialog').getByRole('img');
  // The text gives the position among the five photos. Next leads from 5 to 1, and the left arrow
  // from 1 back to 5, so both ends are covered.
  await expect(photo).toHaveAttribute('alt', '5 / 5');
  await page.getByRole('button', { name: 'Photo suivante' }).click();
  await expect(photo).toHaveAttribute('alt', '1 / 5');
  await page.keyboard.press('ArrowLeft');
  await expect(photo).toHaveAttribute('alt', '5 / 5');
  await expectAccessible(page);
  await page.keyboard.press('Escape');
  await expect(photo).toBeHidden();
});

test('the partner’s map moves to a searched address', async ({ page, sandbox }) => {
  await open(page, sandbox, '/fr/partner-detail/maison-verlinde');
  const search = page.getByRole('combobox', { name: 'Ville, rue ou code postal' });
  await page.getByRole('heading', { name: 'Où le trouver' }).scrollIntoViewIfNeeded();
  const pin = page.locator('.leaflet-marker-icon');
  await pin.click();
  await expect(page.locator('.partner_address_popup')).toBeVisible();
  await expectAccessible(page);
  await search.fill('Xyz');
  await expect(page.getByText('Aucune adresse ne correspond.')).toBeVisible();
  await search.fill('Nam');
  // The map is still zooming when the address is chosen.
  await page.getByRole('option', { name: /Namur/ }).evaluate((option: HTMLElement) => {
    // The zoom starts here and the option is clicked 100 ms later, while the animation still runs.
    // Both happen inside the page, because separate test steps would take an unpredictable time in
    // between.
    document.querySelector<HTMLElement>('.leaflet-control-zoom-out')?.click();
    setTimeout(() => option.click(), 100);
  });
  await expect(search).toHaveValue(/Belgique/);
  await expect.poll(() => tags(sandbox)).toContain('Srch_2');
  // The map has really moved if the partner's pin is no longer in view; the text in the search
  // field alone would not show it.
  await expect(pin).not.toBeInViewport();
});

test('a partner without an address shows its branches on the map', async ({ page, sandbox }) => {
  await open(page, sandbox, '/fr/partner-detail/pare-brise-express');
  await page.getByRole('heading', { name: 'Où le trouver' }).scrollIntoViewIfNeeded();
  // A marker carries the address of its branch as alternative text. Being attached is enough here,
  // as it may lie outside the visible part of the map.
  await expect(page.getByAltText('Boulevard Industriel 9 1070 Anderlecht')).toBeAttached();
  await page.getByRole('combobox', { name: 'Ville, rue ou code postal' }).fill('Ge');
  await page.getByRole('option', { name: /Gent/ }).click();
  // This branch must be on the map after the search has moved it to Gent.
  await expect(page.getByAltText('Kortrijksesteenweg 1122 9051 Gent')).toBeAttached();
});

test('one partner leads to the next, and Back to the first', async ({ page, sandbox }) => {
  await open(page, sandbox, '/fr/partner-detail/noordwind');
  await page.getByRole('button', { name: 'Afficher mon code' }).first().click();
  // Leaves 700 ms between the click and the record of the second partner, in which the name of the
  // first could wrongly remain.
  sandbox.delay(PARTNER, 700);
  const other = page.getByRole('link', { name: /Brouwerij/ }).first();
  await other.click();
  // The first partner must not show under the address of the second.
  await expect(page).toHaveURL(/brouwerij/);
  await expect(page.getByText('Noordwind', { exact: true })).toHaveCount(0);
  await expect(page.getByRole('heading', { level: 1 })).toHaveText(/Brouwerij/);
  await page.goBack();
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Noordwind');
  const visits = () =>
    sandbox
      .received('/tracker/tracker')
      .map(({ body }) => body as { tagId: string; value: unknown })
      .filter(({ tagId }) => tagId === 'Nav_6');
  // The visits in order: the first partner opened directly, the second reached through the list of
  // similar partners, and the first again after Back. Only the named fields are compared, but the
  // number of events has to match.
  await expect
    .poll(() => visits().map(({ value }) => value))
    .toMatchObject([
      { Content_PartnerID: 512 },
      { source: 'similar-partners-and-products' },
      { Content_PartnerID: 512 },
    ]);
  const recommendations = '/api/fr/:key/user/custom-content/partners-and-products';
  // One request for recommendations serves the three views, including the return to the first
  // partner.
  expect(sandbox.received(recommendations)).toHaveLength(1);
});

test('a partner that fails to load can be tried again; an unknown one is not found', async ({
  page,
  sandbox,
}) => {
  // Only the first request fails, so the button gets a real answer. The unknown name further down
  // leads to the page for missing addresses instead of another try.
  sandbox.fail(PARTNER, 500, { times: 1 });
  await visit(page, sandbox, '/nl/partner-detail/noordwind');
  await page.getByRole('button', { name: 'Opnieuw proberen' }).click();
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Noordwind');
  await expect(page.getByRole('button', { name: 'Toon mijn code' })).toHaveCount(2);

  await page.goto('/nl/partner-detail/nobody-knows-this');
  await expect(page.getByRole('heading', { name: 'Pagina niet gevonden' })).toBeVisible();
});

test('the preview of a partner’s page opens no offers', async ({ page, sandbox, server }) => {
  // The link is issued in the server's own state, so the preview opens by its token alone, without
  // a visit as a member.
  const token = issueLink('partner-preview', 'cine-palace-meuse', server.state);
  await page.goto(`/fr/partner-preview/${token}`);
  await expect(page.getByRole('heading', { level: 1 })).toHaveText(/Ciné/);
  await expectAccessible(page);
  // Links in a preview lead nowhere: the address must still be that of the preview after the
  // click.
  await page.getByRole('link', { name: 'Club Odalie' }).first().click();
  await expect(page).toHaveURL(/partner-preview/);
  // This partner has the offers for 0 points that open by themselves on the normal page. In the
  // preview they must spend nothing, and the usual request for the partner is not sent either.
  expect(sandbox.received('/api/fr/:key/reward-points/burn/:id')).toHaveLength(0);
  expect(sandbox.received(PARTNER)).toHaveLength(0);

  const shop = issueLink('partner-preview', 'grand-bazar-du-canal', server.state);
  await page.goto(`/fr/partner-preview/${shop}`);
  await expect(offer(page, 'présentation de la carte')).toBeVisible();
  // An alert could still come from a late request, so its absence is checked when the page is at
  // rest.
  await sandbox.settled(page);
  await expect(page.getByRole('alert')).toHaveCount(0);

  await page.goto('/fr/partner-preview/expired');
  await expect(page.getByRole('alert')).toBeVisible();
  // An answer with code 1 and no content has to count as a failure too, so trying again still ends
  // in an alert instead of an empty page.
  const body = { code: 1, content: null };
  sandbox.answer('/api/fr/:key/partner/check_preview_token', body);
  await page.getByRole('button', { name: 'Réessayer' }).click();
  await expect(page.getByRole('alert')).toBeVisible();
});
