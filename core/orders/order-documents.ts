import { CartHistoricState } from '../checkout/cart-historic.model';
import { OrderType, type OrderV2 } from './order.model';

export interface OrderDocuments {
  /** Text key of the invoice button; null without an invoice */
  invoiceKey: string | null;
  hasTickets: boolean;
  /** Text key of the note on each line, such as "we are waiting for your transfer" */
  lineKey: string | null;
}

const lineKeys: Partial<Record<CartHistoricState, string>> = {
  [CartHistoricState.Awaiting]: 'ZELBO.orders.detail.cta.is_awaiting_order',
  [CartHistoricState.OfflinePaymentAwaiting]: 'ZELBO.orders.detail.cta.is_awaiting',
  [CartHistoricState.OfflinePaymentCancelled]: 'ZELBO.orders.detail.cta.is_cancelled',
};

/** The documents of an order, by its state. Orders of the ticket shop are always paid. */
export function documentsOf({ shop, state }: Pick<OrderV2, 'shop' | 'state'>): OrderDocuments {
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
