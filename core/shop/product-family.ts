/*
 * Turns the `familyId` in the route into a family, taken from what FamilyService already holds or
 * else requested, and pushes it to that service, to the search service and to the returned stream.
 * It must be called in an injection context, such as a field initialiser, because of `inject` and
 * the bare `takeUntilDestroyed()`.
 */
import { DestroyRef, ErrorHandler, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import {
  BehaviorSubject,
  catchError,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  of,
  switchMap,
  tap,
  type Observable,
} from 'rxjs';
import { FamilyService } from './family.service';
import { ShopSearchService } from './shop-search.service';
import type { FamilyWithProducts } from './shop.model';

/**
 * Publishes the family in the URL of a product page, until the page is destroyed. Returns it, too: null if the URL
 * names none, or if the request has failed.
 */
export function followProductFamily(): Observable<FamilyWithProducts | null> {
  const errorHandler = inject(ErrorHandler);
  const families = inject(FamilyService);
  const router = inject(Router);
  const search = inject(ShopSearchService);

  // Undefined means that the lookup is still pending. The filter on the returned stream hides it,
  // so a caller that takes the first value waits for the family or null.
  const named$ = new BehaviorSubject<FamilyWithProducts | null | undefined>(undefined);

  const find = (id: number): Observable<FamilyWithProducts | null | undefined> => {
    const held = [families.family$.value, ...families.families$.value];
    const family = held.find((one) => one?.id === id);
    if (family) return of(family);
    // Only reached when a request is needed: the previous family must not stay published under the
    // new URL meanwhile.
    families.family$.next(null);
    return families.getFamilies(id).pipe(
      map((answer) => answer.family),
      catchError((error: unknown) => {
        errorHandler.handleError(error);
        // Releases those who wait for the family. EMPTY then ends this lookup alone, so the next
        // id in the URL is still looked up.
        named$.next(null);
        return EMPTY;
      }),
    );
  };

  search.currentFamily$.next(null);
  inject(ActivatedRoute)
    .params.pipe(
      map(({ familyId }) => familyId as string | undefined),
      distinctUntilChanged(),
      tap((id) => named$.next(id === undefined ? null : undefined)),
      switchMap((id) => (id === undefined ? EMPTY : find(Number(id)))),
      takeUntilDestroyed(),
    )
    .subscribe((family) => {
      // An answer without the family leads here; a failed request does not, as it emits nothing.
      if (!family) {
        void router.navigateByUrl('/not-found', { replaceUrl: true });
        return;
      }
      families.family$.next(family);
      search.currentFamily$.next(family);
      named$.next(family);
    });
  inject(DestroyRef).onDestroy(() => families.family$.next(null));
  return named$.pipe(filter((family) => family !== undefined));
}
