import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, map, Observable, of, switchMap, take } from 'rxjs';
import type { ApiAnswer } from '../api/api-answer';
import { duringSession } from '../session/during-session';
import { EditCart, EditCartFailure, EditCartSuccess } from './cart.actions';
import {
  EditVensaCart,
  EditVensaCartFailure,
  EditVensaCartSuccess,
  GetVensaCartFailure,
  GetVensaCartSuccess,
} from './vensa-cart.actions';

export type CartEdit = ReturnType<typeof EditCart | typeof EditVensaCart>;
export type EditOutcome = { isDone: true } | { isDone: false; answer: ApiAnswer | null };

/** Changes a cart and emits the outcome of that one change, unless the member signs out first. */
@Injectable({ providedIn: 'root' })
export class CartEditService {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);

  edit(edit: CartEdit): Observable<EditOutcome> {
    return new Observable<EditOutcome>((subscriber) => {
      this.actions$
        .pipe(
          ofType(EditCartSuccess, EditVensaCartSuccess, EditCartFailure, EditVensaCartFailure),
          filter((outcome) => outcome.edit === edit.payload),
          take(1),
          map((outcome): EditOutcome =>
            outcome.type === EditCartFailure.type || outcome.type === EditVensaCartFailure.type
              ? { isDone: false, answer: outcome.payload }
              : { isDone: true },
          ),
        )
        .subscribe(subscriber);
      this.store.dispatch(edit);
    }).pipe(duringSession(this.store));
  }

  /** Like `edit`, but emits a success only once the store holds the changed cart. */
  editStored(edit: CartEdit): Observable<EditOutcome> {
    // The ticket shop answers a change without the cart. The effect fetches it afterwards.
    const refetched$ = this.actions$.pipe(
      ofType(GetVensaCartSuccess, GetVensaCartFailure),
      take(1),
    );
    return this.edit(edit).pipe(
      switchMap((outcome) =>
        outcome.isDone && edit.type === EditVensaCart.type
          ? refetched$.pipe(map(() => outcome))
          : of(outcome),
      ),
      duringSession(this.store),
    );
  }
}
