/*
 * Drives the site header through a real browser while a sandbox answers the API and records
 * requests and usage events. Most tests choose a viewport first, because the width decides which
 * header is drawn, then open a page with visit and work through the locator helpers. Answers,
 * failures and delays that concern the first load are set before visit; those for a later request
 * are set just before the step that sends it. Expectations wait and retry, so they also keep one
 * step from overtaking the previous one.
 */
import type { Locator, Page } from '@playwright/test';
import { demoMember } from '../sandbox/demo-member';
import { members } from '../sandbox/members';
import { definitions } from '../sandbox/programme-definition';
import { expect, expectAccessible, Sandbox, test, visit } from './fixtures';

/**
 * The layout depends on these widths: at 390 pixels the navigation sits behind the Menu button,
 * which is hidden at 1280.
 */
const WIDE = { width: 1280, height: 800 };
const TABLET = { width: 820, height: 1100 };
const PHONE = { width: 390, height: 844 };

/**
 * Looks inside the banner landmark, so a link or button of the same name in the page or its footer
 * does not match.
 */
const header = (page: Page) => page.getByRole('banner');
/**
 * A string name matches any part of the accessible name, ignoring case. Pass a regular expression
 * with an anchor when the start of the name matters.
 */
const button = (page: Page, name: string | RegExp) => header(page).getByRole('button', { name });
/**
 * Exact, because titles contain each other: without it, 'Jardin' would also find 'Maison et
 * jardin', and a locator that finds two elements fails on click.
 */
const link = (page: Page, name: string) => header(page).getByRole('link', { name, exact: true });

/** The usage events of clicks in the header. */
const clicks = (sandbox: Sandbox) =>
  sandbox
    .events('Nav_8', 'Nav_11', 'Nav_20')
    .map(({ tagId, kValue, value }) => [tagId, kValue, value]);

/**
 * Gives the middle of an element as a pair that can be spread into mouse.move: a box at x 100 with
 * width 80 gives 140. Playwright has no box for an element that is not visible, hence the error.
 */
async function centre(target: Locator): Promise<[number, number]> {
  const box = await target.boundingBox();
  if (!box) throw new Error('Not on the page');
  return [box.x + box.width / 2, box.y + box.height / 2];
}

// Runs without signing in. Each round ends on the Dutch page, so the next one has to load the
// French address again.
test('visitors change the language at every width, and stay on their page', async ({ page }) => {
  for (const viewport of [PHONE, TABLET, WIDE]) {
    await page.setViewportSize(viewport);
    await page.goto('/fr/legal');
    await expect(page.getByRole('contentinfo')).toBeVisible();
    // Only the wide header keeps the languages behind a button; at the other widths 'Nederlands'
    // can be clicked at once. The comparison is by identity, which works because the loop holds
    // the same object.
    if (viewport === WIDE) {
      await button(page, 'Langue FR').press('Enter');
      await page.keyboard.press('Escape');
      await expect(button(page, 'Nederlands')).toBeHidden();
      // Opens the list again after Escape closed it, so the accessibility check below sees it
      // open.
      await button(page, 'Langue FR').click();
    }
    await expectAccessible(page);
    await button(page, 'Nederlands').click();
    await expect(page).toHaveURL('/nl/legal');
  }
});

