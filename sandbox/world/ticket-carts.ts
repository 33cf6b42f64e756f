import { Slice, State } from '../state';
import { Article, articleById, hasDayPrices, weeklyOffer } from './articles';
import { datedOffer } from './dated-offers';
import { Day } from './days';
import { Refused } from './refused';

/** The article identifies a line. Amounts in cents. */
export interface TicketLine {
  readonly id: number;
  readonly article: Article;
  readonly value: number;
  readonly price: number;
  quantity: number;
  readonly start?: Day;
  readonly end?: Day;
}

export interface TicketCart {
  readonly id: number;
  readonly memberId: number;
  readonly createdAt: Date;
  updatedAt: Date;
  lines: TicketLine[];
  /** Recipient of the delivery, by form field. */
  recipient?: Readonly<Record<string, string>>;
  method?: DeliveryMethod;
  isOrdered?: boolean;
}

/** A way of delivery for tickets that cannot be printed. */
export interface DeliveryMethod {
  readonly code: string;
  readonly price: number;
  readonly fr: string;
  readonly nl: string;
}

const methods: readonly DeliveryMethod[] = [
  { code: 'LETTER', price: 350, fr: 'Lettre suivie', nl: 'Brief met tracering' },
  { code: 'EXPRESS', price: 990, fr: 'Demain matin', nl: 'Morgenvroeg' },
];

/** Empty if every ticket arrives by e-mail. Insurances are not delivered. */
export const deliveryMethods = ({ lines }: TicketCart): readonly DeliveryMethod[] =>
  lines.some(({ article }) => !article.eTicket && article.kind !== 'ASSURANCE') ? methods : [];

interface TicketCarts {
  readonly all: TicketCart[];
  lastId: number;
}

/** Maximum quantity of one article. */
const MAX_QUANTITY = 20;

/** The ticket shop's carts, ordered ones included. The demo member's current cart has cinema tickets. */
export const ticketCarts = new Slice((): TicketCarts => {
  const begun: TicketCarts = { all: [], lastId: 7300 };
  changeLine(newCart(70231, begun), { article: '1001', change: 2 }, begun);
  return begun;
});

function newCart(memberId: number, carts: TicketCarts): TicketCart {
  const now = new Date();
  const cart = { id: ++carts.lastId, memberId, createdAt: now, updatedAt: now, lines: [] };
  carts.all.push(cart);
  return cart;
}

/** The member's open cart; creates one if needed. */
export function currentTicketCart(memberId: number, state: State): TicketCart {
  const carts = ticketCarts.of(state);
  return (
    carts.all.find((cart) => cart.memberId === memberId && !cart.isOrdered) ??
    newCart(memberId, carts)
  );
}

interface Change {
  readonly article: string | undefined;
  /** Difference in tickets. */
  readonly change: number;
  readonly start?: Day;
  readonly end?: Day;
}

/** Adds or removes tickets. A line without tickets is deleted. */
export function changeLine(
  cart: TicketCart,
  { article: id, change, start, end }: Change,
  carts: TicketCarts,
): Article {
  const article = articleById(id);
  if (!article || !Number.isInteger(change)) {
    throw new Refused('vensa.cart.unknown_article');
  }
  const line = cart.lines.find((other) => other.article.id === id);
  const quantity = Math.max((line?.quantity ?? 0) + change, 0);
  if (change > 0) {
    checkAddition(article, quantity);
    if (line?.start && start && line.start !== start) {
      throw new Refused('vensa.cart.other_days_in_cart');
    }
  }
  cart.updatedAt = new Date();
  if (!quantity) {
    cart.lines = cart.lines.filter((other) => other !== line);
  } else if (line) {
    line.quantity = quantity;
  } else {
    cart.lines.push({ id: ++carts.lastId, article, quantity, ...priced(article, start, end) });
  }
  return article;
}

function checkAddition({ place }: Article, quantity: number): void {
  if ((place.endsIn ?? 0) < 0) {
    throw new Refused('vensa.cart.article_expired');
  }
  if (quantity > MAX_QUANTITY) {
    throw new Refused('vensa.cart.max_quantity_reached', { max_qty: MAX_QUANTITY });
  }
}

/** The price for the chosen days, or for the week of a ski pass. */
function priced(
  article: Article,
  start?: Day,
  end?: Day,
): Pick<TicketLine, 'value' | 'price' | 'start' | 'end'> {
  const isWeekly = article.weeks && start;
  if (!isWeekly && !hasDayPrices(article.place)) {
    return { value: article.value, price: article.price };
  }
  const offer = isWeekly ? weeklyOffer(article, start, end) : datedOffer(article, start, end);
  if (!offer) {
    throw new Refused('vensa.cart.article_expired');
  }
  return offer;
}

/** Totals in cents. */
export function ticketTotals(cart: TicketCart) {
  const sum = (amount: (line: TicketLine) => number) =>
    cart.lines.reduce((total, line) => total + amount(line) * line.quantity, 0);
  const tickets = sum(({ price }) => price);
  // The default is a letter.
  const delivery = deliveryMethods(cart).length ? (cart.method ?? methods[0]).price : 0;
  return {
    tickets,
    delivery,
    due: tickets + delivery,
    saved: sum(({ value, price }) => value - price),
    quantity: sum(() => 1),
  };
}
