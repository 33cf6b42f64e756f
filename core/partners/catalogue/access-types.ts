/** A way to use an offer, as a filter of the catalogue */
export interface AccessType {
  /** With the code of its parent: "offline-card" */
  code: string;
  children: readonly AccessType[];
}

const accessType = (code: string, children: readonly string[] = []): AccessType => ({
  code,
  children: children.map((child) => accessType(`${code}-${child}`)),
});

export const ACCESS_TYPES: readonly AccessType[] = [
  accessType('offline', ['card', 'personalCoupon', 'quvoShop']),
  accessType('online'),
  accessType('webshop'),
];

/** Addresses may hold other codes. */
export const isAccessType = (code: string): boolean =>
  ACCESS_TYPES.some((type) => type.code === code || type.children.some((one) => one.code === code));

/** "card" for "offline-card": the API's code, also used in translation keys */
export const stripParentCodes = (code: string): string => code.slice(code.lastIndexOf('-') + 1);

const isBelow = (code: string, parent: string) => code.startsWith(`${parent}-`);

export const withCode = (codes: readonly string[], code: string): readonly string[] =>
  codes.includes(code) ? codes : [...codes, code];

/** Also removes the children of the code. */
export const withoutCode = (codes: readonly string[], code: string): readonly string[] =>
  codes.filter((one) => one !== code && !isBelow(one, code));

/** Codes for the API. A parent is left out if one of its children is chosen. */
export const searchedCodes = (codes: readonly string[]): string[] =>
  codes.filter((code) => !codes.some((other) => isBelow(other, code))).map(stripParentCodes);
