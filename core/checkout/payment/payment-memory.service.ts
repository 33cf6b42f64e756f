import { inject, Injectable } from '@angular/core';
import type { Cart } from '../../cart/cart.model';
import { StorageService } from '../../device/storage.service';
import { AuthenticationService } from '../../session/authentication.service';

const LEFT = 'leftPayment';
const BURNED = 'burnedCart';
const BURNING = 'burningCart';
/** In milliseconds. A bank that has not decided after a day never will. */
const LIFETIME = 24 * 60 * 60 * 1000;

interface LeftPayment {
  cartId: number;
  memberId: number | null;
}

interface OpenBurn {
  cart: string;
  balance: number;
}

/** A cart at its present price: after a change it costs other points. */
const pricedCart = ({ id, totalRewardPoints, total_global }: Cart) =>
  `${id}/${totalRewardPoints}/${total_global}`;

/** Keeps on the device what a payment needs after a reload. If storage fails, all answers are "no". */
@Injectable({ providedIn: 'root' })
export class PaymentMemoryService {
  private readonly authentication = inject(AuthenticationService);
  private readonly storage = inject(StorageService);

  /** The cart for which this member went to the payment page, while the outcome is unknown. */
  async leftCart(): Promise<number | null> {
    const left = await this.read<LeftPayment>(LEFT);
    return left?.memberId === this.memberId ? left.cartId : null;
  }

  /** Whether anybody left for the payment page on this device and the outcome is unknown. */
  async hasLeftCart(): Promise<boolean> {
    return (await this.read<LeftPayment>(LEFT)) !== null;
  }

  async leave({ id }: Cart): Promise<void> {
    await this.write<LeftPayment>(LEFT, { cartId: id, memberId: this.memberId });
  }

  /** The outcome is known, or the member has signed out. */
  async settle(): Promise<void> {
    await this.remove(LEFT);
  }

  /** Points are taken once for a cart, however often its payment is tried. */
  async hasBurned(cart: Cart): Promise<boolean> {
    return (await this.read<string>(BURNED)) === pricedCart(cart);
  }

  async burn(cart: Cart): Promise<void> {
    await this.write(BURNED, pricedCart(cart));
    await this.remove(BURNING);
  }

  /** The balance before a burn whose answer never came. */
  async balanceBeforeBurn(cart: Cart): Promise<number | null> {
    const open = await this.read<OpenBurn>(BURNING);
    return open?.cart === pricedCart(cart) ? open.balance : null;
  }

  async startBurn(cart: Cart, balance: number): Promise<void> {
    await this.write<OpenBurn>(BURNING, { cart: pricedCart(cart), balance });
  }

  /** No points were taken. */
  async cancelBurn(): Promise<void> {
    await this.remove(BURNING);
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
