import { inject, Injectable } from '@angular/core';
import { DeviceEntries } from './device-entries';
import { ENVIRONMENT } from '../programme/environment';

const DEFAULT_LIFETIME = 365 * 24 * 60 * 60 * 1000;

/** An item with its remaining lifetime. */
export interface CachedItem<T> {
  data: T | null;
  expired: boolean;
  expires: Date;
  expiresIn: number;
  hasData: boolean;
}

/**
 * Persistent storage. Each item has a lifetime and two entries: its value under key + "_data", its
 * expiry under key + "_expiry". Expired items are deleted when read.
 */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private readonly entries = new DeviceEntries(inject(ENVIRONMENT).appName);

  /** Number of writes: a read must not delete an item that was written meanwhile. */
  private writes = 0;

  /** Whether the stored items are out of reach, because the device does not answer. */
  get isSilent(): boolean {
    return this.entries.isSilent;
  }

  /** Whether this page cannot read the stored items. The next page may. */
  get isOutOfReach(): boolean {
    return this.entries.isSilent || this.entries.isOff;
  }

  async getItem<T>(key: string): Promise<T | null> {
    return (await this.getCachedItem<T>(key)).data;
  }

  async getCachedItem<T>(key: string): Promise<CachedItem<T>> {
    const writes = this.writes;
    const [data, expiry] = await this.entries.get([`${key}_data`, `${key}_expiry`]);
    const now = Date.now();
    const end = typeof expiry === 'number' ? expiry : 0;
    if (end <= now) {
      const isThere = data !== undefined || expiry !== undefined;
      if (isThere && writes === this.writes) await this.removeItem(key);
      return { data: null, expired: true, expires: new Date(now), expiresIn: 0, hasData: false };
    }
    return {
      data: (data ?? null) as T | null,
      expired: false,
      expires: new Date(end),
      expiresIn: end - now,
      hasData: data !== undefined && data !== null,
    };
  }

  /** `lifetime` in milliseconds, restarted by each write */
  async setItem<T>(key: string, data: T, lifetime = DEFAULT_LIFETIME): Promise<T> {
    this.writes++;
    await this.entries.set({ [`${key}_data`]: data, [`${key}_expiry`]: Date.now() + lifetime });
    return data;
  }

  async removeItem(key: string): Promise<void> {
    await this.entries.set({ [`${key}_data`]: undefined, [`${key}_expiry`]: undefined });
  }

  /** Raw entry names: two per item, including expired items. */
  async keys(): Promise<string[]> {
    return this.entries.keys();
  }

  async clear(): Promise<void> {
    const keys = await this.entries.keys();
    await this.entries.set(Object.fromEntries(keys.map((key) => [key, undefined])));
  }
}
