/*
 * Runs the cart list with the inputs of either shop and checks the retailer groups it builds and
 * the delivery choices it emits. `List` opens the protected state to the tests, and `list` creates
 * it with bound inputs and collects its output. `line` and `way` both derive a product id as ten
 * times the line id, so that a way names the products of its lines.
 */
import { Component, inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Cart, CartDetail } from './cart.model';
import { DefaultCartDetailListComponent } from './cart-detail-list.component';
import type { DeliveryWay } from './checkout.model';
import type { VensaCartContent } from './vensa-cart.model';

@Component({ template: '' })
class List extends DefaultCartDetailListComponent {
  /**
   * One row per group: the title, then the ids of its lines, or the article ids for tickets.
   */
  groups = () =>
    this.groupedCartDetails?.map(({ retailer, cartDetails }) => [
      retailer.title,
      ...cartDetails.map((line) => ('id' in line ? line.id : line.article_id)),
    ]);
  choose = (name: string, code: string) => this.deliveryMethodsForm?.controls[name].setValue(code);
}

const line = (id: number, retailer: number): CartDetail => ({
  id,
  quantity: 1,
  value: 10,
  price: 9,
  product: { id: id * 10, title: '', retailer: { id: retailer, code: '', title: '' } },
});

/**
 * Without `prices` the way has no delivery content at all; with `{}` it has content but nothing to
 * choose from.
 */
const way = (retailer: number, lines: number[], prices?: Record<string, number>): DeliveryWay => ({
  retailer: { id: retailer, title: `R${retailer}` },
  products: lines.map((id) => ({ product_id: id * 10 })),
  delivery: {
    content: prices && {
      delivery_ways: Object.fromEntries(
        Object.entries(prices).map(([code, price]) => [
          code,
          { title: '', description: '', price },
        ]),
      ),
    },
  },
});

const cart: Cart = {
  id: 1,
  total: 0,
  total_global: 0,
  total_quantity: 4,
  delivery_fee: 4.5,
  cart_details: [line(1, 1), line(2, 2), line(3, 1), line(4, 3), line(5, 4)],
};

async function list(type: string, given: Cart | VensaCartContent, deliveryMethods: unknown) {
  const shown = signal(given);
  // Filled from creation on, so an emission during the first change detection is collected too.
  const selected: unknown[] = [];
  const fixture = TestBed.createComponent(List, {
    bindings: [
      inputBinding('type', () => type),
      inputBinding('cart', shown),
      inputBinding('deliveryMethods', () => deliveryMethods),
      outputBinding('deliveryMethodsSelect', (methods) => selected.push(methods)),
    ],
  });
  await fixture.whenStable();
  return { list: fixture.componentInstance, selected, shown };
}

it('offers one delivery choice per retailer, and emits the chosen prices', async () => {
  const ways = [
    way(1, [1, 3], { post: 4.5, shop: 0 }),
    way(2, [2, 99], { post: 6 }),
    way(3, [4], {}),
    way(4, [5]),
  ];
  const { list: it, selected, shown } = await list('quvo', cart, ways);
  expect(it.groups()).toEqual([
    ['Dedodizu', 4, 5],
    ['R1', 1, 3],
    ['R2', 2],
  ]);
  expect(selected).toEqual([]);

  it.choose('2', 'post');
  shown.set({ ...cart });
  it.choose('1', 'shop');
  // Retailer 1 counts with 4.5 before the test chooses for it. Its shop way costs 0 and is left
  // out of the second emission.
  expect(selected).toEqual([
    [
      { retailer_id: 1, price: 4.5 },
      { retailer_id: 2, price: 6 },
    ],
    [{ retailer_id: 2, price: 6 }],
  ]);
});

it('offers one delivery choice for all tickets', async () => {
  const content: VensaCartContent = {
    cart: { cart_id: 1, cart_delivery_method: { dm_code: 'POST', dm_price: 4 } },
    cart_detail: [{ article_id: 'A', quantity: 1 }],
  };
  const methods = [{ dm_code: 'MAIL' }, { dm_code: 'POST' }];
  const { list: it, selected } = await list('vensa', content, methods);
  // The tickets share one control, named 0, whose value is a position in `methods`: 0 is MAIL. The
  // cart's own POST was already emitted at the start.
  it.choose('0', '0');
  expect(it.groups()).toEqual([['VENSA', 'A']]);
  expect(selected).toEqual([
    [{ retailer_id: 0, dmCode: 'POST' }],
    [{ retailer_id: 0, dmCode: 'MAIL' }],
  ]);
});
