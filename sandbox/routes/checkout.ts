/*
 * Takes a member's cart from the delivery choice to an order. Requests on the way store the
 * delivery prices, the ticket holders, gift codes and burned points in the cart; each works on the
 * member's current cart through `cartOf`. The end depends on the amount due: `paymentLink` begins
 * a payment when something is left to pay, `confirm-zero-amount` orders at once when nothing is,
 * and `offline-payment` orders against a transfer. All three run `checkCart` first, and most
 * problems are thrown as `Refused`.
 */
import { envelope, MemberCall, memberApi, refusal } from '../api';
import { refuseRobots } from '../captcha';
import { field } from '../form';
import { Programme } from '../programmes';
import { Route } from '../route';
import { State } from '../state';
import { chosenAddress } from '../world/addresses';
import { cents, euros } from '../world/amounts';
import { Cart, cartById, CartLine, currentCart } from '../world/carts';
import { chooseWays, Shipment, shipments } from '../world/delivery';
import { applyGiftCode, removeGiftCode } from '../world/gift-codes';
import {
  faultyHolderFields,
  HolderForm,
  INSURANCE,
  keepHolder,
  lineById,
  linesWithHolders,
} from '../world/holders';
import type { Order } from '../world/order';
import { orderCart, referenceOf } from '../world/orders';
import {
  beginPayment,
  checkCart,
  isWithinDailyLimit,
  paymentOf,
  purchaseOf,
  Visitor,
} from '../world/payments';
import { burnForCart } from '../world/points';
import { Refused } from '../world/refused';
import { totals } from '../world/totals';
import { faults, readFields } from './addresses';

const cartOf = ({ member }: MemberCall, state: State) => currentCart(member.record.id, state);

/** The ways of delivery of one retailer. */
function shipmentRecord({ retailer, lines, ways }: Shipment, { language }: Programme) {
  // Builds pairs of code and record, which `Object.fromEntries` below turns into an object keyed
  // by code. A retailer without ways gets an empty object and the message code for free delivery.
  const offered = ways.map(({ code, title, description, price }) => [
    code,
    { title: title[language], description: description[language], price: euros(price) },
  ]);
  return {
    retailer: { id: retailer.id, title: retailer.title, websettings: '{}' },
    products: lines.map(({ product, quantity, price }) => ({
      product_id: product.id,
      quantity,
      is_eticket: product.eTicket,
      price_vat: euros(price),
      retailer_ref: `${retailer.code}-${product.id}`,
      weight: product.eTicket ? 0 : 0.4,
      title: product[language].title,
    })),
    delivery: {
      code: 1,
      message: '',
      message_code: ways.length ? 'success' : 'shop.success.delivery_free_of_charge',
      content: { delivery_ways: Object.fromEntries(offered) as Record<string, unknown> },
    },
  };
}

/** Parses the chosen prices: a JSON list of `{ retailer_id, price }`. */
function readFees(text: string | undefined): Map<number, number> {
  // Text that is not JSON is refused, while JSON other than a list gives an empty map. An
  // unreadable price becomes NaN, which equals no real price. If a retailer appears twice, the
  // last price counts.
  try {
    const list = JSON.parse(text ?? '') as unknown;
    return new Map(
      (Array.isArray(list) ? list : []).map((choice) => [
        Number(field(choice, 'retailer_id')),
        cents(field(choice, 'price')) ?? NaN,
      ]),
    );
  } catch {
    throw new Refused('shop.error.inconsistent_delivery_fee');
  }
}

/** The tickets of one line with the data of their holders. */
function groupRecord({ id, product, quantity, holders }: CartLine, { language }: Programme) {
  // `product.holder` names the extra fields a ticket asks for. Without it these are all off, and
  // only the first and last name are required.
  const needs = (name: string) => Boolean(product.holder?.some((field) => field === name));
  const insurance = {
    article_id: `assurance-${product.id}`,
    article_name: { fr: 'Assurance annulation', nl: 'Annuleringsverzekering' }[language],
    article_quvo_price: euros(INSURANCE),
  };
  // There is one entry per ticket, matched to the holders by position. A quantity of 3 with one
  // known holder gives one filled entry and two with null in every holder field.
  return {
    id,
    product: {
      id: product.id,
      title: product[language].title,
      product_detail: {
        firstname_required: true,
        lastname_required: true,
        birthdate_required: needs('birthdate'),
        session_start_required: needs('start'),
        eb_type: needs('keycard') ? 'RECHARGEMENT' : 'EBILLET_VENSA',
      },
    },
    personalizations: Array.from({ length: quantity }, (_, place) => ({
      ...holderRecord(holders[place]),
      insurances: needs('insurance') ? [insurance] : [],
    })),
  };
}

