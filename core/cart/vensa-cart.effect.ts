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
  type Observable,
} from 'rxjs';
import { answerOf } from '../api/api-answer';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';
import { ModulesService } from '../programme/modules.service';
import { injectWindowReturns } from '../device/window-returns';
import { duringSession } from '../session/during-session';
import { LogoutSuccess, OAuthLogoutSuccess } from '../session/logout.actions';
import { MemberArrived } from '../session/user.actions';
import { CartQueue } from './cart-queue';
import { EDIT_PATIENCE } from './cart.effect';
import { selectVensaCart } from './shop.selectors';
import {
  EditVensaCart,
  EditVensaCartFailure,
  EditVensaCartSuccess,
  GetVensaCart,
  GetVensaCartFailure,
  GetVensaCartSuccess,
} from './vensa-cart.actions';
import type { EditVensaCartPayload, VensaCart, VensaCartContent } from './vensa-cart.model';
import { VensaCartService } from './vensa-cart.service';

type FilledContent = VensaCartContent & { cart: VensaCart };

/** Fetches and changes the ticket shop's cart, one after the other, and keeps the store's copy in line. */
@Injectable()
export class VensaCartEffect {
  private readonly actions$ = inject(Actions);
  private readonly cartService = inject(VensaCartService);
  private readonly modules = inject(ModulesService);
  private readonly store = inject(Store);

  private readonly content = this.store.selectSignal(selectVensaCart);
  private readonly queue = new CartQueue();

  /** The header's badge counts both shops from the first page on. */
  readonly arrival$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MemberArrived),
      filter(({ payload: { way } }) => way !== 'teaser'),
      switchMap(() => this.modules.checkModulesEnabled(['shop_vensa'])),
      filter(Boolean),
      map(() => GetVensaCart()),
    ),
  );

  readonly getVensaCart$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetVensaCart),
      mergeMap(() =>
        this.queue
          .inTurn(
            defer(() => this.fetch()),
            // Before the next change, which starts from what this one finds.
            { name: 'fetch', isNext: true },
          )
          .pipe(
            map((content) => GetVensaCartSuccess(content)),
            catchError(() => of(GetVensaCartFailure())),
            duringSession(this.store),
          ),
      ),
    ),
  );

  /** Meanwhile the member may have changed the cart in another window, or paid it. */
  readonly return$ = createEffect(() =>
    injectWindowReturns().pipe(
      filter(() => !!this.content()),
      mergeMap(() =>
        this.queue
          .inTurn(
            defer(() => this.fetch()),
            { name: 'return', isNext: true },
          )
          .pipe(
            map((content) => GetVensaCartSuccess(content)),
            // Nobody has asked: what is there stays.
            catchError(() => EMPTY),
            duringSession(this.store),
          ),
      ),
    ),
  );

  readonly editVensaCart$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EditVensaCart),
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

  /** The API does not count. */
  private fetch(): Observable<FilledContent> {
    return this.cartService.fetchCart().pipe(
      map((content) => {
        const { cart, cart_detail } = content;
        if (!cart) throw new Error('The ticket shop answered without a cart.');
        const total_quantity = cart_detail.reduce(
          (total, { quantity }) => total + Number(quantity),
          0,
        );
        return { ...content, cart: { ...cart, total_quantity } };
      }),
    );
  }

  private edit(payload: EditVensaCartPayload): Observable<Action> {
    const content = this.content();
    const change$ = content?.cart
      ? this.change({ ...content, cart: content.cart }, payload)
      : this.fetch().pipe(
          switchMap((fetched) =>
            concat(of<Action>(GetVensaCartSuccess(fetched)), this.change(fetched, payload)),
          ),
        );
    return change$.pipe(
      catchError((failure: unknown) => {
        const answer = answerOf(failure);
        const told = EditVensaCartFailure(answer, payload);
        // Without an answer, the shop may have made the change. The next one counts from what it holds.
        return answer ? of(told) : of(told, GetVensaCart());
      }),
    );
  }

  private change(content: FilledContent, payload: EditVensaCartPayload): Observable<Action> {
    const { article, startDate, endDate } = payload;
    const { cart, cart_detail } = content;
    const line = cart_detail.find(
      ({ article_id }) => String(article_id) === String(article.article_id),
    );
    const { mode, difference } = differenceOf(Number(line?.quantity ?? 0), payload);
    return this.cartService
      .saveProduct(cart.cart_id, article.article_id, difference, mode, startDate, endDate)
      .pipe(
        timeout(EDIT_PATIENCE),
        switchMap((answer) => [
          EditVensaCartSuccess(content, payload),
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

/** Of several wishes for what one line is to hold, only the last counts. */
function nameOf({ mode, article }: EditVensaCartPayload): string | undefined {
  return mode === 'set' ? `set ${article.article_id}` : undefined;
}

/** The ticket shop is told how many more or fewer, never how many. */
function differenceOf(
  held: number,
  { mode, quantity }: EditVensaCartPayload,
): { mode: 'add' | 'remove'; difference: number } {
  if (mode !== 'set') return { mode, difference: quantity };
  return quantity < held
    ? { mode: 'remove', difference: held - quantity }
    : { mode: 'add', difference: quantity - held };
}
