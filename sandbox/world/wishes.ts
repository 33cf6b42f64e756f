/*
 * Keeps the wishes of sandbox members, lists of businesses they would like as partners, in a slice
 * of the state keyed by member number. Reads go through `wishesOf`, which gives an empty list for
 * a member without an entry. `addWish` first asks `mayWish`, then stores a longer list in the same
 * map.
 */
import { Slice, State } from '../state';
import { Refused } from './refused';

/** 1 received, 2 partner now, 3 not possible, 4 under discussion */
type WishState = 1 | 2 | 3 | 4;

export interface Wish {
  readonly name: string;
  readonly address: string;
  readonly state: WishState;
  readonly date: { readonly date: string };
}

/** Maximum number of open wishes per member. */
const LIMIT = 3;

const wish = (name: string, address: string, state: WishState, day: string): Wish => ({
  name,
  address,
  state,
  date: { date: `${day} 09:30:00.000000` },
});

const wishes = new Slice(
  () =>
    new Map<number, readonly Wish[]>([
      [
        70231,
        [
          wish('Bakkerij De Zonnebloem', 'Hoogstraat 18 9000 Gent', 2, '2026-02-11'),
          wish('Garage Verlinden', 'Steenweg 204 9820 Merelbeke', 4, '2026-06-30'),
          wish('Cinéma Le Parc', 'Rue Carpay 22 4020 Liège', 3, '2026-09-03'),
          wish('Fietsatelier Kwiek', 'Dampoortstraat 5 9000 Gent', 1, '2026-11-25'),
        ],
      ],
      [
        70232,
        [
          wish('Chez Marcel', 'Rue de Fer 41 5000 Namur', 1, '2026-10-02'),
          wish('Studio Souffle', 'Rue Saint-Nicolas 7 5000 Namur', 1, '2026-10-19'),
          wish('La Petite Librairie', 'Rue des Carmes 30 5000 Namur', 4, '2026-11-08'),
        ],
      ],
    ]),
);

export const wishesOf = (member: number, state: State) => wishes.of(state).get(member) ?? [];

/**
 * States 1 and 4 count as open. Member 70231 has four wishes but two open ones, so may add
 * another; 70232 has three open ones and is refused.
 */
export const mayWish = (member: number, state: State): boolean =>
  wishesOf(member, state).filter(({ state: step }) => step === 1 || step === 4).length < LIMIT;

export function addWish(member: number, name: string, address: string, state: State): void {
  if (!mayWish(member, state)) {
    throw new Refused('wish.error.limit');
  }
  // The day in UTC, which around midnight can differ from the local one.
  const today = new Date().toISOString().slice(0, 10);
  wishes.of(state).set(member, [...wishesOf(member, state), wish(name, address, 1, today)]);
}
