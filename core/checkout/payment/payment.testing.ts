/*
 * Plays payments by card and with points from start to end, without a browser, a network or a
 * bank. A Member drives one or two Tab objects, which run the guard, the choices page and the
 * status page, and send their requests to a single Outside. Outside holds the server's side: the
 * current cart, the orders, the burned points and the fate of the next request. The tabs share it
 * and one storage but have their own stores and services, so what one tab shows can go stale when
 * another orders.
 */
import { HttpErrorResponse } from '@angular/common/http';
import {
  createEnvironmentInjector,
  EnvironmentInjector,
  ErrorHandler,
  runInInjectionContext,
  signal,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import {
  ActivatedRoute,
  convertToParamMap,
  Router,
  type ActivatedRouteSnapshot,
  type RouterStateSnapshot,
} from '@angular/router';
import { provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import {
  BehaviorSubject,
  defer,
  EMPTY,
  filter,
  firstValueFrom,
  NEVER,
  of,
  type Observable,
} from 'rxjs';
import { vi } from 'vitest';
import type { Reader } from '../../api/answer-readers';
import { FailureText } from '../../api/failure-text';
import { ProgrammeApi } from '../../api/programme-api';
import { GetCart, GetCartSuccess } from '../../cart/cart.actions';
import { CartService } from '../../cart/cart.service';
import { selectCart } from '../../cart/shop.selectors';
import { StorageService } from '../../device/storage.service';
import { NativeShellService } from '../../native/native-shell.service';
import { RewardPointsService } from '../../points/reward-points.service';
import { MemoryStorage } from '../../samples/memory-storage';
import { AlertService } from '../../screens/alerts/alert.service';
import { LoaderService } from '../../screens/loader.service';
import { TemplateService } from '../../screens/template.service';
import { AuthenticationService } from '../../session/authentication.service';
import { LoginCheckSuccess } from '../../session/login.actions';
import { appReducers } from '../../startup/app-reducers';
import { CartOrderService } from '../cart-order.service';
import { cartOf } from '../checkout.testing';
import { PaymentService } from '../payment.service';
import { DefaultCartStatusComponent } from '../status/cart-status.component';
import { CartPointsService } from './cart-points.service';
import { LeftPaymentGuard } from './left-payment.guard';
import { DefaultPaymentChoicesComponent, type PaymentType } from './payment-choices.component';
import { PaymentCheckService } from './payment-check.service';
import { PaymentMemoryService } from './payment-memory.service';

/** Points that each cart costs */
const COST = 100;
/**
 * 86,400,000 ms, the longer of the two ages that Member.state tells apart.
 */
export const DAY = 24 * 60 * 60 * 1000;

/**
 * Angular uses status 0 when no response has arrived, so the page cannot tell whether the request
 * took effect.
 */
const LOST = new HttpErrorResponse({ status: 0 });
const BROKEN = new HttpErrorResponse({ status: 500 });
/** An answer that has not come when the page closes */
const SILENCE = Symbol();
const refusal = (message_code: string) =>
  new HttpErrorResponse({ status: 400, error: { code: 2, message_code } });

/** The programme API, the provider of the points and the bank. Each burn takes the points, also a second one. */
export class Outside {
  /**
   * The cart that can be ordered now. An order puts an empty cart with the next id in its place,
   * so an id is not used twice.
   */
  cart = { id: 1, isFilled: true, fee: 0 };
  /** One entry per order and per burn: the id of the cart */
  readonly orders: number[] = [];
  /**
   * An id that occurs twice here means that the points for one cart were taken twice.
   */
  readonly burns: number[] = [];
  /**
   * Decisions of the bank by cart id. A cart without an entry is reported as awaiting_payment.
   */
  readonly statuses = new Map<number, string>();
  points = 1000;
  isOnline = true;
  hasPoints = true;
  /** What happens to the next order and the next burn */
  fate: 'answered' | 'refused' | 'lost' | 'slow and lost' | 'cut off' | 'too late' = 'answered';
  burnFate: 'answered' | 'lost' | 'slow and lost' = 'answered';
  orderedElsewhere?: number;
  /** What the API still works on although the site has got an error */
  unfinished?: { task: 'order' | 'burn'; run: () => void };

  order(id = this.cart.id): void {
    this.orders.push(id);
    this.cart = { id: id + 1, isFilled: false, fee: 0 };
  }

  /** On a device that takes the points too */
  orderElsewhere(): void {
    const { id } = this.cart;
    // Points already burned for this cart, for example before an order that failed, are not noted
    // a second time.
    if (!this.burns.includes(id)) this.burns.push(id);
    this.orderedElsewhere = id;
    this.order(id);
  }

  /**
   * Carries out work that outlasted its request, then drops it, so that a second call does
   * nothing.
   */
  finish(): void {
    this.unfinished?.run();
    this.unfinished = undefined;
  }

  /**
   * Answers by path. What is thrown here reaches the page as a failed request, because Tab calls
   * this inside defer.
   */
  answer(path: string): unknown {
    if (!this.isOnline) throw LOST;
    if (path.includes('/reward-points/')) return this.answerPoints(path);
    if (path.endsWith('/cart/get')) return { content: { cart: this.shownCart() } };
    if (path.endsWith('/cart/pay')) {
      // After an order the current cart is the empty next one, so a second payment is refused here
      // and does not reach the bank.
      if (!this.cart.isFilled) throw refusal('shop.error.cart_already_paid');
      return { content: { url: `https://bank.test/${this.cart.id}`, offlineAllow: true } };
    }
    // For "carts/12/status", paid is "12". For other paths the empty array leaves it undefined.
    const [, paid] = /carts\/(\d+)\/status/.exec(path) ?? [];
    if (paid) {
      const transaction_status = this.statuses.get(Number(paid)) ?? 'awaiting_payment';
      return { content: { cart: { transaction_status } } };
    }
    throw new Error(`No answer for ${path}`);
  }

  /**
   * Orders a cart without the bank, or fails as fate says. The page gets the same LOST whether the
   * order was made ("lost", "cut off") or is still to come ("slow and lost").
   */
  transfer(cartId: number): unknown {
    if (!this.isOnline) throw LOST;
    const { fate } = this;
    // Used up by this request, even if the cart is then refused. An attempt while offline ends
    // earlier and leaves the fate for the next one.
    this.fate = 'answered';
    // A tab that still shows cart 1 after its order sends 1 while the current cart is 2, and is
    // refused.
    if (cartId !== this.cart.id || !this.cart.isFilled) {
      throw refusal('shop.error.cart_already_paid');
    }
    if (fate === 'refused') throw refusal('shop.error.cart_unavailable');
    if (fate === 'slow and lost') {
      this.unfinished = { task: 'order', run: () => this.order() };
      throw LOST;
    }
    // From here on the order stands. The remaining fates decide what the page hears of it, and
    // "cut off" also fails the requests after it.
    this.order();
    if (fate === 'cut off') this.isOnline = false;
    if (fate === 'too late') return SILENCE;
    if (fate !== 'answered') throw LOST;
    return { order: { id: cartId } };
  }

  /**
   * A fee of 5 makes it 85, so the price can change while the cart keeps its id.
   */
  get price(): number {
    return 80 + this.cart.fee;
  }

  private shownCart() {
    const { id, isFilled } = this.cart;
    return cartOf({
      id,
      total_global: this.price,
      ...(isFilled ? { totalRewardPoints: COST } : { totalRewardPoints: 0, cart_details: [] }),
    });
  }

  private answerPoints(path: string): unknown {
    if (!this.hasPoints) throw BROKEN;
    if (!path.endsWith('/burn-cart')) return { value: this.points };
    const { burnFate } = this;
    this.burnFate = 'answered';
    // Read at the time of the request: a burn that finishes late still counts for this cart, even
    // if an order has replaced it by then.
    const { id, isFilled } = this.cart;
    const burn = () => {
      if (!isFilled) return;
      this.burns.push(id);
      this.points -= COST;
    };
    // With "lost" the points go from 1000 to 900 at once and just the answer fails. With "slow and
    // lost" they go when finish runs.
    if (burnFate === 'slow and lost') this.unfinished = { task: 'burn', run: burn };
    else burn();
    if (burnFate !== 'answered') throw LOST;
    return { code: 1 };
  }
}

class ChoicesPage extends DefaultPaymentChoicesComponent {
  readonly cartId = () => this.cart()?.id;
  readonly price = () => this.cart()?.total_global;
  readonly shown = () => `${this.state()} ${this.isUnderWay()}`;
  /**
   * Returns the promise of the submission, from which Member.press learns that the page is done.
   */
  readonly press = (type: PaymentType) => {
    this.paymentSelectedForm.setValue({ payment: type });
    return this.onSubmit();
  };
}

class StatusPage extends DefaultCartStatusComponent {
  readonly shown = () => `paid: ${this.status()}`;
}

/** All answers and all that follows them */
export async function settled(): Promise<void> {
  // This setTimeout has to be the real one. A faked one would wait for the clock, which is moved
  // only after this wait.
  const answers = () => new Promise((resolve) => setTimeout(resolve));
  await answers();
  // Without pending fake timers the clock stands still; otherwise a call moves it by 1 ms.
  if (!vi.getTimerCount()) return;
  // Timers without a delay
  vi.advanceTimersByTime(1);
  await answers();
}

/** One window of the member's browser */
class Tab {
  /** What the member reads, since the last event */
  readonly said: string[] = [];
  choices?: ChoicesPage;
  /** The cart that the member pays on the bank's page */
  atBank?: number;
  /**
   * Owns the open page. Destroying it ends the page's subscriptions, while the services of the tab
   * live on.
   */
  private page?: EnvironmentInjector;

  private readonly address = new BehaviorSubject(convertToParamMap({}));
  private readonly services: EnvironmentInjector;

  constructor(outside: Outside, storage: MemoryStorage) {
    const say = (text: string) => void this.said.push(text);
    // Asks Outside again on each subscription, so a retry gets a new answer. defer turns a thrown
    // error into an error of the stream.
    const ask = (answer: () => unknown, read: Reader<unknown>) =>
      defer(() => {
        const body = answer();
        // Neither answers nor fails, so the wait ends only by a time limit of the page or when the
        // page closes.
        return body === SILENCE ? NEVER : of(read(body));
      });
    this.services = createEnvironmentInjector(
      [
        provideStore(appReducers),
        provideTranslateService(),
        CartOrderService,
        CartPointsService,
        CartService,
        FailureText,
        LoaderService,
        PaymentCheckService,
        PaymentMemoryService,
        PaymentService,
        RewardPointsService,
        {
          provide: ProgrammeApi,
          useValue: {
            get: (path: string, read: Reader<unknown>) => ask(() => outside.answer(path), read),
            // A body with a cartId is an order, whatever its path. Other requests are answered by
            // path.
            post: (path: string, body: { cartId?: number }, read: Reader<unknown>) =>
              ask(
                () =>
                  body.cartId === undefined ? outside.answer(path) : outside.transfer(body.cartId),
                read,
              ),
          },
        },
        {
          provide: Router,
          useValue: {
            events: EMPTY,
            currentNavigation: signal(null),
            // Keeps the address as plain text, which open can hand to goTo when the guard
            // redirects.
            createUrlTree: ([url]: string[]) => url,
            navigateByUrl: (url: string) => this.goTo(url),
          },
        },
        {
          provide: ActivatedRoute,
          useValue: {
            snapshot: { data: { shop: 'quvo' }, queryParamMap: convertToParamMap({}) },
            paramMap: this.address,
          },
        },
        {
          provide: NativeShellService,
          useValue: {
            isNativeApp: () => false,
            openOutside: (url: string) => {
              // Has to come first, because leave clears atBank. An address that ends in "/1" then
              // gives cart 1.
              this.leave();
              this.atBank = Number(url.split('/').pop());
            },
          },
        },
        { provide: AlertService, useValue: { show: say, success: say, error: say } },
        { provide: TemplateService, useValue: { openModal: say } },
        { provide: AuthenticationService, useValue: { user$: new BehaviorSubject({ id: 7 }) } },
        { provide: StorageService, useValue: storage },
        { provide: ErrorHandler, useValue: { handleError: () => undefined } },
      ],
      TestBed.inject(EnvironmentInjector),
    );
    const store = this.services.get(Store);
    // The store alone fetches nothing: this answers GetCart with a request and stores the cart.
    // After a failed fetch the old cart stays, and the next GetCart still works.
    this.services
      .get(ScannedActionsSubject)
      .pipe(filter(({ type }) => type === GetCart.type))
      .subscribe(() =>
        this.services
          .get(CartService)
          .fetchCart()
          .subscribe({
            next: (cart) => store.dispatch(GetCartSuccess(cart)),
            error: () => undefined,
          }),
      );
    // The status page holds back its outcome until the login has been checked, so this comes
    // before the first page.
    store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
  }

  /** Opens the checkout, as "my cart" or a reload does. */
  async open(): Promise<void> {
    this.leave();
    const guard = runInInjectionContext(this.services, () =>
      LeftPaymentGuard({} as ActivatedRouteSnapshot, {} as RouterStateSnapshot),
    );
    const way = await firstValueFrom(guard as Observable<unknown>);
    if (way === true) await this.goTo('payment');
    else await this.goTo(String(way));
  }

  /**
   * Replaces the page by a new one in its own injector and waits until it has settled. Addresses
   * other than the payment and status pages are just noted in said.
   */
  async goTo(url: string): Promise<boolean> {
    this.leave();
    this.said.push(`at ${url}`);
    const page = createEnvironmentInjector([], this.services);
    this.page = page;
    if (url === 'payment') {
      this.services.get(Store).dispatch(GetCart());
      this.choices = runInInjectionContext(page, () => new ChoicesPage());
    }
    const [, status] = /cart\/status\/(\w+)/.exec(url) ?? [];
    if (status) {
      // Has to precede the page, which reads the address as soon as it is built. The initial empty
      // address would make it redirect.
      this.address.next(convertToParamMap({ status }));
      const shown = runInInjectionContext(page, () => new StatusPage());
      await settled();
      this.said.push(shown.shown());
    }
    await settled();
    return true;
  }

  async signOutAndIn(): Promise<void> {
    // Clears the payment memory but leaves the store of this tab, with its login, in place.
    await this.services.get(PaymentMemoryService).forgetOrders();
    await this.open();
  }

  leave(): void {
    this.page?.destroy();
    this.page = undefined;
    this.choices = undefined;
    this.atBank = undefined;
  }

  /** The cart that the member is about to pay */
  get cartId(): number | undefined {
    // The choices page is gone while the member is at the bank, so the cart there comes first.
    return this.atBank ?? this.choices?.cartId();
  }

  /** The browser tells the page that its window is in front again. */
  refresh(): void {
    this.services.get(Store).dispatch(GetCart());
  }

  /** All that the next event may depend on */
  get state() {
    const { points$ } = this.services.get(RewardPointsService);
    const stored = this.services.get(Store).selectSignal(selectCart)();
    return [
      [this.choices?.shown(), this.choices?.price(), this.cartId, this.atBank],
      [stored?.id, points$.value?.value],
    ];
  }

  end(): void {
    this.leave();
    this.services.destroy();
  }
}

/** A member with up to two windows */
export class Member {
  readonly outside = new Outside();
  readonly storage = new MemoryStorage();
  /**
   * The first entry is the window in front. This one has no page until its open is called.
   */
  readonly tabs = [new Tab(this.outside, this.storage)];

  get tab(): Tab {
    return this.tabs[0];
  }

  /** Presses the button at once after the last event: the API finishes older work while the page waits. */
  async press(type: PaymentType): Promise<void> {
    // Read before the press: if nothing older is pending, work that this press leaves behind stays
    // unfinished for a later event.
    const { unfinished } = this.outside;
    let isBusy = true;
    void this.tab.choices?.press(type).finally(() => (isBusy = false));
    await settled();
    if (unfinished) this.outside.finish();
    // Steps of one second let answers arrive between two timers. The limit of 20 ends the wait for
    // a page that does not finish.
    for (let second = 0; isBusy && second < 20; second++) {
      vi.advanceTimersByTime(1000);
      await settled();
    }
  }

  /**
   * Records the bank's decision for the API and returns the word for the status address. If cart 1
   * was ordered elsewhere meanwhile, accepting it gives payment_error and "error"; cancelling
   * gives payment_cancelled, also with "error".
   */
  async decide(isAccepted: boolean): Promise<string> {
    const { atBank = 0 } = this.tab;
    // Worked out before the order, which replaces the cart and would make this comparison fail.
    const isOpen = atBank === this.outside.cart.id && this.outside.cart.isFilled;
    if (isAccepted && isOpen) this.outside.order();
    const status = isAccepted ? (isOpen ? 'accepted' : 'error') : 'cancelled';
    this.outside.statuses.set(atBank, `payment_${status}`);
    return status === 'accepted' ? 'success' : 'error';
  }

  async switchTab(): Promise<void> {
    // The first switch opens a second window in front. Later ones swap the two, and the window
    // that comes to the front fetches its cart again.
    if (this.tabs.length === 1) {
      this.tabs.unshift(new Tab(this.outside, this.storage));
      await this.tab.open();
    } else {
      this.tabs.reverse();
      this.tab.refresh();
      await settled();
    }
  }

  /**
   * Text for comparing situations. The statuses are spread because JSON writes a Map as {}, and
   * functions such as run drop out. A time under a key that ends in "since" becomes two answers,
   * older than 10 seconds and older than a day: 15 seconds ago gives [true, false]. Exact times
   * would make otherwise equal situations differ.
   */
  get state(): string {
    const now = Date.now();
    return JSON.stringify(
      [
        this.outside,
        [...this.outside.statuses],
        [...this.storage.items],
        this.tabs.map(({ state }) => state),
      ],
      (key, value: unknown) =>
        /since$/i.test(key) && value
          ? [10_000, DAY].map((age) => now - Number(value) > age)
          : value,
    );
  }
}
