import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  defer,
  first,
  from,
  map,
  mergeMap,
  of,
  share,
  switchMap,
  type Observable,
} from 'rxjs';
import {
  asFlag,
  asId,
  asList,
  asNumber,
  asRecord,
  asText,
  asWords,
  type Reader,
} from '../api/answer-readers';
import { ProgrammeApi } from '../api/programme-api';
import type { Family, FoundProduct } from './shop.model';

/** Part of an address, which must not be empty. Pages go by the id behind it. */
export const asSlug = (value: unknown): string => asText(value) || '-';

export const asFamily = asRecord<Family>(
  { id: asId, name: asWords, slug: asSlug, opened: asFlag, dynamic_prices: asFlag },
  'id',
);

export const asFoundProduct = asRecord<FoundProduct>(
  {
    id: asId,
    title: asWords,
    slug: asSlug,
    price_vat: asNumber,
    is_eticket: asFlag,
    is_restocking: asFlag,
  },
  'id',
);

/** Criteria that are missing, empty or 0 are ignored. */
export interface FamilySearch {
  ids?: readonly (number | null | undefined)[];
  /** Finds the sub-families of this family. */
  parent?: number;
  /** Excludes families that expire before this date. */
  expiration?: string | null;
  all?: boolean;
}

export interface ProductSearch {
  familyIds?: readonly (number | null | undefined)[];
  limit?: number;
  expiration?: string | null;
}

/** Searches the main shop, and holds the families for menus and breadcrumb. */
@Injectable({ providedIn: 'root' })
export class ShopSearchService {
  private readonly api = inject(ProgrammeApi);

  /** Top-level families, for the menus */
  readonly programFamilies$ = new BehaviorSubject<readonly Family[]>([]);
  /** The family of the current page */
  readonly currentFamily$ = new BehaviorSubject<Family | null>(null);

  /** The menus and the shop's first page ask at the same time: one request serves both. */
  private readonly wholeShop$ = defer(() => this.search('families', asFamily, {})).pipe(share());

  searchForFamilies({ ids = [], parent, expiration, all }: FamilySearch = {}): Observable<
    Family[]
  > {
    const wanted = ids.filter(isPresent).map((id, index) => [`ids[${index}]`, id]);
    const query = {
      ...Object.fromEntries(wanted),
      parent,
      exp: expiration,
      allFamilies: all,
    };
    const isWholeShop = !Object.values(query).some(Boolean);
    return isWholeShop ? this.wholeShop$ : this.search('families', asFamily, query);
  }

  searchForProducts({ familyIds = [], limit, expiration }: ProductSearch = {}): Observable<
    FoundProduct[]
  > {
    const wanted = familyIds.filter(isPresent).map((id) => [`families[${id}]`, id]);
    return this.search('products', asFoundProduct, {
      ...Object.fromEntries(wanted),
      limit,
      exp: expiration,
    });
  }

  /**
   * The family that sells a product by day, or null. A product does not name its family, and a search in several
   * families does not tell them apart.
   */
  findDatedFamily(productId: number): Observable<Family | null> {
    const isSoldIn = (familyIds: readonly number[]) =>
      this.searchForProducts({ familyIds }).pipe(
        map((products) => products.some(({ id }) => id === productId)),
      );
    const findSeller = (families: readonly Family[]) =>
      from(families).pipe(
        mergeMap((family) => isSoldIn([family.id]).pipe(map((isSeller) => isSeller && family)), 6),
        first((seller) => seller !== false, null),
      );
    return this.searchForFamilies({ all: true }).pipe(
      switchMap((families) => {
        const dated = families.filter(({ dynamic_prices }) => dynamic_prices === true);
        // A search without families would find the products of all.
        if (!dated.length) return of(null);
        return isSoldIn(dated.map(({ id }) => id)).pipe(
          switchMap((isDated) => (isDated ? findSeller(dated) : of(null))),
        );
      }),
    );
  }

  private search<Found>(
    kind: 'families' | 'products',
    readFound: Reader<Found>,
    query: Record<string, string | number | boolean | null | undefined>,
  ): Observable<Found[]> {
    const given = Object.entries(query).flatMap(([name, value]) =>
      value ? [[name, value] as const] : [],
    );
    return this.api.get(`/:apiKey/shop/search/${kind}`, asList(readFound), {
      params: Object.fromEntries(given),
    });
  }
}

const isPresent = (id: number | null | undefined): id is number => id !== null && id !== undefined;
