import { DestroyRef, ErrorHandler, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { catchError, distinctUntilChanged, EMPTY, map, of, switchMap, type Observable } from 'rxjs';
import { FamilyService } from './family.service';
import { ShopSearchService } from './shop-search.service';
import type { FamilyWithProducts } from './shop.model';

/**
 * Publishes the family in the URL of a product page, until the page is destroyed. If the request fails, the
 * product can still be bought.
 */
export function followProductFamily(): void {
  const errorHandler = inject(ErrorHandler);
  const families = inject(FamilyService);
  const router = inject(Router);
  const search = inject(ShopSearchService);

  const find = (id: number): Observable<FamilyWithProducts | null | undefined> => {
    const held = [families.family$.value, ...families.families$.value];
    const family = held.find((one) => one?.id === id);
    if (family) return of(family);
    families.family$.next(null);
    return families.getFamilies(id).pipe(
      map((answer) => answer.family),
      catchError((error: unknown) => {
        errorHandler.handleError(error);
        return EMPTY;
      }),
    );
  };

  search.currentFamily$.next(null);
  inject(ActivatedRoute)
    .params.pipe(
      map(({ familyId }) => familyId as string | undefined),
      distinctUntilChanged(),
      switchMap((id) => (id === undefined ? EMPTY : find(Number(id)))),
      takeUntilDestroyed(),
    )
    .subscribe((family) => {
      if (!family) {
        void router.navigateByUrl('/not-found', { replaceUrl: true });
        return;
      }
      families.family$.next(family);
      search.currentFamily$.next(family);
    });
  inject(DestroyRef).onDestroy(() => families.family$.next(null));
}
