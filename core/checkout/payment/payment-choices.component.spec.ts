/*
 * Takes a bare subclass of the payment component from the payment link to an order or to the
 * return from the card page, answering the HTTP requests by hand and reading back state, choices,
 * alerts and address. The sequence of answers matters: a submit fetches the cart again, then deals
 * with the reward points if they are switched on, and then orders the transfer or opens the card
 * page. Repeated presses share one page and its services, so later expectations build on earlier
 * answers. The blocks at the end test the refusal texts and the payment address without the
 * component.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import type { ApiAnswer } from '../../api/api-answer';
import { FailureText } from '../../api/failure-text';
import { GetCartSuccess } from '../../cart/cart.actions';
import type { Cart, CartProduct } from '../../cart/cart.model';
import { NativeShellService } from '../../native/native-shell.service';
import { SettingsService } from '../../programme/settings.service';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../../samples/program.samples';
import { settle } from '../../session/session.testing';
import { addressOf, cartOf, openStep } from '../checkout.testing';
import { paymentAddress } from './payment-address';
import { PaymentMemoryService } from './payment-memory.service';
import { DefaultPaymentChoicesComponent } from './payment-choices.component';
import { refusalOf } from './payment-refusals';

/**
 * Opens the protected members to the tests. The template stays empty, so the expectations read
 * signals instead of the DOM.
 */