/**
 * Also used for a ticket without a holder, hence the null for each value. Insurance is 1 or null,
 * not a boolean.
 */
const holderRecord = (holder: CartLine['holders'][number] | undefined) => ({
  id: holder?.id ?? null,
  firstname: holder?.firstname ?? null,
  lastname: holder?.lastname ?? null,
  birthdate: holder?.birthdate ?? null,
  start_at: holder?.start ?? null,
  insurance: holder?.insured ? 1 : null,
});

/**
 * The field names as the form sends them. They differ from those in the answer, where `startAt` is
 * `start_at`.
 */
const holderFields = [
  'id',
  'firstname',
  'lastname',
  'birthdate',
  'startAt',
  'keycard',
  'insurance',
] as const;

/** Return addresses after the payment. Only web pages are accepted. */
function visitorOf({ body, programme: { language } }: MemberCall): Visitor {
  // Accepts a full http or https address, or a path with a single leading slash. "/fr/cart" is
  // kept, while "//host" and other schemes fall back to the status page in the member's language.
  const page = (name: string, status: string) => {
    const given = field(body, name) ?? '';
    const isPage = /^(https?:\/\/|\/(?!\/))/.test(given);
    return isPage ? given : `/${language}/cart/status/${status}`;
  };
  return { language, success: page('normal_url', 'success'), error: page('cancel_url', 'error') };
}

/** The payment link, and the other ways to pay. */
function paymentLink(call: MemberCall, state: State) {
  const cart = cartOf(call, state);
  checkCart(cart, state);
  // A cart with nothing due cannot be paid here; it has to go through `confirm-zero-amount`.
  if (!totals(cart, state).due) {
    throw new Refused('shop.error.invalid_total');
  }
  // Going over the daily limit is no error: the answer has no link, gives the reason "d" and still
  // allows offline payment.
  if (!isWithinDailyLimit(cart, state)) {
    return envelope({ url: null, offlineAllow: true, noUrlReason: 'd' });
  }
  // The payment begins only after all the checks, so a refused cart leaves no payment behind. Its
  // id becomes part of the link.
  const { id } = beginPayment(purchaseOf(cart, state), visitorOf(call), state);
  const closes = field(call.body, 'is_auto_close_window') === '1' ? '?autoclose=1' : '';
  // The link points to the host the request was sent to, so it works under whichever name the
  // client uses.
  const host = call.headers['host'];
  return envelope({
    url: `http://${host}/sandbox/payment/${id}${closes}`,
    offlineAllow: true,
    noUrlReason: null,
  });
}

/** A new order, for the page that confirms a transfer. */
const historicRecord = (order: Order) => ({
  id: order.id,
  reference: referenceOf(order),
  state: order.state,
  // Cheques are not accepted.
  offline_payment_type: order.isTransfer ? 1 : null,
  management_fee: euros(order.management),
  delivery_fee: euros(order.delivery),
  total_products: euros(order.productsTotal),
  total_global: euros(order.productsTotal + order.management + order.delivery),
  created_at: order.placedAt.toISOString(),
  updated_at: order.placedAt.toISOString(),
  gift_code_usages: order.giftCodes.map(({ code, value }) => ({
    gift_code: { code, value: euros(value) },
  })),
});

