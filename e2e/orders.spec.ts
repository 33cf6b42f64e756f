/*
 * Follows a member's orders in two shops, vensa and quvo, from the list to a single order and its
 * documents. The first test takes the path on which requests succeed; the other two make chosen
 * requests fail and then use the buttons that try again. Each failure is set before the request it
 * concerns, and its times value says how many requests fail before a real answer comes.
 */
import { expect, expectAccessible, test, visit } from './fixtures';
import { saved } from './paying';

test('orders of both shops open with their documents', async ({ page, sandbox }) => {
  await visit(page, sandbox, '/fr/account/orders');
  const rows = page.getByRole('main').getByRole('listitem');
  await expect(rows).toHaveCount(6);
  await expect(rows.filter({ hasText: '000852' })).toContainText('Virement attendu');
  await expect(rows.filter({ hasText: '000824' })).toContainText('Annulée');
  await expect(page.getByText(saved(sandbox))).toBeVisible();
  await expectAccessible(page);

  await page.getByRole('link', { name: /^Voir le détail BT-/ }).click();
  await expect(page).toHaveURL(/\/fr\/account\/orders\/vensa\/839$/);
  await expect(page.getByRole('heading', { level: 1 })).toContainText('Commande BT-');
  const ticket = page.getByRole('link', { name: /^Billet/ });
  const invoice = page.getByRole('link', { name: /^Facture/ });
  for (const paper of [ticket, invoice]) {
    // page.request shares the cookies of the page, so the document is requested as the signed-in
    // member.
    const reply = await page.request.get((await paper.getAttribute('href')) ?? '');
    // A PDF begins with these five characters. An error page sent in its place would not, whatever
    // its status.
    expect((await reply.body()).subarray(0, 5).toString()).toBe('%PDF-');
    expect(reply.headers()['content-disposition']).toMatch(/"(ticket|invoice)-\d+\.pdf"/);
  }
  await expectAccessible(page);

  await page.goto('/nl/account/orders/quvo/852');
  // This order still awaits its transfer, so it has an order form but no ticket. The visible texts
  // are awaited first, as a missing ticket proves nothing on a page that is still loading.
  await expect(page.getByRole('link', { name: /^Bestelbon/ })).toBeVisible();
  await expect(page.getByText('We wachten op uw overschrijving.')).toBeVisible();
  await expect(page.getByRole('link', { name: /^Ticket/ })).toBeHidden();
});

test('orders that fail to load do not look like none', async ({ page, sandbox }) => {
  const orders = '/api/fr/shop/orders-v2';
  sandbox.fail(orders, 500, { times: 1 });
  await visit(page, sandbox, '/fr/account/orders');
  await expect(page.getByRole('alert')).toContainText('Nous n’arrivons pas à afficher ceci');
  await expect(page.getByText('Vous n’avez encore rien commandé')).toBeHidden();
  await page.getByRole('button', { name: 'Réessayer' }).click();
  await expect(page.getByRole('main').getByRole('listitem')).toHaveCount(6);

  // The two parameters select the request for one order, so the list itself keeps loading.
  sandbox.fail(`${orders}/:shop/:order`, 503, { times: 1 });
  await page
    .getByRole('link', { name: /^Voir le détail/ })
    .first()
    .click();
  await page.getByRole('button', { name: 'Réessayer' }).click();
  await expect(page.getByText('Nous préparons votre commande.').first()).toBeVisible();

  // This member has no orders: the true empty case, whose text must not show after a failure.
  await sandbox.signIn(page, 'emma.maes@example.com');
  await page.goto('/fr/account/orders');
  await expect(page.getByText('Vous n’avez encore rien commandé')).toBeVisible();
});

test('a ticket, an invoice or an attestation that fails can be requested again', async ({
  page,
  sandbox,
}) => {
  const api = '/api/fr/:key';
  sandbox.fail(`${api}/vensa/carts/:order/products/:ticket/download`, 500, { times: 1 });
  // Fails twice, so that the first new try fails as well and the button has to work a second time.
  sandbox.fail(`${api}/vensa/invoices/download/:order`, 500, { times: 2 });
  sandbox.fail(`${api}/user/attestation/get_as_b64`, 503, { times: 1 });
  // Usage events are sent 10 ms after the click, if the link is there: a real answer takes longer.
  sandbox.delay(`${api}/user/attestation/get_as_b64`, 200);
  await visit(page, sandbox, '/fr/account/orders/vensa/839');
  // One alert is for the ticket, the other for the invoice; the attestation is on another page.
  await expect(page.getByRole('alert')).toHaveCount(2);
  await expectAccessible(page);
  await page.getByRole('button', { name: 'Réessayer Une séance en 3D' }).click();
  // The link takes the place of the button, and must take its focus too, or keyboard users would
  // lose their position.
  await expect(page.getByRole('link', { name: /^Billet/ })).toBeFocused();
  const invoice = page.getByRole('button', { name: 'Réessayer BT-' });
  await invoice.click();
  // Waits for the end of the second failure. A click while the button is still busy might not
  // start another request.
  await expect(invoice).toHaveAttribute('aria-busy', 'false');
  await invoice.click();
  await expect(page.getByRole('link', { name: /^Facture/ })).toBeFocused();

  await page.goto('/fr/account/attestation');
  await expect(page.getByRole('alert')).toContainText('n’est pas disponible');
  await page.getByRole('button', { name: 'Réessayer' }).click();
  const attestation = page.getByRole('link', { name: 'Télécharger mon attestation' });
  await expect(attestation).toBeFocused();
  // Only the download counts, not the other try.
  await attestation.click();
  await expect.poll(() => sandbox.events('Nav_20')).toHaveLength(1);
});
