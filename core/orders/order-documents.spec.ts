/*
 * Checks `documentsOf` row by row; the numbers are raw `CartHistoricState` values, and the two
 * ticket-shop rows show that the state makes no difference there.
 */
import { documentsOf } from './order-documents';

const cta = 'ZELBO.orders.detail.cta.';

describe('documents of an order', () => {
  it.each([
    ['quvo', 0, 'download_invoice', false, 'is_awaiting_order'],
    ['quvo', 1, 'download_invoice', true, null],
    ['quvo', 4, 'download_invoice', false, null],
    ['quvo', 5, 'download_purchase_order', false, 'is_awaiting'],
    ['quvo', 6, null, false, 'is_cancelled'],
    ['vensa', 0, 'download_invoice', true, null],
    ['vensa', 6, 'download_invoice', true, null],
  ] as const)('%s in state %s', (shop, state, invoice, hasTickets, line) => {
    // `&&` keeps a null key null instead of joining it to the prefix.
    expect(documentsOf({ shop, state })).toEqual({
      invoiceKey: invoice && cta + invoice,
      hasTickets,
      lineKey: line && cta + line,
    });
  });
});
