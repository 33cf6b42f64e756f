import { inject, InjectionToken, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter, map, type Observable } from 'rxjs';

/** The address of each page that opens, with its query, after every redirect. */
export const openedPages = ({ events }: Router): Observable<string> =>
  events.pipe(
    filter((event) => event instanceof NavigationEnd),
    map((event) => event.urlAfterRedirects),
  );

/** The address of the page on display, with its query: it moves when a navigation has completed. */
export const CURRENT_URL = new InjectionToken<Signal<string>>('CURRENT_URL', {
  providedIn: 'root',
  factory: () => {
    const router = inject(Router);
    return toSignal(openedPages(router), { initialValue: router.url });
  },
});