test('the category panel follows the pointer', async ({ page, sandbox }) => {
  // Has to come before the page loads, so that the timers of the page run on the controlled clock
  // from the start.
  await page.clock.install();
  await page.setViewportSize(WIDE);
  await visit(page, sandbox, '/fr/contact');
  const lists = (name: string) => link(page, name);
  const [home, travel] = [link(page, 'Maison et jardin'), link(page, 'Voyages')];

  // Time only passes between movements, so the speed of this machine does not matter.
  const pause = async () => page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  // Moves in 25 small steps, as a hand would, so elements on the way receive pointer events too.
  // The 20 ms afterwards are enough for the panel to react, yet short compared with the 200 ms
  // used below to let a pending close happen.
  const pointAt = async (target: Locator) => {
    await page.mouse.move(...(await centre(target)), { steps: 25 });
    await page.clock.runFor(20);
  };

  // From title to title, then into the panel
  await pause();
  await pointAt(home);
  await expect(lists('Jardin')).toBeVisible();
  await pointAt(travel);
  await expect(lists('Bagages et équipement')).toBeVisible();
  await expect(lists('Jardin')).toBeHidden();
  await pointAt(lists('Bagages et équipement'));
  // Gives a close that was started on leaving the title the time to happen. The panel must survive
  // it, since the pointer is now inside.
  await page.clock.runFor(200);
  await expect(lists('Bagages et équipement')).toBeVisible();
  await page.clock.resume();
  await expectAccessible(page);

  // Returns to the title before the panel closes.
  await pause();
  // A point low in the window, away from the titles and the panel. Only 20 ms pass here before the
  // pointer heads back, so the panel has begun to lose the pointer but is not closed yet.
  await page.mouse.move(640, 700);
  await page.clock.runFor(20);
  await pointAt(travel);
  await page.clock.runFor(200);
  await expect(lists('Bagages et équipement')).toBeVisible();
  await page.clock.resume();

  // Clicks without moving the pointer.
  await page.mouse.down();
  // Pressing and releasing the raw mouse button leaves the pointer where it is, whereas click() on
  // a locator would move it first.
  await page.mouse.up();
  await expect(page).toHaveURL(
    /\/fr\/partner-catalog\/category\/\d+\?filters=&page=1&source=toolbar$/,
  );
  // The pointer still rests on the title after the click, and even so the panel must not open
  // again.
  await page.clock.runFor(200);
  await expect(lists('Bagages et équipement')).toBeHidden();
  // Leaves the title, so that the next hover counts as a fresh entry.
  await page.mouse.move(640, 700);

  await link(page, 'Saveurs').hover();
  await lists('Restaurants').click();
  await expect(page).toHaveURL(/\/category\/\d+\/selection\/51\?/);
  await expect(lists('Restaurants')).toBeHidden();
  // This title leads straight to list 61, and the event expected below names that list, 'Auto et
  // vélo', instead of the category.
  await link(page, 'Mobilité').click();
  await expect(page).toHaveURL(/\/category\/\d+\/selection\/61\?/);

  // Builds the event expected for a click on a list in the wide header. The code is only checked
  // to be a number; the id appears twice, as value and as selection_id.
  const list = (id: number, title: string) => [
    'Nav_8',
    id,
    { selection_title: title, selection_id: id, type: 'menu', code: expect.any(Number) },
  ];
  // Polls because events may reach the sandbox after the page has changed. The comparison covers
  // order and length: three clicks give three events, so hovering over titles must add none.
  await expect
    .poll(() => clicks(sandbox))
    .toEqual([
      [
        'Nav_11',
        'voyages',
        { Content_Categorie: 'voyages', Content_Categorie_id: expect.any(Number) },
      ],
      list(51, 'Restaurants'),
      list(61, 'Auto et vélo'),
    ]);
});

test('twelve categories leave room for the rest of the header', async ({ page, sandbox }) => {
  const titles = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12].map((id) => `Maison et jardin ${id}`);
  const lists = Array.from({ length: 30 }, (_, id) => ({ id, title: `Liste ${id}` }));
  // The id is the position in the array, not the number in the title: 'Maison et jardin 12' gets
  // id 11. That is why the address below has category 11.
  const categories = titles.map((title, id) => ({ id, title, partners_list: lists }));
  const body = { code: 200, content: { categories } };
  // Must be in place before visit, because the header asks for its categories while loading.
  sandbox.answer('/api/fr/:key/program/categories', body);
  await page.setViewportSize({ width: 1200, height: 700 });
  await visit(page, sandbox, '/fr/contact');
  // Playwright refuses to hover over something that is covered, so a title hidden beneath another
  // part of the header fails here. The loop ends on the twelfth title, whose panel then offers
  // 'Liste 29'.
  for (const title of titles) await link(page, title).hover();
  await link(page, 'Liste 29').click();
  await expect(page).toHaveURL(/category\/11\/selection\/29/);
  await button(page, 'Mon compte').click();
  await link(page, 'Mes favoris').click();
  await button(page, 'Chercher un partenaire').click();
  // Types into whatever has the focus, so this also requires that opening the search puts the
  // focus in its field.
  await page.keyboard.type('xyz');
  await expect(header(page).getByRole('status')).toContainText('Aucune suggestion');
});

