import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  catchError,
  finalize,
  map,
  of,
  shareReplay,
  switchMap,
  take,
  tap,
  throwError,
  timeout,
  type Observable,
} from 'rxjs';
import { asAccepted } from '../api/answer-readers';
import type { ApiAnswer } from '../api/api-answer';
import { orIfRefused } from '../api/expected-refusal';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi, sendOnce } from '../api/programme-api';
import type { PublishedSetting } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';
import type { Cart } from './cart.model';
import { asChangedCart, asHeldCart } from './cart-readers';
import {
  asCartStatus,
  asDeliveryWays,
  asPaymentLink,
  asPersonalizations,
  asTicket,
} from './checkout-readers';
import type {
  CartStatus,
  DeliveryWay,
  PaymentLink,
  ProductPersonalization,
  SelectedDeliveryWay,
  TicketPersonalization,
} from './checkout.model';

const PATIENCE = 30_000;

/** Requests for the main shop's cart. Screens use the store's copy and actions instead. */
@Injectable({ providedIn: 'root' })
export class CartService {
  private readonly api = inject(ProgrammeApi);
  private readonly settings = inject(SettingsService);

  /** The last fetched cart. Edits do not update it. */
  readonly cart$ = new BehaviorSubject<Cart | null>(null);
  isCartBeingFetched = false;
  /** Number of requests for a cart so far */
  fetches = 0;

  /** The cached or pending cart; fetches only if neither matches. */
  getCart(id?: number): Observable<Cart | null> {
    const held = this.cart$.value;
    const isNeeded = held ? id !== undefined && id !== held.id : !this.isCartBeingFetched;
    return isNeeded ? this.fetchCart(id) : this.cart$;
  }

  getCachedCart(): Observable<Cart | null> {
    return this.cart$;
  }

  /** Fetches the given or the current cart. Subscribers share one request. */
  fetchCart(id?: number): Observable<Cart | null> {
    this.isCartBeingFetched = true;
    this.fetches++;
    return this.settings.getSetting().pipe(
      take(1),
      switchMap((setting) =>
        this.api.post('/shop/cart/get', { ...returnAddresses(setting), cart_id: id }, asHeldCart),
      ),
      timeout({ first: PATIENCE, with: () => throwError(() => 'cart.service.error.timeout') }),
      finalize(() => (this.isCartBeingFetched = false)),
      tap({ next: (cart) => this.cart$.next(cart), error: () => this.cart$.next(null) }),
      shareReplay({ bufferSize: 5, refCount: true }),
    );
  }

  isCartValid(): Observable<boolean> {
    return this.api.post('/shop/cart/get', {}, asHeldCart).pipe(
      map((cart) => !!cart?.products?.length),
      catchError(() => of(false)),
    );
  }

  /** Changes a line by its id. Prices and dates are sent only for a dated offer. */
  saveProduct(
    cartId: number,
    productId: number,
    quantity: number,
    cartDetailId: number,
    offerPrice?: number,
    publicPrice?: number,
    startDate?: string,
    endDate?: string,
  ): Observable<Cart> {
    const change = {
      cart_id: cartId,
      product_id: productId,
      quantity,
      cart_detail_id: cartDetailId,
      offer_price: offerPrice || 0,
      public_price: (offerPrice && publicPrice) || 0,
      start_date: (offerPrice && startDate) || '',
      end_date: (offerPrice && endDate) || '',
    };
    return this.api
      .post('/shop/cart/save_product', change, asChangedCart)
      .pipe(map(({ cart }) => cart));
  }

  /** Sets the quantity of the line with this product and unit value; 0 removes the line. */
  addToCart(
    productId: number,
    quantity: number,
    value: number,
    startDate?: string,
    endDate?: string,
  ): Observable<Cart> {
    // The API reads an empty date as "no date"; it needs both fields.
    const change = { quantity, value, start_date: startDate ?? '', end_date: endDate ?? '' };
    return this.api
      .post(`/shop/cart/products/${pathSegment(productId)}`, change, asChangedCart)
      .pipe(map(({ cart }) => cart));
  }

  getPaymentLink(
    isUrlRedirection = true,
    isAutoCloseWindow = false,
  ): Observable<PaymentLink | null> {
    return this.settings.getSetting().pipe(
      take(1),
      switchMap((setting) =>
        this.api.post(
          '/shop/cart/pay',
          {
            is_url_redirection: Number(isUrlRedirection),
            is_auto_close_window: Number(isAutoCloseWindow),
            ...returnAddresses(setting),
          },
          asPaymentLink,
        ),
      ),
    );
  }

  getCartStatus(id: number): Observable<CartStatus | null> {
    return this.settings.getApiKey().pipe(
      take(1),
      switchMap((apikey) =>
        this.api.get(`/shop/carts/${pathSegment(id)}/status`, asCartStatus, {
          headers: { apikey },
        }),
      ),
    );
  }

  /** One entry per retailer; none if the cart has no address. */
  getCartDeliveryWays(cartId: number): Observable<DeliveryWay[]> {
    return this.api
      .post('/shop/cart/delivery/way/list', { cart_id: cartId }, asDeliveryWays)
      .pipe(
        orIfRefused<DeliveryWay[]>(
          [],
          ({ message_code: code }) => code === 'shop.error.no_address_provided',
        ),
      );
  }

  saveCartDeliveryWays(
    cartId: number,
    deliveryFee: readonly SelectedDeliveryWay[],
  ): Observable<unknown> {
    const choice = { cart_id: cartId, delivery_fee: JSON.stringify(deliveryFee) };
    return this.api.post('/shop/cart/delivery/way/save', choice, asAccepted);
  }

  /** Lines whose tickets need the names of their holders */
  getProductsPersonalization(): Observable<ProductPersonalization[]> {
    return this.api.get('/:apiKey/shop/product-personalizations', asPersonalizations);
  }

  /** Without an `id`, the API adds a holder. */
  saveProductPersonalization(
    cartDetailId: number,
    personalization: { id?: number },
  ): Observable<ApiAnswer & TicketPersonalization> {
    return this.api.post(
      `/:apiKey/shop/product-personalizations/${pathSegment(cartDetailId)}`,
      { cart_product_personalization: personalization },
      asTicket,
      personalization.id === undefined ? { context: sendOnce() } : {},
    );
  }

  /** Whether the cart holds products with prices by day, and products of the ticket shop. */
  checkDynamicPriceAndVensaProduct(cart: Cart | null | undefined): [boolean, boolean] {
    const products = cart?.products ?? [];
    return [
      products.some(({ family }) => family?.familyDetail?.hasDynamicPrices),
      products.some(({ retailer }) => retailer?.code === 'vensa'),
    ];
  }
}

/** The payment page needs both return URLs, or none. */
function returnAddresses({ postPaymentUrls }: PublishedSetting) {
  const { success, error } = postPaymentUrls ?? {};
  return success && error ? { normal_url: success, cancel_url: error } : {};
}
