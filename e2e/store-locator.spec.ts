/*
 * Drives the partner map and its list through searches, pins, the side panel, Back and failures. A
 * journey sets the sandbox's answers, opens the map, and then compares the page with the search
 * requests that the sandbox recorded. These records grow in order during a test, so their number
 * tells how many searches have run and an index picks the body of one of them. Answers and holds
 * that concern the first search must be set before the map opens, because opening it already
 * searches.
 */
import type { Page } from '@playwright/test';
import { countOf, deviceText, expect, expectAccessible, Sandbox, test, visit } from './fixtures';

const SEARCH = '/api/fr/:key/partner/search';

/**
 * Elements hidden from assistive technology do not match a role, so a closed panel gives 0 rows.
 */
const rows = (page: Page) => page.locator('app-partner-thumbnail-list').getByRole('listitem');
/**
 * The text tells this status apart from others that the page may announce.
 */
const count = (page: Page) => page.getByRole('status').filter({ hasText: 'sur ce morceau' });
const panelTab = (page: Page) => page.getByRole('button', { name: 'Liste des partenaires' });

/** A line of partners from the south of Ghent to the north. */
const crowd = (size: number) => ({
  code: 1,
  content: {
    partners: {
      results: Array.from({ length: size }, (_, index) => ({
        id: index + 1,
        name: `Partenaire ${index + 1}`,
        slug: 'noordwind',
        address: `Kouter ${index + 1}`,
        zipcode: '9000',
        city: 'Gent',
        location: { lat: 51.0463 + index * 0.004, lon: 3.7174 },
      })),
    },
  },
});

// The member stands exactly where crowd puts its third partner: 51.0463 + 2 × 0.004 = 51.0543, at
// the same longitude. Partner 2 is therefore one step of 0.004 degrees to the south, some 445
// metres.
test.use({
  geolocation: { latitude: 51.0543, longitude: 3.7174 },
  permissions: ['geolocation'],
});

/**
 * Returns once the number of partners is announced, so the first search has been answered and its
 * request can be read from the records.
 */
async function open(page: Page, sandbox: Sandbox): Promise<void> {
  await visit(page, sandbox, '/fr/store-locator');
  await expect(count(page)).toBeVisible();
}

test('the map and its list show partners around the member', async ({ page, sandbox }) => {
  await open(page, sandbox);
  await expect(rows(page)).toHaveCount(0);
  await panelTab(page).click();
  await expect(rows(page)).toHaveCount(10);
  // Kept to compare with later: switching one category must change this text, and switching it
  // back must restore it.
  const found = await count(page).innerText();
  await expect(page.getByRole('img', { name: 'Votre position' })).toBeVisible();
  // A broken image has a natural width of 0, so 256 proves that a tile was loaded and not merely
  // placed.
  await expect(page.locator('.leaflet-tile').first()).toHaveJSProperty('naturalWidth', 256);

  // The map shows the partner whose link has the focus.
  await rows(page).nth(1).getByRole('link').focus();
  await expect(page.locator('.partner_address_popup')).toContainText('Gent');

  await page.getByRole('button', { name: 'Catégories' }).click();
  await page.getByRole('checkbox', { name: 'Saveurs' }).click();
  await expect(count(page)).not.toHaveText(found);
  await page.getByRole('checkbox', { name: 'Saveurs' }).click();
  await expect(count(page)).toHaveText(found);
  await expectAccessible(page);
  const asList = page.getByRole('button', { name: 'Voir en liste' });
  await expect(asList).toBeEnabled();
  // Each box is awaited in turn. With no category left there is nothing to list, and the button
  // must be disabled.
  for (const box of await page.getByRole('checkbox').all()) await box.uncheck();
  await expect(asList).toBeDisabled();
  // Needless searches would not show on the page, so the whole journey has a limit of five
  // requests.
  expect(sandbox.received(SEARCH).length).toBeLessThanOrEqual(5);
});

