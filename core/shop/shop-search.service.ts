import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';

/** A family of products of the main shop. */
export interface Family {
  id: number;
  name: string;
  slug: string;
  [field: string]: unknown;
}

export interface FamilySearch {
  ids?: readonly number[];
  parent?: number;
  expiration?: string;
  all?: boolean;
}

@Injectable({ providedIn: 'root' })
export class ShopSearchService {
  private readonly http = inject(HttpClient);

  readonly programFamilies$ = new BehaviorSubject<readonly Family[]>([]);
  /** The family on display. */
  readonly currentFamily$ = new BehaviorSubject<Family | null>(null);

  searchForFamilies({ ids, parent, expiration, all }: FamilySearch = {}): Observable<Family[]> {
    let params = new HttpParams();
    ids?.forEach((id, index) => (params = params.set(`ids[${index}]`, id)));
    if (parent !== undefined) params = params.set('parent', parent);
    if (expiration !== undefined) params = params.set('exp', expiration);
    if (all !== undefined) params = params.set('allFamilies', all);
    return this.http.get<Family[]>('/:apiKey/shop/search/families', { params });
  }
}
