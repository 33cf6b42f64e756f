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

/** The text that names an address's country */
export const countryKey = (address: Address): string =>
  `ZELBO.cart.detail.cart_details.country.${countryOf(address)}`;

/** Whether a billing address is the same as a delivery address, or its copy: copies lose the second line. */
export const isSameAddress = (delivery: Address, billing: Address): boolean =>
  countryOf(delivery) === countryOf(billing) &&
  COMPARED.every((field) => (delivery[field] ?? '') === (billing[field] ?? '')) &&
  ['', delivery.addressComplement ?? ''].includes(billing.addressComplement ?? '');
