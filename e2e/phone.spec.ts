/*
 * Plays journeys through the site as if it ran inside the phone app, with Phone standing in for
 * the native shell. Phone.around comes before the first page opens, because it installs the bridge
 * as an init script, which reaches only documents loaded afterwards. From then on the page's
 * plug-in calls are recorded and answered in the test process, and phone.happens sends events the
 * other way. The server side is steered through the sandbox, whose carts, payments and store
 * version are changed directly. The assertions compare what the member sees with what the shell
 * and the server received.
 */
import { appStores } from '../sandbox/routes/app-updates';
import { carts } from '../sandbox/world/carts';
import { decidePayment, payments } from '../sandbox/world/payments';
import { deviceText, expect, expectAccessible, test, visit } from './fixtures';
import { STATUS } from './paying';
import { Phone, type Platform } from './phone';

/**
 * The Android journeys send this string too. Phone chooses the platform by the bridge object it
 * puts on the window, not by the user agent.
 */
const IPHONE =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148';

test.use({ userAgent: IPHONE, viewport: { width: 390, height: 780 } });
// Triples the timeout of each test here, from the configured 60 seconds to 180.
test.beforeEach(() => test.slow());

/**
 * What the shell reports when the member comes back from the browser, in the order of sending.
 * Android reports two events, iOS one. An event without data is sent with an empty object, the
 * default of happens.
 */
const returns: Record<Platform, readonly [event: string, data?: object][]> = {
  ios: [['browserFinished']],
  android: [['appStateChange', { isActive: true }], ['resume']],
};

for (const platform of ['ios', 'android'] as const) {
  test(`a card is charged in the phone’s own browser: ${platform}`, async ({
    context,
    page,
    sandbox,
  }) => {
    const phone = await Phone.around(page, platform);
    // Set before the visit, so that the payment page finds both addresses when it loads the cart.
    Object.assign(sandbox.of(carts).all[0].addresses, { delivery: 5101, billing: 5104 });
    await visit(page, sandbox, '/fr/quvo-cart/payment');
    await page.getByRole('button', { name: 'Confirmer ma commande' }).click();
    // The call crosses from the page to the test process asynchronously, so it is polled instead
    // of read at once.
    await expect.poll(() => phone.calls('Browser.open')).toHaveLength(1);

    // Phone only records Browser.open and opens nothing, so the test plays the browser itself. The
    // new tab shares the context but has no bridge, which was added to the first page alone.
    const bank = await context.newPage();
    await bank.goto(String(phone.calls('Browser.open')[0]['url']));
    await bank.click('[value=pay]');
    // The success address shows that the bank has finished. Closing the tab earlier could report
    // the return before the payment is decided.
    await bank.waitForURL(/cart\/status\/success/);
    await bank.close();
    // An event reaches only the listeners that the page has registered by now. Each one is
    // awaited, which keeps the order of the list.
    for (const [event, data] of returns[platform]) await phone.happens(event, data);
    await expect(
      page.getByRole('heading', { name: 'Merci, votre commande est payée' }),
    ).toBeVisible();
  });
}

test('the phone’s Back returns to the list as it was left', async ({ page, sandbox }) => {
  const phone = await Phone.around(page, 'android');
  await visit(page, sandbox, '/fr/place-list');
  await page.getByRole('button', { name: 'Cinémas' }).click();
  await page.getByRole('button', { name: 'Page suivante' }).first().click();
  // A locator is looked up anew at each use, so the same constant serves before and after the
  // detour to the detail page.
  const places = page.getByRole('main').getByRole('listitem');
  // Waits for the second page of the list. The first page has links too, and a click made too
  // early would open one of those.
  await expect(places).toHaveCount(3);
  await places.getByRole('link').first().click();
  await expect(page).toHaveURL(/place-detail/);
  await phone.happens('backButton');
  await expect(page.getByRole('heading', { level: 1, name: 'Cinémas' })).toBeVisible();
  // Three entries again mean that both the catalogue and its second page were restored.
  await expect(places).toHaveCount(3);
});

test('after a reload, the phone’s Back leads home and out of the app', async ({
  page,
  sandbox,
}) => {
  const phone = await Phone.around(page, 'android');
  await visit(page, sandbox, '/fr/home-connected');
  // Loads a new document, so whatever the app held in memory since the home page is gone, while
  // the browser's history remains.
  await page.goto('/fr/place-list');
  await page.getByRole('button', { name: 'Cinémas' }).click();
  await page.getByRole('main').getByRole('listitem').getByRole('link').first().click();
  await expect(page).toHaveURL(/place-detail/);
  await phone.happens('backButton');
  // Waiting for the address after each press keeps the next one from arriving during a navigation.
  await expect(page).toHaveURL(/place-list/);
  await phone.happens('backButton');
  await expect(page).toHaveURL('/fr/home-connected');
  await phone.happens('backButton');
  // The exit is only recorded. The page stays open, so the call itself is the proof.
  await expect.poll(() => phone.calls('App.exitApp')).toHaveLength(1);
});

