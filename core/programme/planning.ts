import { readDateTime } from './date-time';

/** Date-time texts, in local time unless they have an offset. */
export interface Planning {
  from?: string | null;
  to?: string | null;
}

/** Whether the current time is between `from` and `to`. False if one is missing. */
export function isPlannedNow(planning: Planning | null | undefined): boolean {
  if (!planning?.from || !planning.to) return false;
  const now = Date.now();
  return now > readDateTime(planning.from) && now < readDateTime(planning.to);
}
