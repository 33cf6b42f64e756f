import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  BehaviorSubject,
  debounceTime,
  defer,
  filter,
  finalize,
  first,
  map,
  Observable,
  of,
  switchMap,
  take,
} from 'rxjs';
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

/** Alert for an added product if no dialog can say so: without a word, the member would add it again. */
export const ADDED_TO_CART = 'ZELBO.product.cart_navigation.cta.add_to_cart_success_title';

/** Milliseconds that a member needs to notice a refusal */
const NOTICE_TIME = 1000;

/** Changes a cart and emits the outcome of that one change, unless the member signs out first. */
@Injectable({ providedIn: 'root' })
export class CartEditService {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);

  /** Number of lines with a running change */
  private readonly running$ = new BehaviorSubject(0);
  private refusedAt = -Infinity;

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

  /** Like `edit`, for a line of a shown cart: emits a success only once the store holds the changed cart. */
  editLine(edit: CartEdit): Observable<EditOutcome> {
    return defer(() => {
      // The member has gone on.
      this.refusedAt = -Infinity;
      this.running$.next(this.running$.value + 1);
      return this.editStored(edit).pipe(
        finalize(() => this.running$.next(this.running$.value - 1)),
      );
    });
  }

  /** A line shows why its change was refused. */
  onLineRefused(): void {
    this.refusedAt = performance.now();
  }

  /**
   * For the step after the cart. Emits once no line has a running change: false if one was refused since, or so
   * shortly before that the member cannot have noticed.
   */
  areLinesDone(): Observable<boolean> {
    const asked = performance.now();
    return this.running$.pipe(
      // When a newer change of a line replaces the running one, none is running for a moment.
      debounceTime(0),
      first((running) => running === 0),
      map(() => this.refusedAt < asked - NOTICE_TIME),
    );
  }

  private editStored(edit: CartEdit): Observable<EditOutcome> {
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
