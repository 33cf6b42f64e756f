import { DOCUMENT } from '@angular/common';
import { inject } from '@angular/core';
import { EMPTY, filter, fromEvent, merge, type Observable } from 'rxjs';
import { NativeShellService } from '../native/native-shell.service';

/**
 * Each time that somebody comes back to the page: from another window or app, or by "back" from another
 * site.
 */
export function injectWindowReturns(): Observable<unknown> {
  const window = inject(DOCUMENT).defaultView;
  if (!window) return EMPTY;
  const restored$ = fromEvent<PageTransitionEvent>(window, 'pageshow').pipe(
    filter(({ persisted }) => persisted),
  );
  return merge(fromEvent(window, 'focus'), restored$, inject(NativeShellService).returns$);
}
