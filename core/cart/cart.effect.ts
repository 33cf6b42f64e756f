/*
 * Connects the main shop's cart to the shared cart flow. The flow receives the payloads of fetch
 * and edit actions, together with functions that call the service, name a line and build the
 * resulting actions; the effects then dispatch what it emits. An edit is turned into the line's
 * new quantity, sent to the API, and its answer becomes a tracking action followed by the success.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { map, type Observable } from 'rxjs';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';
import {
  EditCart,
  EditCartFailure,
  EditCartSuccess,
  GetCart,
  GetCartFailure,
  GetCartSuccess,
} from './cart.actions';
import type { Cart, EditCartPayload } from './cart.model';
import { injectCartFlow, quantityAfter } from './cart-flow';
import { CartService } from './cart.service';
import { findLine, selectCart } from './shop.selectors';

/** The main shop's cart */
@Injectable()
export class CartEffect {
  /**
   * Field initialisers run from top to bottom: the flow reads these two injected fields, and the
   * effects below read the flow, so this order has to stay.
   */
  private readonly actions$ = inject(Actions);
  private readonly cartService = inject(CartService);

  private readonly flow = injectCartFlow<Cart | null, EditCartPayload>({
    select: selectCart,
    cache$: this.cartService.cart$,
    gets$: this.actions$.pipe(
      ofType(GetCart),
      map(({ payload }) => payload),
    ),
    edits$: this.actions$.pipe(
      ofType(EditCart),
      map(({ payload }) => payload),
    ),
    fetch: (id) => this.cartService.fetchCart(id),
    change: (cart, edit) => this.change(cart, edit),
    changed,
    quantityOf,
    // Product 5 at value 20 gives "5 at 20". It uses the same two fields as `quantityOf`, so an
    // edit is named after the line whose quantity it changes.
    lineOf: ({ product, value }) => `${product.id} at ${value}`,
    // Edits without days get equal texts, since both parts read "undefined".
    daysOf: ({ start_date, end_date }) => `${start_date} – ${end_date}`,
    getSucceeded: GetCartSuccess,
    getFailed: GetCartFailure,
    editFailed: EditCartFailure,
  });

  /**
   * The resulting GetCart has no id, so it asks for the current cart. It passes through the
   * store's actions and comes back in as one of `gets$`.
   */
  readonly arrival$ = createEffect(() => this.flow.arrival$.pipe(map(() => GetCart())));
  readonly getCart$ = createEffect(() => this.flow.get$);
  readonly return$ = createEffect(() => this.flow.return$);
  readonly editCart$ = createEffect(() => this.flow.edit$);
  /**
   * Its emissions are not actions to send to the store, hence `dispatch: false`.
   */
  readonly signedOut$ = createEffect(() => this.flow.signedOut$, { dispatch: false });

  private change(cart: Cart | null, edit: EditCartPayload): Observable<readonly Action[]> {
    const { product, value, start_date, end_date } = edit;
    // The request carries the resulting quantity, not the difference: adding 2 to a line of 6
    // sends 8. `cart` must therefore be up to date.
    const quantity = quantityAfter(quantityOf(cart, edit), edit);
    return this.cartService
      .addToCart(product.id, quantity, value, start_date, end_date)
      .pipe(map((answer) => changed(answer, edit)));
  }
}

/**
 * Gives 0 without a cart or a matching line, so that an add starts from nothing.
 */
const quantityOf = (cart: Cart | null, { product, value }: EditCartPayload): number =>
  findLine(cart, product.id, value)?.quantity ?? 0;

const changed = (cart: Cart | null, edit: EditCartPayload): readonly Action[] => [
  ...(cart ? [SendTrack(cartMove(cart))] : []),
  EditCartSuccess(cart, edit),
];

/**
 * The prices come from the line, not its product, because one product may stand in two lines at
 * different values. A line without a product is still listed, with its product fields undefined.
 */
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
