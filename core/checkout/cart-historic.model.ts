import { toCents, toEuros } from '../programme/money';

/** The API does not use 2 and 3. */
export enum CartHistoricState {
  Awaiting = 0,
  Processed = 1,
  ToRefund = 4,
  /** Waits for a cheque or a transfer */
  OfflinePaymentAwaiting = 5,
  OfflinePaymentCancelled = 6,
}

export enum OfflinePaymentType {
  CHECK = 0,
  TRANSFER = 1,
}

/** An order of the main shop. */
export interface CartHistoric {
  id: number;
  /** Order number, also the message of a transfer */
  reference?: string;
  state?: CartHistoricState;
  offline_payment_type?: OfflinePaymentType | null;
  /** With fees, before gift codes */
  total_global?: number;
  gift_code_usages?: UsedGiftCode[] | null;
}

export interface UsedGiftCode {
  gift_code: { code?: string; value: number };
}

/** Order total minus gift codes, in euros, never below 0. */
export function leftToPay(total: number, codes: readonly UsedGiftCode[] | null = []): number {
  const given = (codes ?? []).reduce(
    (sum, { gift_code }) => sum + (toCents(gift_code.value) ?? 0),
    0,
  );
  return toEuros(Math.max((toCents(total) ?? 0) - given, 0));
}
