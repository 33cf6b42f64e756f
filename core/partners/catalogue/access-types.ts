/** A way to use an offer, as the catalogue can be asked for it. */
export interface AccessType {
  /** The codes of its parents and its own, joined by "-": "offline-card" */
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

/** Anything else may stand in an address too. */
export const isAccessType = (code: string): boolean =>
  ACCESS_TYPES.some((type) => type.code === code || type.children.some((one) => one.code === code));

/** "card" of "offline-card": what the API calls it, and what completes the key of its text. */
export const stripParentCodes = (code: string): string => code.slice(code.lastIndexOf('-') + 1);

const isBelow = (code: string, parent: string) => code.startsWith(`${parent}-`);

export const withCode = (codes: readonly string[], code: string): readonly string[] =>
  codes.includes(code) ? codes : [...codes, code];

/** A code takes those below it along. */
export const withoutCode = (codes: readonly string[], code: string): readonly string[] =>
  codes.filter((one) => one !== code && !isBelow(one, code));

/** What is searched for: a parent says nothing more once one of its children is chosen. */
export const searchedCodes = (codes: readonly string[]): string[] =>
  codes.filter((code) => !codes.some((other) => isBelow(other, code))).map(stripParentCodes);
