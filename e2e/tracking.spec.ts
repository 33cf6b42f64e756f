/*
 * Checks which usage events leave the browser, when they do, and what they reveal. The tracker
 * first asks for a session and then reports events, and the sandbox records both in order of
 * arrival. An empty list of events would also be found before the tracker has started, so each
 * check for absence first waits for a sign that the tracker is at work. The last journey extends
 * this to every recorded request outside the programme API.
 */
import { demoMember } from '../sandbox/demo-member';
import { members } from '../sandbox/members';
import { expect, test } from './fixtures';

/**
 * The last part is a placeholder that covers each stage of the session. Events go to the shorter
 * address below.
 */
const SESSION = '/tracker/tracker/session/:stage';
const EVENT = '/tracker/tracker';

test('usage events wait for the tracker’s session, which survives a reload', async ({
  page,
  sandbox,
}) => {
  const release = sandbox.hold(SESSION);
  await page.goto('/fr/legal');
  await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
  // Once the session has been requested, the tracker is running, and an empty list means that the
  // event is waiting.
  await expect.poll(() => sandbox.received(SESSION)).not.toHaveLength(0);
  expect(sandbox.events()).toEqual([]);
  release();
  await expect.poll(() => sandbox.events()).toHaveLength(1);

  // This loads a new document, so the session can only be the same if it outlives the page's
  // memory.
  await page.goto('/nl/faq');
  await expect.poll(() => sandbox.events()).toHaveLength(2);
  const [first, second] = sandbox.events();
  expect(first).toMatchObject({ tagId: 'Nav_12', kValue: 'legal', currentPage: '/fr/legal' });
  expect(second).toMatchObject({ kValue: 'faq', currentPage: '/nl/faq', userId: '-1' });
  expect(first.sessionId).toHaveLength(36);
  expect(second.sessionId).toBe(first.sessionId);
});

test('usage events name only members who agreed', async ({ page, sandbox }) => {
  // Reads the latest event at each call, and gives undefined while there is none. Before the
  // choice about cookies a signed-in member appears as 0, whereas visitors appear as -1.
  const named = () => sandbox.events().at(-1)?.userId;
  await sandbox.signIn(page);
  await page.goto('/fr/home-connected');
  await page.getByRole('button', { name: 'Choisir' }).click();
  await expect.poll(named).toBe('0');
  await page.getByRole('checkbox', { name: 'Avantages sur mesure' }).check();
  await page.getByRole('button', { name: 'Enregistrer mes choix' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
  // Events already sent keep their 0, so a new page is needed to produce one with the member's id.
  await page.getByRole('link', { name: 'Mentions légales' }).click();
  const member = sandbox.of(members).find(({ record }) => record.email === demoMember.email);
  await expect.poll(named).toBe(String(member?.record.id));
});

test('previews of partner pages are not tracked', async ({ page, sandbox }) => {
  await page.goto('/fr/partner-preview/s3cret');
  // The session is requested here as well, so the missing events are not due to a tracker that
  // never started.
  await expect.poll(() => sandbox.received(SESSION)).toHaveLength(1);
  await expect(page.getByRole('alert')).toBeVisible();
  await sandbox.settled(page);
  expect(sandbox.events()).toEqual([]);
});

test('secrets in links reach only the programme API', async ({ page, sandbox }) => {
  for (const address of [
    '/fr/autologin/s3cret/s3cret',
    '/fr/otp_redirect/s3cret',
    '/fr/simple-login/s3cret',
    '/fr/newsletter_redirect/s3cret/beach-shop',
    '/fr/teaser/s3cret/home',
    '/fr/forgot-password/s3cret',
    '/fr/smooth-register/s3cret',
    '/fr/legal?token=s3cret&jwt=s3cret',
  ]) {
    // Waiting for one more event per address keeps the next navigation from cutting the report
    // short. The address is passed to the poll as a message, to name the link that failed.
    const before = sandbox.events().length;
    await page.goto(address);
    await expect.poll(() => sandbox.events().length, address).toBeGreaterThan(before);
  }
  // Scripts on the next page can read the referrer.
  await page.evaluate(() => location.assign('/fr/faq'));
  await expect.poll(() => sandbox.events().at(-1)?.currentPage).toBe('/fr/faq');
  // Set once the outside scripts have run. Before that, the list of commands read below could
  // still be incomplete.
  await page.waitForFunction(() => Reflect.has(window, 'outsideScripts'));
  // The step to this page was made with location.assign because page.goto sends no referrer, which
  // would leave nothing to check.
  expect(await page.evaluate(() => document.referrer)).not.toContain('s3cret');
  const commands = await page.evaluate(() => JSON.stringify(Reflect.get(window, '_mtm')));
  // Proves that the list is filled, without which the next line would pass on an empty one.
  expect(commands).toContain('mtm.Start');
  expect(commands).not.toContain('s3cret');

  const outside = sandbox.received().filter(({ path }) => !path.startsWith('/api/'));
  // Makes sure that the events are among the requests searched. The search then covers each call
  // as a whole, not just its path.
  expect(outside.map(({ path }) => path)).toContain(EVENT);
  expect(outside.filter((call) => JSON.stringify(call).includes('s3cret'))).toEqual([]);
});
