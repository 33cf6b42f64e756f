/*
 * Journeys around the frame of the site: footer, season picture, notices, breadcrumb, scroll
 * position and the bars that float over a page. Most set the window size first, open a page as
 * visitor or member, and then measure boxes, scroll offsets, hit points or screenshots in the
 * browser. Changes to the sandbox's state, the clock and init scripts come before the page load
 * that has to see them. A single measurement does not wait, so the tests first wait for content or
 * poll the value.
 */
import type { Locator } from '@playwright/test';
import type { Covering } from '../core/programme/covering.model';
import { definitions } from '../sandbox/programme-definition';
import { notice } from '../sandbox/routes/programme';
import { countOf, expect, expectAccessible, test, visit } from './fixtures';

test('the footer links to the programme’s pages and the client’s other sites', async ({ page }) => {
  await page.goto('/nl');
  const footer = page.locator('app-footer');
  await expect(footer.getByRole('link', { name: 'Privacy' })).toHaveAttribute(
    'href',
    /\/nl\/privacy-cookiebeleid\/privacy-clausule$/,
  );
  await footer.getByRole('button', { name: 'Schrijf ons' }).click();
  await footer.getByRole('link', { name: 'Een kaart aanvragen' }).click();
  await expect(page).toHaveURL('/nl/ask-card');

  // Listening starts before the click, in the same step. If the click were awaited first, the new
  // tab could open before anyone listens for it.
  const [site] = await Promise.all([
    page.waitForEvent('popup'),
    footer.getByRole('link', { name: 'Odalie Bank' }).click(),
  ]);
  await expect(site.getByText('/odalie-bank/nl/')).toBeVisible();
  await expectAccessible(page);
});

test('on a phone the footer folds into panels', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/fr');
  await page.getByRole('button', { name: 'J’accepte' }).click();
  const footer = page.locator('app-footer');
  const faq = footer.getByRole('link', { name: 'Questions fréquentes' });
  await expect(faq).toBeHidden();
  await footer.getByRole('button', { name: 'Contactez-nous' }).click();
  await expect(footer.getByRole('link', { name: 'Nous écrire' })).toBeVisible();
  await expectAccessible(page);
  await faq.click();
  await expect(page).toHaveURL('/fr/faq');
});

test('the season picture shows, and its margins are links', async ({ page, sandbox }) => {
  // The link must work without the tracker.
  sandbox.fail('/tracker/tracker');
  await page.setViewportSize({ width: 1600, height: 900 });
  await visit(page, sandbox, '/fr/home-connected');
  const picture = page.locator('app-covering img');
  await expect(picture).toHaveJSProperty('complete', true);
  // A broken image also reports `complete`, but its natural width is 0, so both checks are needed.
  await expect(picture).not.toHaveJSProperty('naturalWidth', 0);
  await expectAccessible(page);

  // Beside the page, halfway down the window
  await page.mouse.click(1550, 500);
  await expect(page).toHaveURL('/fr/quvo-shop');
  await expect(picture).toBeHidden();
  // Failed calls count as received too, so the click shows up although the tracker answers with an
  // error. The call may arrive after the navigation, hence the polling.
  const clicks = () =>
    sandbox.received('/tracker/tracker').filter(({ rawBody }) => rawBody.includes('Nav_covering'));
  await expect.poll(() => clicks().length).toBe(1);
});

test('the season picture disappears at its end on an open page', async ({ page, sandbox }) => {
  const { loggedIn } = sandbox.of(definitions).fr.webSettings.covering as Covering;
  const end = new Date(Date.now() + 10 * 60_000).toISOString();
  // Changes the state's own object in place, before the page asks for it. The end lies ten minutes
  // ahead, so the picture is still due when the page opens.
  Object.assign(loggedIn ?? {}, { planning: { from: '2020-01-01', to: end } });
  await page.clock.install();
  await sandbox.signIn(page);
  await page.goto('/fr/home-connected');
  const picture = page.locator('app-covering img');
  await expect(picture).toBeAttached();
  // Eleven minutes, one past the end of the picture. The stored session lasts an hour and so
  // outlives the jump.
  await page.clock.fastForward('11:00');
  await expect(picture).not.toBeAttached();
});

test('a notice moves the page down until it is closed', async ({ page, sandbox }) => {
  sandbox.of(notice).isPosted = true;
  await sandbox.signIn(page);
  await page.goto('/nl/home-connected');
  await page.getByRole('button', { name: /^Alles/ }).click();
  const band = page.locator('app-banner-maintenance');
  await expect(band.getByRole('heading')).toHaveText('Winkel gesloten op zondagochtend');
  const top = async () => (await page.locator('app-toolbar').boundingBox())?.y;
  await expect.poll(top).toBeGreaterThan(40);
  await expectAccessible(page);
  await band.getByRole('button', { name: 'Sluiten' }).click();
  await expect.poll(top).toBe(0);

  // Closing a notice lasts only until the next page load, unlike closing the greeting in the next
  // test.
  await page.reload();
  await expect(band.getByRole('heading')).toBeVisible();
});