@Component({
  selector: 'core-tested',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class ChoicesComponent extends DefaultPaymentChoicesComponent {
  /**
   * The state comes first, then the offered types, as in "choosing card transfer". The types
   * follow from the link still held, so they can stand beside "loading" while a new link is
   * fetched.
   */
  readonly shown = () => [this.state(), ...this.payments()].join(' ');
  /**
   * The field holds the unbound base method. Call it on the page, as in page.onSubmit(), or it
   * loses its this.
   */
  override onSubmit = super.onSubmit;
  override restart = super.restart;
  readonly choose = (type: 'card' | 'transfer') =>
    this.paymentSelectedForm.setValue({ payment: type });
}

/**
 * Allows both ways to pay. The address already has a query, so the shell test can show that
 * further parameters are appended to it.
 */
const LINK = { url: 'https://pay.test/p/1?lang=fr', offlineAllow: true };
const status = (transaction_status: string) => ({ content: { cart: { transaction_status } } });

async function open(details: Partial<Cart> = {}) {
  const cart = cartOf(details);
  const step = await openStep(ChoicesComponent, cart);
  /** Presses the button. The cart is still the same. */
  const submit = async () => {
    // Not awaited: the promise cannot end before the cart request below is answered, so waiting
    // here would block the test.
    void step.page.onSubmit();
    // Lets the submit get past its check for an earlier order, so that the cart request is out
    // when it is answered.
    await step.update();
    await step.answer('/cart/get', { content: { cart } });
  };
  return { ...step, submit };
}

/** Switches on the programme's reward points. */
function startPoints(): void {
  TestBed.inject(SettingsService).setSetting({
    ...PROGRAM_SETTING_MOCK,
    definition: {
      ...PROGRAM_DEFINITION_MOCK,
      modules: { point_reward: { is_enabled: true, value: null } },
    },
  });
}

/** Simulates the phone shell and its in-app browser. */
function startShell(openPage: () => Promise<void> = () => Promise.resolve()) {
  // Holds the listeners that are registered now, so a size of 0 proves that the page has
  // unsubscribed.
  const listeners = new Set<() => void>();
  const shell = TestBed.inject(NativeShellService);
  shell.platform$.next('ios');
  const opened = vi.spyOn(shell, 'openUrl').mockImplementation(openPage);
  vi.spyOn(shell, 'listenOnBrowserFinished').mockImplementation((listener) => {
    listeners.add(listener);
    return { remove: () => void listeners.delete(listener) };
  });
  return { listeners, opened, comeBack: () => listeners.forEach((listener) => listener()) };
}

describe('payment choices', () => {
  afterEach(() => vi.useRealTimers());

  // A product of this retailer rules out the transfer even though the link allows it.
  const tickets = [{ retailer: { code: 'vensa' } }] as CartProduct[];

  // Each row gives the cart, the link and the resulting text. A missing address leaves the
  // transfer, and so does a javascript: address, which parses as a URL but is neither http nor
  // https. With no choice left the state is "failed", and no types follow it.
  it.each([
    ['card and transfer', {}, LINK, 'choosing card transfer'],
    ['what the ticket shop sells', { products: tickets }, LINK, 'choosing card'],
    ['a limit for cards', {}, { ...LINK, url: null }, 'choosing transfer'],
    ['a page that is none', {}, { ...LINK, url: 'javascript:alert(1)' }, 'choosing transfer'],
    ['nothing', {}, { url: null, offlineAllow: false }, 'failed'],
  ])('offer what the cart can be paid with: %s', async (_, cart, link, shown) => {
    const { page, answer } = await open(cart);
    expect(page.shown()).toBe('loading');
    await answer('/cart/pay', { content: link });
    expect(page.shown()).toBe(shown);
  });

  // The form starts with "card". Without that choice, the offer moves the form to the first type
  // left, so the submit sends a transfer although the test chooses nothing.
  it('select the transfer if it is the only choice', async () => {
    const { answer, calls, submit } = await open();
    await answer('/cart/pay', { content: { ...LINK, url: null } });
    await submit();
    expect(calls()).toEqual(['POST ws/shop/offline-payment cartId=41&offlineType=transfer']);
  });

  it('ask for a new link when the cart or its price changes', async () => {
    const { page, answer, calls, update } = await open();
    await answer('/cart/pay', { content: LINK });
    // Empties the log of calls, so that the counts below cover just what each change sets off.
    calls();
    const change = async (cart: Partial<Cart>) => {
      TestBed.inject(Store).dispatch(GetCartSuccess(cartOf(cart)));
      await update();
      return calls().filter((call) => call.startsWith('POST cart/pay')).length;
    };
    // The quantity alone is no change that counts for the link, while a new price or another cart
    // id is.
    expect(await change({ total_quantity: 3 })).toBe(0);
    expect(await change({ total_global: 97.5 })).toBe(1);
    expect(page.shown()).toBe('loading card transfer');
    await answer('/cart/pay', { content: LINK });
    expect(page.shown()).toBe('choosing card transfer');
    expect(await change({ id: 42, total_global: 97.5 })).toBe(1);
  });

  it('do not stop a member who is on the way to another page', async () => {
    const { answer, update, url } = await open();
    const router = TestBed.inject(Router);
    // The guard waits for this subject, which keeps the navigation running while the refusal
    // arrives.
    const isLoaded$ = new Subject<boolean>();
    const contact = { path: 'contact', canActivate: [() => isLoaded$], children: [] };
    router.resetConfig([contact, ...router.config]);
    const leaving = router.navigateByUrl('/contact');
    const refused = answer('/cart/pay', { message_code: 'shop.error.invalid_total' }, 400);
    // Gives the refusal time to reach its wait for the running navigation. If the guard opened
    // earlier, the test would not cover that wait. Once the contact page has replaced this one,
    // the refusal's own redirect is dropped.
    await settle();
    isLoaded$.next(true);
    await Promise.all([leaving, refused]);
    await update();
    expect(url()).toBe('/contact');
  });

  it('order once, and fetch a new link after a refusal', async () => {
    const { page, answer, alerts, calls, submit } = await open();
    await answer('/cart/pay', { content: LINK });
    page.choose('transfer');
    // The first of two presses. The second, inside submit, finds the payment already submitted and
    // returns before it sends anything.
    void page.onSubmit();
    await submit();
    const order = 'POST ws/shop/offline-payment cartId=41&offlineType=transfer';
    expect(calls().filter((call) => call === order)).toHaveLength(1);
    await answer('/offline-payment', { code: 2 }, 400);
    // The same cart: it was not ordered.
    await answer('/cart/get', { content: { cart: cartOf() } });
    expect(alerts.show).toHaveBeenCalledWith('ZELBO.offline_payment.confirm.alert.fail');
    expect(page.shown()).toBe('loading card transfer');
    await answer('/cart/pay', { content: LINK });
    expect(page.shown()).toBe('choosing card transfer');
  });

  it('burn the reward points once, before the payment', async () => {
    const { page, answer, alerts, calls, openModal, submit } = await open();
    startPoints();
    await answer('/cart/pay', { content: LINK });
    page.choose('transfer');
    // Presses and returns the POST requests that follow. Leave out the balance where no balance
    // request is expected, because there would be nothing to answer.
    const press = async (balance?: object) => {
      await submit();
      if (balance) await answer('/get-points/force', balance);
      return calls().filter((call) => call.startsWith('POST'));
    };
    const burn = 'POST reward-points/burn-cart';
    const order = 'POST ws/shop/offline-payment cartId=41&offlineType=transfer';

    // The order must not be among the requests yet: it waits for the answer to the burn.
    expect(await press({ value: 1240 })).toEqual([burn]);
    const tooFew = { code: 2, message_code: 'user.rewardpoints.burn.not_enought_points' };
    await answer('/burn-cart', tooFew, 400);
    await answer('/get-points/force', { value: 1240 });
    expect(openModal).toHaveBeenCalledExactlyOnceWith('sorryCartRewardPointsModal', {
      data: { type: 'payment' },
      panelClass: 'ma-panel-class',
    });
    expect(await press({ value: 1240 })).toEqual([burn]);
    // A server error leaves open whether the points were taken. The balance is read again, and the
    // member gets an alert instead of an order.
    await answer('/burn-cart', null, 500);
    await answer('/get-points/force', { value: 1240 });
    expect(alerts.error).toHaveBeenCalledExactlyOnceWith('ZELBO.cart.payment.points_unknown');
    // They are still there after ten seconds: they are asked for again.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 10_000 });
    // No burn follows this first balance. It is sent after the balance has been read once more.
    expect(await press({ value: 1240 })).toEqual([]);
    await answer('/get-points/force', { value: 1240 });
    await answer('/burn-cart');
    expect(calls()).toContain(order);
    await answer('/offline-payment', { code: 2 }, 400);
    await answer('/cart/get', { content: { cart: cartOf() } });
    // This second cart request belongs to the restart after the failed order, which fetches both
    // the cart and a new link.
    await answer('/cart/get', { content: { cart: cartOf() } });
    await answer('/cart/pay', { content: LINK });
    // The burn was confirmed before the order failed, so this press goes straight to the order
    // without reading the balance or taking points again.
    expect(await press()).toEqual([order]);
  });

  const day = (start_date: string) => [{ ...cartOf().cart_details[0], start_date }];
  const known = cartOf({
    cart_details: day('2027-01-10'),
    address: addressOf(5),
    totalRewardPoints: 100,
  });
  // Each row changes the known cart and names the page that must show the change. Null means that
  // the order goes ahead: fewer points, an unknown number of points or a new billing address do
  // not stop it, nor does a failed refresh, after which the held cart is used.
  it.each([
    ['has another price', { total_global: 97 }, '/quvo-cart/summary'],
    ['has a ticket for another day', { cart_details: day('2027-01-17') }, '/quvo-cart/summary'],
    ['costs more points', { totalRewardPoints: 200 }, '/quvo-cart/summary'],
    ['costs fewer points', { totalRewardPoints: 0 }, null],
    ['does not say what it costs in points', { totalRewardPoints: undefined }, null],
    ['has lost its address', { address: undefined }, '/quvo-cart/delivery'],
    ['has got an address', { billingAddress: addressOf(6) }, null],
    ['cannot be fetched', null, null],
  ])('show first what has changed elsewhere: the cart %s', async (_, details, place) => {
    const { page, answer, alerts, calls, update, url } = await open(known);
    await answer('/cart/pay', { content: LINK });
    page.choose('transfer');
    void page.onSubmit();
    await update();
    const cart = { ...known, ...details };
    await answer('/cart/get', { content: { cart } }, details ? 200 : 500);
    expect(calls().some((call) => call.includes('offline-payment'))).toBe(!place);
    // If nothing has to be shown, the page is still at /step and no alert has appeared. Otherwise
    // there is one alert and the change's page is open.
    expect([url(), alerts.show.mock.calls.length]).toEqual([place ?? '/step', place ? 1 : 0]);
  });

  it('notice a change that a refresh has brought, but not shown', async () => {
    const { page, answer, update, url } = await open(known);
    await answer('/cart/pay', { content: LINK });
    const changed = { ...known, cart_details: day('2027-01-17') };
    // The day changes but the amount does not, so the component renews the link yet still compares
    // with the cart it held before. The submit then finds the other day, although the refreshed
    // cart equals the stored one.
    TestBed.inject(Store).dispatch(GetCartSuccess(changed));
    await update();
    await answer('/cart/pay', { content: LINK });
    void page.onSubmit();
    await update();
    await answer('/cart/get', { content: { cart: changed } });
    expect(url()).toBe('/quvo-cart/summary');
  });

  it('pay nothing if the cart changes while the points are burned', async () => {
    const { page, answer, calls, submit, url } = await open();
    startPoints();
    await answer('/cart/pay', { content: LINK });
    page.choose('transfer');
    await submit();
    await answer('/get-points/force', { value: 1240 });
    // The new price arrives between the burn and its answer. It also replaces the component's
    // reference cart, so the submit must compare with the one it took when the button was pressed.
    TestBed.inject(Store).dispatch(GetCartSuccess(cartOf({ total_global: 97 })));
    calls();
    await answer('/burn-cart');
    // The pattern matches both a new payment link and a transfer order, so neither may be
    // requested.
    expect(calls().filter((call) => /pay/.test(call))).toEqual([]);
    expect(url()).toBe('/quvo-cart/summary');
  });

  it('burn the points once, even if the answer was lost', async () => {
    const { page, answer, alerts, calls, submit } = await open({ totalRewardPoints: 100 });
    startPoints();
    await answer('/cart/pay', { content: LINK });
    const press = async () => {
      await submit();
      return calls().filter((call) => call.startsWith('POST reward-points'));
    };
    page.choose('transfer');
    await press();
    await answer('/get-points/force', { value: 1240 });
    // Status 0 stands for a request without an answer, so the points may or may not be gone. The
    // next balance request fails too, which leaves the question open until the second press.
    await answer('/burn-cart', null, 0);
    await answer('/get-points/force', null, 500);
    expect(alerts.error).toHaveBeenCalledExactlyOnceWith('ZELBO.cart.payment.points_unknown');
    expect(await press()).toEqual([]);
    // The balance was 1240 and the cart costs 100, so 1140 shows that the lost request did take
    // the points. The order follows without another burn, and a balance sent as text counts as
    // well.
    await answer('/get-points/force', { value: '1140' });
    expect(calls()).toContain('POST ws/shop/offline-payment cartId=41&offlineType=transfer');
  });

  it('take no points while their balance cannot be read', async () => {
    const { answer, alerts, calls, submit } = await open({ totalRewardPoints: 100 });
    startPoints();
    await answer('/cart/pay', { content: LINK });
    const press = async (balance: object | null, status: number) => {
      await submit();
      calls();
      await answer('/get-points/force', balance, status);
      return calls();
    };
    // An unreadable balance stops the payment before the burn. The page can be submitted again,
    // and the next press burns as usual.
    expect(await press(null, 500)).toEqual([]);
    expect(alerts.error).toHaveBeenCalledExactlyOnceWith('ZELBO.reward-point.burn.generic-error');
    expect(await press({ value: 1240 }, 200)).toEqual(['POST reward-points/burn-cart']);
  });

  it('need no balance for a cart whose points the API does not tell', async () => {
    const { answer, calls, submit } = await open();
    startPoints();
    await answer('/cart/pay', { content: LINK });
    await submit();
    calls();
    // An empty balance does not hold back the burn here, because the cart names no number of
    // points to compare it with.
    await answer('/get-points/force', { value: null });
    expect(calls()).toEqual(['POST reward-points/burn-cart']);
  });

  describe('in the phone shell', () => {
    // RxJS schedules its delays and timeouts with setInterval, so the tests control the polling.
    // setTimeout stays real for whatever else waits on it.
    beforeEach(() => vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] }));
    afterEach(() => vi.useRealTimers());

    async function pay(openPage?: () => Promise<void>) {
      const step = await open();
      const shell = startShell(openPage);
      await step.answer('/cart/pay', { content: LINK });
      await step.submit();
      return { ...step, shell };
    }

    it('poll the status every two seconds after the return', async () => {
      const { page, answer, calls, shell, update, url } = await pay();
      expect(shell.opened).toHaveBeenCalledWith(
        'https://pay.test/p/1?lang=fr&is_app=1&autoclose=1',
      );
      expect(page.shown()).toBe('pending card transfer');
      calls();
      shell.comeBack();
      // A second return must not start another poll. The progress accepts the first one alone,
      // which is why a single status request is expected.
      shell.comeBack();
      await update();
      expect(calls()).toEqual(['GET carts/41/status']);
      await answer('/status', status('awaiting_payment'));
      // The pause of 2000 ms runs from the answer, not from the request: nothing is sent after
      // 1999 ms, and the next request follows one millisecond later.
      vi.advanceTimersByTime(1999);
      await update();
      expect(calls()).toEqual([]);
      vi.advanceTimersByTime(1);
      await answer('/status', status('payment_accepted'));
      expect(url()).toBe('/cart/status/success');
      // The page and its listener are gone.
      expect(shell.listeners.size).toBe(0);
    });

    it('show the choices again after a cancelled payment', async () => {
      const { page, answer, shell, update } = await pay();
      shell.comeBack();
      await update();
      // A cancelled payment does not lead to the error page. It is marked as decided, and the
      // component restarts with a new link.
      await answer('/status', status('payment_cancelled'));
      await answer('/cart/pay', { content: LINK });
      expect(page.shown()).toBe('choosing card transfer');
    });

    it('do not report a failure while the status is unknown', async () => {
      const { page, answer, shell, update, url } = await pay();
      shell.comeBack();
      await update();
      // Matches the 29 tries of the poll. Odd requests say that the payment is awaited and even
      // ones fail with 503. Neither is a decision, so the poll goes on, and after the last answer
      // the state is "unknown" rather than an error.
      for (let asked = 1; asked <= 29; asked++) {
        expect(page.shown()).toMatch('checking');
        await answer('/status', asked % 2 ? status('awaiting_payment') : {}, asked % 2 ? 200 : 503);
        vi.advanceTimersByTime(2000);
      }
      expect(page.shown()).toMatch('unknown');
      expect(url()).toBe('/step');
      page.restart();
      expect(page.shown()).toMatch('loading');
    });

    it('do not navigate after the member has left the page', async () => {
      const { answer, go, shell, update, url } = await pay();
      shell.comeBack();
      await update();
      await go('/account/orders');
      // Leaving destroys the page, which ends the poll and cancels its open request. The helper
      // throws because no request is left to answer.
      await expect(answer('/status', status('payment_accepted'))).rejects.toThrow();
      expect(url()).toBe('/account/orders');
    });

    it('can be submitted again if the payment page does not open', async () => {
      const { page, alerts, shell } = await pay(() => Promise.reject(new Error('No browser')));
      expect(page.shown()).toBe('choosing card transfer');
      expect(alerts.error).toHaveBeenCalledWith('ZELBO.cart.payment.not_opened');
      // No payment has begun.
      expect(await TestBed.inject(PaymentMemoryService).read()).toMatchObject({ order: 'decided' });
      // The failed opening also gives up the wait for the member's return, which removes the
      // listener.
      expect(shell.listeners.size).toBe(0);
    });

    it('pay by transfer after a card payment that was given up', async () => {
      const { page, answer, calls, shell, submit, update } = await pay();
      shell.comeBack();
      await update();
      await answer('/status', {});
      // One status was answered above and 28 follow here, each after its pause, which makes the 29
      // tries.
      for (let asked = 1; asked < 29; asked++) {
        vi.advanceTimersByTime(2000);
        await answer('/status', {});
      }
      expect(page.shown()).toMatch('unknown');
      page.restart();
      await answer('/cart/pay', { content: LINK });
      page.choose('transfer');
      // Answers the cart request of the restart. The submit below answers its own.
      await answer('/cart/get', { content: { cart: cartOf() } });
      await submit();
      calls();
      // Android tells of every return to the app.
      shell.comeBack();
      await update();
      // "pending" now belongs to the transfer. The restart dropped the card payment's listener, so
      // this return asks for no status.
      expect([page.shown(), calls()]).toEqual(['pending card transfer', []]);
      await answer('/offline-payment', { order: { id: 9 } });
      const memory = TestBed.inject(PaymentMemoryService);
      expect(await memory.read()).toMatchObject({ cartId: 41, order: 'decided' });
    });
  });
});

