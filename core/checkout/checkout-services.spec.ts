/*
 * Three tables of cases check the method, URL and form body of the checkout's requests, the cents
 * left after gift codes, and when two addresses count as the same. The rows of the first table are
 * built while tests are collected, so they hold functions that inject a service only when their
 * case runs.
 */
import { TestBed } from '@angular/core/testing';
import type { Observable } from 'rxjs';
import { sentRequest } from '../session/session.testing';
import { isSameAddress } from './address';
import { centsLeft, selectAmountDue } from './amount-due';
import { addressOf, cartOf } from './checkout.testing';
import { DeliveryService } from './delivery.service';
import { GiftCodeService } from './gift-code.service';
import { PaymentService } from './payment.service';

const address = { ...addressOf(5), cart_id: 41 };
/**
 * Shared start of the address forms, in the order in which `addressForm` lists the fields. The
 * title is left out because only the POST case sends one: the PUT case has an empty title, which
 * must not appear in the body.
 */
const written =
  'cart_id=41&civility=2&lastname=Peeters&firstname=Lotte&country=Belgique&phone=%2B32470123456' +
  '&zipcode=9000&city=Gent&email=lotte%40example.com&address=Coupure%20214';

describe('services of the checkout', () => {
  const delivery = () => TestBed.inject(DeliveryService);
  const codes = () => TestBed.inject(GiftCodeService);
  const payment = () => TestBed.inject(PaymentService);

  // A null body means that nothing is sent along. The fees `{ 12: 4.9, 7: 0 }` come out with 7
  // first, since JavaScript lists integer keys in ascending order, and the free delivery stays in
  // the list with price 0.
  it.each<[() => Observable<unknown>, string, string | null]>([
    [() => delivery().getAddresses('billing'), 'GET /fr/sample-key/shop/billing_addresses', null],
    [
      () => delivery().selectAddress(41, 5, 'delivery'),
      'GET /fr/sample-key/shop/cart/41/delivery_addresses/5/select',
      null,
    ],
    [
      () => delivery().saveAddress(address, 'billing'),
      'POST /fr/sample-key/shop/billing_addresses',
      `${written}&title=Home%205&apikey=sample-key`,
    ],
    [
      () => delivery().editAddress({ ...address, id: 5, title: '' }, 'delivery'),
      'PUT /fr/sample-key/shop/delivery_addresses/5',
      written,
    ],
    [
      () => delivery().deleteAddress(5, 'delivery'),
      'DELETE /fr/sample-key/shop/delivery_addresses/5',
      null,
    ],
    [
      () => delivery().saveDeliveryWay(cartOf(), { 12: 4.9, 7: 0 }),
      'POST /fr/shop/cart/delivery/way/save',
      `cart_id=41&delivery_fee=${encodeURIComponent('[{"retailer_id":"7","price":0},{"retailer_id":"12","price":4.9}]')}&apikey=sample-key`,
    ],
    [
      () => codes().submitGiftCode(' A+B ', 'T'),
      'POST /fr/sample-key/shop/gift-code/apply',
      'code=A%2BB&recaptcha=T&apikey=sample-key',
    ],
    [
      () => codes().removeGiftCode({ id: 3, giftCode: { code: '', value: 1, cumulative: true } }),
      'GET /fr/sample-key/shop/gift-code/3/remove',
      null,
    ],
    [
      () => payment().submitFreeCart(),
      'POST /fr/shop/cart/confirm-zero-amount',
      'apikey=sample-key',
    ],
    [
      () => payment().offlinePayment(41, 'transfer'),
      'POST /fr/ws/shop/offline-payment',
      'cartId=41&offlineType=transfer&apikey=sample-key',
    ],
  ])('send what the API reads: %s', (ask, address, body) => {
    // `address` is here the expected method and path, and hides the constant of that name above.
    expect(sentRequest(ask)).toEqual([address, body]);
  });

  // 34.85 - 19.9 - 14.95 has to be exactly 0 cents, although binary fractions cannot hold these
  // prices exactly.
  it.each([
    [40, [], 4000, false, false],
    [40, [15, 30], -500, true, true],
    [34.85, [19.9, 14.95], 0, true, false],
    [14.1, [9.9, 4.2], 0, true, false],
    [40, [39.99], 1, false, false],
  ])('%d euros less %j leave %d cents', (total, values, left, isFree, isOverflow) => {
    const giftCodeUsages = values.map((value, id) => ({
      id,
      giftCode: { code: `C${id}`, value, cumulative: true },
    }));
    const cart = cartOf({ total_global: total, giftCodeUsages });
    expect(centsLeft(cart)).toBe(left);
    // `centsLeft` keeps its sign, but the amount due stops at 0: codes of 45 euros on a cart of 40
    // give -500 and 0 cents.
    const due = { cents: Math.max(left, 0), isFree, isOverflow };
    expect(selectAmountDue({ shop: { cart } })).toEqual(due);
  });

  it.each([
    ['itself in the other book', {}, {}, true],
    ['one in another country', {}, { countryEntity: { countryName: 'France' } }, false],
    ['one with another name', {}, { title: 'Office' }, false],
    ['its copy, which has lost the second line', { addressComplement: 'box 3' }, {}, true],
    ['the neighbours', { addressComplement: 'box 3' }, { addressComplement: 'box 4' }, false],
  ])('compare a delivery address with %s', (_, own, other, isSame) => {
    // The ids 5 and 9 differ in each case, so they must not count. The title comes before `other`
    // so that a row can replace it.
    const billing = addressOf(9, { title: 'Home 5', ...other });
    expect(isSameAddress(addressOf(5, own), billing)).toBe(isSame);
  });
});
