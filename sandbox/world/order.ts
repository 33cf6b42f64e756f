import type { Address } from './addresses';

export type Shop = 'quvo' | 'vensa';

export interface OrderLine {
  readonly id: number;
  readonly productId: number;
  readonly name: Readonly<Record<'fr' | 'nl', string>>;
  readonly quantity: number;
  /** Per piece, in cents. */
  readonly price: number;
  readonly isTicket: boolean;
  /** Holders and days of the tickets. */
  readonly notes: readonly string[];
}

/** An order of either shop, with the prices of its day in cents. */
export interface Order {
  readonly id: number;
  readonly shop: Shop;
  readonly memberId: number;
  /** A cart becomes one order at most. */
  readonly cartId: number;
  readonly placedAt: Date;
  readonly lines: readonly OrderLine[];
  readonly productsTotal: number;
  readonly saved: number;
  readonly management: number;
  readonly delivery: number;
  readonly giftCodes: readonly { readonly code: string; readonly value: number }[];
  readonly total: number;
  readonly points: number;
  readonly deliveryAddress?: Address;
  readonly billingAddress?: Address;
  readonly isTransfer: boolean;
  state: number;
}
