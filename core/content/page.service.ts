import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

/** Whether the programme has written its static pages, by their numbers. */
export type AvailablePages = Readonly<Record<number, boolean>>;

@Injectable({ providedIn: 'root' })
export class PageService {
  private readonly http = inject(HttpClient);

  getAvailablePagesType(): Observable<AvailablePages> {
    return this.http.get<AvailablePages>('/:apiKey/program/pages_type');
  }
}
