/*
 * Drives the delivery step against scripted API answers and checks which requests it sends, which
 * addresses it shows and when the next step opens. Two small subclasses expose the protected
 * members, one without a choice of delivery ways and one with it. `open` answers the initial
 * requests except the one for delivery ways, which a test answers itself if it matters. `calls`
 * returns the requests made since it was last called, so a bare call discards those that a test
 * does not check.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Cart } from '../cart/cart.model';
import type { AlertAction } from '../screens/alerts/custom-alert.component';
import { DefaultCartDeliveryComponent } from './cart-delivery.component';
import { addressOf, cartOf, openStep } from './checkout.testing';
import { DeliveryService } from './delivery.service';
import { DELIVERY_FEE_REFUSED } from './delivery-ways';

@Component({
  selector: 'app-delivery-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class DeliveryPage extends DefaultCartDeliveryComponent {
  readonly pick = (id: number) => this.delivery.control.setValue(id);
  readonly copy = () => this.copyDeliveryAddressToBillingAddress();
  readonly fetch = () => this.refreshCart();
  readonly delete = (id: number) => this.delivery.delete(addressOf(id));
  /**
   * The order is delivery id, billing id, next step open; the expectations below compare all three
   * at once.
   */
  readonly shown = () => [
    this.form.value.deliveryAddress,
    this.form.value.billingAddress,
    this.isNextStepAccessible(),
  ];
  /**
   * Without a choice in the view, no selected way is needed for the next step, and a refused fee
   * is renewed with the cheapest way.
   */
  protected override offersDeliveryMethods(): boolean {
    return false;
  }
}

