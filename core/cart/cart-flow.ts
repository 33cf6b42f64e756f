import { inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store, type Action } from '@ngrx/store';
import {
  catchError,
  concat,
  defer,
  EMPTY,
  filter,
  firstValueFrom,
  map,
  mergeMap,
  of,
  switchMap,
  tap,
  throwError,
  timeout,
  type Observable,
} from 'rxjs';
import { answerOf, isVerdict, type ApiAnswer } from '../api/api-answer';
import { wasCarriedOut } from '../api/lost-answer';
import { injectWindowReturns } from '../device/window-returns';
import { duringSession } from '../session/during-session';
import { LogoutSuccess, OAuthLogoutSuccess } from '../session/logout.actions';
import { MemberArrived } from '../session/user.actions';
import type { CartEditMode } from './cart.model';
import { CartQueue } from './cart-queue';

/** A change without an answer must not block the next ones. */
const EDIT_TIMEOUT = 30_000;

/** Milliseconds after a lost answer in which the same edit counts as another try */
const RETRY_TIME = 60_000;

interface CartEdit {
  mode: CartEditMode;
  quantity: number;
}

interface LostEdit<Edit> {
  edit: Edit;
  /** Quantity of the line once the API has made the edit */
  quantity: number;
  at: number;
}

/** The quantity of a line after an edit */
export function quantityAfter(held: number, { mode, quantity }: CartEdit): number {
  if (mode === 'set') return quantity;
  return mode === 'add' ? held + quantity : Math.max(held - quantity, 0);
}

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
  /** The same actions for a change whose answer was lost, and which the fetched cart shows. */
  changed(cart: Cart, edit: Edit): readonly Action[];
  /** Whether a change is sent as a difference instead of the new quantity */
  readonly sendsDifferences?: boolean;
  /** Quantity of the line that an edit changes */
  quantityOf(cart: Cart, edit: Edit): number;
  /** Identifies the line that an edit changes. */
  lineOf(edit: Edit): string;
  /** The days of a dated ticket. The API refuses other days than those of the line. */
  daysOf(edit: Edit): string;
  readonly getSucceeded: (cart: Cart) => Action;
  readonly getFailed: () => Action;
  readonly editFailed: (answer: ApiAnswer | null, edit: Edit) => Action;
}

/**
 * The effects of one shop's cart. Requests are queued, so that each change starts from the result of the
 * previous one.
 */
export function injectCartFlow<Cart, Edit extends CartEdit>(shop: CartShop<Cart, Edit>) {
  const actions$ = inject(Actions);
  const store = inject(Store);
  const cart = store.selectSignal(shop.select);
  const queue = new CartQueue();

  /** Edits whose answer was lost, by line. The API may still be at work. */
  const lost = new Map<string, LostEdit<Edit>>();
  const isShown = (fetched: Cart, { edit, quantity }: LostEdit<Edit>) =>
    shop.quantityOf(fetched, edit) === quantity;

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

  /** The API may have made the change: then it has succeeded. */
  const lookAfter = (failure: unknown, edit: Edit, quantity: number): Observable<Action> => {
    const entry = { edit, quantity, at: Date.now() };
    lost.set(shop.lineOf(edit), entry);
    return shop.fetch().pipe(
      catchError(() => throwError(() => failure)),
      switchMap((fetched) => {
        if (isShown(fetched, entry)) return shop.changed(fetched, edit);
        return concat(
          of(shop.getSucceeded(fetched)),
          throwError(() => failure),
        );
      }),
    );
  };

  const isRetryOf = (earlier: Edit, edit: Edit) =>
    earlier.mode === edit.mode &&
    earlier.quantity === edit.quantity &&
    shop.daysOf(earlier) === shop.daysOf(edit);

  const send = (held: Cart, edit: Edit): Observable<Action> =>
    shop.change(held, edit).pipe(
      timeout(EDIT_TIMEOUT),
      switchMap((actions) => actions),
      catchError((failure: unknown) => {
        if (isVerdict(failure)) throw failure;
        return lookAfter(failure, edit, quantityAfter(shop.quantityOf(held, edit), edit));
      }),
    );

  const edit$ = (edit: Edit): Observable<Action> =>
    defer(() => {
      const held = cart();
      const entry = lost.get(shop.lineOf(edit));
      const earlier = entry && Date.now() - entry.at < RETRY_TIME ? entry : undefined;
      // "Add" and "remove" count from the quantity in the cart, which another device may have changed.
      if (held !== undefined && !earlier && edit.mode === 'set') return send(held, edit);
      return fetchAfter(earlier).pipe(
        switchMap((fetched) => {
          const isMade = earlier && isRetryOf(earlier.edit, edit) && isShown(fetched, earlier);
          return isMade
            ? shop.changed(fetched, edit)
            : concat(of(shop.getSucceeded(fetched)), send(fetched, edit));
        }),
      );
    }).pipe(
      // After a failure or refusal, the lost edit may still be tried again.
      tap({ complete: () => lost.delete(shop.lineOf(edit)) }),
    );

  /** If the API still applied a lost difference after the next one was sent, both would count. */
  const fetchAfter = (earlier: LostEdit<Edit> | undefined): Observable<Cart> => {
    if (!earlier || !shop.sendsDifferences) return shop.fetch();
    const look = () =>
      firstValueFrom(shop.fetch().pipe(map((fetched) => isShown(fetched, earlier))));
    return defer(() => wasCarriedOut(earlier.at, look)).pipe(switchMap(() => shop.fetch()));
  };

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
            catchError((failure: unknown) => of(shop.editFailed(answerOf(failure), edit))),
            duringSession(store),
          ),
      ),
    ),

    /** The next member in this tab must not get the cart of the last one. */
    signedOut$: actions$.pipe(
      ofType(LogoutSuccess, OAuthLogoutSuccess),
      tap(() => {
        lost.clear();
        shop.cache$.next(null);
      }),
    ),
  };
}