test('a page that arrives late does not close the search', async ({ page, sandbox }) => {
  await page.setViewportSize(WIDE);
  await visit(page, sandbox, '/fr/contact');
  // Starts as an empty function to satisfy the compiler. The promise runs its callback at once, so
  // the variable holds the real resolver before anything calls it.
  let arrive = () => {};
  const arrival = new Promise<void>((resolve) => (arrive = resolve));
  // Holds back the scripts that load on demand. Set after visit, so the first page loads normally,
  // and before the click that needs them; once released, later requests pass straight through.
  await page.route(/\/chunk-[\w-]+\.js$/, async (route) => {
    await arrival;
    await route.continue();
  });
  await link(page, 'Loisirs').click();
  await button(page, 'Chercher un partenaire').click();
  await page.keyboard.type('xyz');
  // Released only after the search is open and filled, so the new page arrives underneath it.
  arrive();
  await expect(page.getByRole('heading', { level: 1, name: 'Loisirs' })).toBeVisible();
  await sandbox.settled(page);
  await expect(page.getByRole('searchbox')).toHaveValue('xyz');
  // A page normally gives the focus to its heading on arrival, as the next test expects. Here it
  // must leave the focus in the search field.
  await expect(page.getByRole('searchbox')).toBeFocused();
});

test('Back closes an open menu', async ({ page, sandbox }) => {
  await page.setViewportSize(WIDE);
  await visit(page, sandbox, '/fr/contact');
  await link(page, 'Loisirs').click();
  // Waits for the heading to take the focus. If that happened after the menu had opened, it could
  // disturb the menu, which reacts to the focus.
  await expect(page.getByRole('heading', { level: 1, name: 'Loisirs' })).toBeFocused();
  const account = button(page, 'Mon compte');
  await account.click();
  await expect(account).toHaveAttribute('aria-expanded', 'true');
  // At this width Back both closes the menu and returns to the previous page. On the phone it only
  // closes the menu, as the last test shows.
  await page.goBack();
  await expect(page).toHaveURL('/fr/contact');
  await expect(account).toHaveAttribute('aria-expanded', 'false');
  await expect(page.getByRole('heading', { level: 1 })).toBeFocused();
});

