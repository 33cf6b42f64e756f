import { inject, InjectionToken, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter, map, type Observable } from 'rxjs';

/** URL of each completed navigation, after redirects. */
export const openedPages = ({ events }: Router): Observable<string> =>
  events.pipe(
    filter((event) => event instanceof NavigationEnd),
    map((event) => event.urlAfterRedirects),
  );

/** URL of the current page. Changes when a navigation completes. */
export const CURRENT_URL = new InjectionToken<Signal<string>>('CURRENT_URL', {
  providedIn: 'root',
  factory: () => {
    const router = inject(Router);
    return toSignal(openedPages(router), { initialValue: router.url });
  },
});
