/*
 * Provides hand-picked partner lists with bilingual titles, and a list computed from offers about
 * to end. A selection holds only partner ids, which `byId` turns into partners in the order given.
 */
import { Partner, partners } from '../partners';
import { Words } from './offers';

interface Selection {
  readonly title: Words;
  readonly picks: readonly number[];
}

/** The programme's selections, by the API's name. */
export const selections: Readonly<Record<string, Selection>> = {
  month_selection: {
    title: { fr: 'La sélection du mois', nl: 'De selectie van de maand' },
    picks: [571, 543, 531, 512, 545, 562, 501, 523, 578, 508],
  },
  'other-selection': {
    title: { fr: 'Nos coups de cœur', nl: 'Onze favorieten' },
    picks: [538, 507, 547, 517, 554, 575, 525, 563],
  },
  teasing_unconnected: {
    title: { fr: 'Ils vous attendent', nl: 'Zij verwachten u' },
    picks: [501, 531, 543, 571, 515, 523],
  },
};

/**
 * Ids without a partner are dropped, because `flatMap` flattens the empty array away; a repeated
 * id gives its partner twice.
 */
export const byId = (ids: readonly number[]): readonly Partner[] =>
  ids.flatMap((id) => partners.find((partner) => partner.id === id) ?? []);

const SOON = 30;

/** Partners with an offer that ends soon, the first to end first. */
export function endingSoon(): readonly Partner[] {
  // Without offers the minimum is Infinity, so such a partner never passes the limit.
  const daysLeft = ({ offers }: Partner) => Math.min(...offers.map((offer) => offer.daysLeft));
  return partners
    .filter((partner) => daysLeft(partner) <= SOON)
    .toSorted((one, other) => daysLeft(one) - daysLeft(other));
}
