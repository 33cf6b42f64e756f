import { DOCUMENT } from '@angular/common';
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  finalize,
  map,
  shareReplay,
  tap,
  throwError,
  timeout,
  type Observable,
} from 'rxjs';
import type { ApiAnswer } from '../api/api-answer';
import { pathSegment } from '../api/path-segment';
import type { CartStatus } from './checkout.model';
import type { VensaCartContent, VensaCartDelivery, VensaDeliveryMethod } from './vensa-cart.model';

/** What is left empty stays out. */
type DeliveryForm = { [Field in keyof VensaCartDelivery]?: VensaCartDelivery[Field] | null };

const PATIENCE = 30_000;

/**
 * The ticket shop's cart, as the programme API keeps it. Screens read the store's copy, and change the
 * cart through the store's actions.
 */
@Injectable({ providedIn: 'root' })
export class VensaCartService {
  private readonly document = inject(DOCUMENT);
  private readonly http = inject(HttpClient);

  /** The content of the last fetch. */
  readonly cart$ = new BehaviorSubject<VensaCartContent | null>(null);
  isCartBeingFetched = false;

  /** The content at hand, or the one that is on its way; fetched only where there is neither. */
  getCart(): Observable<VensaCartContent | null> {
    return this.cart$.value || this.isCartBeingFetched ? this.cart$ : this.fetchCart();
  }

  getCachedCart(): Observable<VensaCartContent | null> {
    return this.cart$;
  }

  /** One request, however many listen. */
  fetchCart(): Observable<VensaCartContent> {
    this.isCartBeingFetched = true;
    return this.http.get<VensaCartContent>('/:apiKey/vensa/carts/content').pipe(
      timeout({ first: PATIENCE, with: () => throwError(() => 'cart.service.error.timeout') }),
      finalize(() => (this.isCartBeingFetched = false)),
      tap({ next: (cart) => this.cart$.next(cart), error: () => this.cart$.next(null) }),
      shareReplay({ bufferSize: 5, refCount: true }),
    );
  }

  /** Puts so many of an article into the member's current cart, or takes them out. */
  saveProduct(
    _cartId: number,
    articleId: string,
    quantity: number,
    mode: 'add' | 'remove',
    startDate?: string,
    endDate?: string,
  ): Observable<{ article: { article_id: string } }> {
    const days = startDate && endDate ? [startDate, endDate] : [];
    const path = [mode, articleId, quantity, ...days].map(pathSegment).join('/');
    return this.http.get<{ article: { article_id: string } }>(
      `/:apiKey/vensa/carts/details/${path}`,
    );
  }

  /** By keys that mean nothing. */
  getDeliveryMethods(cartId: number): Observable<Record<string, VensaDeliveryMethod>> {
    return this.http.get<Record<string, VensaDeliveryMethod>>(
      `/:apiKey/vensa/delivery-methods/carts/${pathSegment(cartId)}`,
    );
  }

  saveDelivery(cartId: number, delivery: DeliveryForm): Observable<ApiAnswer | null> {
    return this.http.post<ApiAnswer | null>(
      `/:apiKey/vensa/cart-delivery/carts/${pathSegment(cartId)}`,
      { delivery },
    );
  }

  /** The address of the payment page, or what keeps the member from it. */
  getPaymentLink(cartId: number, isUrlRedirection = false): Observable<unknown> {
    return this.http
      .post<ApiAnswer<{ url: string }>>('/:apiKey/vensa/carts/pay', {
        referer: this.document.location.href,
        vensa_cart_id: cartId,
        is_url_redirection: Number(isUrlRedirection),
      })
      .pipe(map(({ content, errors }) => (content ? content.url : errors)));
  }

  getArticlesPersonalization(): Observable<unknown> {
    return this.http.get('/:apiKey/vensa/article-personalizations');
  }

  saveArticlePersonalization(articleId: string, personalization: object): Observable<unknown> {
    return this.http.post(`/:apiKey/vensa/article-personalizations/${pathSegment(articleId)}`, {
      article_personalization: personalization,
    });
  }

  validateKeyCard(keyCardNumber: string): Observable<unknown> {
    return this.http.get(`/:apiKey/vensa/carts/keycard/validation/${pathSegment(keyCardNumber)}`);
  }

  getCartStatus(id: number): Observable<CartStatus | null> {
    return this.http
      .get<ApiAnswer<{ cart?: CartStatus }>>(`/:apiKey/vensa/carts/${pathSegment(id)}/status`)
      .pipe(map(({ content }) => content?.cart ?? null));
  }
}
