import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, map, timeout, type Observable } from 'rxjs';
import { asContent, asList, asNumber, asOptional, asRecord } from '../api/answer-readers';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi } from '../api/programme-api';
import type { Category, EventSelection } from './category.model';
import {
  asCategory,
  asEventSelection,
  asListedPartners,
  asPartnerThumbnail,
} from './partner-answers';
import type { PartnerThumbnail } from './partner.model';
import { listWithTiles, type ListedPartners } from './partner-thumbnail';

const CATEGORIES_TIMEOUT = 30_000;

/** The category that stands for another one in the programme of another language. */
export interface CategoryConversion {
  id: number;
  /** JSON of a text that is itself the JSON of a record; its `title_category` is the title. */
  text: string;
}

/** A few partners of a category, list by list, as ready-made tiles. */
export interface SampledCategory {
  selections: { partners: PartnerThumbnail[] }[];
}

type CategoryRecord = Omit<Category, 'partners_lists'> & { partners_lists: ListedPartners[] };

const asCategoryRecord = asRecord<CategoryRecord>(
  { id: asNumber, partners_lists: asList(asListedPartners) },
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

  /** The programme's categories that hold partners; empty until they have been fetched. */
  readonly categories$ = new BehaviorSubject<readonly Category[]>([]);
  /** Those that only the member home shows. */
  readonly exclusiveHomeConnectedCategories$ = new BehaviorSubject<readonly Category[]>([]);
  /** What the page on display belongs to: pages publish it, and take it back when they go. */
  readonly category$ = new BehaviorSubject<Category | null>(null);
  readonly eventSelection$ = new BehaviorSubject<EventSelection | null>(null);

  /** Fills `categories$`. A failure publishes nothing. */
  getProgramCategories(): void {
    this.fillWithCategories(this.categories$, '');
  }

  /** Fills `exclusiveHomeConnectedCategories$`. A failure publishes nothing. */
  getExclusiveHomeConnectedProgramCategories(): void {
    const query = '?filters[isExclusiveHomeConnected]=1';
    this.fillWithCategories(this.exclusiveHomeConnectedCategories$, query);
  }

  getSampledCategoriesPartners(limit: number): Observable<SampledCategory[]> {
    return this.api.get('/:apiKey/thumbnail-partners/sampled-categories', asList(asSample), {
      params: { limit },
    });
  }

  /** With those of its lists that hold partners. Null where there is no such category. */
  getCategory(id: number): Observable<Category | null> {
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

  /** Null where there is no such event. */
  getEventSelection(code: string): Observable<EventSelection | null> {
    return this.api.get(
      `/:apiKey/partners-list/event-selections/${pathSegment(code)}`,
      asContent(asOptional(asEventSelection)),
    );
  }

  /** Fails where the other programme has no such category. */
  convertCategory(id: number, targetLangCode: string): Observable<CategoryConversion> {
    return this.api.post(
      '/:apiKey/categories/convert',
      { categoryProgramId: id, langCode: targetLangCode },
      asRecord<CategoryConversion>({ id: asNumber }, 'id'),
    );
  }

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
        error: () => undefined,
      });
  }
}
