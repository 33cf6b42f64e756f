/*
 * Shows members their orders from both shops and makes the invoices and tickets as PDF. Each
 * document route finds the order among the member's own, draws the document, and passes it to
 * `hand`, which sends the bytes or shares the file under a name. Amounts are kept in cents and
 * become euros only on the way out. Nothing here changes an order.
 */
import { MemberCall, memberApi, refusal } from '../api';
import { field } from '../form';
import { pdf } from '../pdf';
import { Programme } from '../programmes';
import { Reply, Route } from '../route';
import { State } from '../state';
import { Address } from '../world/addresses';
import { euros } from '../world/amounts';
import { dayIn, moment } from '../world/days';
import { shareFile } from '../world/files';
import type { Order, OrderLine } from '../world/order';
import { ordersOf, OrderState, referenceOf, totalSaved } from '../world/orders';

/**
 * Lists the fields one by one, so a field added to `Address` reaches the site only when it is
 * added here too.
 */
const addressRecord = (address: Address) => ({
  civility: address.civility,
  firstname: address.firstname,
  lastname: address.lastname,
  address: address.address,
  zipcode: address.zipcode,
  city: address.city,
  country: address.country,
  phone: address.phone,
  email: address.email,
});

/**
 * Gives the site the order under its own field names, with product names in the programme's
 * language only. An order without a delivery or billing address skips `addressRecord`. The time of
 * payment is cut to 19 characters, the length of a date and time down to the second.
 */
const orderRecord = (order: Order, { language }: Programme) => ({
  id: order.id,
  shop: order.shop,
  reference: referenceOf(order),
  state: order.state,
  total: euros(order.total),
  products_total: euros(order.productsTotal),
  products_savings: euros(order.saved),
  management_fee: euros(order.management),
  delivery_fee: euros(order.delivery),
  gift_codes: order.giftCodes.map(({ code, value }) => ({ code, value: euros(value) })),
  delivery_address: order.deliveryAddress && addressRecord(order.deliveryAddress),
  billing_address: order.billingAddress && addressRecord(order.billingAddress),
  items: order.lines.map((line) => ({
    id: line.id,
    quantity: line.quantity,
    product: {
      id: line.productId,
      name: line.name[language],
      quvo_price: euros(line.price),
      is_downloadable: line.isTicket,
    },
  })),
  savings: euros(order.saved),
  paid_at: moment(order.placedAt).date.slice(0, 19),
  total_points_burned: order.points,
});

const words = {
  fr: {
    invoice: 'Facture',
    purchaseOrder: 'Bon de commande',
    ticket: 'Billet électronique',
    delivery: 'Livraison',
    management: 'Frais de dossier',
    code: 'Code cadeau',
    total: 'Total',
    validFor: 'Valable pour',
    bank: 'Banque',
    message: 'Communication',
  },
  nl: {
    invoice: 'Factuur',
    purchaseOrder: 'Bestelbon',
    ticket: 'E-ticket',
    delivery: 'Levering',
    management: 'Dossierkosten',
    code: 'Cadeaucode',
    total: 'Totaal',
    validFor: 'Geldig voor',
    bank: 'Bank',
    message: 'Mededeling',
  },
};

/** The same as `payee` in `src/index.html` */
const payee = { iban: 'BE68 5390 0754 7034', bic: 'ODALBEB1', bank: 'Odalie Banque' };

/**
 * Writes an amount the Belgian way, with two decimals and a comma: 1250 cents become `12,50 €`.
 */
const money = (cents: number) => `${euros(cents).toFixed(2).replace('.', ',')} €`;

/** The invoice, or the order form while the transfer is awaited. */
function invoice(order: Order, { language }: Programme): Buffer {
  const text = words[language];
  // Every state except the awaited transfer counts as paid, so a new unpaid state would print an
  // invoice unless it is added here.
  const isPaid = order.state !== OrderState.awaitingTransfer;
  const { billingAddress: address, lines, delivery, management, giftCodes } = order;
  // The date is turned round from year-month-day to day/month/year. Each product line shows
  // quantity times price: 2 at 1250 cents print `25,00 €`. Fees of zero are left out, and gift
  // codes appear as deductions. The total is the order's own and is not added up here, so the
  // lines must agree with it. An unpaid order ends with the bank details, and its reference serves
  // as the message of the transfer.
  return pdf(`${isPaid ? text.invoice : text.purchaseOrder} ${referenceOf(order)}`, [
    dayIn(0, order.placedAt).split('-').reverse().join('/'),
    ...(address
      ? [
          `${address.firstname} ${address.lastname}`,
          `${address.address}, ${address.zipcode} ${address.city}`,
        ]
      : []),
    '',
    ...lines.map(
      ({ quantity, name, price }) => `${quantity} x ${name[language]} : ${money(quantity * price)}`,
    ),
    ...(delivery ? [`${text.delivery} : ${money(delivery)}`] : []),
    ...(management ? [`${text.management} : ${money(management)}`] : []),
    ...giftCodes.map(({ code, value }) => `${text.code} ${code} : -${money(value)}`),
    '',
    `${text.total} : ${money(order.total)}`,
    ...(isPaid
      ? []
      : [
          '',
          `IBAN : ${payee.iban}`,
          `BIC : ${payee.bic}`,
          `${text.bank} : ${payee.bank}`,
          `${text.message} : ${referenceOf(order)}`,
        ]),
  ]);
}

