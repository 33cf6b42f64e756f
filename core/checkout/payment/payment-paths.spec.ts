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
import type { Reader } from '../../api/answer-readers';
import { FailureText } from '../../api/failure-text';
import { ProgrammeApi } from '../../api/programme-api';
import { GetCart, GetCartSuccess } from '../../cart/cart.actions';
import { CartService } from '../../cart/cart.service';
import { selectCart } from '../../cart/shop.selectors';
import { StorageService } from '../../device/storage.service';
import { NativeShellService } from '../../native/native-shell.service';
import { RewardPointsService } from '../../points/reward-points.service';
import { SettingsService } from '../../programme/settings.service';
import { MemoryStorage } from '../../samples/memory-storage';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../../samples/program.samples';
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
/** Events in a row. One more takes three times as long. */
const DEPTH = 4;
const DAY = 24 * 60 * 60 * 1000;

const LOST = new HttpErrorResponse({ status: 0 });
const BROKEN = new HttpErrorResponse({ status: 500 });
/** An answer that has not come when the page closes */
const SILENCE = Symbol();
const refusal = (message_code: string) =>
  new HttpErrorResponse({ status: 400, error: { code: 2, message_code } });

/** The programme API, the provider of the points and the bank */
class Outside {
  cart = { id: 1, isFilled: true };
  /** One entry per order and per burn: the id of the cart */
  readonly orders: number[] = [];
  readonly burns: number[] = [];
  readonly statuses = new Map<number, string>();
  points = 1000;
  isOnline = true;
  hasPoints = true;
  /** What happens to the next order and the next burn */
  fate: 'answered' | 'refused' | 'lost' | 'cut off' | 'too late' = 'answered';
  burnFate: 'answered' | 'lost' = 'answered';

  order(id = this.cart.id): void {
    this.orders.push(id);
    this.cart = { id: id + 1, isFilled: false };
  }

  answer(path: string): unknown {
    if (!this.isOnline) throw LOST;
    if (path.includes('/reward-points/')) return this.answerPoints(path);
    if (path.endsWith('/cart/get')) return { content: { cart: this.shownCart() } };
    if (path.endsWith('/cart/pay')) {
      if (!this.cart.isFilled) throw refusal('shop.error.cart_already_paid');
      return { content: { url: `https://bank.test/${this.cart.id}`, offlineAllow: true } };
    }
    const [, paid] = /carts\/(\d+)\/status/.exec(path) ?? [];
    if (paid) {
      const transaction_status = this.statuses.get(Number(paid)) ?? 'awaiting_payment';
      return { content: { cart: { transaction_status } } };
    }
    throw new Error(`No answer for ${path}`);
  }

  transfer(cartId: number): unknown {
    if (!this.isOnline) throw LOST;
    const { fate } = this;
    this.fate = 'answered';
    if (cartId !== this.cart.id || !this.cart.isFilled) {
      throw refusal('shop.error.cart_already_paid');
    }
    if (fate === 'refused') throw refusal('shop.error.cart_unavailable');
    this.order();
    if (fate === 'cut off') this.isOnline = false;
    if (fate === 'too late') return SILENCE;
    if (fate !== 'answered') throw LOST;
    return { order: { id: cartId } };
  }

  private shownCart() {
    const { id, isFilled } = this.cart;
    return cartOf({
      id,
      ...(isFilled ? { totalRewardPoints: COST } : { totalRewardPoints: 0, cart_details: [] }),
    });
  }

  private answerPoints(path: string): unknown {
    if (!this.hasPoints) throw BROKEN;
    if (!path.endsWith('/burn-cart')) return { value: this.points };
    const { burnFate } = this;
    this.burnFate = 'answered';
    if (this.cart.isFilled) {
      this.burns.push(this.cart.id);
      this.points -= COST;
    }
    if (burnFate === 'lost') throw LOST;
    return { code: 1 };
  }
}

class ChoicesPage extends DefaultPaymentChoicesComponent {
  readonly cartId = () => this.cart()?.id;
  readonly shown = () => `${this.state()} ${this.isUnderWay()}`;
  readonly press = (type: PaymentType) => {
    this.paymentSelectedForm.setValue({ payment: type });
    return this.onSubmit();
  };
}

class StatusPage extends DefaultCartStatusComponent {
  readonly shown = () => `paid: ${this.status()}`;
}

