import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { filter } from 'rxjs';
import { ENVIRONMENT } from '../../programme/environment';
import { leftToPay, OfflinePaymentType } from '../cart-historic.model';
import { PaymentService } from '../payment.service';

/** Says how to pay an order by transfer or by cheque. */
@Component({
  selector: 'core-offline-payment-confirmation',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultOfflinePaymentConfirmationComponent {
  private readonly orders$ = inject(PaymentService).cartHistoricSubject$;

  protected readonly offlinePaymentTypeEnum = OfflinePaymentType;
  protected readonly payee = inject(ENVIRONMENT).payee;
  protected readonly paymentDate = new Date();

  /** The order goes with a sign-out. What is on the page stays until the page goes too. */
  protected readonly cartHistoric = toSignal(this.orders$.pipe(filter((order) => order !== null)));
  protected readonly offlinePaymentType = computed(
    () => this.cartHistoric()?.offline_payment_type ?? undefined,
  );
  /** In euros */
  protected readonly amount = computed(() => {
    const { total_global: total, gift_code_usages: codes } = this.cartHistoric() ?? {};
    return total === undefined ? null : leftToPay(total, codes);
  });

  constructor() {
    // After a reload, for instance: orders have a page of their own.
    if (!this.orders$.value) void inject(Router).navigateByUrl('/home-connected');
  }
}
