import { envelope, memberApi } from '../api';
import { Member } from '../members';
import { Route } from '../route';
import { Slice, State } from '../state';

interface Line {
  readonly id: number;
  readonly fr: string;
  readonly nl: string;
  /** For one: what it is worth, and what the member pays. */
  readonly value: number;
  readonly price: number;
  quantity: number;
}

interface Carts {
  readonly shop: Line[];
  readonly tickets: Line[];
}

/** What lies in the carts of each member, by id. */
export const carts = new Slice(
  () =>
    new Map<number, Carts>([
      [
        70231,
        {
          shop: [
            {
              id: 9011,
              fr: 'Carte cadeau Maison Verlinde',
              nl: 'Cadeaukaart Maison Verlinde',
              value: 50,
              price: 46,
              quantity: 1,
            },
            {
              id: 9052,
              fr: 'Bon Chocolaterie Mirabel',
              nl: 'Bon Chocolaterie Mirabel',
              value: 20,
              price: 17,
              quantity: 2,
            },
          ],
          tickets: [
            {
              id: 9533,
              fr: 'Ciné Palace Meuse, une séance',
              nl: 'Ciné Palace Meuse, één voorstelling',
              value: 11.5,
              price: 8.9,
              quantity: 2,
            },
          ],
        },
      ],
    ]),
);

const cartsOf = ({ record }: Member, state: State): Carts =>
  carts.of(state).get(record.id) ?? { shop: [], tickets: [] };

/** Counted in cents, so that no fraction of one is left over. */
const total = (lines: readonly Line[]) =>
  lines.reduce((cents, { price, quantity }) => cents + Math.round(price * 100) * quantity, 0) / 100;

export const routes: Route[] = [
  memberApi('POST', '/:language/shop/cart/get', ({ member, programme }, state) => {
    const { shop } = cartsOf(member, state);
    return envelope({
      cart: {
        id: member.record.id,
        total: total(shop),
        total_global: total(shop),
        total_quantity: shop.reduce((count, { quantity }) => count + quantity, 0),
        products: shop.map(({ id }) => ({ id, isEticket: false })),
        cart_details: shop.map((line) => ({
          id: line.id,
          quantity: line.quantity,
          value: line.value,
          price: line.price,
          product: { id: line.id, title: line[programme.language] },
        })),
      },
    });
  }),
  // Answered bare. Nobody counts the tickets but the site.
  memberApi('GET', '/:language/:key/vensa/carts/content', ({ member, programme }, state) => {
    const { tickets } = cartsOf(member, state);
    return {
      body: {
        cart: { cart_id: member.record.id, cart_total: total(tickets), cart_details: [] },
        cart_detail: tickets.map((line) => ({
          article_id: String(line.id),
          article_name: line[programme.language],
          quantity: line.quantity,
          article_quvo_price: line.price,
          article_retail_price: line.value,
        })),
      },
    };
  }),
];
