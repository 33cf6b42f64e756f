import { randomUUID } from 'node:crypto';
import { Slice, State } from '../state';
import { chosenAddress } from './addresses';
import { Cart, carts } from './carts';
import { dayIn } from './days';
import { deliveryFee } from './delivery';
import { dropSpentCodes } from './gift-codes';
import { isMissingHolders } from './holders';
import type { Order } from './order';
import { orderCart, ordersOf, OrderState, orderTickets } from './orders';
import { Refused } from './refused';
import { left } from './stock';
import { TicketCart, ticketTotals } from './ticket-carts';
import { totals } from './totals';

/** Spending limits in cents: seven days in total, and one day by card. */
export const WEEKLY_LIMIT = 100_000;
export const DAILY_CARD_LIMIT = 50_000;

export type PaymentStatus =
  'awaiting_payment' | 'payment_accepted' | 'payment_error' | 'payment_cancelled';

export interface Purchase {
  /** Identifies the cart and its shop. */
  readonly key: string;
  /** The current price, which may have changed since the payment began. */
  due(): number;
  order(): Order;
}

/** Language and return addresses of a visitor. */
export interface Visitor {
  readonly language: 'fr' | 'nl';
  readonly success: string;
  readonly error: string;
}

/** One payment at the payment provider. */
export interface Payment {
  readonly id: string;
  readonly purchase: Purchase;
  readonly amount: number;
  readonly visitor: Visitor;
  status: PaymentStatus;
  /** The member has finished, the bank has not decided yet. */
  isWithBank?: boolean;
}

export const payments = new Slice((): Payment[] => []);

export const paymentById = (id: string | undefined, state: State): Payment | undefined =>
  payments.of(state).find((payment) => payment.id === id);

/** The latest payment for a cart. */
export const paymentOf = (key: string, state: State): Payment | undefined =>
  payments.of(state).findLast(({ purchase }) => purchase.key === key);

export const purchaseOf = (cart: Cart, state: State): Purchase => ({
  key: `quvo-${cart.id}`,
  // Zero if the cart was ordered in another way.
  due: () => (cart.isOrdered ? 0 : totals(cart, state).due),
  order: () => orderCart(cart, false, state),
});

export const ticketPurchase = (cart: TicketCart, state: State): Purchase => ({
  key: `vensa-${cart.id}`,
  due: () => (cart.isOrdered ? 0 : ticketTotals(cart).due),
  order: () => orderTickets(cart, state),
});

/** Starts a payment. Another tab gets the same one. */
export function beginPayment(purchase: Purchase, visitor: Visitor, state: State): Payment {
  const open = paymentOf(purchase.key, state);
  if (open?.status === 'awaiting_payment') {
    if (open.amount === purchase.due()) {
      return open;
    }
    open.status = 'payment_cancelled';
  }
  const payment: Payment = {
    id: randomUUID(),
    purchase,
    amount: purchase.due(),
    visitor,
    status: 'awaiting_payment',
  };
  payments.of(state).push(payment);
  return payment;
}

/** Records the bank's decision. A decided payment does not change again. */
export function decidePayment(payment: Payment, status: PaymentStatus): void {
  if (payment.status !== 'awaiting_payment') {
    return;
  }
  const isPayable = payment.amount === payment.purchase.due();
  payment.status = status === 'payment_accepted' && !isPayable ? 'payment_error' : status;
  if (payment.status === 'payment_accepted') {
    payment.purchase.order();
  }
}

/** Spending of a member within some days, in cents. */
const spent = (memberId: number, days: number, state: State) =>
  ordersOf(memberId, state)
    .filter(
      ({ placedAt, state }) =>
        placedAt >= new Date(dayIn(1 - days)) && state !== OrderState.cancelled,
    )
    .reduce((sum, { total }) => sum + total, 0);

/** Refuses a cart that cannot be ordered as it is. */
export function checkCart(cart: Cart, state: State): void {
  if (!cart.lines.length) {
    const { all } = carts.of(state);
    const last = all.findLast(({ memberId, isOrdered }) => memberId === cart.memberId && isOrdered);
    throw new Refused(last ? 'shop.error.cart_already_paid' : 'shop.error.cart_unavailable');
  }
  if (cart.lines.some(({ start }) => start !== undefined && start < dayIn(0))) {
    throw new Refused('shop.error.cart_unavailable');
  }
  if (dropSpentCodes(cart)) {
    throw new Refused('shop.error.invalid_total');
  }
  if (!chosenAddress(cart, 'delivery', state) || !chosenAddress(cart, 'billing', state)) {
    throw new Refused('shop.error.invalid_address');
  }
  if (isMissingHolders(cart)) {
    throw new Refused('shop.error.missing_holders');
  }
  if (!deliveryFee(cart, state).isCurrent) {
    throw new Refused('shop.error.inconsistent_delivery_fee');
  }
  const scarce = cart.lines.find(
    ({ product, quantity }) => quantity > (left(product, state) ?? Infinity),
  );
  if (scarce) {
    const { fr, nl } = scarce.product;
    throw new Refused('shop.error.insufficient_stock', { fr: fr.title, nl: nl.title });
  }
  if (spent(cart.memberId, 7, state) + totals(cart, state).due > WEEKLY_LIMIT) {
    throw new Refused('shop.error.max_weekly_amount_per_user_reached');
  }
}

/** Refuses card payments above the daily limit. */
export const isWithinDailyLimit = (cart: Cart, state: State): boolean =>
  spent(cart.memberId, 1, state) + totals(cart, state).due <= DAILY_CARD_LIMIT;
