/*
 * Tests the product page from navigation to the outcome of adding to the cart. `open` starts a
 * session with a user and a cart, goes to a product through the router and answers its request.
 * The tests then call the page's handlers and read the EditCart actions it dispatches; success or
 * refusal is dispatched by hand with the payload of such an action, which ties the outcome to its
 * request. Dialogs and alerts are replaced by mocks, so the tests can tell which of the two the
 * member sees.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { EditCart, EditCartFailure, EditCartSuccess, GetCartSuccess } from '../cart/cart.actions';
import { RewardPointsService } from '../points/reward-points.service';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { CART_MOCK } from '../samples/shop.samples';
import { SettingsService } from '../programme/settings.service';
import { AlertService } from '../screens/alerts/alert.service';
import { OpenedScreen } from '../screens/opened-screen';
import { TemplateService } from '../screens/template.service';
import { LoginCheckSuccess } from '../session/login.actions';
import { settle, startSession } from '../session/session.testing';
import { DefaultProductDetailComponent } from './product-detail.component';
import { DynamicPriceService, type PickedOffer } from './dynamic-price.service';
import type { Product } from './shop.model';

@Component({
  selector: 'app-product-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class ProductPage extends DefaultProductDetailComponent {
  /**
   * Gathers the page's protected state in one object, read afresh at each call.
   */
  readonly shown = () => ({
    title: this.product()?.title,
    price: this.price(),
    quantity: this.quantity(),
    error: this.error(),
    isVensa: this.isVensaProduct(),
  });
  /**
   * Fills in the amount without applying it; `save` is a separate step. A page without an amount
   * form ignores the call.
   */
  readonly type = (amount: string) => this.form()?.setValue({ value: amount });
}

/**
 * Prices here are in euros, while the page reports cents: 19 becomes 1900. The details come last,
 * so they override the defaults.
 */
const product = (id: number, details: Partial<Product> = {}): Product => ({
  id,
  title: `Product ${id}`,
  slug: `p${id}`,
  price_vat: 19,
  price_vat_normal: 20.1,
  validity_type: 1,
  ...details,
});

/**
 * Belongs to product 1 through `productId`, which is how a test can check that another product
 * does not inherit it.
 */
const picked: PickedOffer = {
  productId: 1,
  productExternalId: 'V-1',
  title: 'Adult',
  price_ttc: 24,
  price_public: 30,
  article_code: 'A',
  start_date: '2030-07-01',
  end_date: '2030-07-03',
};

