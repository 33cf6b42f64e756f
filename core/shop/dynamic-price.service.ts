import { inject, Injectable } from '@angular/core';
import { format } from 'date-fns';
import { BehaviorSubject, map, tap, type Observable } from 'rxjs';
import { asList, asNumber, asOptional, asRecord, asText } from '../api/answer-readers';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi } from '../api/programme-api';
import { toCents } from '../programme/money';
import { ifPresent } from './shop-readers';
import type { FoundProduct } from './shop.model';

/** What one product costs for the days of a search, as the API tells it. Amounts in euros. */
interface ApiOffer {
  libelle: string;
  /** What the member pays */
  prix_ttc: number;
  /** What everybody else pays */
  prix_public: number;
  code_article: string;
  start_date: string;
  end_date: string;
}

interface DatedProduct extends FoundProduct {
  product_detail: { external_id: string | number; offers?: ApiOffer | null };
}

/** A ticket for some days, at the price of these days. */
export interface VensaOffer {
  /** Names its product. */
  productExternalId: string;
  title: string;
  price_ttc: number;
  price_public: number;
  article_code: string;
  start_date: string;
  end_date: string;
}

/** The offer that a member has picked, for the product that it is an offer of. */
export interface PickedOffer extends VensaOffer {
  productId: number;
}

/** The offers of a search by the external id of their product. */
export type OffersByProduct = Readonly<Record<string, ApiOffer | null | undefined>>;

/** Bounds of a search by dates. */
export interface VensaFilterData {
  ageRange?: { ageMin: number; ageMax: number };
  domains?: readonly { id: number; value: string }[];
  /** When the place receives visitors, in order. The moments are in local time. */
  openRanges?: readonly { start: { date: string }; end: { date: string } }[];
  /** How many days a ticket can be for */
  reloadDays?: readonly { id: number; value?: string }[];
}

export interface OfferFilter {
  start?: Date | null;
  end?: Date | null;
  ages?: readonly number[] | null;
}

/** The first and the last day of a visit, as the API writes them. */
export interface OfferDateRange {
  startDate: string | null;
  endDate: string | null;
}

export const NO_DAYS: OfferDateRange = { startDate: null, endDate: null };

/** How the API writes a day. */
export const writeDay = (date: Date): string => format(date, 'yyyy-MM-dd');

/** Whoever names one day comes on that day alone. */
export const visitDays = ({ start, end }: OfferFilter): OfferDateRange =>
  start ? { startDate: writeDay(start), endDate: writeDay(end ?? start) } : NO_DAYS;

/** The days for which something is sold, if the API says so. It writes them with an hour, or without. */
export function soldDays(sold?: {
  start_at?: string | null;
  end_at?: string | null;
}): OfferDateRange {
  const [startDate, endDate] = [sold?.start_at, sold?.end_at].map((day) => day?.slice(0, 10));
  return startDate && endDate ? { startDate, endDate } : NO_DAYS;
}

/** How both shops are asked for offers by their days. */
export const offerParams = ({ start, end, ages }: OfferFilter): Record<string, string> => ({
  ...(start && { start: writeDay(start) }),
  ...(end && { end: writeDay(end) }),
  ...(ages && { ages: JSON.stringify(ages) }),
});

const asDatedProduct = asRecord<DatedProduct>(
  {
    product_detail: asRecord<DatedProduct['product_detail']>(
      { external_id: asText, offers: asOptional(asRecord<ApiOffer>()) },
      'external_id',
    ),
  },
  'product_detail',
);

type Choice = { id: number; value: string };
type OpenRange = NonNullable<VensaFilterData['openRanges']>[number];

const asChoices = ifPresent(asList(asRecord<Choice>({ id: asNumber }, 'id')));

const asFilterData = asOptional(
  asRecord<VensaFilterData>({
    ageRange: asRecord({ ageMin: asNumber, ageMax: asNumber }),
    domains: asChoices,
    openRanges: ifPresent(asList(asRecord<OpenRange>({}, 'start', 'end'))),
    reloadDays: asChoices,
  }),
);

/** Offers of the families whose prices follow the calendar: what was found, and what was picked. */
@Injectable({ providedIn: 'root' })
export class DynamicPriceService {
  private readonly api = inject(ProgrammeApi);

  /** What the last search has found; null before one, and once its offers no longer matter. */
  readonly offers$ = new BehaviorSubject<OffersByProduct | null>(null);
  readonly offer$ = new BehaviorSubject<PickedOffer | null>(null);
  /** The first and the last day of the last search. */
  readonly offerDateRange$ = new BehaviorSubject<OfferDateRange>(NO_DAYS);

  /** For a place of the ticket shop. It knows a family of the main shop as one of them. */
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
          const offers = products.map(({ product_detail: { external_id, offers } }) => [
            external_id,
            offers,
          ]);
          this.offers$.next(Object.fromEntries(offers) as OffersByProduct);
        }),
      );
  }
}

/** A product without an offer for these days has no row. */
export function offerRows(offers: OffersByProduct): VensaOffer[] {
  return Object.entries(offers).flatMap(([productExternalId, offer]) =>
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
