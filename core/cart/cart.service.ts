import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, switchMap, take, timeout, type Observable } from 'rxjs';
import { SettingsService } from '../programme/settings.service';
import type { Cart } from './cart.model';

/** The main shop's cart, as the programme API keeps it. */
@Injectable({ providedIn: 'root' })
export class CartService {
  private readonly http = inject(HttpClient);
  private readonly settings = inject(SettingsService);

  /** Without an id, the member's current cart. */
  fetchCart(id?: number): Observable<Cart> {
    return this.settings.getSetting().pipe(
      take(1),
      switchMap(({ postPaymentUrls }) =>
        this.http.post<{ content: { cart: Cart } }>('/shop/cart/get', {
          normal_url: postPaymentUrls?.success,
          cancel_url: postPaymentUrls?.error,
          cart_id: id,
        }),
      ),
      map(({ content }) => content.cart),
      timeout(30_000),
    );
  }
}
