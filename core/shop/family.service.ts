/*
 * Loads families from the shop API and publishes them in subjects that outlive a single page. The
 * methods return the answer and also store it, but the storing happens in `tap`, so nothing is
 * published until a caller subscribes.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, map, tap, type Observable } from 'rxjs';
import { asContent, asId, asList, asRecord, asWords } from '../api/answer-readers';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi } from '../api/programme-api';
import { asFamilies } from './shop-readers';
import type { FamiliesAnswer, FamilyProduct, FamilyWithProducts } from './shop.model';

export interface FamilyTitle {
  id: number;
  name: string;
}

const asTitles = asContent(
  asRecord<{ families: readonly FamilyTitle[] }>({
    families: asList(asRecord<FamilyTitle>({ id: asId, name: asWords })),
  }),
);

/** Families with their products, for product pages */
@Injectable({ providedIn: 'root' })
export class FamilyService {
  private readonly api = inject(ProgrammeApi);

  /** The family of the current product */
  readonly family$ = new BehaviorSubject<FamilyWithProducts | null>(null);
  readonly families$ = new BehaviorSubject<readonly FamilyWithProducts[]>([]);
  readonly products$ = new BehaviorSubject<readonly FamilyProduct[] | undefined>([]);
  readonly familiesTitles$ = new BehaviorSubject<readonly FamilyTitle[]>([]);

  getFamiliesTitles(): Observable<{ families: readonly FamilyTitle[] }> {
    return this.api
      .get('/:apiKey/shop/families/titles', asTitles)
      .pipe(tap(({ families }) => this.familiesTitles$.next(families)));
  }

  /** One family; all families without an id */
  getFamilies(familyId?: number): Observable<FamiliesAnswer> {
    // An id of 0 is treated like a missing one and loads all families.
    const path = familyId ? `family/${pathSegment(familyId)}` : 'v1/families';
    return this.api.get(`/:apiKey/shop/${path}`, asFamilies).pipe(
      map((answer) => answer ?? {}),
      tap(({ family, families, products }) => {
        // An answer without a family or without a list leaves the previous value in place.
        // Products are different: they are replaced even by undefined, so the products of an
        // earlier family don't remain beside a new one.
        if (family !== undefined) this.family$.next(family);
        if (families) this.families$.next(families);
        this.products$.next(products);
      }),
    );
  }
}
