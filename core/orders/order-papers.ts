import { CartHistoricState } from '../checkout/cart-historic.model';
import { OrderType, type OrderV2 } from './order.model';

export interface OrderPapers {
  /** What the button for the invoice says; null where there is none to be had. */
  invoiceKey: string | null;
  /** Whether the e-tickets can be downloaded */
  hasTickets: boolean;
  /** What each line says as long as it is not paid or sent */
  lineKey: string | null;
}

const lineKeys: Partial<Record<CartHistoricState, string>> = {
  [CartHistoricState.Awaiting]: 'ZELBO.orders.detail.cta.is_awaiting_order',
  [CartHistoricState.OfflinePaymentAwaiting]: 'ZELBO.orders.detail.cta.is_awaiting',
  [CartHistoricState.OfflinePaymentCancelled]: 'ZELBO.orders.detail.cta.is_cancelled',
};

/** What the member can have of an order in its state. What the ticket shop has sold is paid. */
export function papersOf({ shop, state }: Pick<OrderV2, 'shop' | 'state'>): OrderPapers {
  const invoiceKey = 'ZELBO.orders.detail.cta.download_invoice';
  if (shop === OrderType.Vensa) return { invoiceKey, hasTickets: true, lineKey: null };
  return {
    invoiceKey:
      state === CartHistoricState.OfflinePaymentCancelled
        ? null
        : state === CartHistoricState.OfflinePaymentAwaiting
          ? 'ZELBO.orders.detail.cta.download_purchase_order'
          : invoiceKey,
    hasTickets: state === CartHistoricState.Processed,
    lineKey: lineKeys[state] ?? null,
  };
}
