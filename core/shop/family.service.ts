import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, map, tap, type Observable } from 'rxjs';
import type { ApiAnswer } from '../api/api-answer';
import { pathSegment } from '../api/path-segment';
import type { Family, FamilyProduct, FamilyWithProducts } from './shop.model';

export interface FamilyTitle {
  id: number;
  name: string;
}

export interface FamiliesAnswer {
  family?: FamilyWithProducts | null;
  families?: readonly Family[];
  products?: readonly FamilyProduct[];
}

/** Families with all that a product page tells of them. */
@Injectable({ providedIn: 'root' })
export class FamilyService {
  private readonly http = inject(HttpClient);

  /** The family of the product on display. */
  readonly family$ = new BehaviorSubject<FamilyWithProducts | null>(null);
  readonly families$ = new BehaviorSubject<readonly FamilyWithProducts[]>([]);
  readonly products$ = new BehaviorSubject<readonly FamilyProduct[] | undefined>([]);
  readonly familiesTitles$ = new BehaviorSubject<readonly FamilyTitle[]>([]);

  getFamiliesTitles(): Observable<{ families: readonly FamilyTitle[] }> {
    return this.get<{ families: readonly FamilyTitle[] }>('families/titles').pipe(
      tap(({ families }) => this.familiesTitles$.next(families)),
    );
  }

  /** One family, or without an id all of them. */
  getFamilies(familyId?: number): Observable<FamiliesAnswer> {
    const path = familyId ? `family/${pathSegment(familyId)}` : 'v1/families';
    return this.get<FamiliesAnswer>(path).pipe(
      tap(({ family, families, products }) => {
        if (family !== undefined) this.family$.next(family);
        if (families) this.families$.next(families);
        this.products$.next(products);
      }),
    );
  }

  private get<Content extends object>(path: string): Observable<Content> {
    return this.http
      .get<ApiAnswer<Content>>(`/:apiKey/shop/${path}`)
      .pipe(map(({ content }) => content ?? ({} as Content)));
  }
}
