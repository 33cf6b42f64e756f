import { Day, dayIn, isWeekend } from './days';

/** A product or article with prices by day. */
export interface Visit {
  /** Price of a quiet day in cents. */
  readonly value: number;
  readonly price: number;
  readonly ages?: readonly [number, number];
}

/** A ticket for one day within a period, at the highest price of that period. */
export interface DatedOffer {
  readonly start: Day;
  readonly end: Day;
  /** In cents: the public price, and the members'. */
  readonly value: number;
  readonly price: number;
}

/** Opening seasons of places with prices by day: the current and the next. */
export const openPeriods = (): readonly { readonly start: Day; readonly end: Day }[] => [
  { start: dayIn(-20), end: dayIn(75) },
  { start: dayIn(100), end: dayIn(190) },
];

const isOpen = (start: Day, end: Day) =>
  openPeriods().some((period) => period.start <= start && end <= period.end);

/** Weekends cost a tenth more, rounded to ten cents. */
function offerFor(visit: Visit, start: Day, end: Day): DatedOffer {
  const days = [0, 1, 2, 3, 4, 5, 6].map((day) => dayIn(day, start)).filter((day) => day <= end);
  const rise = (amount: number) =>
    days.some(isWeekend) ? Math.round((amount * 1.1) / 10) * 10 : amount;
  return { start, end, value: rise(visit.value), price: rise(visit.price) };
}

/**
 * The offer for a visit on these days, by default today. Undefined for past days and for
 * days on which the place is closed.
 */
export function datedOffer(
  visit: Visit,
  start: Day = dayIn(0),
  end: Day = start,
): DatedOffer | undefined {
  return visit.ages && start >= dayIn(0) && start <= end && isOpen(start, end)
    ? offerFor(visit, start, end)
    : undefined;
}

/** A ticket without `ages` has no age limit. */
export const isFor = ({ ages }: Visit, visitors: readonly number[]): boolean =>
  !ages || !visitors.length || visitors.some((age) => ages[0] <= age && age <= ages[1]);

/** The site sends ages as a JSON list. */
export function readAges(text: string | undefined): number[] {
  try {
    const ages: unknown = JSON.parse(text ?? '[]');
    return Array.isArray(ages) ? ages.map(Number).filter((age) => age > 0) : [];
  } catch {
    return [];
  }
}
