/*
 * Loads the order list and the member's total savings as two separate requests, so the list does
 * not wait for the savings. A failed savings request ends without a value, because `toSignal`
 * would otherwise throw the error at whoever reads the signal.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, of } from 'rxjs';
import { CartHistoricState } from '../checkout/cart-historic.model';
import { pageRecord } from '../screens/page-record';
import { OrderV2Service } from './order-v2.service';
import { SavingsService } from './savings.service';

/** The member's orders in both shops, the latest first. */
@Component({
  selector: 'core-account-order-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultAccountOrderListComponent {
  private readonly orders = inject(OrderV2Service);

  protected readonly cartHistoricStates = CartHistoricState;

  /**
   * The list depends on no route parameter, so a single null serves as the address and `load`
   * ignores it.
   */
  protected readonly ordersV2 = pageRecord({
    address$: of(null),
    load: () => this.orders.getOrders(),
  });

  /** In euros; undefined while loading and after a failure */
  protected readonly savings = toSignal(
    inject(SavingsService)
      .fetchTotalUserSavings()
      .pipe(catchError(() => EMPTY)),
  );
}
