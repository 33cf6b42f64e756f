import { State } from '../state';
import { Cart, CartLine } from './carts';
import { deliveryFee } from './delivery';
import { INSURANCE, insuredTickets } from './holders';

/** Management fee of a cart with named tickets, in cents. */
const MANAGEMENT = 150;

/** Reward points per euro of discount, as in the programme's definition. */
const POINTS_PER_EURO = 10;

const sum = ({ lines }: Cart, amount: (line: CartLine) => number) =>
  lines.reduce((total, line) => total + amount(line) * line.quantity, 0);

/** Totals in cents. */
export function totals(cart: Cart, state: State) {
  const products = sum(cart, ({ price }) => price) + insuredTickets(cart) * INSURANCE;
  const saved = sum(cart, ({ value, price }) => value - price);
  const delivery = deliveryFee(cart, state).fee;
  const management = cart.lines.some(({ product }) => product.holder) ? MANAGEMENT : 0;
  const global = products + delivery + management;
  const codes = cart.giftCodes.reduce((total, { giftCode }) => total + giftCode.value, 0);
  return {
    products,
    delivery,
    management,
    /** With fees, before gift codes. */
    global,
    /** Amount due. */
    due: Math.max(global - codes, 0),
    saved,
    points: Math.ceil((saved * POINTS_PER_EURO) / 100),
    quantity: sum(cart, () => 1),
  };
}

export type Totals = ReturnType<typeof totals>;
