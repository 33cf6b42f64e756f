import { InjectionToken, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { interval } from 'rxjs';

/** Changes every minute. What depends on the time of day reads it, and so notices that it has passed. */
export const MINUTE = new InjectionToken<Signal<number>>('MINUTE', {
  providedIn: 'root',
  factory: () => toSignal(interval(60_000), { initialValue: -1 }),
});
