import { DOCUMENT } from '@angular/common';
import { inject } from '@angular/core';
import { EMPTY, filter, fromEvent, merge, type Observable } from 'rxjs';
import { NativeShellService } from '../native/native-shell.service';

/**
 * Emits when the user returns to the page, from another tab or app or from the back/forward cache.
 */
export function injectWindowReturns(): Observable<unknown> {
  const window = inject(DOCUMENT).defaultView;
  if (!window) return EMPTY;
  const restored$ = fromEvent<PageTransitionEvent>(window, 'pageshow').pipe(
    filter(({ persisted }) => persisted),
  );
  return merge(fromEvent(window, 'focus'), restored$, inject(NativeShellService).returns$);
}
