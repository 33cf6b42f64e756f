import { inject, Injectable } from '@angular/core';
import localforage from 'localforage';
import { ENVIRONMENT } from './environment';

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
  private readonly appName = inject(ENVIRONMENT).appName;

  private readonly store = localforage.createInstance({
    driver: [localforage.INDEXEDDB, localforage.WEBSQL, localforage.LOCALSTORAGE],
    name: this.appName,
    storeName: this.appName,
    version: 1,
    size: 4980736,
  });

  /** Counts the writes, so that no read removes what was written while it ran. */
  private writes = 0;

  async getItem<T>(key: string): Promise<T | null> {
    return (await this.getCachedItem<T>(key)).data;
  }

  async getCachedItem<T>(key: string): Promise<CachedItem<T>> {
    const writes = this.writes;
    const [data, expiry] = await Promise.all([
      this.store.getItem<T>(`${key}_data`),
      this.store.getItem<unknown>(`${key}_expiry`),
    ]);
    const now = Date.now();
    const end = typeof expiry === 'number' ? expiry : 0;
    if (end <= now) {
      if (writes === this.writes) await this.removeItem(key);
      return { data: null, expired: true, expires: new Date(now), expiresIn: 0, hasData: false };
    }
    return {
      data,
      expired: false,
      expires: new Date(end),
      expiresIn: end - now,
      hasData: data !== null,
    };
  }

  /** `lifetime` in milliseconds; each write starts it anew. */
  async setItem<T>(key: string, data: T, lifetime = DEFAULT_LIFETIME): Promise<T> {
    this.writes++;
    await Promise.all([
      this.store.setItem(`${key}_data`, data),
      this.store.setItem(`${key}_expiry`, Date.now() + lifetime),
    ]);
    return data;
  }

  async removeItem(key: string): Promise<void> {
    await Promise.all([
      this.store.removeItem(`${key}_data`),
      this.store.removeItem(`${key}_expiry`),
    ]);
  }

  /** Names of the raw entries, two an item, expired ones included. */
  keys(): Promise<string[]> {
    return this.store.keys();
  }

  /** Name of the raw entry at that position. */
  key(index: number): Promise<string> {
    return this.store.key(index);
  }

  /** Number of raw entries. */
  length(): Promise<number> {
    return this.store.length();
  }

  clear(): Promise<void> {
    return this.store.clear();
  }

  /** Resolves once the device's engine has been chosen. */
  ready(): Promise<void> {
    return this.store.ready();
  }

  supports(engine: string): boolean {
    return this.store.supports(engine);
  }
}
