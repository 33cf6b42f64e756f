/*
 * Sends partner searches and catalogue requests to the API and turns partners in the answers into
 * tiles. Both keyword searches go through find(), which turns an answer without success and a
 * refusal that means "nothing found" into an empty list, so their callers get an error for other
 * failures only. The catalogue calls and autocomplete() have no such fallback. Each answer passes
 * a reader first, and the code after it relies on the shape which that reader describes.
 */
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { asId, asList, asNumber, asRecord, type Reader } from '../api/answer-readers';
import { isRefusal, type ApiAnswer } from '../api/api-answer';
import { orIfRefused } from '../api/expected-refusal';
import { ProgrammeApi } from '../api/programme-api';
import { asPartner } from './partner-answers';
import type { Partner, PartnerThumbnail } from './partner.model';
import { PartnerService } from './partner.service';

/**
 * Sent as the limit of both keyword searches. No offset goes with it, so partners beyond this
 * number are not requested.
 */
const MOST_RESULTS = 250;

interface NamedPage {
  id: number;
  slug: string;
  name: string;
}

/** Suggestions while typing */
export interface PartnerAutocomplete {
  suggestions: readonly { id: number; value: string }[];
  hubs: { results: readonly NamedPage[] };
  partners: { results: readonly (NamedPage & { zipcode?: string; city?: string })[] };
}

export interface CatalogSearchRequest {
  limit: number;
  offset: number;
  categoryId?: number;
  partnersListId?: number;
  /** Ways to use an offer: "offline", "card", "personalCoupon", "quvoShop", "online", "webshop" */
  filters: readonly string[];
  /** Ids of tags */
  tags: readonly string[];
}

export interface CatalogSearchResponse {
  results: PartnerThumbnail[];
  /** Of all pages */
  total: number;
  limit: number;
  offset: number;
}

/** Number of partners per category and per access type */
export interface CatalogCount {
  categories: Readonly<Record<string, number>>;
  filters: Readonly<Record<string, number>>;
}

interface Results<Item> {
  results: readonly Item[];
}

interface Found {
  code?: number;
  content?: Partial<Results<Partner>> & { partners?: Results<Partner> };
}

/** No results if the record is missing: PHP also writes an empty one as null or an empty list. */
export const asResults = <Item extends object>(readItem: Reader<Item>): Reader<Results<Item>> => {
  const read = asRecord<Results<Item>>({ results: asList(readItem) });
  return (value) => read(value) ?? { results: [] };
};

const asNamedPages = asResults(asRecord<NamedPage>({ id: asId }, 'slug', 'name'));
const asAutocomplete = asRecord<PartnerAutocomplete>({
  suggestions: asList(
    asRecord<PartnerAutocomplete['suggestions'][number]>({ id: asId }, 'id', 'value'),
  ),
  hubs: asNamedPages,
  partners: asNamedPages,
});

/**
 * The partners may be nested under content.partners.results or lie directly in content.results.
 * Every field is optional, so find() has to cope with each one missing.
 */
const asFound = asRecord<Found>({
  code: asNumber,
  content: asRecord<NonNullable<Found['content']>>({
    partners: asRecord<Results<Partner>>({ results: asList(asPartner) }),
    results: asList(asPartner),
  }),
});

/**
 * Only the results are required. catalogSearch() fills in the other three from the request when
 * the answer lacks them.
 */
type CatalogPage = Partial<Omit<CatalogSearchResponse, 'results'>> & { results: Partner[] };
const asCatalogPage = asRecord<CatalogPage>({
  results: asList(asPartner),
  total: asNumber,
  limit: asNumber,
  offset: asNumber,
});

/** The API reports "no results" as a refusal. Only these refusals are about something else. */
const OTHER_REFUSALS = /^(user|session|token|recaptcha)\b/;

/**
 * The pattern wants a whole word at the start: "token.expired" is about something else, while
 * "tokens" or "token_expired" counts as nothing found, because letters and the underscore continue
 * the word. A refusal without a code is tested as an empty text and also counts as nothing found.
 */
export const isNothingFound = (answer: ApiAnswer): boolean =>
  isRefusal(answer) && !OTHER_REFUSALS.test(answer.message_code ?? '');

/**
 * The method is handed over without its class, so it must not rely on `this`. map() also passes it
 * the index and the array.
 */
const tilesOf = (partners: readonly Partner[]) =>
  partners.map(PartnerService.transformPartnerToPartnerThumbnail);

@Injectable({ providedIn: 'root' })
export class SearchService {
  private readonly api = inject(ProgrammeApi);

  /** At most `limit` of each kind. */
  autocomplete(keywords: string, { limit }: { limit: number }): Observable<PartnerAutocomplete> {
    return this.api.get('/:apiKey/partner/autocomplete', asAutocomplete, {
      params: { limit, keywords },
    });
  }

  search(keywords: string): Observable<PartnerThumbnail[]> {
    return this.find('/:apiKey/partner/search', { keywords, limit: MOST_RESULTS });
  }

  /** `id` of a suggestion of `autocomplete()` */
  searchFromModel(id: number): Observable<PartnerThumbnail[]> {
    return this.find(`/partner/search_from_search_model_keyword/${id}`, { limit: MOST_RESULTS });
  }

  catalogSearch(request: CatalogSearchRequest): Observable<CatalogSearchResponse> {
    // Without a total, the partners known so far stand in for it: offset 40 with 12 results gives
    // 52. A limit of 0 is replaced by the requested one, whereas an offset of 0 is valid and kept.
    return this.api.post('/partner/catalog-search', request, asCatalogPage).pipe(
      map(({ results, total, limit, offset }) => ({
        results: tilesOf(results),
        total: total ?? request.offset + results.length,
        limit: limit || request.limit,
        offset: offset ?? request.offset,
      })),
    );
  }

  catalogCount(filters: readonly string[]): Observable<CatalogCount> {
    return this.api.post('/partner/catalog-count', { filters }, asRecord<CatalogCount>());
  }

  /**
   * A code other than 1 gives an empty list even if there is content. The nested list wins
   * whenever it is present: if it is empty, content.results is not consulted.
   */
  private find(path: string, body: object): Observable<PartnerThumbnail[]> {
    return this.api.post(path, body, asFound).pipe(
      map(({ code, content }) =>
        code === 1 ? tilesOf(content?.partners?.results ?? content?.results ?? []) : [],
      ),
      orIfRefused<PartnerThumbnail[]>([], isNothingFound),
    );
  }
}
