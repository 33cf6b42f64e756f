/**
 * The same answer as another back end would write it: lists with a gap become records with numeric keys,
 * numbers and flags are texts, and the last record of each list has its identities alone.
 */
export function rewritten(value: unknown): unknown {
  if (typeof value === 'number') return String(value);
  if (typeof value === 'boolean') return value ? '1' : '0';
  if (typeof value !== 'object' || value === null) return value;
  if (!Array.isArray(value)) return mapped(value, rewritten);
  if (!value.every((entry) => typeof entry === 'object' && entry !== null)) {
    return value.map(rewritten);
  }
  const entries = value.map((entry, index) => {
    const written = rewritten(entry);
    return index && index === value.length - 1 ? bare(written as object) : written;
  });
  return Object.fromEntries(entries.map((entry, index) => [index ? index + 2 : 1, entry]));
}

const isIdentity = (name: string) => /(^|_)(id|code)$|Id$/.test(name);

const bare = (record: object) => mapped(record, (value, name) => (isIdentity(name) ? value : null));

const mapped = (record: object, write: (value: unknown, name: string) => unknown) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, write(value, name)]));