/** All answers and all that follows them */
const settled = () => new Promise((resolve) => setTimeout(resolve));

/** One window of the member's browser */
class Tab {
  /** What the member reads, since the last event */
  readonly said: string[] = [];
  choices?: ChoicesPage;
  /** The cart that the member pays on the bank's page */
  atBank?: number;
  private page?: EnvironmentInjector;

  private readonly address = new BehaviorSubject(convertToParamMap({}));
  private readonly services: EnvironmentInjector;

  constructor(outside: Outside, storage: MemoryStorage) {
    const say = (text: string) => void this.said.push(text);
    const ask = (answer: () => unknown, read: Reader<unknown>) =>
      defer(() => {
        const body = answer();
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
      this.address.next(convertToParamMap({ status }));
      const shown = runInInjectionContext(page, () => new StatusPage());
      await settled();
      this.said.push(shown.shown());
    }
    await settled();
    return true;
  }

  async signOutAndIn(): Promise<void> {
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
    return [this.choices?.shown(), this.cartId, stored?.id, points$.value?.value, this.atBank];
  }

  end(): void {
    this.leave();
    this.services.destroy();
  }
}

/** A member with up to two windows */
class Member {
  readonly outside = new Outside();
  readonly storage = new MemoryStorage();
  readonly tabs = [new Tab(this.outside, this.storage)];

  get tab(): Tab {
    return this.tabs[0];
  }

  async press(type: PaymentType): Promise<void> {
    void this.tab.choices?.press(type);
    await settled();
  }

  async decide(isAccepted: boolean): Promise<string> {
    const { atBank = 0 } = this.tab;
    const isOpen = atBank === this.outside.cart.id && this.outside.cart.isFilled;
    if (isAccepted && isOpen) this.outside.order();
    const status = isAccepted ? (isOpen ? 'accepted' : 'error') : 'cancelled';
    this.outside.statuses.set(atBank, `payment_${status}`);
    return status === 'accepted' ? 'success' : 'error';
  }

  async switchTab(): Promise<void> {
    if (this.tabs.length === 1) {
      this.tabs.unshift(new Tab(this.outside, this.storage));
      await this.tab.open();
    } else {
      this.tabs.reverse();
      this.tab.refresh();
      await settled();
    }
  }

