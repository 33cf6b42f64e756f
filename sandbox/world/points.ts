import { Slice, State } from '../state';
import { Day, dayIn } from './days';
import { Offer, Words } from './offers';

/** Points earned, or spent if negative. */
export interface Movement {
  /** Reasons, from general to specific. */
  readonly kinds: readonly Words[];
  readonly points: number;
  readonly day: Day;
}

interface Purse {
  /** Newest first. */
  readonly movements: Movement[];
  /** Ids of offers opened with points. */
  readonly opened: Set<number>;
}

const SHOP = { fr: 'Boutique du Club', nl: 'Winkel van de Club' };
const INSURANCE = { fr: 'Assurance', nl: 'Verzekering' };
const LOYALTY = { fr: 'Fidélité', nl: 'Trouw' };
const OFFER = { fr: 'Offre débloquée', nl: 'Vrijgegeven aanbieding' };
const WELCOME = { fr: 'Bienvenue au Club', nl: 'Welkom bij de Club' };

const moved = (daysAgo: number, points: number, ...kinds: Words[]): Movement => ({
  kinds,
  points,
  day: dayIn(-daysAgo),
});

/** Points of a whole year, for a longer history. */
const lottesYear = (): Movement[] => [
  moved(9, 35, SHOP, { fr: 'Billets de cinéma', nl: 'Bioscooptickets' }),
  moved(21, -150, OFFER, { fr: 'Les gîtes de l’Ourthe', nl: 'Les gîtes de l’Ourthe' }),
  moved(30, 250, INSURANCE, { fr: 'Auto', nl: 'Auto' }, LOYALTY, { fr: '5 ans', nl: '5 jaar' }),
  moved(44, 60, SHOP, { fr: 'Parc d’attractions', nl: 'Pretpark' }),
  moved(58, -40, SHOP, { fr: 'Réduction', nl: 'Korting' }),
  ...Array.from({ length: 11 }, (_, month) =>
    moved(62 + month * 30, 45, INSURANCE, { fr: 'Mois sans sinistre', nl: 'Maand zonder schade' }),
  ),
  moved(395, 190, INSURANCE, { fr: 'Habitation', nl: 'Woning' }, LOYALTY),
  moved(410, 200, INSURANCE, { fr: 'Parrainage', nl: 'Iemand aangebracht' }),
  moved(424, 200, WELCOME),
];

const purses = new Slice(
  () =>
    new Map<number, Purse>([
      [70231, { movements: lottesYear(), opened: new Set() }],
      [70232, { movements: [moved(80, 80, WELCOME)], opened: new Set() }],
    ]),
);

function purseOf(member: number, state: State): Purse {
  const purse = purses.of(state).get(member) ?? { movements: [], opened: new Set() };
  purses.of(state).set(member, purse);
  return purse;
}

export const movementsOf = (member: number, state: State): readonly Movement[] =>
  purseOf(member, state).movements;

export const pointsOf = (member: number, state: State): number =>
  movementsOf(member, state).reduce((balance, { points }) => balance + points, 0);

/** Adds one point per whole euro of a purchase. */
export function earnPoints(member: number, cents: number, state: State): void {
  move(member, Math.floor(cents / 100), [SHOP, { fr: 'Achat', nl: 'Aankoop' }], state);
}

/** Subtracts points. Returns false, and subtracts none, if there are too few. */
export function burnPoints(
  member: number,
  points: number,
  kinds: readonly Words[],
  state: State,
): boolean {
  if (pointsOf(member, state) < points) {
    return false;
  }
  move(member, -points, kinds, state);
  return true;
}

/** Subtracts the points for the discounts of a cart. */
export const burnForCart = (member: number, points: number, state: State): boolean =>
  burnPoints(member, points, [SHOP, { fr: 'Réduction', nl: 'Korting' }], state);

function move(member: number, points: number, kinds: readonly Words[], state: State): void {
  if (points) {
    purseOf(member, state).movements.unshift({ kinds, points, day: dayIn(0) });
  }
}

/** Whether the member must still pay points for the offer. */
export const isLocked = ({ id, points }: Offer, member: number | undefined, state: State) =>
  points !== undefined && !(member !== undefined && purseOf(member, state).opened.has(id));

/** Opens an offer with points. An open offer costs nothing more. */
export function openOffer(offer: Offer, partner: string, member: number, state: State): boolean {
  const kinds = [OFFER, { fr: partner, nl: partner }];
  const opened =
    !isLocked(offer, member, state) || burnPoints(member, offer.points ?? 0, kinds, state);
  if (opened) {
    purseOf(member, state).opened.add(offer.id);
  }
  return opened;
}
