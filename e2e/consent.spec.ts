/*
 * Drives the French site in a browser and checks who is asked about cookies, how long an answer
 * holds and which outside scripts run because of it. Visitors answer in the region that `bar`
 * finds, signed-in members in a dialog that `openPreferences` opens again from the footer. Several
 * tests set the sandbox's state before the page asks for it, or count the requests it received
 * afterwards. The element `#hj-quvo` is the sign that the choice "Avantages sur mesure" is in
 * force, so tests first see it attached before its absence can mean anything.
 */
import type { Page } from '@playwright/test';
import { consents } from '../sandbox/routes/consents';
import { expect, expectAccessible, isCovered, sendPassword, test, visit } from './fixtures';

const HOME = '/fr/home-connected';
const ANNA = 'lotte.peeters@example.com';
const MARC = 'marc.dubois@example.com';

const bar = (page: Page) => page.getByRole('region', { name: 'Ce site a besoin' });
const dialog = (page: Page) => page.getByRole('dialog');
const box = (page: Page, name: string) => dialog(page).getByRole('checkbox', { name });

/** Opens the cookie settings from the footer. */
async function openPreferences(page: Page): Promise<void> {
  const preferences = page.getByRole('button', { name: 'Préférences de cookies' });
  // A name given as a string matches any part of the accessible name, whatever its case. Without
  // `exact`, "Cookies" would also find "Préférences de cookies", and a locator with two matches
  // fails on a click.
  const group = page.getByRole('button', { name: 'Cookies', exact: true });
  await group.waitFor();
  // `isVisible` answers at once without waiting, hence the wait for the group before it. The group
  // may still be open from an earlier call on the same page, and another click could then close
  // it.
  if (!(await preferences.isVisible())) await group.click();
  await preferences.click();
  await expect(dialog(page)).toContainText('Choisir mes cookies');
}

test('a visitor accepts once, until the programme changes its cookies', async ({
  page,
  sandbox,
}) => {
  await page.goto('/fr/legal');
  await expectAccessible(page);
  await bar(page).getByRole('link', { name: 'Tout sur nos cookies' }).click();
  await expect(page).toHaveURL('/fr/cookies');
  await bar(page).getByRole('button', { name: 'J’accepte' }).click();
  await expect(bar(page)).toBeHidden();

  const update = '/api/fr/:key/cookies/program/update';
  // The first pass keeps the sandbox's date, so the acceptance still holds. The second moves the
  // change to 2999, later than the acceptance, and the bar must return.
  for (const asked of [false, true]) {
    if (asked) sandbox.of(consents).changedAt = '2999-01-01 00:00:00';
    // The wait starts before the navigation, because a response that arrives earlier than its
    // listener is missed.
    const checked = page.waitForResponse(/cookies\/program\/update/);
    await page.goto('/fr');
    await checked;
    // A hidden bar proves something only once the answer has arrived and the page is drawn. Before
    // that, the assertion for `asked` = false would pass on an empty page.
    await expect(page.locator('main')).toBeVisible();
    await expect(bar(page)).toBeVisible({ visible: asked });
  }
  // One request for each pass makes two, so the pages opened before the acceptance have not asked
  // for updates.
  expect(sandbox.received(update)).toHaveLength(2);
});

test('the bar covers no field that gets the focus', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 720 });
  await page.goto('/fr/contact');
  await expect(bar(page)).toBeVisible();
  await page.getByRole('textbox', { name: 'Votre adresse e-mail' }).focus();
  await page.keyboard.press('Tab');
  const message = page.getByRole('textbox', { name: 'Votre message' });
  await expect(message).toBeFocused();
  // Polled rather than read once, since the page may still be scrolling when the field already has
  // the focus.
  await expect.poll(() => isCovered(message)).toBe(false);
});

test('the site opens although the cookie settings fail to load', async ({ page, sandbox }) => {
  sandbox.fail('/api/fr/:key/cookies/program', 503);
  await page.goto('/fr');
  // The heading comes first: the bar is also hidden while nothing has been drawn yet.
  await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
  await expect(bar(page)).toBeHidden();
});

test('a member must choose cookies, and can change the choice', async ({ page, sandbox }) => {
  await sandbox.signIn(page);
  await page.goto(HOME);
  await expect(dialog(page)).toContainText('Vos cookies, votre choix');
  await expectAccessible(page);
  // Escape must leave the dialog open. If it closed it, the click on the link inside the dialog
  // would find nothing and time out.
  await page.keyboard.press('Escape');
  await dialog(page).getByRole('link', { name: 'Tout sur nos cookies' }).click();
  await expect(page).toHaveURL('/fr/cookies');
  await expect(dialog(page)).toBeHidden();
  // Reading about cookies is no answer, so the dialog has to be there again after Back.
  await page.goBack();
  await dialog(page).getByRole('button', { name: 'Choisir' }).click();
  await expectAccessible(page);
  // During the first choice there is no way out without saving. The button "Fermer" appears only
  // in later visits to the settings, as the test of the outside scripts shows.
  await expect(dialog(page).getByRole('button', { name: 'Fermer' })).toBeHidden();
  await expect(box(page, 'Cookies nécessaires')).toBeDisabled();
  await box(page, 'Services de Google').check();
  await dialog(page).getByRole('button', { name: 'Enregistrer mes choix' }).click();
  await expect(dialog(page)).toBeHidden();

  // The reload drops what the page held in memory, so the boxes must come from the stored choice:
  // the one ticked is checked, the one left alone is not.
  await page.reload();
  await openPreferences(page);
  await expect(box(page, 'Services de Google')).toBeChecked();
  await expect(box(page, 'Avantages sur mesure')).not.toBeChecked();
});

