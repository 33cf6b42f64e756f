/**
 * Encodes a record as form data with nested fields in bracket notation. Undefined fields are left out.
 * Null, empty records and empty lists give an empty piece ("&&"), which the API relies on.
 */
export function serialize(record: object, prefix = ''): string {
  return Object.entries(record)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]: [string, unknown]) => {
      const key = prefix ? `${prefix}[${name}]` : name;
      if (value === null) return '';
      if (typeof value === 'object') return serialize(value, key);
      return `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`;
    })
    .join('&');
}