test('a refused card does not call a member back who has moved on', async ({ page, sandbox }) => {
  const phone = await Phone.around(page, 'ios');
  Object.assign(sandbox.of(carts).all[0].addresses, { delivery: 5101, billing: 5104 });
  await visit(page, sandbox, '/fr/quvo-cart/payment');
  await page.getByRole('button', { name: 'Confirmer ma commande' }).click();
  await expect.poll(() => phone.calls('Browser.open')).toHaveLength(1);
  // Refuses the payment on the server without a visit to the bank. It has to happen before
  // browserFinished, which makes the app ask for the status.
  sandbox.of(payments).forEach((payment) => decidePayment(payment, 'payment_error'));
  // Keeps the answer back until answer() is called, so that the member can leave while the
  // question is still open.
  const answer = sandbox.hold(STATUS);
  await phone.happens('browserFinished');
  await expect.poll(() => sandbox.received(STATUS)).toHaveLength(1);

  // The next page needs a moment.
  await page.route('**/*.js', async (route) => {
    // Scripts requested from now on take 1.5 seconds longer, so the refusal arrives while the next
    // page is still loading. The payment page already has its own scripts.
    await new Promise((resolve) => setTimeout(resolve, 1500));
    await route.continue();
  });
  await page.getByRole('link', { name: 'Club Odalie' }).first().click();
  answer();
  await expect(page).toHaveURL('/fr/home-connected');
  // The first check can pass before the late answer has taken effect. Checking again once the page
  // has settled shows that it did not lead the member back.
  await sandbox.settled(page);
  await expect(page).toHaveURL('/fr/home-connected');
});

test('documents are saved on the phone and opened', async ({ page, sandbox }) => {
  const phone = await Phone.around(page, 'ios');
  await visit(page, sandbox, '/fr/account/orders/vensa/839');
  await page.getByRole('button', { name: /^Facture/ }).click();
  await expect
    .poll(() => phone.calls('FileOpener.open'))
    .toMatchObject([{ filePath: 'file:///documents/paper', contentType: 'application/pdf' }]);
  // Nothing was downloaded, because Phone just confirms the call. The test fetches the recorded
  // address itself to see that it yields a PDF, which begins with the bytes %PDF-.
  const [{ url }] = phone.calls('FileTransfer.downloadFile');
  const paper = await (await page.request.get(String(url))).body();
  expect(paper.subarray(0, 5).toString()).toBe('%PDF-');

  await page.goto('/fr/partner-detail/grand-bazar-du-canal');
  const offer = page.getByRole('article').filter({ hasText: 'un bon à télécharger' }).last();
  await offer.getByRole('button').click();
  // Phone lives in the test process and keeps its calls across page loads, so the invoice still
  // counts and the voucher is the second.
  await expect.poll(() => phone.calls('FileOpener.open')).toHaveLength(2);
  // The voucher takes another way than the invoice: its content is handed to the shell as base64
  // text instead of an address.
  const [{ data }] = phone.calls('Filesystem.writeFile');
  expect(Buffer.from(String(data), 'base64').subarray(0, 5).toString()).toBe('%PDF-');
});

test('a failed download shows an alert', async ({ page, sandbox }) => {
  // Phone turns an Error among the answers into an unsuccessful reply, which rejects the plug-in
  // call in the page.
  const refused = new Error('No connection');
  await Phone.around(page, 'android', { 'FileTransfer.downloadFile': refused });
  await visit(page, sandbox, '/fr/account/orders/vensa/839');
  await page.getByRole('button', { name: /^Facture/ }).click();
  await expect(page.getByText('Le document n’a pas pu être ouvert.')).toBeVisible();
});

test('a recommendation includes a photo and the position', async ({ page, sandbox }) => {
  const dataUrl = 'data:image/gif;base64,R0lGODlhAQABAAAAACwAAAAAAQABAAA=';
  const phone = await Phone.around(page, 'ios', {
    'Camera.getPhoto': { dataUrl },
    'Geolocation.getCurrentPosition': { coords: { latitude: 50.46, longitude: 4.87 } },
  });
  await visit(page, sandbox, '/fr/make-a-wish');
  await page.getByRole('textbox', { name: 'Nom du partenaire' }).fill('Chez Zoé');
  await page.getByRole('textbox', { name: 'Activité' }).fill('Glacier');
  await page.getByRole('textbox', { name: 'Code postal' }).fill('5000');
  await page.getByRole('textbox', { name: 'Localité' }).fill('Namur');
  await page.getByRole('button', { name: 'Ajouter une photo' }).click();
  await expect(page.getByRole('img', { name: 'Votre photo' })).toHaveAttribute('src', dataUrl);
  expect(phone.calls('Camera.getPhoto')).toMatchObject([{ quality: 90, resultType: 'dataUrl' }]);
  await expectAccessible(page);
  // Elsewhere, the member wants another photo, but cancels.
  phone.answers['Camera.getPhoto'] = new Error('User cancelled photos app');
  // A different position, which must not reach the server: the cancelled photo leaves the first
  // photo and its position in force.
  phone.answers['Geolocation.getCurrentPosition'] = { coords: { latitude: 51, longitude: 4 } };
  await page.getByRole('button', { name: 'Changer de photo' }).click();
  // Waits for the second request and then for the page to settle, so that the cancellation has
  // been handled before the photo is checked.
  await expect.poll(() => phone.calls('Camera.getPhoto')).toHaveLength(2);
  await sandbox.settled(page);
  await expect(page.getByRole('img', { name: 'Votre photo' })).toBeVisible();
  await page.getByRole('button', { name: 'Envoyer ma recommandation' }).click();
  await expect(page.getByText('Merci ! Nous prenons contact')).toBeVisible();
  const [{ body }] = sandbox.received('/api/:language/:key/recommandation/add');
  // The numbers of the phone's answer arrive as text, 50.46 as '50.46'. Fields not named here are
  // ignored.
  expect(body).toMatchObject({ picture: dataUrl, latitude: '50.46', longitude: '4.87' });
});