/**
 * One document covers the whole order line: for three tickets it says that it is valid for 3. The
 * reference with the line's id tells apart the tickets of one order.
 */
function ticket(order: Order, line: OrderLine, { language }: Programme): Buffer {
  const text = words[language];
  return pdf(line.name[language], [
    `${text.ticket} ${referenceOf(order)}-${line.id}`,
    `${text.validFor} : ${line.quantity}`,
    ...line.notes,
  ]);
}

/**
 * Searches the member's own orders only, so the id of somebody else's order looks the same as an
 * unknown one. The shop must match as well. Ids are compared as text because the address holds
 * text.
 */
const orderOf = ({ member, params }: MemberCall, shop: string, state: State) =>
  ordersOf(member.record.id, state).find(
    (order) => order.shop === shop && String(order.id) === params['order'],
  );

/** `encode=url` answers the document's name, encoded for an address. */
function hand(label: string, document: Buffer, { query }: MemberCall, state: State): Reply {
  // With a name, the site can open the document in a new tab through the files route, which asks
  // for no token. Without `encode=url` the PDF itself is the answer.
  return field(query, 'encode') === 'url'
    ? { body: encodeURIComponent(shareFile(label, document, state)) }
    : { headers: { 'content-type': 'application/pdf' }, rawBody: document };
}

/**
 * One reply object serves all requests, so no handler may change it.
 */
const unknown = refusal(404, 'order.error.unknown');

/**
 * Makes a handler for one shop, so both shops share the same steps. The label also names the file
 * when it is shared: `invoice 12` is served as `invoice-12.pdf`.
 */
const invoiceFor = (shop: string) => (call: MemberCall, state: State) => {
  const order = orderOf(call, shop, state);
  return order ? hand(`invoice ${order.id}`, invoice(order, call.programme), call, state) : unknown;
};

/** The main shop identifies a ticket by its product, the ticket shop by the order line. */
const ticketFor = (shop: string, key: 'productId' | 'id') => (call: MemberCall, state: State) => {
  const order = orderOf(call, shop, state);
  // When the key is the product, the first line with that product wins.
  const line = order?.lines.find((one) => String(one[key]) === call.params['ticket']);
  // A missing order, a missing line and a product that is no ticket all get the same refusal.
  return order && line?.isTicket
    ? hand(`ticket ${line.id}`, ticket(order, line, call.programme), call, state)
    : refusal(404, 'order.error.no_ticket');
};

/** Orders of both shops, without an envelope. */
export const routes: Route[] = [
  memberApi('GET', '/:language/shop/orders-v2', ({ member, programme }, state) => ({
    body: ordersOf(member.record.id, state).map((order) => orderRecord(order, programme)),
  })),
  memberApi('GET', '/:language/shop/orders-v2/:shop/:order', (call, state) => {
    const order = orderOf(call, call.params['shop'], state);
    return order ? { body: orderRecord(order, call.programme) } : unknown;
  }),
  memberApi('GET', '/:language/:key/user/savings/total', ({ member }, state) => ({
    body: euros(totalSaved(member.record.id, state)),
  })),

  memberApi('POST', '/:language/shop/invoices/download/:order', invoiceFor('quvo')),
  memberApi('POST', '/:language/:key/vensa/invoices/download/:order', invoiceFor('vensa')),
  memberApi(
    'GET',
    '/:language/:key/quvo/orders/:order/products/:ticket/download',
    ticketFor('quvo', 'productId'),
  ),
  memberApi(
    'GET',
    '/:language/:key/vensa/carts/:order/products/:ticket/download',
    ticketFor('vensa', 'id'),
  ),
];
