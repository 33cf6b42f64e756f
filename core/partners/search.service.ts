import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { ApiAnswer } from '../api/api-answer';
import type { Partner, PartnerThumbnail } from './partner.model';
import { PartnerService } from './partner.service';

/** A search by words brings all it finds in one answer, up to this many. */
const MOST_RESULTS = 250;

interface NamedPage {
  id: number;
  slug: string;
  name: string;
}

/** What the programme offers to somebody who has typed the beginning of a word. */
export interface PartnerAutocomplete {
  suggestions: readonly { id: number; value: string }[];
  hubs: { results: readonly NamedPage[] };
  partners: { results: readonly (NamedPage & { zipcode?: string; city?: string })[] };
}

/** What a page of the catalogue is to hold. What is left out is not asked about. */
export interface CatalogSearchRequest {
  limit: number;
  offset: number;
  categoryId?: number;
  partnersListId?: number;
  /** Ways to use an offer: "offline", "card", "personalCoupon", "quvoShop", "online", "webshop" */
  filters: readonly string[];
  /** Ids */
  tags: readonly string[];
}

export interface CatalogSearchResponse {
  results: PartnerThumbnail[];
  /** Over all pages */
  total: number;
  limit: number;
  offset: number;
}

const tilesOf = (partners: readonly Partner[] | undefined) =>
  (partners ?? []).map(PartnerService.transformPartnerToPartnerThumbnail);

/** That nothing was found is said with another code. */
const contentOf = <Content>(answer: ApiAnswer<Content> | null) =>
  answer?.code === 1 ? answer.content : undefined;

@Injectable({ providedIn: 'root' })
export class SearchService {
  private readonly http = inject(HttpClient);

  /** At most `limit` of each kind. */
  autocomplete(keywords: string, { limit }: { limit: number }): Observable<PartnerAutocomplete> {
    return this.http.get<PartnerAutocomplete>('/:apiKey/partner/autocomplete', {
      params: { limit, keywords },
    });
  }

  search(keywords: string): Observable<PartnerThumbnail[]> {
    return this.http
      .post<ApiAnswer<{ partners?: { results?: Partner[] } }>>('/:apiKey/partner/search', {
        keywords,
        limit: MOST_RESULTS,
      })
      .pipe(map((answer) => tilesOf(contentOf(answer)?.partners?.results)));
  }

  /** By one of the suggestions of `autocomplete` */
  searchFromModel(id: number): Observable<PartnerThumbnail[]> {
    return this.http
      .post<ApiAnswer<{ results?: Partner[] }>>(`/partner/search_from_search_model_keyword/${id}`, {
        limit: MOST_RESULTS,
      })
      .pipe(map((answer) => tilesOf(contentOf(answer)?.results)));
  }

  /** One page of the catalogue */
  catalogSearch(request: CatalogSearchRequest): Observable<CatalogSearchResponse> {
    return this.http
      .post<Omit<CatalogSearchResponse, 'results'> & { results: Partner[] }>(
        '/partner/catalog-search',
        request,
      )
      .pipe(map((answer) => ({ ...answer, results: tilesOf(answer.results) })));
  }
}
