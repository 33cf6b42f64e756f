import { defer, lastValueFrom, retry, timeout, TimeoutError } from 'rxjs';

/** The longest wait for one answer of the database, in milliseconds */
const LIMIT = 3000;

type Entries = Readonly<Record<string, unknown>>;
type Steps<T> = (store: IDBObjectStore) => T | Promise<T>;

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

/** Local storage, else an object for the page's life. */
function openTexts(): Record<string, string> {
  try {
    // In some browsers, `localStorage` is null.
    return localStorage ?? {};
  } catch {
    return {};
  }
}

/**
 * Key-value storage of the device, in IndexedDB. What the database has not confirmed, because it is
 * missing, blocked or slower than the page, is kept in local storage and read from there until the
 * next change of the same entry.
 */
export class DeviceEntries {
  private readonly texts = openTexts();
  private readonly unconfirmed = new Set<Entries>();
  private database?: Promise<IDBDatabase>;
  private hasAnswered = false;

  /** True if the first request to the database failed: this page does without it. */
  isOff = false;

  /** True once the database has left a request unanswered: its entries may be out of reach. */
  isSilent = false;

  constructor(private readonly name: string) {
    // WebKit blocks the database for all later pages if a page is left with an open transaction.
    addEventListener('pagehide', () => {
      this.close();
      this.unconfirmed.forEach((entries) => this.keep(entries));
    });
  }

  async get(keys: readonly string[]): Promise<unknown[]> {
    const stored = await this.ask('readonly', (store) =>
      Promise.all(keys.map((key) => done<unknown>(store.get(key)))),
    );
    return keys.map((key, index) => {
      const text = this.texts[this.textKey(key)];
      if (text === undefined) return stored?.[index];
      return text ? (JSON.parse(text) as unknown) : undefined;
    });
  }

  /** Atomic. Undefined deletes an entry. */
  async set(entries: Entries): Promise<void> {
    this.unconfirmed.add(entries);
    try {
      const isStored = await this.ask('readwrite', (store) => {
        for (const [key, value] of Object.entries(entries)) {
          if (value === undefined) store.delete(key);
          else store.put(value, key);
        }
        return true;
      });
      if (isStored) Object.keys(entries).forEach((key) => delete this.texts[this.textKey(key)]);
      else this.keep(entries);
    } catch {
      this.keep(entries);
    } finally {
      this.unconfirmed.delete(entries);
    }
  }
  async keys(): Promise<string[]> {
    const stored = await this.ask('readonly', (store) => done(store.getAllKeys()));
    const start = this.textKey('');
    const kept = Object.keys(this.texts)
      .filter((key) => key.startsWith(start))
      .map((key) => key.slice(start.length));
    const isThere = (key: string) => this.texts[start + key] !== '';
    return [...new Set([...(stored ?? []).map(String), ...kept])].filter(isThere);
  }

  /** Undefined if this page does without the database. */
  private async ask<T>(mode: IDBTransactionMode, steps: Steps<T>): Promise<T | undefined> {
    if (this.isOff) return undefined;
    try {
      const answer$ = defer(() => this.transact(mode, steps)).pipe(retry(1), timeout(LIMIT));
      const answer = await lastValueFrom(answer$);
      this.hasAnswered = true;
      return answer;
    } catch (error) {
      if (error instanceof TimeoutError) this.isSilent = true;
      if (this.hasAnswered) throw error;
      this.isOff = true;
      return undefined;
    }
  }

  private async transact<T>(mode: IDBTransactionMode, steps: Steps<T>): Promise<T> {
    const opening = (this.database ??= openDatabase(this.name));
    try {
      const transaction = (await opening).transaction(this.name, mode);
      const ended = new Promise((resolve, reject) => {
        transaction.oncomplete = resolve;
        transaction.onabort = () => reject(transaction.error);
      });
      const answer = steps(transaction.objectStore(this.name));
      // Otherwise it would stay open until the page has received the answers.
      transaction.commit();
      return (await Promise.all([answer, ended]))[0];
    } catch (error) {
      // Phones close the database of suspended pages: the next attempt opens it again.
      if (this.database === opening) this.close();
      throw error;
    }
  }

  private close(): void {
    this.database?.then(
      (database) => database.close(),
      () => undefined,
    );
    this.database = undefined;
  }

  /** An empty text stands for a deleted entry: the database may still hold the old one. */
  private keep(entries: Entries): void {
    for (const [key, value] of Object.entries(entries)) {
      this.texts[this.textKey(key)] = JSON.stringify(value) ?? '';
    }
  }

  private textKey(key: string): string {
    return `${this.name}/${key}`;
  }
}
