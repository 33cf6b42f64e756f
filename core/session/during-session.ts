import type { Store } from '@ngrx/store';
import { skip, takeUntil, type MonoTypeOperatorFunction } from 'rxjs';
import { selectJwt } from './user.selectors';

/** An answer belongs to the session that asked: after a sign-out it is nobody's, and is dropped. */
export const duringSession = <T>(store: Store): MonoTypeOperatorFunction<T> =>
  takeUntil(store.select(selectJwt).pipe(skip(1)));
