import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { defer, first, switchMap, type Observable } from 'rxjs';
import { LoaderService } from '../screens/loader.service';
import { selectCookies } from './cookies.selectors';

/**
 * Emits once the page is visible and the question about cookies is answered, so that dialogs do not
 * overlap.
 */
export function injectCookiesDecided(): Observable<unknown> {
  const loader = inject(LoaderService);
  const store = inject(Store);
  return defer(() => loader.pageShows()).pipe(
    switchMap(() => store.select(selectCookies)),
    first(({ whereCookiesAuthorizationsSet }) => whereCookiesAuthorizationsSet !== false),
  );
}
