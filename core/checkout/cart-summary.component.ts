import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  inject,
  Injector,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { catchError, defer, EMPTY, finalize, firstValueFrom, switchMap, timer } from 'rxjs';
import { answerOf, UNKNOWN_FAILURE } from '../api/api-answer';
import { FailureText } from '../api/failure-text';
import { GetCart, GetCartSuccess } from '../cart/cart.actions';
import { CartType, type Cart, type GiftCodeUsage } from '../cart/cart.model';
import { formSending } from '../forms/form-sending';
import { showField } from '../forms/invalid-field';
import { NativeShellService } from '../native/native-shell.service';
import { translateText } from '../screens/alerts/alert-message';
import { AlertService } from '../screens/alerts/alert.service';
import { TemplateService } from '../screens/template.service';
import { selectAmountDue } from './amount-due';
import { pageOfChange } from './cart-change';
import { CartOrderService, OrderUnknown } from './cart-order.service';
import { CheckoutStep } from './checkout-step';
import { GiftCodeService } from './gift-code.service';
import { PaymentService } from './payment.service';
import { PaymentMemoryService } from './payment/payment-memory.service';
import { pointsLeft } from './payment/payment-record';
import { FEE_REFUSED, refusalOf } from './payment/payment-refusals';

/** Milliseconds that a member needs to notice that the button has changed */
const NOTICE_TIME = 1000;
const NOT_APPLIED = 'ZELBO.cart.summary.errors.unknown_error_gift_code';
/** At the bottom, an alert would cover the total and the button. */
const ON_TOP = { verticalPosition: 'top' } as const;

const isSameCode = (giftCode: { code?: string } | null, code: string): boolean =>
  giftCode?.code?.trim().toUpperCase() === code.trim().toUpperCase();

