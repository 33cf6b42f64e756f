import { DOCUMENT } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { first, from, map, of, startWith, switchMap, tap, type Observable } from 'rxjs';
import { GetCart } from '../../cart/cart.actions';
import { NativeShellService } from '../../native/native-shell.service';
import { selectUser } from '../../session/user.selectors';
import { PaymentCheckService, type PaymentVerdict } from '../payment/payment-check.service';
import { PaymentMemoryService } from '../payment/payment-memory.service';

/** How a payment by card has ended, as far as anybody knows. */
export type CartStatusShown = 'success' | 'error' | 'checking' | 'unknown';

/** Where the payment page sends the member afterwards. */
@Component({
  selector: 'core-cart-status',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCartStatusComponent {
  private readonly check = inject(PaymentCheckService);
  private readonly memory = inject(PaymentMemoryService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly shell = inject(NativeShellService);
  private readonly store = inject(Store);
  private readonly window = inject(DOCUMENT).defaultView;

  protected readonly status = toSignal(
    this.route.paramMap.pipe(switchMap((address) => this.getStatus(address.get('status')))),
  );

  constructor() {
    if (this.route.snapshot.queryParamMap.get('autoclose') === '1') {
      // In the phone shell, the site waits below this window.
      this.shell.closeBrowser();
      this.window?.close();
    }
  }

  protected async redirectToUrl(url = '/home-connected'): Promise<void> {
    await this.router.navigateByUrl(url);
    this.refreshCart();
  }

  private getStatus(told: string | null): Observable<CartStatusShown | undefined> {
    if (told === 'error') {
      void this.memory.settle();
      return of(told);
    }
    if (told === 'success') return this.confirm();
    void this.redirectToUrl();
    return of(undefined);
  }

  /** The payment page says yes as soon as the member has done everything: the bank may still think. */
  private confirm(): Observable<CartStatusShown> {
    return this.store.select(selectUser).pipe(
      first(({ loginChecked }) => loginChecked),
      switchMap(({ loggedIn }) => (loggedIn ? this.verify() : of('success' as const))),
    );
  }

  private verify(): Observable<CartStatusShown> {
    return from(this.memory.leftCart()).pipe(
      switchMap((cartId) => {
        if (cartId === null) return of('success' as const);
        return this.check.watch(cartId).pipe(map(statusOf), startWith('checking' as const));
      }),
      tap((status) => {
        if (status === 'success') this.refreshCart();
        if (status === 'success' || status === 'error') void this.memory.settle();
      }),
    );
  }

  /** What has been paid is in the cart no more. */
  private refreshCart(): void {
    this.store.dispatch(GetCart());
  }
}

function statusOf(verdict: PaymentVerdict | null): CartStatusShown {
  if (!verdict) return 'unknown';
  return verdict === 'payment_accepted' ? 'success' : 'error';
}
