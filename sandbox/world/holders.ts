/*
 * Checks and stores the names behind personal tickets. A form is first tested against what the
 * line's product asks for, then written into the `holders` array of the line, which the cart
 * shares. The position in that array is the ticket's position, and it is filled without gaps up to
 * the quantity. Saving does not repeat the field checks, so callers must run them first.
 */
import { Cart, CartLine, Holder } from './carts';
import { Day, dayIn, readDay } from './days';
import { HolderField } from './products';
import { Refused } from './refused';

/** Price of a ticket's insurance in cents. */
export const INSURANCE = 1290;

/** Fields of the form for a ticket holder. */
export type HolderForm = Partial<
  Record<
    'id' | 'firstname' | 'lastname' | 'birthdate' | 'startAt' | 'keycard' | 'insurance',
    string
  >
>;

/** Lines with named tickets. */
export const linesWithHolders = ({ lines }: Cart): CartLine[] =>
  lines.filter(({ product }) => product.holder);

/**
 * Counts over the whole cart; `INSURANCE` is the price of one such ticket.
 */
export const insuredTickets = ({ lines }: Cart): number =>
  lines.flatMap(({ holders }) => holders).filter(({ insured }) => insured).length;

/**
 * Comparing lengths is enough because holders are appended without gaps and `setLine` cuts off
 * those beyond a lowered quantity.
 */
export const isMissingHolders = (cart: Cart): boolean =>
  linesWithHolders(cart).some(({ holders, quantity }) => holders.length < quantity);

/**
 * Two to 255 characters, the first a Latin letter. Accents, spaces, hyphens and straight
 * apostrophes may follow; digits are refused.
 */
const NAME = /^[\p{Script=Latin}][\p{Script=Latin}' -]{1,254}$/u;

/**
 * Takes off a year if the birthday is still to come. Born 2010-07-14, a visitor is 15 on
 * 2026-07-13 and 16 a day later.
 */
const ageOn = (birthdate: Day, day: Day) =>
  Number(day.slice(0, 4)) -
  Number(birthdate.slice(0, 4)) -
  (day.slice(5) < birthdate.slice(5) ? 1 : 0);

/** Fields with an invalid value. */
export function faultyHolderFields(
  { product, start = dayIn(0), end = start }: CartLine,
  form: HolderForm,
): (keyof HolderForm)[] {
  const { holder = [], ages = [0, 120] } = product;
  const needs = (field: HolderField) => holder.includes(field);
  const birthdate = readDay(form.birthdate);
  // The age counts on the first day of the visit. NaN fails both comparisons below, so a missing
  // or unreadable birthdate is faulty even without an age limit.
  const age = birthdate === undefined ? NaN : ageOn(birthdate, start);
  // The empty string sorts before any day, so a missing start falls outside the visit.
  const first = readDay(form.startAt) ?? '';
  return [
    ...(['firstname', 'lastname'] as const).filter((name) => !NAME.test(form[name]?.trim() ?? '')),
    ...(needs('birthdate') && !(ages[0] <= age && age <= ages[1]) ? ['birthdate' as const] : []),
    ...(needs('start') && !(start <= first && first <= end) ? ['startAt' as const] : []),
    ...(needs('keycard') && !/^[\d -]{10,30}$/.test(form.keycard ?? '')
      ? ['keycard' as const]
      : []),
  ];
}

export function lineById(cart: Cart, id: number): CartLine {
  const line = linesWithHolders(cart).find((one) => one.id === id);
  if (!line) {
    throw new Refused('shop.error.unknown_ticket');
  }
  return line;
}

/** Saves a valid form for the ticket with its id, or for the next one without a holder. */
export function keepHolder(line: CartLine, form: HolderForm): Holder {
  const { holders, quantity } = line;
  // A form without an id matches no holder and gives -1, which means a new ticket.
  const known = holders.findIndex(({ id }) => String(id) === form.id);
  const place = known < 0 ? holders.length : known;
  // Reached when a new holder comes in while all tickets of the line have one.
  if (place >= quantity) {
    throw new Refused('shop.error.unknown_ticket');
  }
  holders[place] = {
    id: holders[known]?.id ?? line.id * 100 + Math.max(0, ...holders.map(({ id }) => id % 100)) + 1,
    firstname: form.firstname?.trim() ?? '',
    lastname: form.lastname?.trim() ?? '',
    birthdate: readDay(form.birthdate),
    start: readDay(form.startAt),
    keycard: form.keycard,
    insured: Boolean(form.insurance) && line.product.holder?.includes('insurance'),
  };
  return holders[place];
}
