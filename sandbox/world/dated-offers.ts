import { Day, dayIn, isWeekend } from './days';

/** Whatever has its price by the day: a product of the main shop, or an article of the other. */
export interface Visit {
  /** In cents, on a quiet day. */
  readonly value: number;
  readonly price: number;
  readonly ages?: readonly [number, number];
}

/** A ticket for one day within a period, at the price of that period's dearest day. */
export interface DatedOffer {
  readonly start: Day;
  readonly end: Day;
  /** In cents: for everybody, and for members. */
  readonly value: number;
  readonly price: number;
}

/** When places with prices by the day receive visitors: a season that has begun, and the next one. */
export const openPeriods = (): readonly { readonly start: Day; readonly end: Day }[] => [
  { start: dayIn(-20), end: dayIn(75) },
  { start: dayIn(100), end: dayIn(190) },
];

const isOpen = (start: Day, end: Day) =>
  openPeriods().some((period) => period.start <= start && end <= period.end);

/** A visit at the weekend costs a tenth more, rounded to ten cents. */
function offerFor(visit: Visit, start: Day, end: Day): DatedOffer {
  const days = [0, 1, 2, 3, 4, 5, 6].map((day) => dayIn(day, start)).filter((day) => day <= end);
  const rise = (amount: number) =>
    days.some(isWeekend) ? Math.round((amount * 1.1) / 10) * 10 : amount;
  return { start, end, value: rise(visit.value), price: rise(visit.price) };
}

/**
 * What a visit costs to whoever comes in these days. Nothing is offered for days that are over or
 * on which the place is closed. Without days, the offer is for today.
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

/** Without ages, everybody is welcome. */
export const isFor = ({ ages }: Visit, visitors: readonly number[]): boolean =>
  !ages || !visitors.length || visitors.some((age) => ages[0] <= age && age <= ages[1]);

/** Ages come as the text of a JSON list. */
export function readAges(text: string | undefined): number[] {
  try {
    const ages: unknown = JSON.parse(text ?? '[]');
    return Array.isArray(ages) ? ages.map(Number).filter((age) => age > 0) : [];
  } catch {
    return [];
  }
}
