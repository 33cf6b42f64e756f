/*
 * Follows the ways into a member's account and out again: links from mails and other sites, single
 * sign-on, the login form, expiry and signing out. The member button shows whether the page treats
 * the visitor as a member, the address shows where the journey ended, and the text stored on the
 * device shows what is left behind. Sign-ins finish with a redirect, so a journey waits for the
 * address or the button before it checks that something is absent.
 */
import type { Page } from '@playwright/test';
import { demoMember } from '../sandbox/demo-member';
import { mails } from '../sandbox/mails';
import { members } from '../sandbox/members';
import { deviceText, expect, expectAccessible, test, visit } from './fixtures';

/** Only members have this button. The cookie bar may cover it. */
const account = (page: Page) => page.locator('app-toolbar').getByText('Mon compte');

/** Opens one of the links that members receive by mail or find on other sites. */
async function follow(page: Page, name: string): Promise<void> {
  await page.goto('/sandbox/links');
  // A row is named after its content, and part of the name is enough to match. Some names
  // therefore run on into the link's text: Autologin French fits the plain row, but not the one
  // that continues with a comma.
  await page.getByRole('row', { name }).getByRole('link', { name: 'French' }).click();
}

/**
 * Expects the login form to be open. It ends by accepting cookies, so it suits only a member who
 * has not yet chosen on this device, and it does not wait for the page that follows.
 */
async function signIn(page: Page, email: string): Promise<void> {
  await page.getByLabel('Adresse e-mail').fill(email);
  await page.getByRole('textbox', { name: 'Mot de passe' }).fill(demoMember.password);
  await page.getByRole('button', { name: 'Me connecter' }).click();
  await page.getByRole('button', { name: 'Tout accepter' }).click();
}

/**
 * Returns only after the redirect to the visitors' page, so callers can look at the device right
 * away.
 */
async function signOut(page: Page): Promise<void> {
  await account(page).click();
  await page.getByRole('button', { name: 'Se déconnecter' }).click();
  await expect(page).toHaveURL('/fr');
}

// Each entry pairs a row in the list of links with the page where the member should arrive.
for (const [name, address] of [
  ['Autologin French', '/fr/home-connected'],
  ['Autologin, to the account', '/fr/account'],
  ['One-time link', '/fr/home-connected'],
  ['Newsletter French', '/fr/home-connected'],
  ['Newsletter, to a partner', '/fr/partner-detail/maison-verlinde'],
  ['Magic link', '/fr/home-connected'],
  ['Teaser, to the home', '/fr/home-connected'],
  ['Teaser, to the partner', '/fr/partner-detail/maison-verlinde'],
] as const) {
  test(`a link signs in: ${name}`, async ({ page }) => {
    await follow(page, name);
    await expect(page).toHaveURL(address);
    await expect(account(page)).toBeVisible();
    // Back skips the link.
    await page.goBack();
    await expect(page).toHaveURL('/sandbox/links');
  });
}

test('invalid sign-in links show why', async ({ page, sandbox }) => {
  // Gives the expired link a session to end. The check on accessToken below would otherwise pass
  // without anything having been removed.
  await sandbox.signIn(page);
  await follow(page, 'Newsletter, expired');
  await expect(page).toHaveURL('/fr');
  await expect(page.getByText('Ce lien ne fonctionne plus.')).toBeVisible();
  await expect.poll(() => deviceText(page)).not.toContain('accessToken');

  await follow(page, 'Autologin, refused by the insurer');
  // This refusal travels in the address, and the page turns it into the message.
  await expect(page).toHaveURL('/fr?error=invalid-external-state');
  await expect(page.getByRole('alert')).toContainText('Votre contrat ne donne pas accès');
});

test('a slow sign-in shows a waiting page', async ({ page, sandbox }) => {
  // Holds the answer back for three seconds, so that the waiting page stays long enough to be
  // examined.
  sandbox.delay('/api/:language/:key/user/simple-login/check-token', 3000);
  await follow(page, 'Magic link');
  await expect(page.getByRole('heading', { name: 'Un instant…' })).toBeVisible();
  await expectAccessible(page);
  await expect(account(page)).toBeVisible();
});

test('a mailed link signs in once', async ({ page, sandbox }) => {
  await page.goto('/fr/forgotten-password');
  const button = page.getByRole('button', { name: 'Recevoir un lien de connexion' });
  // Picks the form that contains this button, so another form with a text field on the page cannot
  // be filled by mistake.
  await page.locator('form', { has: button }).getByRole('textbox').fill(demoMember.email);
  await button.click();
  await expect.poll(() => sandbox.of(mails)).toHaveLength(1);

  const path = sandbox.of(mails)[0].link?.path ?? '';
  await page.goto(path);
  await expect(page).toHaveURL('/fr/home-connected');
  // The same path again: the first visit has used it up, so it must lead to the visitors' page.
  await page.goto(path);
  await expect(page).toHaveURL('/fr');
});

