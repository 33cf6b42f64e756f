import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, defer, map, Subject, takeUntil, tap, type Observable } from 'rxjs';
import { asList, asRecord, asText, type Reader } from '../../api/answer-readers';
import { pathSegment } from '../../api/path-segment';
import { ProgrammeApi, type RequestOptions } from '../../api/programme-api';
import { offerParams, type OfferFilter } from '../../shop/dynamic-price.service';
import type { VensaArticle, VensaArticlePrice } from '../../shop/vensa-article.model';

export interface ArticleFilter extends OfferFilter {
  /** Duration in days */
  days?: string | number | null;
  domain?: string | number | null;
}

/** An article with at least one price */
export type PricedArticle = VensaArticle & { prices: readonly VensaArticlePrice[] };

const asArticles = asList(
  asRecord<VensaArticle>(
    { article_id: asText, prices: asList() as Reader<VensaArticlePrice[]> },
    'article_id',
  ),
);

/** The articles of one place. A newer search cancels the previous one. */
@Injectable({ providedIn: 'root' })
export class VensaArticleService {
  private readonly api = inject(ProgrammeApi);
  private readonly newQuestion$ = new Subject<void>();

  /** Null before the first answer */
  readonly articles$ = new BehaviorSubject<readonly PricedArticle[] | null>(null);

  /** At prices that do not depend on the day */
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

  /** At the prices of the chosen days */
  getArticlesOffersByPlace(
    placeId: string,
    filter: OfferFilter = {},
  ): Observable<readonly PricedArticle[]> {
    return this.ask(
      () => `/:apiKey/vensa/places/${pathSegment(placeId)}/offers`,
      offerParams(filter),
    );
  }

  /** Clears the articles and cancels a pending search, before another place is shown. */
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

/** The API lists prices only for articles with several. */
function withPrice(article: VensaArticle): PricedArticle {
  const { article_id, article_quvo_price: price_ttc, prices } = article;
  return { ...article, prices: prices?.length ? prices : [{ id: 0, article_id, price_ttc }] };
}