@Component({
  selector: 'app-choosy-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class ChoosyPage extends DefaultCartDeliveryComponent {
  readonly isOpen = () => this.isNextStepAccessible();
  /**
   * A price of 0 passes an empty list, which stands for a member who has selected nothing.
   */
  readonly choose = (price: number) =>
    this.onDeliveryMethodsSelected(price ? [{ retailer_id: 3, price }] : []);
}

const WAYS = 'POST cart/delivery/way/list cart_id=41';

const book = (...ids: number[]) => ({
  code: 1,
  content: { addresses: ids.map((id) => addressOf(id)) },
});
const answerWith = (cart: Cart) => ({ code: 1, content: { cart } });
/**
 * Without a second id the billing address is null, which keeps the next step closed.
 */
const going = (delivery: number, billing?: number) =>
  cartOf({
    address: addressOf(delivery),
    billingAddress: billing ? addressOf(billing) : null,
    products: [{ id: 1, title: 'Box' }],
  });

/**
 * `wayOf(3, 5.9, 2.95)` offers "way-0" at 5.9 and "way-1" at 2.95. Without prices the retailer
 * gets the message code for free delivery and an empty set of ways.
 */
const wayOf = (retailer: number, ...prices: number[]) => ({
  retailer: { id: retailer, title: '' },
  products: [],
  delivery: {
    message_code: prices.length ? 'success' : 'shop.success.delivery_free_of_charge',
    content: {
      delivery_ways: Object.fromEntries(prices.map((price, code) => [`way-${code}`, { price }])),
    },
  },
});

describe('the delivery step', () => {
  async function open(cart = going(1, 4), state?: object) {
    const step = await openStep(DeliveryPage, cart, 'step', { state });
    // Only the first four requests are compared, so a start that sends more still passes.
    expect(step.calls().slice(0, 4)).toEqual([
      'POST cart/get',
      'GET delivery_addresses',
      'GET billing_addresses',
      WAYS,
    ]);
    await step.answer('/cart/get', answerWith(cart));
    await step.answer('/delivery_addresses', book(1, 2, 3));
    await step.answer('/billing_addresses', book(4));
    return step;
  }

  it('saves a selected address once, and none that comes from the cart', async () => {
    const { page, calls, answer, alerts } = await open();
    // The answered cart has the same ids as the stored one, so the destination stays "41/1/4" and
    // the delivery ways are not requested again.
    expect([page.shown(), calls()]).toEqual([[1, 4, true], []]);
    await answer('/way/list', { code: 2, message: 'No way' });

    page.pick(2);
    expect(calls()).toEqual(['GET cart/41/delivery_addresses/2/select']);
    expect(page.shown()).toEqual([2, 4, false]);
    await answer('/2/select');
    await answer('/cart/get', answerWith(going(2, 4)));
    // The new cart changes the destination from "41/1/4" to "41/2/4", which triggers one request
    // for delivery ways. The failed one before it raised no alert.
    expect([page.shown(), calls()]).toEqual([[2, 4, true], [WAYS]]);
    expect(alerts.show).not.toHaveBeenCalled();
  });

  it('skips selections that a newer one has replaced', async () => {
    const { page, calls, answer } = await open();
    // The request for 2 leaves at once. While it runs, 3 replaces 1, so 1 is never sent.
    [2, 1, 3].forEach(page.pick);
    expect(calls()).toEqual(['GET cart/41/delivery_addresses/2/select']);
    await answer('/2/select');
    expect(calls()).toEqual(['GET cart/41/delivery_addresses/3/select']);
    expect(page.shown()).toEqual([3, 4, false]);
    await answer('/3/select');
    await answer('/cart/get', answerWith(going(3, 4)));
    expect(page.shown()).toEqual([3, 4, true]);
  });

  // A lost answer leaves open whether the selection was stored: the API may have 2 or still 1, and
  // the page must follow the cart in both cases.
  it.each([2, 1])('shows what the API has selected after a failure: %d', async (selected) => {
    const { page, alerts, answer, update } = await open();
    // This request brings the old address.
    page.fetch();
    await update();
    page.pick(2);
    await answer('/2/select', null, 0);
    await answer('/cart/get', answerWith(going(1, 4)));
    // The cart requested before the pick cannot settle it, so 2 stays marked and the next step
    // stays closed until the later cart arrives.
    expect(page.shown()).toEqual([2, 4, false]);
    await answer('/cart/get', answerWith(going(selected, 4)));
    expect(page.shown()).toEqual([selected, 4, true]);
    expect(alerts.show).toHaveBeenCalledOnce();
  });

  it('stays closed if the cart cannot be read after a failure', async () => {
    const { page, answer } = await open();
    page.pick(2);
    await answer('/2/select', null, 0);
    await answer('/cart/get', null, 500);
    expect(page.shown()[2]).toBe(false);
    page.fetch();
    await answer('/cart/get', answerWith(going(2, 4)));
    expect(page.shown()).toEqual([2, 4, true]);
  });

  // The columns are the deleted id, the address the cart keeps, a later pick and the requests
  // expected once the address is restored. Restoring 2 while the cart uses 1 must select 1 again,
  // because adding an address also selects it.
  it.each([
    ['another than the cart’s', 2, 1, undefined, ['GET cart/41/delivery_addresses/1/select']],
    // The API selects the saved address.
    ['the cart’s own', 1, null, undefined, ['GET delivery_addresses', 'POST cart/get']],
    [
      'the cart’s own, after another choice',
      1,
      null,
      3,
      ['GET cart/41/delivery_addresses/3/select'],
    ],
  ])('restores a deleted address: %s', async (_, id, cartKeeps, picked, expected) => {
    const { page, alerts, answer, calls } = await open(going(1, 4));
    page.delete(id);
    await answer(`/delivery_addresses/${id}`);
    await answer('/delivery_addresses', book(...[1, 2, 3].filter((other) => other !== id)));
    const address = cartKeeps ? addressOf(cartKeeps) : null;
    await answer('/cart/get', answerWith({ ...going(1, 4), address }));
    if (picked) {
      page.pick(picked);
      await answer(`/${picked}/select`);
      await answer('/cart/get', answerWith(going(picked, 4)));
    }
    calls();
    // The undo action is the second argument of the success alert; running it is what pressing the
    // alert's button would do.
    const [, { action }] = alerts.success.mock.calls[0] as [string, { action: AlertAction }];
    action.run();
    expect(calls()).toEqual([
      expect.stringMatching(new RegExp(`^POST delivery_addresses .*title=Home ${id}$`)),
    ]);
    await answer('/delivery_addresses');
    expect(calls()).toEqual(expected);
  });

  it('waits for a new address whose form the member has left while it was being saved', async () => {
    const step = await open();
    await step.go('/quvo-cart/address');
    const { answer, calls } = step;
    const address = addressOf(7, { cart_id: 41 });
    // The test subscribes to the service itself, so the request does not depend on the form's
    // page, which is left next.
    TestBed.inject(DeliveryService).addAddress(address, 'delivery').subscribe();
    await step.go('/step');
    expect(step.page.shown()).toEqual([1, 4, false]);
    // The member's choice must be the last one.
    step.page.pick(1);
    // Sent now, the selection could be overridden when the API selects the address that is still
    // being added.
    expect(calls().join()).not.toContain('/select');
    await answer('/delivery_addresses');
    expect(calls().join()).toContain('/delivery_addresses/1/select');
  });

  it('copies the delivery address once, and selects an existing copy', async () => {
    const { page, calls, answer } = await open(going(1));
    expect(page.shown()).toEqual([1, null, false]);
    // The second call finds an address being added and returns, so one POST is sent instead of two
    // equal ones.
    page.copy();
    page.copy();
    const [sent, ...others] = calls();
    expect(sent).toMatch(/^POST billing_addresses cart_id=41&.*title=Home 1$/);
    expect(others).toEqual([]);
    await answer('/billing_addresses');
    // The copy is there, but not in the list yet.
    calls();
    page.copy();
    expect(calls()).toEqual([]);
    // The copy differs from address 1 in its id but has the same title, so it must be recognised
    // as the same address.
    const copy = addressOf(7, { title: 'Home 1' });
    await answer('/billing_addresses', { content: { addresses: [copy] } });
    // The cart has billing address 4, so choosing the copy is a real change to 7 and not a
    // repeated selection.
    await answer('/cart/get', answerWith({ ...going(1), billingAddress: addressOf(4) }));

    calls();
    page.copy();
    expect(calls()).toEqual(['GET cart/41/billing_addresses/7/select']);
  });

  it('saves a new delivery fee after the API refused the old one', async () => {
    const { page, calls, answer } = await open(going(1, 4), DELIVERY_FEE_REFUSED);
    // Retailer 3 costs 2.95 at its cheapest. Retailer 4 offers no ways and retailer 5 has one for
    // 0, so neither appears in the saved fees.
    await answer('/way/list', { content: [wayOf(3, 5.9, 2.95), wayOf(4), wayOf(5, 0, 4)] });
    expect(calls()).toEqual([
      'POST cart/delivery/way/save cart_id=41&delivery_fee=[{"retailer_id":"3","price":2.95}]',
    ]);
    await answer('/way/save');
    expect(calls()).toEqual(['POST cart/get']);
    // The step opens as soon as the fee is saved; the cart request that follows is still
    // unanswered here.
    expect(page.shown()).toEqual([1, 4, true]);
  });

  it('requires a delivery way if the view offers them and one costs money', async () => {
    const { page, answer } = await openStep(ChoosyPage, going(1, 4));
    await answer('/way/list', { content: [wayOf(3, 5.9)] });
    expect(page.isOpen()).toBe(false);
    // The empty selection is ignored and sends nothing; the step opens only after the paid way is
    // saved.
    page.choose(0);
    page.choose(5.9);
    await answer('/way/save');
    expect(page.isOpen()).toBe(true);
  });
});
