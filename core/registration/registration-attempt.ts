import { HttpErrorResponse } from '@angular/common/http';
import type { Action, Store } from '@ngrx/store';
import { first, map, type Observable } from 'rxjs';
import { selectRegisterFormsErrors } from './register-error.reducer';
import { RegisterFailure } from './register.actions';

/**
 * Registers through the store. Fails with the API's error; never emits, because the page is left after
 * success.
 */
export function registerThrough(store: Store, registration: Action): Observable<never> {
  // Clears the error of the previous attempt.
  store.dispatch(RegisterFailure(null));
  store.dispatch(registration);
  return store.select(selectRegisterFormsErrors).pipe(
    first((error) => error !== null),
    map((error) => {
      throw new HttpErrorResponse({ error, status: 400 });
    }),
  );
}
