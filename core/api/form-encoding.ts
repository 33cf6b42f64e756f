/**
 * The form text of a record, as the programme API reads it: nested members in bracket notation,
 * absent members left out. Null and empty records or lists give an empty piece, so that "&&" or a
 * leading "&" can stand in the result: the API counts on it.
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
