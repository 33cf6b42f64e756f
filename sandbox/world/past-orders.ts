/*
 * Builds the orders that the order list starts with, from a short table of members, ages, states
 * and products. Names and prices come from the current catalogue and dates are counted back from
 * now, so a change of a product also changes these orders.
 */
import type { Order, Shop } from './order';
import { productById } from './products';

const DAY = 24 * 60 * 60 * 1000;

/**
 * Holds what differs between the orders. Left out, the shop is the main one, the delivery costs
 * nothing and no transfer was used.
 */
interface Past {
  readonly id: number;
  readonly memberId: number;
  readonly days: number;
  /**
   * A number of OrderState in orders.ts, which itself imports from here; the two must agree.
   */
  readonly state: number;
  readonly shop?: Shop;
  /** Product ids and quantities. */
  readonly items: readonly (readonly [number, number])[];
  /**
   * In cents; part of the total, but not of the products' total.
   */
  readonly delivery?: number;
  readonly isTransfer?: boolean;
}

/**
 * Serves as both delivery and billing address for its member's orders in the main shop. Orders of
 * the ticket shop get none.
 */
const home: Order['deliveryAddress'] = {
  id: 5101,
  memberId: 70231,
  kind: 'delivery',
  title: 'Maison',
  civility: 2,
  firstname: 'Lotte',
  lastname: 'Peeters',
  address: 'Coupure Links 214',
  addressComplement: '',
  zipcode: '9000',
  city: 'Gent',
  country: 'BE',
  phone: '+32470123456',
  email: 'lotte.peeters@example.com',
};

/**
 * A product id that the catalogue lacks drops its line without an error and lowers the sums.
 */
function pastOrder({ id, memberId, days, state, items, ...more }: Past): Order {
  const bought = items.flatMap(([productId, quantity], index) => {
    const product = productById(productId);
    // The second item of order 857 gets 8571. An eleventh item would take the first id of the next
    // order.
    return product ? [{ product, quantity, id: id * 10 + index }] : [];
  });
  // Order 811 costs 4 * 890 + 749 = 4309 at a value of 5599, so 1290 is saved.
  const total = (amount: 'price' | 'value') =>
    bought.reduce((sum, { product, quantity }) => sum + product[amount] * quantity, 0);
  const { shop = 'quvo', delivery = 0, isTransfer = false } = more;
  // Order 858 is thus one day old at the start and counts for the weekly limit, with 4 * 22500 +
  // 2700 = 92700 of 100000 cents.
  const placedAt = new Date(Date.now() - days * DAY);
  return {
    id,
    shop,
    memberId,
    cartId: id,
    placedAt,
    lines: bought.map(({ product, quantity, id }) => ({
      id,
      productId: product.id,
      name: { fr: product.fr.title, nl: product.nl.title },
      quantity,
      price: product.price,
      isTicket: product.eTicket,
      notes: [],
    })),
    productsTotal: total('price'),
    saved: total('value') - total('price'),
    management: 0,
    delivery,
    giftCodes: [],
    total: total('price') + delivery,
    points: 0,
    ...(memberId === home?.memberId && shop === 'quvo'
      ? { deliveryAddress: home, billingAddress: home }
      : {}),
    isTransfer,
    state,
  };
}

/**
 * Orders from before the sandbox started. The demo member has one in every state; the member whose
 * card is about to expire has nearly reached the weekly limit.
 */
export const pastOrders = (): Order[] =>
  (
    [
      {
        id: 811,
        memberId: 70231,
        days: 190,
        state: 1,
        items: [
          [9311, 4],
          [9321, 1],
        ],
      },
      { id: 824, memberId: 70231, days: 120, state: 6, items: [[9062, 1]], isTransfer: true },
      { id: 839, memberId: 70231, days: 61, state: 1, shop: 'vensa', items: [[9312, 2]] },
      { id: 846, memberId: 70231, days: 33, state: 4, items: [[9301, 1]] },
      { id: 852, memberId: 70231, days: 9, state: 5, items: [[9012, 1]], isTransfer: true },
      {
        id: 857,
        memberId: 70231,
        days: 2,
        state: 0,
        items: [
          [9303, 2],
          [9052, 1],
        ],
        delivery: 295,
      },
      {
        id: 858,
        memberId: 70232,
        days: 1,
        state: 1,
        items: [
          [9076, 4],
          [9061, 1],
        ],
      },
    ] as const
  ).map((past) => pastOrder(past));
