import { toCents, toEuros } from '../programme/money';

/** How far an order is. There is no 2 and no 3. */
export enum CartHistoricState {
  Awaiting = 0,
  Processed = 1,
  ToRefund = 4,
  /** By cheque or transfer, and the money has not come yet */
  OfflinePaymentAwaiting = 5,
  OfflinePaymentCancelled = 6,
}

export enum OfflinePaymentType {
  CHECK = 0,
  TRANSFER = 1,
}

/** The order that a cart of the main shop has become. */
export interface CartHistoric {
  id: number;
  /** What members call the order by, and banks the transfer */
  reference?: string;
  state?: CartHistoricState;
  offline_payment_type?: OfflinePaymentType | null;
  /** Fees included, before gift codes */
  total_global?: number;
  gift_code_usages?: UsedGiftCode[] | null;
}

export interface UsedGiftCode {
  gift_code: { code?: string; value: number };
}

/** What gift codes leave of an order's total, in euros: codes may be worth more than it. */
export function leftToPay(total: number, codes: readonly UsedGiftCode[] | null = []): number {
  const given = (codes ?? []).reduce(
    (sum, { gift_code }) => sum + (toCents(gift_code.value) ?? 0),
    0,
  );
  return toEuros(Math.max((toCents(total) ?? 0) - given, 0));
}