describe('a refused payment link', () => {
  const WORDS = 'Some words';
  const STOCK = 'shop.error.insufficient_stock';
  const ADDRESS = 'shop.error.invalid_address';

  // Sets translations for just two codes, because the choice of text depends on whether a code has
  // one.
  function refuse(error: ApiAnswer | null) {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const translations = TestBed.inject(TranslateService);
    translations.use('fr');
    translations.setTranslation('fr', {
      ZELBO: { shop: { error: { insufficient_stock: 'Stock', invalid_address: 'Address' } } },
    });
    return refusalOf(new HttpErrorResponse({ status: 400, error }), TestBed.inject(FailureText));
  }

  // A code with a translation wins over the message, even if the message is readable. Without one,
  // a message in words is used, and a message that looks like a code gives way to the general
  // text. An undefined place means that the member stays on the page.
  it.each([
    ['shop.error.cart_unavailable', WORDS, WORDS, undefined],
    ['shop.error.invalid_total', WORDS, WORDS, '/quvo-cart'],
    [ADDRESS, WORDS, `ZELBO.${ADDRESS}`, '/cart'],
    ['shop.error.inconsistent_delivery_fee', WORDS, WORDS, '/quvo-cart/delivery'],
    ['vensa.cart.no_delivery_selected', WORDS, WORDS, '/quvo-cart/delivery'],
    ['shop.error.cart_already_paid', WORDS, WORDS, '/account/orders'],
    [STOCK, STOCK, `ZELBO.${STOCK}`, '/quvo-cart/detail'],
    ['something.else', WORDS, WORDS, undefined],
    ['something.else', 'a.code', 'app.error.ws_unknown', undefined],
  ])('%s: %s', (message_code, message, text, place) => {
    expect(refuse({ message_code, message })).toMatchObject({ text, place });
  });

  it('shows the general text if there was no answer', () => {
    expect(refuse(null).text).toBe('app.error.ws_unknown');
  });
});

it('keeps the parameters of the payment page’s address', () => {
  expect(paymentAddress('https://pay.test/a?b=1#c', true)).toBe(
    'https://pay.test/a?b=1&is_app=1&autoclose=1#c',
  );
  expect(paymentAddress('https://pay.test/a?b=1', false)).toBe('https://pay.test/a?b=1');
  // Null and the empty text are turned away first, "pay" does not parse without a scheme, and the
  // last two parse but are not web addresses.
  for (const none of [null, '', 'pay', 'intent://pay', 'data:text/html,x']) {
    expect(paymentAddress(none, true)).toBeNull();
  }
});
