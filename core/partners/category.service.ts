/*
 * Loads categories and event selections of the programme and holds those that several parts of the
 * app share. Each answer passes through a reader before it is used. The two methods that fill a
 * list of categories subscribe themselves and return nothing, so their result arrives through a
 * subject; the others return an observable and leave subscription and errors to the caller.
 * `category$` and `eventSelection$` are only held here and are written from outside.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, map, timeout, type Observable } from 'rxjs';
import { asContent, asId, asList, asOptional, asRecord } from '../api/answer-readers';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi } from '../api/programme-api';
import type { Category, EventSelection } from './category.model';
import {
  asCategory,
  asEventSelection,
  asListedPartners,
  asPartnerThumbnail,
  asTitle,
} from './partner-answers';
import type { PartnerThumbnail } from './partner.model';
import { listWithTiles, type ListedPartners } from './partner-thumbnail';

/**
 * In milliseconds. A slower answer counts as an error.
 */
const CATEGORIES_TIMEOUT = 30_000;

/** The same category in the programme of another language */
export interface CategoryConversion {
  id: number;
  /** A record with `title_category`, encoded as JSON twice */
  text: string;
}

export interface SampledCategory {
  selections: { partners: PartnerThumbnail[] }[];
}

/**
 * Makes `partners_lists` required, so `getCategory()` can filter it without checking for its
 * absence.
 */
type CategoryRecord = Omit<Category, 'partners_lists'> & { partners_lists: ListedPartners[] };

const asCategoryRecord = asRecord<CategoryRecord>(
  { id: asId, title: asTitle, partners_lists: asList(asListedPartners) },
  'id',
);
const asSample = asRecord<SampledCategory>({
  selections: asList(
    asRecord<SampledCategory['selections'][number]>({ partners: asList(asPartnerThumbnail) }),
  ),
});

@Injectable({ providedIn: 'root' })
export class CategoryService {
  private readonly api = inject(ProgrammeApi);

  /** Categories with partners; empty until they are loaded */
  readonly categories$ = new BehaviorSubject<readonly Category[]>([]);
  /**
   * Empty until `getExclusiveHomeConnectedProgramCategories()` has loaded them.
   */
  readonly exclusiveHomeConnectedCategories$ = new BehaviorSubject<readonly Category[]>([]);
  /** The category of the open page: set and reset by the pages, read by the breadcrumb */
  readonly category$ = new BehaviorSubject<Category | null>(null);
  /**
   * The event of the open page, set and reset in the same way as `category$`.
   */
  readonly eventSelection$ = new BehaviorSubject<EventSelection | null>(null);

  /** Fills `categories$`. Errors are ignored. */
  getProgramCategories(): void {
    this.fillWithCategories(this.categories$, '');
  }

  getExclusiveHomeConnectedProgramCategories(): void {
    const query = '?filters[isExclusiveHomeConnected]=1';
    this.fillWithCategories(this.exclusiveHomeConnectedCategories$, query);
  }

  /**
   * The list is read from the answer itself, not from its content as in `getCategory()`.
   */
  getSampledCategoriesPartners(limit: number): Observable<SampledCategory[]> {
    return this.api.get('/:apiKey/thumbnail-partners/sampled-categories', asList(asSample), {
      params: { limit },
    });
  }

  /** Without its empty lists. Null if there is no such category. */
  getCategory(id: number): Observable<Category | null> {
    // A null category passes through as null. Otherwise lists whose `partners` is absent or empty
    // are dropped and the rest go through `listWithTiles`: of lists with 4, 0 and 2 partners, two
    // remain.
    return this.api
      .get(`/:apiKey/categories/${pathSegment(id)}`, asContent(asOptional(asCategoryRecord)))
      .pipe(
        map(
          (category) =>
            category && {
              ...category,
              partners_lists: category.partners_lists
                .filter(({ partners }) => partners?.length)
                .map(listWithTiles),
            },
        ),
      );
  }

  /** Null if there is no such event. */
  getEventSelection(code: string): Observable<EventSelection | null> {
    // The requested `code` comes after the spread and so replaces any code in the answer; it then
    // matches the page's address.
    return this.api
      .get(
        `/:apiKey/partners-list/event-selections/${pathSegment(code)}`,
        asContent(asOptional(asEventSelection)),
      )
      .pipe(map((event) => event && { ...event, code }));
  }

  /** Fails if the other programme does not have the category. */
  convertCategory(id: number, targetLangCode: string): Observable<CategoryConversion> {
    return this.api.post(
      '/:apiKey/categories/convert',
      { categoryProgramId: id, langCode: targetLangCode },
      asRecord<CategoryConversion>({ id: asId }, 'id'),
    );
  }

  /**
   * Replaces the whole value of `target` with the categories that have at least one list. After an
   * error or a timeout `target` keeps its last value and its subscribers are not told.
   */
  private fillWithCategories(target: BehaviorSubject<readonly Category[]>, query: string): void {
    this.api
      .get(
        `/:apiKey/program/categories${query}`,
        asContent(asRecord<{ categories: Category[] }>({ categories: asList(asCategory) })),
      )
      .pipe(timeout(CATEGORIES_TIMEOUT))
      .subscribe({
        next: ({ categories }) =>
          target.next(categories.filter(({ partners_list }) => partners_list?.length)),
        // Without this handler RxJS would report the error as unhandled.
        error: () => undefined,
      });
  }
}
