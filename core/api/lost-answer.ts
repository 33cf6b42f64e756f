import { firstValueFrom, timer } from 'rxjs';

/** Milliseconds after a lost answer in which the API may still carry out the request */
const WORKING_TIME = 10_000;
/** Milliseconds between two looks */
const PAUSE = 1500;

/**
 * Whether the API has carried out a request whose answer was lost at `lostAt`. Call it before the request is sent
 * again: `look` is repeated until it finds the effect, or until the API has had its time.
 */
export async function wasCarriedOut(
  lostAt: number,
  look: () => Promise<boolean>,
): Promise<boolean> {
  // The device's clock may have been set back since.
  const end = Math.min(lostAt, Date.now()) + WORKING_TIME;
  for (;;) {
    const isLast = Date.now() >= end;
    if (await look()) return true;
    if (isLast) return false;
    await firstValueFrom(timer(Math.min(PAUSE, end - Date.now())));
  }
}
