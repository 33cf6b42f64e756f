/*
 * Sends the requests for the ticket shop's cart, its delivery, payment and personalisation, and
 * names a reader for the answer to each. Within the service, only `fetchCart` writes the shared
 * state: the last cart in `cart$` and the flag of a running fetch, both of which `getCart`
 * consults. The other requests leave `cart$` as it is, so a change made with `saveProduct` shows
 * there only after another `fetchCart`.
 */
import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  catchError,
  finalize,
  map,
  of,
  shareReplay,
  tap,
  throwError,
  timeout,
  type Observable,
} from 'rxjs';
import { asAccepted, asRecord } from '../api/answer-readers';
import { answerOf, type ApiAnswer } from '../api/api-answer';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi, sendOnce } from '../api/programme-api';
import { asCartStatus } from './checkout-readers';
import type { CartStatus } from './checkout.model';
import { asDeliveryMethods, asVensaCartContent } from './vensa-cart-readers';
import type { VensaCartContent, VensaCartDelivery, VensaDeliveryMethod } from './vensa-cart.model';

/**
 * Any field may be missing or null, as in a form that is only partly filled in.
 */
type DeliveryForm = { [Field in keyof VensaCartDelivery]?: VensaCartDelivery[Field] | null };

/**
 * Milliseconds that `fetchCart` waits for a first value before it fails.
 */
const PATIENCE = 30_000;

/**
 * The cart effect reads `article.article_id` from this answer for its tracking, so the article has
 * to be there.
 */
const asChange = asRecord<{ article: { article_id: string } }>({ article: asRecord() }, 'article');

/** No screen of this site reads these answers; other clients do. */
const asAnything = (answer: unknown): unknown => answer ?? null;

/** Requests for the ticket shop's cart. Screens use the store's copy and actions instead. */
@Injectable({ providedIn: 'root' })
export class VensaCartService {
  private readonly document = inject(DOCUMENT);
  private readonly api = inject(ProgrammeApi);

  /** The last fetched cart */
  readonly cart$ = new BehaviorSubject<VensaCartContent | null>(null);
  /**
   * True from the call of `fetchCart`, not from its subscription, until the request ends. Whoever
   * calls that method must therefore subscribe, or `getCart` goes on relying on a request that was
   * not sent.
   */
  isCartBeingFetched = false;

  /** The cached or pending cart; fetches only if there is none. */
  getCart(): Observable<VensaCartContent | null> {
    // During a fetch, `cart$` first emits what it holds, which may be null, and the new cart
    // later. It stays open and passes on no errors, whereas the observable of `fetchCart` ends
    // with its request.
    return this.cart$.value || this.isCartBeingFetched ? this.cart$ : this.fetchCart();
  }

  /**
   * Never sends a request. The value is null until a fetch has succeeded, and again after one has
   * failed.
   */
  getCachedCart(): Observable<VensaCartContent | null> {
    return this.cart$;
  }

  /** Subscribers share one request. */
  fetchCart(): Observable<VensaCartContent> {
    this.isCartBeingFetched = true;
    // The timeout stands first, so that running out of time also clears the flag and empties
    // `cart$`; the next `getCart` then fetches again. The steps above `shareReplay` run once per
    // request, however many subscribe. If all subscribers leave early, the request is cancelled
    // and the flag still goes down. Sharing is per call: calling this method twice sends two
    // requests.
    return this.api.get('/:apiKey/vensa/carts/content', asVensaCartContent).pipe(
      timeout({ first: PATIENCE, with: () => throwError(() => 'cart.service.error.timeout') }),
      finalize(() => (this.isCartBeingFetched = false)),
      tap({ next: (cart) => this.cart$.next(cart), error: () => this.cart$.next(null) }),
      shareReplay({ bufferSize: 5, refCount: true }),
    );
  }

  /** Adds or removes a number of articles in the member's current cart. */
  saveProduct(
    _cartId: number,
    articleId: string,
    quantity: number,
    mode: 'add' | 'remove',
    startDate?: string,
    endDate?: string,
  ): Observable<{ article: { article_id: string } }> {
    // Both days or none: a single one is dropped.
    const days = startDate && endDate ? [startDate, endDate] : [];
    // Adding three pieces of article 0 gives `add/0/3`; the days follow as two more segments.
    const path = [mode, articleId, quantity, ...days].map(pathSegment).join('/');
    // This GET changes the cart, so a repetition would count: `add/0/1` sent twice adds two
    // tickets.
    return this.api.get(`/:apiKey/vensa/carts/details/${path}`, asChange, {
      context: sendOnce(),
    });
  }

  getDeliveryMethods(cartId: number): Observable<VensaDeliveryMethod[]> {
    return this.api.get(
      `/:apiKey/vensa/delivery-methods/carts/${pathSegment(cartId)}`,
      asDeliveryMethods,
    );
  }

  saveDelivery(cartId: number, delivery: DeliveryForm): Observable<ApiAnswer> {
    return this.api.post(
      `/:apiKey/vensa/cart-delivery/carts/${pathSegment(cartId)}`,
      { delivery },
      asAccepted,
    );
  }

  /** The URL of the payment page, or the API's errors */
  getPaymentLink(cartId: number, isUrlRedirection = false): Observable<unknown> {
    // The page's URL is read at the moment of the call, and the flag travels as 0 or 1.
    const wish = {
      referer: this.document.location.href,
      vensa_cart_id: cartId,
      is_url_redirection: Number(isUrlRedirection),
    };
    return this.api.post('/:apiKey/vensa/carts/pay', wish, asAccepted).pipe(
      catchError((failure: unknown) => {
        // An answer with errors becomes a normal value, so the subscriber gets either the URL or
        // the errors and must tell them apart. Other failures are thrown on unchanged.
        const answer = answerOf(failure);
        return answer?.errors ? of(answer) : throwError(() => failure);
      }),
      map(({ content, errors }) => (content ? (content as { url: string }).url : errors)),
    );
  }

  getArticlesPersonalization(): Observable<unknown> {
    return this.api.get('/:apiKey/vensa/article-personalizations', asAnything);
  }

  /**
   * Neither the object sent nor the answer is checked here; a missing answer becomes null.
   */
  saveArticlePersonalization(articleId: string, personalization: object): Observable<unknown> {
    return this.api.post(
      `/:apiKey/vensa/article-personalizations/${pathSegment(articleId)}`,
      { article_personalization: personalization },
      asAnything,
    );
  }

  /**
   * The answer comes back uninterpreted, so an emitted value alone does not tell that the card is
   * valid.
   */
  validateKeyCard(keyCardNumber: string): Observable<unknown> {
    return this.api.get(
      `/:apiKey/vensa/carts/keycard/validation/${pathSegment(keyCardNumber)}`,
      asAnything,
    );
  }

  getCartStatus(id: number): Observable<CartStatus | null> {
    return this.api.get(`/:apiKey/vensa/carts/${pathSegment(id)}/status`, asCartStatus);
  }
}
