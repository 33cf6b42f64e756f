import { inject, Injectable } from '@angular/core';
import type { Cart } from '../../cart/cart.model';
import { StorageService } from '../../device/storage.service';
import { AuthenticationService } from '../../session/authentication.service';
import { readFormerPayment } from './former-payment';
import {
  afterOrderEvent,
  afterPointsEvent,
  isPaying,
  isSent,
  type OrderEvent,
  type PaymentRecord,
  type PointsEvent,
} from './payment-record';

const KEY = 'payments';
/** Milliseconds. After a day, an order without an outcome has probably failed. */
const LIFETIME = 24 * 60 * 60 * 1000;

interface StoredRecord extends PaymentRecord {
  memberId: number | null;
}

/** No page speaks of the order any more. If it was sent, the API is asked about it before another payment. */
const withoutNews = (record: StoredRecord): StoredRecord => ({
  ...record,
  order: isSent(record) ? 'sent-before' : 'open',
});

/**
 * Keeps the payment of each member of this device across reloads and sign-outs. If storage fails, nothing is
 * remembered.
 */
@Injectable({ providedIn: 'root' })
export class PaymentMemoryService {
  private readonly authentication = inject(AuthenticationService);
  private readonly storage = inject(StorageService);
  private lastChange: Promise<void> = Promise.resolve();

  /** Null if this member has paid nothing on this device. */
  async read(): Promise<PaymentRecord | null> {
    return this.own(await this.readAll());
  }

  /** The cart that this member left to pay by card, also if the outcome is known */
  async cardCart(): Promise<number | null> {
    const record = await this.read();
    const isByCard = record && (isPaying(record) || record.order === 'decided');
    return isByCard ? record.cartId : null;
  }

  /** Whether any member of this device left to pay by card, and does not know the outcome */
  async hasOpenCardPayment(): Promise<boolean> {
    return (await this.readAll()).some(isPaying);
  }

  tell(cartId: number, event: OrderEvent): Promise<void> {
    return this.change((record) => afterOrderEvent(record, cartId, event));
  }

  /** `balance`: the member's points before these are asked for */
  tellPoints(cart: Cart, event: PointsEvent, balance?: number): Promise<void> {
    return this.change((record) => afterPointsEvent(record, cart, event, balance));
  }

  /** The next member must not learn of an open payment. Points that were taken stay taken. */
  forgetOrders(): Promise<void> {
    return this.write((records) => records.map(withoutNews));
  }

  private change(next: (record: PaymentRecord | null) => PaymentRecord | null): Promise<void> {
    return this.write((records) => {
      const own = this.own(records);
      const changed = next(own);
      if (!changed || changed === own) return records;
      const others = records.filter((record) => record !== own);
      // The session may have just ended.
      const owner = changed.cartId === own?.cartId ? own.memberId : null;
      return [...others, { ...changed, memberId: this.memberId ?? owner }];
    });
  }

  /** After a reload, the member's record may still be missing: the latest payment is taken for theirs. */
  private own(records: readonly StoredRecord[]): StoredRecord | null {
    const me = this.memberId;
    const isOwn = ({ memberId }: StoredRecord) => !me || !memberId || memberId === me;
    return records.filter(isOwn).at(-1) ?? null;
  }

  private get memberId(): number | null {
    return this.authentication.user$.value?.id ?? null;
  }

  /** Changes wait for each other, or one would undo the other. */
  private write(change: (records: StoredRecord[]) => StoredRecord[]): Promise<void> {
    this.lastChange = this.lastChange.then(async () => {
      const records = await this.readStored();
      const changed = change(records);
      if (changed !== records) await this.storage.setItem(KEY, changed).catch(() => undefined);
    });
    return this.lastChange;
  }

  private async readAll(): Promise<StoredRecord[]> {
    await this.lastChange;
    return this.readStored();
  }

  private async readStored(): Promise<StoredRecord[]> {
    const records = await this.storage.getItem<StoredRecord[]>(KEY).catch(() => []);
    const former = records ? null : await readFormerPayment(this.storage);
    const isOver = ({ since }: StoredRecord) => Date.now() - since > LIFETIME;
    return (records ?? (former ? [former] : [])).map((record) =>
      isOver(record) ? withoutNews(record) : record,
    );
  }
}
