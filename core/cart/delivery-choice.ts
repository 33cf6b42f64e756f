/*
 * Builds the delivery forms for the main cart and the ticket cart, turns the choices made in them
 * into the selections to save, and groups cart lines for display. Main cart controls are keyed by
 * retailer id and hold an option code, while the single ticket control holds a position in the
 * list of methods. The functions that read a choice therefore need the same methods that it was
 * built from.
 */
import { FormControl, FormRecord, Validators } from '@angular/forms';
import { toCents } from '../programme/money';
import type { Cart, CartDetail } from './cart.model';
import type {
  CartDetailRetailerGroup,
  DeliveryWay,
  DeliveryWayOffer,
  SelectedDeliveryWay,
  SelectedVensaDelivery,
} from './checkout.model';
import type { VensaCartContent, VensaDeliveryMethod } from './vensa-cart.model';

/** The chosen delivery code per retailer id */
export type DeliveryChoice = FormRecord<FormControl<string | null>>;

/** Control name for the ticket shop, which delivers everything together */
const TICKETS = '0';

/**
 * No preselection becomes null, which the required validator rejects until an option is picked.
 */
const control = (value: string | undefined, isRequired = true) =>
  new FormControl(value ?? null, isRequired ? Validators.required : null);

/**
 * Undefined means no options were given for the retailer, which callers treat differently from an
 * empty record.
 */
const waysOf = (
  methods: readonly DeliveryWay[],
  retailerId: number,
): Record<string, DeliveryWayOffer> | undefined =>
  methods.find(({ retailer }) => retailer.id === retailerId)?.delivery.content?.delivery_ways;

/**
 * The set keeps one id per retailer even if several lines share it; lines without a retailer are
 * left out.
 */
const retailersOf = ({ cart_details }: Cart): number[] => [
  ...new Set(
    cart_details.map(({ product }) => product?.retailer?.id).filter((id) => id !== undefined),
  ),
];

/** Preselects the options whose price equals the cart's delivery fee. */
export function mainDeliveryChoice(cart: Cart, methods: readonly DeliveryWay[]): DeliveryChoice {
  const choice: DeliveryChoice = new FormRecord({});
  for (const id of retailersOf(cart)) {
    const ways = waysOf(methods, id);
    if (!ways) continue;
    const chosen = Object.keys(ways).find(
      (code) => toCents(ways[code].price) === toCents(cart.delivery_fee),
    );
    // An empty record of options still gets a control, but an optional one, so that it cannot
    // block the form.
    choice.addControl(String(id), control(chosen, Object.keys(ways).length > 0));
  }
  return choice;
}

export function ticketDeliveryChoice(
  { cart }: VensaCartContent,
  methods: readonly VensaDeliveryMethod[],
): DeliveryChoice {
  const code = cart?.cart_delivery_method?.dm_code;
  // The position is stored as text: if the cart's code belongs to the second method, the control
  // holds "1". An unknown code gives -1, and so no preselection.
  const place = code === undefined ? -1 : methods.findIndex(({ dm_code }) => dm_code === code);
  return new FormRecord({ [TICKETS]: control(place < 0 ? undefined : String(place)) });
}

/** The chosen price per retailer, without free ones */
export function selectedWays(
  cart: Cart,
  methods: readonly DeliveryWay[],
  choice: DeliveryChoice,
): SelectedDeliveryWay[] {
  return retailersOf(cart).flatMap((id) => {
    // A missing control or an empty choice finds no price, so that retailer is left out, as is one
    // whose price is 0 cents.
    const price = waysOf(methods, id)?.[choice.controls[id]?.value ?? '']?.price;
    return price && toCents(price) ? [{ retailer_id: id, price }] : [];
  });
}

export const selectedTicketDelivery = (
  methods: readonly VensaDeliveryMethod[],
  choice: DeliveryChoice,
): SelectedVensaDelivery[] => [
  { retailer_id: 0, dmCode: methods[Number(choice.controls[TICKETS].value)].dm_code },
];

/** Groups lines by retailer. Lines with free delivery come first, in one group. */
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
    // Missing options and an empty record both count as free delivery. With options for retailer 7
    // and none for 8, the result is the free group with the lines of 8, then the group of 7.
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
