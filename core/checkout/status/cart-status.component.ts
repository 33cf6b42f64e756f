import { DOCUMENT } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import {
  catchError,
  concat,
  concatMap,
  distinctUntilChanged,
  endWith,
  filter,
  from,
  map,
  of,
  startWith,
  switchMap,
  take,
  takeWhile,
  tap,
  timeout,
  type Observable,
} from 'rxjs';
import { GetCart, GetCartSuccess } from '../../cart/cart.actions';
import { CartService } from '../../cart/cart.service';
import { NativeShellService } from '../../native/native-shell.service';
import { selectUser } from '../../session/user.selectors';
import { isRefused, PaymentCheckService } from '../payment/payment-check.service';
import { PaymentMemoryService } from '../payment/payment-memory.service';

/** Milliseconds to wait for the cart */
const PATIENCE = 10_000;

export type CartStatusShown = 'success' | 'error' | 'checking' | 'unknown';

interface Outcome {
  status: CartStatusShown;
  /**
   * The sentence below the title. "ordered": the card was refused, but the cart was ordered another way.
   * "told": only the payment page has reported the outcome.
   */
  text: CartStatusShown | 'ordered' | 'told';
}

const outcome = (status: CartStatusShown, text: Outcome['text'] = status): Outcome => ({
  status,
  text,
});

const isOpen = ({ status }: Outcome): boolean => status === 'checking' || status === 'unknown';

/** Outcome of a card payment. The payment page redirects here. */
@Component({
  selector: 'core-cart-status',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCartStatusComponent {
  private readonly carts = inject(CartService);
  private readonly check = inject(PaymentCheckService);
  private readonly memory = inject(PaymentMemoryService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly shell = inject(NativeShellService);
  private readonly store = inject(Store);
  private readonly window = inject(DOCUMENT).defaultView;

  private readonly outcome = toSignal(
    this.route.paramMap.pipe(switchMap((address) => this.getOutcome(address.get('status')))),
  );
  protected readonly status = computed(() => this.outcome()?.status);
  protected readonly text = computed(() => this.outcome()?.text);

  constructor() {
    if (this.route.snapshot.queryParamMap.get('autoclose') === '1') {
      // In the phone shell, the app waits behind this window.
      this.shell.closeBrowser();
      this.window?.close();
    }
  }

  protected async redirectToUrl(url = '/home-connected'): Promise<void> {
    await this.router.navigateByUrl(url);
    this.refreshCart();
  }

  private getOutcome(told: string | null): Observable<Outcome | undefined> {
    if (told !== 'success' && told !== 'error') {
      void this.redirectToUrl();
      return of(undefined);
    }
    return this.store.select(selectUser).pipe(
      filter(({ loginChecked }) => loginChecked),
      map(({ loggedIn }) => loggedIn),
      // The session may expire meanwhile.
      distinctUntilChanged(),
      switchMap((loggedIn) => (loggedIn ? this.askApi(told) : this.askDevice(told))),
    );
  }

  /** A visitor cannot ask the API for the status. */
  private askDevice(told: 'success' | 'error'): Observable<Outcome> {
    return from(this.memory.hasOpenCardPayment()).pipe(
      map((hasLeft) =>
        hasLeft && told === 'success' ? outcome('unknown') : outcome(told, 'told'),
      ),
    );
  }

  private askApi(told: 'success' | 'error'): Observable<Outcome> {
    return from(this.memory.cardCart()).pipe(
      switchMap((cartId) => {
        if (cartId === null) return of(outcome(told, 'told'));
        const outcome$ = told === 'success' ? this.confirm(cartId) : this.deny(cartId);
        return outcome$.pipe(
          startWith(outcome('checking')),
          tap(({ text }) => {
            if (text === 'success' || text === 'ordered') void this.memory.tell(cartId, 'decided');
          }),
        );
      }),
      tap(({ status }) => {
        if (status === 'success') this.refreshCart();
      }),
    );
  }

  /** The payment page reports success before the bank has decided. */
  private confirm(cartId: number): Observable<Outcome> {
    let isAwaited = false;
    return this.check.watch(cartId).pipe(
      concatMap((status) => {
        if (status === 'payment_accepted') return of(outcome('success'));
        // Without a pending status before it, the refusal may belong to an earlier attempt.
        if (isRefused(status)) return isAwaited ? this.refuse(cartId) : of(outcome('unknown'));
        isAwaited ||= status === 'awaiting_payment';
        return of(outcome('checking'));
      }),
      endWith(outcome('unknown')),
      takeWhile(isOpen, true),
    );
  }

  /** The payment page reports a failure, but the API may still report an accepted payment. */
  private deny(cartId: number): Observable<Outcome> {
    const accepted$ = this.check.watch(cartId).pipe(
      filter((status) => status === 'payment_accepted'),
      take(1),
      map(() => outcome('success')),
    );
    return this.check.ask(cartId).pipe(
      switchMap((status) => {
        if (status === 'payment_accepted') return of(outcome('success'));
        return isRefused(status) ? this.refuse(cartId) : concat(this.lookAtCart(cartId), accepted$);
      }),
    );
  }

  private refuse(cartId: number): Observable<Outcome> {
    void this.memory.tell(cartId, 'decided');
    return this.lookAtCart(cartId);
  }

  /** The cart may have been ordered in another tab. */
  private lookAtCart(cartId: number): Observable<Outcome> {
    return this.carts.fetchCart().pipe(
      timeout(PATIENCE),
      tap((cart) => this.store.dispatch(GetCartSuccess(cart))),
      map((cart) => (cart?.id === cartId ? outcome('error') : outcome('error', 'ordered'))),
      catchError(() => of(outcome('error', 'told'))),
    );
  }

  private refreshCart(): void {
    this.store.dispatch(GetCart());
  }
}
