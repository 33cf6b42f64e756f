/*
 * Keeps two lists of partner ids per member in the given State: favourites and recent visits. A
 * change stores a new array instead of altering the old one, so a list read earlier keeps its
 * contents. A member without an entry reads as an empty list.
 */
import { Slice, State } from '../state';

/** Partner ids by member id. */
const favourites = new Slice(
  () =>
    new Map<number, readonly number[]>([
      [70231, [501, 543, 531, 567]],
      // More than one page.
      [
        70232,
        Array.from({ length: 8 }, (_, index) => [501 + index, 511 + index, 571 + index]).flat(),
      ],
    ]),
);

export const favouritesOf = (member: number, state: State): readonly number[] =>
  favourites.of(state).get(member) ?? [];

export function setFavourite(
  member: number,
  partner: number,
  isFavourite: boolean,
  state: State,
): void {
  const others = favouritesOf(member, state).filter((id) => id !== partner);
  // Taking the id out first keeps it unique; setting an existing favourite again moves it to the
  // end.
  favourites.of(state).set(member, isFavourite ? [...others, partner] : others);
}

const seen = new Slice(
  () =>
    new Map<number, readonly number[]>([
      [70231, [522, 515, 541, 564, 512, 535, 553]],
      [70232, [552]],
    ]),
);

const REMEMBERED = 12;

export const lastSeen = (member: number, state: State): readonly number[] =>
  seen.of(state).get(member) ?? [];

export function visit(member: number, partner: number, state: State): void {
  const others = lastSeen(member, state).filter((id) => id !== partner);
  // Newest first: with 522, 515, 541 stored, a visit to 515 gives 515, 522, 541. A thirteenth id
  // pushes out the oldest.
  seen.of(state).set(member, [partner, ...others].slice(0, REMEMBERED));
}
