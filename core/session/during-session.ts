import type { Store } from '@ngrx/store';
import { skip, takeUntil, type MonoTypeOperatorFunction } from 'rxjs';
import { selectJwt } from './user.selectors';

/** Drops responses that arrive after a sign-out. */
export const duringSession = <T>(store: Store): MonoTypeOperatorFunction<T> =>
  takeUntil(store.select(selectJwt).pipe(skip(1)));
