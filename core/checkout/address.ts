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

const countryOf = ({ countryEntity, country }: Address): string =>
  (countryEntity?.countryName ?? country ?? '').toLowerCase();

/** Text key of the country's name */
export const countryKey = (address: Address): string =>
  `ZELBO.cart.detail.cart_details.country.${countryOf(address)}`;

/** A copy counts as the same address, although the API drops its second line. */
export const isSameAddress = (delivery: Address, billing: Address): boolean =>
  countryOf(delivery) === countryOf(billing) &&
  COMPARED.every((field) => (delivery[field] ?? '') === (billing[field] ?? '')) &&
  ['', delivery.addressComplement ?? ''].includes(billing.addressComplement ?? '');
