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
import { answerOf, type ApiAnswer } from '../api/api-answer';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi } from '../api/programme-api';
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
  hasNoAddress,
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

/**
 * The main shop's cart, as the programme API keeps it. Screens read the store's copy, and change the
 * cart through the store's actions.
 */
@Injectable({ providedIn: 'root' })
export class CartService {
  private readonly api = inject(ProgrammeApi);
  private readonly settings = inject(SettingsService);

  /** The cart of the last fetch. Edits leave it as it is. */
  readonly cart$ = new BehaviorSubject<Cart | null>(null);
  isCartBeingFetched = false;

  /** The cart at hand, or the one that is on its way; fetched only where neither will do. */
  getCart(id?: number): Observable<Cart | null> {
    const held = this.cart$.value;
    const isNeeded = held ? id !== undefined && id !== held.id : !this.isCartBeingFetched;
    return isNeeded ? this.fetchCart(id) : this.cart$;
  }

  getCachedCart(): Observable<Cart | null> {
    return this.cart$;
  }

  /** Without an id, the member's current cart. One request, however many listen. */
  fetchCart(id?: number): Observable<Cart | null> {
    this.isCartBeingFetched = true;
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

  /** Whether there is anything to buy. */
  isCartValid(): Observable<boolean> {
    return this.api.post('/shop/cart/get', {}, asHeldCart).pipe(
      map((cart) => !!cart?.products?.length),
      catchError(() => of(false)),
    );
  }

  /** Changes the line of a cart by its own id. Without an offer's price it is an ordinary one. */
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

  /** Makes the line of this product and unit value hold `quantity`; 0 takes it out. */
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

  /** How the payment of a cart stands. */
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

  /** One entry a retailer; none as long as the cart has no address. */
  getCartDeliveryWays(cartId: number): Observable<DeliveryWay[]> {
    return this.api
      .post('/shop/cart/delivery/way/list', { cart_id: cartId }, asDeliveryWays)
      .pipe(
        catchError((failure: unknown) =>
          hasNoAddress(answerOf(failure)) ? of([]) : throwError(() => failure),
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

  /** The lines whose tickets need to know their holders. */
  getProductsPersonalization(): Observable<ProductPersonalization[]> {
    return this.api.get('/:apiKey/shop/product-personalizations', asPersonalizations);
  }

  /** Answered with the ticket as it is now, without the envelope. */
  saveProductPersonalization(
    cartDetailId: number,
    personalization: object,
  ): Observable<ApiAnswer & TicketPersonalization> {
    return this.api.post(
      `/:apiKey/shop/product-personalizations/${pathSegment(cartDetailId)}`,
      { cart_product_personalization: personalization },
      asTicket,
    );
  }

  /** Whether something in the cart has prices by the day, and whether something is the ticket shop's. */
  checkDynamicPriceAndVensaProduct(cart: Cart | null | undefined): [boolean, boolean] {
    const products = cart?.products ?? [];
    return [
      products.some(({ family }) => family?.familyDetail?.hasDynamicPrices),
      products.some(({ retailer }) => retailer?.code === 'vensa'),
    ];
  }
}

/** Where the payment page sends the member back to. One address alone is of no use to it. */
function returnAddresses({ postPaymentUrls }: PublishedSetting) {
  const { success, error } = postPaymentUrls ?? {};
  return success && error ? { normal_url: success, cancel_url: error } : {};
}