test('a member is greeted by name, until they close the message', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/home-connected');
  const greeting = page.getByText('Lotte, vous nous avez manqué');
  await expect(greeting).toBeVisible();
  await expectAccessible(page);
  await page.locator('app-banner-welcome-message').getByRole('button').click();
  await expect(greeting).toBeHidden();

  await page.reload();
  // Waits for other content of the loaded page first. On a page that is still empty, the greeting
  // would count as hidden at once.
  await expect(page.locator('app-covering img')).toBeVisible();
  await expect(greeting).toBeHidden();
});

test('the maintenance page uses the visitor’s language', async ({ page }) => {
  await page.goto('/nl/maintenance');
  await expect(page.getByRole('heading', { level: 1 })).toHaveText(
    'De Club opent binnenkort opnieuw',
  );
  await page.getByRole('link', { name: 'Opnieuw proberen' }).click();
  await expect(page).toHaveURL('/nl');
});

test('narrow screens show a back link, others a breadcrumb', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/account');
  await page.goto('/fr/account/orders');
  const trail = page.getByRole('navigation', { name: 'Vous êtes ici' });
  const back = page.locator('app-layout > .content app-navigation-back').first();
  // The layout changes between 767 and 768 px, so both sides of that edge are tried. Exactly one
  // of the two elements is visible at each width.
  for (const [width, wide] of [
    [600, false],
    [767, false],
    [768, true],
    [1280, true],
  ] as const) {
    await page.setViewportSize({ width, height: 800 });
    await expect(trail).toBeVisible({ visible: wide });
    await expect(back).toBeVisible({ visible: !wide });
  }
  await expect(trail.getByRole('link')).toHaveText(['Accueil', 'Mon compte', 'Mes commandes']);
  const current = trail.locator('[aria-current=page]');
  await expect(current).toHaveText('Mes commandes');
  await trail.getByRole('link', { name: 'Mon compte' }).click();
  await expect(page).toHaveURL('/fr/account');
  await expect(current).toHaveText('Mon compte');

  await page.setViewportSize({ width: 390, height: 800 });
  // Back follows the history, not the hierarchy: the account page was reached from the orders, so
  // the button returns there.
  await back.getByRole('button').click();
  await expect(page).toHaveURL('/fr/account/orders');
});

test('the map has no footer on phones, the not-found page none at all', async ({
  page,
  sandbox,
}) => {
  await visit(page, sandbox, '/fr/home-connected');
  const footer = page.locator('app-footer');
  await page.goto('/fr/store-locator');
  await expect(footer).toHaveCount(1);
  await page.setViewportSize({ width: 767, height: 800 });
  await expect(footer).toHaveCount(0);

  // Navigates without a reload, like a link.
  const open = (address: string) =>
    page.evaluate((url) => {
      history.pushState(null, '', url);
      // `pushState` alone fires no event. The site's router learns of the new address only through
      // this `popstate`.
      dispatchEvent(new PopStateEvent('popstate'));
    }, address);
  // The window is still 767 px wide, so the returning footer shows that the rule concerns the map
  // and not every page on a phone.
  await open('/fr/store-locator/list/storeLocator');
  await expect(footer).toHaveCount(1);
  await open('/fr/not-found?x=1');
  await expect(footer).toHaveCount(0);
});

test('a long page has a button to its top, and the next page starts at the top', async ({
  page,
}) => {
  await page.goto('/fr/faq');
  // The cookie bar must not cover the button.
  await expect(page.getByRole('button', { name: 'J’accepte' })).toBeVisible();
  const up = page.getByRole('button', { name: 'Remonter en haut de la page' });
  // The page gets its length from this content. Scrolling before it is there could end too early
  // for the button to appear.
  await expect(page.getByRole('heading', { name: 'La boutique' })).toBeAttached();
  await expect(up).toBeHidden();
  await page.mouse.wheel(0, 900);
  await up.click();
  await expect(up).toBeHidden();
  await expect.poll(() => page.evaluate(() => scrollY)).toBeLessThan(100);

  await page.locator('app-footer').getByRole('link', { name: 'Mentions légales' }).click();
  await expect(page).toHaveURL('/fr/legal');
  await expect.poll(() => page.evaluate(() => scrollY)).toBe(0);
});

