import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import {
  catchError,
  distinctUntilChanged,
  EMPTY,
  filter,
  firstValueFrom,
  map,
  skip,
  startWith,
  Subject,
  switchMap,
  takeUntil,
  timer,
} from 'rxjs';
import { FailureText } from '../../api/failure-text';
import { GetCart } from '../../cart/cart.actions';
import { CartType, type Cart } from '../../cart/cart.model';
import { CartService } from '../../cart/cart.service';
import { NO_URL_REASON_DAILY_LIMIT, type PaymentLink } from '../../cart/checkout.model';
import { selectCart } from '../../cart/shop.selectors';
import { NativeShellService } from '../../native/native-shell.service';
import { translateText } from '../../screens/alerts/alert-message';
import { AlertService } from '../../screens/alerts/alert.service';
import { LoaderService } from '../../screens/loader.service';
import type { RouteData } from '../../screens/route-data.model';
import { centsLeft } from '../amount-due';
import { pageOfChange } from '../cart-change';
import { CartOrderService, OrderUnknown } from '../cart-order.service';
import { PaymentService } from '../payment.service';
import { CartPointsService } from './cart-points.service';
import { paymentAddress } from './payment-address';
import { PaymentCheckService, type PaymentStatus } from './payment-check.service';
import { PaymentMemoryService } from './payment-memory.service';
import { paymentPageReturns } from './payment-page-returns';
import { isPaying, type PaymentRecord } from './payment-record';
import { refusalOf, type PaymentRefusal } from './payment-refusals';
import { PaymentProgress } from './payment-state';

/** Milliseconds until the payment page counts as not opening */
const PATIENCE = 10_000;

export type PaymentType = 'card' | 'transfer';

