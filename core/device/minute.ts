import { InjectionToken, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { interval } from 'rxjs';

/** Changes every minute. Read it in computed signals that depend on the current time. */
export const MINUTE = new InjectionToken<Signal<number>>('MINUTE', {
  providedIn: 'root',
  factory: () => toSignal(interval(60_000), { initialValue: -1 }),
});
