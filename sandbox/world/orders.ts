/*
 * Turns a cart of either shop into an order, keeps the orders in the state and finds them again by
 * member or by cart. Both ordering functions first look for an existing order of the cart, then
 * mark the cart as ordered and pass a draft to one shared step, which numbers and stores it,
 * credits points and mails a confirmation. Names, prices and sums are written into the order, so
 * reading it later needs no catalogue.
 */
import { sendMail } from '../mails';
import { memberById } from '../members';
import { Slice, State } from '../state';
import { chosenAddress } from './addresses';
import { euros } from './amounts';
import { Cart } from './carts';
import type { Order, Shop } from './order';
import { pastOrders } from './past-orders';
import { earnPoints } from './points';
import { left, takeFromStock } from './stock';
import { TicketCart, ticketTotals } from './ticket-carts';
import { totals } from './totals';

/** The API's codes for the state of an order. */
export const OrderState = {
  /** Paid, not sent yet. */
  awaiting: 0,
  processed: 1,
  toRefund: 4,
  awaitingTransfer: 5,
  cancelled: 6,
} as const;

/**
 * Starts with the past orders, so numbering, savings and spending limits include them.
 */
export const orders = new Slice((): Order[] => pastOrders());

/** Newest first. */
export const ordersOf = (memberId: number, state: State): Order[] =>
  orders
    .of(state)
    .filter((order) => order.memberId === memberId)
    .sort((one, other) => other.placedAt.getTime() - one.placedAt.getTime() || other.id - one.id);

/**
 * Compares the shop too, so a cart of one shop never matches an order of the other that has the
 * same cart id.
 */
export const orderOfCart = (shop: Shop, cartId: number, state: State): Order | undefined =>
  orders.of(state).find((order) => order.shop === shop && order.cartId === cartId);

/**
 * Everything the caller decides; the number and the time are added when the order is stored.
 */
type Draft = Omit<Order, 'id' | 'placedAt'>;

/**
 * Does not look for an earlier order of the same cart, so callers must do that first.
 */
function place(draft: Draft, state: State): Order {
  const all = orders.of(state);
  // One above the highest number: after the past orders, which end at 858, the first new one gets
  // 859. The list must not be empty, as Math.max would then give -Infinity.
  const id = Math.max(...all.map((order) => order.id)) + 1;
  const order: Order = { ...draft, id, placedAt: new Date() };
  all.push(order);
  // A transfer has not arrived yet and a refund brings in nothing, so neither earns points here.
  if (order.state !== OrderState.awaitingTransfer && order.state !== OrderState.toRefund) {
    earnPoints(order.memberId, order.total, state);
  }
  confirm(order, state);
  return order;
}

/** The reference that members read. */
export const referenceOf = ({ id, shop, placedAt }: Order): string =>
  `${shop === 'quvo' ? 'OD' : 'BT'}-${placedAt.getFullYear()}-${String(id).padStart(6, '0')}`;

/**
 * Writes French unless the language is exactly nl. Without a record or an e-mail address no mail
 * goes out, and the order stands.
 */
function confirm(order: Order, state: State): void {
  const { memberId, id, shop, total } = order;
  const reference = referenceOf(order);
  const record = memberById(memberId, state)?.record;
  if (record?.email) {
    const french = record.lang_code !== 'nl';
    const amount = euros(total).toFixed(2).replace('.', ',');
    sendMail(
      {
        to: record.email,
        subject: french ? `Votre commande ${reference}` : `Uw bestelling ${reference}`,
        text: french
          ? `Merci ! Nous avons bien reçu votre commande de ${amount} €.`
          : `Bedankt! We hebben uw bestelling van ${amount} € goed ontvangen.`,
        link: {
          label: french ? 'Voir la commande' : 'De bestelling bekijken',
          path: `/${french ? 'fr' : 'nl'}/account/orders/${shop}/${id}`,
        },
      },
      state,
    );
  }
}

/** Orders a cart of the main shop. Further calls return the same order. */
export function orderCart(cart: Cart, isTransfer: boolean, state: State): Order {
  // Must come before any change, so that a repeated call takes no stock and earns no points a
  // second time.
  const known = orderOfCart('quvo', cart.id, state);
  if (known) {
    return known;
  }
  const sums = totals(cart, state);
  // Stock is all or nothing: with 3 wanted and 2 left in one line, the whole order fails. A
  // product without a count passes with any quantity.
  const hasAll = cart.lines.every(
    ({ product, quantity }) => quantity <= (left(product, state) ?? Infinity),
  );
  // One product that must be sent keeps the whole order waiting; e-tickets alone are processed at
  // once.
  const hasParcel = cart.lines.some(({ product }) => !product.eTicket);
  const paid = hasParcel ? OrderState.awaiting : OrderState.processed;
  // An order that cannot be filled completely leaves the stock as it is.
  for (const { product, quantity } of hasAll ? cart.lines : []) {
    takeFromStock(product, quantity, state);
  }
  for (const { giftCode } of cart.giftCodes) {
    giftCode.isUsed = true;
  }
  // From here the purchase of this cart reports zero as due, so another open payment above zero
  // ends in an error instead of being accepted.
  cart.isOrdered = true;
  return place(
    {
      shop: 'quvo',
      memberId: cart.memberId,
      cartId: cart.id,
      lines: cart.lines.map(({ id, product, quantity, price, start, end, holders }) => ({
        id,
        productId: product.id,
        name: { fr: product.fr.title, nl: product.nl.title },
        quantity,
        price,
        isTicket: product.eTicket,
        notes: [
          ...(start && end ? [start === end ? start : `${start} - ${end}`] : []),
          ...holders.map(({ firstname, lastname }) => `${firstname} ${lastname}`),
        ],
      })),
      productsTotal: sums.products,
      saved: sums.saved,
      management: sums.management,
      delivery: sums.delivery,
      giftCodes: cart.giftCodes.map(({ giftCode: { code, value } }) => ({ code, value })),
      total: sums.due,
      points: cart.burnedPoints,
      deliveryAddress: chosenAddress(cart, 'delivery', state),
      billingAddress: chosenAddress(cart, 'billing', state),
      isTransfer,
      // The last piece was sold to someone else in the meantime: the order is cancelled and refunded.
      state: isTransfer ? OrderState.awaitingTransfer : hasAll ? paid : OrderState.toRefund,
    },
    state,
  );
}

/** Orders a cart of the ticket shop, once. */
export function orderTickets(cart: TicketCart, state: State): Order {
  // The same guard as in the main shop: a second call returns the first order.
  const known = orderOfCart('vensa', cart.id, state);
  if (known) {
    return known;
  }
  const { tickets, delivery, due, saved } = ticketTotals(cart);
  cart.isOrdered = true;
  return place(
    {
      shop: 'vensa',
      memberId: cart.memberId,
      cartId: cart.id,
      lines: cart.lines.map(({ id, article, quantity, price, start, end }) => ({
        id,
        productId: Number(article.id),
        name: article.name,
        quantity,
        price,
        isTicket: article.eTicket,
        notes: start && end ? [start === end ? start : `${start} - ${end}`] : [],
      })),
      productsTotal: tickets,
      saved,
      management: 0,
      delivery,
      giftCodes: [],
      total: due,
      points: 0,
      isTransfer: false,
      state: OrderState.processed,
    },
    state,
  );
}

/** Total savings of the member in cents. */
export const totalSaved = (memberId: number, state: State): number =>
  ordersOf(memberId, state)
    .filter((order) => order.state !== OrderState.cancelled && order.state !== OrderState.toRefund)
    .reduce((total, { saved }) => total + saved, 0);
