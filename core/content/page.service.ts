import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { asContent, asFlag, asMap, asRecord, asText, type Reader } from '../api/answer-readers';
import { ProgrammeApi } from '../api/programme-api';

/** A text from the programme's back office. All fields are markup. */
export interface StaticPage {
  title: string;
  subtitle?: string;
  content?: string;
}

/** Which static pages have a text, by page id. */
export type AvailablePages = Readonly<Record<number, boolean>>;

const asPage = asRecord<StaticPage>({ title: asText, subtitle: asText, content: asText });

const asAvailablePages: Reader<AvailablePages> = asMap((flag) => !!asFlag(flag));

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
