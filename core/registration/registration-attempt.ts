import { HttpErrorResponse } from '@angular/common/http';
import { Actions, ofType } from '@ngrx/effects';
import type { Action, Store } from '@ngrx/store';
import { filter, first, map, takeUntil, type Observable } from 'rxjs';
import { selectRegisterFormsErrors } from './register-error.reducer';
import { RegisterFailure } from './register.actions';

/**
 * Registers through the store. Fails with the API's error; never emits, because the page is left after
 * success.
 */
export function registerThrough(
  store: Store,
  actions$: Actions,
  registration: Action,
): Observable<never> {
  // Clears the error of the previous attempt.
  store.dispatch(RegisterFailure(null));
  store.dispatch(registration);
  // After success, nothing else ends the wait for an error.
  const nextAttempt$ = actions$.pipe(
    ofType(RegisterFailure),
    filter(({ payload }) => payload === null),
  );
  return store.select(selectRegisterFormsErrors).pipe(
    first((error) => error !== null),
    map((error) => {
      throw new HttpErrorResponse({ error, status: 400 });
    }),
    takeUntil(nextAttempt$),
  );
}
