import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { asContent, asFlag, asRecord, asText, type Reader } from '../api/answer-readers';
import { ProgrammeApi } from '../api/programme-api';

/** A text that the programme writes in its back office. All of its parts are markup. */
export interface StaticPage {
  title: string;
  subtitle?: string;
  content?: string;
}

/** Whether the programme has written its static pages, by their numbers. */
export type AvailablePages = Readonly<Record<number, boolean>>;

const asPage = asRecord<StaticPage>({ title: asText, subtitle: asText, content: asText });

const asAvailablePages: Reader<AvailablePages> = (value) => {
  const pages = asRecord()(value);
  return (
    pages && Object.fromEntries(Object.entries(pages).map(([id, flag]) => [id, !!asFlag(flag)]))
  );
};

@Injectable({ providedIn: 'root' })
export class PageService {
  private readonly api = inject(ProgrammeApi);

  getPage(id: number): Observable<StaticPage> {
    return this.api.get(`/:apiKey/program/get_page/${id}`, asContent(asPage));
  }

  getAvailablePagesType(): Observable<AvailablePages> {
    return this.api.get('/:apiKey/program/pages_type', asAvailablePages);
  }
}
