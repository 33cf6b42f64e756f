import { Fields } from './route';

/** Reads `a=1&b[c]=2&d[]=3` as `{ a: '1', b: { c: '2' }, d: ['3'] }`. The last of two equal names wins. */
export function parseForm(text: string): Fields {
  const fields = group();
  for (const [name, value] of new URLSearchParams(text)) {
    const bracket = /^([^[]+)((?:\[[^\]]*\])+)$/.exec(name);
    const keys = bracket ? [bracket[1], ...bracket[2].slice(1, -1).split('][')] : [name];
    const last = keys.pop() ?? name;
    let target = fields;
    for (const key of keys) {
      const inner = target[nextKey(target, key)];
      target = isGroup(inner) ? inner : (target[nextKey(target, key)] = group());
    }
    target[nextKey(target, last)] = value;
  }
  return withLists(fields);
}

/** Reads a nested field as text: `field(call.body, 'customer', 'email')`. */
export function field(body: unknown, ...names: string[]): string | undefined {
  let value = body;
  for (const name of names) {
    value = typeof value === 'object' && value ? Reflect.get(value, name) : undefined;
  }
  return typeof value === 'string' || typeof value === 'number' ? String(value) : undefined;
}

/** Has no prototype, so a field named `__proto__` is harmless. */
function group(): Fields {
  return Object.create(null) as Fields;
}

function isGroup(value: Fields[string] | undefined): value is Fields {
  return typeof value === 'object' && !Array.isArray(value);
}

/** `[]` appends to a list. */
function nextKey(target: Fields, key: string): string {
  return key === '' ? String(Object.keys(target).length) : key;
}

function withLists(fields: Fields): Fields {
  for (const [name, value] of Object.entries(fields)) {
    if (isGroup(value)) {
      const inner = withLists(value);
      const isList = Object.keys(inner).every((key, index) => key === String(index));
      fields[name] = isList ? (Object.values(inner) as (string | Fields)[]) : inner;
    }
  }
  return fields;
}
