import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { catchError, map, tap, throwError, type Observable } from 'rxjs';
import { GetCartSuccess } from '../cart/cart.actions';
import type { Cart } from '../cart/cart.model';
import { CartService } from '../cart/cart.service';

/** Whether a cart became an order, although the call that was to order it has failed. */
@Injectable({ providedIn: 'root' })
export class OrderedCartService {
  private readonly carts = inject(CartService);
  private readonly store = inject(Store);

  /**
   * The answer may have been lost on its way, or another window have been faster: then the member has
   * another cart by now, which the given action stores. Fails where the cart is still to be ordered, or
   * nobody knows.
   */
  find({ id }: Cart, failure: unknown): Observable<ReturnType<typeof GetCartSuccess>> {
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
