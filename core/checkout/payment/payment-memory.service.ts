import { inject, Injectable } from '@angular/core';
import type { Cart } from '../../cart/cart.model';
import { StorageService } from '../../device/storage.service';
import { AuthenticationService } from '../../session/authentication.service';

const LEFT = 'leftPayment';
const ORDERED = 'orderedCart';
const BURNED = 'burnedCart';
const BURNING = 'burningCart';
/** Milliseconds. After a day, a payment without an outcome has failed. */
const LIFETIME = 24 * 60 * 60 * 1000;

interface LeftPayment {
  cartId: number;
  memberId: number | null;
  /** The cart was ordered without this payment. */
  isReplaced?: boolean;
}

interface OpenBurn {
  cart: string;
  /** Before the burn; null if it was unknown */
  balance: number | null;
}

/** Identifies a cart and its price: a changed cart costs other points. */
const pricedCart = ({ id, totalRewardPoints, total_global }: Cart) =>
  `${id}/${totalRewardPoints}/${total_global}`;

/** Keeps the state of a payment across reloads. If storage fails, nothing is remembered. */
@Injectable({ providedIn: 'root' })
export class PaymentMemoryService {
  private readonly authentication = inject(AuthenticationService);
  private readonly storage = inject(StorageService);

  /** The cart that this member left to pay, while the outcome is unknown. */
  async leftCart(): Promise<number | null> {
    return (await this.readOwn(LEFT))?.cartId ?? null;
  }

  /** The same, but null after `replace`. */
  async awaitedCart(): Promise<number | null> {
    const left = await this.readOwn(LEFT);
    return left && !left.isReplaced ? left.cartId : null;
  }

  /** The same for any member of this device. */
  async hasLeftCart(): Promise<boolean> {
    return (await this.read<LeftPayment>(LEFT)) !== null;
  }

  async leave({ id }: Cart): Promise<void> {
    await this.write<LeftPayment>(LEFT, { cartId: id, memberId: this.memberId });
  }

  /** This cart was ordered by transfer or gift code. Another window may still return from the payment page. */
  async replace({ id }: Cart): Promise<void> {
    const left = await this.readOwn(LEFT);
    if (left?.cartId === id) await this.write<LeftPayment>(LEFT, { ...left, isReplaced: true });
  }

  /** The outcome is known, or the member has signed out. */
  async settle(): Promise<void> {
    await this.remove(LEFT);
  }

  /** The cart whose order was sent without a card payment, if the page was left before the answer. */
  async orderedCart(): Promise<number | null> {
    return (await this.readOwn(ORDERED))?.cartId ?? null;
  }

  async startOrder({ id }: Cart): Promise<void> {
    await this.write<LeftPayment>(ORDERED, { cartId: id, memberId: this.memberId });
  }

  /** The member knows the outcome. */
  async endOrder(): Promise<void> {
    await this.remove(ORDERED);
  }

  /** Whether the points of this cart were taken by an earlier payment attempt. */
  async hasBurned(cart: Cart): Promise<boolean> {
    return (await this.read<string>(BURNED)) === pricedCart(cart);
  }

  async burn(cart: Cart): Promise<void> {
    await this.write(BURNED, pricedCart(cart));
    await this.remove(BURNING);
  }

  /** A burn whose answer was lost */
  async openBurn(cart: Cart): Promise<OpenBurn | null> {
    const open = await this.read<OpenBurn>(BURNING);
    return open?.cart === pricedCart(cart) ? open : null;
  }

  async startBurn(cart: Cart, balance: number | null): Promise<void> {
    await this.write<OpenBurn>(BURNING, { cart: pricedCart(cart), balance });
  }

  /** No points were taken. */
  async cancelBurn(): Promise<void> {
    await this.remove(BURNING);
  }

  private async readOwn(key: string): Promise<LeftPayment | null> {
    const left = await this.read<LeftPayment>(key);
    // After a reload, the member's record may still be missing.
    const isUnknown = !left?.memberId || !this.memberId;
    return isUnknown || left.memberId === this.memberId ? left : null;
  }

  private get memberId(): number | null {
    return this.authentication.user$.value?.id ?? null;
  }

  private read<T>(key: string): Promise<T | null> {
    return this.storage.getItem<T>(key).catch(() => null);
  }

  private async write<T>(key: string, value: T): Promise<void> {
    await this.storage.setItem(key, value, LIFETIME).catch(() => undefined);
  }

  private async remove(key: string): Promise<void> {
    await this.storage.removeItem(key).catch(() => undefined);
  }
}
