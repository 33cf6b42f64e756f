/*
 * Shows a member's cart and puts products into it. Both requests find the cart in the state and
 * end in `cartRecord`, which combines the totals, the chosen addresses, the payment status and the
 * product records. Amounts are kept in cents and pass through `euros` on their way out, while
 * `cents` reads the amount that comes in.
 */
import { envelope, memberApi } from '../api';
import { field } from '../form';
import { Programme } from '../programmes';
import { Route } from '../route';
import { State } from '../state';
import { cents, discount, euros } from '../world/amounts';
import { addressRecord } from './addresses';
import { AddressKind, chosenAddress } from '../world/addresses';
import { Cart, cartById, CartLine, currentCart, setLine } from '../world/carts';
import { moment, readDay } from '../world/days';
import { drawingUrl } from '../world/drawing';
import { familyById } from '../world/families';
import { Refused } from '../world/refused';
import { paymentOf } from '../world/payments';
import { left } from '../world/stock';
import { totals } from '../world/totals';

/** A product within a cart line. */
function productRecord({ product, value, price }: CartLine, { language }: Programme, state: State) {
  // A product may have a family that is not found; its name is then undefined and its prices count
  // as not dynamic.
  const family = familyById(product.family);
  return {
    id: product.id,
    slug: product.slug,
    title: product[language].title,
    image: drawingUrl(product.drawing, product.id),
    priceVat: euros(price),
    priceVatNormal: euros(value),
    discountPercentage: discount(value, price),
    deliveryFree: !product.retailer.ways.length,
    isEticket: product.eTicket,
    min_qty: product.min,
    max_qty: product.max,
    max_available: left(product, state),
    retailer: {
      id: product.retailer.id,
      code: product.retailer.code,
      title: product.retailer.title,
    },
    family: {
      id: product.family,
      name: family?.[language],
      familyDetail: { hasDynamicPrices: family?.dynamic ?? false },
    },
  };
}

function cartRecord(cart: Cart, programme: Programme, state: State) {
  const sums = totals(cart, state);
  const address = (kind: AddressKind) => {
    const chosen = chosenAddress(cart, kind, state);
    return chosen ? addressRecord(chosen, programme) : null;
  };
  // Keeps the first line of each product, since one product can stand on several lines: lines for
  // A, B, A give the products A, B. `cart_details` still shows all three, each with its own dates
  // and price.
  const perProduct = cart.lines.filter(
    ({ product }, index) => cart.lines.findIndex((line) => line.product === product) === index,
  );
  // The payment is found by `quvo-` plus the cart's id, so this key must match the one used for
  // payments. A cart without a payment is reported as awaiting one.
  return {
    id: cart.id,
    total: euros(sums.products),
    total_global: euros(sums.global),
    total_quantity: sums.quantity,
    delivery_fee: euros(sums.delivery),
    management_fee: euros(sums.management),
    state: cart.isOrdered ? 1 : 0,
    transactionStatus: paymentOf(`quvo-${cart.id}`, state)?.status ?? 'awaiting_payment',
    createdAt: moment(cart.createdAt),
    address: address('delivery'),
    billingAddress: address('billing'),
    totalRewardPoints: sums.points,
    giftCodeUsages: cart.giftCodes.map(({ id, giftCode: { code, value, cumulative } }) => ({
      id,
      giftCode: { code, value: euros(value), cumulative },
    })),
    products: perProduct.map((line) => productRecord(line, programme, state)),
    cart_details: cart.lines.map((line) => ({
      id: line.id,
      quantity: line.quantity,
      value: euros(line.value),
      price: euros(line.price),
      start_date: line.start ?? null,
      end_date: line.end ?? null,
      product: productRecord(line, programme, state),
    })),
  };
}

/** The main shop's cart. */
export const routes: Route[] = [
  memberApi('POST', '/:language/shop/cart/get', ({ member, programme, body }, state) => {
    const { id } = member.record;
    // Falls back to the current cart when the form names no cart that is found for this member.
    const cart = cartById(id, Number(field(body, 'cart_id')), state) ?? currentCart(id, state);
    return envelope({ cart: cartRecord(cart, programme, state) });
  }),
  memberApi(
    'POST',
    '/:language/shop/cart/products/:id',
    ({ member, programme, params, body }, state) => {
      const cart = currentCart(member.record.id, state);
      const value = cents(field(body, 'value'));
      // An unreadable amount is refused before `setLine` touches the cart.
      if (value === undefined) {
        throw new Refused('shop.error.invalid_amount');
      }
      // An empty or missing quantity becomes NaN, because `Number('')` would give 0 and look like
      // a real choice. The text "0" is not empty and stays 0.
      const wish = {
        product: Number(params['id']),
        quantity: Number(field(body, 'quantity') || NaN),
        value,
        start: readDay(field(body, 'start_date')),
        end: readDay(field(body, 'end_date')),
      };
      // Changes the cart in place, so the record built afterwards already contains the new line.
      setLine(cart, wish, state);
      return envelope({ cart: cartRecord(cart, programme, state) });
    },
  ),
];