test('with a graphics card, the browser draws the map itself', async ({ page, sandbox }) => {
  // Makes WebGL name a renderer of our choosing, so the result does not depend on the machine that
  // runs the test. It must be in place before the site asks.
  await page.addInitScript(() => {
    const { prototype } = WebGL2RenderingContext;
    // Taken before the replacement below; looked up later, the name would lead to the new function
    // and call itself forever.
    const ask = Reflect.get(prototype, 'getParameter') as (name: number) => unknown;
    // A function and not an arrow, because this must be the context on which the site calls it.
    // Other parameters go to the original with that same context.
    prototype.getParameter = function (name) {
      // getExtension gives null where the extension is not supported, and null cannot be
      // destructured.
      const { UNMASKED_RENDERER_WEBGL } = this.getExtension('WEBGL_debug_renderer_info') ?? {};
      return name === UNMASKED_RENDERER_WEBGL ? 'A card' : ask.call(this, name);
    };
  });
  await open(page, sandbox);
  await expect(page.locator('.map-style canvas')).toBeVisible();
  // Image tiles belong to the other way of drawing, which the first journey checks. None may
  // remain beside the canvas.
  await expect(page.locator('.leaflet-tile')).toHaveCount(0);
});

test('Back from a partner returns to the same part of the map', async ({ page, sandbox }) => {
  // Set before the map opens, so that the first search already finds these twelve.
  sandbox.answer(SEARCH, crowd(12));
  await open(page, sandbox);
  await panelTab(page).click();
  // Twelve partners are found, but the list starts with ten rows.
  await expect(rows(page)).toHaveCount(10);
  const address = page.getByRole('combobox', { name: 'Ville, rue ou code postal' });
  await address.fill('Namur');
  await page.keyboard.press('Enter');
  // The first search came with the opening of the map, so the one for this place is the second, at
  // index 1.
  await expect.poll(() => sandbox.received(SEARCH).length).toBe(2);
  const { body } = sandbox.received(SEARCH)[1];
  expect((body as { location: string }).location).toBe('50.46740000,4.87200000');
  // Waiting until the field is emptied keeps the next input from being cleared along with this
  // one.
  await expect(address).toHaveValue('');

  // Some 400 metres away: the map slides there, but the search does not wait.
  const street = { place_id: '50.4700,4.8760', structured_formatting: { main_text: 'Rue de Fer' } };
  sandbox.answer('/outside/places', [street], { times: 1 });
  await address.fill('Rue');
  await page.getByRole('option', { name: 'Rue de Fer' }).click();
  await expect.poll(() => sandbox.received(SEARCH).length).toBe(3);
  const near = sandbox.received(SEARCH)[2].body as { location: string };
  // The place_id of the chosen street carries its coordinates, and the search sends them with
  // eight decimals: 50.4700,4.8760 becomes 50.47000000,4.87600000. It is the destination that is
  // sent, not a point on the way.
  expect(near.location).toBe('50.47000000,4.87600000');
  await expect(address).toHaveValue('');

  await page.getByRole('button', { name: 'Autour de moi' }).click();
  await expect.poll(() => sandbox.received(SEARCH).length).toBe(4);
  const pin = page.getByAltText('Partenaire 2', { exact: true });
  await pin.click();
  // A click on a pin brings its partner to the top of the list.
  await expect(rows(page).first()).toContainText('Partenaire 2');
  await expectAccessible(page);
  // Reads the zoom out of what the device has stored. The result is undefined as long as nothing
  // matches, which lets the poll below go on.
  const savedZoom = async () => /"zoom":([\d.]+)/.exec(await deviceText(page))?.[1];
  await page.getByRole('button', { name: 'Réduire la carte' }).click();
  // The zoom must be stored before the map is left, because the calculation after Back counts on
  // 14.
  await expect.poll(savedZoom).toBe('14');
  // The card closes as soon as the pin joins a cluster.
  await rows(page).first().getByRole('link', { name: 'Voir l’offre' }).click();
  await expect(page).toHaveURL('/fr/partner-detail/noordwind');

  await page.goBack();
  await expect.poll(() => sandbox.received(SEARCH).length).toBe(5);
  const last = sandbox.received(SEARCH)[4].body as { location: string; geoshape: string };
  // The start of the latitude is enough to tell the places apart: 51.0 is Ghent, while Namur has
  // 50.4.
  expect(last.location).toMatch(/^51\.0/);
  // At zoom 14, from west to east: the list is still open, and leaves two thirds of the window.
  const [[, west], [, east]] = JSON.parse(last.geoshape) as number[][];
  // At zoom 14 the world is 256 × 2^14 = 4,194,304 pixels wide for 360 degrees. Two thirds of 1280
  // pixels are about 853, or 0.0732 degrees between west and east. The precision of 0 allows a
  // difference of less than half a pixel.
  expect(((east - west) / 360) * 256 * 2 ** 14).toBeCloseTo((1280 * 2) / 3, 0);
});