/** The checkout of the main shop. */
export const routes: Route[] = [
  memberApi('POST', '/:language/shop/cart/delivery/way/list', (call, state) => {
    const cart = cartOf(call, state);
    // The ways are listed only once a delivery address has been chosen.
    return chosenAddress(cart, 'delivery', state)
      ? envelope(shipments(cart, state).map((one) => shipmentRecord(one, call.programme)))
      : envelope(null, 'shop.error.no_address_provided');
  }),
  memberApi('POST', '/:language/shop/cart/delivery/way/save', (call, state) => {
    chooseWays(cartOf(call, state), readFees(field(call.body, 'delivery_fee')), state);
    return envelope(null);
  }),

  memberApi('GET', '/:language/:key/shop/product-personalizations', (call, state) => ({
    body: linesWithHolders(cartOf(call, state)).map((line) => groupRecord(line, call.programme)),
  })),
  memberApi('POST', '/:language/:key/shop/product-personalizations/:line', async (call, state) => {
    const line = lineById(cartOf(call, state), Number(call.params['line']));
    // `Object` turns a null or undefined body into an empty object, because `Reflect.get` throws
    // on anything that is not an object.
    const given = Reflect.get(Object(call.body), 'cart_product_personalization') as unknown;
    const form: HolderForm = readFields(given, holderFields);
    const faulty = faultyHolderFields(line, form);
    // The holder is kept only when no field is faulty; otherwise the cart stays as it was and the
    // faults come back with status 400.
    return faulty.length
      ? { status: 400, body: await faults(faulty, call.programme) }
      : { body: holderRecord(keepHolder(line, form)) };
  }),

  memberApi('POST', '/:language/:key/shop/gift-code/apply', (call, state) => {
    const refused = refuseRobots(call, state);
    // A gift code is tried only after the robot check has passed.
    if (!refused) {
      applyGiftCode(cartOf(call, state), field(call.body, 'code') ?? '', state);
    }
    return refused ?? envelope(null);
  }),
  memberApi('GET', '/:language/:key/shop/gift-code/:id/remove', (call, state) => {
    removeGiftCode(cartOf(call, state), Number(call.params['id']));
    return envelope(null);
  }),

  memberApi('POST', '/:language/:key/reward-points/burn-cart', (call, state) => {
    const cart = cartOf(call, state);
    // Points taken earlier for this cart still count.
    const points = Math.max(totals(cart, state).points - cart.burnedPoints, 0);
    // Burns only the difference. If the cart needs 500 points and 300 were burned before, 200 are
    // taken now; sending the request again takes 0. If the cart has shrunk since, the difference
    // is held at 0 and no points are returned.
    if (!burnForCart(cart.memberId, points, state)) {
      throw new Refused('user.rewardpoints.burn.not_enought_points');
    }
    // Recorded only after the burning succeeded, as the next request subtracts this sum.
    cart.burnedPoints += points;
    return envelope(null);
  }),

  memberApi('POST', '/:language/shop/cart/pay', (call, state) => {
    // Only missing stock is answered here, with its content in the member's language. Other errors
    // are passed on as a rejected promise.
    try {
      return paymentLink(call, state);
    } catch (error) {
      // The site fills the text of this message with the content.
      return error instanceof Refused && error.code === 'shop.error.insufficient_stock'
        ? refusal(400, error.code, {
            message: error.code,
            content: field(error.content, call.programme.language),
          })
        : Promise.reject(error);
    }
  }),
  memberApi('GET', '/:language/shop/carts/:id/status', ({ member, params }, state) => {
    const cart = cartById(member.record.id, Number(params['id']), state);
    // An unknown cart gives an empty envelope instead of a 404.
    return cart ? envelope({ cart: statusRecord(cart, state) }) : envelope(null);
  }),
  memberApi('POST', '/:language/shop/cart/confirm-zero-amount', (call, state) => {
    const cart = cartOf(call, state);
    checkCart(cart, state);
    // The counterpart of the test in `paymentLink`: an amount still due must not be confirmed as
    // free.
    if (totals(cart, state).due) {
      throw new Refused('shop.error.invalid_total');
    }
    return envelope({ order: historicRecord(orderCart(cart, false, state)) });
  }),
  memberApi('POST', '/:language/ws/shop/offline-payment', (call, state) => {
    const cart = cartOf(call, state);
    // The page must name the current cart. An id from an earlier cart is refused as already paid,
    // and a missing one becomes NaN, which equals nothing.
    if (Number(field(call.body, 'cartId')) !== cart.id) {
      throw new Refused('shop.error.cart_already_paid');
    }
    checkCart(cart, state);
    // One line from this retailer is enough to rule out a transfer for the whole cart.
    const isTicketShop = cart.lines.some(({ product }) => product.retailer.code === 'vensa');
    if (isTicketShop || field(call.body, 'offlineType') !== 'transfer') {
      throw new Refused('shop.error.offline_payment_not_allowed');
    }
    // The site reads the order beside `content`.
    return envelope(null, 'success', { order: historicRecord(orderCart(cart, true, state)) });
  }),
];

/**
 * Defined after the routes that use it, which works because they call it only once a request
 * arrives, when the module has finished loading.
 */
const statusRecord = (cart: Cart, state: State) => ({
  id: cart.id,
  state: cart.isOrdered ? 1 : 0,
  transaction_status: paymentOf(`quvo-${cart.id}`, state)?.status ?? 'awaiting_payment',
});
