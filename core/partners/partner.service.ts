import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, map, type Observable } from 'rxjs';
import type { ApiAnswer } from '../api/api-answer';

export interface PartnerDetail {
  id: number;
  name: string;
}

/** Partners that the programme has picked out. */
export interface PartnersSelection {
  title?: string;
  partners?: readonly unknown[];
}

@Injectable({ providedIn: 'root' })
export class PartnerService {
  private readonly http = inject(HttpClient);

  /** The partner on display. */
  readonly partnerDetail$ = new BehaviorSubject<PartnerDetail | null>(null);

  /** What visitors may see of the partners. */
  getSelections(type: 'teasing_unconnected'): Observable<PartnersSelection> {
    return this.http
      .get<ApiAnswer<{ partners?: PartnersSelection }>>(`/:apiKey/program/selections/${type}`)
      .pipe(map(({ content }) => content?.partners ?? { partners: [] }));
  }
}