test('the map stays where the member drags it while a search widens', async ({ page, sandbox }) => {
  const errors: Error[] = [];
  page.on('pageerror', (error) => errors.push(error));
  sandbox.answer(SEARCH, crowd(12));
  await open(page, sandbox);
  // Keeps the answer to the next search back, so that the map can be dragged while that search is
  // under way.
  const release = sandbox.hold(SEARCH);
  // Only the next search finds a single partner, which makes it widen. The one after it gets the
  // twelve again.
  sandbox.answer(SEARCH, crowd(1), { times: 1 });
  await page.getByRole('button', { name: 'Chercher ici' }).click();
  const map = page.locator('.leaflet-container');
  // The drag goes 400 pixels to the left, which moves the centre of the map east. A map that
  // jumped back to the member would send the old longitude with the third search.
  await map.hover({ position: { x: 500, y: 300 } });
  await page.mouse.down();
  await map.hover({ position: { x: 100, y: 300 } });
  await page.mouse.up();
  release();
  await expect.poll(() => sandbox.received(SEARCH).length).toBe(3);
  const { location } = sandbox.received(SEARCH)[2].body as { location: string };
  // The position is at 3.7174.
  expect(Number(location.split(',')[1])).toBeGreaterThan(3.73);

  // The map may be left during a zoom.
  await panelTab(page).click();
  const asList = page.getByRole('button', { name: 'Voir en liste' });
  await asList.click();
  await expect(page).toHaveURL(/list/);
  await page.goBack();
  // The panel is open as before.
  await expect(asList).toBeEnabled();
  await page.getByRole('button', { name: 'Réduire la carte' }).click();
  // Follows the zoom button at once, without waiting for the animation, so the map is removed
  // while it still moves.
  await asList.click();
  await expect(page).toHaveURL(/list/);
  // Gives late callbacks of the removed map time to throw before the errors are read.
  await sandbox.settled(page);
  expect(errors).toEqual([]);
});

test('Back finds the partners again that the list covers on the map', async ({ page, sandbox }) => {
  await open(page, sandbox);
  // Read while the list is still closed, so this area includes the part of the map that the list
  // covers later. After Back, the search must ask for the same area.
  const { geoshape } = sandbox.received(SEARCH).at(-1)?.body as { geoshape: string };
  const searches = sandbox.received(SEARCH).length;
  await panelTab(page).click();
  await rows(page).first().getByRole('link').click();
  await expect(page).toHaveURL(/partner-detail/);
  await page.goBack();
  await expect.poll(() => sandbox.received(SEARCH).length).toBe(searches + 1);
  expect(sandbox.received(SEARCH).at(-1)?.body).toMatchObject({ geoshape });
});

test('a card stays open when the broker’s pin arrives later', async ({ page, sandbox }) => {
  // Held before the map opens, so that the broker's pin can arrive only after the card is open.
  const release = sandbox.hold('/api/fr/:key/user/point_of_contact');
  sandbox.answer(SEARCH, crowd(12));
  await open(page, sandbox);
  await page.getByAltText('Partenaire 2', { exact: true }).click();
  const card = page.getByRole('link', { name: 'Voir le partenaire' });
  await expect(card).toBeVisible();
  release();
  await expect(page.getByAltText('Votre courtier')).toBeVisible();
  await expect(card).toBeVisible();
});