test('the button to the top stands in its corner, or beside a summary that leaves it no room', async ({
  page,
  sandbox,
}) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await visit(page, sandbox, '/fr/quvo-cart/delivery');
  await expect(page.getByRole('radio', { name: 'Vacances' }).first()).toBeVisible();
  await page.mouse.wheel(0, 300);
  const up = page.getByRole('button', { name: 'Remonter en haut de la page' });
  const summary = page.locator('app-summary-layout .side');
  // An element without a box counts as 0, so visibility is checked before the first measurement.
  const left = async (element: Locator) => (await element.boundingBox())?.x ?? 0;
  await expect(up).toBeVisible();
  expect(await left(up)).toBeGreaterThan(1150);
  await page.setViewportSize({ width: 1280, height: 600 });
  // The lower window makes the button give way to the left of the summary, by more than 50 px. Its
  // place is polled because the layout follows the resize with a delay, while the summary is
  // measured once.
  await expect.poll(() => left(up)).toBeLessThan((await left(summary)) - 50);
});

test('a page opened from a dialog starts at its top, and a closed dialog leaves the page as it was', async ({
  page,
  sandbox,
}) => {
  await page.setViewportSize({ width: 390, height: 500 });
  await visit(page, sandbox, '/fr/quvo-cart/detail');
  await page.goto(
    '/fr/quvo-shop/family/maison-et-jardin/341/product/carte-cadeau-maison-verlinde/9010',
  );
  // The dialog disappears slowly, and the next page is there before.
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  const scrollY = () => page.evaluate(() => window.scrollY);
  const add = page.getByRole('main').getByRole('button', { name: 'Ajouter au panier' });
  const dialog = page.getByRole('dialog');
  await expect(add).toBeEnabled();
  await page.mouse.wheel(0, 300);
  await expect.poll(scrollY).toBe(300);

  await add.click();
  await dialog.getByRole('button', { name: 'Continuer mes achats' }).click();
  await expect(dialog).toBeHidden();
  // The focus returns to the button that opened the dialog. Focusing can scroll a page, so the
  // offset is compared again afterwards.
  await expect(add).toBeFocused();
  expect(await scrollY()).toBe(300);

  await add.click();
  await dialog.getByRole('button', { name: 'Voir mon panier' }).click();
  await expect(dialog).toBeHidden();
  await expect(page.getByRole('heading', { level: 1, name: 'Ma commande' })).toBeFocused();
  // Read after the dialog has gone. If closing it restored the old offset, the new page would
  // stand at 300 instead of 0.
  expect(await scrollY()).toBe(0);
});

test('with letters twice as large, a phone shows every page whole', async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  // Runs in every new document before the site's own scripts, so it covers each `goto` below. The
  // root element may not exist yet, so an observer waits for it and sets the size as soon as it is
  // inserted.
  await page.addInitScript(() => {
    const enlarge = () => document.documentElement?.style.setProperty('font-size', '200%');
    new MutationObserver(enlarge).observe(document, { childList: true });
  });
  await visit(page, sandbox, '/fr/faq');
  for (const address of [
    '/fr/home-connected',
    '/fr/partner-catalog',
    '/fr/quvo-shop/product/adulte/9231',
    '/fr/account/orders',
    '/nl/partner-detail/maison-verlinde',
    '/fr/quvo-cart/detail',
  ]) {
    await page.goto(address);
    await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
    await sandbox.settled(page);
    // `scrollWidth` is never smaller than the window's width. Exactly 390 therefore means that
    // nothing sticks out at the side.
    expect(await page.evaluate(() => document.documentElement.scrollWidth), address).toBe(390);
    await expect(page.getByRole('button', { name: 'Menu' })).toBeInViewport({ ratio: 1 });
  }
  // One line per word: its letters stay together.
  const name = page.getByRole('main').getByText('Bon Chocolaterie Mirabel');
  // Divides the height by the line height: at 48 px a line, a box of 144 px gives 3 and one of 192
  // px gives 4, which fails. The page is the last of the loop, the cart.
  const lines = await name.evaluate((element) => {
    const { height } = element.getBoundingClientRect();
    return Math.round(height / parseFloat(getComputedStyle(element).lineHeight));
  });
  expect(lines).toBeLessThanOrEqual(3);
});

test('at 400 % zoom, no bar stays over the page', async ({ page, sandbox }) => {
  // A window of 1280 × 1024 px at 400 % leaves a quarter of each side, 320 × 256.
  await page.setViewportSize({ width: 320, height: 256 });
  const barsInView = () =>
    page.evaluate(async () => {
      scrollTo({ top: 500, behavior: 'instant' });
      // One frame lets the bars react to the scrolling before they are measured.
      await new Promise(requestAnimationFrame);
      return ['app-toolbar', 'app-cookie-banner', 'app-summary-layout .bar'].filter((name) => {
        // A bar that is absent, has no height or lies outside the window drops out. The names of
        // the others are returned, so a failure tells which bar stayed.
        const box = document.querySelector(name)?.getBoundingClientRect();
        return box && box.height > 0 && box.bottom > 0 && box.top < innerHeight;
      });
    });
  await page.goto('/fr/faq');
  await expect(page.getByRole('button', { name: 'J’accepte' })).toBeAttached();
  await expect(page.getByRole('heading', { name: 'La boutique' })).toBeAttached();
  expect(await barsInView()).toEqual([]);

  await visit(page, sandbox, '/fr/quvo-cart/detail');
  await expect(page.getByRole('button', { name: 'Continuer' })).toBeVisible();
  expect(await barsInView()).toEqual([]);
});

