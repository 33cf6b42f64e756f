import { inject, Injectable } from '@angular/core';
import { StorageService } from '../device/storage.service';
import type { AuthenticatedUser } from './user.model';

/** A card that the API lets somebody register with. */
export interface CheckedCard {
  cardNumber: string;
  createToken: string;
}

/** Others may use this device: a registration that nobody ends is forgotten after a day. */
const LIFETIME = 24 * 60 * 60 * 1000;

/**
 * What the device keeps from a checked card, or a registration link, to the end of the registration.
 * All of it belongs to one newcomer: whoever comes next finds nothing of it.
 */
@Injectable({ providedIn: 'root' })
export class RegistrationStartService {
  private readonly storage = inject(StorageService);

  async begin({ cardNumber, createToken }: CheckedCard): Promise<void> {
    await this.storage.removeItem('registerUser');
    // The registration opens only for who has both.
    await Promise.all([
      this.storage.setItem('cardNumber', cardNumber, LIFETIME),
      this.storage.setItem('createToken', createToken, LIFETIME),
    ]);
  }

  /** Null without a card, and on a device that keeps nothing. */
  async getCard(): Promise<CheckedCard | null> {
    const [cardNumber, createToken] = await Promise.all([
      this.read<string>('cardNumber'),
      this.read<string>('createToken'),
    ]);
    return cardNumber && createToken ? { cardNumber, createToken } : null;
  }

  /** What is known of the newcomer already, for a page that is loaded anew. */
  async keepRecord(record: AuthenticatedUser): Promise<void> {
    await this.storage.setItem('registerUser', record, LIFETIME).catch(() => undefined);
  }

  getRecord(): Promise<AuthenticatedUser | null> {
    return this.read<AuthenticatedUser>('registerUser');
  }

  /** The token of a link that signs nobody in before they have completed their account. */
  async keepLinkToken(jwt: string): Promise<void> {
    await this.storage.setItem('linkToken', jwt, LIFETIME).catch(() => undefined);
  }

  getLinkToken(): Promise<string | null> {
    return this.read<string>('linkToken');
  }

  async forget(): Promise<void> {
    const items = ['cardNumber', 'createToken', 'registerUser', 'linkToken'];
    await Promise.all(items.map((key) => this.storage.removeItem(key).catch(() => undefined)));
  }

  private read<Value>(key: string): Promise<Value | null> {
    return this.storage.getItem<Value>(key).catch(() => null);
  }
}