test('a card closes when the next search no longer finds its partner', async ({
  page,
  sandbox,
}) => {
  sandbox.fail('/api/fr/:key/user/point_of_contact', 500, { times: 1 });
  sandbox.answer(SEARCH, crowd(12));
  await open(page, sandbox);
  await page.getByAltText('Partenaire 2', { exact: true }).click();
  const card = page.getByRole('link', { name: 'Voir le partenaire' });
  await expect(card).toBeVisible();
  // An answer that arrives normally but carries code 2 counts as a failed search. It says nothing
  // about the partners, so the card must stay.
  sandbox.answer(SEARCH, { code: 2, message_code: 'user.error.invalid' }, { times: 1 });
  const refresh = page.getByRole('button', { name: 'Chercher ici' });
  await refresh.click();
  await expect(page.locator('.alert-danger')).toBeVisible();
  await expect(card).toBeVisible();

  const others = crowd(12);
  // Index 1 is Partenaire 2, the one whose card is open. The change touches only this new crowd,
  // not the one that the first search received.
  others.content.partners.results.splice(1, 1);
  sandbox.answer(SEARCH, others);
  await refresh.click();
  await expect(card).toBeHidden();
  // The broker's request has failed at first.
  expect(sandbox.received('/api/fr/:key/user/point_of_contact').length).toBeGreaterThan(1);
});

test('a search that fails leaves the map and its list as they are', async ({ page, sandbox }) => {
  await open(page, sandbox);
  await panelTab(page).click();
  const found = await countOf(rows(page));
  sandbox.fail(SEARCH, 500, { times: 1 });
  const refresh = page.getByRole('button', { name: 'Chercher ici' });
  await refresh.click();
  await expect(page.locator('.alert-danger')).toBeVisible();
  await expect(rows(page)).toHaveCount(found);
  // Counted after the failure, so that only a new request can raise it. The comparison is not
  // exact, as a search that widens sends more than one.
  const searches = sandbox.received(SEARCH).length;
  await refresh.click();
  await expect.poll(() => sandbox.received(SEARCH).length).toBeGreaterThan(searches);
});

test.describe('without a position', () => {
  // Replaces the permission granted at the top of the file. The coordinates stay set, but the page
  // may not read them.
  test.use({ permissions: [] });

  test('the map shows a notice once, and starts at the country’s centre', async ({
    page,
    sandbox,
  }) => {
    // The helper for opening the map is not used here, because the notice has to be answered
    // before the number of partners is looked for.
    await visit(page, sandbox, '/fr/contact');
    await page.goto('/fr/store-locator');
    const dialog = page.getByRole('dialog');
    await expect(dialog).toContainText('Nous ne savons pas où vous êtes');
    await expectAccessible(page);
    await dialog.getByRole('button', { name: 'J’ai compris' }).click();
    await expect(count(page)).toBeVisible();
    // After the reload the number appears without any dialog being closed, so the notice was
    // remembered.
    await page.reload();
    await expect(count(page)).toBeVisible();
    await panelTab(page).click();
    // Whoever asks for the position again still gets an answer, this time as a message on the page
    // and not as a dialog.
    await page.getByRole('button', { name: 'Autour de moi' }).click();
    await expect(page.locator('.alert-primary')).toContainText('Nous ne savons pas où vous êtes');
    await expect(dialog).toBeHidden();
  });
});

test.describe('on a phone', () => {
  // Playwright refuses tap in a context without touch.
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('the list opens over the map', async ({ page, sandbox }) => {
    await open(page, sandbox);
    await expect(rows(page)).toHaveCount(0);
    await panelTab(page).tap();
    await expect(rows(page).first()).toBeVisible();
    await expectAccessible(page);
    // The list closes to show the chosen place.
    await page.getByRole('combobox', { name: 'Ville, rue ou code postal' }).fill('Namur');
    await page.getByRole('option', { name: 'Namur, Belgique' }).tap();
    await expect(rows(page)).toHaveCount(0);
  });
});