/** Pays the main cart: by card on the payment provider's site, or by transfer. */
@Component({
  selector: 'core-payment-choices',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPaymentChoicesComponent {
  private readonly alerts = inject(AlertService);
  private readonly carts = inject(CartService);
  private readonly check = inject(PaymentCheckService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly loader = inject(LoaderService);
  private readonly memory = inject(PaymentMemoryService);
  private readonly orders = inject(CartOrderService);
  private readonly payment = inject(PaymentService);
  private readonly points = inject(CartPointsService);
  private readonly router = inject(Router);
  private readonly shell = inject(NativeShellService);
  private readonly store = inject(Store);
  private readonly texts = inject(FailureText);
  private readonly translations = inject(TranslateService);

  private readonly isMainShop =
    (inject(ActivatedRoute).snapshot.data as RouteData).shop === CartType.Quvo;
  /** Keeps the last cart if a refresh fails, or if it was ordered in another tab. */
  protected readonly cart = linkedSignal<Cart | null | undefined, Cart | undefined>({
    source: this.store.selectSignal(selectCart),
    computation: (stored, held) =>
      stored?.cart_details.length ? stored : (held?.value ?? stored ?? undefined),
  });

  /** The page shows nothing of the cart but its amount: without a new one, the member does not notice a change. */
  private checked?: Cart;

  private readonly progress = new PaymentProgress();
  private readonly link = signal<PaymentLink | null>(null);
  private readonly ask$ = new Subject<void>();
  /** Phone shell: the cart of the open payment page; null after it was given up */
  private readonly opened$ = new Subject<Cart | null>();

  private readonly navigation$ = toObservable(this.router.currentNavigation);

  /** Address of the transfer's confirmation page, without the payment type at its end. */
  readonly routeConfirmeWithoutType = input('quvo-cart/confirm-payment/');

  protected readonly paymentSelectedForm = new FormGroup({
    payment: new FormControl<PaymentType>('card', { nonNullable: true }),
  });
  protected readonly paymentSelected = toSignal(
    this.paymentSelectedForm.controls.payment.valueChanges,
    { initialValue: 'card' },
  );
  protected readonly state = this.progress.state;
  protected readonly refusal = signal('');
  /** An earlier card payment of this cart has no outcome yet. */
  protected readonly isUnderWay = signal(false);

  protected readonly paymentUrl = computed(() =>
    paymentAddress(this.link()?.url, this.shell.isNativeApp()),
  );
  /** Products of the ticket shop cannot be paid later. */
  protected readonly offlineAllow = computed(() => {
    const [, hasVensaProduct] = this.carts.checkDynamicPriceAndVensaProduct(this.cart());
    return !!this.link()?.offlineAllow && !hasVensaProduct;
  });
  protected readonly payments = computed(() =>
    (['card', 'transfer'] as const).filter((type) => this.isOffered(type)),
  );
  protected readonly hasReachedDailyLimit = computed(
    () => this.link()?.noUrlReason === NO_URL_REASON_DAILY_LIMIT,
  );

  constructor() {
    this.ask$
      .pipe(
        startWith(undefined),
        switchMap(() =>
          this.carts.getPaymentLink().pipe(
            switchMap(async (link) => ({ link, record: await this.memory.read() })),
            catchError((failure: unknown) => {
              this.handlePaymentLinkError(refusalOf(failure, this.texts));
              return EMPTY;
            }),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(({ link, record }) => this.offer(link, record));
    this.opened$
      .pipe(
        switchMap((cart) =>
          cart
            ? paymentPageReturns(this.shell).pipe(
                filter(() => this.progress.tell('returned')),
                switchMap(() => this.check.waitForDecision(cart.id)),
                map((status) => ({ cart, status })),
              )
            : EMPTY,
        ),
        takeUntilDestroyed(),
      )
      .subscribe(({ cart, status }) => void this.settle(cart, status));
    const carts$ = this.store.select(selectCart).pipe(
      filter((cart): cart is Cart => !!cart?.cart_details?.length),
      takeUntilDestroyed(),
    );
    carts$
      .pipe(distinctUntilChanged((held, cart) => Object.is(centsLeft(held), centsLeft(cart))))
      .subscribe((cart) => (this.checked = cart));
    carts$
      .pipe(
        distinctUntilChanged((held, cart) => !pageOfChange(held, cart)),
        skip(1),
      )
      .subscribe(() => this.renewLink());
    this.destroyRef.onDestroy(() => this.loader.removeVoter('payment'));
  }

  protected async onSubmit(): Promise<void> {
    const type = this.paymentSelectedForm.getRawValue().payment;
    const cart = this.cart();
    const { checked } = this;
    if (!cart || !checked || !this.isOffered(type) || !this.progress.tell('submitted')) return;
    try {
      if (await this.orders.wasOrdered(cart)) {
        await this.showOrder(cart, '/account/orders');
        return;
      }
    } catch {
      this.stopUnknown();
      return;
    }
    if (!(await this.orders.refresh())) {
      // Ordered or emptied on another device: the refused payment link says why.
      this.restart();
      return;
    }
    if (await this.isOutdated(checked)) return;
    const isWanted = () => !this.destroyRef.destroyed;
    if (this.isMainShop && !(await this.points.burn(cart, isWanted))) {
      this.progress.tell('stopped');
      return;
    }
    if (await this.isOutdated(checked)) return;
    if (type === 'card') await this.openPaymentUrl(cart);
    else this.onValidOffline(cart, type);
  }

  /** The member may have left the page meanwhile. A change is shown before anything is paid. */
  private async isOutdated(checked: Cart): Promise<boolean> {
    if (this.destroyRef.destroyed) return true;
    const page = pageOfChange(checked, this.cart() ?? checked);
    if (!page) return false;
    // At the bottom, the alert would cover the total.
    this.alerts.show('ZELBO.cart.payment.changed', { verticalPosition: 'top' });
    await this.leaveFor(page);
    this.progress.tell('stopped');
    return true;
  }

  protected restart(): void {
    if (!this.progress.tell('restarted')) return;
    this.opened$.next(null);
    this.store.dispatch(GetCart());
    this.ask$.next();
  }

  /** A payment link belongs to one cart and price, which another tab may change. */
  private renewLink(): void {
    if (this.state() === 'choosing') this.progress.tell('restarted');
    if (this.state() === 'loading') this.ask$.next();
  }

  private isOffered(type: PaymentType): boolean {
    return type === 'card' ? this.paymentUrl() !== null : this.offlineAllow();
  }

  private offer(link: PaymentLink | null, record: PaymentRecord | null): void {
    const isOfThisCart = record?.cartId === this.cart()?.id;
    this.isUnderWay.set(isOfThisCart && !!record && isPaying(record));
    this.link.set(link);
    const [first] = this.payments();
    if (!first) {
      this.handlePaymentLinkError({
        text: this.hasReachedDailyLimit()
          ? 'ZELBO.cart.payment.only_card_over_limit'
          : 'ZELBO.cart.payment.no_choice',
      });
      return;
    }
    const { payment } = this.paymentSelectedForm.controls;
    if (!this.isOffered(payment.value)) payment.setValue(first);
    this.progress.tell('offered');
  }

  private handlePaymentLinkError(refusal: PaymentRefusal): void {
    const { text, params, place, state, pause = 0 } = refusal;
    const words = translateText(this.translations, text, params);
    this.refusal.set(words);
    this.progress.tell('refused');
    if (!place) return;
    this.alerts.show(words);
    // Another tab may have changed or paid the cart.
    this.store.dispatch(GetCart());
    timer(pause)
      .pipe(takeUntil(this.ask$), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => void this.leaveFor(place, state));
  }

  private async openPaymentUrl(cart: Cart): Promise<void> {
    const url = this.paymentUrl();
    if (!url) return;
    await this.memory.tell(cart.id, 'left');
    if (!this.shell.isNativeApp()) {
      // A covered page reloads if the browser's "back" restores it.
      this.loader.addVoter('payment', true);
      this.shell.openOutside(url, '_self');
      timer(PATIENCE)
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe(() => this.giveUpOpening());
      return;
    }
    this.opened$.next(cart);
    await this.shell.openUrl(url).catch(async () => {
      this.opened$.next(null);
      // An earlier payment of this cart may still go through.
      if (!this.isUnderWay()) await this.memory.tell(cart.id, 'decided');
      if (this.progress.tell('stopped')) this.alerts.error('ZELBO.cart.payment.not_opened');
    });
  }

  /** The payment page may still open, or the payment may have begun. */
  private giveUpOpening(): void {
    this.loader.removeVoter('payment');
    this.isUnderWay.set(true);
    this.progress.tell('stopped');
  }

  /** Phone shell: the outcome after the member's return; null if there is none yet. */
  private async settle(cart: Cart, decision: PaymentStatus | null): Promise<void> {
    if (!decision) {
      this.progress.tell('undecided');
      return;
    }
    if (decision === 'payment_cancelled') {
      await this.memory.tell(cart.id, 'decided');
      this.restart();
      return;
    }
    await this.leaveFor(`/cart/status/${decision === 'payment_accepted' ? 'success' : 'error'}`);
  }

  /** Reports the order even if the member has left the page. */
  private onValidOffline(cart: Cart, type: PaymentType): void {
    this.orders.place(cart, this.payment.offlinePayment(cart.id, type)).subscribe({
      next: (answer) => {
        if (answer) this.payment.cartHistoricEmit(answer.order);
        void this.showOrder(
          cart,
          answer ? this.routeConfirmeWithoutType() + type : '/account/orders',
        );
      },
      error: (failure: unknown) => {
        if (failure instanceof OrderUnknown) {
          this.stopUnknown();
          return;
        }
        this.alerts.show('ZELBO.offline_payment.confirm.alert.fail');
        this.restart();
      },
    });
  }

  private stopUnknown(): void {
    this.alerts.error('ZELBO.cart.payment.order_unknown');
    this.progress.tell('stopped');
  }

  /** Waits for a running navigation. No-op if it has closed this page. */
  private async leaveFor(place: string, state?: object): Promise<void> {
    const isOver$ = this.navigation$.pipe(filter((navigation) => !navigation));
    if (this.router.currentNavigation()) await firstValueFrom(isOver$, { defaultValue: null });
    if (!this.destroyRef.destroyed) await this.router.navigateByUrl(place, { state });
  }

  private async showOrder(cart: Cart, place: string): Promise<void> {
    // At the bottom, the alert would cover the bank details.
    this.alerts.success('ZELBO.offline_payment.confirm.alert.success', { verticalPosition: 'top' });
    await this.leaveFor(place);
    void this.memory.tell(cart.id, 'ordered');
    // Refreshing earlier would show an empty cart on this page.
    this.store.dispatch(GetCart());
  }
}
