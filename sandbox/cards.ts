import { randomUUID } from 'node:crypto';
import { Slice, State } from './state';

/** A card that no member has registered yet. */
export interface NewCard {
  readonly number: string;
  readonly serial: 'Basic' | 'Diamond';
  readonly expired?: boolean;
  /** Issued when the number is checked; the registration must send it back. */
  createToken?: string;
}

/** Sixteen digits with a Luhn check digit. */
export function cardNumber(id: number): string {
  const digits = `482017${String(id).padStart(9, '0')}`;
  const sum = [...digits]
    .reverse()
    .map((digit, index) => Number(digit) * (index % 2 ? 1 : 2))
    .reduce((total, value) => total + (value > 9 ? value - 9 : value), 0);
  return digits + ((10 - (sum % 10)) % 10);
}

export const newCards = new Slice((): NewCard[] => [
  { number: cardNumber(9001), serial: 'Diamond' },
  { number: cardNumber(9002), serial: 'Basic' },
  { number: cardNumber(9003), serial: 'Basic' },
  { number: cardNumber(9009), serial: 'Basic', expired: true },
]);

export function showCard(card: NewCard): string {
  card.createToken = randomUUID();
  return card.createToken;
}

/** Removes the card that belongs to the token, and returns it. */
export function takeCard(number: string | undefined, createToken: string, state: State) {
  const cards = newCards.of(state);
  const index = cards.findIndex(
    (card) => card.createToken === createToken && card.number === number,
  );
  return index < 0 ? undefined : cards.splice(index, 1)[0];
}
