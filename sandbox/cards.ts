import { randomUUID } from 'node:crypto';
import { Slice, State } from './state';

/** A card that the insurer has sent out and nobody has registered yet. */
export interface NewCard {
  readonly number: string;
  readonly serial: 'Basic' | 'Diamond';
  readonly expired?: boolean;
  /** Given to whoever showed the number: lets them register with it. */
  createToken?: string;
}

/** Sixteen digits, the last of which proves the others. */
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

/** The card that may be registered with this token; it is nobody else's from then on. */
export function takeCard(number: string | undefined, createToken: string, state: State) {
  const cards = newCards.of(state);
  const index = cards.findIndex(
    (card) => card.createToken === createToken && card.number === number,
  );
  return index < 0 ? undefined : cards.splice(index, 1)[0];
}
