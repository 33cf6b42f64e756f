/*
 * Checks the pipe that reads one figure from a main cart, a ticket cart or one of their lines.
 * Small builders make fresh fixtures with overridable fields, and a single table pairs a cart
 * type, a property name and an input with the expected result. The amounts are compared exactly,
 * so a result with floating-point residue fails.
 */
import type { Cart, CartDetail } from './cart.model';
import { CartPropertyAccessorPipe } from './cart-property-accessor.pipe';
import type { VensaCartContent } from './vensa-cart.model';

const line = (fields: Partial<CartDetail> = {}): CartDetail => ({
  id: 1,
  quantity: 3,
  value: 20.1,
  price: 19,
  product: { id: 5, title: 'Lamp', priceVat: 30, priceVatNormal: 40, discountPercentage: -15 },
  ...fields,
});

const main = (fields: Partial<Cart> = {}): Cart => ({
  id: 1,
  total: 43,
  total_global: 50,
  total_quantity: 3,
  delivery_fee: 5,
  management_fee: 2,
  createdAt: { date: '2024-03-05 23:30:00.000000' },
  cart_details: [line()],
  ...fields,
});

const tickets = (fields: Partial<VensaCartContent['cart']> = {}): VensaCartContent => ({
  cart: {
    cart_id: 2,
    cart_total: 30,
    management_fees: 1.5,
    created_at: '2024-03-05 08:00:00',
    ...fields,
  },
  cart_detail: [
    { article_id: 'A', quantity: 2, article_retail_price: 10, article_quvo_price: 8.9 },
  ],
});

const code = (value: number) => ({ id: 1, giftCode: { code: 'GIFT', value, cumulative: true } });
const noFees = { delivery_fee: 0, management_fee: 0 };

it.each([
  ['quvo', 'cartTotalQuantity', main(), 3],
  ['quvo', 'cartTotalPrice', main(), 50],
  ['quvo', 'cartSubTotalPrice', main(), 43],
  ['quvo', 'cartCreationDate', main(), '05-03-2024'],
  ['quvo', 'cartProductDiscountAmount', main(), 3.3],
  ['quvo', 'cartTotalDiscountAmount', main(), 0],
  ['quvo', 'cartTotalDiscountAmount', main({ ...noFees, giftCodeUsages: [code(10)] }), 13.3],
  ['quvo', 'cartTotalDiscountAmount', main({ ...noFees, giftCodeUsages: [code(60)] }), 50],
  ['quvo', 'cartDetailTotalPrice', line(), 57],
  ['quvo', 'cartDetailTotalDiscountAmount', line(), 3.3],
  ['quvo', 'cartDetailValue', line(), 20.1],
  ['quvo', 'cartDetailDiscountPercentage', line(), 5.47],
  ['quvo', 'cartDetailValue', line({ price: 0 }), 40],
  ['quvo', 'cartDetailDiscountPercentage', line({ value: 0 }), 25],
  ['quvo', 'productDiscount', line().product, 15],
  ['vensa', 'cartTotalQuantity', tickets({ total_quantity: 2 }), 2],
  ['vensa', 'cartTotalPrice', tickets(), 31.5],
  [
    'vensa',
    'cartTotalPrice',
    tickets({ cart_delivery_method: { dm_code: 'P', dm_price: 4 } }),
    35.5,
  ],
  ['vensa', 'cartDeliveryFee', tickets(), 0],
  ['vensa', 'cartCreationDate', tickets(), '05-03-2024'],
  ['vensa', 'cartTotalDiscountAmount', tickets(), 0.7],
  ['vensa', 'cartDetailTotalPrice', tickets().cart_detail[0], 17.8],
  ['vensa', 'cartDetailValue', tickets().cart_detail[0], 10],
  ['vensa', 'cartDetailDiscountPercentage', tickets().cart_detail[0], 11],
  ['quvo', 'id', main(), null],
  ['other', 'cartTotalPrice', main(), null],
])('%s: %s', (type, name, value, expected) => {
  // The cast lets the table pass 'other', which the parameter type would reject.
  expect(new CartPropertyAccessorPipe().transform(value, type as 'quvo', name)).toBe(expected);
});
