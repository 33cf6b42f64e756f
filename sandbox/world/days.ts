const DAY = 24 * 60 * 60 * 1000;

/** A calendar day such as `2026-07-14`. Days compare as strings. */
export type Day = string;

export function dayIn(days: number, from: Day | Date = new Date()): Day {
  return new Date(new Date(from).getTime() + days * DAY).toISOString().slice(0, 10);
}

/** Reads the day at the start of a text; `undefined` without one. */
export function readDay(text: string | undefined): Day | undefined {
  const day = /^\d{4}-\d{2}-\d{2}/.exec(text ?? '')?.[0];
  return day && !Number.isNaN(Date.parse(day)) ? day : undefined;
}

export function isWeekend(day: Day): boolean {
  return [0, 6].includes(new Date(day).getUTCDay());
}

/** A timestamp in the API's format. */
export const moment = (date: Date | Day) => ({
  date: `${new Date(date).toISOString().slice(0, 19).replace('T', ' ')}.000000`,
  timezone_type: 3,
  timezone: 'Europe/Brussels',
});
