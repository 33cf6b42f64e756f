import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, map, of, switchMap } from 'rxjs';
import { duringSession } from '../session/during-session';
import type { AppState } from '../startup/app-state';
import { GetCart, GetCartFailure, GetCartSuccess } from './cart.actions';
import { CartService } from './cart.service';

/** Keeps the store's copy of the main cart in line with the API's. */
@Injectable()
export class CartEffect {
  private readonly actions$ = inject(Actions);
  private readonly cartService = inject(CartService);
  private readonly store = inject<Store<AppState>>(Store);

  readonly getCart$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetCart),
      switchMap(({ payload }) =>
        this.cartService.fetchCart(payload).pipe(
          map((cart) => GetCartSuccess(cart)),
          catchError(() => of(GetCartFailure())),
          duringSession(this.store),
        ),
      ),
    ),
  );
}
