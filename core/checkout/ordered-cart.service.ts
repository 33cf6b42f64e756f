import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { catchError, map, tap, throwError, type Observable } from 'rxjs';
import { GetCartSuccess } from '../cart/cart.actions';
import type { Cart } from '../cart/cart.model';
import { CartService } from '../cart/cart.service';

/** Finds out whether a cart was ordered although the request failed. */
@Injectable({ providedIn: 'root' })
export class OrderedCartService {
  private readonly carts = inject(CartService);
  private readonly store = inject(Store);

  /**
   * The answer may have been lost, or another tab has ordered the cart. The member then has a new cart,
   * which the returned action stores. Fails with `failure` if the cart was not ordered or cannot be fetched.
   */
  find({ id }: Pick<Cart, 'id'>, failure: unknown): Observable<ReturnType<typeof GetCartSuccess>> {
    return this.carts.fetchCart().pipe(
      catchError(() => throwError(() => failure)),
      tap((current) => {
        if (current?.id !== id) return;
        this.store.dispatch(GetCartSuccess(current));
        throw failure;
      }),
      map((current) => GetCartSuccess(current)),
    );
  }
}
