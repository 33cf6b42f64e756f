import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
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
} from 'rxjs';
import { answerOf } from '../api/api-answer';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';
import { injectWindowReturns } from '../device/window-returns';
import { duringSession } from '../session/during-session';
import { MemberArrived } from '../session/user.actions';
import { LogoutSuccess, OAuthLogoutSuccess } from '../session/logout.actions';
import {
  EditCart,
  EditCartFailure,
  EditCartSuccess,
  GetCart,
  GetCartFailure,
  GetCartSuccess,
} from './cart.actions';
import type { Cart, EditCartPayload } from './cart.model';
import { CartQueue } from './cart-queue';
import { CartService } from './cart.service';
import { findLine, selectCart } from './shop.selectors';

/** A change that nobody answers must not hold up the next ones for ever. */
export const EDIT_PATIENCE = 30_000;

/** Fetches and changes the main cart, one after the other, and keeps the store's copy in line. */
@Injectable()
export class CartEffect {
  private readonly actions$ = inject(Actions);
  private readonly cartService = inject(CartService);
  private readonly store = inject(Store);

  private readonly cart = this.store.selectSignal(selectCart);
  private readonly queue = new CartQueue();

  /** Whoever has an account of their own may have left something in the cart. */
  readonly arrival$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MemberArrived),
      filter(({ payload: { way } }) => way !== 'teaser'),
      map(() => GetCart()),
    ),
  );

  readonly getCart$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetCart),
      mergeMap(({ payload }) =>
        this.queue
          .inTurn(
            defer(() => this.cartService.fetchCart(payload)),
            // One answer serves all who have asked meanwhile.
            { name: 'fetch', isNext: true },
          )
          .pipe(
            map((cart) => GetCartSuccess(cart)),
            catchError(() => of(GetCartFailure())),
            duringSession(this.store),
          ),
      ),
    ),
  );

  /** Meanwhile the member may have changed the cart in another window, or paid it. */
  readonly return$ = createEffect(() =>
    injectWindowReturns().pipe(
      filter(() => !!this.cart()),
      mergeMap(() =>
        this.queue
          .inTurn(
            defer(() => this.cartService.fetchCart()),
            { name: 'return', isNext: true },
          )
          .pipe(
            map((cart) => GetCartSuccess(cart)),
            // Nobody has asked: what is there stays.
            catchError(() => EMPTY),
            duringSession(this.store),
          ),
      ),
    ),
  );

  readonly editCart$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EditCart),
      mergeMap(({ payload }) =>
        this.queue
          .inTurn(
            defer(() => this.edit(payload)),
            { name: nameOf(payload) },
          )
          .pipe(duringSession(this.store)),
      ),
    ),
  );

  /** The next member on this page must never meet the cart of the last one. */
  readonly signedOut$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(LogoutSuccess, OAuthLogoutSuccess),
        tap(() => this.cartService.cart$.next(null)),
      ),
    { dispatch: false },
  );

  private edit(payload: EditCartPayload) {
    const cart = this.cart();
    const change$ = cart === undefined ? this.fetchAndChange(payload) : this.change(cart, payload);
    return change$.pipe(
      catchError((failure: unknown) => of(EditCartFailure(answerOf(failure), payload))),
    );
  }

  private fetchAndChange(payload: EditCartPayload) {
    return this.cartService
      .fetchCart()
      .pipe(
        switchMap((cart) => concat(of<Action>(GetCartSuccess(cart)), this.change(cart, payload))),
      );
  }

  private change(cart: Cart | null, payload: EditCartPayload) {
    const { product, value, start_date, end_date } = payload;
    const held = Number(findLine(cart, product.id, value)?.quantity ?? 0);
    return this.cartService
      .addToCart(product.id, newQuantity(held, payload), value, start_date, end_date)
      .pipe(
        timeout(EDIT_PATIENCE),
        switchMap((changed): Action[] => [
          SendTrack(cartMove(changed)),
          EditCartSuccess(changed, payload),
        ]),
      );
  }
}

/** Of several wishes for what one line is to hold, only the last counts. */
function nameOf({ mode, product, value }: EditCartPayload): string | undefined {
  return mode === 'set' ? `set ${product.id} at ${value}` : undefined;
}

function newQuantity(held: number, { mode, quantity }: EditCartPayload): number {
  if (mode === 'set') return quantity;
  return mode === 'add' ? held + quantity : Math.max(held - quantity, 0);
}

/** What the tracker is told of a changed cart. */
const cartMove = (cart: Cart) => ({
  tagId: TrackingTags.CartMove,
  kValue: String(cart.id),
  value: {
    createdAt: cart.createdAt?.date,
    id: cart.id,
    products: cart.cart_details.map(({ product, quantity, value, price }) => ({
      id: product?.id,
      title: product?.title,
      quantity,
      priceVatNormal: value,
      priceVat: price,
      deliveryFee: product?.deliveryFree,
      isEticket: product?.isEticket,
      family: { id: product?.family?.id, name: product?.family?.name },
    })),
    total: cart.total,
    state: cart.state,
    status: cart.transactionStatus,
  },
});
