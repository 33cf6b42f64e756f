/*
 * Supplies a cart, a product, an address, a delivery way and an order for shop tests. The cart is
 * nested in the historic cart and that one in the order, so all three describe the same purchase.
 * Amounts are fixed numbers, not computed from the products, and have to be kept consistent by
 * hand.
 */
import type { Address, Cart } from '../cart/cart.model';
import type { DeliveryWay } from '../cart/checkout.model';

const DATE = '2026-01-15 10:00:00';

/**
 * The intersection type adds three fields that Cart alone would reject in an object literal. The
 * product list is empty although the total is 20.
 */
export const CART_MOCK: Cart & { addressId: number; ip: string; deletedAt: null } = {
  id: 1,
  addressId: 1,
  ip: '127.0.0.1',
  total: 20,
  total_global: 20,
  total_quantity: 0,
  state: 0,
  deletedAt: null,
  products: [],
  cart_details: [],
  createdAt: { date: DATE },
};

/**
 * The prices agree with the discount: 20 less 10 percent is 18.
 */
export const PRODUCT_MOCK = {
  id: 1,
  title: 'Sample product',
  description: '<p>Sample</p>',
  image: 'product.svg',
  priceVat: 18,
  priceVatNormal: 20,
  discountPercentage: 10,
  priceVatFree: 15,
  priceVatFreeNormal: 16.5,
  max_qty: 10,
  maxQtyUser: 5,
  noNormalPriceExplanation: null,
  retailer: { id: 1, code: 'sample', title: 'Sample retailer' },
};

export const ADDRESS_MOCK = {
  id: 1,
  civility: 1,
  lastname: 'Sample',
  firstname: 'Sam',
  address: '1 Sample Street',
  zipcode: '1000',
  city: 'Brussels',
  country: 'BE',
  email: 'sam@sample.test',
  phone: '+3220000000',
} satisfies Address;

/**
 * Delivery ways are keyed by code, here "post", and satisfies keeps that key visible to the type
 * checker. The retailer's websettings are JSON text, not an object.
 */
export const DELIVERY_WAY_MOCK = {
  delivery: {
    code: 1,
    content: {
      delivery_ways: { post: { title: 'By post', description: 'In three days', price: 4.5 } },
    },
    message: '',
    message_code: 'delivery.success',
  },
  products: [
    {
      is_eticket: false,
      price_vat: 18,
      product_id: 1,
      quantity: 1,
      retailer_ref: 'sample-1',
      weight: 100,
      title: 'Sample product',
    },
  ],
  retailer: { id: 1, title: 'Sample retailer', websettings: '{}' },
} satisfies DeliveryWay;

/**
 * The global total is products plus fees: 20 + 0 + 0 = 20. The history exists both as JSON text
 * and as an object.
 */
export const CART_HISTORIC_MOCK = {
  id: 1,
  reference: 'SAMPLE-1',
  cart: CART_MOCK,
  cart_historic_json: '{}',
  cart_historic: {},
  user: 1,
  shipment_reference: null,
  code_tickets_scanned: [],
  delivery_ways: [],
  order_contributions: [],
  state: 5,
  comment: null,
  /** By cheque. */
  offline_payment_type: 0,
  management_fee: 0,
  created_at: DATE,
  updated_at: DATE,
  total_global: 20,
  delivery_fee: 0,
  total_products: 20,
  gift_code_usages: [],
};

/**
 * Reference, state and totals repeat those of the nested order. The id is text, while cart_id is a
 * number.
 */
export const ORDER_MOCK = {
  id: '1',
  reference: 'SAMPLE-1',
  cart_id: 1,
  address_id: 1,
  user_id: 1,
  transaction_status: 'paid',
  created_at: DATE,
  updated_at: DATE,
  total: 20,
  delivery_fee: 0,
  total_global: 20,
  total_contribution: 0,
  total_contribution_products: 0,
  total_contribution_delivery_fee: 0,
  total_products: 20,
  management_fee: 0,
  order: CART_HISTORIC_MOCK,
  state: 5,
  cartHistoricJson: { cart: { payment_received_at: { date: DATE } } },
};
