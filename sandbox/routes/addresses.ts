/*
 * Keeps two address books for each member, one for delivery and one for billing, with the same
 * five routes for each. New and changed addresses both pass through `keep`, which reads the known
 * fields, checks them and either answers error texts or stores the address. Other routes list and
 * remove addresses or choose one for the cart. Addresses leave through `addressRecord`, which
 * turns the stored country into names.
 */
import { envelope, MemberCall, memberApi } from '../api';
import { field } from '../form';
import { Programme } from '../programmes';
import { Route } from '../route';
import {
  Address,
  addressById,
  AddressForm,
  AddressKind,
  addressesOf,
  faultyFields,
  keepAddress,
  removeAddress,
} from '../world/addresses';
import { currentCart } from '../world/carts';
import { country } from '../world/countries';
import { State } from '../state';

/**
 * `country` is given in the programme's language, while `countryEntity` carries the English name
 * whatever the language.
 */
export const addressRecord = (address: Address, { language }: Programme) => ({
  id: address.id,
  title: address.title,
  civility: address.civility,
  firstname: address.firstname,
  lastname: address.lastname,
  address: address.address,
  addressComplement: address.addressComplement,
  zipcode: address.zipcode,
  city: address.city,
  country: country(address.country)[language],
  countryEntity: { countryName: country(address.country).en },
  phone: address.phone,
  email: address.email,
});

/**
 * The fields a form may set; anything else in the body is dropped. `as const` keeps the exact
 * names, from which `readFields` derives its result type.
 */
const names = [
  'title',
  'civility',
  'firstname',
  'lastname',
  'address',
  'addressComplement',
  'zipcode',
  'city',
  'country',
  'phone',
  'email',
] as const;

/**
 * Leaves out fields that were not sent instead of setting them to undefined. A body with only
 * `city` and an unlisted `note` gives just `{ city }`.
 */
export const readFields = <Name extends string>(body: unknown, names: readonly Name[]) =>
  Object.fromEntries(
    names.flatMap((name) => {
      const text = field(body, name);
      // `flatMap` removes one level of lists: the empty list adds nothing, and the double brackets
      // leave one name and text pair.
      return text === undefined ? [] : [[name, text]];
    }),
  ) as Partial<Record<Name, string>>;

/**
 * Requires `other` in each language, so that the fallback in `faults` has a text.
 */
type FieldMessages = Readonly<Record<string, string>> & { other: string };

const fieldMessages: Readonly<Record<Programme['language'], FieldMessages>> = {
  fr: {
    birthdate: 'Cette date ne correspond pas à l’âge de ce billet.',
    country: 'Nous ne livrons pas dans ce pays.',
    keycard: 'Recopiez le numéro imprimé sur la carte.',
    startAt: 'Choisissez un jour de la période de votre billet.',
    zipcode: 'Ce code postal n’existe pas dans ce pays.',
    other: 'Vérifiez ce champ.',
  },
  nl: {
    birthdate: 'Deze datum past niet bij de leeftijd van dit ticket.',
    country: 'We leveren niet in dit land.',
    keycard: 'Neem het nummer over dat op de kaart staat.',
    startAt: 'Kies een dag in de periode van uw ticket.',
    zipcode: 'Deze postcode bestaat niet in dit land.',
    other: 'Kijk dit veld na.',
  },
};

/** Error texts by field, without an envelope. */
export function faults(fields: readonly string[], { language }: Programme): Record<string, string> {
  const messages = fieldMessages[language];
  // `zipcode` has a text of its own; a field without one, such as `lastname`, gets `other`.
  return Object.fromEntries(fields.map((name) => [name, messages[name] ?? messages.other]));
}

/**
 * Serves both POST and PUT. Faulty fields are answered with status 200 and the bare error texts,
 * without an envelope, and nothing is stored.
 */
async function keep(
  { member, programme, params, body }: MemberCall,
  kind: AddressKind,
  state: State,
) {
  const form: AddressForm = readFields(body, names);
  const faulty = faultyFields(form);
  if (faulty.length) {
    return { body: await faults(faulty, programme) };
  }
  // The POST path has no `:id`, so `id` stays undefined there; a PUT to `…/12` gives the number
  // 12.
  const id = params['id'] === undefined ? undefined : Number(params['id']);
  const address = keepAddress({ memberId: member.record.id, kind, id }, form, state);
  return envelope({ address: addressRecord(address, programme) });
}

/** The member's delivery and billing addresses, and the cart's choice of them. */
export const routes: Route[] = (['delivery', 'billing'] as const).flatMap((kind) => {
  // `kind` is part of the path, so each book has its own addresses: `shop/delivery_addresses` and
  // `shop/billing_addresses`.
  const book = `/:language/:key/shop/${kind}_addresses`;
  return [
    memberApi('GET', book, ({ member, programme }, state) =>
      envelope({
        addresses: addressesOf(member.record.id, kind, state).map((address) =>
          addressRecord(address, programme),
        ),
      }),
    ),
    memberApi('POST', book, (call, state) => keep(call, kind, state)),
    memberApi('PUT', `${book}/:id`, (call, state) => keep(call, kind, state)),
    memberApi('DELETE', `${book}/:id`, ({ member, params }, state) => {
      removeAddress(addressById(member.record.id, kind, Number(params['id']), state), state);
      return envelope(null);
    }),
    memberApi(
      'GET',
      `/:language/:key/shop/cart/:cart/${kind}_addresses/:id/select`,
      ({ member, params }, state) => {
        // The address is looked up by member and kind first, so the cart receives the id of the
        // address that was found and not the raw text of the path.
        const { id } = addressById(member.record.id, kind, Number(params['id']), state);
        currentCart(member.record.id, state).addresses[kind] = id;
        return envelope(null);
      },
    ),
  ];
});
