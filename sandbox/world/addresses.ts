/*
 * Keeps the address books of the members and checks the forms that fill them. Lookups narrow the
 * list to one member and one kind before they compare ids, so an id from another member or from
 * the other book counts as unknown. A form goes through faultyFields first and then keepAddress,
 * which does not validate again. Saving and removing change the list from addresses.of(state) in
 * place, and a new address also becomes the choice of the member's current cart.
 */
import { Slice, State } from '../state';
import { Cart, currentCart } from './carts';
import { Country, country, readCountry } from './countries';
import { Refused } from './refused';

/** Members keep one address book of each kind. */
export type AddressKind = 'delivery' | 'billing';

export interface Address {
  readonly id: number;
  readonly memberId: number;
  readonly kind: AddressKind;
  title: string;
  civility: number;
  firstname: string;
  lastname: string;
  address: string;
  addressComplement: string;
  zipcode: string;
  city: string;
  country: Country;
  phone: string;
  email: string;
}

type Known = Pick<Address, 'id' | 'memberId' | 'kind' | 'title' | 'address' | 'zipcode' | 'city'>;

/**
 * The given fields are spread last, so a sample can override a default: address 5103 replaces BE
 * with FR.
 */
const lotte = (known: Omit<Known, 'memberId'> & { country?: Country }): Address => ({
  memberId: 70231,
  civility: 2,
  firstname: 'Lotte',
  lastname: 'Peeters',
  addressComplement: '',
  country: 'BE',
  phone: '+32470123456',
  email: 'lotte.peeters@example.com',
  ...known,
});

export const addresses = new Slice((): Address[] => [
  lotte({
    id: 5101,
    kind: 'delivery',
    title: 'Maison',
    address: 'Coupure Links 214',
    zipcode: '9000',
    city: 'Gent',
  }),
  lotte({
    id: 5102,
    kind: 'delivery',
    title: 'Bureau',
    address: 'Boulevard Anspach 30',
    zipcode: '1000',
    city: 'Bruxelles',
  }),
  lotte({
    id: 5103,
    kind: 'delivery',
    title: 'Vacances',
    address: '3 rue du Port',
    zipcode: '80230',
    city: 'Saint-Valery-sur-Somme',
    country: 'FR',
  }),
  lotte({
    id: 5104,
    kind: 'billing',
    title: 'Maison',
    address: 'Coupure Links 214',
    zipcode: '9000',
    city: 'Gent',
  }),
]);

export const addressesOf = (memberId: number, kind: AddressKind, state: State): Address[] =>
  addresses.of(state).filter((address) => address.memberId === memberId && address.kind === kind);

/** Undefined once the address is deleted. */
export const chosenAddress = (cart: Cart, kind: AddressKind, state: State): Address | undefined =>
  addressesOf(cart.memberId, kind, state).find(({ id }) => id === cart.addresses[kind]);

/** An address of this member; refuses any other id. */
export function addressById(
  memberId: number,
  kind: AddressKind,
  id: number,
  state: State,
): Address {
  // Searching the filtered book rather than the whole list is what turns another member's id into
  // a refusal.
  const found = addressesOf(memberId, kind, state).find((address) => address.id === id);
  if (!found) {
    throw new Refused('shop.error.unknown_address');
  }
  return found;
}

/** The fields of an address form. */
export type AddressForm = Partial<
  Record<Exclude<keyof Address, 'id' | 'memberId' | 'kind'>, string>
>;

/**
 * title and addressComplement are absent because they may stay empty.
 */
const required = ['lastname', 'firstname', 'address', 'zipcode', 'city', 'phone', 'email'] as const;

/** Fields with an invalid value. */
export function faultyFields(form: AddressForm): (keyof AddressForm)[] {
  // The zipcode pattern depends on the country. With an unknown country just the country is
  // reported, as there is no pattern to hold the zipcode against.
  const place = readCountry(form.country);
  return [
    ...required.filter((name) => !form[name]?.trim()),
    ...(['1', '2'].includes(form.civility ?? '') ? [] : ['civility' as const]),
    ...(place ? [] : ['country' as const]),
    ...(place && form.zipcode && !country(place).zipcode.test(form.zipcode.trim())
      ? ['zipcode' as const]
      : []),
    ...(form.email && !/^[^\s@]+@[^\s@]+\.[a-z]{2,}$/i.test(form.email) ? ['email' as const] : []),
  ];
}

/** Saves a valid form as a new address, or over the one with the id. */
export function keepAddress(
  { memberId, kind, id }: Pick<Address, 'memberId' | 'kind'> & { readonly id?: number },
  form: AddressForm,
  state: State,
): Address {
  const all = addresses.of(state);
  const { civility, country: countryName, ...texts } = form;
  // Runs before anything changes, so an edit with an unknown id is refused and leaves the list and
  // the cart as they were.
  const known = id === undefined ? undefined : addressById(memberId, kind, id, state);
  // The order of the spreads matters: blanks, then the stored address, then the form, so a field
  // absent from the form keeps its old value. The id, memberId and kind come last and cannot be
  // replaced by form data. With 5101 to 5104 stored, a new address gets 5105; in an empty list it
  // gets 5101.
  const address: Address = {
    title: '',
    firstname: '',
    lastname: '',
    address: '',
    addressComplement: '',
    zipcode: '',
    city: '',
    phone: '',
    email: '',
    ...known,
    ...texts,
    id: known?.id ?? Math.max(5100, ...all.map((other) => other.id)) + 1,
    memberId,
    kind,
    civility: Number(civility),
    country: readCountry(countryName) ?? 'BE',
  };
  if (known) {
    // Puts the new object at the old index, which keeps the order of the book.
    all.splice(all.indexOf(known), 1, address);
  } else {
    all.push(address);
    // A new address is chosen for the current cart at once.
    currentCart(memberId, state).addresses[kind] = address.id;
  }
  return address;
}

/**
 * Expects the stored object itself, since indexOf matches by reference. A cart may still hold the
 * removed id; chosenAddress then finds nothing.
 */
export function removeAddress(address: Address, state: State): void {
  const all = addresses.of(state);
  all.splice(all.indexOf(address), 1);
}
