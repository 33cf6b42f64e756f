import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { filter } from 'rxjs';
import { ENVIRONMENT } from '../../programme/environment';
import { leftToPay, OfflinePaymentType } from '../cart-historic.model';
import { PaymentService } from '../payment.service';

/** Instructions to pay an order by transfer or cheque. */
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

  /** Keeps the order on screen after a sign-out, until the page closes. */
  protected readonly cartHistoric = toSignal(this.orders$.pipe(filter((order) => order !== null)));
  /** Members of this client only choose transfers, so an order without a kind is one. */
  protected readonly offlinePaymentType = computed(
    () => this.cartHistoric()?.offline_payment_type ?? OfflinePaymentType.TRANSFER,
  );
  /** In euros; null if the order does not tell */
  protected readonly amount = computed(() => {
    const { total_global: total, gift_code_usages: codes } = this.cartHistoric() ?? {};
    return typeof total === 'number' ? leftToPay(total, codes) : null;
  });

  constructor() {
    // After a reload there is no order in memory.
    if (!this.orders$.value) void inject(Router).navigateByUrl('/home-connected');
  }
}
