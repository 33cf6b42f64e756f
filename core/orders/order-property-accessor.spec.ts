/*
 * Tests the pipe together with the real accessor service, with one order of each shop. The table
 * reads each property from both orders and once under an unknown shop; the other tests cover
 * single order lines and the different forms a record can have.
 */
import type { Order, VensaOrderDetail } from './order.model';
import { OrderPropertyAccessorPipe } from './order-property-accessor.pipe';

/**
 * Product 9 has no entry in `products` and must add nothing; product 2 cost 1 more than elsewhere
 * and must lower the savings. That leaves 3 × 2.10 − 1 = 5.30.
 */
const snapshot = {
  cart: { payment_received_at: { date: '2024-03-05 10:00:00.000000' } },
  cart_detail: [
    {
      products: [
        { product_id: 1, quantity: 3 },
        { product_id: 9, quantity: 1 },
      ],
    },
    { products: [{ product_id: 2, quantity: 1 }] },
  ],
  products: [
    { id: 1, priceVatNormal: 20.1, priceVat: 18 },
    { id: 2, priceVatNormal: 5, priceVat: 6 },
  ],
};
const address = { city: 'Gent' };

/**
 * It has no delivery address, so that property must come out as null.
 */
const main: Order = {
  id: 1,
  reference: 'OD-1',
  total: 45,
  total_global: 50,
  state: 1,
  shipment_reference: 'PARCEL',
  billing_address: { ...address } as Order['billing_address'],
  order: { gift_code_usages: [{ gift_code: { value: 19.9 } }, { gift_code: { value: 14.95 } }] },
  cartHistoricJson: snapshot,
};
/**
 * The second line saves nothing. The time of payment is one second before midnight, so a shift of
 * time zone would show up as another day.
 */
const tickets: VensaOrderDetail = {
  id: 2,
  reference: 'BT-2',
  total: 25,
  total_global: 28.5,
  updated_at: { date: '2024-11-30 23:59:59' },
  delivery_address: address,
  cart_details: [
    { quantity: 2, article: { articleRetailPrice: 10, articleQuvoPrice: 8 } },
    { quantity: 1, article: { articleRetailPrice: 5, articleQuvoPrice: 5 } },
  ],
};

describe('orderproperty', () => {
  const read = new OrderPropertyAccessorPipe();
  // Gives the main shop, the ticket shop and an unknown shop, in that order; shop names are
  // case-sensitive, so "QUVO" is unknown.
  const ofBoth = (name: string) => [
    read.transform(main, 'quvo', name),
    read.transform(tickets, 'vensa', name),
    read.transform(main, 'QUVO' as 'quvo', name),
  ];

  // The values follow the order of `ofBoth`. "id" exists on both records but is not a readable
  // property, so it gives null everywhere. Payment date and savings give undefined, not null, for
  // the unknown shop.
  it.each([
    ['totalWithoutFee', 45, 25, null],
    ['totalWithFees', 50, 28.5, null],
    ['total', 15.15, 28.5, null],
    ['deliveryAddress', null, address, null],
    ['billingAddress', address, address, null],
    ['orderShipmentRef', 'PARCEL', null, null],
    ['orderShipmentState', 1, null, null],
    ['orderPaidAt', '05 mars 2024', '30 novembre 2024', undefined],
    ['orderTotalDiscountAmount', 5.3, 4, undefined],
    ['id', null, null, null],
  ])('%s', (name, ...values) => expect(ofBoth(name)).toEqual(values));

  it('reads the lines of both shops', () => {
    const line = { quantity: 3, priceVatNormal: 20.1, priceVat: 18, products: [{ priceVat: 18 }] };
    const [ticket] = tickets.cart_details ?? [];
    expect(read.transform(line, 'quvo', 'cartDetailPrice')).toBe(18);
    expect(read.transform(line, 'quvo', 'orderDetailDiscountAmount')).toBe(6.3);
    // This ticket line has no `products`, hence no unit price, while its saving comes from
    // `article`.
    expect(read.transform(ticket, 'vensa', 'cartDetailPrice')).toBeNull();
    expect(read.transform(ticket, 'vensa', 'orderDetailDiscountAmount')).toBe(4);
  });

  it('reads every form in which the API sends a record', () => {
    // The same cart as JSON text must give the same results as the object.
    const asText = { ...main, cartHistoricJson: JSON.stringify(snapshot) };
    expect(read.transform(asText, 'quvo', 'orderPaidAt', { langCode: 'nl' })).toBe('05 maart 2024');
    expect(read.transform(asText, 'quvo', 'orderTotalDiscountAmount')).toBe(5.3);
    // With `cart` present, the lines are read from there, as in the list of orders.
    const listed = { ...tickets, cart: { vensaCartDetails: tickets.cart_details } };
    expect(read.transform(listed, 'vensa', 'orderTotalDiscountAmount')).toBe(4);
    expect(read.transform({ ...main, order: null }, 'quvo', 'giftCodeUsages')).toEqual([]);
    // Gift codes worth 70 against a total of 50 leave 0, not −20.
    const covered = { gift_code_usages: [30, 40].map((value) => ({ gift_code: { value } })) };
    expect(read.transform({ ...main, order: covered }, 'quvo', 'total')).toBe(0);
  });
});
