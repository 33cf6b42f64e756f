/** The device of a unit test: what it keeps, in a map, written as late as a real one writes. */
export class MemoryStorage {
  readonly items = new Map<string, unknown>();
  /** The lifetime that was asked for with each item. */
  readonly lifetimes = new Map<string, number | undefined>();
  /** Keys that the device refuses to write or remove. */
  readonly refused = new Set<string>();

  async getItem(key: string): Promise<unknown> {
    await this.work(key);
    return this.items.get(key) ?? null;
  }

  async setItem(key: string, value: unknown, lifetime?: number): Promise<unknown> {
    await this.work(key);
    this.items.set(key, value);
    this.lifetimes.set(key, lifetime);
    return value;
  }

  async removeItem(key: string): Promise<void> {
    await this.work(key);
    this.items.delete(key);
  }

  private async work(key: string): Promise<void> {
    await new Promise((resolve) => setTimeout(resolve));
    if (this.refused.has(key)) throw new Error(`The device refuses "${key}".`);
  }
}
