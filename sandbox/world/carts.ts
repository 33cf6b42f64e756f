import { Slice, State } from '../state';
import { lessPercent } from './amounts';
import { datedOffer } from './dated-offers';
import { Day } from './days';
import { familyById } from './families';
import type { GiftCodeUsage } from './gift-codes';
import { Product, productById } from './products';
import { Refused } from './refused';
import { left } from './stock';

/** A product and its value identify a line. Amounts in cents. */
export interface CartLine {
  readonly id: number;
  readonly product: Product;
  /** Per piece: the value, and the price for members. */
  readonly value: number;
  readonly price: number;
  quantity: number;
  /** First and last day of the visit, for a dated offer. */
  readonly start?: Day;
  readonly end?: Day;
  /** Known ticket holders, in the order of the tickets. */
  readonly holders: Holder[];
}

/** The holder of one ticket. */
export interface Holder {
  readonly id: number;
  readonly firstname: string;
  readonly lastname: string;
  readonly birthdate?: Day;
  readonly start?: Day;
  readonly keycard?: string;
  readonly insured?: boolean;
}

export interface Cart {
  readonly id: number;
  readonly memberId: number;
  readonly createdAt: Date;
  lines: CartLine[];
  /** Address ids by kind. */
  readonly addresses: { delivery?: number; billing?: number };
  /** Prices of the chosen ways of delivery, by retailer. */
  deliveryFees: ReadonlyMap<number, number>;
  giftCodes: GiftCodeUsage[];
  /** Reward points that were burned for the discounts. */
  burnedPoints: number;
  /** True once ordered. The member's next purchase starts a new cart. */
  isOrdered?: boolean;
}

/** The wanted state of a line. */
export interface Wish {
  readonly product: number;
  /** The new quantity; 0 removes the line. */
  readonly quantity: number;
  readonly value: number;
  readonly start?: Day;
  readonly end?: Day;
}

interface Carts {
  readonly all: Cart[];
  lastId: number;
}

const nextId = (carts: Carts) => ++carts.lastId;

/** The main shop's carts, ordered ones included. The demo member's current cart has content. */
export const carts = new Slice((): Carts => {
  const begun: Carts = { all: [], lastId: 4100 };
  const cart = newCart(70231, begun);
  cart.lines = [
    [9011, 1],
    [9052, 2],
  ].flatMap(([id, quantity]) => {
    const product = productById(id);
    return product
      ? [
          {
            id: nextId(begun),
            product,
            value: product.value,
            price: product.price,
            quantity,
            holders: [],
          },
        ]
      : [];
  });
  return begun;
});

function newCart(memberId: number, carts: Carts): Cart {
  const cart: Cart = {
    id: nextId(carts),
    memberId,
    createdAt: new Date(),
    lines: [],
    addresses: {},
    deliveryFees: new Map(),
    giftCodes: [],
    burnedPoints: 0,
  };
  carts.all.push(cart);
  return cart;
}

/** The member's open cart; creates one if needed. */
export function currentCart(memberId: number, state: State): Cart {
  const all = carts.of(state);
  return (
    all.all.find((cart) => cart.memberId === memberId && !cart.isOrdered) ?? newCart(memberId, all)
  );
}

/** Any cart of the member, ordered ones included. */
export const cartById = (memberId: number, id: number, state: State): Cart | undefined =>
  carts.of(state).all.find((cart) => cart.memberId === memberId && cart.id === id);

/** Adds, changes or removes a line. */
export function setLine(cart: Cart, wish: Wish, state: State): void {
  const line = cart.lines.find(
    ({ product, value }) => product.id === wish.product && value === wish.value,
  );
  if (wish.quantity === 0) {
    cart.lines = cart.lines.filter((other) => other !== line);
    return;
  }
  const product = productById(wish.product);
  if (!product) {
    throw new Refused('shop.error.unknown_product');
  }
  // Only dated offers have days. Without new ones, a line keeps its own.
  const days = product.ages ? wish : undefined;
  const { start = days?.start, end = days?.end } = line ?? {};
  if (line && days?.start && days.start !== start) {
    throw new Refused('shop.error.other_days_in_cart');
  }
  const offer = offerAt(product, wish.value, start, end);
  const others = cart.lines.filter((other) => other.product === product && other !== line);
  const inOthers = others.reduce((count, { quantity }) => count + quantity, 0);
  checkQuantity(product, wish.quantity, inOthers, state);
  if (line) {
    line.quantity = wish.quantity;
    line.holders.splice(wish.quantity);
  } else {
    cart.lines.push({
      id: nextId(carts.of(state)),
      product,
      quantity: wish.quantity,
      value: wish.value,
      holders: [],
      ...offer,
    });
  }
}

/** Price and validity of a product with this value. Refuses products that are not for sale. */
function offerAt(
  product: Product,
  value: number,
  start?: Day,
  end?: Day,
): Pick<CartLine, 'price' | 'start' | 'end'> {
  const { amount } = product;
  if (amount) {
    if (value % 100 || value < amount.min * 100 || value > amount.max * 100) {
      throw new Refused('shop.error.invalid_amount');
    }
    return { price: lessPercent(value, amount.discount) };
  }
  const offer = product.ages
    ? datedOffer(product, start, end)
    : { ...product, start: undefined, end: undefined };
  if (offer?.value !== value || hasEnded(product)) {
    throw new Refused('shop.error.offer_expired');
  }
  return { price: offer.price, start: offer.start, end: offer.end };
}

const hasEnded = ({ family }: Product) => (familyById(family)?.endsIn ?? 0) < 0;

/** `inOthers`: quantity of the same product in lines with another value. */
function checkQuantity(product: Product, quantity: number, inOthers: number, state: State): void {
  const { min = 1, max = Infinity, step = 1 } = product;
  if (!Number.isInteger(quantity) || quantity < min) {
    throw new Refused('shop.error.min_product_per_command_not_reached', { min_qty: min });
  }
  if (quantity + inOthers > max) {
    throw new Refused('shop.error.max_product_per_command_reached', { max_qty: max });
  }
  if (quantity % step) {
    throw new Refused('shop.error.incomplete_pack', { step });
  }
  if (quantity + inOthers > (left(product, state) ?? Infinity)) {
    throw new Refused('shop.error.not_enough_left', { max_available: left(product, state) });
  }
}
