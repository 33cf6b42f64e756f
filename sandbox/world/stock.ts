import { Slice, State } from '../state';
import { Product, products } from './products';

/** How many are left of the products that are counted, by id. */
export const stock = new Slice(
  () =>
    new Map(
      products.flatMap(({ id, stock }) => (stock === undefined ? [] : [[id, stock] as const])),
    ),
);

/** `undefined` where nobody counts. */
export const left = ({ id }: Product, state: State): number | undefined => stock.of(state).get(id);

export function takeFromStock({ id }: Product, quantity: number, state: State): void {
  const units = stock.of(state).get(id);
  if (units !== undefined) {
    stock.of(state).set(id, units - quantity);
  }
}
