/*
 * Answers the ticket shop's cart calls: reading the cart, changing its lines, choosing delivery,
 * paying and asking how a payment stands. Apart from the status call, which searches by cart id,
 * the handlers take the signed-in member's current cart and not the id in the path. A cart that
 * has delivery methods must get one through the delivery call before the pay call accepts it. What
 * a member may not do is thrown as `Refused` with a message code.
 */
import { envelope, MemberCall, memberApi } from '../api';
import { Programme } from '../programmes';
import { Route } from '../route';
import { State } from '../state';
import { euros } from '../world/amounts';
import { moment, readDay } from '../world/days';
import { beginPayment, paymentOf, ticketPurchase } from '../world/payments';
import { Refused } from '../world/refused';
import {
  changeLine,
  currentTicketCart,
  deliveryMethods,
  ticketCarts,
  TicketCart,
  TicketLine,
  ticketTotals,
} from '../world/ticket-carts';
import { readFields } from './addresses';
import { articleRecord } from './places';

/** A cart line, with the price from when it was added. */
function lineArticle({ article, value, price, start, end }: TicketLine, programme: Programme) {
  // Only a line with both days hands over its own price; a line without days leaves the price to
  // the article itself.
  const offer = start && end ? { value, price, start, end } : undefined;
  return articleRecord(article, programme, offer);
}

/**
 * Payments are found under the text `vensa-` plus the cart id, so cart 12 is looked up as
 * `vensa-12`. Before a payment exists the cart counts as awaiting one.
 */
const statusOf = ({ id }: TicketCart, state: State) =>
  paymentOf(`vensa-${id}`, state)?.status ?? 'awaiting_payment';

/**
 * The same lines go out twice in the same order: nested with names and amounts in
 * `cart.cart_details`, and flat in `cart_detail`, where the quantity stands beside the article's
 * fields.
 */
function contentRecord(cart: TicketCart, programme: Programme, state: State) {
  // Without a chosen method `cart_delivery_method` is left out altogether, whereas a missing
  // recipient is sent as null.
  return {
    cart: {
      cart_id: cart.id,
      cart_total: euros(ticketTotals(cart).tickets),
      cart_state: true,
      cart_transaction_status: statusOf(cart, state),
      management_fees: 0,
      ...(cart.method
        ? {
            cart_delivery_method: {
              dm_code: cart.method.code,
              dm_price: euros(ticketTotals(cart).delivery),
            },
          }
        : {}),
      cart_delivery: cart.recipient ?? null,
      created_at: moment(cart.createdAt).date,
      updated_at: moment(cart.updatedAt).date,
      cart_details: cart.lines.map((line) => ({
        article: lineArticle(line, programme),
        cart_detail: {
          cart_detail_id: line.id,
          article_id: line.article.id,
          cart_detail_name: line.article.name[programme.language],
          cart_detail_detail: line.article.detail[programme.language],
          quantity: line.quantity,
          price: euros(line.price),
          value: euros(line.value),
          retail_price: euros(line.value),
        },
      })),
    },
    cart_detail: cart.lines.map((line) => ({
      ...lineArticle(line, programme),
      quantity: line.quantity,
    })),
  };
}

/** Changes a line. The site fetches the cart again afterwards. */
function change({ member, params, programme }: MemberCall, state: State) {
  // A mode other than these two ends as NaN, and so does the product below: `remove` with 2 gives
  // -2, `set` with 1 gives NaN.
  const sign = { add: 1, remove: -1 }[params['mode']] ?? NaN;
  // Only digits pass, so `-1` cannot turn an addition into a removal.
  const units = /^\d+$/.test(params['quantity']) ? Number(params['quantity']) : NaN;
  const cart = currentTicketCart(member.record.id, state);
  const wish = {
    article: params['article'],
    change: sign * units,
    start: readDay(params['start']),
    end: readDay(params['end']),
  };
  // An invalid mode or quantity arrives here as a NaN change, which shop.spec.ts expects to be
  // refused as `unknown_article`.
  const article = changeLine(cart, wish, ticketCarts.of(state));
  return { body: { article: articleRecord(article, programme) } };
}

/** The ticket shop's cart. Its content has no envelope and no total quantity. */
export const routes: Route[] = [
  memberApi('GET', '/:language/:key/vensa/carts/content', ({ member, programme }, state) => ({
    body: contentRecord(currentTicketCart(member.record.id, state), programme, state),
  })),
  ...['', '/:start/:end'].map((days) =>
    memberApi('GET', `/:language/:key/vensa/carts/details/:mode/:article/:quantity${days}`, change),
  ),
  memberApi(
    'GET',
    '/:language/:key/vensa/delivery-methods/carts/:id',
    ({ member, programme }, state) => ({
      // The real shop uses arbitrary numbers as keys.
      body: Object.fromEntries(
        deliveryMethods(currentTicketCart(member.record.id, state)).map((method) => [
          method.price,
          {
            dm_code: method.code,
            dm_price: euros(method.price),
            dm_name: method[programme.language],
          },
        ]),
      ),
    }),
  ),
  memberApi('POST', '/:language/:key/vensa/cart-delivery/carts/:id', ({ member, body }, state) => {
    const cart = currentTicketCart(member.record.id, state);
    // `Object()` is needed because `Reflect.get` throws on anything but an object, and a body that
    // could not be parsed is undefined.
    const form = readFields(Reflect.get(Object(body), 'delivery'), recipientFields);
    const methods = deliveryMethods(cart);
    const method = methods.find(({ code }) => code === form.dm_code);
    // A cart with nothing to deliver has no methods and passes with `method` undefined.
    if (methods.length && !method) {
      throw new Refused('vensa.cart.no_delivery_selected');
    }
    // Stored only after the check, so a refused call leaves the earlier choice in place.
    cart.recipient = form;
    cart.method = method;
    return envelope(null);
  }),
  memberApi('POST', '/:language/:key/vensa/carts/pay', ({ member, programme, ...call }, state) => {
    const { language } = programme;
    const cart = currentTicketCart(member.record.id, state);
    if (!cart.lines.length) {
      throw new Refused('shop.error.cart_unavailable');
    }
    // Catches a member who pays without having made the delivery call.
    if (deliveryMethods(cart).length && !cart.method) {
      throw new Refused('vensa.cart.no_delivery_selected');
    }
    const page = (status: string) => `/${language}/cart/status/${status}`;
    const visitor = { language, success: page('success'), error: page('error') };
    const { id } = beginPayment(ticketPurchase(cart, state), visitor, state);
    // The host of the call is reused, so the link carries the same name and port that the client
    // used.
    return envelope({ url: `http://${call.headers['host']}/sandbox/payment/${id}` });
  }),
  memberApi('GET', '/:language/:key/vensa/carts/:id/status', ({ member, params }, state) => {
    // The id is compared as text because path parameters are text. Another member's cart gives the
    // same null as an unknown id.
    const cart = ticketCarts
      .of(state)
      .all.find(({ id, memberId }) => `${id}` === params['id'] && memberId === member.record.id);
    return envelope(
      cart ? { cart: { id: cart.id, transaction_status: statusOf(cart, state) } } : null,
    );
  }),
];

/**
 * `dm_code` stands among the address fields because the chosen method is sent in the same form.
 */
const recipientFields = [
  'lastname',
  'firstname',
  'address',
  'address_complement',
  'zipcode',
  'city',
  'country',
  'phone_code',
  'phone_number',
  'email',
  'dm_code',
] as const;
