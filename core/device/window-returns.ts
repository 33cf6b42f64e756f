import { DOCUMENT } from '@angular/common';
import { inject } from '@angular/core';
import { EMPTY, filter, fromEvent, merge, type Observable } from 'rxjs';

/** Each time that somebody comes back to the page: from another window, or by "back" from another site. */
export function injectWindowReturns(): Observable<Event> {
  const window = inject(DOCUMENT).defaultView;
  if (!window) return EMPTY;
  const restored$ = fromEvent<PageTransitionEvent>(window, 'pageshow').pipe(
    filter(({ persisted }) => persisted),
  );
  return merge(fromEvent(window, 'focus'), restored$);
}
