import { readDateTime } from './date-time';

/** Date-time texts; without an offset they are in the device's own time. */
export interface Planning {
  from?: string | null;
  to?: string | null;
}

/** Whether now lies between both ends. A plan that lacks one of them never holds. */
export function isPlannedNow(planning: Planning | null | undefined): boolean {
  if (!planning?.from || !planning.to) return false;
  const now = Date.now();
  return now > readDateTime(planning.from) && now < readDateTime(planning.to);
}