// Each entry gives the page where the journey ends and whether that person counts as a member
// there. Someone who still has to accept new terms is a member already; a new customer is not yet.
for (const [who, email, address, isMember] of [
  ['a member', demoMember.email, '/fr/home-connected', true],
  ['a member with new terms', 'karim.benali@example.com', '/fr/accept-cgu', true],
  ['a new customer', 'nora.wouters@example.com', '/fr/register/accept-cgu', false],
  ['a person without access', 'paul.lemaire@example.com', '/fr?error=not-authorized', false],
  ['a person after the end of registrations', 'ines.garcia@example.com', '/fr', false],
] as const) {
  test(`single sign-on leads ${who} to the identity provider and back`, async ({ page }) => {
    await page.goto('/fr/sso-direct');
    await page.getByLabel('E-mail').fill(email);
    await page.getByLabel('Mot de passe').fill(demoMember.password);
    await page.getByRole('button', { name: 'Continuer' }).click();
    await expect(page).toHaveURL(address);
    // Checked after the address, because a count of 0 would also be true while the sign-on is
    // still under way.
    await expect(account(page)).toHaveCount(isMember ? 1 : 0);
  });
}

test('single sign-on in Dutch returns to the Dutch programme', async ({ page, sandbox }) => {
  await page.goto('/nl/sso-direct');
  // Found by their name attributes, since the labels used in the French journeys depend on the
  // language.
  await page.locator('[name=email]').fill(demoMember.email);
  await page.locator('[name=password]').fill(demoMember.password);
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL('/nl/home-connected');
  // One call starts the sign-on and the other completes it after the return. Both bodies are form
  // data, and their apikey must match, or the member would come back to another programme.
  const [before, after] = ['get_login_url', 'auth'].map((call) =>
    new URLSearchParams(sandbox.received(`/api/sso/${call}`)[0].rawBody).get('apikey'),
  );
  expect(after).toBe(before);
});

test('a forged return from the identity provider is refused', async ({ page, sandbox }) => {
  // No sign-on was started on this device, so it cannot know this state.
  await page.goto('/fr/oauth/callback?code=stolen&state=theirs');
  await expect(page).toHaveURL('/fr');
  await expect(page.getByText('La connexion avec Odalie n’est pas disponible')).toBeVisible();
  // The refusal must come before the code is handed on, so no request to exchange it may be found.
  expect(sandbox.received('/api/sso/auth')).toEqual([]);

  // Cancelling there returns a visitor.
  await page.goto('/fr/oauth/callback?error=access_denied&state=theirs');
  await expect(page).toHaveURL('/fr');
});

test('signing in opens the requested page, and lasts after a reload', async ({ page }) => {
  // A visitor asks for a page meant for members. The address must survive the sign-in with its
  // query.
  await page.goto('/fr/account/favorite-list?sort=new');
  await page.getByRole('link', { name: 'Me connecter' }).click();
  await signIn(page, demoMember.email);
  await expect(page).toHaveURL('/fr/account/favorite-list?sort=new');

  await page.reload();
  await expect(account(page)).toBeVisible();
  await expect(page).toHaveURL('/fr/account/favorite-list?sort=new');

  // The token is good for 30 days.
  await page.clock.install({ time: Date.now() + 31 * 24 * 60 * 60 * 1000 });
  // The time moves only in the browser, to 31 days from now. It is therefore the site that finds
  // the token too old, one day past its 30.
  await page.reload();
  await expect(page).toHaveURL(/\/fr\?.*r=/);
  await expect(account(page)).toHaveCount(0);
});

test('a session that the API ended ends on the device', async ({ page, sandbox }) => {
  await sandbox.signIn(page);
  // Empties the list in place, so whoever holds the same array sees it empty too. The browser
  // still has its token, but the member behind it is gone.
  sandbox.of(members).splice(0);
  await page.goto('/fr/home-connected');
  await expect(page).toHaveURL('/fr');
  await expect.poll(() => deviceText(page)).not.toContain('accessToken');
});

test('the device keeps nothing of the previous member', async ({ page, sandbox }) => {
  await page.goto('/fr/login');
  await signIn(page, demoMember.email);
  await expect(page).toHaveURL('/fr/home-connected');
  await signOut(page);
  // Looks for the token and the member's first name in any case, since either would tell the next
  // person who was here.
  await expect.poll(() => deviceText(page)).not.toMatch(/accessToken|lotte/i);
  await expect(page.locator('body')).not.toContainText('Lotte');
  // The API no longer accepts the token.
  expect(sandbox.received('/api/:language/:key/user/invalidate-authentication-token')).toHaveLength(
    1,
  );

  await page.getByRole('link', { name: 'Me connecter' }).click();
  await signIn(page, 'marc.dubois@example.com');
  await expect(account(page)).toBeVisible();
  // Waits until the new member's data is stored. Only then does the absence of the previous name
  // say something about the second session.
  await expect.poll(() => deviceText(page)).toMatch(/marc/i);
  await expect.poll(() => deviceText(page)).not.toMatch(/lotte/i);
});

test('signing out in one tab signs out in all', async ({ page, context, sandbox }) => {
  await visit(page, sandbox, '/fr/home-connected');
  // A tab of the same context shares the storage and cookies of the first.
  const other = await context.newPage();
  await other.goto('/fr/home-connected');
  // The other tab must have shown the member first, or the checks for absence below would prove
  // nothing.
  await expect(other.locator('main')).toContainText('Lotte');

  await signOut(page);
  // Nothing in this journey brings the other tab to the front, so the focus event that a returning
  // member would cause is sent by hand.
  await other.evaluate(() => dispatchEvent(new Event('focus')));
  await expect(account(other)).toHaveCount(0);
  await expect(other.locator('body')).not.toContainText('Lotte');
});
