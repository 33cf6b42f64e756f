import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

/** The category that stands for another one in the programme of another language. */
export interface CategoryConversion {
  id: number;
  /** JSON of a text that is itself the JSON of a record; its `title_category` is the title. */
  text: string;
}

@Injectable({ providedIn: 'root' })
export class CategoryService {
  private readonly http = inject(HttpClient);

  convertCategory(id: number, targetLangCode: string): Observable<CategoryConversion> {
    return this.http.post<CategoryConversion>('/:apiKey/categories/convert', {
      categoryProgramId: id,
      langCode: targetLangCode,
    });
  }
}
