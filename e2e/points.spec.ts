/*
 * Checks the points a member has collected and gives some of them to donation projects. The
 * history is paged through first, and the donations then start from its balance of 1240 points.
 * Double clicks, a balance that is too small and a lost answer are all played against the sandbox.
 * The points shown on the page are worked out by hand in the expectations, and the server's own
 * total confirms them at the end of the longest donation journey.
 */
import { charities } from '../sandbox/world/charities';
import { expect, expectAccessible, test, visit } from './fixtures';

const DONATION = '/api/:language/:key/csr-reward-points/:id/save';

test('the points history has pages', async ({ page, sandbox }) => {
  test.slow();
  await visit(page, sandbox, '/fr/account');
  await page.getByRole('link', { name: /^Mes points\s*1240/ }).click();
  await expect(page).toHaveURL(/\/fr\/account\/point-historic/);
  await expect(page.getByText('1240 points')).toBeVisible();
  const entries = page.getByRole('main').getByRole('listitem');
  // Ten entries here and nine on the next page make a history of 19.
  await expect(entries).toHaveCount(10);

  // Still matches after unfolding, because the longer text contains the shorter one.
  const folded = entries.filter({ hasText: 'Assurance - Auto' });
  await expect(folded).not.toContainText('5 ans');
  await folded.getByRole('button', { name: '+ 2' }).click();
  await expect(folded).toContainText('Assurance - Auto - Fidélité - 5 ans');
  await expectAccessible(page);

  await page.getByRole('button', { name: 'Page suivante' }).click();
  await expect(entries).toHaveCount(9);
  await expect(
    page.getByRole('main').getByRole('list').filter({ hasText: 'Bienvenue au Club' }),
  ).toBeFocused();
  await expect(entries.last()).toContainText('Bienvenue au Club');
  // The second page survives a reload, and the way back leads to the first. Turning a page is
  // therefore a step in the browser's history.
  await page.reload();
  await expect(entries.last()).toContainText('Bienvenue au Club');
  await page.goBack();
  await expect(entries).toHaveCount(10);
});

test('a double click donates points once', async ({ page, sandbox }) => {
  test.slow();
  await visit(page, sandbox, '/fr/account/point-historic');
  await page.getByRole('link', { name: /arbres pour une cour/ }).click();
  await expect(page.getByRole('heading', { name: 'Des arbres pour les cours' })).toBeVisible();
  const give = page.getByRole('button', { name: 'Donner mes points' });
  // Playwright waits for a button to be enabled before it clicks, which is why the press that
  // follows is forced.
  await expect(give).toBeDisabled();
  // A press shows what is missing.
  await give.click({ force: true });
  const amounts = page.getByRole('group', { name: 'Combien de points' });
  await expect(amounts.getByText('50', { exact: true })).toHaveCSS('outline-style', 'solid');
  await page.getByRole('radio', { name: '250' }).check();
  await page.getByRole('checkbox', { name: 'Donner sans dire mon nom' }).check();
  await expectAccessible(page);

  // Half a second of delay makes the second click fall while the first donation is still under
  // way.
  sandbox.delay(DONATION, 500, { times: 1 });
  await give.dblclick();
  await expect(page.getByText('Merci ! Vos points sont arrivés.')).toBeFocused();
  await expect(page.getByText('31 650 points')).toBeVisible();
  // 1240 − 250 = 990. A donation counted twice would leave 740.
  await expect(page.getByText('Vous avez 990 points.')).toBeVisible();
  expect(sandbox.received(DONATION).map(({ body }) => body)).toMatchObject([
    { amount: '250', anonymize_participation: '1' },
  ]);

  // 990 − 500 = 490, so a second gift of 500 is more than the member has left and must be refused.
  await page.getByRole('radio', { name: '500' }).check();
  await give.click();
  await expect(page.getByText('Vous avez 490 points.')).toBeVisible();
  await page.getByRole('radio', { name: '500' }).check();
  await give.click();
  await expect(page.getByText('Vous n’avez pas assez de points pour ce don.')).toBeVisible();
  await expect(page.getByRole('radio', { name: '500' })).toBeChecked();
  // 31 650 after the first gift plus 500 from the second. The refused third one has not been
  // counted.
  expect(sandbox.of(charities)[0].given).toBe(32_150);
});

test('a donation whose answer is lost is given once', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/donation/cour-verte');
  await page.getByRole('radio', { name: '250' }).check();
  // The donation is carried out on the server, but the page gets a broken connection instead of
  // the answer. It must still thank the member, with 250 points taken off once.
  await page.route('**/csr-reward-points/*/save', async (route) => {
    await route.fetch();
    await route.abort('connectionreset');
  });
  await page.getByRole('button', { name: 'Donner mes points' }).click();
  await expect(page.getByText('Merci ! Vos points sont arrivés.')).toBeVisible();
  await expect(page.getByText('Vous avez 990 points.')).toBeVisible();
});

test('an ended donation project shows a notice, in Dutch too', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/nl/donation/plage-propre');
  // Shown in place of the page, not as an alert, and without "try again".
  const main = page.getByRole('main');
  await expect(main.getByText('Dit project is afgelopen of bestaat niet.')).toBeVisible();
  await expect(main.getByRole('button')).toHaveCount(0);
});
