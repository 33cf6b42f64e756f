import { inject, Injectable } from '@angular/core';
import { StorageService } from '../device/storage.service';
import type { AuthenticatedUser } from './user.model';

/** A card with which a visitor can register */
export interface CheckedCard {
  cardNumber: string;
  createToken: string;
}

/** Unfinished registrations expire after a day: devices may be shared. */
const LIFETIME = 24 * 60 * 60 * 1000;

/** Stores a registration from the card check or link to its end. A new registration replaces it. */
@Injectable({ providedIn: 'root' })
export class RegistrationStartService {
  private readonly storage = inject(StorageService);

  async begin({ cardNumber, createToken }: CheckedCard): Promise<void> {
    await this.storage.removeItem('registerUser');
    // Both are needed to register.
    await Promise.all([
      this.storage.setItem('cardNumber', cardNumber, LIFETIME),
      this.storage.setItem('createToken', createToken, LIFETIME),
    ]);
  }

  /** Null if there is none, or if storage fails */
  async getCard(): Promise<CheckedCard | null> {
    const [cardNumber, createToken] = await Promise.all([
      this.read<string>('cardNumber'),
      this.read<string>('createToken'),
    ]);
    return cardNumber && createToken ? { cardNumber, createToken } : null;
  }

  /** Prefills the form after a reload. */
  async keepRecord(record: AuthenticatedUser): Promise<void> {
    await this.storage.setItem('registerUser', record, LIFETIME).catch(() => undefined);
  }

  getRecord(): Promise<AuthenticatedUser | null> {
    return this.read<AuthenticatedUser>('registerUser');
  }

  /** Stores the token of a link whose member must first complete the account. */
  async beginWithLink(jwt: string): Promise<void> {
    // Stored before the rest is removed: the page may be reloaded at any time.
    await this.storage.setItem('linkToken', jwt, LIFETIME).catch(() => undefined);
    await this.remove('cardNumber', 'createToken', 'registerUser');
  }

  getLinkToken(): Promise<string | null> {
    return this.read<string>('linkToken');
  }

  forget(): Promise<void> {
    return this.remove('cardNumber', 'createToken', 'registerUser', 'linkToken');
  }

  private async remove(...items: string[]): Promise<void> {
    await Promise.all(items.map((key) => this.storage.removeItem(key).catch(() => undefined)));
  }

  private read<Value>(key: string): Promise<Value | null> {
    return this.storage.getItem<Value>(key).catch(() => null);
  }
}
