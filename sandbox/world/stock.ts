import { Slice, State } from '../state';
import { Product, products } from './products';

/** Stock by product id, of counted products only. */
export const stock = new Slice(
  () =>
    new Map(
      products.flatMap(({ id, stock }) => (stock === undefined ? [] : [[id, stock] as const])),
    ),
);

/** `undefined` if the stock is not counted. */
export const left = ({ id }: Product, state: State): number | undefined => stock.of(state).get(id);

export function takeFromStock({ id }: Product, quantity: number, state: State): void {
  const units = stock.of(state).get(id);
  if (units !== undefined) {
    stock.of(state).set(id, units - quantity);
  }
}