/** Gift codes, terms and total. A cart that gift codes pay in full is ordered here. */
@Component({
  selector: 'core-cart-summary',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCartSummaryComponent extends CheckoutStep {
  private readonly alerts = inject(AlertService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly document = inject(DOCUMENT);
  private readonly giftCodes = inject(GiftCodeService);
  private readonly injector = inject(Injector);
  private readonly memory = inject(PaymentMemoryService);
  private readonly orders = inject(CartOrderService);
  private readonly payments = inject(PaymentService);
  private readonly templates = inject(TemplateService);
  private readonly texts = inject(FailureText);
  private readonly translations = inject(TranslateService);

  protected readonly isNativeApp = inject(NativeShellService).isNativeApp();

  protected readonly form = new FormGroup({
    terms: new FormControl(false, { nonNullable: true, validators: Validators.requiredTrue }),
  });

  protected readonly amountDue = this.store.selectSignal(selectAmountDue);
  /** Undefined until it is read */
  private readonly payment = toSignal(defer(() => this.memory.read()));
  /** Reward points that the payment still takes. An order without a payment takes none. */
  protected readonly pointsDue = computed(() => {
    const cart = this.cart();
    const payment = this.payment();
    return !cart || payment === undefined || this.amountDue().isFree
      ? 0
      : pointsLeft(payment, cart);
  });
  protected readonly giftCodeUsages = computed(() => this.cart()?.giftCodeUsages ?? []);
  protected readonly takesGiftCodes = this.cartType === CartType.Quvo;
  /** A code that is not cumulative excludes others. */
  protected readonly isGiftCodeOk = computed(() =>
    this.giftCodeUsages().every(({ giftCode }) => giftCode?.cumulative),
  );
  protected readonly giftCodeControl = new FormControl('', { nonNullable: true });
  protected readonly giftCodeSending = formSending();
  protected readonly isRemovingGiftCode = signal(false);

  /** An order is being sent. Stays true afterwards, so that the cart is not ordered twice. */
  private readonly isConfirming = signal(false);
  /** The next step has to wait: a gift code that is being applied changes the total. */
  protected readonly isBusy = computed(() => this.isConfirming() || this.giftCodeSending.busy());

  protected submitGiftCode(): void {
    const code = this.giftCodeControl.value;
    // A second tap, after the code was applied and the field emptied
    const isRepeated = !code && this.giftCodeUsages().length > 0;
    if (!this.isGiftCodeOk() || isRepeated) return;
    const say = (key: string) => this.translations.instant(key, { code }) as string;
    // Otherwise, the error that `goToPayment` has set would stop it.
    this.giftCodeControl.setErrors(null);
    void this.giftCodeSending.send(
      this.giftCodeControl,
      (token) =>
        this.giftCodes
          .submitGiftCode(code, token)
          .pipe(catchError((failure: unknown) => this.lookForGiftCode(failure, code))),
      {
        captcha: true,
        reason: (answer) => say(this.texts.reason(answer) ?? NOT_APPLIED),
        noToken: NOT_APPLIED,
        done: async () => {
          this.alerts.success(say('ZELBO.cart.summary.gift_code.successful_application'), ON_TOP);
          this.giftCodeControl.reset();
          await this.refetchCart();
          // The button orders now: a tap that was meant for the payment must not.
          if (this.amountDue().isFree) await firstValueFrom(timer(NOTICE_TIME));
        },
      },
    );
  }

  /** If this or an earlier answer was lost, the cart tells whether the code was applied. */
  private async lookForGiftCode(failure: unknown, code: string): Promise<null> {
    const hasCode = () => this.giftCodeUsages().some(({ giftCode }) => isSameCode(giftCode, code));
    const hadCode = hasCode();
    await this.refetchCart();
    if (hadCode || !hasCode()) throw failure;
    return null;
  }

  /** The page keeps the shown cart if it cannot be fetched. */
  private async refetchCart(): Promise<void> {
    const cart = await this.orders.fetchCurrent();
    if (cart !== undefined) this.store.dispatch(GetCartSuccess(cart));
  }

  /**
   * A typed gift code holds the member until it is applied or removed. It is not applied here: it may pay for the whole
   * cart, and a second tap would then order it.
   */
  protected goToPayment(): void {
    if (this.isBusy()) return;
    // Null if the programme has no gift codes
    const field = this.document.getElementById('gift_code');
    if (!field || !this.giftCodeControl.value.trim()) {
      this.goTo('payment');
      return;
    }
    const error = this.isGiftCodeOk() ? 'not_applied' : 'used_alone';
    this.giftCodeControl.setErrors({ [error]: true });
    this.giftCodeControl.markAsTouched();
    afterNextRender(() => showField(field), { injector: this.injector });
  }

  protected removeGiftCode(usage: GiftCodeUsage): void {
    if (this.isRemovingGiftCode()) return;
    this.isRemovingGiftCode.set(true);
    this.giftCodes
      .removeGiftCode(usage)
      .pipe(finalize(() => this.isRemovingGiftCode.set(false)))
      .subscribe({
        next: () => this.refreshCart(),
        error: async (failure: unknown) => {
          await this.refetchCart();
          // If only the answer was lost, the code is gone.
          const isThere = this.giftCodeUsages().some(({ id }) => id === usage.id);
          if (isThere) this.alerts.show(failure);
        },
      });
  }

  /** Orders a free cart. Other carts go to the payment step. */
  protected submitFreeCart(): void {
    const cart = this.cart();
    if (!cart || this.isBusy()) return;
    if (!this.amountDue().isFree) {
      this.goToPayment();
      return;
    }
    this.isConfirming.set(true);
    const order$ = defer(() => this.isOutdated(cart)).pipe(
      switchMap((isOutdated) =>
        isOutdated ? EMPTY : this.orders.place(cart, this.payments.submitFreeCart()),
      ),
    );
    // The dialog opens even if the member has left the page.
    order$.subscribe({
      next: () => {
        this.store.dispatch(GetCart());
        this.templates
          .openModal('freeCartModal', { panelClass: 'free_cart_modal' })
          .afterClosed()
          .subscribe(() => {
            void this.memory.tell(cart.id, 'ordered');
            void this.router.navigateByUrl('/account/orders');
          });
      },
      error: (failure: unknown) => {
        this.isConfirming.set(false);
        if (failure instanceof OrderUnknown) {
          this.alerts.error('ZELBO.cart.payment.order_unknown');
          return;
        }
        const { text, params, state } = refusalOf(failure, this.texts);
        const reason = translateText(this.translations, text, params);
        if (answerOf(failure)?.message_code === FEE_REFUSED) {
          this.alerts.show(reason);
          if (!this.destroyRef.destroyed) {
            void this.router.navigateByUrl('/quvo-cart/delivery', { state });
          }
          return;
        }
        const key = 'ZELBO.cart.summary.errors.submit_free_cart';
        const words = translateText(this.translations, key);
        this.alerts.error(text === UNKNOWN_FAILURE ? words : `${words} ${reason}`);
      },
    });
  }

  /** Another device may have changed the cart. That is shown before anything is ordered. */
  private async isOutdated(shown: Cart): Promise<boolean> {
    if (await this.orders.wasOrdered(shown)) return false;
    await this.orders.refresh();
    if (!this.destroyRef.destroyed && !this.router.currentNavigation()) {
      const page = pageOfChange(shown, this.cart() ?? shown);
      if (!page) return false;
      this.alerts.show('ZELBO.cart.payment.changed', ON_TOP);
      // Disables the button: a second tap must not order what the member has not read.
      this.form.reset();
      await this.router.navigateByUrl(page);
    }
    this.isConfirming.set(false);
    return true;
  }

  /** For views with the reward points button. */
  protected onBurnConsentGiven(hasAgreed: boolean): void {
    if (!hasAgreed) return;
    if (this.cartType === CartType.Quvo) this.submitFreeCart();
    else this.goTo('payment');
  }
}
