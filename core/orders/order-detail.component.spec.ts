/*
 * Drives the order page's base class through a small subclass that prints its state as text, so
 * the tests compare strings such as "there" or "81=waiting". `open` sets the address, starts a
 * session and renders the page. The requests come in stages: the order first, then, after
 * `settle`, the invoice and the tickets that depend on it. `asked` collects that second stage by
 * method and path, and the tests answer it selectively to see each document change on its own.
 */
import type { HttpTestingController } from '@angular/common/http/testing';
import { ChangeDetectionStrategy, Component, ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { NativeShellService } from '../native/native-shell.service';
import { LoginCheckFailure } from '../session/login.actions';
import { settle, startSession } from '../session/session.testing';
import { DefaultAccountOrderDetailComponent } from './order-detail.component';
import type { OrderV2Item } from './order.model';

/**
 * A ticket prints its link or, while it has none, its state; the invoice prints only a link.
 */
@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    {{ orderV2.state() }} {{ linkInvoice()?.link }}
    @for (item of orderV2.record()?.items; track item.id) {
      @let tickets = linkDedodizu()[item.id];
      {{ item.id }}={{ tickets?.link || tickets?.state }}
    }
  `,
})
class OrderComponent extends DefaultAccountOrderDetailComponent {
  /**
   * Without a modifier the field is public, so tests can call it. `super` reads the prototype, so
   * the base class must define this as a method and not as a field.
   */
  override downloadDedodizuFile = super.downloadDedodizuFile;
  retryTickets = (item: OrderV2Item) => this.ticketRetry$.next(item);
  order = () => this.orderV2.record();
}

async function open(shop: string, id: string) {
  // Holds the current address and can emit another, which lets a test change orders without
  // creating a new page.
  const address$ = new BehaviorSubject(convertToParamMap({ orderType: shop, orderId: id }));
  // Overrides must come before `startSession`, which hands out the store: TestBed refuses them
  // once something has been injected.
  TestBed.overrideProvider(ActivatedRoute, { useValue: { paramMap: address$ } });
  TestBed.overrideProvider(ErrorHandler, { useValue: { handleError: vi.fn() } });
  const { network, store } = startSession([]);
  store.dispatch(LoginCheckFailure());
  const fixture = TestBed.createComponent(OrderComponent);
  await fixture.whenStable();
  const text = async () => {
    await settle();
    await fixture.whenStable();
    return (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, ' ').trim();
  };
  return { address$, component: fixture.componentInstance, network, text };
}

/**
 * The false `is_downloadable` of item 82 does not keep its ticket from being requested; the tests
 * below expect that request.
 */
const order = (shop: string | null, id: number) => ({
  id,
  shop,
  state: 1,
  items: [
    { id: 81, product: { id: 9311, is_downloadable: true } },
    { id: 82, product: { id: 9321, is_downloadable: false } },
  ],
});

const API = 'http://api.test/fr';
/**
 * Takes all open requests off the controller, so a later call holds only new ones. Two requests
 * with the same method and address would share one key, and the last would win.
 */
const asked = (network: HttpTestingController) => {
  const requests = network.match(() => true);
  return Object.fromEntries(
    requests.map((call) => [
      `${call.request.method} ${call.request.urlWithParams.replace(API, '')}`,
      call,
    ]),
  );
};

describe('an order’s page', () => {
  // Both shops address the same order 8, but quvo names a ticket by the product, 9311, and vensa
  // by the order line, 81.
  it.each([
    [
      'quvo',
      'POST /shop/invoices/download/8?encode=url',
      'GET /sample-key/quvo/orders/8/products/9311/download?encode=url',
    ],
    [
      'vensa',
      'POST /sample-key/vensa/invoices/download/8?encode=url',
      'GET /sample-key/vensa/carts/8/products/81/download?encode=url',
    ],
  ])('requests invoice and tickets the way the shop %s expects', async (shop, invoice, ticket) => {
    // The id is read as a number, so "008" is requested as 8.
    const { address$, network, text } = await open(shop, '008');
    network.expectOne(`${API}/shop/orders-v2/${shop}/8`).flush(order(shop, 8));
    await settle();
    const calls = asked(network);
    // The name arrives encoded and goes into the link unchanged; encoding it again would give
    // "a%2520b.pdf".
    calls[invoice].flush('a%20b.pdf');
    calls[ticket].flush('t.pdf');
    // The last request is the ticket of item 82. A 404 means "missing", unlike other faults, which
    // give "failed".
    Object.values(calls).at(-1)?.flush(null, { status: 404, statusText: 'No ticket' });
    const files = `${API}/sample-key/files`;
    expect(await text()).toBe(`there ${files}/a%20b.pdf 81=${files}/t.pdf 82=missing`);

    // The next order shows no document of this one.
    address$.next(convertToParamMap({ orderType: shop, orderId: '9' }));
    network.expectOne(`${API}/shop/orders-v2/${shop}/9`).flush(order(shop, 9));
    expect(await text()).toBe('there 81=waiting 82=waiting');
  });

  // The second row arrives with status 200, yet a body that is no file name still counts as a
  // failure.
  it.each([
    ['a fault of the API', null, { status: 500, statusText: 'Fault' }],
    ['a page in place of a name', '<html> </html>', undefined],
  ])('requests tickets again after %s', async (_, body, status) => {
    const { component, network, text } = await open('vensa', '8');
    network.expectOne(() => true).flush(order('vensa', 8));
    await settle();
    const ticket = 'GET /sample-key/vensa/carts/8/products/81/download?encode=url';
    asked(network)[ticket].flush(body, status);
    expect(await text()).toContain('81=failed 82=waiting');

    const item = component.order()?.items[0];
    if (item) component.retryTickets(item);
    // Only item 81 is requested again. The first request for 82 was taken off above and never
    // answered, so it stays "waiting".
    asked(network)[ticket].flush('t.pdf');
    expect(await text()).toContain('/t.pdf 82=waiting');
  });

  it('shows an order without its shop, and a line without its product', async () => {
    const { component, network, text } = await open('quvo', '8');
    // An object with the keys 1 and 3 in place of an array still has to become a list of two
    // items.
    const items = { 1: { id: 81, product: null }, 3: order('quvo', 8).items[1] };
    network.expectOne(() => true).flush({ ...order(null, 8), items });
    await settle();
    // The shop comes from the address, as the order has none. Item 81 has no product, so no ticket
    // is requested for it.
    expect(Object.keys(asked(network))).toEqual([
      'POST /shop/invoices/download/8?encode=url',
      'GET /sample-key/quvo/orders/8/products/9321/download?encode=url',
    ]);
    expect(await text()).toContain('81=waiting 82=waiting');
    expect(component.order()?.items).toHaveLength(2);
  });

  // An unknown shop, encoded or not, and an id that is no number fail before anything is sent, so
  // address text does not reach a request path.
  it.each([
    ['..%2F..%2Fuser', '8'],
    ['../../user', '8'],
    ['quvo', 'last'],
  ])('sends no request for the address %s/%s', async (shop, id) => {
    const { network, text } = await open(shop, id);
    network.expectNone(() => true);
    expect(await text()).toBe('failed');
  });

  it('names downloaded tickets by their product in the phone shell', async () => {
    const { component, network, text } = await open('vensa', '8');
    const shell = TestBed.inject(NativeShellService);
    const save = vi.spyOn(shell, 'savePdf').mockResolvedValue('file:///t.pdf');
    vi.spyOn(shell, 'openPdf').mockResolvedValue(undefined);
    network.expectOne(() => true).flush(order('vensa', 8));
    await settle();
    Object.values(asked(network)).forEach((call) => call.flush('t.pdf'));
    await text();
    const shown = component.order();
    if (shown) component.downloadDedodizuFile(shown, shown.items[0]);
    // The name starts with a year and five two-digit parts, followed by the order id 8 and the
    // product id 9311, not the line id 81.
    expect(save).toHaveBeenCalledWith(
      `${API}/sample-key/files/t.pdf`,
      expect.stringMatching(/^\d{4}(-\d\d){5}-eticket-8-9311\.pdf$/),
    );
  });
});
