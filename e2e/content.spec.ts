/*
 * Opens the pages whose text comes from the programme and checks that they appear in both
 * languages, without running foreign code and without leaving the phone app. The table `pages`
 * produces one test for each address. The later tests replace the sandbox's answer, or make it
 * fail, before the page loads, and then look at the resulting document.
 */
import { expect, expectAccessible, test } from './fixtures';

/**
 * The id is the one requested from the server, and two addresses may share it: "who-we-are" and
 * "learn-more" both show page 4.
 */
const pages: [path: string, id: number, french: string, dutch: string][] = [
  ['legal', 1, 'Mentions légales', 'Wettelijke informatie'],
  ['terms-and-conditions', 2, 'Conditions du club', 'Voorwaarden van de club'],
  ['standard-form-contract', 3, 'Contrat type', 'Standaardcontract'],
  ['who-we-are', 4, 'Le Club Odalie, c’est quoi ?', 'Wat is Club Odalie?'],
  ['learn-more', 4, 'Le Club Odalie, c’est quoi ?', 'Wat is Club Odalie?'],
  ['cookies', 5, 'Cookies', 'Cookies'],
  ['faq', 8, 'Questions fréquentes', 'Veelgestelde vragen'],
];

for (const [path, id, french, dutch] of pages) {
  test(`the page "${path}" in both languages`, async ({ page, sandbox }) => {
    for (const [language, title] of [
      ['fr', french],
      ['nl', dutch],
    ]) {
      await page.goto(`/${language}/${path}`);
      await expect(page.getByRole('heading', { level: 1, name: title })).toBeVisible();
      await expect(page.locator('.prose p').first()).toBeVisible();
      // Checked after the text is visible, so that the programme's own markup is examined too and
      // not just an empty frame.
      await expectAccessible(page);
    }
    // One request for each language. Both count under the path with "fr", although one of the two
    // pages is Dutch.
    expect(sandbox.received(`/api/fr/:key/program/get_page/${id}`)).toHaveLength(2);
  });
}

test('the form against web analytics is only on the cookies page', async ({ page }) => {
  const script = page.locator('#matomo-opt-out-js');
  await page.goto('/fr/cookies');
  await page.getByRole('checkbox', { name: /Mes visites sont comptées/ }).uncheck();
  await expect(page.getByText('Mes visites ne sont pas comptées.')).toBeVisible();

  // Changes the address within the running document. `page.goto` would load a new one, where the
  // script is gone in any case, and would not show that the site removes it.
  await page.evaluate(() => {
    history.pushState(null, '', '/fr/legal');
    dispatchEvent(new PopStateEvent('popstate'));
  });
  await expect(page.getByRole('heading', { name: 'Mentions légales' })).toBeVisible();
  await expect(script).toHaveCount(0);

  await page.goBack();
  await expect(page.getByRole('checkbox', { name: /Mes visites/ })).not.toBeChecked();
  // Exactly one script after coming back: it is added again, but not twice.
  await expect(script).toHaveCount(1);
});

test('scripts in programme texts do not run', async ({ page, sandbox }) => {
  // Covers three ways in: a handler on an image that cannot load, a script element and, below, a
  // `javascript:` link. The title of the page would become "taken" if the handler ran.
  const attack = '<img src="x" onerror="document.title = \'taken\'"><script>taken()</script>';
  const content = {
    title: `Bonjour${attack}`,
    content: `<p>Le texte</p>${attack}<a href="javascript:taken()">lien</a>`,
  };
  sandbox.answer('/api/fr/:key/program/get_page/:id', { code: 1, content });
  await page.goto('/fr/legal');
  await expect(page.getByText('Le texte')).toBeVisible();
  await expect(
    page.locator('article [onerror], article script, [href^="javascript:"]'),
  ).toHaveCount(0);
  await expect(page).not.toHaveTitle('taken');
});

test('links of a programme text stay inside the phone app', async ({ page, baseURL, sandbox }) => {
  // An init script runs before the scripts of the page, so the site already finds the platform
  // "ios" when it starts.
  await page.addInitScript(() =>
    Object.assign(window, { Capacitor: { getPlatform: () => 'ios' } }),
  );
  // The full address with a new tab must become the path `/fr/faq` in the same tab. The link
  // appears twice to show that more than the first one is rewritten.
  const link = `<a href="${baseURL}/fr/faq" target="_blank">Questions</a>`;
  const content = { title: 'Bonjour', content: `<p>${link} ${link}</p>` };
  sandbox.answer('/api/fr/:key/program/get_page/1', { code: 1, content });
  await page.goto('/fr/legal');
  await expect(page.locator('.prose a[href="/fr/faq"][target="_self"]')).toHaveCount(2);
  await page.getByRole('link', { name: 'Questions' }).last().click();
  await expect(page.getByRole('heading', { name: 'Questions fréquentes' })).toBeVisible();
  expect(page.context().pages()).toHaveLength(1);
});

test('a page that fails to load can be tried again', async ({ page, sandbox }) => {
  // Only the first request fails, so the button can succeed without a reload of the page.
  sandbox.fail('/api/fr/:key/program/get_page/:id', 500, { times: 1 });
  await page.goto('/nl/faq');
  await expect(page.getByRole('alert')).toContainText('Deze pagina kan nu niet worden getoond.');
  await page.getByRole('button', { name: 'Opnieuw proberen' }).click();
  await expect(page.getByRole('heading', { name: 'Veelgestelde vragen' })).toBeVisible();
});
