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

/** A copy counts as the same address, although the API drops its second line. */
export const isSameAddress = (delivery: Address, billing: Address): boolean =>
  countryOf(delivery).toLowerCase() === countryOf(billing).toLowerCase() &&
  COMPARED.every((field) => (delivery[field] ?? '') === (billing[field] ?? '')) &&
  ['', delivery.addressComplement ?? ''].includes(billing.addressComplement ?? '');
