import { State } from '../state';
import { chosenAddress } from './addresses';
import { Cart, CartLine } from './carts';
import { Refused } from './refused';
import { DeliveryWay, Retailer } from './retailers';

/** The shipment of one retailer. */
export interface Shipment {
  readonly retailer: Retailer;
  readonly lines: readonly CartLine[];
  /** Cheapest first. Empty if delivery is free or by e-mail. */
  readonly ways: readonly DeliveryWay[];
}

const ABROAD = 450;

/** One per retailer, in the order of the cart lines. */
export function shipments(cart: Cart, state: State): Shipment[] {
  const retailers = [...new Set(cart.lines.map(({ product }) => product.retailer))];
  const isAbroad = (chosenAddress(cart, 'delivery', state)?.country ?? 'BE') !== 'BE';
  return retailers.map((retailer) => {
    const lines = cart.lines.filter(({ product }) => product.retailer === retailer);
    const ways = lines.some(({ product }) => !product.eTicket) ? retailer.ways : [];
    return {
      retailer,
      lines,
      ways: ways
        .map((way) => ({ ...way, price: way.price + (isAbroad ? ABROAD : 0) }))
        .sort((one, other) => one.price - other.price),
    };
  });
}

/**
 * The delivery fee in cents: the chosen ways, or the cheapest by default. Refuses a choice whose price
 * has changed since.
 */
export function deliveryFee(cart: Cart, state: State): { fee: number; isCurrent: boolean } {
  const fees = shipments(cart, state).map(({ retailer, ways }) => {
    const chosen = cart.deliveryFees.get(retailer.id);
    return {
      fee: ways.length ? (chosen ?? ways[0].price) : 0,
      isCurrent: !ways.length || chosen === undefined || ways.some(({ price }) => price === chosen),
    };
  });
  return {
    fee: fees.reduce((total, { fee }) => total + fee, 0),
    isCurrent: fees.every(({ isCurrent }) => isCurrent),
  };
}

/** Stores the chosen price by retailer. Retailers without a choice use the cheapest way. */
export function chooseWays(cart: Cart, fees: ReadonlyMap<number, number>, state: State): void {
  const offered = shipments(cart, state);
  for (const [id, fee] of fees) {
    const ways = offered.find(({ retailer }) => retailer.id === id)?.ways ?? [];
    if (!ways.some(({ price }) => price === fee)) {
      throw new Refused('shop.error.inconsistent_delivery_fee');
    }
  }
  cart.deliveryFees = new Map(fees);
}
