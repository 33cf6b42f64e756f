import type { Page } from '@playwright/test';
import { carts } from '../sandbox/world/carts';
import { orders, totalSaved } from '../sandbox/world/orders';
import { expect, Sandbox, visit } from './fixtures';

export const PAYMENT = '/fr/quvo-cart/payment';
export const STATUS = '/api/:language/shop/carts/:id/status';

export const atBank = /\/sandbox\/payment\//;

export const heading = (page: Page, name: string) => page.getByRole('heading', { name });
export const confirm = (page: Page) => page.getByRole('button', { name: 'Confirmer ma commande' });

/** The demo member's cart when the journey begins */
export const begunCart = (sandbox: Sandbox) => sandbox.of(carts).all[0];
export const ordered = (sandbox: Sandbox) =>
  sandbox.of(orders).filter(({ cartId }) => cartId === begunCart(sandbox).id).length;

/** What the demo member's orders have saved, as pages show it */
export const saved = (sandbox: Sandbox) =>
  `${(totalSaved(70231, sandbox.state) / 100).toFixed(2).replace('.', ',')} €`;

/** Opens the payment step with the earlier steps done. */
export async function openPayment(page: Page, sandbox: Sandbox): Promise<void> {
  Object.assign(begunCart(sandbox).addresses, { delivery: 5101, billing: 5104 });
  await visit(page, sandbox, PAYMENT);
  await expect(confirm(page)).toBeEnabled();
}

/** Confirms, and waits for the payment page. */
export async function leaveForBank(page: Page): Promise<void> {
  await confirm(page).click();
  await page.waitForURL(atBank);
}
