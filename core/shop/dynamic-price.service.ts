import { inject, Injectable } from '@angular/core';
import { format } from 'date-fns';
import { BehaviorSubject, map, tap, type Observable } from 'rxjs';
import {
  asId,
  asList,
  asNumber,
  asOptional,
  asRecord,
  asText,
  asWords,
} from '../api/answer-readers';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi } from '../api/programme-api';
import { toCents } from '../programme/money';
import { dayText } from '../texts/day-text';
import { ifPresent } from './shop-readers';
import { asSlug } from './shop-search.service';
import type { FoundProduct, ProductLink } from './shop.model';

/** The price of one product for the searched days, as the API sends it. Amounts in euros. */
interface ApiOffer {
  libelle: string;
  /** Member price */
  prix_ttc: number;
  /** Public price */
  prix_public: number;
  code_article: string;
  start_date: string;
  end_date: string;
}

interface DatedProduct extends FoundProduct {
  product_detail: { external_id: string; offers?: ApiOffer | null };
}

/** A ticket for certain days, at their price */
export interface VensaOffer {
  /** The external id of its product */
  productExternalId: string;
  title: string;
  price_ttc: number;
  price_public: number;
  article_code: string;
  start_date: string;
  end_date: string;
}

export interface PickedOffer extends VensaOffer {
  productId: number;
}

/**
 * Search results by the external id of the product. A map, because a record would move numeric ids to the
 * front.
 */
export type OffersByProduct = ReadonlyMap<string, ApiOffer | null | undefined>;

/** Limits for the search form */
export interface VensaFilterData {
  ageRange?: { ageMin: number; ageMax: number };
  domains?: readonly { id: number; value: string }[];
  /** Opening periods in chronological order, in local time */
  openRanges?: readonly { start?: { date: string } | null; end?: { date: string } | null }[];
  /** Available durations, in days */
  reloadDays?: readonly { id: number; value?: string }[];
}

export interface OfferFilter {
  start?: Date | null;
  end?: Date | null;
  ages?: readonly number[] | null;
}

/** First and last day of a visit, as "yyyy-MM-dd" */
export interface OfferDateRange {
  startDate: string | null;
  endDate: string | null;
}

export const NO_DAYS: OfferDateRange = { startDate: null, endDate: null };

export const writeDay = (date: Date): string => format(date, 'yyyy-MM-dd');

/** Without a last day, the visit is a single day. */
export const visitDays = ({ start, end }: OfferFilter): OfferDateRange =>
  start ? { startDate: writeDay(start), endDate: writeDay(end ?? start) } : NO_DAYS;

/** The days for which an item is sold, if known. The API may add a time to them. */
export function soldDays(sold?: {
  start_at?: string | null;
  end_at?: string | null;
}): OfferDateRange {
  const [startDate, endDate] = [sold?.start_at, sold?.end_at].map(
    (day) => /^\d{4}-\d{2}-\d{2}/.exec(day ?? '')?.[0],
  );
  return startDate && endDate ? { startDate, endDate } : NO_DAYS;
}

/** Query parameters for dated offers, in both shops */
export const offerParams = ({ start, end, ages }: OfferFilter): Record<string, string> => ({
  ...(start && { start: writeDay(start) }),
  ...(end && { end: writeDay(end) }),
  ...(ages && { ages: JSON.stringify(ages) }),
});

const asOffer = asRecord<ApiOffer>({ libelle: asWords, prix_ttc: asNumber, prix_public: asNumber });

const asDatedProduct = asRecord<DatedProduct>(
  {
    id: asId,
    title: asWords,
    slug: asSlug,
    product_detail: asRecord<DatedProduct['product_detail']>(
      { external_id: asText, offers: asOptional(asOffer) },
      'external_id',
    ),
  },
  'product_detail',
);

type Choice = { id: number; value: string };
type OpenRange = NonNullable<VensaFilterData['openRanges']>[number];

const asChoices = ifPresent(asList(asRecord<Choice>({ id: asId }, 'id')));

const asFilterData = asOptional(
  asRecord<VensaFilterData>({
    ageRange: asRecord({ ageMin: asNumber, ageMax: asNumber }),
    domains: asChoices,
    openRanges: ifPresent(asList(asRecord<OpenRange>())),
    reloadDays: asChoices,
  }),
);

/** Dated offers: the search results and the picked offer */
@Injectable({ providedIn: 'root' })
export class DynamicPriceService {
  private readonly api = inject(ProgrammeApi);

  /** Results of the last search; null before a search and after an offer was picked */
  readonly offers$ = new BehaviorSubject<OffersByProduct | null>(null);
  readonly offer$ = new BehaviorSubject<PickedOffer | null>(null);
  /** The products of the last search, by external id */
  private readonly found = new Map<string, ProductLink>();
  /** The days of the last search */
  readonly offerDateRange$ = new BehaviorSubject<OfferDateRange>(NO_DAYS);

  /** For products of a family that come without an external id */
  productOf({ productExternalId }: VensaOffer): ProductLink | undefined {
    return this.found.get(productExternalId);
  }

  /** For a place of the ticket shop, or a family of the main shop: the API knows both by their ids. */
  getFilterData({ id }: { id: string | number }): Observable<VensaFilterData> {
    return this.api
      .get(`/:apiKey/vensa/places/${pathSegment(id)}/filters`, asFilterData)
      .pipe(map((data) => data ?? {}));
  }

  getFilteredProductsByFamily(
    familyId: number,
    filter: OfferFilter,
  ): Observable<readonly DatedProduct[]> {
    return this.api
      .get(`/:apiKey/shop/${pathSegment(familyId)}/offers`, asList(asDatedProduct), {
        params: offerParams(filter),
      })
      .pipe(
        tap((products) => {
          this.found.clear();
          for (const product of products) {
            if (product.id) this.found.set(product.product_detail.external_id, product);
          }
          this.offers$.next(
            new Map(
              products.map(({ product_detail: { external_id, offers } }) => [external_id, offers]),
            ),
          );
        }),
      );
  }
}

/** The day or days of a ticket: "14/07/2026 – 16/07/2026" */
export const offerDays = (offer: VensaOffer): string =>
  [...new Set([offer.start_date, offer.end_date].map(dayText))].filter(Boolean).join(' – ');

/** Leaves out products without an offer for these days. */
export function offerRows(offers: OffersByProduct): VensaOffer[] {
  return [...offers].flatMap(([productExternalId, offer]) =>
    !offer || toCents(offer.prix_ttc) === null
      ? []
      : {
          productExternalId,
          title: offer.libelle,
          price_ttc: offer.prix_ttc,
          price_public: offer.prix_public,
          article_code: offer.code_article,
          start_date: offer.start_date,
          end_date: offer.end_date,
        },
  );
}
