import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, map, type Observable } from 'rxjs';
import type { ApiAnswer } from '../api/api-answer';
import { pathSegment } from '../api/path-segment';
import type { PartnersList } from './category.model';
import { listWithTiles, type ListedPartners } from './partner-thumbnail';

/** What a page shows as a list. One that the programme picks out has no id. */
export type DisplayedList = Omit<PartnersList, 'id'> & { id?: number };

@Injectable({ providedIn: 'root' })
export class PartnersListService {
  private readonly http = inject(HttpClient);

  /** The list on display: pages publish it, and take it back when they go. */
  readonly partnersList$ = new BehaviorSubject<DisplayedList | null>(null);

  getPartnersList(id: number): Observable<PartnersList | null> {
    return this.http
      .get<ApiAnswer<ListedPartners>>(`/:apiKey/partners-lists/${pathSegment(id)}`)
      .pipe(map((answer) => (answer?.content ? listWithTiles(answer.content) : null)));
  }
}
