import { FormControl, FormRecord, Validators } from '@angular/forms';
import type { Cart, CartDetail } from './cart.model';
import type {
  CartDetailRetailerGroup,
  DeliveryWay,
  DeliveryWayOffer,
  SelectedDeliveryWay,
  SelectedVensaDelivery,
} from './checkout.model';
import type { VensaCartContent, VensaDeliveryMethod } from './vensa-cart.model';

/** One choice a retailer, by the retailer's id. */
export type DeliveryChoice = FormRecord<FormControl<string | null>>;

/** The ticket shop sends everything together: the one choice has this name. */
const TICKETS = '0';

const control = (value: string | undefined, isRequired = true) =>
  new FormControl(value ?? null, isRequired ? Validators.required : null);

/** Undefined where the retailer has said nothing about delivery. */
const waysOf = (
  methods: readonly DeliveryWay[],
  retailerId: number,
): Record<string, DeliveryWayOffer> | undefined =>
  methods.find(({ retailer }) => retailer.id === retailerId)?.delivery.content?.delivery_ways;

/** The retailers of a cart's lines, in the order of the lines. */
const retailersOf = ({ cart_details }: Cart): number[] => [
  ...new Set(
    cart_details.map(({ product }) => product?.retailer?.id).filter((id) => id !== undefined),
  ),
];

/** Starts from the ways that the cart's delivery fee tells of. */
export function mainDeliveryChoice(cart: Cart, methods: readonly DeliveryWay[]): DeliveryChoice {
  const choice: DeliveryChoice = new FormRecord({});
  for (const id of retailersOf(cart)) {
    const ways = waysOf(methods, id);
    if (!ways) continue;
    const chosen = Object.keys(ways).find((code) => ways[code].price === cart.delivery_fee);
    choice.addControl(String(id), control(chosen, Object.keys(ways).length > 0));
  }
  return choice;
}

export function ticketDeliveryChoice(
  { cart }: VensaCartContent,
  methods: readonly VensaDeliveryMethod[],
): DeliveryChoice {
  const code = cart?.cart_delivery_method?.dm_code;
  const place = code === undefined ? -1 : methods.findIndex(({ dm_code }) => dm_code === code);
  return new FormRecord({ [TICKETS]: control(place < 0 ? undefined : String(place)) });
}

/** What the choice costs, retailer by retailer. What is free is not told. */
export function selectedWays(
  cart: Cart,
  methods: readonly DeliveryWay[],
  choice: DeliveryChoice,
): SelectedDeliveryWay[] {
  return retailersOf(cart).flatMap((id) => {
    const price = waysOf(methods, id)?.[choice.controls[id]?.value ?? '']?.price;
    return price ? [{ retailer_id: id, price }] : [];
  });
}

export const selectedTicketDelivery = (
  methods: readonly VensaDeliveryMethod[],
  choice: DeliveryChoice,
): SelectedVensaDelivery[] => [
  { retailer_id: 0, dmCode: methods[Number(choice.controls[TICKETS].value)].dm_code },
];

/** A cart's lines by who sends them: first what is sent for nothing, then one group a retailer. */
export function groupByRetailer(
  cart: Cart,
  methods: readonly DeliveryWay[],
): CartDetailRetailerGroup[] {
  const free: CartDetailRetailerGroup = {
    retailer: { id: 0, code: 'quvo', title: 'Dedodizu', fees: [] },
    cartDetails: [],
  };
  const paying: CartDetailRetailerGroup[] = [];
  for (const { retailer, products, delivery } of methods) {
    const cartDetails = products
      .map(({ product_id }) => cart.cart_details.find((line) => line.product?.id === product_id))
      .filter((line): line is CartDetail => line !== undefined);
    if (Object.keys(delivery.content?.delivery_ways ?? {}).length) {
      paying.push({ retailer, cartDetails, deliveryWays: waysOf(methods, retailer.id) });
    } else {
      free.cartDetails.push(...cartDetails);
    }
  }
  return free.cartDetails.length ? [free, ...paying] : paying;
}

export const ticketGroup = (
  { cart_detail }: VensaCartContent,
  methods: VensaDeliveryMethod[],
): CartDetailRetailerGroup[] => [
  {
    retailer: { id: 0, title: 'VENSA', code: 'vensa' },
    deliveryWays: methods,
    cartDetails: cart_detail,
  },
];
