import { Slice, State } from '../state';
import { Offer } from './offers';

interface Purse {
  balance: number;
  /** Offers that the member has opened with points, by id. */
  readonly opened: Set<number>;
}

const purses = new Slice(
  () =>
    new Map<number, Purse>([
      [70231, { balance: 1240, opened: new Set() }],
      [70232, { balance: 80, opened: new Set() }],
    ]),
);

function purseOf(member: number, state: State): Purse {
  const purse = purses.of(state).get(member) ?? { balance: 0, opened: new Set() };
  purses.of(state).set(member, purse);
  return purse;
}

export const pointsOf = (member: number, state: State): number => purseOf(member, state).balance;

/** Takes the points, or nothing at all where there are too few. */
export function burnPoints(member: number, points: number, state: State): boolean {
  const purse = purseOf(member, state);
  if (purse.balance < points) {
    return false;
  }
  purse.balance -= points;
  return true;
}

/** Whether the member has still to give points for the offer. */
export const isLocked = ({ id, points }: Offer, member: number | undefined, state: State) =>
  points !== undefined && !(member !== undefined && purseOf(member, state).opened.has(id));

/** Opens an offer with points. An open one costs nothing more. */
export function openOffer(offer: Offer, member: number, state: State): boolean {
  const opened = !isLocked(offer, member, state) || burnPoints(member, offer.points ?? 0, state);
  if (opened) {
    purseOf(member, state).opened.add(offer.id);
  }
  return opened;
}
