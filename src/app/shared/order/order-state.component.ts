/*
 * Maps the state of an order to a badge through a template switch without a default case, so a
 * state that has no case renders nothing and the parent need not check first.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CartHistoricState } from '@core/checkout/cart-historic.model';
import { TextDirective } from '@core/editors/text.directive';
import { BadgeComponent } from '../badge/badge.component';

/** Marks orders with a pending or cancelled bank transfer. Empty for others. */
@Component({
  selector: 'app-order-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BadgeComponent, TextDirective],
  template: `
    @switch (state()) {
      @case (states.OfflinePaymentAwaiting) {
        <app-badge tone="deadline" coreText="ZELBO.orders.list.status.offline_awaiting" />
      }
      @case (states.OfflinePaymentCancelled) {
        <app-badge tone="error" coreText="ZELBO.orders.list.status.offline_cancelled" />
      }
    }
  `,
})
export class OrderStateComponent {
  /**
   * Required, so a parent that leaves it out fails to compile.
   */
  readonly state = input.required<CartHistoricState>();

  protected readonly states = CartHistoricState;
}
