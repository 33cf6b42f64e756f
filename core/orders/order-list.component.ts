import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, map, of } from 'rxjs';
import { CartHistoricState } from '../checkout/cart-historic.model';
import { pageRecord } from '../screens/page-record';
import { OrderV2Service } from './order-v2.service';
import { SavingsService } from './savings.service';

/** What the member has bought in both shops, the last order first. */
@Component({
  selector: 'core-account-order-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultAccountOrderListComponent {
  private readonly orders = inject(OrderV2Service);

  protected readonly cartHistoricStates = CartHistoricState;

  protected readonly ordersV2 = pageRecord({
    address$: of(null),
    load: () => this.orders.getOrders(),
  });

  /** In euros; undefined until it is known, and where it cannot be had. */
  protected readonly savings = toSignal(
    inject(SavingsService)
      .fetchTotalUserSavings()
      .pipe(
        map((total: number | null) => total ?? 0),
        catchError(() => EMPTY),
      ),
  );
}
