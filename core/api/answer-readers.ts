import type { ApiAnswer } from './api-answer';

/**
 * Reads a response or a part of one. `undefined` means "unreadable": the request fails, a field is left out,
 * a list entry is dropped.
 *
 * Back ends write numbers as text, flags as 0 and 1, and empty lists as null. Name a reader for each field
 * that code compares or computes with; the other fields stay as they arrive.
 *
 * Require a field only if the record is of no use without it, which is nearly always its id alone. A missing,
 * null or odd field costs its own line on the screen, never the record, the list or the page.
 */
export type Reader<Value> = (value: unknown) => Value | undefined;

type FieldReaders<Item> = { readonly [Name in keyof Item]?: Reader<Item[Name]> };

type Fields = Record<string, unknown>;

export function asNumber<Value extends number = number>(value: unknown): Value | undefined {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? (number as Value) : undefined;
}

export function asText<Value extends string = string>(value: unknown): Value | undefined {
  return typeof value === 'string' || typeof value === 'number'
    ? (String(value) as Value)
    : undefined;
}

/** A text for screens; empty if it is missing. */
export const asWords = (value: unknown): string => asText(value) ?? '';

/** An identity. Numbers in text become numbers, so that identities of two answers can be compared. */
export function asId<Value extends number | string | null | undefined = number>(
  value: unknown,
): Value | undefined {
  const number = asNumber(value);
  const isSame = number !== undefined && String(number) === String(value);
  return (isSame ? number : asText(value) || undefined) as Value | undefined;
}

export function asFlag(value: unknown): boolean | undefined {
  if ([true, 1, '1', 'true'].includes(value as string)) return true;
  return [false, 0, '0', 'false', ''].includes(value as string) ? false : undefined;
}

/**
 * A record with at least one field. `fields` names the readers of its fields, `required` the fields
 * without which the record is unreadable:
 *
 *     asRecord<Product>({ id: asId, is_restocking: asFlag, offers: asList(asOffer) }, 'id')
 */
export function asRecord<Item extends object>(
  fields: FieldReaders<Item> = {},
  ...required: readonly (keyof Item)[]
): Reader<Item> {
  return (value) => {
    if (!isRecord(value)) return undefined;
    const item: Fields = { ...value };
    for (const [name, read] of Object.entries<Reader<unknown> | undefined>(fields)) {
      // Only lists read null; any other field that is null stays null.
      const field = read?.(item[name]) ?? (item[name] === null ? null : undefined);
      if (field !== undefined || name in item) item[name] = field;
    }
    return required.some((name) => (item[name as string] ?? null) === null)
      ? undefined
      : (item as Item);
  };
}

/**
 * A list without its empty entries. Null is an empty list. PHP writes a list with a gap as a record with
 * numeric keys.
 */
export function asList<Entry = object>(
  readEntry: Reader<Entry> = asRecord() as Reader<Entry>,
): Reader<Entry[]> {
  return (value) => {
    const list = value ?? [];
    if (typeof list !== 'object' || !Object.keys(list).every((key) => /^\d+$/.test(key))) {
      return undefined;
    }
    return Object.values(list)
      .map(readEntry)
      .filter((entry) => entry !== undefined);
  };
}

/** A record of entries by name, without the unreadable ones. Null is an empty record. */
export const asMap =
  <Entry>(readEntry: Reader<Entry>): Reader<Record<string, Entry>> =>
  (value) => {
    if (typeof (value ?? {}) !== 'object') return undefined;
    const entries = Object.entries(value ?? {}).map(([name, entry]) => [name, readEntry(entry)]);
    return Object.fromEntries(entries.filter(([, entry]) => entry !== undefined));
  };

/** Null in place of an empty value. PHP writes an empty record as an empty list. */
export function asOptional<Value>(read: Reader<Value>): Reader<Value | null> {
  return (value) => (isEmpty(value) ? null : read(value));
}

/** The `content` of the usual envelope. */
export function asContent<Content>(readContent: Reader<Content>): Reader<Content> {
  return (value) => (isRecord(value) ? readContent(value['content']) : undefined);
}

/** For calls that change something: every response but a refusal is a success, an empty one too. */
export const asAccepted = (value: unknown): ApiAnswer => (isRecord(value) ? value : {});

/** Name of a generated document, to download it by. */
export const asFileName = (value: unknown): string | undefined =>
  typeof value === 'string' && value.trim() && !/[<>\r\n]/.test(value) ? value : undefined;

/** A PDF in base 64. */
export const asPdf = (value: unknown): string | undefined =>
  // "%PDF-", encoded. Some encoders begin with white space.
  typeof value === 'string' && value.trimStart().startsWith('JVBERi0') ? value : undefined;

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && !Array.isArray(value) && !isEmpty(value);

const isEmpty = (value: unknown): boolean =>
  (value ?? '') === '' || (typeof value === 'object' && Object.keys(value as object).length === 0);
