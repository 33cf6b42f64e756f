import { Slice, State } from '../state';
import { Offer } from './offers';

/** Ids of the members who hold a personal code, by offer. */
const given = new Slice(() => new Map<number, number[]>());

/** The member's code: the same at each call, `undefined` if none is left. */
export function revealCode(offer: Offer, member: number, state: State): string | undefined {
  const holders = given.of(state).get(offer.id) ?? [];
  if (!holders.includes(member) && holders.length < (offer.access.codes ?? 0)) {
    given.of(state).set(offer.id, [...holders, member]);
    return codeAt(offer, holders.length);
  }
  const place = holders.indexOf(member);
  return place < 0 ? undefined : codeAt(offer, place);
}

/** Leaves out characters that are easily confused. */
function codeAt({ id }: Offer, place: number): string {
  const mixed = ((id * 7919 + place * 104_729) * 48_271) % 2_147_483_647;
  const letters = 'ACDEFGHJKLMNPQRTUVWXY34679';
  const text = [0, 1, 2, 3, 4, 5]
    .map((digit) => letters[Math.floor(mixed / letters.length ** digit) % letters.length])
    .join('');
  return `CLUB-${text}`;
}
