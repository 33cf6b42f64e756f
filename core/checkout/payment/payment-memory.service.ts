import { inject, Injectable } from '@angular/core';
import type { Cart } from '../../cart/cart.model';
import { StorageService } from '../../device/storage.service';

const LEFT = 'leftPayment';
const BURNED = 'burnedCart';
/** A bank that has not decided after a day never will. */
const LIFETIME = 24 * 60 * 60 * 1000;

/** A cart as it was when its points were taken: one that has changed since costs other points. */
const burnOf = ({ id, totalRewardPoints, total_global }: Cart) =>
  `${id}/${totalRewardPoints}/${total_global}`;

/**
 * What must not be forgotten while the member is on the payment page of another site. A device that keeps
 * nothing knows of nothing.
 */
@Injectable({ providedIn: 'root' })
export class PaymentMemoryService {
  private readonly storage = inject(StorageService);

  /** The cart for which the member has left, as long as nobody knows how it ended. */
  async leftCart(): Promise<number | null> {
    return this.read<number>(LEFT);
  }

  async leave({ id }: Cart): Promise<void> {
    await this.write(LEFT, id);
  }

  /** It is known how the payment ended. */
  async settle(): Promise<void> {
    await this.storage.removeItem(LEFT).catch(() => undefined);
  }

  /** Points are taken once for a cart, however often its payment is tried. */
  async hasBurned(cart: Cart): Promise<boolean> {
    return (await this.read<string>(BURNED)) === burnOf(cart);
  }

  async burn(cart: Cart): Promise<void> {
    await this.write(BURNED, burnOf(cart));
  }

  private read<T>(key: string): Promise<T | null> {
    return this.storage.getItem<T>(key).catch(() => null);
  }

  private async write(key: string, value: unknown): Promise<void> {
    await this.storage.setItem(key, value, LIFETIME).catch(() => undefined);
  }
}