describe('DefaultProductDetailComponent', () => {
  let dialog: OpenedScreen;
  // Reads `dialog` when called, so it returns the one that the latest `open` created.
  const openModal = vi.fn(() => dialog);
  const show = vi.fn();

  async function open(record: Product, state?: { offer: PickedOffer }) {
    openModal.mockClear();
    dialog = new OpenedScreen();
    show.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: 'product/:productSlug/:productId', component: ProductPage }]),
        { provide: AlertService, useValue: { error: show, show, success: show } },
        { provide: TemplateService, useValue: { openModal } },
      ],
    });
    const { actions, network, store } = startSession([]);
    // The user and the cart are in the store before the page opens, so the page finds both from
    // the start.
    store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
    store.dispatch(GetCartSuccess(CART_MOCK));
    const harness = await RouterTestingHarness.create();
    // Both visits use the same route, so the router keeps the component and changes its
    // parameters. That is why `page` stays valid after a second call, and why the page has to
    // reset its own state.
    const go = async (next: Product, extras = {}) => {
      await TestBed.inject(Router).navigateByUrl(`/product/${next.slug}/${next.id}`, extras);
      network.expectOne(({ url }) => url.endsWith(`/shop/v2/products/${next.id}`)).flush(next);
      await harness.fixture.whenStable();
    };
    await go(record, { state });
    const page = harness.routeDebugElement?.componentInstance as ProductPage;
    // Filters the recorded actions at each call, so edits dispatched later are included.
    const edits = () =>
      actions.filter(({ type }) => type === EditCart.type) as ReturnType<typeof EditCart>[];
    return { edits, go, network, page, store };
  }

  it('resets its state for each product, and keeps a picked offer for its product only', async () => {
    const { edits, go, page } = await open(product(1, { retailer: { code: 'vensa' } }), {
      offer: picked,
    });
    page.onQuantityChanged(3);
    page.onQuantityError({ type: 'max', isOverLimit: true, limit: 2 });
    // The price is that of the picked offer, 24 euros, and not the product's own 19.
    expect(page.shown()).toMatchObject({ price: 2400, quantity: 3, isVensa: true });
    page.onQuantityChanged(2);
    page.onAddToCartButtonClicked();
    // The cart receives the public price of 30 as `value`, not the member price of 24 that the
    // page shows.
    expect(edits()[0].payload).toMatchObject({
      quantity: 2,
      mode: 'add',
      value: 30,
      start_date: '2030-07-01',
      end_date: '2030-07-03',
    });

    await go(product(2));
    // Nothing of the first visit is left: the price is the product's own 19 euros, the quantity is
    // 1 again and the error is gone.
    expect(page.shown()).toEqual({
      title: 'Product 2',
      price: 1900,
      quantity: 1,
      error: null,
      isVensa: false,
    });
  });

  it('asks for the days of a ticket whose link names neither them nor its family', async () => {
    const { go, network, page } = await open(product(1));
    const router = TestBed.inject(Router);
    // Records the redirect without carrying it out, so the test can go on with the same page.
    const navigate = vi.spyOn(router, 'navigate').mockResolvedValue(true);
    const ticket = { retailer: { code: 'vensa' } };
    const families = [
      { id: 5, name: 'Cinema', slug: 'cinema', dynamic_prices: false },
      { id: 6, name: 'Zoo', slug: 'zoo', dynamic_prices: true },
      { id: 7, name: 'Park', slug: 'park', dynamic_prices: true },
    ];
    // Finds the open search whose parameters name the given families; further parameters would not
    // prevent a match.
    const search = (kind: string, ...ids: number[]) =>
      network.expectOne(
        ({ url, params }) =>
          url.endsWith(`/search/${kind}`) && ids.every((id) => params.has(`families[${id}]`)),
      );

    // The joint search in families 6 and 7 does not contain product 2, so the page shows the
    // product and redirects nowhere.
    await go(product(2, ticket));
    search('families').flush(families);
    search('products', 6, 7).flush([{ id: 3 }]);
    expect([page.shown().title, navigate.mock.calls.length]).toEqual(['Product 2', 0]);

    // Product 3 is in the joint result, so the families are then asked one by one. Family 7 has it
    // and family 6 does not.
    await go(product(3, ticket));
    search('families').flush(families);
    search('products', 6, 7).flush([{ id: 3 }]);
    search('products', 6).flush([{ id: 4 }]);
    search('products', 7).flush([{ id: 3 }]);
    // The page shows no product while it sends the member on to the family. With `replaceUrl`, the
    // Back button does not lead to this page again.
    expect(page.shown().title).toBeUndefined();
    expect(navigate.mock.calls).toEqual([
      [['/quvo-shop', 'family', 'park', 7], expect.objectContaining({ replaceUrl: true })],
    ]);
  });

  // Columns: case, product details, requested quantity, expected error. A stock of 2 stops a
  // quantity of 3, unless the stock is not managed; a stock of null sets no limit.
  it.each<[string, Partial<Product>, number, unknown]>([
    [
      'less stock than requested',
      { max_available: 2 },
      3,
      { type: 'max', isOverLimit: true, limit: 2 },
    ],
    ['less than the minimum', { min_qty: 3 }, 1, { type: 'min', isOverLimit: true, limit: 3 }],
    ['uncounted stock', { max_available: 2, is_stock_managed: false }, 3, null],
    ['a stock of null', { max_available: null, is_stock_managed: true }, 3, null],
  ])('with %s', async (_, details, quantity, error) => {
    const { edits, page } = await open(product(1, details));
    page.onQuantityChanged(quantity);
    page.onAddToCartButtonClicked();
    expect(page.shown().error).toEqual(error);
    // An error must hold the request back, and without one exactly one request goes out.
    expect(edits()).toHaveLength(error ? 0 : 1);
  });

  // The last column is the quantity offered instead, or null if the purchase goes through. With 33
  // points, 2 pieces are within reach, as 22.2 is rounded up to 23. If the product is sold from 3
  // pieces, those 2 cannot be bought, so 0 is offered.
  it.each([
    // A discount of 1.11 euros costs 11.1 points. 3 pieces cost 34 points, not 36: rounded once.
    [11, 1, 0, 0],
    [12, 1, 0, null],
    [33, 3, 0, 2],
    [33, 3, 3, 0],
    [34, 3, 3, null],
  ])(
    'with %i reward points for %i pieces, sold from %i, offers fewer: %s',
    async (value, quantity, min_qty, affordable) => {
      // The discount of the dated offer costs no points.
      const { edits, page } = await open(product(1, { price_vat_normal: 20.11, min_qty }), {
        offer: picked,
      });
      page.onQuantityChanged(quantity);
      // Turns on reward points at 10 points per euro, which gives the costs in the table.
      TestBed.inject(SettingsService).setSetting({
        ...PROGRAM_SETTING_MOCK,
        definition: {
          ...PROGRAM_DEFINITION_MOCK,
          modules: { point_reward: { is_enabled: true, value: null } },
          rewardPointsConfig: { ratio: 10, offerVisibilityTime: 0 },
        },
      });
      const points = TestBed.inject(RewardPointsService);
      // Starts with an outdated balance of 0. A page that trusted it would refuse even the
      // purchases that the table allows.
      points.points$.next({ value: 0 });
      // The balance is read again before it refuses.
      vi.spyOn(points, 'balanceBefore').mockImplementation(() => {
        // The new balance is published before the promise resolves, so both ways of reading it
        // agree.
        points.points$.next({ value });
        return Promise.resolve(value);
      });
      page.onAddToCartButtonClicked();
      // The balance arrives through a promise, so the outcome is known only after pending work has
      // finished.
      await settle();
      const sorry = [
        'sorryCartRewardPointsModal',
        { data: { type: 'product', affordable }, panelClass: 'ma-panel-class' },
      ];
      expect(openModal.mock.calls).toEqual(affordable === null ? [] : [sorry]);
      expect(edits()).toHaveLength(affordable === null ? 1 : 0);
    },
  );

  it('sells a variable amount at the typed price', async () => {
    const config = { has_variable_amount: true, min_amount: 10, max_amount: 250 };
    const { edits, page } = await open(
      product(1, { config, price_vat: 0, price_vat_normal: 0, discount_percentage: 10 }),
    );
    // One case for each rule: empty, not a whole number, below the minimum of 10 and above the
    // maximum of 250.
    for (const refused of ['', '12.5', '9', '251']) {
      page.type(refused);
      page.save();
    }
    page.onAddToCartButtonClicked();
    expect(edits()).toHaveLength(0);
    page.type('50');
    page.save();
    // 50 euros less 10 % is 45 euros, or 4500 cents. The cart still receives 50, the amount before
    // the discount.
    expect(page.shown().price).toBe(4500);
    page.onAddToCartButtonClicked();
    expect(edits()[0].payload.value).toBe(50);
  });

  it('sells a typed amount that has not been applied, but none that is refused', async () => {
    const config = { has_variable_amount: true, min_amount: 10, max_amount: 250 };
    const { edits, page } = await open(product(1, { config }));
    page.type('999');
    page.onAddToCartButtonClicked();
    expect(edits()).toHaveLength(0);
    // The amount is typed but `save` is not called: adding to the cart has to apply it, under the
    // same limits.
    page.type('50');
    page.onAddToCartButtonClicked();
    expect(edits().map(({ payload }) => payload.value)).toEqual([50]);
  });

  it('reports the outcome of its own request only', async () => {
    const { edits, page, store } = await open(product(1));
    // This success belongs to no request of the page, so it must not open the dialog.
    store.dispatch(EditCartSuccess(CART_MOCK));
    page.onAddToCartButtonClicked();
    // The second click comes while the first request is running, and is ignored.
    page.onAddToCartButtonClicked();
    store.dispatch(EditCartSuccess(CART_MOCK));
    expect([edits().length, openModal.mock.calls.length]).toEqual([1, 0]);
    // The payload of the page's own request is what identifies this success.
    store.dispatch(EditCartSuccess(CART_MOCK, edits()[0].payload));
    expect(openModal).toHaveBeenCalledExactlyOnceWith(
      'productCartNavigation',
      expect.objectContaining({
        data: expect.objectContaining({
          cartType: 'quvo',
          added: [{ title: 'Product 1', quantity: 1, days: '' }],
        }) as unknown,
      }),
      expect.any(Function),
    );
    // The dialog is still loading.
    page.onAddToCartButtonClicked();
    expect(edits()).toHaveLength(1);
    // Once the dialog's loading is cancelled, the button works again and a second request goes
    // out.
    dialog.cancel();
    page.onAddToCartButtonClicked();
    expect(edits()).toHaveLength(2);
  });

  // Pairs of answer and expected error. The first takes its limit of 5 from the answer and its
  // quantity of 4 from the cart. The others show the answer's message, or a general text if there
  // is no answer.
  it.each([
    [
      { message_code: 'shop.error.max_product_per_command_reached', content: { max_qty: 5 } },
      { type: 'cart_max', limit: 5, cartQuantity: 4, productName: 'Product 1' },
    ],
    [{ message: 'Sold out' }, { type: 'other_error', limit: 0, message: 'Sold out' }],
    [null, { type: 'other_error', limit: 0, message: 'app.error.ws_unknown' }],
  ])('after the refusal %o', async (answer, error) => {
    const { edits, page, store } = await open(product(1));
    // The cart already holds 4 pieces of this product.
    const line = { id: 1, quantity: 4, value: 20.1, price: 19, product: { id: 1, title: '' } };
    store.dispatch(GetCartSuccess({ ...CART_MOCK, cart_details: [line] }));
    page.onAddToCartButtonClicked();
    store.dispatch(EditCartFailure(answer, edits()[0].payload));
    expect(page.shown().error).toMatchObject(error);
    // A refusal applies to the quantity it was given for, so changing the quantity clears it.
    page.onQuantityChanged(2);
    expect(page.shown().error).toBeNull();
  });

  it('keeps a refusal with the day for which the ticket was refused', async () => {
    const { edits, page, store } = await open(product(1), { offer: picked });
    // Publishes the same ticket for another first day, as if the member had picked again.
    const pick = (day: string) =>
      TestBed.inject(DynamicPriceService).offer$.next({ ...picked, start_date: day });
    const refuse = (index: number) =>
      store.dispatch(EditCartFailure({ message: 'Sold out' }, edits()[index].payload));
    page.onAddToCartButtonClicked();
    refuse(0);
    expect(page.shown().error).toMatchObject({ message: 'Sold out' });
    pick('2030-07-02');
    expect(page.shown().error).toBeNull();
    page.onAddToCartButtonClicked();
    // The day changes while the request for 2 July is still running. Its refusal no longer fits
    // the page, so it appears as an alert. The first refusal was shown on the page and raised no
    // alert, hence exactly one call.
    pick('2030-07-03');
    refuse(1);
    expect(page.shown().error).toBeNull();
    expect(show).toHaveBeenCalledExactlyOnceWith('Sold out');
  });

  it('does not call a product missing because the session has ended', async () => {
    const { network } = await open(product(1));
    const router = TestBed.inject(Router);
    // Navigates without `go`, which would answer the request with a product instead of a 401.
    await router.navigateByUrl('/product/p2/2');
    network
      .expectOne(({ url }) => url.endsWith('/products/2'))
      .flush({ message: 'Invalid JWT Token' }, { status: 401, statusText: 'Unauthorized' });
    // Lets waiting promises run first; otherwise the check could pass before an unwanted alert or
    // redirect had a chance to happen.
    await new Promise((resolve) => setTimeout(resolve));
    expect([router.url, show.mock.calls.length]).toEqual(['/product/p2/2', 0]);
  });

  it('tells a member who has left the page that the product was added', async () => {
    const { edits, go, page, store } = await open(product(1));
    page.onAddToCartButtonClicked();
    // The request for product 1 is still open when the page moves on to product 2.
    await go(product(2));
    store.dispatch(EditCartSuccess(CART_MOCK, edits()[0].payload));
    // A dialog about product 1 would interrupt the new page, so a short alert reports the success.
    expect(openModal).not.toHaveBeenCalled();
    expect(show).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('add_to_cart_success'));
  });

  it('shows a refusal after the member has left the page', async () => {
    const { edits, go, page, store } = await open(product(1));
    page.onAddToCartButtonClicked();
    await go(product(2));
    store.dispatch(EditCartFailure({ message: 'Sold out' }, edits()[0].payload));
    // The refusal concerns product 1, so it must not appear as an error of product 2, yet the
    // member still learns of it.
    expect(page.shown().error).toBeNull();
    expect(show).toHaveBeenCalledExactlyOnceWith('Sold out');
  });
});
