import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, timeout, type Observable } from 'rxjs';
import type { ApiAnswer } from '../api/api-answer';
import type { Category, EventSelection } from './category.model';

const CATEGORIES_TIMEOUT = 30_000;

/** The category that stands for another one in the programme of another language. */
export interface CategoryConversion {
  id: number;
  /** JSON of a text that is itself the JSON of a record; its `title_category` is the title. */
  text: string;
}

@Injectable({ providedIn: 'root' })
export class CategoryService {
  private readonly http = inject(HttpClient);

  /** The programme's categories that hold partners; empty until they have been fetched. */
  readonly categories$ = new BehaviorSubject<readonly Category[]>([]);
  /** What the page on display belongs to. */
  readonly category$ = new BehaviorSubject<Category | null>(null);
  readonly eventSelection$ = new BehaviorSubject<EventSelection | null>(null);

  /** Fills `categories$`. A failure publishes nothing. */
  getProgramCategories(): void {
    this.http
      .get<ApiAnswer<{ categories?: Category[] }>>('/:apiKey/program/categories')
      .pipe(timeout(CATEGORIES_TIMEOUT))
      .subscribe({
        next: ({ content }) =>
          this.categories$.next(
            (content?.categories ?? []).filter((category) => category.partners_list?.length),
          ),
        error: () => undefined,
      });
  }

  convertCategory(id: number, targetLangCode: string): Observable<CategoryConversion> {
    return this.http.post<CategoryConversion>('/:apiKey/categories/convert', {
      categoryProgramId: id,
      langCode: targetLangCode,
    });
  }
}
