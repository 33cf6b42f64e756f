import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, map, timeout, type Observable } from 'rxjs';
import { refuseEmpty, refuseUnless, type ApiAnswer } from '../api/api-answer';
import { pathSegment } from '../api/path-segment';
import type { Category, EventSelection } from './category.model';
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

type CategoryRecord = Omit<Category, 'partners_lists'> & { partners_lists?: ListedPartners[] };

@Injectable({ providedIn: 'root' })
export class CategoryService {
  private readonly http = inject(HttpClient);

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
    return this.http
      .get<SampledCategory[] | null>('/:apiKey/thumbnail-partners/sampled-categories', {
        params: { limit },
      })
      .pipe(refuseEmpty());
  }

  /** With those of its lists that hold partners. */
  getCategory(id: number): Observable<Category | null> {
    return this.http.get<ApiAnswer<CategoryRecord>>(`/:apiKey/categories/${pathSegment(id)}`).pipe(
      map((answer) => {
        const category = answer?.content;
        if (!category) return null;
        const lists = category.partners_lists ?? [];
        return {
          ...category,
          partners_lists: lists.filter(({ partners }) => partners?.length).map(listWithTiles),
        };
      }),
    );
  }

  getEventSelection(code: string): Observable<EventSelection | null> {
    return this.http
      .get<ApiAnswer<EventSelection>>(
        `/:apiKey/partners-list/event-selections/${pathSegment(code)}`,
      )
      .pipe(map((answer) => answer?.content ?? null));
  }

  /** Fails where the other programme has no such category. */
  convertCategory(id: number, targetLangCode: string): Observable<CategoryConversion> {
    return this.http
      .post<Partial<CategoryConversion> | null>('/:apiKey/categories/convert', {
        categoryProgramId: id,
        langCode: targetLangCode,
      })
      .pipe(refuseUnless((answer): answer is CategoryConversion => !!answer?.id));
  }

  private fillWithCategories(target: BehaviorSubject<readonly Category[]>, query: string): void {
    this.http
      .get<ApiAnswer<{ categories?: Category[] }>>(`/:apiKey/program/categories${query}`)
      .pipe(timeout(CATEGORIES_TIMEOUT))
      .subscribe({
        next: (answer) =>
          target.next(
            (answer?.content?.categories ?? []).filter(
              ({ partners_list }) => partners_list?.length,
            ),
          ),
        error: () => undefined,
      });
  }
}
