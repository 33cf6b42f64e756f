import { catchError, concat, take, throwIfEmpty, type Observable } from 'rxjs';
import { isVerdict } from '../api/api-answer';

/** Adds records without duplicates: after a lost answer, the API may have the record already. */
export class Additions {
  private hasLostAnswer = false;

  /** `added$` adds the record. `found$` uses one that was added before, or completes without a value if there is none. */
  add<Answer>(added$: Observable<Answer>, found$: Observable<Answer>): Observable<Answer> {
    const addition$ = added$.pipe(
      catchError((failure: unknown) => {
        if (isVerdict(failure)) throw failure;
        this.hasLostAnswer = true;
        return found$.pipe(throwIfEmpty(() => failure));
      }),
    );
    // The API may still have been at work when `found$` looked last.
    return this.hasLostAnswer ? concat(found$, addition$).pipe(take(1)) : addition$;
  }
}