test('every menu works with the keyboard alone', async ({ page, sandbox }) => {
  await page.setViewportSize(WIDE);
  await visit(page, sandbox, '/fr/contact');

  // The title is a link, and a button whose name starts with the same words opens its lists. This
  // finds the button, which the keyboard needs because it cannot hover.
  const lists = button(page, /^Maison et jardin/);
  await lists.press('Enter');
  await expect(lists).toHaveAttribute('aria-expanded', 'true');
  await page.keyboard.press('Tab');
  await expect(link(page, 'Bricolage et décoration')).toBeFocused();
  // Escape must close the panel and give the focus back to the button that opened it; otherwise a
  // keyboard user loses their place.
  await page.keyboard.press('Escape');
  await expect(link(page, 'Jardin')).toBeHidden();
  await expect(lists).toBeFocused();

  const account = button(page, 'Mon compte');
  await account.press('Enter');
  await expectAccessible(page);
  await page.keyboard.press('Tab');
  await expect(link(page, 'Mon attestation de membre')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(account).toBeFocused();
  await expect(account).toHaveAttribute('aria-expanded', 'false');

  // Moving the focus out closes it too.
  await account.press('Enter');
  // Starts from the sign-out button so that a single Tab leaves the menu. An entry added after it
  // would keep the focus inside, and the menu open.
  await button(page, 'Se déconnecter').focus();
  await page.keyboard.press('Tab');
  await expect(account).toHaveAttribute('aria-expanded', 'false');

  const broker = button(page, 'Mon courtier');
  await broker.press('Enter');
  await expect(header(page).getByRole('region', { name: 'Mon courtier' })).toContainText(
    'Kouter 28',
  );
  await page.keyboard.press('Escape');
  await expect(broker).toHaveAttribute('aria-expanded', 'false');
});

test('one click opens or closes the account menu once', async ({ page, sandbox }) => {
  await page.setViewportSize(WIDE);
  await visit(page, sandbox, '/fr/contact');
  const account = button(page, 'Mon compte');
  // Each row starts from the state left by the row before, so the order matters. Checking after
  // every click reveals a menu that closes and opens again within one click. The const assertion
  // keeps each row a pair of locator and boolean.
  for (const [pressed, opened] of [
    [account, true],
    [account, false],
    [account, true],
    [header(page).getByText('Madame Lotte Peeters'), false],
    [account, true],
    [page.getByRole('heading', { level: 1 }), false],
    [account, true],
    [link(page, 'Mes favoris'), false],
  ] as const) {
    await pressed.click();
    await expect(account).toHaveAttribute('aria-expanded', String(opened));
  }
  // The last row clicked a link in the menu, which has to navigate as well as close it.
  await expect(page).toHaveURL('/fr/account/favorite-list');
});

test('a member searches, with and without suggestions', async ({ page, sandbox }) => {
  await page.setViewportSize(WIDE);
  await visit(page, sandbox, '/fr/contact');
  const open = button(page, 'Chercher un partenaire');
  // The button and the field share one name, so the role tells them apart.
  const field = page.getByRole('searchbox', { name: 'Chercher un partenaire' });

  await open.click();
  // The open search takes the place of the categories, which return when Escape closes it at the
  // end.
  await expect(link(page, 'Voyages')).toBeHidden();
  await field.pressSequentially('mais');
  await expect(header(page).getByRole('status')).toHaveText('Propositions : 2');
  await expectAccessible(page);
  // The arrow moves to a suggestion, and Enter then follows it to the partner instead of searching
  // for the typed words.
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL('/fr/partner-suggestion/31/hotels-et-maisons-de-vacances');
  await expect(field).toBeHidden();

  // Fails one request only, so the same words can succeed later in the test.
  sandbox.fail('/api/:language/:key/partner/autocomplete', 500, { times: 1 });
  await open.click();
  await field.fill('thé & café');
  // Counts from the start of the test: the four letters of 'mais' led to one request, and this
  // text to the second.
  await expect.poll(() => sandbox.received('/api/fr/:key/partner/autocomplete').length).toBe(2);
  await expect(field).toHaveValue('thé & café');
  // After a failure, the next letters bring suggestions again.
  await field.fill('mais');
  await expect(header(page).getByRole('status')).toHaveText('Propositions : 2');
  await field.fill('thé & café');
  await field.press('Enter');
  // With no suggestion chosen, Enter searches for the text itself. The ampersand must arrive as
  // %26, or the keywords would end at 'thé '.
  await expect(page).toHaveURL('/fr/partner-search?keywords=th%C3%A9%20%26%20caf%C3%A9');

  await open.click();
  await page.keyboard.press('Escape');
  await expect(open).toBeFocused();
  await expect(link(page, 'Voyages')).toBeVisible();
});

test('late suggestions do not replace those of newer keywords', async ({ page, sandbox }) => {
  const path = '/api/:language/:key/partner/autocomplete';
  await page.setViewportSize(WIDE);
  await visit(page, sandbox, '/fr/contact');
  await button(page, 'Chercher un partenaire').click();
  const field = page.getByRole('searchbox');
  const suggestion = (name: RegExp) => page.getByRole('search').getByRole('link', { name });

  // Slows the first request only, so the answer for 'bazar' overtakes the one for 'mais'.
  sandbox.delay(path, 1000, { times: 1 });
  await field.fill('mais');
  // Waits until the first request has left. Without this, the newer word could replace the older
  // one before anything was sent, and the delay would fall on 'bazar'.
  await expect.poll(() => sandbox.received(path)).toHaveLength(1);
  await field.fill('bazar');
  await expect(suggestion(/Grand Bazar/)).toBeVisible();
  await sandbox.settled(page);
  // Repeats the check once requests have settled, since the first one can pass before the late
  // answer arrives.
  await expect(suggestion(/Grand Bazar/)).toBeVisible();
  await expect(suggestion(/maisons de vacances/)).toHaveCount(0);
});

test('the phone has everything in one menu', async ({ page, sandbox }) => {
  await page.setViewportSize(PHONE);
  await visit(page, sandbox, '/fr/contact');
  const menu = button(page, 'Menu');
  // The class on the root element marks that the page behind the menu must not scroll.
  const isLocked = () => page.evaluate(() => document.documentElement.matches('.noscroll'));

  await menu.click();
  await expect.poll(isLocked).toBe(true);
  await expectAccessible(page);
  // On the phone, a category changes the page and also opens its submenu, so the menu stays open
  // with the focus on 'Retour'.
  await link(page, 'Maison et jardin').click();
  await expect(page).toHaveURL(/\/partner-catalog\/category\/\d+\?/);
  await expect(button(page, 'Retour')).toBeFocused();
  await expectAccessible(page);
  await button(page, 'Retour').click();
  // Going back restores the focus to the category that was opened, not to the top of the menu.
  await expect(link(page, 'Maison et jardin')).toBeFocused();

  await link(page, 'Maison et jardin').click();
  await link(page, 'Jardin').click();
  await expect(menu).toHaveAttribute('aria-expanded', 'false');
  // Closing the menu through a link must also release the scroll lock, or the new page could not
  // be scrolled.
  await expect.poll(isLocked).toBe(false);
  await menu.click();
  await link(page, 'Mobilité').click();
  await expect(page).toHaveURL(/\/selection\/61\?/);

  await menu.click();
  await button(page, 'Mon compte').click();
  await expectAccessible(page);
  await link(page, 'Mon attestation de membre').click();
  await expect(page).toHaveURL('/fr/account/attestation');
  // It keeps the open submenu.
  await menu.click();
  await expect(link(page, 'Mes favoris')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(menu).toBeFocused();

  // The phone sends other events than the wide header: no type or code, and Nav_11 instead of
  // Nav_8 for list 61. Opening 'Maison et jardin', done twice above, adds none of the three.
  await expect
    .poll(() => clicks(sandbox))
    .toEqual([
      ['Nav_8', 12, { selection_id: 12, selection_title: 'Jardin' }],
      ['Nav_11', 61, { selection_id: 61, selection_title: 'Auto et vélo' }],
      ['Nav_20', '-1', '-1'],
    ]);
});

test('an open menu closes for notices and changes of width', async ({ page, sandbox }) => {
  const body = { title: 'Entretien du site', message: 'La boutique est fermée dimanche.' };
  // Arrives three seconds late, so that the menu is already open when the notice appears.
  sandbox.answer('/api/fr/:key/program/alert', body, { delay: 3000 });
  await page.setViewportSize(PHONE);
  await visit(page, sandbox, '/fr/contact');
  const menu = button(page, 'Menu');
  await menu.click();
  await expect(page.getByRole('heading', { name: 'Entretien du site' })).toBeVisible();
  await menu.click();
  await expect(menu).toHaveAttribute('aria-expanded', 'false');

  // Turns a tablet and back.
  await menu.click();
  await page.setViewportSize(WIDE);
  // Waits until the wide layout is in force; otherwise the two resizes could pass as one and the
  // menu would not notice either.
  await expect(menu).toBeHidden();
  await page.setViewportSize(PHONE);
  await expect(menu).toHaveAttribute('aria-expanded', 'false');
});

test('the phone shows the broker in a dialog', async ({ page, context, sandbox }) => {
  // The test reads the clipboard itself further down, which the browser refuses without this
  // permission.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.setViewportSize(PHONE);
  await visit(page, sandbox, '/fr/contact');
  await button(page, 'Menu').click();
  await button(page, 'Mon compte').click();
  await button(page, 'Mon courtier').click();

  const dialog = page.getByRole('dialog', { name: 'Verzekeringen Van Damme' });
  // Expects exactly one link, the website. The e-mail address is a button, because it copies
  // instead of opening a mail program.
  await expect(dialog.getByRole('link')).toHaveText('www.vandamme-verzekeringen.example');
  await expectAccessible(page);
  await dialog.getByRole('button', { name: 'info@vandamme-verzekeringen.example' }).click();
  await expect(page.getByText('L’adresse e-mail est copiée.')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(
    'info@vandamme-verzekeringen.example',
  );
  await page.keyboard.press('Escape');
  await expect(dialog).toBeHidden();
  // Escape closes only the top layer: the dialog goes, and the menu beneath stays open.
  await expect(button(page, 'Menu')).toHaveAttribute('aria-expanded', 'true');
});

test('the header works without categories and without a broker', async ({ page, sandbox }) => {
  sandbox.fail('/api/fr/:key/program/categories');
  sandbox.fail('/api/fr/:key/user/point_of_contact');
  await page.setViewportSize(PHONE);
  await visit(page, sandbox, '/fr/contact');
  await button(page, 'Menu').click();
  // With no categories to list, a plain link still leads to the partners, and the languages remain
  // within reach.
  await expect(link(page, 'Partenaires')).toBeVisible();
  await expect(button(page, 'Nederlands')).toBeVisible();
  await button(page, 'Mon compte').click();
  await expect(button(page, 'Mon courtier')).toBeHidden();
  await button(page, 'Se déconnecter').click();
  await expect(page).toHaveURL('/fr');
  await expect(button(page, 'Menu')).toBeHidden();
});

test('the header shows nothing of the previous member', async ({ page, sandbox }) => {
  sandbox.of(definitions).fr.modules['opt_in_modal'].is_enabled = false;
  // Changes every member, because a second one signs in later and must also start with the
  // question unanswered.
  for (const member of sandbox.of(members)) {
    member.record.optIn = 0;
    // Avoids the dialog about cards.
    member.card = undefined;
  }
  await page.setViewportSize(WIDE);
  await visit(page, sandbox, '/fr/contact');
  // Leaves a mark that a full page load would wipe. Finding it at the end proves that both members
  // used the same running page, so the application itself had to drop the data of the first.
  await page.evaluate(() => Reflect.set(window, 'isSamePage', true));
  await expect(link(page, 'Mon panier 5')).toBeVisible();

  const bell = button(page, 'Une question vous attend');
  const answer = header(page).getByRole('switch', { name: 'Les nouveaux avantages' });
  await bell.press('Enter');
  await expectAccessible(page);
  await page.keyboard.press('Tab');
  sandbox.fail('/api/fr/:key/optins/accept-all', 500, { times: 1 });
  await page.keyboard.press('Space');
  // The switch is also off before the request, so the test waits for the failed request before it
  // checks that the switch is off.
  await expect.poll(() => sandbox.received('/api/fr/:key/optins/accept-all').length).toBe(1);
  await expect(answer).not.toBeChecked();
  await page.keyboard.press('Space');
  await expect(answer).toBeChecked();
  await expect.poll(() => sandbox.of(members)[0].record.optIn).toBe(1);
  await page.getByRole('heading', { level: 1 }).click();
  await expect(bell).toBeHidden();
  await button(page, 'Mon compte').click();
  await button(page, 'Se déconnecter').click();
  await expect(page).toHaveURL('/fr');
  await expect(button(page, 'Mon courtier')).toBeHidden();

  await page.getByRole('link', { name: 'Me connecter' }).click();
  await page.getByRole('textbox', { name: /e-mail/i }).fill('marc.dubois@example.com');
  await page.getByLabel('Mot de passe').first().fill(demoMember.password);
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  // The first member's answer must not count for the second, whose own question is still open.
  await expect(bell).toBeVisible();
  await expect(link(page, 'Mon panier 5')).toBeHidden();
  await button(page, 'Mon courtier').click();
  await expect(header(page)).toContainText('Rue de Fer 102');
  await page.keyboard.press('Escape');
  await button(page, 'Mon compte').click();
  await expect(header(page)).toContainText('Monsieur Marc Dubois');
  expect(await page.evaluate(() => Reflect.get(window, 'isSamePage'))).toBe(true);
});

test('the browser’s Back closes the phone menu, and leaves the page open', async ({
  page,
  sandbox,
}) => {
  await page.setViewportSize(PHONE);
  await visit(page, sandbox, '/fr/faq');
  await button(page, 'Menu').click();
  await link(page, 'Partenaires').click();
  await expect(page).toHaveURL(/partner-catalog/);
  // The second round reloads first, because browser history outlives a reload while the memory of
  // the page does not. In both rounds Back must use up a step that belongs to the menu, or it
  // would leave the catalogue.
  for (const reload of [false, true]) {
    if (reload) await page.reload();
    await button(page, 'Menu').click();
    await page.goBack();
    await expect(button(page, 'Menu')).toHaveAttribute('aria-expanded', 'false');
    await expect(page).toHaveURL(/partner-catalog/);
  }
});
