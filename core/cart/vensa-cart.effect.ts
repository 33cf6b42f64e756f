/*
 * Joins the ticket shop's cart to the flow that `injectCartFlow` builds: the flow gets the
 * requests, actions and comparisons particular to this cart, and its streams are registered as
 * effects. An edit enters through `edits$` and reaches `change` together with a cart, where the
 * wanted quantity becomes a difference for the API. A new fetch follows the success, because the
 * next difference depends on the quantity held. Fields are initialised in order, so the services
 * must stand before `flow`, and `flow` before the effects.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { filter, map, switchMap, type Observable } from 'rxjs';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';
import { ModulesService } from '../programme/modules.service';
import { injectCartFlow } from './cart-flow';
import { selectVensaCart } from './shop.selectors';
import {
  EditVensaCart,
  EditVensaCartFailure,
  EditVensaCartSuccess,
  GetVensaCart,
  GetVensaCartFailure,
  GetVensaCartSuccess,
} from './vensa-cart.actions';
import type { EditVensaCartPayload, VensaCartContent, VensaCartLine } from './vensa-cart.model';
import { VensaCartService } from './vensa-cart.service';

/** The ticket shop's cart */
@Injectable()
export class VensaCartEffect {
  private readonly actions$ = inject(Actions);
  private readonly cartService = inject(VensaCartService);
  private readonly modules = inject(ModulesService);

  private readonly flow = injectCartFlow<VensaCartContent, EditVensaCartPayload>({
    select: selectVensaCart,
    cache$: this.cartService.cart$,
    gets$: this.actions$.pipe(
      ofType(GetVensaCart),
      map(() => undefined),
    ),
    edits$: this.actions$.pipe(
      ofType(EditVensaCart),
      map(({ payload }) => payload),
    ),
    // The service has put the cart into `cart$` before this step, so that copy lacks the total
    // added here.
    fetch: () => this.cartService.fetchCart().pipe(map(withTotalQuantity)),
    change: (content, edit) => this.change(content, edit),
    // For an edit whose answer was lost but which a fetched cart shows as made. That cart is
    // stored directly, without the further fetch that `change` asks for.
    changed: (content, edit) => [EditVensaCartSuccess(content, edit), GetVensaCartSuccess(content)],
    sendsDifferences: true,
    quantityOf,
    // Leaves out the days, just as `quantityOf` finds the quantity by the article alone.
    lineOf: ({ article }) => article.article_id,
    // Edits without days share one key, 'undefined – undefined'.
    daysOf: ({ startDate, endDate }) => `${startDate} – ${endDate}`,
    getSucceeded: GetVensaCartSuccess,
    getFailed: GetVensaCartFailure,
    editFailed: EditVensaCartFailure,
  });

  /** For the badge in the header, which counts both carts */
  readonly arrival$ = createEffect(() =>
    this.flow.arrival$.pipe(
      switchMap(() => this.modules.checkModulesEnabled(['shop_vensa'])),
      filter(Boolean),
      map(() => GetVensaCart()),
    ),
  );
  readonly getVensaCart$ = createEffect(() => this.flow.get$);
  readonly return$ = createEffect(() => this.flow.return$);
  readonly editVensaCart$ = createEffect(() => this.flow.edit$);
  /**
   * Registered so that something subscribes to it; what it emits must not go to the store as an
   * action.
   */
  readonly signedOut$ = createEffect(() => this.flow.signedOut$, { dispatch: false });

  /**
   * `content` has to be the latest cart, since the difference is taken from it.
   */
  private change(
    content: VensaCartContent,
    edit: EditVensaCartPayload,
  ): Observable<readonly Action[]> {
    const { article, startDate, endDate } = edit;
    const { cart, cart_detail } = content;
    // With 4 held, `set` 1 becomes `remove` 3. From here on the mode is never `set`, which
    // `saveProduct` does not take.
    const { mode, difference } = differenceOf(quantityOf(content, edit), edit);
    // The tracking data describes the cart before the edit, and its `diff` says what was changed.
    // A failed request emits none of these actions and reaches the flow as an error.
    return this.cartService
      .saveProduct(cart.cart_id, article.article_id, difference, mode, startDate, endDate)
      .pipe(
        map((answer) => [
          EditVensaCartSuccess(content, edit),
          GetVensaCart(),
          SendTrack({
            tagId: TrackingTags.CartMoveVensa,
            kValue: cart.cart_id,
            value: JSON.stringify({
              id: cart.cart_id,
              total: cart.cart_total,
              state: cart.cart_state,
              status: cart.cart_transaction_status,
              products: cart_detail.map((one) => ({
                id: one.article_id,
                title: one.article_name,
                quantity: one.quantity,
                priceQuvo: one.article_quvo_price,
              })),
              diff: {
                article_id: answer.article.article_id,
                operation: mode,
                diff: difference,
              },
            }),
          }),
        ]),
      );
  }
}

/**
 * Gives 0 if the article is not in the cart, so that `set` 2 becomes `add` 2.
 */
function quantityOf({ cart_detail }: VensaCartContent, { article }: EditVensaCartPayload): number {
  // Ids are compared as text, so 7 and '7' are the same article.
  const isOfArticle = ({ article_id }: VensaCartLine) =>
    String(article_id) === String(article.article_id);
  return cart_detail.find(isOfArticle)?.quantity ?? 0;
}

/** The API does not send a total. */
function withTotalQuantity(content: VensaCartContent): VensaCartContent {
  const { cart, cart_detail } = content;
  // The quantities must be numbers here, as text would be joined instead of added. An empty cart
  // gives 0.
  const total_quantity = cart_detail.reduce((total, { quantity }) => total + quantity, 0);
  // Makes copies, because the service's `cart$` already holds the original object.
  return { ...content, cart: { ...cart, total_quantity } };
}

/** The ticket shop expects a difference instead of the new quantity. */
function differenceOf(
  held: number,
  { mode, quantity }: EditVensaCartPayload,
): { mode: 'add' | 'remove'; difference: number } {
  // `add` and `remove` already carry a difference, so the quantity held does not matter.
  if (mode !== 'set') return { mode, difference: quantity };
  // The difference is never negative. An unchanged quantity, such as `set` 2 with 2 held, gives
  // `add` 0, which is still sent.
  return quantity < held
    ? { mode: 'remove', difference: held - quantity }
    : { mode: 'add', difference: quantity - held };
}
