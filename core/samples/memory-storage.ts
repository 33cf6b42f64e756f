/** Device storage for unit tests. */
export class MemoryStorage {
  readonly items = new Map<string, unknown>();
  /** The requested lifetime of each item */
  readonly lifetimes = new Map<string, number | undefined>();
  /** Keys whose requests fail */
  readonly refused = new Set<string>();

  async getItem(key: string): Promise<unknown> {
    await this.answer(key);
    return this.items.get(key) ?? null;
  }

  async setItem(key: string, value: unknown, lifetime?: number): Promise<unknown> {
    await this.answer(key);
    this.items.set(key, value);
    this.lifetimes.set(key, lifetime);
    return value;
  }

  async removeItem(key: string): Promise<void> {
    await this.answer(key);
    this.items.delete(key);
  }

  /** Asynchronous, as on a real device. */
  private async answer(key: string): Promise<void> {
    await null;
    if (this.refused.has(key)) throw new Error(`The device refuses "${key}".`);
  }
}
