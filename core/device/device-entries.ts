/** Key-value storage of the device. */
export interface DeviceEntries {
  get(keys: readonly string[]): Promise<unknown[]>;
  /** Atomic */
  set(entries: Readonly<Record<string, unknown>>): Promise<void>;
  delete(keys: readonly string[]): Promise<void>;
  keys(): Promise<string[]>;
  clear(): Promise<void>;
}

/** Opens IndexedDB, else local storage, else an in-memory map for the page's life. */
export async function openDeviceEntries(name: string): Promise<DeviceEntries> {
  try {
    return new DatabaseEntries(await openDatabase(name), name);
  } catch {
    try {
      const entries = new LocalEntries(localStorage, `${name}/`);
      // In some browsers, `localStorage` is null.
      await entries.keys();
      return entries;
    } catch {
      return new PageEntries();
    }
  }
}

const done = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

async function openDatabase(name: string, version?: number): Promise<IDBDatabase> {
  const opening = indexedDB.open(name, version);
  opening.onupgradeneeded = () => opening.result.createObjectStore(name);
  const database = await done(opening);
  // Another tab may need to upgrade the database.
  database.onversionchange = () => database.close();
  if (database.objectStoreNames.contains(name)) return database;
  database.close();
  return openDatabase(name, database.version + 1);
}

class DatabaseEntries implements DeviceEntries {
  constructor(
    private database: IDBDatabase,
    private readonly name: string,
  ) {}

  async get(keys: readonly string[]): Promise<unknown[]> {
    const store = await this.store('readonly');
    return Promise.all(keys.map((key) => done<unknown>(store.get(key))));
  }

  set(entries: Readonly<Record<string, unknown>>): Promise<void> {
    return this.change((store) => {
      for (const [key, value] of Object.entries(entries)) store.put(value, key);
    });
  }

  delete(keys: readonly string[]): Promise<void> {
    return this.change((store) => keys.forEach((key) => store.delete(key)));
  }

  async keys(): Promise<string[]> {
    const store = await this.store('readonly');
    return (await done(store.getAllKeys())).map(String);
  }

  clear(): Promise<void> {
    return this.change((store) => store.clear());
  }

  private async store(mode: IDBTransactionMode): Promise<IDBObjectStore> {
    const open = () => this.database.transaction(this.name, mode).objectStore(this.name);
    try {
      return open();
    } catch {
      // Phones close the database of suspended pages.
      this.database = await openDatabase(this.name);
      return open();
    }
  }

  private async change(steps: (store: IDBObjectStore) => void): Promise<void> {
    const store = await this.store('readwrite');
    return new Promise((resolve, reject) => {
      store.transaction.oncomplete = () => resolve();
      store.transaction.onabort = () => reject(store.transaction.error);
      steps(store);
    });
  }
}

class LocalEntries implements DeviceEntries {
  constructor(
    private readonly storage: Storage,
    private readonly prefix: string,
  ) {}

  async get(keys: readonly string[]): Promise<unknown[]> {
    return keys.map((key) => {
      const text = this.storage.getItem(this.prefix + key);
      return text === null ? undefined : (JSON.parse(text) as unknown);
    });
  }

  async set(entries: Readonly<Record<string, unknown>>): Promise<void> {
    for (const [key, value] of Object.entries(entries)) {
      this.storage.setItem(this.prefix + key, JSON.stringify(value));
    }
  }

  async delete(keys: readonly string[]): Promise<void> {
    keys.forEach((key) => this.storage.removeItem(this.prefix + key));
  }

  async keys(): Promise<string[]> {
    return Object.keys(this.storage)
      .filter((key) => key.startsWith(this.prefix))
      .map((key) => key.slice(this.prefix.length));
  }

  async clear(): Promise<void> {
    await this.delete(await this.keys());
  }
}

class PageEntries implements DeviceEntries {
  private readonly entries = new Map<string, unknown>();

  async get(keys: readonly string[]): Promise<unknown[]> {
    return keys.map((key) => this.entries.get(key));
  }

  async set(entries: Readonly<Record<string, unknown>>): Promise<void> {
    for (const [key, value] of Object.entries(entries)) this.entries.set(key, value);
  }

  async delete(keys: readonly string[]): Promise<void> {
    keys.forEach((key) => this.entries.delete(key));
  }

  async keys(): Promise<string[]> {
    return [...this.entries.keys()];
  }

  async clear(): Promise<void> {
    this.entries.clear();
  }
}
