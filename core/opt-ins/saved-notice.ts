import type { Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, of, startWith, Subject, switchMap, timer } from 'rxjs';

/** In milliseconds */
const DURATION = 10_000;

export interface SavedNotice {
  isShown: Signal<boolean>;
  /** True after a save, false when the next one starts */
  show(isSaved: boolean): void;
}

/** Shows for ten seconds that a change is saved. Call it in a constructor. */
export function savedNotice(): SavedNotice {
  const saves = new Subject<boolean>();
  const isShown$ = saves.pipe(
    switchMap((isSaved) =>
      isSaved
        ? timer(DURATION).pipe(
            map(() => false),
            startWith(true),
          )
        : of(false),
    ),
  );
  return {
    isShown: toSignal(isShown$, { initialValue: false }),
    show: (isSaved) => saves.next(isSaved),
  };
}
