import type { StorageService } from '../startup/storage.service';

/** The device's store for unit tests: it holds what it is given, and the lifetimes asked for. */
export class MemoryStorage implements Pick<StorageService, 'getItem' | 'setItem' | 'removeItem'> {
  readonly items = new Map<string, unknown>();
  readonly lifetimes = new Map<string, number | undefined>();

  async getItem<T>(key: string): Promise<T | null> {
    return (structuredClone(this.items.get(key)) as T | undefined) ?? null;
  }

  async setItem<T>(key: string, data: T, lifetime?: number): Promise<T> {
    this.items.set(key, structuredClone(data));
    this.lifetimes.set(key, lifetime);
    return data;
  }

  async removeItem(key: string): Promise<void> {
    this.items.delete(key);
  }
}
