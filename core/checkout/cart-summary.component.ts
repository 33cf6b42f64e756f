import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  signal,
} from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { catchError, finalize } from 'rxjs';
import { answerOf, isVerdict, UNKNOWN_FAILURE } from '../api/api-answer';
import { FailureText } from '../api/failure-text';
import { GetCart, GetCartSuccess } from '../cart/cart.actions';
import { CartType, type GiftCodeUsage } from '../cart/cart.model';
import { formSending } from '../forms/form-sending';
import { NativeShellService } from '../native/native-shell.service';
import { translateText } from '../screens/alerts/alert-message';
import { AlertService } from '../screens/alerts/alert.service';
import { TemplateService } from '../screens/template.service';
import { selectAmountDue } from './amount-due';
import { CartOrderService, OrderUnknown } from './cart-order.service';
import { CheckoutStep } from './checkout-step';
import { GiftCodeService } from './gift-code.service';
import { PaymentService } from './payment.service';
import { PaymentMemoryService } from './payment/payment-memory.service';
import { FEE_REFUSED, refusalOf } from './payment/payment-refusals';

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
  private readonly giftCodes = inject(GiftCodeService);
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
  protected readonly giftCodeUsages = computed(() => this.cart()?.giftCodeUsages ?? []);
  protected readonly takesGiftCodes = this.cartType === CartType.Quvo;
  /** A code that is not cumulative excludes others. */
  protected readonly isGiftCodeOk = computed(() =>
    this.giftCodeUsages().every(({ giftCode }) => giftCode?.cumulative),
  );
  protected readonly giftCodeControl = new FormControl('', { nonNullable: true });
  protected readonly giftCodeSending = formSending();
  protected readonly isRemovingGiftCode = signal(false);

  /** Stays true after an order, so that the cart is not ordered twice. */
  protected readonly isConfirming = signal(false);

  protected submitGiftCode(): void {
    const code = this.giftCodeControl.value;
    // A second press, after the code was applied and the field emptied
    const isRepeated = !code && this.giftCodeUsages().length > 0;
    if (!this.isGiftCodeOk() || isRepeated) return;
    const say = (key: string) => this.translations.instant(key, { code }) as string;
    void this.giftCodeSending.send(
      this.giftCodeControl,
      (token) =>
        this.giftCodes
          .submitGiftCode(code, token)
          .pipe(catchError((failure: unknown) => this.lookForGiftCode(failure, code))),
      {
        captcha: true,
        reason: (answer) =>
          say(this.texts.reason(answer) ?? 'ZELBO.cart.summary.errors.unknown_error_gift_code'),
        done: async () => {
          // At the bottom, the alert would cover the total and the button.
          this.alerts.success(say('ZELBO.cart.summary.gift_code.successful_application'), {
            verticalPosition: 'top',
          });
          this.giftCodeControl.reset();
          // Without the cart, the total on the page would be wrong.
          if (!(await this.refetchCart())) this.store.dispatch(GetCart());
        },
      },
    );
  }

  /** If the answer was lost, the cart tells whether the code was applied. */
  private async lookForGiftCode(failure: unknown, code: string): Promise<null> {
    const hasCode = () => this.giftCodeUsages().some(({ giftCode }) => isSameCode(giftCode, code));
    const hadCode = hasCode();
    const refetched = this.refetchCart();
    if (isVerdict(failure)) throw failure;
    await refetched;
    if (hadCode || !hasCode()) throw failure;
    return null;
  }

  /** Returns false, and keeps the shown cart, if it cannot be fetched. */
  private async refetchCart(): Promise<boolean> {
    const cart = await this.orders.fetchCurrent();
    if (cart !== undefined) this.store.dispatch(GetCartSuccess(cart));
    return cart !== undefined;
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
    if (!cart || this.isConfirming()) return;
    if (!this.amountDue().isFree) {
      this.goTo('payment');
      return;
    }
    this.isConfirming.set(true);
    // The dialog opens even if the member has left the page.
    this.orders.place(cart, this.payments.submitFreeCart()).subscribe({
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

  /** For views with the reward points button. */
  protected onBurnConsentGiven(hasAgreed: boolean): void {
    if (!hasAgreed) return;
    if (this.cartType === CartType.Quvo) this.submitFreeCart();
    else this.goTo('payment');
  }
}