test('Android’s Back closes what lies on top of the page before it leaves', async ({
  page,
  sandbox,
}) => {
  const phone = await Phone.around(page, 'android');
  const goBack = () => phone.happens('backButton');
  await sandbox.signIn(page);
  await page.goto('/fr/home-connected');
  // Members must answer this one.
  const accept = page.getByRole('button', { name: 'Tout accepter' });
  await expect(accept).toBeVisible();
  await goBack();
  // Gives a wrong closing time to show. The click that follows works only if the dialog is still
  // there.
  await sandbox.settled(page);
  await accept.click();
  await expect(page.getByRole('dialog')).toBeHidden();

  const menu = page.getByRole('button', { name: 'Menu' });
  await menu.click();
  await goBack();
  await expect(menu).toHaveAttribute('aria-expanded', 'false');
  await page.getByRole('button', { name: 'Chercher un partenaire' }).click();
  await goBack();
  await expect(page.getByRole('banner').getByRole('search')).toBeHidden();

  await menu.click();
  await page.getByRole('link', { name: 'Autour de moi' }).click();
  await expect(page).toHaveURL('/fr/store-locator');
  const dialog = page.getByRole('dialog');
  await expect(dialog).toBeVisible();
  await goBack();
  await expect(dialog).toBeHidden();
  const list = page.getByRole('button', { name: 'Liste des partenaires' });
  await list.click();
  await goBack();
  await expect(list).toHaveAttribute('aria-expanded', 'false');
  // The last two presses were used up by the dialog and the list, so the page has not changed.
  // With nothing left on top, the next one leaves it.
  await expect(page).toHaveURL('/fr/store-locator');

  await goBack();
  await expect(page).toHaveURL('/fr/home-connected');
  // None of the presses so far may have closed the app. Only the one on the home page does.
  expect(phone.calls('App.exitApp')).toHaveLength(0);
  await goBack();
  await expect.poll(() => phone.calls('App.exitApp')).toHaveLength(1);
});

test('the questions beside the contact form open in the app, which keeps the message', async ({
  page,
}) => {
  await Phone.around(page, 'ios');
  await page.goto('/fr/contact');
  await page.getByLabel('Votre message').fill('Bonjour');
  await page.locator('main').getByRole('link', { name: 'Questions fréquentes' }).click();
  await expect(page).toHaveURL('/fr/faq');
  // The link opened in the same page, so its history leads back to the form.
  await page.goBack();
  await expect(page.getByLabel('Votre message')).toHaveValue('Bonjour');
});

test('a newer version of the app is offered once a week, unless it has to be taken', async ({
  page,
  sandbox,
}) => {
  const dialog = page.getByRole('dialog', { name: 'Une nouvelle version est disponible' });
  await Phone.around(page, 'android');
  // Phone reports version 2.4.0 as installed, so 2.5.0 in the store counts as newer.
  Object.assign(sandbox.of(appStores), { version: '2.5.0' });
  await page.goto('/fr');
  await expect(dialog).toContainText('2.5.0');
  await expect(dialog.getByRole('link', { name: 'Mettre à jour' })).toHaveAttribute(
    'href',
    /play-store\?hl=fr$/,
  );
  await expectAccessible(page);
  await dialog.getByRole('button', { name: 'Plus tard' }).click();
  // The postponement must be stored on the device before the reload, or the new document would not
  // know of it.
  await expect.poll(() => deviceText(page)).toContain('appUpdateLater');
  const asked = () => sandbox.received('/api/:language/:key/app/updates');
  await page.reload();
  // One question to the server per load. Waiting for the second, and then for the page to settle,
  // keeps the hidden dialog from passing merely because the answer is still on its way.
  await expect.poll(asked).toHaveLength(2);
  await sandbox.settled(page);
  await expect(dialog).toBeHidden();

  // The postponement is still stored, but a required update is shown in spite of it.
  Object.assign(sandbox.of(appStores), { is_required: true });
  await page.reload();
  await expect(dialog).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(dialog.getByRole('button')).toHaveCount(0);
});
