import { inject, Injectable } from '@angular/core';
import { openDeviceEntries } from './device-entries';
import { ENVIRONMENT } from '../programme/environment';

const DEFAULT_LIFETIME = 365 * 24 * 60 * 60 * 1000;

/** An item read back with what is left of its lifetime. */
export interface CachedItem<T> {
  data: T | null;
  expired: boolean;
  expires: Date;
  expiresIn: number;
  hasData: boolean;
}

/**
 * The only store that outlives the page. Every item has a lifetime and is kept as two entries, its
 * value under key + "_data" and its end under key + "_expiry". Expired items go when they are read.
 */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private readonly entries = openDeviceEntries(inject(ENVIRONMENT).appName);

  /** Counts the writes, so that no read removes what was written while it ran. */
  private writes = 0;

  async getItem<T>(key: string): Promise<T | null> {
    return (await this.getCachedItem<T>(key)).data;
  }

  async getCachedItem<T>(key: string): Promise<CachedItem<T>> {
    const writes = this.writes;
    const [data, expiry] = await (await this.entries).get([`${key}_data`, `${key}_expiry`]);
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

  /** `lifetime` in milliseconds; each write starts it anew. */
  async setItem<T>(key: string, data: T, lifetime = DEFAULT_LIFETIME): Promise<T> {
    this.writes++;
    await (
      await this.entries
    ).set({ [`${key}_data`]: data, [`${key}_expiry`]: Date.now() + lifetime });
    return data;
  }

  async removeItem(key: string): Promise<void> {
    await (await this.entries).delete([`${key}_data`, `${key}_expiry`]);
  }

  /** Names of the raw entries, two an item, expired ones included. */
  async keys(): Promise<string[]> {
    return (await this.entries).keys();
  }

  async clear(): Promise<void> {
    await (await this.entries).clear();
  }
}
