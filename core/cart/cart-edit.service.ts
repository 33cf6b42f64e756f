import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, map, Observable, take } from 'rxjs';
import type { ApiAnswer } from '../api/api-answer';
import { duringSession } from '../session/during-session';
import { EditCart, EditCartFailure, EditCartSuccess } from './cart.actions';
import { EditVensaCart, EditVensaCartFailure, EditVensaCartSuccess } from './vensa-cart.actions';

export type EditOutcome = { isDone: true } | { isDone: false; answer: ApiAnswer | null };

/** Changes a cart and tells what became of this one change, whatever else is answered meanwhile. */
@Injectable({ providedIn: 'root' })
export class CartEditService {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);

  /** Nothing after a sign-out. */
  edit(edit: ReturnType<typeof EditCart | typeof EditVensaCart>): Observable<EditOutcome> {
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
}
