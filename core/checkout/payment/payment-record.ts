import type { Cart } from '../../cart/cart.model';
import { toCents } from '../../programme/money';

/** Whether the cart is ordered, as far as this device knows */
export type OrderState =
  | 'open'
  /** The member left for the card payment page. The outcome is unknown. */
  | 'paying'
  /** An order without a card payment was sent: by transfer, or paid with gift codes. */
  | 'ordering'
  /** Both, in two windows */
  | 'paying-and-ordering'
  /** An order was sent, and no page speaks of it any more. Another window may still show the cart. */
  | 'sent-before'
  /** The outcome is known. Its page may be opened again, or by another window that returns from the bank. */
  | 'decided';

export type OrderEvent =
  /** Left for the card payment page */
  | 'left'
  /** The card payment was accepted, refused or cancelled, or its page did not open. */
  | 'decided'
  /** An order without a card payment was sent, and the member then learned its outcome. */
  | 'sent'
  /** The answer was lost: the API may still make the order. */
  | 'lost'
  | 'ordered'
  | 'refused';

/** The reward points that the cart's discounts cost */
export type PointsState = 'due' | 'asked' | 'taken';
export type PointsEvent = 'asked' | 'taken' | 'kept' | 'lost';

type Ordered = Pick<PaymentRecord, 'order'>;

/** Whether a card payment is without an outcome */
export const isPaying = ({ order }: Ordered): boolean =>
  order === 'paying' || order === 'paying-and-ordering';

/** Whether an order without a card payment was sent, and a page still has to tell its outcome */
export const isOrdering = ({ order }: Ordered): boolean =>
  order === 'ordering' || order === 'paying-and-ordering';

/** Whether an order without a card payment was sent, and not refused */
export const isSent = (record: Ordered): boolean =>
  record.order === 'sent-before' || isOrdering(record);

type Moves<State extends string, Event extends string> = Readonly<
  Record<State, Partial<Record<Event, State>>>
>;

const orderMoves: Moves<OrderState, OrderEvent> = {
  open: { left: 'paying', sent: 'ordering' },
  paying: { left: 'paying', decided: 'decided', sent: 'paying-and-ordering' },
  ordering: {
    left: 'paying-and-ordering',
    sent: 'ordering',
    lost: 'ordering',
    ordered: 'sent-before',
    refused: 'open',
  },
  'paying-and-ordering': {
    decided: 'ordering',
    lost: 'paying-and-ordering',
    ordered: 'decided',
    refused: 'paying',
  },
  'sent-before': { left: 'paying', sent: 'ordering', refused: 'open' },
  decided: { left: 'paying', sent: 'ordering' },
};

const pointsMoves: Moves<PointsState, PointsEvent> = {
  // Nothing is asked first for a cart that costs no points.
  due: { asked: 'asked', taken: 'taken' },
  asked: { taken: 'taken', kept: 'due', lost: 'asked' },
  taken: {},
};

/** A member's payment of one cart */
export interface PaymentRecord {
  readonly cartId: number;
  readonly order: OrderState;
  /** Time of the order's last event */
  readonly since: number;
  readonly points: PointsState;
  /** What these points are for, see `costOf` */
  readonly cost?: number;
  /** The member's points before the cart's were asked for */
  readonly balance?: number;
  /** Time of the points' last event */
  readonly pointsSince?: number;
  /** Points that the cart has cost so far */
  readonly paidPoints?: number;
}

/** In points, or in cents if the API does not tell. Fees change neither. */
const costOf = ({ totalRewardPoints, total }: Cart): number =>
  totalRewardPoints ?? toCents(total) ?? 0;

/** A payment that begins replaces the record of another cart. Late news of another cart are ignored. */
const recordOf = (record: PaymentRecord | null, cartId: number): PaymentRecord =>
  record?.cartId === cartId ? record : { cartId, order: 'open', since: 0, points: 'due' };

export function afterOrderEvent(
  record: PaymentRecord | null,
  cartId: number,
  event: OrderEvent,
): PaymentRecord | null {
  const own = recordOf(record, cartId);
  const order = orderMoves[own.order][event];
  return order ? { ...own, order, since: Date.now() } : record;
}

export function afterPointsEvent(
  record: PaymentRecord | null,
  cart: Cart,
  event: PointsEvent,
  balance = record?.balance,
): PaymentRecord | null {
  const before = pointsOf(record, cart);
  const points = pointsMoves[before][event];
  if (!points) return record;
  // The cart may have become cheaper since its points were asked for.
  const cost = before === 'asked' ? record?.cost : costOf(cart);
  const own = recordOf(record, cart.id);
  const paidPoints = points === 'taken' ? cost : own.paidPoints;
  return { ...own, points, cost, balance, pointsSince: Date.now(), paidPoints };
}

/** Points that were taken also pay for a cart that costs fewer since. */
export const pointsOf = (record: PaymentRecord | null, cart: Cart): PointsState =>
  record?.cartId === cart.id && (record.cost ?? 0) >= costOf(cart) ? record.points : 'due';

/** Points that the payment still takes. Those that were taken for this cart count. */
export const pointsLeft = (
  record: PaymentRecord | null,
  { id, totalRewardPoints = 0 }: Cart,
): number => {
  const paid = record?.cartId === id ? record.paidPoints : undefined;
  return Math.max(totalRewardPoints - (paid ?? 0), 0);
};
