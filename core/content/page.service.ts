import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { refuseEmpty, type ApiAnswer } from '../api/api-answer';

/** A text that the programme writes in its back office. All of its parts are markup. */
export interface StaticPage {
  title: string;
  subtitle?: string;
  content?: string;
}

/** Whether the programme has written its static pages, by their numbers. */
export type AvailablePages = Readonly<Record<number, boolean>>;

@Injectable({ providedIn: 'root' })
export class PageService {
  private readonly http = inject(HttpClient);

  getPage(id: number): Observable<ApiAnswer<StaticPage> | null> {
    return this.http.get<ApiAnswer<StaticPage> | null>(`/:apiKey/program/get_page/${id}`);
  }

  getAvailablePagesType(): Observable<AvailablePages> {
    return this.http.get<AvailablePages | null>('/:apiKey/program/pages_type').pipe(refuseEmpty());
  }
}