  get state(): string {
    const now = Date.now();
    return JSON.stringify(
      [
        this.outside,
        [...this.outside.statuses],
        [...this.storage.items],
        this.tabs.map(({ state }) => state),
      ],
      (key, value: unknown) => (key === 'since' && value ? now - Number(value) > DAY : value),
    );
  }
}

type Event = [isPossible: (member: Member) => unknown, run: (member: Member) => unknown];

const transfer = (fate: Outside['fate']): Event => [
  ({ tab, outside }) => tab.choices && outside.isOnline,
  async (member) => {
    member.outside.fate = fate;
    await member.press('transfer');
    member.outside.fate = 'answered';
  },
];

const events: Record<string, Event> = {
  'orders by transfer': transfer('answered'),
  'orders by transfer, which is refused': transfer('refused'),
  'orders by transfer, whose answer is lost': transfer('lost'),
  'orders by transfer, and the line drops': transfer('cut off'),
  'orders by transfer, and closes the page': [
    ({ tab, outside }) => tab.choices && outside.isOnline,
    async (member) => {
      member.outside.fate = 'too late';
      await member.press('transfer');
      member.outside.fate = 'answered';
      member.tab.leave();
    },
  ],
  'goes to the bank': [({ tab }) => tab.choices, (member) => member.press('card')],
  'pays at the bank': [
    ({ tab, outside }) => tab.atBank && outside.isOnline,
    async (member) => member.tab.goTo(`/cart/status/${await member.decide(true)}`),
  ],
  'pays at the bank, and closes the window': [
    ({ tab, outside }) => tab.atBank && outside.isOnline,
    async (member) => {
      await member.decide(true);
      await member.tab.open();
    },
  ],
  'gives up at the bank': [
    ({ tab, outside }) => tab.atBank && outside.isOnline,
    async (member) => member.tab.goTo(`/cart/status/${await member.decide(false)}`),
  ],
  'opens the cart': [({ outside }) => outside.isOnline, ({ tab }) => tab.open()],
  'uses another window': [({ outside }) => outside.isOnline, (member) => member.switchTab()],
  'fills a new cart': [
    ({ outside }) => !outside.cart.isFilled,
    ({ outside, tab }) => {
      outside.cart.isFilled = true;
      tab.leave();
    },
  ],
  'gets the line back': [
    ({ outside }) => !outside.isOnline,
    ({ outside }) => (outside.isOnline = true),
  ],
  'loses the next answer about points': [
    ({ outside }) => outside.burnFate === 'answered',
    ({ outside }) => (outside.burnFate = 'lost'),
  ],
  'waits while the points are out of reach': [
    ({ outside }) => outside.hasPoints,
    ({ outside }) => (outside.hasPoints = false),
  ],
  'finds the points back': [
    ({ outside }) => !outside.hasPoints,
    ({ outside }) => (outside.hasPoints = true),
  ],
  'signs out and in': [({ outside }) => outside.isOnline, ({ tab }) => tab.signOutAndIn()],
  'waits for a day': [() => true, () => vi.setSystemTime(Date.now() + DAY + 1000)],
};

/** Throws if the member was cheated, stuck or told something that is not so. */
function check(
  member: Member,
  event: string,
  before: { cartId?: number; isHealthy: boolean },
): void {
  const { outside, tab } = member;
  const { orders, burns, statuses, cart } = outside;
  const said = tab.said.join(', ');
  const fault =
    (new Set(orders).size < orders.length && 'ordered twice') ||
    (new Set(burns).size < burns.length && 'points taken twice') ||
    (orders.some((id) => !burns.includes(id)) && 'ordered without the points') ||
    undefined;
  if (fault) throw new Error(fault);
  const { cartId = cart.id } = before;
  const isOrdered = orders.includes(cartId);
  if (event.startsWith('orders') || event === 'goes to the bank') {
    if (said.includes('alert.fail') && isOrdered) throw new Error('says "failed" of an order');
    if (said.includes('alert.success') && !isOrdered) throw new Error('says "ordered" of a cart');
    if (said.includes('generic-error') && burns.includes(cartId))
      throw new Error('says that no points were taken');
    const isThrough = said.includes('alert.success') || tab.atBank;
    const isPlain = event === 'orders by transfer' || event === 'goes to the bank';
    if (before.isHealthy && isPlain && !isThrough) throw new Error(`stuck: ${said}`);
  } else if (said.includes('alert.success') && cart.isFilled) {
    throw new Error('announces a new cart as ordered');
  }
  const isPaid = statuses.get(cartId) === 'payment_accepted';
  if (said.includes('paid: success') && !isPaid) throw new Error('says "paid"');
  if (said.includes('paid: error') && isPaid) throw new Error('says "not paid"');
}

async function walk(path: readonly string[]): Promise<{ state: string; next: string[] }> {
  vi.setSystemTime(new Date(2026, 5, 1));
  const member = new Member();
  try {
    await member.tab.open();
    for (const [step, event] of path.entries()) {
      const { outside, tab } = member;
      const isHealthy = outside.isOnline && outside.hasPoints && outside.burnFate === 'answered';
      const before = { cartId: tab.cartId, isHealthy };
      tab.said.length = 0;
      await events[event][1](member);
      await settled();
      if (step === path.length - 1) check(member, event, before);
    }
    const next = Object.keys(events).filter((event) => events[event][0](member));
    return { state: member.state, next };
  } finally {
    member.tabs.forEach((tab) => tab.end());
  }
}

describe('whatever happens to a payment', () => {
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['Date'] });
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: {
        ...PROGRAM_DEFINITION_MOCK,
        modules: { point_reward: { is_enabled: true, value: null } },
      },
    });
  });
  afterEach(() => vi.useRealTimers());

  it('nothing is ordered or taken twice, no press is lost, and no page lies', async () => {
    /** The shortest way to each fault */
    const faults = new Map<string, string>();
    const known = new Set<string>();
    let paths: string[][] = [[]];
    for (let depth = 0; depth <= DEPTH; depth++) {
      const longer: string[][] = [];
      for (const path of paths) {
        try {
          const { state, next } = await walk(path);
          if (known.has(state)) continue;
          known.add(state);
          longer.push(...next.map((event) => [...path, event]));
        } catch (fault) {
          const text = (fault as Error).message;
          if (!faults.has(text)) faults.set(text, path.join(', '));
        }
      }
      paths = longer;
    }
    expect(Object.fromEntries(faults)).toEqual({});
  }, 120_000);
});
