import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, map, type Observable } from 'rxjs';
import { asContent, asOptional } from '../api/answer-readers';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi } from '../api/programme-api';
import type { PartnersList } from './category.model';
import { asListedPartners } from './partner-answers';
import { listWithTiles } from './partner-thumbnail';

/** A list on a page. Selections of the programme have no id. */
export type DisplayedList = Omit<PartnersList, 'id'> & { id?: number };

@Injectable({ providedIn: 'root' })
export class PartnersListService {
  private readonly api = inject(ProgrammeApi);

  /** The list of the open page: set and reset by the pages, read by the breadcrumb */
  readonly partnersList$ = new BehaviorSubject<DisplayedList | null>(null);

  /** Null if there is no such list. */
  getPartnersList(id: number): Observable<PartnersList | null> {
    return this.api
      .get(`/:apiKey/partners-lists/${pathSegment(id)}`, asContent(asOptional(asListedPartners)))
      .pipe(map((list) => list && listWithTiles(list)));
  }
}
