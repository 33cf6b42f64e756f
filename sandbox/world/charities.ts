import { Slice, State } from '../state';
import { Day, dayIn } from './days';
import { Words } from './offers';
import { burnPoints } from './points';
import { Refused } from './refused';

/** A charity project that accepts points. */
export interface Charity {
  readonly id: number;
  readonly slug: string;
  readonly title: Words;
  /** Goal in points. */
  readonly goal: number;
  readonly start: Day;
  readonly end: Day;
  readonly amounts: readonly number[];
  /** Points given by all members, and by those of one broker. */
  given: number;
  givenByBroker: number;
  participants: number;
  /** Members who gave since the sandbox started. */
  readonly givers: Set<number>;
}

export const charities = new Slice((): Charity[] => [
  {
    id: 41,
    slug: 'cour-verte',
    title: {
      fr: 'Des arbres pour les cours d’école',
      nl: 'Bomen voor de speelplaats',
    },
    goal: 50_000,
    start: dayIn(-40),
    end: dayIn(35),
    amounts: [50, 100, 250, 500],
    given: 31_400,
    givenByBroker: 1_850,
    participants: 212,
    givers: new Set(),
  },
  {
    id: 42,
    slug: 'plage-propre',
    title: { fr: 'Une plage propre', nl: 'Een schoon strand' },
    goal: 20_000,
    start: dayIn(-200),
    end: dayIn(-20),
    amounts: [50, 100],
    given: 20_350,
    givenByBroker: 900,
    participants: 167,
    givers: new Set(),
  },
]);

/** Undefined for ended projects. */
export const openCharity = (slug: string, state: State): Charity | undefined =>
  charities.of(state).find((charity) => charity.slug === slug && charity.end >= dayIn(0));

/** Donates a member's points. Refuses amounts that the project does not offer. */
export function donate(charity: Charity, member: number, points: number, state: State): void {
  if (!charity.amounts.includes(points)) {
    throw new Refused('csr.form.errors.amount');
  }
  const kinds = [{ fr: 'Don', nl: 'Gift' }, charity.title];
  if (!burnPoints(member, points, kinds, state)) {
    throw new Refused('csr.form.errors.not_enough_points');
  }
  charity.given += points;
  charity.givenByBroker += points;
  if (!charity.givers.has(member)) {
    charity.givers.add(member);
    charity.participants++;
  }
}
