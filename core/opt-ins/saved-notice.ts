import type { Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, of, startWith, Subject, switchMap, timer } from 'rxjs';

/** How long a page says that something is saved. */
const DURATION = 10_000;

export interface SavedNotice {
  isShown: Signal<boolean>;
  /** True when something has been saved, false as soon as the next save begins. */
  show(isSaved: boolean): void;
}

/** For pages on which nothing else tells that something has been saved. Called in a constructor. */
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