test('cookies refused in one tab end the recording in the other', async ({ page, sandbox }) => {
  await visit(page, sandbox, HOME);
  const recorder = page.locator('#hj-quvo');
  await expect(recorder).toBeAttached();
  // A page of the same context shares cookies and local storage with the first one, as a second
  // tab would.
  const other = await page.context().newPage();
  await other.goto(HOME);
  await openPreferences(other);
  await box(other, 'Avantages sur mesure').uncheck();
  await dialog(other).getByRole('button', { name: 'Enregistrer mes choix' }).click();
  await expect(dialog(other)).toBeHidden();

  // The first tab is told of the focus by hand and is not reloaded. It has to read the stored
  // choice again at this event and remove the recorder itself.
  await page.evaluate(() => window.dispatchEvent(new Event('focus')));
  await openPreferences(page);
  await expect(box(page, 'Avantages sur mesure')).not.toBeChecked();
  await expect(recorder).not.toBeAttached();
});

test('two members on one device each keep their own choice', async ({ page, sandbox }) => {
  await sandbox.signIn(page, ANNA);
  await page.goto(HOME);
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  await expect(dialog(page)).toBeHidden();

  await sandbox.signIn(page, MARC);
  await page.goto(HOME);
  await page.getByRole('button', { name: 'Choisir' }).click();
  await page.getByRole('button', { name: 'Enregistrer mes choix' }).click();
  await expect(dialog(page)).toBeHidden();

  // The first member is read back after the second has saved. With one choice for the whole
  // device, the later refusal would have replaced the earlier acceptance, and the first pass would
  // fail.
  for (const [email, accepted] of [
    [ANNA, true],
    [MARC, false],
  ] as const) {
    await sandbox.signIn(page, email);
    await page.goto(HOME);
    await openPreferences(page);
    await expect(box(page, 'Avantages sur mesure')).toBeChecked({ checked: accepted });
  }
});

test('outside scripts follow the checkboxes, and the stored choice after the dialog closes', async ({
  page,
  sandbox,
}) => {
  const recorder = page.locator('#hj-quvo');
  const feedback = page.locator('#surveyContent');
  // `Reflect.get` reads a property that the type of `window` does not declare. The list belongs to
  // the document, so it starts anew after a reload.
  const ran = () => page.evaluate(() => Reflect.get(window, 'outsideScripts') as string[]);

  await sandbox.signIn(page);
  await page.goto(HOME);
  await expect(dialog(page)).toBeVisible();
  // Before any answer, the tag manager is the only outside script that may have run.
  await expect.poll(ran).toEqual([expect.stringMatching(/^tag-manager/)]);
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  await expect(feedback).toBeAttached();
  // `slice(1)` drops the tag manager. The others are sorted because they may finish loading in any
  // order.
  await expect
    .poll(async () => (await ran()).slice(1).sort())
    .toEqual(['feedback.js', 'session-recorder.js', 'social-pixel.js']);

  await openPreferences(page);
  // Unticking takes effect at once, before anything is saved. Closing the dialog then discards the
  // draft, and the stored acceptance brings both elements back.
  await box(page, 'Avantages sur mesure').uncheck();
  await expect(recorder).not.toBeAttached();
  await expect(feedback).not.toBeAttached();
  await dialog(page).getByRole('button', { name: 'Fermer' }).click();
  await expect(recorder).toBeAttached();
  await expect(feedback).toBeAttached();

  await openPreferences(page);
  await box(page, 'Avantages sur mesure').uncheck();
  await dialog(page).getByRole('button', { name: 'Enregistrer mes choix' }).click();
  await expect(dialog(page)).toBeHidden();
  await page.reload();
  // Waits until the footer is drawn after the reload, so that the checks below look at a page that
  // has started.
  await expect(page.getByRole('button', { name: 'Cookies', exact: true })).toBeVisible();
  await expect.poll(ran).toEqual([expect.stringMatching(/^tag-manager/)]);
  await expect(recorder).not.toBeAttached();
});

test('the consent of one member ends with the session, and the next member is asked', async ({
  page,
}) => {
  const recorder = page.locator('#hj-quvo');
  const accept = page.getByRole('button', { name: 'Tout accepter' });
  await page.goto('/fr/login');
  await sendPassword(page, ANNA);
  await expect(accept).toBeVisible();
  await expect(page).toHaveURL(HOME);
  // The question is still unanswered when the member goes back, so it must be open there too.
  // Answering it has to end on the home page for members.
  await page.goBack();
  await accept.click();
  await expect(page).toHaveURL(HOME);
  await expect(recorder).toBeAttached();

  await page.getByRole('button', { name: 'Mon compte' }).click();
  await page.getByRole('button', { name: 'Se déconnecter' }).click();
  // Signing out must remove the recorder from the running page, as there is no reload here.
  await expect(recorder).not.toBeAttached();
  await expect(bar(page)).toBeHidden();

  await page.getByRole('link', { name: 'Me connecter' }).click();
  await sendPassword(page, MARC);
  await expect(accept).toBeVisible();
  // The earlier acceptance on this device must not count for the next member, who has not answered
  // yet.
  await expect(recorder).not.toBeAttached();
});
