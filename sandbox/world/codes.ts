import { Slice, State } from '../state';
import { Offer } from './offers';

/** Personal codes given out, by offer: each in turn to the member whose id stands at its place. */
const given = new Slice(() => new Map<number, number[]>());

/** The member's own code: the same each time, and `undefined` once none is left for a new one. */
export function revealCode(offer: Offer, member: number, state: State): string | undefined {
  const holders = given.of(state).get(offer.id) ?? [];
  if (!holders.includes(member) && holders.length < (offer.access.codes ?? 0)) {
    given.of(state).set(offer.id, [...holders, member]);
    return codeAt(offer, holders.length);
  }
  const place = holders.indexOf(member);
  return place < 0 ? undefined : codeAt(offer, place);
}

/** Letters and figures that nobody confuses. */
function codeAt({ id }: Offer, place: number): string {
  const mixed = ((id * 7919 + place * 104_729) * 48_271) % 2_147_483_647;
  const letters = 'ACDEFGHJKLMNPQRTUVWXY34679';
  const text = [0, 1, 2, 3, 4, 5]
    .map((digit) => letters[Math.floor(mixed / letters.length ** digit) % letters.length])
    .join('');
  return `CLUB-${text}`;
}