// One test for each size. The width is part of the title, and Playwright refuses two tests of the
// same title in a file, so widths must differ.
for (const [width, height] of [
  [390, 667],
  [768, 1024],
  [1280, 600],
]) {
  test(`at ${width} px, bars and floating buttons leave fields and the main action free`, async ({
    page,
    sandbox,
  }) => {
    await page.setViewportSize({ width, height });
    await visit(page, sandbox, '/fr/quvo-cart/delivery');
    await expect(page.getByRole('radio', { name: 'Vacances' }).first()).toBeVisible();
    await expect(page.getByRole('heading', { level: 1 })).toBeVisible();

    // The main action, wherever the page is scrolled
    const isFree = (button: HTMLElement) => {
      const { x, y, width: wide, height: high } = button.getBoundingClientRect();
      const steps = [0, 0.25, 0.5, 0.75, 1];
      return steps.every((right) =>
        steps.every((down) => {
          const hit = document.elementFromPoint(x + right * wide, y + down * high);
          return !hit?.closest('core-scroll-to-top-button');
        }),
      );
    };
    const action = page.getByRole('main').getByRole('button', { name: 'Continuer' });
    const end = await page.evaluate(() => document.documentElement.scrollHeight - innerHeight);
    for (let top = 0; top <= end; top += 60) {
      await page.evaluate((to) => scrollTo({ top: to, behavior: 'instant' }), top);
      expect(await action.evaluate(isFree), `scrolled to ${top}`).toBe(true);
    }

    // Fields that get the focus, from below and from above, while an alert stays open
    await page.getByRole('button', { name: 'Supprimer : Maison' }).first().click();
    await expect(page.getByRole('button', { name: 'Annuler' })).toBeVisible();
    const fields = page.getByRole('main').getByRole('radio');
    const count = await countOf(fields);
    // Probes the centre of the field. It counts as covered if something outside `main` or a bar
    // within it is on top. A centre outside the window hits nothing and counts as covered too, so
    // the focus must also have scrolled the field into view.
    const isCovered = (field: HTMLElement) => {
      const { left, top, width: wide, height: high } = field.getBoundingClientRect();
      const hit = document.elementFromPoint(left + wide / 2, top + high / 2);
      return !hit?.closest('main') || !!hit.closest('.bar');
    };
    // Goes down and then up again: three fields give 0, 1, 2, 2, 1, 0. Going down, the browser
    // brings fields in at the lower edge, going up at the upper one, so bars on both sides are
    // tested.
    for (const index of [...Array(count).keys(), ...[...Array(count).keys()].reverse()]) {
      await fields.nth(index).focus();
      expect(await fields.nth(index).evaluate(isCovered), `field ${index}`).toBe(false);
    }
    // As low as the browser leaves it when it gets the focus
    await fields.last().evaluate((field) => field.scrollIntoView({ block: 'end' }));
    expect(await fields.last().evaluate(isCovered)).toBe(false);
  });
}

test('a contrast theme shows chosen filters and the footer’s icons', async ({ page, sandbox }) => {
  await page.emulateMedia({ forcedColors: 'active' });
  await page.setViewportSize({ width: 1280, height: 900 });
  await visit(page, sandbox, '/fr/partner-catalog');
  const box = page.getByRole('checkbox', { name: 'Voyages' }).locator('.box');
  const empty = await box.screenshot();
  await box.click();
  await expect(page.getByRole('checkbox', { name: 'Voyages' })).toBeChecked();
  // Takes the pointer off the box, so that a mere hover effect cannot make the pictures differ.
  await page.mouse.move(0, 0);
  expect(await box.screenshot()).not.toEqual(empty);

  const icon = page.getByRole('link', { name: 'Facebook' }).getByRole('img');
  await icon.scrollIntoViewIfNeeded();
  await expect(icon).not.toHaveJSProperty('naturalWidth', 0);
  const drawn = await icon.screenshot();
  // Compares the icon with its own empty place. If the theme had made it invisible, hiding it
  // would change nothing and both pictures would be equal.
  await icon.evaluate((image) => (image.style.opacity = '0'));
  expect(await icon.screenshot()).not.toEqual(drawn);
});
