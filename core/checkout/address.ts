import type { Address } from '../cart/cart.model';

const COMPARED = [
  'title',
  'civility',
  'firstname',
  'lastname',
  'address',
  'zipcode',
  'city',
  'phone',
  'email',
] as const satisfies (keyof Address)[];

/** Name of the country as the API writes it; may be empty. */
export const countryOf = ({ countryEntity, country }: Address): string =>
  countryEntity?.countryName ?? country ?? '';

/** Text key of a country's name */
export const countryKey = (country: string): string =>
  `ZELBO.cart.detail.cart_details.country.${country.toLowerCase()}`;

/** The API may store a phone number without its blanks. */
const textOf = (address: Address, field: (typeof COMPARED)[number]): string =>
  String(address[field] ?? '').replace(field === 'phone' ? /[^+\d]/g : /^\s+|\s+$/g, '');

/**
 * Whether `copy` is what the API stores for this address: without its second line, and with the country maybe in
 * another language.
 */
export const isStoredAs = (address: Address, copy: Address): boolean =>
  COMPARED.every((field) => textOf(address, field) === textOf(copy, field)) &&
  ['', address.addressComplement ?? ''].includes(copy.addressComplement ?? '');

export const isSameAddress = (delivery: Address, billing: Address): boolean =>
  countryOf(delivery).toLowerCase() === countryOf(billing).toLowerCase() &&
  isStoredAs(delivery, billing);
