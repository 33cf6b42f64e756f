import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, defer, map, Subject, takeUntil, tap, type Observable } from 'rxjs';
import { asList, asRecord, asText, type Reader } from '../../api/answer-readers';
import { pathSegment } from '../../api/path-segment';
import { ProgrammeApi, type RequestOptions } from '../../api/programme-api';
import { offerParams, type OfferFilter } from '../../shop/dynamic-price.service';
import type { VensaArticle, VensaArticlePrice } from '../../shop/vensa-article.model';

export interface ArticleFilter extends OfferFilter {
  /** How many days a pass is for */
  days?: string | number | null;
  domain?: string | number | null;
}

/** An article as it is listed, at one price or more. */
export type PricedArticle = VensaArticle & { prices: readonly VensaArticlePrice[] };

const asArticles = asList(
  asRecord<VensaArticle>(
    { article_id: asText, prices: asList() as Reader<VensaArticlePrice[]> },
    'article_id',
  ),
);

/** What a place of the ticket shop sells: always that of one place, by the newest question alone. */
@Injectable({ providedIn: 'root' })
export class VensaArticleService {
  private readonly api = inject(ProgrammeApi);
  private readonly newQuestion$ = new Subject<void>();

  /** Null until there is an answer. */
  readonly articles$ = new BehaviorSubject<readonly PricedArticle[] | null>(null);

  /** At the prices that hold every day. */
  getArticlesByPlace(
    placeId: string,
    { start, end, days, ages, domain }: ArticleFilter = {},
  ): Observable<readonly PricedArticle[]> {
    return this.ask(() => `/:apiKey/vensa/articles/place/${pathSegment(placeId)}`, {
      ...(start && { start: start.toISOString() }),
      ...(end && { end: end.toISOString() }),
      ...(days && { days }),
      ...(ages && { ages: JSON.stringify(ages) }),
      ...(domain && { domain }),
    });
  }

  /** At the prices of certain days. */
  getArticlesOffersByPlace(
    placeId: string,
    filter: OfferFilter = {},
  ): Observable<readonly PricedArticle[]> {
    return this.ask(
      () => `/:apiKey/vensa/places/${pathSegment(placeId)}/offers`,
      offerParams(filter),
    );
  }

  /** For another place: nothing of the last one stays, nor comes late. */
  forget(): void {
    this.newQuestion$.next();
    this.articles$.next(null);
  }

  private ask(
    address: () => string,
    params: RequestOptions['params'],
  ): Observable<readonly PricedArticle[]> {
    return defer(() => {
      this.newQuestion$.next();
      return this.api.get(address(), asArticles, { params }).pipe(takeUntil(this.newQuestion$));
    }).pipe(
      map((articles) => articles.map(withPrice)),
      tap((articles) => this.articles$.next(articles)),
    );
  }
}

/** Most articles have a single price, which the API does not list. */
function withPrice(article: VensaArticle): PricedArticle {
  const { article_id, article_quvo_price: price_ttc, prices } = article;
  return { ...article, prices: prices?.length ? prices : [{ id: 0, article_id, price_ttc }] };
}
