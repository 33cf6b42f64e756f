import { inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store, type Action } from '@ngrx/store';
import {
  catchError,
  concat,
  defer,
  EMPTY,
  filter,
  map,
  mergeMap,
  of,
  switchMap,
  tap,
  timeout,
  type Observable,
} from 'rxjs';
import { answerOf, type ApiAnswer } from '../api/api-answer';
import { injectWindowReturns } from '../device/window-returns';
import { duringSession } from '../session/during-session';
import { LogoutSuccess, OAuthLogoutSuccess } from '../session/logout.actions';
import { MemberArrived } from '../session/user.actions';
import type { CartEditMode } from './cart.model';
import { CartQueue } from './cart-queue';

/** A change without an answer must not block the next ones. */
const EDIT_TIMEOUT = 30_000;

/** The requests and actions of one shop */
export interface CartShop<Cart, Edit> {
  /** Undefined while no cart is stored */
  readonly select: (state: object) => Cart | undefined;
  /** The cart service's copy of the last fetched cart */
  readonly cache$: { next(cart: null): void };
  /** Each fetch by its cart id; undefined fetches the current cart. */
  readonly gets$: Observable<number | undefined>;
  readonly edits$: Observable<Edit>;
  fetch(id?: number): Observable<Cart>;
  /** Sends one change and emits the actions to dispatch. */
  change(cart: Cart, edit: Edit): Observable<readonly Action[]>;
  /** Identifies the line that an edit changes. */
  lineOf(edit: Edit): string;
  readonly getSucceeded: (cart: Cart) => Action;
  readonly getFailed: () => Action;
  readonly editFailed: (answer: ApiAnswer | null, edit: Edit) => Action;
}

/**
 * The effects of one shop's cart. Requests are queued, so that each change starts from the result of the
 * previous one.
 */
export function injectCartFlow<Cart, Edit extends { mode: CartEditMode }>(
  shop: CartShop<Cart, Edit>,
) {
  const actions$ = inject(Actions);
  const store = inject(Store);
  const cart = store.selectSignal(shop.select);
  const queue = new CartQueue();

  /** A background refresh: if it fails, the stored cart stays. */
  const refresh$ = queue
    .inTurn(
      defer(() => shop.fetch()),
      { name: 'refresh', isNext: true },
    )
    .pipe(
      map((fetched) => shop.getSucceeded(fetched)),
      catchError(() => EMPTY),
    );

  const send = (held: Cart, edit: Edit) =>
    shop.change(held, edit).pipe(
      timeout(EDIT_TIMEOUT),
      switchMap((actions) => actions),
    );
  const edit$ = (edit: Edit): Observable<Action> =>
    defer(() => {
      const held = cart();
      if (held !== undefined) return send(held, edit);
      return shop
        .fetch()
        .pipe(switchMap((fetched) => concat(of(shop.getSucceeded(fetched)), send(fetched, edit))));
    });

  return {
    /** Teaser visitors have no cart. */
    arrival$: actions$.pipe(
      ofType(MemberArrived),
      filter(({ payload: { way } }) => way !== 'teaser'),
    ),

    get$: shop.gets$.pipe(
      mergeMap((id) =>
        queue
          .inTurn(
            defer(() => shop.fetch(id)),
            { name: 'fetch', isNext: true },
          )
          .pipe(
            map((fetched) => shop.getSucceeded(fetched)),
            catchError(() => of(shop.getFailed())),
            duringSession(store),
          ),
      ),
    ),

    /** The member may have changed or paid the cart in another tab. */
    return$: injectWindowReturns().pipe(
      filter(() => !!cart()),
      mergeMap(() => refresh$.pipe(duringSession(store))),
    ),

    edit$: shop.edits$.pipe(
      mergeMap((edit) =>
        queue
          .inTurn(edit$(edit), {
            // A newer "set quantity" of a line replaces one that still waits.
            name: edit.mode === 'set' ? `set ${shop.lineOf(edit)}` : undefined,
          })
          .pipe(
            catchError((failure: unknown) => {
              const answer = answerOf(failure);
              // Without an answer, the API may have made the change.
              const isUnclear = !answer && cart() !== undefined;
              return concat(of(shop.editFailed(answer, edit)), isUnclear ? refresh$ : EMPTY);
            }),
            duringSession(store),
          ),
      ),
    ),

    /** The next member in this tab must not get the cart of the last one. */
    signedOut$: actions$.pipe(
      ofType(LogoutSuccess, OAuthLogoutSuccess),
      tap(() => shop.cache$.next(null)),
    ),
  };
}
